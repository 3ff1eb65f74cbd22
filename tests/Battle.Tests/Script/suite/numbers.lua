-- Every print is followed by what it must write.
print(0.1, 1/3, 10.75, .5, 3.)                      --> 0.09985352	0.333252	10.75	0.5	3
print(-5.5 % 2, 5 % -3, 7 % 2.5, -1/3, 7/2)         --> -1.5	2	2	-0.333252	3.5
print(2 + 3 * 4 - 1, (2 + 3) * 4, -2 - -2, - - 2)   --> 13	20	0	2
print("10" + 1, "0.1" * 10, 10 .. 20, "a" .. 0.5)   --> 11	0.9985352	1020	a0.5
print(tonumber("1e3"), tonumber("0x10"), tonumber("nan"), tonumber("."), tonumber(""))  --> nil	nil	nil	nil	nil
print(tonumber(" 12.5 "), tonumber(".5"), tonumber("-3"), tonumber("+ 3"), tonumber({})) --> 12.5	0.5	-3	nil	nil
print(tonumber("ff", 16), tonumber(" -z ", 36), tonumber("8", 8), tonumber("", 10))     --> 255	-35	nil	nil
print(10000000, 1234567.5, 1000000, 0.0001)         --> 1E+07	1234568	1000000	0
local t = { [1] = "one", [0.1] = "tenth" }
print(t[4096 / 4096], t[1/10], t[0.1*3], t["1"])    --> one	tenth	nil	nil
local count, last = 0, nil
for i = 0, 1, 0.1 do count, last = count + 1, i end
print(count, last)                                  --> 11	0.9985352
for i = 3, 1 do print("never") end
for i = 3, 1, -1 do io = i end
for i = "1", "3", "2" do print(i, type(i)) end
--> 1	number
--> 3	number
print(io, 1 < 2, 2 <= 2, 3 > 4, 1 ~= 1.0, "10" == 10)  --> 1	true	true	false	false	false
print(pcall(function() return 1 / 0 end))           --> false	numbers.lua:21: attempt to divide by zero
print(pcall(function() local z = 0 return 5 % z end))  --> false	numbers.lua:22: attempt to divide by zero
print(pcall(function() for i = 1, 2, {} do end end))   --> false	numbers.lua:23: 'for' step must be a number
print(math.max(1, 5, 3), math.min(4, 2, 8), math.abs(-3), math.floor, math.random)  --> 5	2	3	nil	nil
print(math.sqrt(16), math.sin(math.pi / 2), math.deg(math.pi), math.atan2(1, 1))    --> 4	1	180.0007	0.7854004
print(pcall(math.sqrt, -1))                         --> false	Input Error
print(bit32.bnot(0), bit32.band(-1, 255), bit32.bor(1, 6), bit32.lshift(1, 31), bit32.rshift(256, 4))  --> -1	0	7	-2.147484E+09	16
print(bit32.extract(240, 4, 4), bit32.replace(0, 5, 4, 3), bit32.btest(6, 1), bit32.arshift(16, 2), bit32.lrotate(1, 33))  --> 15	80	false	4	2
print(pcall(bit32.extract, 1, 30, 5))               --> false	trying to access non-existent bits
