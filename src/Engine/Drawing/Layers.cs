namespace Banners.Engine;

/// <summary>The names of the 32 layers on which things are drawn and hit. A new name takes the next free layer.</summary>
public sealed class Layers
{
    /// <summary>Only cameras that bake pictures look at this one.</summary>
    public const int Baking = 31;

    readonly string?[] names_ = new string?[32];

    public Layers()
    {
        (names_[0], names_[4], names_[5], names_[Baking]) = ("Default", "Water", "UI", "Baking");
    }

    public int this[string name]
    {
        get
        {
            int at = Array.IndexOf(names_, name);
            if (at >= 0) return at;
            at = Array.IndexOf(names_, null, 6);
            if (at >= 0) names_[at] = name;
            else Log.Error($"There is no layer left for '{name}'.");
            return Math.Max(at, 0);
        }
    }

    /// <summary>One bit for each of the layers.</summary>
    public int Mask(params ReadOnlySpan<string> names)
    {
        int mask = 0;
        foreach (string name in names) mask |= 1 << this[name];
        return mask;
    }
}
