namespace Banners;

/// <summary>
/// The player's own alliance data. It exists from login on, with or without an alliance; rows that the server has not sent get an empty entry.
/// </summary>
public sealed partial class AllianceMemberData
{
    public enum DonateError { NotEnoughResource, NotEnoughTimes, OK }

    readonly PlayerState ps_;

    public AllianceMemberData(PlayerState ps, cs_alliance_member_data data)
    {
        var tables = GameMgr.inst;
        ps_ = ps;
        daily = new(ps);
        foreach (var record in data.actives) ListOf(record)?.TryAdd(KeyOf(record), new(ps, record));
        foreach (byte id in tables.g_alliance_active_k.Keys) actives.TryAdd(id, new(ps, new() { active_id = id }));
        foreach (byte id in tables.g_alliance_active_box_k.Keys) activeBoxes.TryAdd(id, new(ps, new() { box_id = id }));
        foreach (var record in data.salarys) salaries.TryAdd(record.type, new(ps, record));
        foreach (byte id in tables.g_alliance_salary_type_k.Keys) salaries.TryAdd(id, new(ps, new() { type = id }));
        foreach (var record in data.task_boxes) taskBoxes.TryAdd(record.round, new(ps, record));
        foreach (byte id in tables.g_alliance_task_round_k.Keys) taskBoxes.TryAdd(id, new(ps, new() { round = id }));
        RefreshShop(data.shops);
    }

    public OrderedDictionary<byte, AllianceMemberActive> actives { get; } = [];
    public OrderedDictionary<byte, AllianceMemberActive> activeBoxes { get; } = [];
    public OrderedDictionary<byte, AllianceMemberSalary> salaries { get; } = [];
    public OrderedDictionary<byte, AllianceMemberTaskBox> taskBoxes { get; } = [];
    public AllianceMemberDaily daily { get; }

    /// <summary>A record is either an activity or a chest; one that is both or neither is ignored.</summary>
    OrderedDictionary<byte, AllianceMemberActive>? ListOf(cs_alliance_member_active s) => s switch
    {
        { active_id: not 0, box_id: 0 } => actives,
        { active_id: 0, box_id: not 0 } => activeBoxes,
        _ => null,
    };

    static byte KeyOf(cs_alliance_member_active s) => s.active_id != 0 ? s.active_id : s.box_id;

    public void ActiveUpdate(cs_alliance_member_active s) => ListOf(s)?.GetValueOrDefault(KeyOf(s))?.Update(s);
    public void SalaryUpdate(cs_alliance_member_salary s) => salaries.GetValueOrDefault(s.type)?.Update(s);
    public void TaskBoxUpdate(cs_alliance_member_task_box s) => taskBoxes.GetValueOrDefault(s.round)?.Update(s);

    /// <summary>Negative funds don't block donations, because donating is how they are restored.</summary>
    public DonateError CanDonate(byte id)
    {
        if (!GameMgr.inst.g_alliance_donate_k.TryGetValue(id, out var row) || !ps_.isEnoughResource((E_g_res_type)row.need_res_type, row.need_res_num))
            return DonateError.NotEnoughResource;
        return daily.donate_times < TableUtil.GetGlobalVarInt(E_g_global_var.alliance_donate_times_max_daily) ? DonateError.OK : DonateError.NotEnoughTimes;
    }

    /// <summary>A refusal goes to cb, the server's answer to r.</summary>
    public void Donate(Action<DonateError> cb, Action<cs_error> r, byte id)
    {
        if (CanDonate(id) is not DonateError.OK and var reason) cb(reason);
        else GameMgr.inst.netRequest(cs_request_type.alliance_donate, new cs_uint8 { value = id }, r);
    }
}

/// <summary>Today's alliance counters of the player.</summary>
public sealed class AllianceMemberDaily(PlayerState ps)
{
    public byte donate_times => ps.AllianceDailyDonateTimes;
    public byte shop_ref_times => ps.AllianceDailyShopRefTiems;
    public byte wish_donate_times => ps.AllianceDailyWishDonateTimes;
    public byte wishing_times => ps.AllianceDailyWishingTimes; // Nothing reads it.
    public uint get_red_packet_num => ps.AllianceDailyRedPacketNum;
    public byte task_times => ps.AllianceDailyTaskTimes;
    // Nothing reads the next two.
    public byte boss_times => ps.AllianceDailyBossTimes;
    public byte sign_times => ps.AllianceDailySignTimes;
}
