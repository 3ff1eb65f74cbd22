namespace Banners.Engine;

/// <summary>Render layers by name. A name takes the next free number on first use, so code and templates need no common list.</summary>
public sealed class Layers
{
    public const int Default = 0;

    /// <summary>Reserved for offscreen rendering, so that nothing else gets into the image.</summary>
    public const int Baking = 31;

    readonly List<string> names_ = [nameof(Default)];

    public int this[string name]
    {
        get
        {
            if (name == nameof(Baking)) return Baking;
            int layer = names_.IndexOf(name);
            if (layer >= 0) return layer;
            if (names_.Count == Baking) throw new InvalidOperationException($"No layer is left for '{name}'.");
            names_.Add(name);
            return names_.Count - 1;
        }
    }

    public int Mask(params ReadOnlySpan<string> names)
    {
        int mask = 0;
        foreach (string name in names) mask |= 1 << this[name];
        return mask;
    }
}
