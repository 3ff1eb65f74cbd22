local function counter()
  local n = 0
  return function() n = n + 1 return n end, function() return n end
end
local up, get = counter()
up() up()
local other = counter()
print(get(), other(), get())  --> 2	1	2

-- each turn of a loop has variables of its own
local fs = {}
for i = 1, 3 do fs[i] = function() i = i + 10 return i end end
print(fs[1](), fs[1](), fs[2](), fs[3]())  --> 11	21	12	13
local k, gs = 1, {}
while k <= 3 do local j = k gs[k] = function() return j end k = k + 1 end
repeat local last = k gs[4] = function() return last end until last == 4
print(gs[1](), gs[2](), gs[3](), gs[4]())  --> 1	2	3	4

-- a jump out of a block closes what closures took from it
do
  local hs, i = {}, 1
  ::again::
  local x = i
  hs[i] = function() x = x + 1 return x end
  i = i + 1
  if i <= 3 then goto again end
  print(hs[1](), hs[1](), hs[2](), hs[3]())  --> 2	3	3	4
end

local function fact(n) if n == 0 then return 1 end return n * fact(n - 1) end
print(fact(9))  --> 362880
local function loop(n, sum) if n == 0 then return sum end return loop(n - 1, sum + n) end
print(loop(1000, 0))  --> 500500
local function depth(n) return n == 0 and 0 or 1 + depth(n - 1) end
print(depth(15000))  --> 15000

-- variable arguments and results
local function va(a, ...)
  local b, c = ...
  return select("#", ...), a, b, c, ...
end
print(va())              --> 0	nil	nil	nil
print(va(1, 2))          --> 1	1	2	nil	2
print((va(1, 2, 3, 4)))  --> 3
print(#{va(1, 2, 3, 4)}, #{va(1, 2), 9})  --> 7	2
local packed = table.pack(va(1, nil, nil))
print(packed.n, select(-2, "a", "b", "c"))  --> 6	b	c
local function none() end
print(none(), (none()))  --> nil	nil
print(none())            --> 
local m = { v = 5 }
function m:get(d) return self.v + (d or 0) end
m.sub = { inner = m }
function m.sub.inner.twice(x) return x * 2 end
print(m:get(), m:get(2), m.twice(4), ("x"):upper())  --> 5	7	8	X

-- many constants and many items
local parts = {}
for i = 1, 300 do parts[i] = "x" .. i .. "=" .. i end
local big = load("local t = {" .. table.concat(parts, ",") .. "} return t")()
print(big.x1, big.x257, big.x300)  --> 1	257	300
for i = 1, 300 do parts[i] = i end
local list = load("return {" .. table.concat(parts, ",") .. ", ...}")(7, 8)
print(#list, list[51], list[300], list[302])  --> 302	51	300	8
print(load(string.dump(fact)) ~= nil, load(string.dump(function(a, b) return a .. b end))("x", "y"))  --> true	xy
