/*
 * Gives a stage its light and its backdrop for one of two times of day, from fixed presets. Set
 * picks both by the same flag, so that they match, and replaces what the stage had before.
 */
namespace Banners;

/// <summary>Day and night lighting and sky of a city.</summary>
public static class DayNightLighting
{
    public static void Set(World world, bool isNight)
    {
        world.Stage.Light = isNight ? Night() : Day();
        world.Stage.Sky = (isNight ? NightSky() : DaySky()).Build(seed: 4);
    }

    /// <summary>
    /// The negative y makes the light fall downwards, and the positive z makes it come from the
    /// camera's side, so fronts are lit.
    /// </summary>
    static Light Day() => new()
    {
        Direction = Vector3.Normalize(new(0.5f, -0.85f, 0.55f)), Sun = Color.Hex("#8E7B5E"), Sky = Color.Hex("#A9A29C"), Ground = Color.Hex("#937F68"),
        Shadow = 0.3f, ShadowHeight = 0.02f, Fog = Color.Hex("#EBCFA2"), FogStart = 22, FogEnd = 95, FogStrength = 0.72f,
    };

    static Light Night() => new()
    {
        Direction = Vector3.Normalize(new(0.42f, -0.85f, 0.6f)), Sun = Color.Hex("#39435F"), Sky = Color.Hex("#56648C"), Ground = Color.Hex("#4A4462"),
        Shadow = 0.25f, ShadowHeight = 0.02f, Fog = Color.Hex("#28324E"), FogStart = 20, FogEnd = 90, FogStrength = 0.75f,
    };

    static Backdrop DaySky() => new()
    {
        Zenith = Color.Hex("#DE9E72"), Horizon = Color.Hex("#F3DDB4"), Hills = Color.Hex("#77846F"), Ground = Color.Hex("#D9C094"),
        Sun = Color.Hex("#D3573F"), SunAt = new(-2.9f, 2.35f, 10), Height = 0.24f,
    };

    /// <summary>
    /// Ground repeats the fog colour of Night, so that distant, fogged ground blends into the
    /// backdrop; change the two together.
    /// </summary>
    static Backdrop NightSky() => new()
    {
        Zenith = Color.Hex("#141B33"), Horizon = Color.Hex("#46557A"), Hills = Color.Hex("#1F2A45"), Ground = Color.Hex("#28324E"),
        Sun = Color.Hex("#F4EBCB"), SunAt = new(-2.9f, 2.5f, 10), Height = 0.24f,
    };
}
