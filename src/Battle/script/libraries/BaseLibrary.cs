namespace Banners.FPLua;

static class BaseLibrary
{
    /// <summary>The VM recognises these two and iterates plain tables without calling them.</summary>
    public static readonly HostFunctionDelegate NextFunction = Next, NextItemFunction = NextItem;

    public static int Open(IScriptState L)
    {
        L.PushGlobalTable();
        L.PushGlobalTable();
        L.SetField(-2, "_G");
        L.L_SetFuncs(
        [
            ("assert", Assert), ("collectgarbage", CollectGarbage), ("dofile", DoFile), ("error", Error), ("loadfile", LoadFile),
            ("load", Load), ("next", NextFunction), ("pcall", PCall), ("print", Print), ("rawequal", RawEqual), ("rawlen", RawLen),
            ("rawget", RawGet), ("rawset", RawSet), ("select", Select), ("getmetatable", GetMetaTable), ("setmetatable", SetMetaTable),
            ("tonumber", ToNumber), ("tostring", ToString), ("type", Type), ("xpcall", XPCall),
        ], 0);
        L.GetField(-1, "next");
        L.L_SetFuncs([("pairs", Pairs)], 1);
        L.PushHostFunction(NextItemFunction);
        L.L_SetFuncs([("ipairs", IPairs)], 1);
        L.GetField(-1, "load");
        L.SetField(-2, "loadstring");
        L.PushString(LuaDef.LUA_VERSION);
        L.SetField(-2, "_VERSION");
        return 1;
    }

    static int Assert(IScriptState L)
    {
        if (L.ToBoolean(1)) return L.GetTop();
        L.L_CheckAny(1);
        string message = L.L_OptString(2, "assertion failed!");
        return L.L_Error("{0}", message);
    }

    /// <summary>The .NET garbage collector does the work.</summary>
    static int CollectGarbage(IScriptState L)
    {
        string option = L.L_OptString(1, "collect");
        if (option is "step" or "isrunning") L.PushBoolean(true);
        else L.PushInteger(0);
        if (option != "collect") return 1;
        L.PushInteger(0);
        return 2;
    }

    static int DoFile(IScriptState L)
    {
        string name = L.L_CheckString(1);
        L.SetTop(1);
        if (L.L_LoadFile(name) is not ThreadStatus.LUA_OK) return L.Error();
        L.CallK(0, LuaDef.LUA_MULTRET, 0, static L => L.GetTop() - 1);
        return L.GetTop() - 1;
    }

    static int Error(IScriptState L)
    {
        int level = L.L_OptInt(2, 1);
        L.SetTop(1);
        if (L.IsString(1) && level > 0)
        {
            L.L_Where(level);
            L.PushValue(1);
            L.Concat(2);
        }
        return L.Error();
    }

    static int LoadFile(IScriptState L)
    {
        string name = L.L_CheckString(1);
        string? mode = L.ToString(2);
        return Loaded(L, L.L_LoadFileX(name, mode), 3);
    }

    static int Load(IScriptState L)
    {
        if (L.IsFunction(1)) return L.L_Error("only a string can be loaded");
        string text = L.L_CheckString(1), name = L.L_OptString(2, text), mode = L.L_OptString(3, "bt");
        return Loaded(L, L.L_LoadBufferX(text, name, mode), 4);
    }

    static int Loaded(IScriptState L, ThreadStatus status, int environment)
    {
        if (status is not ThreadStatus.LUA_OK)
        {
            L.PushNil();
            L.Insert(-2);
            return 2;
        }
        if (L.GetTop() <= environment) return 1;
        L.PushValue(environment);
        if (L.SetUpvalue(-2, 1) is null) L.Pop(1);
        return 1;
    }

    static int Next(IScriptState L)
    {
        L.L_CheckType(1, LuaType.LUA_TTABLE);
        L.SetTop(2);
        if (L.Next(1)) return 2;
        L.PushNil();
        return 1;
    }

    static int Pairs(IScriptState L) => Iterate(L, "__pairs", false);
    static int IPairs(IScriptState L) => Iterate(L, "__ipairs", true);

    static int Iterate(IScriptState L, string metamethod, bool fromZero)
    {
        if (L.L_GetMetaField(1, metamethod))
        {
            L.PushValue(1);
            L.Call(1, 3);
            return 3;
        }
        L.L_CheckType(1, LuaType.LUA_TTABLE);
        L.PushValue(L.UpvalueIndex(1));
        L.PushValue(1);
        if (fromZero) L.PushInteger(0);
        else L.PushNil();
        return 3;
    }

    static int NextItem(IScriptState L)
    {
        int i = L.L_CheckInteger(2) + 1;
        L.L_CheckType(1, LuaType.LUA_TTABLE);
        L.PushInteger(i);
        L.RawGetI(1, i);
        return L.IsNil(-1) ? 1 : 2;
    }

    static int PCall(IScriptState L)
    {
        L.L_CheckAny(1);
        L.PushNil();
        L.Insert(1);
        return EndPCall(L, L.PCallK(L.GetTop() - 2, LuaDef.LUA_MULTRET, 0, 0, ContinuePCall) is ThreadStatus.LUA_OK);
    }

