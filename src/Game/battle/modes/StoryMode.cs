namespace Banners;

[BattleModeFor(E_g_battle_type.story_battle)]
sealed class StoryMode : BattleMode
{
    /// <summary>The highest id of a normal battle whose formation screen the player has seen. Older versions also stored elite ids here.</summary>
    static readonly BattlePreference seenUpTo_ = new("~StartAnimKey");

    public override g_battle? Row => Info.sbs?.battleInfo ?? base.Row;
    public override bool ShowsWinCondition => true;

    public override bool ShouldPlayIntro()
    {
        if (Row is not { } row) return true;
        if (IsElite(row.id)) return base.ShouldPlayIntro();
        int seen = seenUpTo_.get(0);
        if (seen >= row.id && !IsElite(seen)) return false;
        seenUpTo_.set(row.id);
        return base.ShouldPlayIntro();
    }

    /// <summary>Elite battles are fought between the normal ones but have higher ids.</summary>
    static bool IsElite(int battle) => GameMgr.inst.g_story_battle_k.Values.Any(b => b.isElite == 1 && b.battle_id == battle);

    public override void Start(bool isFully) =>
        Info.sbs!.start(Info.shoTips, Info.battleArray, Info.npcHeroPos, Info.resultCB, reason => Info.showTips("ui_failTips_storyBattle_", reason));
}
