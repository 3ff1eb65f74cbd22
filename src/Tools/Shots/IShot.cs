using Banners.Engine;

namespace Banners.Tools;

/// <summary>A screenshot that ./dev shots takes. Any class here with a parameterless constructor is discovered.</summary>
public interface IShot
{
    /// <summary>Also the name of its file.</summary>
    string Name { get; }

    /// <summary>Whether it shows a window or screen whose layout ./dev inspect checks; art sheets and scenes are not checked.</summary>
    bool IsInspected => Name.StartsWith("UI", StringComparison.Ordinal) || Name.Split('-')[0] is "town" or "question" or "title" or "servers" or "role"
        or "roles" or "formation" or "world" or "result" or "loading" or "share";

    /// <summary>Builds the screenshot's content, in one of the two languages, below the root of a full-screen canvas.</summary>
    void Build(SceneObject root, bool isEnglish);

    /// <summary>Called after each frame until the screenshot is taken; returns false when ready.</summary>
    bool Step(World world, int frame) => frame < 2;
}