    static int XPCall(IScriptState L)
    {
        int count = L.GetTop();
        L.L_ArgCheck(count >= 2, 2, "value expected");
        // The handler goes first, the function below its arguments.
        L.PushValue(1);
        L.Copy(2, 1);
        L.Replace(2);
        return EndPCall(L, L.PCallK(count - 2, LuaDef.LUA_MULTRET, 1, 0, ContinuePCall) is ThreadStatus.LUA_OK);
    }

    static int ContinuePCall(IScriptState L) => EndPCall(L, L.GetContext(out _) is ThreadStatus.LUA_YIELD);

    static int EndPCall(IScriptState L, bool isOk)
    {
        L.PushBoolean(isOk);
        L.Replace(1);
        return L.GetTop();
    }

    static int Print(IScriptState L)
    {
        int count = L.GetTop();
        var texts = new string[count];
        L.GetGlobal("tostring");
        for (int i = 1; i <= count; i++)
        {
            L.PushValue(-1);
            L.PushValue(i);
            L.Call(1, 1);
            texts[i - 1] = L.ToString(-1) ?? "";
            if (!L.IsString(-1)) return L.L_Error("'tostring' must return a string to 'print'");
            L.Pop(1);
        }
        ScriptLog.Write(string.Join('\t', texts));
        return 0;
    }

    static int RawEqual(IScriptState L)
    {
        L.L_CheckAny(1);
        L.L_CheckAny(2);
        L.PushBoolean(L.RawEqual(1, 2));
        return 1;
    }

    static int RawLen(IScriptState L)
    {
        L.L_ArgCheck(L.Type(1) is LuaType.LUA_TTABLE or LuaType.LUA_TSTRING, 1, "table or string expected");
        L.PushInteger(L.RawLen(1));
        return 1;
    }

    static int RawGet(IScriptState L)
    {
        L.L_CheckType(1, LuaType.LUA_TTABLE);
        L.L_CheckAny(2);
        L.SetTop(2);
        L.RawGet(1);
        return 1;
    }

    static int RawSet(IScriptState L)
    {
        L.L_CheckType(1, LuaType.LUA_TTABLE);
        L.L_CheckAny(2);
        L.L_CheckAny(3);
        L.SetTop(3);
        L.RawSet(1);
        return 1;
    }

    static int Select(IScriptState L)
    {
        int count = L.GetTop();
        if (L.Type(1) is LuaType.LUA_TSTRING && L.ToString(1) is ['#', ..])
        {
            L.PushInteger(count - 1);
            return 1;
        }
        int first = L.L_CheckInteger(1);
        if (first < 0) first += count;
        else if (first > count) first = count;
        L.L_ArgCheck(first >= 1, 1, "index out of range");
        return count - first;
    }

    static int GetMetaTable(IScriptState L)
    {
        L.L_CheckAny(1);
        if (!L.GetMetaTable(1)) L.PushNil();
        else L.L_GetMetaField(1, "__metatable");
        return 1;
    }

    static int SetMetaTable(IScriptState L)
    {
        L.L_CheckType(1, LuaType.LUA_TTABLE);
        L.L_ArgCheck(L.Type(2) is LuaType.LUA_TNIL or LuaType.LUA_TTABLE, 2, "nil or table expected");
        if (L.L_GetMetaField(1, "__metatable")) return L.L_Error("cannot change a protected metatable");
        L.SetTop(2);
        L.SetMetaTable(1);
        return 1;
    }

    static int ToNumber(IScriptState L)
    {
        if (!L.IsNoneOrNil(2)) return ToNumberInBase(L);
        L.L_CheckAny(1);
        var n = L.ToNumberX(1, out bool isNumber);
        if (isNumber) L.PushNumber(n);
        else L.PushNil();
        return 1;
    }

    static int ToNumberInBase(IScriptState L)
    {
        var text = L.L_CheckString(1).AsSpan().Trim();
        int radix = L.L_CheckInteger(2);
        L.L_ArgCheck(radix is >= 2 and <= 36, 2, "base out of range");
        bool isNegative = text is ['-', ..];
        if (text is ['-' or '+', ..]) text = text[1..];
        var n = FP.Number.N0;
        foreach (char c in text)
        {
            int digit = char.IsAsciiDigit(c) ? c - '0' : char.IsAsciiLetter(c) ? (c | 32) - 'a' + 10 : radix;
            if (digit >= radix) text = "";
            n = n * FP.Number.fromInt(radix) + FP.Number.fromInt(digit);
        }
        if (text.IsEmpty) L.PushNil();
        else L.PushNumber(isNegative ? -n : n);
        return 1;
    }

    static int ToString(IScriptState L)
    {
        L.L_CheckAny(1);
        L.L_ToString(1);
        return 1;
    }

    static int Type(IScriptState L)
    {
        L.L_CheckAny(1);
        L.PushString(L.L_TypeName(1));
        return 1;
    }
}
