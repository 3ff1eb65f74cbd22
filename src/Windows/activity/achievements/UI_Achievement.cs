/*
 * Lists the achievements whose rewards are still to be had, with the total score above. The window
 * rebuilds the whole list through Init when it opens and whenever rewards are claimed or a goal is
 * reached. Each cell copies what it needs from its achievement, and sends its claim through the
 * window.
 */
namespace Banners;

/// <summary>Every achievement that can be claimed, and of each kind the next one to reach.</summary>
public sealed class UI_Achievement : UI_FullScreenWindow
{
    public SpriteSet m_IconDB = null!, m_TitleDB = null!;
    public UIText m_AllScore = null!;
    public SceneObject Empty = null!;
    public TierList m_Grid = null!;

    static AchievementState Achievements => GameMgr.inst.playerState.achievementState;

    void OnOpen()
    {
        Follow(Achievements, a => ref a.eventUpdateGotRewards, Refill);
        Follow(Achievements, a => ref a.eventUpdateReach, Refill);
        Init();
    }

    void Refill(Achievement _) => Init();

    void Init()
    {
        m_AllScore.Number = Achievements.allScore;
        // The order by type and then index matters below: DistinctBy keeps the first of each type,
        // which is thus the one with the lowest index.
        var open = Achievements.achievements.Values.Where(a => !a.isGotRewards).OrderBy(a => a.stat.type).ThenBy(a => a.stat.index).ToList();
        Empty.IsActive = open.Count == 0;
        // Reached ones come first, all of them. If a type has 2 and 3 reached and 4 and 5 not, it
        // shows 2, 3 and 4.
        var shown = open.Where(a => a.isReach).Concat(open.Where(a => !a.isReach).DistinctBy(a => a.stat.type));
        m_Grid.Show(shown, (UI_Achievement_Cell cell, Achievement achievement) => cell.Init(this, achievement));
    }
}

public sealed class UI_Achievement_Cell : TierRow
{
    public Image m_Icon = null!, m_TitleIcon = null!;
    public UIText m_Score = null!;

    UI_Achievement window_ = null!;
    Achievement achievement_ = null!;

    /// <summary>Counted once: it goes through all heroes.</summary>
    uint current_;

    public override TierState State => StateOf(achievement_.isReach, achievement_.isGotRewards);
    protected override uint? Current => current_;
    protected override string GetKey => "UI_Achievement_btn_reach";
    protected override string GoKey => "UI_Achievement_btn_notReach";

    /// <summary>
    /// The fields are set before Show is called, because State, Current and ProgressText read them.
    /// The current value stays as counted here until the window's next Init.
    /// </summary>
    public void Init(UI_Achievement window, Achievement achievement)
    {
        window_ = window;
        achievement_ = achievement;
        current_ = achievement.currentValue;
        var row = achievement.stat;
        m_Icon.Show(window.m_IconDB, achievement.Kind.icon);
        // An achievement without a score shows nothing rather than "+0".
        m_Score.PlainText = row.score == 0 ? "" : $"+{row.score}";
        m_TitleIcon.Object.IsActive = achievement.Title is not null;
        if (achievement.Title is { } title) m_TitleIcon.Show(window.m_TitleDB, title.icon);
        Show(StringUtil.ToLocal(row.name), RwdUtil.RwdId2CSRwds(row.rewards_id), row.need_value, StringUtil.ToLocal(row.desc, row.need_value));
    }

    protected override string ProgressText(uint current, uint need) => StringUtil.ToLocal(achievement_.Kind.tips, current, need);

    /// <summary>The window owns the request, because the push before the reply removes this row.</summary>
    public override void GetReward() =>
        window_.Request<cs_rewards>(answer => achievement_.GetRewards(_ => answer(null), answer), rewards => UI_Loot.Show(rewards));
}
