using Properties = System.Collections.Generic.OrderedDictionary<Banners.E_g_battle_prop, float>;

namespace Banners;

/// <summary>
/// Sums of battle properties. They are single precision, and client and server must agree to the last bit: each source
/// is summed by itself first, and sources are added in their order.
/// </summary>
public static class PropertyDict
{
    public static Properties Of(params ReadOnlySpan<(byte type, float value)> props)
    {
        Properties dict = [];
        foreach (var (type, value) in props) dict.AddProp(type, value);
        return dict;
    }

    public static Properties Sum(params IEnumerable<IEnumerable<KeyValuePair<E_g_battle_prop, float>>> sources)
    {
        Properties sum = [];
        foreach (var source in sources)
            foreach (var (type, value) in source) sum.AddProp((byte)type, value);
        return sum;
    }

    /// <summary>Property type 0 is ignored.</summary>
    public static void AddProp(this Properties dict, byte type, float value)
    {
        if (type == 0) return;
        int at = dict.IndexOf((E_g_battle_prop)type);
        if (at < 0) dict.Add((E_g_battle_prop)type, value);
        else dict.SetAt(at, dict.GetAt(at).Value + value);
    }
}
