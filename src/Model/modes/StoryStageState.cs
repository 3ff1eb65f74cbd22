namespace Banners;

/// <summary>One stage of the story with its battles, each kind by itself.</summary>
public sealed class StoryStageState(PlayerState ps, g_story_stage row, List<cs_story_stage_bonus> bonuses)
{
    public g_story_stage stage => row;
    public List<cs_story_stage_bonus> takenBonuses => bonuses;

    public List<StoryBattleState> normalBattles { get; } = Battles(ps, row.id, false);
    public List<StoryBattleState> eliteBattles { get; } = Battles(ps, row.id, true);

    public bool passedNormal => normalBattles.TrueForAll(b => b.star == 3);
    public bool passedElite => eliteBattles.TrueForAll(b => b.star == 3);

    public void StageBonusAdd(cs_story_stage_bonus bonus) => bonuses.Add(bonus);

    static List<StoryBattleState> Battles(PlayerState ps, byte stage, bool isElite) =>
        [.. ps.storyBattleStates.Values.Where(b => b.stage_id == stage && b.isElite == isElite)];
}
