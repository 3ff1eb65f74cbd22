using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>
/// A way to draw a kind of picture. Measures are design units; pictures are drawn at twice that size. Art files name a
/// recipe by its class name, in any letter case.
/// </summary>
abstract class Recipe
{
    public sealed record Picture(float Width, float Height, Action<Ink> Draw)
    {
        /// <summary>Nine-slice border widths (left, bottom, right, top).</summary>
        public Vector4 Border { get; init; }

        /// <summary>Pixels for a unit.</summary>
        public float Scale { get; init; } = 2;

        /// <summary>How far shadows and glows reach beyond the picture.</summary>
        public float Overhang { get; init; }

        /// <summary>Stretching repeats the middle instead.</summary>
        public bool RepeatsMiddle { get; init; }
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

    /// <summary>A colour by its digits or by its name in <see cref="Palette"/>.</summary>
    public SKColor Color(int i, SKColor otherwise) => Palette.Find(this[i]) ?? otherwise;
}
