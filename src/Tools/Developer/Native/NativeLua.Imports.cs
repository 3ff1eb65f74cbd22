/*
 * Declares the Lua C functions on which the wrappers of this class are built. Each call after
 * luaL_newstate works on the stack of the state L, where index 1 is the bottom value and -1 the
 * top one. Lua numbers cross as long instead of double, because they are raw fixed-point values. A
 * state begins with luaL_newstate, gets its standard libraries from luaL_openlibs and ends with
 * lua_close, after which its handle must not be used.
 */
using System.Runtime.InteropServices;

namespace Banners.Tools;

/// <summary>The library's own functions. L is the state's handle; isnum and len are pointers to results, or 0.</summary>
static partial class NativeLua
{
    const string Library = "lua";

    /// <summary>
    /// Returns 0 if Lua can't allocate the state.
    /// </summary>
    [LibraryImport(Library)]
    public static partial nint luaL_newstate();

    [LibraryImport(Library)]
    public static partial void lua_close(nint L);

    [LibraryImport(Library)]
    public static partial void luaL_openlibs(nint L);

    [LibraryImport(Library)]
    public static partial void lua_settop(nint L, int newTop);

    [LibraryImport(Library)]
    public static partial void lua_pushvalue(nint L, int index);

    [LibraryImport(Library)]
    public static partial int lua_type(nint L, int index);

    /// <summary>
    /// Pushes the length onto the stack instead of returning it, so the caller has to pop it.
    /// </summary>
    [LibraryImport(Library)]
    public static partial void lua_len(nint L, int index);

    /// <summary>
    /// Returns 0 for a value that can't be converted, too; only isnum tells that from a real 0.
    /// </summary>
    [LibraryImport(Library)]
    public static partial long lua_tonumberx(nint L, int index, nint isnum);

    [LibraryImport(Library)]
    public static partial long lua_tointegerx(nint L, int index, nint isnum);

    [LibraryImport(Library)]
    public static partial int lua_toboolean(nint L, int index);

    /// <summary>
    /// Turns a number on the stack into a string in place, and returns 0 for other types. The
    /// memory belongs to Lua, so copy the text before the value is popped.
    /// </summary>
    [LibraryImport(Library)]
    public static partial nint lua_tolstring(nint L, int index, nint len);

    [LibraryImport(Library)]
    public static partial void lua_pushnil(nint L);

    [LibraryImport(Library)]
    public static partial void lua_pushnumber(nint L, long number);

    [LibraryImport(Library)]
    public static partial void lua_pushinteger(nint L, long number);

    /// <summary>
    /// The size counts UTF-8 bytes, not chars: "é" has a Length of 1 but needs a size of 2.
    /// </summary>
    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint lua_pushlstring(nint L, string str, nuint size);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint lua_pushstring(nint L, string str);

    /// <summary>
    /// Pops n values and keeps them as the function's upvalues.
    /// </summary>
    [LibraryImport(Library)]
    public static partial void lua_pushcclosure(nint L, lua_CFunction fn, int n);

    [LibraryImport(Library)]
    public static partial void lua_pushboolean(nint L, int value);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    public static partial void lua_getglobal(nint L, string name);

    [LibraryImport(Library)]
    public static partial void lua_gettable(nint L, int index);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    public static partial void lua_getfield(nint L, int index, string key);

    [LibraryImport(Library)]
    public static partial void lua_rawget(nint L, int index);

    [LibraryImport(Library)]
    public static partial void lua_rawgeti(nint L, int tableIndex, long n);

    [LibraryImport(Library)]
    public static partial void lua_createtable(nint L, int narr, int nrec);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    public static partial void lua_setglobal(nint L, string name);

    /// <summary>
    /// Pops both the key and the value, with the value on top; lua_setfield pops the value alone.
    /// </summary>
    [LibraryImport(Library)]
    public static partial void lua_settable(nint L, int index);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    public static partial void lua_setfield(nint L, int index, string key);

    [LibraryImport(Library)]
    public static partial void lua_rawset(nint L, int index);

    [LibraryImport(Library)]
    public static partial void lua_rawseti(nint L, int tableIndex, long n);

    [LibraryImport(Library)]
    public static partial void lua_callk(nint L, int nArgs, int nResults, int ctx, lua_CFunction? k);

    /// <summary>
    /// A failed call leaves one error value in place of the function and its arguments. The errfunc
    /// is the stack index of a message handler, or 0 for none.
    /// </summary>
    [LibraryImport(Library)]
    public static partial int lua_pcallk(nint L, int nArgs, int nResults, int errfunc, int ctx, lua_CFunction? k);

    [LibraryImport(Library)]
    public static partial int lua_error(nint L);

    [LibraryImport(Library)]
    public static partial int luaL_checkinteger(nint L, int idx);

    [LibraryImport(Library)]
    public static partial long luaL_checknumber(nint L, int idx);

    [LibraryImport(Library)]
    public static partial nint luaL_checklstring(nint L, int idx, nint len);

    /// <summary>
    /// Pops the top value, stores it in table t and returns its key there; nil is not stored and
    /// gives LUA_REFNIL.
    /// </summary>
    [LibraryImport(Library)]
    public static partial int luaL_ref(nint L, int t);

    [LibraryImport(Library)]
    public static partial void luaL_unref(nint L, int t, int reference);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    public static partial int luaL_loadstring(nint L, string s);

    /// <summary>
    /// The name is passed as a bare pointer, so its bytes must end with a zero. A null mode accepts
    /// text and binary chunks alike.
    /// </summary>
    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    public static partial int luaL_loadbufferx(nint L, ReadOnlySpan<byte> bytes, nuint size, ReadOnlySpan<byte> name, string? mode);
}
