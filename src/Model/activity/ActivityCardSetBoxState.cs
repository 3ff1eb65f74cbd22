namespace Banners;

/// <summary>
/// The chests that a number of card draws opens while an activity runs: first the milestones of the table, then one more at a fixed interval of draws. A chest
/// is identified by the draw count at which it opens.
/// </summary>
public sealed class ActivityCardSetBoxState(cs_activity_card_set_box s, PlayerState ps)
{
    public Action eventUpdate = delegate { };

    public enum E_CanGetRewards { OK, NotOpen }

    public E_g_card_set_rewards_type Type => (E_g_card_set_rewards_type)s.type;

    public ActivityState? ActivityState =>
        ps.ActivityStates.GetValueOrDefault(Type is E_g_card_set_rewards_type.diamondReal ? E_g_activity_type.card_set_box : E_g_activity_type.card_set);

    public bool IsStart => ActivityState is { IsStart: true };

    /// <summary>Counts from an earlier run of the activity read as zero.</summary>
    bool IsCurrent(uint ts) => ActivityState is { IsStart: true } activity && activity.InActivity(ts);

    public uint DrawTS => s.draw.ts;
    public uint GotTS => s.got.ts;
    public uint DrawTimes => IsCurrent(DrawTS) ? s.draw.times : 0;
    public List<ushort> GotTimes => IsCurrent(GotTS) ? s.got.rewards : [];

    IEnumerable<g_card_set_rewards> Milestones => GameMgr.inst.g_card_set_rewards_k.Values.Where(m => m.type == s.type);

    public ushort maxBTimes => Milestones.Select(m => m.times).DefaultIfEmpty().Max();
    public ushort periodTimes => (ushort)TableUtil.GetGlobalVarInt(E_g_global_var.card_set_draw_period_times);
    public uint periodRewardsId => (uint)TableUtil.GetGlobalVarInt(E_g_global_var.card_set_draw_period_times_rewards);

    /// <summary>All chests in the order in which they open. Without a period there are only the milestones.</summary>
    IEnumerable<g_card_set_rewards> Boxes()
    {
        foreach (var milestone in Milestones) yield return milestone;
        for (int times = maxBTimes + periodTimes; periodTimes > 0 && times <= ushort.MaxValue; times += periodTimes)
            yield return new() { type = s.type, times = (ushort)times, rewards_id = periodRewardsId };
    }

    /// <summary>The first chest that has opened and is not yet taken.</summary>
    public g_card_set_rewards? OpenBox => Boxes().TakeWhile(b => b.times <= DrawTimes).FirstOrDefault(b => !GotTimes.Contains(b.times));

    /// <summary>The chest that opens next; null while one is waiting to be claimed.</summary>
    g_card_set_rewards? NextBox => canGetCardSetRewards ? null : Boxes().FirstOrDefault(b => b.times > DrawTimes);

    public uint drawRewardsId => OpenBox?.rewards_id ?? 0;
    public bool canGetCardSetRewards => drawRewardsId != 0;
    public cs_rewards? curDrawRewardsBox => drawRewardsId is not 0 and var id ? RwdUtil.RwdId2CSRwds(id) : null;
    public cs_rewards? nextDrawRewardsBox => NextBox is { } box ? RwdUtil.RwdId2CSRwds(box.rewards_id) : null;
    public ushort nextDrawRewardsBoxNeedTimes => NextBox is { } box ? (ushort)(box.times - DrawTimes) : (ushort)0;

    public E_CanGetRewards CanGetRewards => IsStart ? E_CanGetRewards.OK : E_CanGetRewards.NotOpen;

    public void GetRewards(Action<bool> cb) =>
        GameMgr.inst.netRequestIf(IsStart, cs_request_type.get_card_set_rewards, new cs_activity_card_set_request { type = s.type }, cb);

    public void Update(cs_activity_card_set_box record)
    {
        s = record;
        eventUpdate();
    }
}
