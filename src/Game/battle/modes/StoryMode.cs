namespace Banners;

[BattleModeFor(E_g_battle_type.story_battle)]
sealed class StoryMode : BattleMode
{
    /// <summary>The highest battle id whose formation screen the player has seen.</summary>
    static readonly BattlePreference seenUpTo_ = new("~StartAnimKey");

    public override g_battle? Row => Info.sbs?.battleInfo ?? base.Row;
    public override bool ShowsWinCondition => true;

    public override bool ShouldPlayIntro()
    {
        if (Row is not { } row) return true;
        if (seenUpTo_.get(0) >= row.id) return false;
        seenUpTo_.set(row.id);
        return base.ShouldPlayIntro();
    }

    public override void Start(bool isFully) =>
        Info.sbs!.start(Info.shoTips, Info.battleArray, Info.npcHeroPos, Info.resultCB, reason => Info.showTips("storyBattle", reason));
}
