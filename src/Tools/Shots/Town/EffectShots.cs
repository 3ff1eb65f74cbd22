/*
 * Pictures the town and the world map with chosen effects switched on or off, for comparison. The
 * town shots go through InTown, which sets the time of day, loads the town anew by way of the map
 * and only then sets the three switches. AtThePond adds a walk to that, and OnMap sets one flag
 * for the whole stage before it opens the map.
 */
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Each scene effect alone, and the same view without it.</summary>
static class EffectShots
{
    [Shot("effect-water-on", IsInspected = false)]
    static void WaterOn(Playtest game) => AtThePond(game, isDay: true, water: true);

    [Shot("effect-clouds-on", IsInspected = false)]
    static void CloudsOn(Playtest game) => AtThePond(game, isDay: true, clouds: true);

    [Shot("effect-day-off", IsInspected = false)]
    static void DayOff(Playtest game) => AtThePond(game, isDay: true);

    [Shot("effect-day-on", IsInspected = false)]
    static void DayOn(Playtest game) => AtThePond(game, isDay: true, water: true, clouds: true, bloom: true);

    [Shot("effect-bloom-on", IsInspected = false)]
    static void BloomOn(Playtest game) => InTown(game, isDay: false, water: false, clouds: false, bloom: true);

    [Shot("effect-bloom-off", IsInspected = false)]
    static void BloomOff(Playtest game) => InTown(game, isDay: false, water: false, clouds: false, bloom: false);

    [Shot("effect-map-on", IsInspected = false)]
    static void MapOn(Playtest game) => OnMap(game, hasEffects: true);

    [Shot("effect-map-off", IsInspected = false)]
    static void MapOff(Playtest game) => OnMap(game, hasEffects: false);

    /// <summary>
    /// Effects that the caller leaves out are off, so the bare call of DayOff is the picture that
    /// the other pond shots compare with.
    /// </summary>
    static void AtThePond(Playtest game, bool isDay, bool water = false, bool clouds = false, bool bloom = false)
    {
        InTown(game, isDay, water, clouds, bloom);
        Room.inst!.player!.moveToPoint(new(-11, 0, -1.2f));
        game.Wait(6);
    }

    /// <summary>
    /// The town is loaded with effects even when all three are to be off, and the switches are then
    /// set on the components found in it. Set before the load, they would be lost with the old
    /// scene.
    /// </summary>
    static void InTown(Playtest game, bool isDay, bool water, bool clouds, bool bloom)
    {
        while (game.Model.isDaytime != isDay) game.Skip(TimeSpan.FromMinutes(30));
        EnterTownAgain(game, hasEffects: true);
        game.Find<WaterReflection>().enableWaterReflection = water;
        game.Find<CloudShadow>().IsEnabled = clouds;
        game.Find<Bloom>().IsEnabled = bloom;
    }

    /// <summary>Effects are decided when a scene is loaded.</summary>
    public static void EnterTownAgain(Playtest game, bool hasEffects)
    {
        // The visit to the map leaves the town, so that entering it loads the scene again.
        OnMap(game, hasEffects);
        GameMgr.inst.enterHomeTown();
        game.Settle();
    }

    static void OnMap(Playtest game, bool hasEffects)
    {
        // Set before the map opens, and not put back here, so it still holds when EnterTownAgain
        // goes on into the town.
        game.World.Stage.HasEffects = hasEffects;
        game.Open(E_g_function.worldMap);
        game.Wait(1);
    }
}
