namespace Banners.FPLua;

/// <summary>What a metatable can define. Finalizers and weak tables don't exist here.</summary>
enum Metamethod { Index, NewIndex, Len, Eq, Add, Sub, Mul, Div, Mod, Unm, Lt, Le, Concat, Call }

static class Metamethods
{
    public static readonly LuaString[] Names =
        [.. Enum.GetNames<Metamethod>().Select(n => new LuaString("__" + n.ToLowerInvariant()))];

    static readonly Value None = default;

    /// <summary>The metamethod or nil. A table caches which ones are absent.</summary>
    public static Value Find(this LuaTable? meta, Metamethod m)
    {
        if (meta is null || (meta.NoMetamethods & 1u << (int)m) != 0) return None;
        ref var found = ref meta.Find(Names[(int)m]);
        if (found.IsNil) meta.NoMetamethods |= 1u << (int)m;
        return found;
    }
}
