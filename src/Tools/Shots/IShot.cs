using Banners.Engine;

namespace Banners.Tools;

/// <summary>A sheet of art or controls that needs no game, for ./dev shots. Any class with a parameterless constructor is discovered.</summary>
public interface IShot
{
    /// <summary>Also the name of its file.</summary>
    string Name { get; }

    /// <summary>Builds the screenshot's content, in one of the two languages, below the root of a full-screen canvas.</summary>
    void Build(SceneObject root, bool isEnglish);

    /// <summary>Called after each frame until the screenshot is taken; returns false when ready.</summary>
    bool Step(World world, int frame) => frame < 2;
}
