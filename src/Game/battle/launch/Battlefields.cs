namespace Banners;

/// <summary>The scenes in which battles are fought, by the names that the tables give them.</summary>
public static class Battlefields
{
    public static void Register(World world)
    {
        world.Assets.Register(new MassiveRender.EffectKind(world.Assets));
        foreach (string map in BattleMaps.All) world.Scenes.Register(map, () => BattleGround.build(map));
    }
}
