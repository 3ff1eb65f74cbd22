namespace Banners;

/// <summary>One battle of the story.</summary>
public sealed class StoryBattleState
{
    readonly PlayerState ps_;
    cs_story_battle s_;

    public Action<StoryBattleState> eventBattleBonusUpdate = delegate { };

    public StoryBattleState(PlayerState ps, cs_story_battle s)
    {
        ps_ = ps;
        s_ = s;
        timer = new ServerTimer(ps, s.timer);
        isBonusTaken = ps.storyBattleBonuses.Exists(b => b.stage_id == stage_id && b.index == index);
    }

    public StoryBattleState(PlayerState ps, g_story_battle row)
        : this(ps, new cs_story_battle { battle_index = new() { stage_id = row.stage_id, index = row.index } }) { }

    public byte stage_id => s_.battle_index.stage_id;
    public byte index => s_.battle_index.index;
    public g_story_battle stat => field ??= GameMgr.inst.g_story_battle_k[GameMgr.combineIndex(stage_id, index)];
    public byte star => s_.star;
    public bool isElite => stat.isElite != 0;
    public ServerTimer timer { get; private set; }
    public bool isBonusTaken { get; private set; }

    public void update(cs_story_battle s)
    {
        bool isFirstWin = star == 0 && s.star > 0;
        s_ = s;
        timer = new ServerTimer(ps_, s.timer);
        if (isFirstWin) ps_.eventSevenDayStoryBattleUpdate();
    }

    public void bonusUpdate()
    {
        if (isBonusTaken) return;
        isBonusTaken = true;
        eventBattleBonusUpdate(this);
    }
}
