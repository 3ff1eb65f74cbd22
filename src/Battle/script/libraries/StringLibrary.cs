/*
 * Builds the string table for scripts and holds the functions that need no pattern. Open also
 * makes this table the __index of the strings' metatable, so scripts can call its functions as
 * methods, such as s:len(). Script positions start at 1 and include the last one; Position
 * resolves negative ones, and each function then clamps them to the text.
 */
namespace Banners.FPLua;

/// <summary>UTF-16 strings. Ordering, case and character classes are independent of the locale.</summary>
static partial class StringLibrary
{
    public static int Open(IScriptState L)
    {
        L.L_NewLib(
        [
            ("byte", Byte), ("char", Char), ("dump", Dump), ("find", L => Search(L, true)), ("format", Format), ("gmatch", GMatch), ("gsub", GSub),
            ("len", Len), ("lower", L => Push(L, L.L_CheckString(1).ToLowerInvariant())), ("match", L => Search(L, false)),
            ("rep", L => L.L_Error("'string.rep' is not available")), ("reverse", Reverse), ("sub", Sub),
            ("upper", L => Push(L, L.L_CheckString(1).ToUpperInvariant())),
        ]);
        L.CreateTable(0, 1);
        L.PushValue(-2);
        L.SetField(-2, "__index");
        // Strings share one metatable in Lua, so setting it on one string serves for all. Insert
        // puts that string below the metatable, and the pop after it leaves the library table as
        // the result.
        L.PushString("");
        L.Insert(-2);
        L.SetMetaTable(-2);
        L.Pop(1);
        return 1;
    }

    static int Push(IScriptState L, string s)
    {
        L.PushString(s);
        return 1;
    }

    /// <summary>Positions below zero count from the end.</summary>
    static int Position(int at, int length) => at >= 0 ? at : -(long)at > length ? 0 : length + at + 1;

    static int Len(IScriptState L)
    {
        L.PushInteger(L.L_CheckString(1).Length);
        return 1;
    }

    static int Sub(IScriptState L)
    {
        string s = L.L_CheckString(1);
        // Position can return 0 or more than the length, so both ends are clamped. For "hello", -3
        // and -1 become 3 and 5, which gives "llo".
        int first = Math.Max(Position(L.L_CheckInteger(2), s.Length), 1), last = Math.Min(Position(L.L_OptInt(3, -1), s.Length), s.Length);
        return Push(L, first > last ? "" : s[(first - 1)..last]);
    }

    static int Reverse(IScriptState L)
    {
        char[] units = L.L_CheckString(1).ToCharArray();
        Array.Reverse(units);
        return Push(L, new string(units));
    }

    static int Byte(IScriptState L)
    {
        string s = L.L_CheckString(1);
        // The last position defaults to the first before that is raised to 1. So byte(s, 0)
        // returns nothing: first becomes 1 while last stays 0.
        int first = Position(L.L_OptInt(2, 1), s.Length), last = Math.Min(Position(L.L_OptInt(3, first), s.Length), s.Length);
        first = Math.Max(first, 1);
        if (first > last) return 0;
        // Each character becomes a value on the stack, so room for the whole range is needed
        // first.
        L.L_CheckStack(last - first + 1, "string slice too long");
        for (int i = first; i <= last; i++) L.PushInteger(s[i - 1]);
        return last - first + 1;
    }

    static int Char(IScriptState L)
    {
        char[] units = new char[L.GetTop()];
        for (int i = 0; i < units.Length; i++)
        {
            int code = L.L_CheckInteger(i + 1);
            // A code is one UTF-16 unit, 0 to 65535; a character beyond that takes two arguments,
            // its surrogates.
            L.L_ArgCheck(code is >= 0 and <= char.MaxValue, i + 1, "value out of range");
            units[i] = (char)code;
        }
        return Push(L, new string(units));
    }

    static int Dump(IScriptState L)
    {
        L.L_CheckType(1, LuaType.LUA_TFUNCTION);
        // Drops further arguments, so that the function is on top of the stack for Dump.
        L.SetTop(1);
        return L.Dump() is { } chunk ? Push(L, chunk) : L.L_Error("unable to dump given function");
    }
}
