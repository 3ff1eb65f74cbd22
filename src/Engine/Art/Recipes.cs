using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>Finds recipes by name. A sprite that no recipe can draw gets a conspicuous placeholder.</summary>
static class Recipes
{
    static readonly Dictionary<string, Recipe> all_ = typeof(Recipe).Assembly.GetTypes()
        .Where(t => t is { IsAbstract: false } && t.IsSubclassOf(typeof(Recipe)))
        .ToDictionary(t => Hyphenated(t.Name), t => (Recipe)Activator.CreateInstance(t)!, StringComparer.OrdinalIgnoreCase);

    /// <summary>The art files write the class BarFill as "bar-fill".</summary>
    static string Hyphenated(string name) => string.Concat(name.Select((c, i) => i > 0 && char.IsUpper(c) ? $"-{c}" : $"{c}"));

    public static bool Has(string name) => all_.ContainsKey(name);

    public static Recipe.Picture Make(ArtEntry entry)
    {
        if (all_.TryGetValue(entry.Recipe, out var recipe)) return recipe.Make(new(entry.Arguments));
        Log.Error($"{entry.Location}: there is no recipe '{entry.Recipe}'.");
        return Missing;
    }

    public static Recipe.Picture Missing { get; } = new(32, 32, ink =>
    {
        using var all = Ink.RoundedRect(ink.Box, 4);
        ink.Fill(all, new SKColor(214, 40, 120));
        ink.Write("缺", 16, 16, 22, SKColors.White);
    });
}
