namespace Banners.Engine;

/// <summary>A shader by name with the values it is given. Drawn things that share one look share the material.</summary>
public sealed class Material(string shader) : IAsset
{
    /// <summary>Draws in shades of grey: things that are locked or can't be afforded.</summary>
    public const string Grey = "ui-grey";

    public string Shader => shader;

    string IAsset.Name => shader;

    public Dictionary<string, Vector4> Vectors { get; init; } = [];
    public Dictionary<string, Texture> Textures { get; init; } = [];

    public Material Copy() => new(shader) { Vectors = new(Vectors), Textures = new(Textures) };
}
