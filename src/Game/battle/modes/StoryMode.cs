namespace Banners;

[BattleModeFor(E_g_battle_type.story_battle)]
sealed class StoryMode : BattleMode
{
    public override g_battle? Row => Info.sbs?.battleInfo ?? base.Row;
    public override bool ShowsWinCondition => true;

    public override void Start(bool isFully) =>
        Info.sbs!.start(Info.shoTips, Info.battleArray, Info.npcHeroPos, Info.resultCB, reason => Info.showTips("storyBattle", reason));
}
