print(("hello"):len(), ("hello"):sub(2, -2), ("hello"):sub(-3), ("hello"):sub(10), ("hello"):reverse(), ("Hi"):lower(), ("Hi"):upper())  --> 5	ell	llo		olleh	hi	HI
print(("abc"):byte(1, -1))  --> 97	98	99
print(string.char(72, 105, 24352), pcall(string.char, 70000))  --> Hi张	false	bad argument 1 (value out of range)
print(("hello world"):find("wor"), ("hello"):find("l+"), ("a.b"):find(".", 1, true), ("x"):find("y"), ("x"):find("", 5))  --> 7	3	2	nil	nil
print(("key = value"):match("^(%w+)%s*=%s*(%w+)$"))  --> key	value
print(("2024-05-17"):match("(%d+)-(%d+)-(%d+)"))  --> 2024	05	17
print(("  trim  "):match("^%s*(.-)%s*$") .. "|", ("f(a(b)c)d"):match("%b()"), ("THE (quick) fox"):find("%((%a+)%)"))  --> trim|	(a(b)c)	5	11	quick
print(("hello"):match("()ll()"))  --> 3	5
print(("THE (quick) fox"):gsub("%f[%a]%a+", string.lower))  --> the (quick) fox	3
print(("hello world"):gsub("o", "0"), ("abc"):gsub("", "-"), ("abc"):gsub("%w", "%0%0", 2))  --> hell0 w0rld	-a-b-c-	aabbc	2
print(("$name is $age"):gsub("%$(%w+)", { name = "Liu Bei", age = 28 }))  --> Liu Bei is 28	2
print(("abc"):gsub("(a)(b)", "%2%1"), ("x^y"):gsub("%^", "%%"), ("a,b,,c"):gsub(",", ";"))  --> bac	x%y	a;b;;c	3
for k, v in ("a=1, b=2"):gmatch("(%w+)=(%w+)") do print(k, v) end
--> a	1
--> b	2
local word = ("one two"):gmatch("%a+")
print(word(), coroutine.wrap(function() return word() end)(), word())  --> one	two
for w in ("一 二 三"):gmatch("%a+") do io = (io or "") .. w end print(io)  --> 一二三
print(("[test]"):match("%[(.*)%]"), ("a-b"):match("[a%-]+"), ("]"):match("[]]"), ("x]"):match("[^%]]"))  --> test	a-	]	x
print(("abab"):match("(ab)%1"), ("aXb"):find("%u"), ("aaa"):match("a-b"), ("aaab"):match("a-b"))  --> ab	2	nil	aaab
for _, p in ipairs({ "[a", "%", "(", ")", "%1", "%b", "%f", "%g" }) do print(select(2, pcall(string.find, "abc", p))) end
--> malformed pattern (missing ']')
--> malformed pattern (ends with '%')
--> unfinished capture
--> nil
--> invalid capture index
--> malformed pattern (missing arguments to '%b')
--> missing '[' after '%f' in pattern
--> the pattern class %g is not available
print(pcall(string.gsub, "a", "a", function() return {} end))  --> false	invalid replacement value (a table)
print(string.format("%5.2f %d %i %s %c %x %X %o %u %%", 1/3, -0.5, 7.9, 12, 65, 255, 255, 8, 3))  --> 0.333252 -1 7 12 A ff FF 10 3 %
print(string.format("%q", "a\"b\\c\0d\r1"))  --> "a\"b\\c\0d\0131"
print(pcall(string.format, "%x", -1))   --> false	bad argument 2 (not a non-negative number is proper range)
print(pcall(string.format, "%d"))       --> false	bad argument 2 (no value)
print(pcall(string.format, "%y", 1))    --> false	invalid option 'y' to 'format'
print(pcall(string.format, "%-+ #0d", 1))  --> false	invalid format (repeat flags)
print(pcall(string.format, "%123d", 1)) --> false	invalid format (width of precision too long)
print(pcall(string.dump, print))        --> false	unable to dump given function
print(tostring(nil), tostring(true), tostring(-0.25), tostring("s"), _VERSION, collectgarbage(), collectgarbage("count"))  --> nil	true	-0.25	s	Lua 5.2	0	0
