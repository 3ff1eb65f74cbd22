namespace Banners;

/// <summary>The cities by the names of their maps, each by day and by night.</summary>
public static class Cities
{
    public static void Register(World world)
    {
        Figures.Register(world);
        world.Scenes.Register("xinye", () => Xinye.Build(world, isNight: false));
        world.Scenes.Register("xinye_night", () => Xinye.Build(world, isNight: true));
    }
}
