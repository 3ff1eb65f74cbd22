/*
 * Drives the script machine through the stack calls that C# code uses. Each test makes its own
 * ScriptFixture and works on its stack, where positive indices count from the bottom, -1 is the
 * top, and pushed values stay until something removes them. Covered are exceptions from host
 * functions, recursion limits, value conversions, registry references and damaged binary chunks.
 */
using Banners.FPLua;

namespace Banners.Tests;

/// <summary>The script machine's host API.</summary>
public class MachineTests
{
    [Fact]
    public void A_host_exception_leaves_the_machine_unchanged()
    {
        using var machine = new ScriptFixture();
        var L = machine.L;
        L.PushHostFunction(_ => throw new InvalidDataException());
        L.SetGlobal("fail");
        // Repeats more often than the call depth limit, so that a leaked call frame would overflow.
        for (int i = 0; i < 300; i++)
        {
            int top = L.GetTop();
            // The exception has to unwind a sort, a coroutine, a pcall and a metamethod. The
            // script's pcall must not catch it, and the loaded chunk must be gone from the stack
            // afterwards.
            L.L_LoadString(
                "local t = setmetatable({}, { __index = function() return pcall(coroutine.wrap(function() table.sort({ 2, 1 }, fail) end)) end }) return t.x");
            Assert.Throws<InvalidDataException>(() => L.PCall(0, 1, 0));
            Assert.Equal(top, L.GetTop());
        }
        Assert.Equal(3, machine.Run("return select('#', pcall(function() return 1, 2 end))").ToInteger(-1));
    }

    [Fact]
    public void Deep_nesting_fits_a_small_stack()
    {
        Exception? failure = null;
        // The script limit has to trip before a stack of 1 << 20 bytes, 1 MiB, runs out, since a
        // real stack overflow ends the process. An exception that escapes the thread would end it
        // too, so it is carried out in failure.
        var thread = new Thread(() =>
        {
            try
            {
                using var machine = new ScriptFixture();
                machine.Run("""
                    local function sort(n) table.sort({ 1, 2 }, function() return sort(n + 1) end) end
                    assert(select(2, pcall(sort, 1)):find("stack overflow"))
                    local function replace(n) return (("x"):gsub("x", function() return replace(n + 1) end)) end
                    assert(select(2, pcall(replace, 1)):find("stack overflow"))
                    local function thread(n) return coroutine.wrap(function() return thread(n + 1) end)() end
                    assert(select(2, pcall(thread, 1)):find("stack overflow"))
                    local open = ""
                    for i = 1, 190 do open = open .. "(" end
                    assert(load("return " .. open .. "1" .. open:gsub("%(", ")")))
                    """);
            }
            catch (Exception e)
            {
                failure = e;
            }
        }, 1 << 20);
        thread.Start();
        thread.Join();
        Assert.Null(failure);
    }

    [Fact]
    public void Host_values_and_conversions()
    {
        using var machine = new ScriptFixture();
        var L = machine.L;
        L.PushUnsigned(2147483648);
        L.PushUInt64(ulong.MaxValue);
        var target = new object();
        L.PushLightUserData(target);
        L.PushLightUserData(target);
        L.PushNumber(FP.Number.N05);
        Assert.Equal(int.MinValue, (int)L.ToNumber(1));
        Assert.Equal(ulong.MaxValue, L.ToUInt64(2));
        Assert.Same(target, L.ToObject(3));
        Assert.True(L.RawEqual(3, 4));
        // ToString converts the number in place, which is why index 5 then has the type of a
        // string.
        Assert.Equal("0.5", L.ToString(5));
        Assert.Equal(LuaType.LUA_TSTRING, L.Type(5));
        Assert.Equal((LuaType.LUA_TNONE, LuaType.LUA_TUINT64, LuaType.LUA_TLIGHTUSERDATA), (L.Type(6), L.Type(2), L.Type(3)));
        Assert.Equal("uint64", L.L_TypeName(2));
        L.SetTop(2);
        // Two values are left, and Insert moves the top one to index 1, so the ulong is now at the
        // bottom.
        L.Insert(1);
        Assert.Equal(ulong.MaxValue, L.ToUInt64(1));
    }

    [Fact]
    public void Registry_references_are_reused()
    {
        using var machine = new ScriptFixture();
        var L = machine.L;
        int Keep(string s)
        {
            L.PushString(s);
            return L.L_Ref(LuaDef.LUA_REGISTRYINDEX);
        }
        int a = Keep("a"), b = Keep("b"), c = Keep("c");
        L.L_Unref(LuaDef.LUA_REGISTRYINDEX, a);
        L.L_Unref(LuaDef.LUA_REGISTRYINDEX, b);
        // Freed references are reused last in, first out: b was released after a, so "d" gets b,
        // "e" gets a, and "f" needs the new number c + 1.
        Assert.Equal([b, a, c + 1], new[] { Keep("d"), Keep("e"), Keep("f") });
        L.RawGetI(LuaDef.LUA_REGISTRYINDEX, a);
        Assert.Equal("e", L.ToString(-1));
        L.PushNil();
        Assert.Equal(-1, L.L_Ref(LuaDef.LUA_REGISTRYINDEX));
    }

    [Fact]
    public void Broken_binary_chunks_are_refused()
    {
        using var machine = new ScriptFixture();
        string chunk = machine.Run("return string.dump(function(a, ...) local t = { a, ... } for i = 1, #t do t[i] = t[i] .. 'x' end return t end)")
            .ToString(-1)!;
        int loaded = 0;
        // Damages one character at a time, from index 5 on. A variant may load or be refused, but
        // must not throw; either way one value, the function or the message, is left to pop. A NUL
        // put over a NUL leaves the chunk intact, while the flipped bit always changes it.
        for (int at = 5; at < chunk.Length; at++)
        {
            foreach (char other in (char[])['\0', '\uFFFF', (char)(chunk[at] ^ 64)])
            {
                if (machine.L.L_LoadBufferX(chunk[..at] + other + chunk[(at + 1)..], "c", null) is ThreadStatus.LUA_OK) loaded++;
                machine.L.Pop(1);
            }
        }
        Assert.NotEqual(0, loaded);
        Assert.Equal(ThreadStatus.LUA_ERRSYNTAX, machine.L.L_LoadBufferX(chunk[..^3], "c", null));
    }
}
