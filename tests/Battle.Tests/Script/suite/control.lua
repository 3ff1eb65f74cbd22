for i = 1, 3 do
  for j = 1, 3 do
    if j == 2 then goto continue end
    print(i, j)
    if i == 2 then goto out end
    ::continue::
  end
end
::out::
--> 1	1
--> 1	3
--> 2	1
while true do if true then break end end
local n = 0
repeat local stop = n >= 3; n = n + 1 until stop
print(n)  --> 4
do local i = 1 ::top:: if i < 4 then i = i + 1 goto top end print(i) end  --> 4
print(nil and 1, false or "x", 1 and 2, nil == false, not nil, not 0)  --> nil	x	2	false	true	false
print(1 < 2 and "yes" or "no", (1 > 2 or 3 < 4) and not (5 == 6))      --> yes	true
local a, b, c = (function() return 1, 2, 3 end)()
print(a, b, c)  --> 1	2	3
local x, y = 1, 2
x, y = y, x
print(x, y)  --> 2	1
local t, i = {}, 1
i, t[i] = i + 1, 20
print(i, t[1], t[2])  --> 2	20	nil
local d, e, f = 1
print(d, e, f)  --> 1	nil	nil
print(({ 10, 20, 30 })[2], #"abc", -2 .. "", "a" < "b", "Z" < "a", "a" < "aa")  --> 20	3	-2	true	true	true
if false then elseif nil then else print("else") end  --> else
for _, v in (function(s, c) c = (c or 0) + 1 if c <= 2 then return c, c * s end end), 5 do print(v) end
--> 5
--> 10
local long = [==[
first
]]second]==]
print(long, #long)
--> first
--> ]]second	14
print("\65\066\x43\z
      D\tE\\\"'")  --> ABCD	E\"'
--[[ a comment
over lines ]] print("after")  --> after
--[==[ ]] ]==] print("again") --> again
print(#"三国志", ("三国志"):sub(2, 2), ("三国志"):byte(1))  --> 3	国	19977
