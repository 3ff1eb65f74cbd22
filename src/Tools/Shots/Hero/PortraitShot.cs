using Banners.Engine;

namespace Banners.Tools;

/// <summary>Every portrait as a bust, with its round icon at the size used on a nameplate.</summary>
sealed class PortraitShot : IShot
{
    public string Name => "portraits";

    public void Build(SceneObject root, bool isEnglish)
    {
        const int Columns = 14;
        var page = new ShotLayout(root, isEnglish);
        var people = root.World.Assets.Get<SpriteSet>("heroes").Names.Where(n => !n.StartsWith("small_card", StringComparison.Ordinal));
        foreach (var (i, name) in people.Index())
        {
            float x = 2 + i % Columns * 81, y = 2 + i / Columns * 102;
            page.Image("UI/HeroPortrait_337424/" + name, x, y, 79, 100);
            page.Image("faces/" + name, x, y + 68, 32, 32);
        }
    }
}
