namespace Banners.Tools;

static class ShareShots
{
    [Shot("share-hero")]
    static void Hero(Playtest game)
    {
        ShareMgr.inst!.ShowHeroPreview(game.Model.heroStates.Values.MaxBy(hero => hero.power)!);
        game.Wait(1);
    }

    [Shot("share-battle")]
    static void Battle(Playtest game)
    {
        StagedBattle.Start(game);
        game.Wait(8);
        // The picture is read back from the screen, so these frames must be drawn.
        game.Find<BattlePanel_Top>().Share();
        for (int i = 0; i < 3; i++) game.AtEndOfFrame(static () => { });
        game.Wait(1);
    }
}
