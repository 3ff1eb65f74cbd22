using Banners.Engine;

namespace Banners.Tools;

static class FateCardShots
{
    /// <summary>The card with which a dialogue shows that a general is wounded.</summary>
    [Shot("UI_BattleDlgCardActionMgr")]
    static void Wounded(Playtest game)
    {
        var portrait = game.World.Assets.Get<Texture>("UI/HeroPortrait_337424/15005");
        game.Open("UI_BattleDlgCardActionMgr", new UI_BattleDlgCardActionMgr.D { type = "zhongshang", texture = portrait });
        game.Wait(0.5);
    }
}
