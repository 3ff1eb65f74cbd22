namespace Banners.Engine;

/// <summary>Models by path, built by the recipes that the game registers.</summary>
public sealed class ModelKind(IReadOnlyDictionary<string, Func<Model>> recipes) : AssetKind<Model>
{
    public override Model? Load(string path) => recipes.GetValueOrDefault(path)?.Invoke();

    /// <summary>Placeholder for a missing model: a red ball on a post.</summary>
    public override Model Placeholder(string path)
    {
        var builder = new ModelBuilder(path).Joint("post", null, default);
        var post = builder["missing", "post"].Paint("#2B211A").Box(0.12f, 1.2f, 0.12f).Paint("#E0203A");
        using (post.At(new(0, 1.1f, 0))) post.Sphere(8, 0.35f);
        return builder.Build();
    }

    public override IEnumerable<string> List(string folder) =>
        recipes.Keys.Where(k => k.StartsWith(folder.TrimEnd('/') + "/", StringComparison.Ordinal)).Order(StringComparer.Ordinal);
}
