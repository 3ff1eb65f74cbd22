namespace Banners;

/// <summary>The wheel of fortune: one prize of its list for each draw, until the list is renewed by time or for a price.</summary>
public sealed class ActivityLuckRound
{
    readonly PlayerState ps_;
    readonly ActivityState activityState_;

    [Transient("grows with world messages")]
    readonly List<ActivityLuckRoundRank> luck_rank_;
    uint create_ts_;
    ushort luck_number_, get_number_;

    public Action eventLuckRankUpdate = delegate { };
    public Action eventActivityUpdate = delegate { };
    public Action eventRefreshRewardList = delegate { };

    public ActivityLuckRound(cs_activity_lucky_round s, PlayerState ps)
    {
        ps_ = ps;
        activityState_ = ps.ActivitySlot(E_g_activity_type.lucky_round);
        NextUpdateTimer = new(ps, s.next_update_timer);
        luck_rank_ = s.rank_list.ConvertAll(r => new ActivityLuckRoundRank(r.player_name, r.reward_type, r.reward_id, r.reward_num));
        ActivityUpdate(s);
    }

    /// <summary>The prizes in the order of the wheel.</summary>
    public List<ActivityLuckRoundReward> Rwds { get; } = [];
    public ServerTimer NextUpdateTimer { get; }
    public ServerTimer? EndTimer => activityState_.EndTimer;
    public bool IsVaild => activityState_.IsValid(create_ts_);

    /// <summary>Draws made on the current list.</summary>
    public uint getNumber => IsVaild && !NextUpdateTimer.isTimeout ? get_number_ : 0u;
    public ushort LuckyNumber => IsVaild ? luck_number_ : (ushort)0;

    /// <summary>Past the end of the table every draw costs as much as its last.</summary>
    public g_luck_round_consume calc_consume =>
        Prices.GetValueOrDefault((byte)(getNumber + 1)) ?? Prices.Values.MaxBy(row => row.number) ?? new();

    public byte ResType => calc_consume.res_type;
    public uint ResNumber => IsVaild ? calc_consume.res_number : 0;
    public static uint first_consume => Prices.GetValueOrDefault((byte)1)?.res_number ?? 0; // Nothing reads it.
    public static E_g_res_type ResetResType => (E_g_res_type)TableUtil.GetGlobalVarInt(E_g_global_var.lucky_round_reset_res_type);
    public static uint ResetResNumber => (uint)TableUtil.GetGlobalVarInt(E_g_global_var.lucky_round_reset_res_number);
    public bool CanRefreshList => ps_.isEnoughResource(ResetResType, ResetResNumber);

    static OrderedDictionary<byte, g_luck_round_consume> Prices => GameMgr.inst.g_luck_round_consume_k;

    /// <summary>The latest big winners, oldest first. Those of an earlier period are dropped.</summary>
    public List<ActivityLuckRoundRank> Records
    {
        get
        {
            if (!IsVaild) luck_rank_.Clear();
            return luck_rank_;
        }
    }

    /// <summary>The message's values are the winner's name and the type, id and amount of his prize.</summary>
    public void AddRandRecord(cs_world_msg msg)
    {
        if (msg.values is not [var name, var type, var id, var amount, ..]) return;
        if (luck_rank_.Count >= Math.Max(TableUtil.GetGlobalVarInt(E_g_global_var.lucky_round_luck_rank_number), 1)) luck_rank_.RemoveAt(0);
        luck_rank_.Add(new(name.value, StringUtil.ToUint(type.value), StringUtil.ToUint(id.value), StringUtil.ToUint(amount.value)));
        eventLuckRankUpdate();
    }

    public void ActivityUpdate(cs_activity_lucky_round_update update)
    {
        get_number_ = update.get_number;
        luck_number_ = update.luck_number;
        eventActivityUpdate();
    }

    public void ActivityUpdate(cs_activity_lucky_round s)
    {
        create_ts_ = s.create_ts;
        get_number_ = s.get_number;
        luck_number_ = s.luck_number;
        NextUpdateTimer.update(s.next_update_timer);
        SetRewards(s.reward_list);
        eventActivityUpdate();
        eventRefreshRewardList();
    }

    public void NewRewardList(cs_activity_lucky_round_reward_list list)
    {
        SetRewards(list.reward_list);
        eventRefreshRewardList();
    }

    void SetRewards(List<cs_activity_lucky_round_reward> rewards)
    {
        Rwds.Clear();
        foreach (var reward in rewards) Rwds.Add(new(reward));
    }

    public void RewardUpdate(cs_activity_lucky_round_reward reward) => Rwds.Find(r => r.Id == reward.id)?.Update(reward);

    /// <summary>The callback finds the new state in the model, unless the server has refused.</summary>
    public void RequestLuckRoundState(Action cb) =>
        GameMgr.inst.netRequest<cs_activity_lucky_round>(cs_request_type.activity_lucky_round_get_state, null, state =>
        {
            if (state is not null) ActivityUpdate(state);
            cb();
        });

    public void RequestLuckyDraw(Action<cs_error, cs_activity_lucky_round_result?> cb) =>
        GameMgr.inst.netRequestIf(ps_.isEnoughResource((E_g_res_type)ResType, ResNumber), cs_request_type.activity_lucky_round_get_reward, null, cb);

    public void RequestReset(Action<cs_error> cb) => GameMgr.inst.netRequestIf(CanRefreshList, cs_request_type.activity_lucky_round_reset_reward, null, cb);
}

public sealed class ActivityLuckRoundReward(cs_activity_lucky_round_reward s)
{
    public uint Id => s.id;
    public bool IsGot => s.is_get;
    public cs_rewards Rwd => s.reward;

    public void Update(cs_activity_lucky_round_reward record) => s = record;
}

public sealed record ActivityLuckRoundRank(string PlayerName, uint RewardType, uint RewardId, uint RewardNumber);
