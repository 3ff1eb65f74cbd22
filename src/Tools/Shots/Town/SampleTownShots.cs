namespace Banners.Tools;

static class SampleTownShots
{
    /// <summary>Every feature's button, with the red dots that the real server causes.</summary>
    [Shot("town-sample")]
    static void Town(Playtest game) => game.Wait(0.5);
}
