namespace Banners.Engine;

public enum BlendMode
{
    None,

    /// <summary>Premultiplied over what is behind.</summary>
    Alpha,
    Add,
    Multiply,
}

/// <summary>A shader by name with the values it is given. Drawn things that share one look share the material.</summary>
public sealed class Material(string shader) : IAsset
{
    /// <summary>Draws in shades of grey: things that are locked or can't be afforded.</summary>
    public const string Grey = "ui-grey";

    public string Name => shader;
    public string Shader => shader;

    public Dictionary<string, Vector4> Vectors { get; init; } = [];
    public Dictionary<string, Matrix4x4> Matrices { get; init; } = [];
    public Dictionary<string, Texture> Textures { get; init; } = [];

    // The rest serves meshes; the interface has rules of its own.

    /// <summary>The main texture, 'picture' in the shader; white if null.</summary>
    public Texture? Texture { get; set; }
    public BlendMode Blend { get; init; }
    public bool IsTwoSided { get; init; }

    /// <summary>Depth write; off by default for blended materials.</summary>
    public bool WritesDepth { get => field || Blend is BlendMode.None; init; }

    /// <summary>Throws a shadow on the ground where the light has shadows.</summary>
    public bool CastsShadow { get; init; }

    /// <summary>Lower ones are drawn first. Things that blend come after the others, far ones first.</summary>
    public int Order { get; init; }

    /// <summary>Sort key bookkeeping of the draw list.</summary>
    internal int Pass, Number;

    public static bool HasShader(string name) => ShaderSource.Find(name) is not null;

    public void Set(string name, float value) => Vectors[name] = new(value, 0, 0, 0);
    public void Set(string name, Color value) => Vectors[name] = new(value.R, value.G, value.B, value.A);

    public Material Copy() => new(shader)
    {
        Vectors = new(Vectors), Matrices = new(Matrices), Textures = new(Textures),
        Texture = Texture, Blend = Blend, IsTwoSided = IsTwoSided, WritesDepth = WritesDepth,
        CastsShadow = CastsShadow, Order = Order,
    };
}
