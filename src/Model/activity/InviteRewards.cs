namespace Banners;

/// <summary>One reward for inviting players: for a number of them, or for each who reaches a level.</summary>
public sealed class InviteRewards(g_invite_rewards row)
{
    public enum GetStatus { Not, Can, Enough }
    public enum E_CanGetRewards { NotEnoughValue, MaxTimes, OK }

    public g_invite_rewards stat => row;
    public E_g_invite_rewards_type type => (E_g_invite_rewards_type)row.type;
    public byte index => row.index;
    public byte needValue => row.need_value;
    public byte maxTimes => row.max_times;
    public uint rewardsId => row.rewards_id;

    /// <summary>How many players count for it.</summary>
    public byte value { get; private set; }
    public byte curTimes { get; private set; }

    public GetStatus getStatus =>
        curTimes >= maxTimes ? GetStatus.Enough
        : (type is E_g_invite_rewards_type.count ? value >= needValue : curTimes < value) ? GetStatus.Can
        : GetStatus.Not;

    public E_CanGetRewards CanGetRewards => getStatus switch
    {
        GetStatus.Enough => E_CanGetRewards.MaxTimes,
        GetStatus.Can => E_CanGetRewards.OK,
        _ => E_CanGetRewards.NotEnoughValue,
    };

    public void update(cs_invite_value s)
    {
        value = s.value;
        curTimes = s.got_times;
    }

    /// <summary>No push follows, so the claim is counted here.</summary>
    public void GetRewards(Action<cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf<cs_rewards>(CanGetRewards is E_CanGetRewards.OK, cs_request_type.invite_get_rewards,
            new cs_invite { type = row.type, index = row.index }, rewards =>
            {
                if (rewards is not null) curTimes++;
                cb(rewards);
            });
}
