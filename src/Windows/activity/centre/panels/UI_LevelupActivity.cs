/*
 * Lists the rewards for player levels in ascending order of level, one row per reward; the row
 * keeps its reward object and takes its state, its text and its claim from it.
 */
namespace Banners;

public sealed class UI_LevelupActivity : TierPanel
{
    protected override void Fill() =>
        RewardList.Show(ps.activityLevelupState.rewards.OrderBy(r => r.needLevel), (UI_LevelupActivity_Reward row, ActivityLevelupReward r) => row.Init(r));
}

public sealed class UI_LevelupActivity_Reward : TierRow
{
    ActivityLevelupReward reward_ = null!;

    public override TierState State => StateOf(reward_.CanGet, reward_.IsGot);
    protected override uint? Current => ps.playerInfo.level;
    protected override string GetKey => "ui_levelup_activity_get_btn";
    protected override string GotKey => "ui_levelup_activity_already_get_btn";

    public void Init(ActivityLevelupReward reward)
    {
        // State and GetReward read this field, so it is set before Show.
        reward_ = reward;
        Show(StringUtil.ToLocal(reward.desc, reward.needLevel), reward.Rewards, reward.needLevel);
    }

    public override void GetReward() => Claim(reward_.GetRewards);
}
