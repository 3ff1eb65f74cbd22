namespace Banners;

/// <summary>The chest that a number of draws opens, for either series. It is shown only while the series' activity runs.</summary>
public sealed class UI_DrawCard_RewardBox : UiComponent
{
    public UIText NeedDrawCnt_ = null!;
    public SceneObject Body = null!, Close = null!, Open = null!;

    ActivityCardSetBoxState? boxes_;

    public void Init(E_g_card_set_rewards_type series)
    {
        boxes_ = GameMgr.inst.playerState.ActivityCardSetBoxStates.GetValueOrDefault(series);
        if (boxes_ is not null) Follow(boxes_, b => ref b.eventUpdate, UpdateInfo);
    }

    protected override void Update()
    {
        if (boxes_ is not null && boxes_.IsStart != Body.IsActive) UpdateInfo();
    }

    void UpdateInfo()
    {
        Body.IsActive = boxes_!.IsStart;
        Open.IsActive = boxes_.canGetCardSetRewards;
        Close.IsActive = !Open.IsActive;
        NeedDrawCnt_.format("ui_drawCard_box_need", true, boxes_.nextDrawRewardsBoxNeedTimes);
    }

    public void OnButtonDisplayBoxInfo()
    {
        if ((boxes_?.curDrawRewardsBox ?? boxes_?.nextDrawRewardsBox) is not { } rewards) return;
        bool isOpen = boxes_!.canGetCardSetRewards;
        UIWindowMgr.open("UI_Reward_Box", new UI_RewardBox_OpenParam(rewards, isOpen ? RewardBoxState.Open : RewardBoxState.Close,
            () => this.Request(boxes_.GetRewards, () => UI_Loot.Show(rewards)), false, isOpen ? "" : "ui_drawCard_box_btnName", "ui_reward_box_title", false));
    }
}
