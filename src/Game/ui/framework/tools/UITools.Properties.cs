namespace Banners;

/// <summary>Sums of battle properties. Property 0 is none. Nothing calls these: the models add up a <see cref="PropertyDict"/>.</summary>
public static partial class UITools
{
    public static void addPropOfType(byte propType, float value, IDictionary<E_g_battle_prop, float> dict)
    {
        if (propType != 0) dict[(E_g_battle_prop)propType] = dict.TryGetValue((E_g_battle_prop)propType, out float old) ? old + value : value;
    }

    /// <summary>Nothing calls it.</summary>
    public static void multiplyCoeffOfType(E_g_battle_prop propType, float coeff, IDictionary<E_g_battle_prop, float> dict)
    {
        if (dict.TryGetValue(propType, out float old)) dict[propType] = old * coeff;
    }

    /// <summary>Nothing calls it.</summary>
    public static void targetAddValueOfSourceArray(IDictionary<E_g_battle_prop, float> target, IDictionary<E_g_battle_prop, float>[] sources)
    {
        foreach (var source in sources)
            foreach (var (prop, value) in source) addPropOfType((byte)prop, value, target);
    }
}
