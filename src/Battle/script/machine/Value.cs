using System.Runtime.CompilerServices;

namespace Banners.FPLua;

/// <summary>
/// A script value in 16 bytes. <see cref="O"/> gives its type: null is nil, a marker means number or boolean, anything else is the object itself.
/// <see cref="N"/> is compared first for equality: a number's raw value, a string's hash, an object's serial number.
/// </summary>
public struct Value
{
    // Text literals, because the compiler knows their addresses: storing one needs no write barrier, testing for one no load.
    internal const string Number = "number", True = "true", False = "false", UInt64 = "uint64";

    internal object? O;
    internal long N;

    internal Value(FP.Number n)
    {
        O = Number;
        N = n.raw;
    }

    internal Value(bool b) => O = b ? True : False;

    internal Value(ulong n)
    {
        O = UInt64;
        N = (long)n;
    }

    internal Value(LuaString s)
    {
        O = s;
        N = s.Hash;
    }

    internal Value(LuaObject o)
    {
        O = o;
        N = o.Id;
    }

    internal readonly bool IsNil => O is null;
    internal readonly bool IsNumber => ReferenceEquals(O, Number);
    internal readonly bool IsFalse => O is null || ReferenceEquals(O, False);
    internal readonly bool IsUInt64 => ReferenceEquals(O, UInt64);
    internal readonly FP.Number AsNumber => new(N);

    internal readonly LuaType Type => O switch
    {
        null => LuaType.LUA_TNIL,
        LuaString => LuaType.LUA_TSTRING,
        LuaObject o => o.Kind,
        _ when IsNumber => LuaType.LUA_TNUMBER,
        _ when IsUInt64 => LuaType.LUA_TUINT64,
        _ => LuaType.LUA_TBOOLEAN,
    };

    /// <summary>Copies the value, skipping the GC write barrier if the type stays the same, as it usually does.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal void Set(ref readonly Value v)
    {
        object? o = v.O;
        if (O != o) O = o;
        N = v.N;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal void Set(long raw)
    {
        O = Number;
        N = raw;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static bool RawEquals(ref readonly Value a, ref readonly Value b) =>
        a.N == b.N && (a.O == b.O || a.O is LuaString s && b.O is LuaString t && s.Text == t.Text);
}

/// <summary>Base class of script reference types. The serial number makes hashes, and so iteration order, deterministic.</summary>
abstract class LuaObject(long id)
{
    public long Id { get; } = id;
    public abstract LuaType Kind { get; }
}

/// <summary>An immutable string with a deterministic hash, since .NET's differs from run to run.</summary>
sealed class LuaString(string text)
{
    public static readonly LuaString Empty = new("");

    public readonly string Text = text;
    public readonly int Hash = HashOf(text);

    public override string ToString() => Text;

    /// <summary>Looks at no more than 32 characters, so long texts cost no more.</summary>
    internal static int HashOf(ReadOnlySpan<char> text)
    {
        uint hash = (uint)text.Length;
        int step = (text.Length >> 5) + 1;
        for (int i = text.Length - 1; i >= 0; i -= step) hash = (hash ^ text[i]) * 0x01000193;
        return (int)(hash ^ hash >> 15);
    }
}

/// <summary>An opaque host object that scripts can only pass on.</summary>
sealed class LightUserData(long id, object target) : LuaObject(id)
{
    public object Target => target;
    public override LuaType Kind => LuaType.LUA_TLIGHTUSERDATA;
}
