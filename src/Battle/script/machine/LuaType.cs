/*
 * Numbers the script value types, the outcomes of a thread and the comparisons, and holds the
 * machine's limits, such as the stack sizes that LuaState starts with and grows to.
 */
namespace Banners.FPLua;

/// <summary>The kinds of values a script can hold.</summary>
public enum LuaType
{
    LUA_TNONE = -1,
    LUA_TNIL = 0,
    LUA_TBOOLEAN = 1,
    LUA_TLIGHTUSERDATA = 2,
    LUA_TNUMBER = 3,
    LUA_TSTRING = 4,
    LUA_TTABLE = 5,
    LUA_TFUNCTION = 6,
    LUA_TUSERDATA = 7,
    LUA_TTHREAD = 8,
    /// <summary>
    /// Machine sizes its array of shared metatables as this plus one, so a type with a higher
    /// number would not fit there.
    /// </summary>
    LUA_TUINT64 = 9,
}

/// <summary>How a protected call or a coroutine ended.</summary>
public enum ThreadStatus
{
    LUA_RESUME_ERROR = -1,
    LUA_OK = 0,
    LUA_YIELD = 1,
    LUA_ERRRUN = 2,
    LUA_ERRSYNTAX = 3,
    LUA_ERRMEM = 4,
    LUA_ERRGCMM = 5,
    LUA_ERRERR = 6,
    LUA_ERRFILE = 7,
}

public enum CompareOp
{
    LUA_OPEQ = 0,
    LUA_OPLT = 1,
    LUA_OPLE = 2,
}

/// <summary>Limits and special indices of the machine.</summary>
public static class LuaDef
{
    public const string LUA_VERSION = "Lua 5.2";
    public const int LUA_MULTRET = -1;
    public const int LUA_REGISTRYINDEX = -1001000;
    public const int LUA_RIDX_MAINTHREAD = 1;
    public const int LUA_RIDX_GLOBALS = 2;
    public const int LUAI_MAXCCALLS = 200;
    /// <summary>
    /// LuaState grows its stack to 200 slots beyond this before it throws the overflow error;
    /// growing again from there throws LUA_ERRERR.
    /// </summary>
    public const int LUAI_MAXSTACK = 1_000_000;
    public const int LUA_MINSTACK = 40;
    public const int BASIC_STACK_SIZE = 80;
    public const int EXTRA_STACK = 5;
    public const int MAXSTACK = 250;
    public const int MAXUPVAL = 255;
    public const int LFIELDS_PER_FLUSH = 50;
    public const int MAXTAGLOOP = 100;
    public const int LUA_IDSIZE = 60; // Nothing reads it.
}
