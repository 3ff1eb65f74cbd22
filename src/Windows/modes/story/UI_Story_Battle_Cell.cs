/*
 * Draws one node of a chapter and decides what a tap on it does. Init fixes whether the node is a
 * battle or a chest and subscribes to the matching event, then UpdateBattle shows the one fitting
 * view. UpdateBattle also reports back to the owning UI_Story_Stage, so its toggle, box slider and
 * highlight follow the battle. Chests are claimed through StoryBoxes.
 */
namespace Banners;

/// <summary>A node in a chapter's row: a battle, styled by its type, or a battle's chest.</summary>
public sealed class UI_Story_Battle_Cell : UiComponent
{
    public UI_Story_Battle_Cell_Normal m_Normal = null!, m_Elite = null!;
    public UI_Story_Battle_Cell_Boss m_Normal_Boss = null!, m_Elite_Boss = null!;
    public UI_Story_Battle_Cell_Box m_Box = null!;

    /// <summary>Above the node.</summary>
    public UIText m_CurText = null!;

    UI_Story_Stage mgr_ = null!;
    int id_;
    /// <summary>
    /// Holds for one redraw: UpdateBattle passes it to the view and then clears it.
    /// </summary>
    bool IsCurBattle_;

    public StoryBattleState state { get; private set; } = null!;
    public bool isRewardBox { get; private set; }

    public void Init(UI_Story_Stage mgr, StoryBattleState battle, int id, bool isCurBattle, bool isBox)
    {
        mgr_ = mgr;
        id_ = id;
        IsCurBattle_ = isCurBattle;
        isRewardBox = isBox;
        // InitRewardBox takes no state and redraws the one that InitBox stored, which the
        // UpdateBattle call below sees to.
        if (isBox) Follow(battle, b => ref b.eventBattleBonusUpdate, m_Box.InitRewardBox);
        else Follow(battle, b => ref b.eventUpdate, UpdateBattle);
        Object.Name = isBox ? UIForceGuide.getName_GuideBoxBtn() : UIForceGuide.getName_Story_Index(battle.index);
        UpdateBattle(battle);
    }

    public void UpdateBattle(StoryBattleState battle)
    {
        state = battle;
        m_Box.Object.IsActive = isRewardBox;
        if (isRewardBox) m_Box.InitBox(battle);
        var face = Face(battle);
        // The views are compared by reference, so exactly the chosen one is shown, and none for a
        // chest.
        foreach (var view in (ReadOnlySpan<UI_Story_Battle_Cell_Normal>)[m_Normal, m_Elite, m_Normal_Boss, m_Elite_Boss])
            view.Object.IsActive = !isRewardBox && view == face;
        // Init is virtual, so a boss view also sets its label here.
        if (!isRewardBox) face.Init(battle, id_, IsCurBattle_);
        mgr_.InitToggle();
        mgr_.UpdateBoxSlider();
        if (IsCurBattle_) mgr_.UpdateHighlight(battle.next_battle_id1);
        // The next event, such as a win, thus redraws the node without the arrow, unless
        // SetHighlight has set the flag again.
        IsCurBattle_ = false;
    }

    /// <summary>
    /// Boss is tested before elite: a battle that is both gets m_Elite_Boss, and one that is
    /// neither gets m_Normal.
    /// </summary>
    UI_Story_Battle_Cell_Normal Face(StoryBattleState battle) =>
        battle.isBoss ? battle.isElite ? m_Elite_Boss : m_Normal_Boss : battle.isElite ? m_Elite : m_Normal;

    /// <summary>
    /// Changes the text at once, but the view's arrow appears only with the next UpdateBattle.
    /// </summary>
    public void SetHighlight()
    {
        IsCurBattle_ = true;
        m_CurText.TranslateText = "ui_story_battle_cur_battle";
    }

    public void OnClick()
    {
        // The order matters: a chest opens whatever the battle's lock says, and the reasons for a
        // lock are looked up only for a locked battle. A closed elite function takes precedence
        // over the general messages.
        if (isRewardBox) OpenBox();
        else if (!state.isLock) UIWindowMgr.open("UI_Story_Battle_Info", new UI_Story_Battle_Info_OpenParam(state));
        else if (WaitsForElite) FuncUtil.FunctionIsCloseTip(E_g_function.elite_battle, false);
        else UIDlgMgr.showMessage(WaitsForGuide ? "ui_battleInfo_need_guide" : "ui_battleInfo_isLock");
    }

    /// <summary>A normal battle that is still locked although the previous one is won.</summary>
    bool WaitsForGuide => !state.isElite && (state.before_battle_id == 0
        || GameMgr.inst.playerState.storyBattleStates[GameMgr.combineIndex(state.stage_id, state.before_battle_id)].star > 0);

    bool WaitsForElite => state.isElite && !GameMgr.inst.playerState.FuncIsOpen(E_g_function.elite_battle);

    void OpenBox() => UIWindowMgr.open("UI_Reward_Box",
        new UI_RewardBox_OpenParam(RwdUtil.RwdId2CSRwds(state.boxRewardId), state.boxState, GetBoxReward, false, "", "ui_reward_box_title", false));

    public void GetBoxReward() => StoryBoxes.Claim(state.getBattleBonus, RwdUtil.RwdId2CSRwds(state.boxRewardId));
}

static class StoryBoxes
{
    /// <summary>Claims a chest and shows its rewards. The chest's look changes on the server's push.</summary>
    public static void Claim(Action<Action<bool>> ask, cs_rewards rewards) => Requests.Request(null, ask, () =>
    {
        // A chest with no rewards is still claimed, but no empty loot window opens.
        if (!RwdUtil.IsEmpty(rewards)) UI_Loot.Show(rewards);
    });
}
