namespace Banners;

/// <summary>The maps that a battle setup may name. The game builds a scene for each, and the content check allows no others.</summary>
public static class BattleMaps
{
    public static IReadOnlyList<string> All { get; } = ["hills", "camp", "pass", "plain", "river", "fortress", "arena", "chibizhizhan"];
}
