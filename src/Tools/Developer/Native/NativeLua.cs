/*
 * Supplies the constants of the Lua API and, as methods, the shorthands that its C headers define
 * as macros. Each wrapper forwards to an imported function with the usual arguments filled in,
 * such as no continuation for calls or no upvalues for functions. They hold no state of their own,
 * so the order of calls matters only for what lies on the Lua stack.
 */
using System.Runtime.InteropServices;

namespace Banners.Tools;

/// <summary>
/// Bindings to a native Lua 5.2 whose numbers are raw fixed-point values. The library is not included, and without it every
/// call throws <see cref="DllNotFoundException"/>. Battles don't use it: they have their own interpreter.
/// </summary>
static partial class NativeLua
{
    /// <summary>
    /// The registry's pseudo-index, -1001000, lies beyond the deepest stack slot, so it can't
    /// collide with a real index.
    /// </summary>
    public const int LUA_MULTRET = -1, LUAI_MAXSTACK = 1000000, LUA_REGISTRYINDEX = -LUAI_MAXSTACK - 1000;
    public const int LUA_OK = 0, LUA_YIELD = 1, LUA_ERRRUN = 2, LUA_ERRSYNTAX = 3, LUA_ERRMEM = 4, LUA_ERRGCMM = 5, LUA_ERRERR = 6, LUA_ERRFILE = 7;
    public const int LUA_TNONE = -1, LUA_TNIL = 0, LUA_TBOOLEAN = 1, LUA_TLIGHTUSERDATA = 2, LUA_TNUMBER = 3, LUA_TSTRING = 4;
    public const int LUA_TTABLE = 5, LUA_TFUNCTION = 6, LUA_TUSERDATA = 7, LUA_TTHREAD = 8, LUA_NUMTAGS = 9;
    public const int LUA_RIDX_MAINTHREAD = 1, LUA_RIDX_GLOBALS = 2, LUA_RIDX_LAST = LUA_RIDX_GLOBALS;
    public const int LUA_NOREF = -2, LUA_REFNIL = -1;

    /// <summary>Returns the number of its results. The caller keeps the delegate alive for as long as Lua may call it.</summary>
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    public delegate int lua_CFunction(nint L);

    public static void lua_call(nint L, int nArgs, int nResults) => lua_callk(L, nArgs, nResults, 0, null);
    public static int lua_pcall(nint L, int nArgs, int nResults, int errfunc) => lua_pcallk(L, nArgs, nResults, errfunc, 0, null);
    public static long lua_tonumber(nint L, int index) => lua_tonumberx(L, index, 0);
    public static long lua_tointeger(nint L, int index) => lua_tointegerx(L, index, 0);
    /// <summary>
    /// A negative top counts from the end: popping 1 sets the top to -2, which keeps everything
    /// below the last value.
    /// </summary>
    public static void lua_pop(nint L, int n) => lua_settop(L, -n - 1);
    public static void lua_newtable(nint L) => lua_createtable(L, 0, 0);
    public static void lua_pushcfunction(nint L, lua_CFunction f) => lua_pushcclosure(L, f, 0);
    public static void lua_pushglobaltable(nint L) => lua_rawgeti(L, LUA_REGISTRYINDEX, LUA_RIDX_GLOBALS);

    public static void lua_register(nint L, string name, lua_CFunction f)
    {
        // lua_setglobal takes its value from the top of the stack, so the function has to be
        // pushed first. It is popped again, which leaves the stack as it was.
        lua_pushcfunction(L, f);
        lua_setglobal(L, name);
    }

    public static bool lua_isfunction(nint L, int index) => lua_type(L, index) == LUA_TFUNCTION;
    public static bool lua_istable(nint L, int index) => lua_type(L, index) == LUA_TTABLE;
    public static bool lua_isnil(nint L, int index) => lua_type(L, index) == LUA_TNIL;
    public static bool lua_isboolean(nint L, int index) => lua_type(L, index) == LUA_TBOOLEAN;
    public static bool lua_isnone(nint L, int index) => lua_type(L, index) == LUA_TNONE;
    /// <summary>
    /// Relies on the order of the type codes: only LUA_TNONE (-1) and LUA_TNIL (0) are not above 0.
    /// </summary>
    public static bool lua_isnoneornil(nint L, int index) => lua_type(L, index) <= LUA_TNIL;

    /// <summary>
    /// Gives null for a value that is neither string nor number. The length isn't asked for, so the
    /// text ends at its first zero byte.
    /// </summary>
    public static string? lua_tostring(nint L, int index) => Marshal.PtrToStringUTF8(lua_tolstring(L, index, 0));
    public static string? luaL_checkstring(nint L, int index) => Marshal.PtrToStringUTF8(luaL_checklstring(L, index, 0));

    /// <summary>
    /// If the text doesn't compile, its status is returned at once, since the stack then holds an
    /// error message and no function to call. Otherwise all results of the chunk stay on the stack.
    /// </summary>
    public static int luaL_dostring(nint L, string s) => luaL_loadstring(L, s) is not LUA_OK and var status ? status : lua_pcall(L, 0, LUA_MULTRET, 0);
}
