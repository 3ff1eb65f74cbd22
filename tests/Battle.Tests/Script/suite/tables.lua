local t = {}
for i = 1, 20 do t[i] = i * i end
t[#t] = nil t[#t] = nil
print(#t, t[18], t[19])  --> 18	324	nil
table.insert(t, "end") table.insert(t, 1, "start")
print(#t, t[1], t[2], t[20], table.remove(t), table.remove(t, 1), #t)  --> 20	start	1	end	end	start	18
print(table.concat({ 1, 2, "x" }, "-"), table.concat({ 1, 2, 3 }, ",", 2, 3), table.concat({}))  --> 1-2-x	2,3	
print(pcall(table.concat, { 1, {}, 3 }))  --> false	invalid value (table) at index 2 in table for 'concat'
print(table.unpack({ 1, 2, 3 }, 2), unpack == table.unpack)  --> 2	true
print(table.unpack({ 1, 2, 3 }, 2))  --> 2	3
print(table.maxn({ 1, 2, [50] = 3, [1.5] = 1 }), rawlen({ 1, 2 }), rawlen("abc"))  --> 50	2	3

-- the order of the hash part is the same in every run
local h = { 10, 20, hp = 1, atk = 2, dfn = 3, speed = 4, [0.5] = 5, [100] = 6, [true] = 7 }
h.luck = 8 h.dfn = nil
local seen = {}
for k, v in pairs(h) do seen[#seen + 1] = tostring(k) .. "=" .. v end
print(table.concat(seen, " "))  --> 1=10 2=20 true=7 hp=1 atk=2 luck=8 100=6 0.5=5 speed=4
local objects, names = {}, {}
for i = 1, 6 do objects[{}] = i end
for _, v in pairs(objects) do names[#names + 1] = v end
print(table.concat(names, " "))  --> 3 4 5 6 1 2
for k in pairs(h) do h[k] = nil end
print(next(h), next({}, nil), next({ 5 }))  --> nil	nil	1	5
print(pcall(next, {}, "none"))  --> false	invalid key to 'next'

local function sorted(list, less) table.sort(list, less) return table.concat(list, " ") end
print(sorted({ 5, 2, 8, 1, 9, 3, 7, 4, 6, 0 }))  --> 0 1 2 3 4 5 6 7 8 9
print(sorted({ "b", "a", "C", "ab" }), sorted({ 3, 1, 2 }, function(a, b) return a > b end))  --> C a ab b	3 2 1
-- equal elements end where this way of sorting leaves them
local pairs_ = {}
for i, key in ipairs({ 2, 1, 2, 1, 2, 1, 2, 1 }) do pairs_[i] = { key = key, i = i } end
table.sort(pairs_, function(a, b) return a.key < b.key end)
local places = {}
for i, p in ipairs(pairs_) do places[i] = p.key .. ":" .. p.i end
print(table.concat(places, " "))  --> 1:8 1:6 1:4 1:2 2:3 2:7 2:5 2:1
print(pcall(table.sort, { 3, 1, 2, 5, 4 }, function() return true end))  --> false	invalid order function for sorting
print(pcall(table.sort, { 1, "x", 2 }))  --> false	attempt to compare string with number
print(pcall(function() local q = {} q[nil] = 1 end))  --> false	tables.lua:39: table index is nil
print(tostring(print):match("^function: %x+$") ~= nil, tostring({}):match("^table: %x+$") ~= nil)  --> true	true
