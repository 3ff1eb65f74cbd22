using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>
/// Draws one type of image. Sizes are in design units; images are rendered at twice that size. Art files name a recipe by its class name, ignoring case.
/// </summary>
abstract class Recipe
{
    public sealed record Picture(float Width, float Height, Action<Ink> Draw)
    {
        /// <summary>Nine-slice border widths (left, bottom, right, top).</summary>
        public Vector4 Border { get; init; }

        /// <summary>Pixels per design unit.</summary>
        public float Scale { get; init; } = 2;

        /// <summary>How far shadows and glows extend beyond the image.</summary>
        public float Overhang { get; init; }

        /// <summary>Tiles the middle instead of stretching it.</summary>
        public bool RepeatsMiddle { get; init; }

        /// <inheritdoc cref="Texture.IsPainting"/>
        public bool IsPainting { get; init; }
    }

    public abstract Picture Make(RecipeArguments words);
}

/// <summary>The arguments after a recipe's name.</summary>
sealed class RecipeArguments(IReadOnlyList<string> words)
{
    public string this[int i] => i < words.Count ? words[i] : "";

    public int Count => words.Count;

    public bool Has(string word) => words.Contains(word);

    public float Number(int i, float otherwise) =>
        float.TryParse(this[i], System.Globalization.CultureInfo.InvariantCulture, out float number) ? number : otherwise;

    /// <summary>A colour given in hex or by its name in <see cref="Palette"/>.</summary>
    public SKColor Color(int i, SKColor otherwise) => Palette.Find(this[i]) ?? otherwise;
}
