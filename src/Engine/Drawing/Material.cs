namespace Banners.Engine;

public enum BlendMode
{
    None,

    /// <summary>Premultiplied over what is behind.</summary>
    Alpha,
    Add,
    Multiply,
}

/// <summary>A shader name and its uniform values. Objects that look alike share a material.</summary>
public sealed class Material(string shader) : IAsset
{
    /// <summary>Greyscale, for locked or unaffordable items.</summary>
    public const string Grey = "ui-grey";

    public string Name => shader;
    public string Shader => shader;

    public Dictionary<string, Vector4> Vectors { get; init; } = [];
    public Dictionary<string, Matrix4x4> Matrices { get; init; } = [];
    public Dictionary<string, Texture> Textures { get; init; } = [];

    // The rest applies only to meshes, not to the UI.

    /// <summary>The main texture, 'picture' in the shader; white if null.</summary>
    public Texture? Texture { get; set; }
    public BlendMode Blend { get; init; }
    public bool IsTwoSided { get; init; }

    /// <summary>Depth write; off by default for blended materials.</summary>
    public bool WritesDepth { get => field || Blend is BlendMode.None; init; }

    /// <summary>Casts a ground shadow if the light has shadows.</summary>
    public bool CastsShadow { get; init; }

    /// <summary>Lower values are drawn first. Blended objects come after opaque ones, back to front.</summary>
    public int Order { get; init; }

    /// <summary>Sort key bookkeeping of the draw list.</summary>
    internal int Pass, Number;

    public static bool HasShader(string name) => ShaderSource.Find(name) is not null;

    public void Set(string name, float value) => Vectors[name] = new(value, 0, 0, 0);
}
