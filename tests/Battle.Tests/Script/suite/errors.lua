local function try(f, ...) print(select(2, pcall(f, ...))) end
try(function() error("text") end)        --> errors.lua:2:text
try(function() error("text", 0) end)     --> text
try(function() error() end)              --> nil
print(select(2, pcall(error, { code = 5 })).code)  --> 5
try(function() missing() end)            --> errors.lua:6: attempt to call global 'missing' (a nil value)
try(function() local t = {} t.f() end)   --> errors.lua:7: attempt to call field 'f' (a nil value)
try(function() local t = {} t:m() end)   --> errors.lua:8: attempt to call method 'm' (a nil value)
try(function() local s; s.x = 1 end)     --> errors.lua:9: attempt to index local 's' (a nil value)
try(function() return missing.x end)     --> errors.lua:10: attempt to index global 'missing' (a nil value)
try(function() return 1 + missing end)   --> errors.lua:11: attempt to perform arithmetic on global 'missing' (a nil value)
try(function() return "a" + 1 end)       --> errors.lua:12: attempt to perform arithmetic on a string value
try(function() return "a" .. {} end)     --> errors.lua:13: attempt to concatenate a table value
try(function() return #5 end)            --> errors.lua:14: attempt to get length of a number value
try(function() return 1 < "2" end)       --> errors.lua:15: attempt to compare number with string
try(string.rep, "x", 3)                  --> 'string.rep' is not available
try(function() ("x"):rep(3) end)         --> errors.lua:17:'string.rep' is not available
try(setmetatable, 1)                     --> bad argument 1 (table expected, got number)
try(function() setmetatable(1, {}) end)  --> errors.lua:19:bad argument 1 to 'setmetatable' (table expected, got number)
try(function() ("x"):sub({}) end)        --> errors.lua:20:bad argument 1 to 'sub' (number expected, got table)
try(function() math.min() end)           --> errors.lua:21:bad argument 1 to 'min' (number expected, got no value)
try(function() assert(false) end)        --> errors.lua:22:assertion failed!
try(function() assert(nil, "{0} %s") end)  --> errors.lua:23:{0} %s
try(function() load(function() end) end) --> errors.lua:24:only a string can be loaded
print(assert(1, 2, 3))                   --> 1	2	3

-- handlers see the error where it happened
print(xpcall(function(a) return a end, print, 5))                        --> true	5
print(xpcall(function() error("deep") end, function(m) return "<" .. m .. ">" end))  --> false	<errors.lua:29:deep>
print(xpcall(function() error("deep") end, function(m) error("again") end))  --> false	error in error handling
print(xpcall(function() local x = nil + 1 end, function(m) return (debug.traceback(m):gsub("\n.*", "")) end))
--> false	errors.lua:31: attempt to perform arithmetic on a nil value

-- what does not compile
local function syntax(s) print(select(2, load(s, "c"))) end
syntax("x = 2^3")                --> c:1: unexpected symbol near '^'
syntax("f(1，2)")                --> c:1: unexpected symbol near '，'
syntax("\nreturn Ĕ")             --> c:2: unexpected symbol near 'Ĕ'
syntax("x = 1e3")                --> c:1: malformed number: 1e3
syntax("x = 0x10")               --> c:1: malformed number: 0x10
syntax("x = ")                   --> c:1: unexpected symbol near <eof>
syntax("if x then\n\ny = 1")     --> c:3: 'end' expected (to close 'if' at line 1) near <eof>
syntax("x = 'abc")               --> c:1: unfinished string near <eof>
syntax("x = 'a\nb'")             --> c:1: unfinished string near ''a'
syntax("for i = 1 do end")       --> c:1: ',' expected near 'do'
syntax("local function end")     --> c:1: <name> expected near 'end'
syntax("f() = 1")                --> c:1: syntax error near '='
syntax("goto nowhere")           --> c:1: no visible label 'nowhere' for <goto> at line 1
syntax("break")                  --> c:1: <break> at line 1 not inside a loop
syntax("::a:: ::a::")            --> c:1: label 'a' already defined on line 1
syntax("goto a local x ::a:: print(x)")  --> c:1: <goto a> at line 1 jumps into the scope of local 'x'
syntax("return ... , function() return ... end")  --> c:1: cannot use '...' outside a vararg function near '...'
syntax("# first line")           --> c:1: unexpected symbol near '#'
syntax("x = [==[ never")         --> c:1: unfinished long string near <eof>
syntax("x = '\\400'")            --> c:1: decimal escape too large near ''\400'
syntax("\27Lua broken")          --> c: bad binary format
print(load("return 1", "c", "b"))  --> nil	attempt to load a text chunk (mode is 'b')

-- runaways end in an error, and everything goes on
local function forever() return 1 + forever() end
print((select(2, pcall(forever))))  --> errors.lua:60: stack overflow
local nested = setmetatable({}, { __index = function(t, k) return t[k] end })
print(select(2, pcall(function() return nested.x end)):match("stack overflow"))  --> stack overflow
print(#select(2, load("x = " .. ("("):gsub(".", ("("):gsub(".", "((((((((((((((((((((((((((((((((((((((((((((((((((((((((((((((((((((((((((((((((((((((((((((((((((")))) > 0)  --> true
local s = "x"
print(select(2, pcall(function() while true do s = s .. s end end)))  --> errors.lua:66: string length overflow
print(pcall(pcall), pcall(pcall, error, "e"))  --> false	true	false	e
