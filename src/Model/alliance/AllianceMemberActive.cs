namespace Banners;

/// <summary>Either a kind of alliance work that earns activity points, or a chest that today's points open.</summary>
public sealed class AllianceMemberActive(PlayerState ps, cs_alliance_member_active s)
{
    public enum E_CanSign { OK, Signed, NotEnoughFunds }

    public Action<AllianceMemberActive> eventUpdate = delegate { };

    /// <summary>0 for a chest.</summary>
    public E_g_alliance_active type => (E_g_alliance_active)s.active_id;

    /// <summary>0 for a kind of work.</summary>
    public byte box_id => s.box_id;
    public ServerTimer timer { get; private set; } = new(ps, s.timer);

    /// <summary>How often the work was done today; for a chest, not 0 once it was claimed.</summary>
    public byte times => timer.isTimeout ? (byte)0 : s.times;

    public g_alliance_active? gActive => GameMgr.inst.g_alliance_active_k.GetValueOrDefault(s.active_id);
    public g_alliance_active_box? gActiveBox => GameMgr.inst.g_alliance_active_box_k.GetValueOrDefault(box_id);

    public g_alliance_active_box_rwd? gBoxRwd => GameMgr.inst.g_alliance_active_box_rwd_k.GetValueOrDefault(
        GameMgr.combineIndex(box_id, ps.allianceState?.getBuildingLevel(E_g_alliance_building_type.yinku) ?? 0));

    bool IsReached => gActiveBox is { } box && ps.allianceState?.mine.curDayActive >= box.need_integral;

    public RewardBoxState boxState => box_id != 0 && times != 0 ? RewardBoxState.AlreadyRwd : IsReached ? RewardBoxState.Open : RewardBoxState.Close;

    /// <summary>Also true for a chest that was claimed already: ask <see cref="boxState"/> too.</summary>
    public bool CanGetBox => IsReached && ps.isAllianceSolvent;

    public E_CanSign canSign => ps.AllianceDailySignTimes == 1 ? E_CanSign.Signed : ps.isAllianceSolvent ? E_CanSign.OK : E_CanSign.NotEnoughFunds;

    /// <summary>The server's answer goes to cb, a refusal to cs.</summary>
    public void sign(Action<cs_error> cb, Action<E_CanSign> cs)
    {
        if (canSign is not E_CanSign.OK and var reason) cs(reason);
        else GameMgr.inst.netRequest(cs_request_type.alliance_sign, null, cb);
    }

    /// <summary>A refusal goes to r, the server's answer to cb.</summary>
    public void GetBoxReward(Action<bool> r, Action<cs_error, cs_rewards?> cb)
    {
        if (CanGetBox) GameMgr.inst.netRequest(cs_request_type.alliance_active_box, new cs_uint8 { value = box_id }, cb);
        else r(false);
    }

    public void Update(cs_alliance_member_active record)
    {
        s = record;
        timer = new(ps, record.timer);
        eventUpdate(this);
    }
}
