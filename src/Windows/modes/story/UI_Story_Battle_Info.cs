/*
 * Presents one story battle and keeps its buttons in step with energy, attempts and stars. OnOpen
 * stores the state, fills the window and follows the events, after which StateUpdate and
 * InitButtons redraw what can change. Update compares the live energy and attempts with shown_ to
 * catch changes that come without an event. The click handlers in the other part of the class use
 * the state_, ps_ and sweepMax_ set here.
 */
namespace Banners;

/// <summary>A story battle's rewards and cost, with buttons to fight or, once won with all stars, to sweep.</summary>
public sealed partial class UI_Story_Battle_Info : UI_HalfScreenWindow
{
    /// <summary>What fits into the panel's two rows.</summary>
    const int MaxCells = 8;

    public UIText m_Name = null!, m_Exp = null!, m_TimesLeft = null!, m_TimesMax = null!;
    public SceneObject m_Times = null!;
    public TextureLoader m_Picture = null!;
    public List<Image> m_Stars = [];
    public Sprite m_StarFull = null!, m_StarEmpty = null!;
    public UIItem m_ItemTemplate = null!;
    public SceneObject m_Items = null!, m_ScrollBar = null!;
    public ScrollView m_Scroll = null!;
    public UIComButton m_Start = null!, m_SweepOne = null!, m_SweepMore = null!;
    public UIText m_StartCost = null!, m_SweepOneCost = null!, m_SweepMoreCost = null!, m_SweepMoreText = null!;

    StoryBattleState state_ = null!;
    PlayerState ps_ = null!;

    /// <summary>What the buttons show. Energy and attempts also come back with time, which no event reports.</summary>
    (int Energy, int Attempts) shown_;
    /// <summary>
    /// Written by InitButtons and read by SweepMoreClick, so the click sweeps the number last
    /// displayed.
    /// </summary>
    int sweepMax_;

    void OnOpen(UI_Story_Battle_Info_OpenParam data)
    {
        // Both fields must be set before the Init methods below, which read them.
        state_ = data.state;
        ps_ = GameMgr.inst.playerState;
        m_Name.TranslateText = state_.battleInfo.name;
        m_Picture.SetPath("UI/BattleIcon/" + state_.battle.icon);
        m_Start.Object.Name = UIForceGuide.getName_story_battle_start();
        m_Exp.PlainText = state_.rewardsInfo.player_exp.ToString();
        InitStar();
        InitRewardItems();
        InitButtons();
        Follow(state_, s => ref s.eventUpdate, StateUpdate);
        Follow(ps_.playerInfo, p => ref p.eventUpdateVip, InitButtons);
    }

    void InitStar()
    {
        for (int i = 0; i < m_Stars.Count; i++) m_Stars[i].Sprite = state_.star > i ? m_StarFull : m_StarEmpty;
    }

    void InitRewardItems()
    {
        // Rewards of the same type and template share one cell, so the count compared with
        // MaxCells is that of distinct rewards.
        var rewards = RwdUtil.ToListingRwd(state_.rewardsInfo, true, true).DistinctBy(r => (r.RwdType, r.TemplateId)).ToList();
        foreach (var reward in rewards)
        {
            // Cells are only added, never cleared, so a second call would list the rewards twice;
            // StateUpdate therefore leaves them alone.
            var cell = m_ItemTemplate.Copy(m_Items, isActive: true);
            cell.Setting.ShowTips = true;
            cell.InitByReward(reward);
        }
        // Eight rewards fit without scrolling; the ninth turns on the bar and the scrolling.
        m_ScrollBar.IsActive = m_Scroll.ScrollsY = rewards.Count > MaxCells;
    }

    (int Energy, int Attempts) Available => (ps_.energyMgrState.pveEnergy.energy, state_.dailyTimesMax - state_.dailyTimes);

    void InitButtons()
    {
        // Must be stored here, or Update would see a difference each time and rebuild the buttons
        // again and again.
        shown_ = Available;
        sweepMax_ = MaxSweepsOf(shown_);
        m_SweepOne.ChangeState(state_.canSweep is StoryBattleState.E_CanSweep.none);
        m_SweepMore.ChangeState(state_.canSweepMulti(sweepMax_) is StoryBattleState.E_CanSweep.none);
        int cost = state_.battle.need_energy;
        m_StartCost.PlainText = m_SweepOneCost.PlainText = cost.ToString();
        // For example, 5 sweeps at a cost of 6 show 30.
        m_SweepMoreCost.PlainText = (sweepMax_ * cost).ToString();
        m_SweepMoreText.format("ui_story_battle_sweepMulti", true, sweepMax_);
    }

    protected override void Update()
    {
        // Update can run before OnOpen has supplied the state.
        if (state_ is null) return;
        // The counter is hidden for a battle without a daily limit, where the maximum is 0.
        m_Times.IsActive = state_.dailyTimesMax != 0;
        m_TimesLeft.PlainText = Math.Max(state_.dailyTimesMax - state_.dailyTimes, 0).ToString();
        m_TimesMax.PlainText = state_.dailyTimesMax.ToString();
        // Tuples compare by value, so a change in either number is enough to redraw.
        if (shown_ != Available) InitButtons();
    }

    void StateUpdate(StoryBattleState state)
    {
        state_ = state;
        InitStar();
        InitButtons();
    }
}
