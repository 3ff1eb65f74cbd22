/*
 * Shows the rewards for numbers of logins, lowest number first, for whichever activity the panel's
 * Type selects. A row gets the activity along with its reward, because the count of logins is kept
 * in the activity.
 */
namespace Banners;

/// <summary>Serves both login activities.</summary>
public sealed class UI_Login_Activite : TierPanel
{
    protected override void Fill()
    {
        // Without a state for this type the list is left as it is.
        if (ps.LoginActivites.GetValueOrDefault((byte)Type) is not { } activity) return;
        RewardList.Show(activity.Rewards.Values.OrderBy(r => r.NeedTimes), (UI_Login_Activite_Reward row, LoginActiviteReward r) => row.Init(r, activity));
    }
}

public sealed class UI_Login_Activite_Reward : TierRow
{
    LoginActiviteReward reward_ = null!;
    ActivityLogin activite_ = null!;

    public override TierState State => StateOf(reward_.CanGet, reward_.IsGet);
    protected override uint? Current => (uint)activite_.Times;

    public void Init(LoginActiviteReward reward, ActivityLogin activity)
    {
        reward_ = reward;
        activite_ = activity;
        // Continuous login has its own wording; the other type gets the text for accumulated
        // logins.
        string title = activity.Type == (byte)E_g_activity_type.continuous_login ? "login_activite_continous_tips" : "login_activite_accumulate_tips";
        Show(StringUtil.ToLocal(title, reward.NeedTimes), reward.Rewards, (uint)reward.NeedTimes);
    }

    public override void GetReward() => Claim(reward_.GetReward);
}
