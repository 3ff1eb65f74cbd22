namespace Banners.FPLua;

/// <summary>Interns the names and constants of a VM's scripts, so that field lookups mostly compare references.</summary>
sealed class StringPool
{
    readonly Dictionary<string, LuaString> strings_ = new(StringComparer.Ordinal);

    public LuaString Get(ReadOnlySpan<char> text)
    {
        var lookup = strings_.GetAlternateLookup<ReadOnlySpan<char>>();
        if (lookup.TryGetValue(text, out var known)) return known;
        var s = new LuaString(text.ToString());
        strings_.Add(s.Text, s);
        return s;
    }
}
