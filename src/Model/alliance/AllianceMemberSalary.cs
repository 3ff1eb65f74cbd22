namespace Banners;

/// <summary>The daily salary for one kind of alliance work. The level of the gold vault sets the target and the pay.</summary>
public sealed class AllianceMemberSalary(PlayerState ps, cs_alliance_member_salary s)
{
    public Action<AllianceMemberSalary> eventUpdate = delegate { };

    public E_g_alliance_salary_type type => (E_g_alliance_salary_type)s.type;
    public ServerTimer timer { get; private set; } = new(ps, s.timer);
    public byte times => timer.isTimeout ? (byte)0 : s.times;

    /// <summary>Does not lapse with the day: the server pushes the new day's record.</summary>
    public bool isGet => s.is_get;

    public g_alliance_salary_type gType => GameMgr.inst.g_alliance_salary_type_k.RowOrEmpty(s.type);
    public string name => gType.name;
    public string icon => gType.icon;
    public string desc => StringUtil.ToLocal(gType.desc, times, salary?.need_times ?? 0);

    /// <summary>Null without an alliance.</summary>
    public g_alliance_salary? salary => GameMgr.inst.g_alliance_salary_k.GetValueOrDefault(
        GameMgr.combineIndex(s.type, ps.allianceState?.getBuildingLevel(E_g_alliance_building_type.jinku) ?? 0));

    public cs_rewards rewards => salary is { } row ? RwdUtil.RwdId2CSRwds(row.reward_id) : new();

    public bool isWorkDone => times >= salary?.need_times;
    public bool CanGetRwd => !isGet && isWorkDone && ps.isAllianceSolvent;

    public void GetRwd(Action<bool> cb) => GameMgr.inst.netRequestIf(CanGetRwd, cs_request_type.alliance_get_salary_rwd, new cs_uint8 { value = s.type }, cb);

    public void Update(cs_alliance_member_salary record)
    {
        s = record;
        timer = new(ps, record.timer);
        eventUpdate(this);
    }
}
