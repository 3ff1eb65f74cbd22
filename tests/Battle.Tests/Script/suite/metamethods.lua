local V = {}
V.__index = V
V.__add = function(a, b) return V.new(a.x + b.x) end
V.__sub = function(a, b) return "sub" end
V.__mul = function(a, b) return type(a) .. type(b) end
V.__div = function() return "div" end
V.__mod = function() return "mod" end
V.__unm = function(a) return V.new(-a.x) end
V.__eq = function(a, b) return a.x == b.x end
V.__lt = function(a, b) return a.x < b.x end
V.__le = function(a, b) return a.x <= b.x end
V.__len = function() return 42 end
V.__concat = function(a, b) return (type(a) == "table" and a.x or a) .. "~" .. (type(b) == "table" and b.x or b) end
V.__call = function(self, a, b) return self.x, a, b end
V.__tostring = function(a) return "V" .. a.x end
function V.new(x) return setmetatable({ x = x }, V) end
local a, b = V.new(1), V.new(2)
print((a + b).x, a - 1, 2 * a, a * 2, a / b, a % 2, (-a).x)  --> 3	sub	numbertable	tablenumber	div	mod	-1
print(a == b, a == V.new(1), a ~= b, a < b, a <= b, a > b, a >= b, #a)  --> false	true	true	true	true	false	false	42
print(a .. b, "s" .. a, a .. 1 .. 2, 1 .. 2 .. a, tostring(a))  --> 1~2	s~1	1~12	12~1	V1
print(a(5, 6))  --> 1	5	6
print(pcall(a, 7))  --> true	1	7	nil

-- "less or equal" can be asked as "not greater"
local W = { __lt = function(p, q) return p.n < q.n end }
local p, q = setmetatable({ n = 1 }, W), setmetatable({ n = 2 }, W)
print(p <= q, q <= p, p >= q)  --> true	false	false

local log = {}
local proxy = setmetatable({}, {
  __index = function(_, k) log[#log + 1] = "get " .. k return k .. "?" end,
  __newindex = function(t, k, v) log[#log + 1] = "set " .. k rawset(t, k, v) end,
})
proxy.a = 1 proxy.a = 2
print(proxy.a, proxy.b, rawget(proxy, "b"), table.concat(log, ", "))  --> 2	b?	nil	set a, get b
local base = { color = "red" }
local derived = setmetatable({}, { __index = setmetatable({ size = 1 }, { __index = base }), __newindex = base })
derived.color = "blue"
print(derived.color, rawget(derived, "color"), base.color, derived.size, derived.none)  --> blue	nil	blue	1	nil

-- a metamethod that comes later is found, though it was missed before
local mt = {}
local late = setmetatable({}, mt)
print(late.x)  --> nil
mt.__index = { x = "now" }
print(late.x)  --> now
print(getmetatable("").__index == string, getmetatable(setmetatable({}, { __metatable = "locked" })))  --> true	locked
print(pcall(setmetatable, setmetatable({}, { __metatable = 1 }), {}))  --> false	cannot change a protected metatable
for k, v in pairs(setmetatable({}, { __pairs = function() return function(_, i) if not i then return 1, "own" end end end })) do print(k, v) end  --> 1	own
for i, v in ipairs(setmetatable({}, { __ipairs = function(t) return function(_, i) if i < 2 then return i + 1, "item" end end, t, 0 end })) do print(i, v) end
--> 1	item
--> 2	item
print(pcall(function() return {} < {} end))       --> false	metamethods.lua:53: attempt to compare two table values
print(pcall(function() return {} < 1 end))        --> false	metamethods.lua:54: attempt to compare table with number
print(pcall(function() return a < 1 end))         --> false	metamethods.lua:10: attempt to index local 'b' (a number value)
local chain = {} setmetatable(chain, { __index = chain })
print(pcall(function() return chain.x end))       --> false	metamethods.lua:57: loop in gettable
