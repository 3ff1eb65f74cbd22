/*
 * Tracks which level rewards the player has claimed in the current period. The constructor builds
 * one entry for each table row and applies the claims from the login record; later claims arrive
 * through UpdateGotRewards, which finds the entry by id and raises eventRewardUpdate. All entries
 * share one ActivityState, and a claim is stored only as its time, so a new schedule makes the
 * entries claimable again without a reset.
 */
namespace Banners;

/// <summary>Rewards for the levels that the player has reached, each once in a period.</summary>
public sealed class ActivityLevelupState
{
    readonly ActivityState activityState;

    public Action<ActivityLevelupReward> eventRewardUpdate = delegate { };

    public ActivityLevelupState(PlayerState ps, cs_activity_levelup s)
    {
        activityState = ps.ActivitySlot(E_g_activity_type.levelup);
        foreach (var row in GameMgr.inst.g_activity_levelup_reward_k.Values)
        {
            var reward = new ActivityLevelupReward(ps, activityState, row);
            // Set directly on the entry, without the event. A row with no claim keeps the time 0.
            if (s.got_rewards.Find(r => r.reward_id == row.id) is { } claim) reward.UpdateGotRewards(claim);
            rewards.Add(reward);
        }
    }

    public List<ActivityLevelupReward> rewards { get; } = [];
    public bool isOpen => activityState.IsStart;
    public ServerTimer? startTimer => activityState.StartTimer;
    public ServerTimer? endTimer => activityState.EndTimer;
    public string Desc => activityState.Desc;

    public void UpdateGotRewards(cs_activity_levelup_reward claim)
    {
        // A claim for an id that has no table row is dropped, and no event is raised.
        if (rewards.Find(r => r.id == claim.reward_id) is not { } reward) return;
        reward.UpdateGotRewards(claim);
        eventRewardUpdate(reward);
    }
}

public sealed class ActivityLevelupReward(PlayerState ps, ActivityState activity, g_activity_levelup_reward row)
{
    public enum E_CanGetRewards { OK, AlreadyGot, NotEnoughLevel, NotOpen }

    uint gotTS;

    public g_activity_levelup_reward stat => row;
    public byte id => row.id;
    public string desc => row.desc;
    public byte needLevel => row.need_value;
    public cs_rewards Rewards => RwdUtil.RwdId2CSRwds(row.rewards_id);
    /// <summary>
    /// With a period from 1000 to 2000, a claim at 1500 counts. Once the timers say 3000 to 4000 it
    /// no longer does, though gotTS is unchanged.
    /// </summary>
    public bool IsGot => activity.InActivity(gotTS);
    public bool CanGet => CanGetRewards() is E_CanGetRewards.OK;

    public void UpdateGotRewards(cs_activity_levelup_reward claim) => gotTS = claim.ts;

    /// <summary>
    /// The order decides which reason is given: a player below the level gets NotEnoughLevel even
    /// when the activity is closed, and a claimed reward stays AlreadyGot after the end while the
    /// timers still hold that period.
    /// </summary>
    public E_CanGetRewards CanGetRewards() =>
        ps.playerInfo.level < needLevel ? E_CanGetRewards.NotEnoughLevel
        : IsGot ? E_CanGetRewards.AlreadyGot
        : !activity.IsStart ? E_CanGetRewards.NotOpen
        : E_CanGetRewards.OK;

    public void GetRewards(Action<bool, cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf(CanGet, cs_request_type.activity_levelup_get_rewards, new cs_uint8 { value = id }, cb);
}
