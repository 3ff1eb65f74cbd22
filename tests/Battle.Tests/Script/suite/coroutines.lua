local co = coroutine.create(function(a, b)
  print("start", a, b)
  local c = coroutine.yield(a + b)
  print("then", c)
  local d, e = coroutine.yield()
  return d * e
end)
print(coroutine.status(co), coroutine.resume(co, 1, 2))
--> start	1	2
--> suspended	true	3
print(coroutine.resume(co, "x"))
--> then	x
--> true
print(coroutine.status(co), coroutine.resume(co, 6, 7))  --> suspended	true	42
print(coroutine.status(co), coroutine.resume(co))        --> dead	false	cannot resume dead coroutine

local function numbers(n) return coroutine.wrap(function() for i = 1, n do coroutine.yield(i) end end) end
local sum = 0
for i in numbers(10) do sum = sum + i end
print(sum)  --> 55

-- a yield can cross protected calls, metamethods, iterators and comparisons
local mt = {
  __index = function(_, k) return coroutine.yield("index " .. k) end,
  __newindex = function(_, k, v) coroutine.yield("newindex " .. k) end,
  __add = function() return coroutine.yield("add") end,
  __lt = function() return coroutine.yield("lt") end,
  __eq = function() return coroutine.yield("eq") end,
  __concat = function(a, b) return coroutine.yield("concat") end,
  __call = function(_, x) return coroutine.yield("call"), x end,
  __len = function() return coroutine.yield("len") end,
}
local x, y = setmetatable({}, mt), setmetatable({}, mt)
local through = coroutine.wrap(function()
  local results = {}
  results[1] = x.field
  x.field = 1
  results[2] = x + 1
  results[3] = tostring(x < y)
  results[4] = tostring(x <= y)
  results[5] = tostring(x == y)
  results[6] = "a" .. "b" .. x .. "c"
  results[7] = x(5)
  results[8] = #x
  if x < y then results[9] = "taken" else results[9] = "not taken" end
  for v in function(_, c) return coroutine.yield("iterator") end do results[10] = v end
  local ok, e = pcall(function() local got = coroutine.yield("in pcall") error(got, 0) end)
  results[11] = tostring(ok) .. e
  ok, e = pcall(function() return coroutine.yield("again") end)
  results[12] = tostring(ok) .. e
  return table.concat(results, " ")
end)
local answers = { "F", "w", "S", true, true, true, "C", "L", "Q", true, 7, nil, "E", "A" }
local asked, last = {}, nil
for i = 1, 15 do
  last = through(answers[i - 1])
  asked[i] = last
end
asked[15] = nil
print(table.concat(asked, ", "))
print(last)
--> index field, newindex field, add, lt, lt, eq, concat, call, len, lt, iterator, iterator, in pcall, again
--> F S true false true abC L Q taken 7 falseE trueA

print(pcall(coroutine.yield))  --> false	attempt to yield from outside a coroutine
print(coroutine.resume(coroutine.create(function() table.sort({ 3, 2, 1 }, function() coroutine.yield() end) end)))  --> false	attempt to yield across a C-call boundary
print(coroutine.resume(coroutine.create(function() error("inside") end)))  --> false	coroutines.lua:67:inside
print(pcall(coroutine.wrap(function() error("wrapped") end)))  --> false	coroutines.lua:68:wrapped
local outer outer = coroutine.create(function()
  print(coroutine.running() == outer, coroutine.resume(outer))
  local inner = coroutine.create(function() print(coroutine.status(outer)) coroutine.yield() end)
  coroutine.resume(inner)
end)
coroutine.resume(outer)
--> true	false	cannot resume non-suspended coroutine
--> normal
local function nest(n) return coroutine.resume(coroutine.create(function() return nest(n + 1) end)) end
print(tostring(select(-1, nest(1))):match("stack overflow"))  --> stack overflow
