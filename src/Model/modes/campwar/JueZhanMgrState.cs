namespace Banners;

/// <summary>The running camp wars, and the phase that they share.</summary>
public sealed class JueZhanMgrState
{
    /// <summary>The one war whose news and battle results reach the player.</summary>
    const byte FeedWarId = 1;

    readonly PlayerState ps_;

    public Action<JueZhanMgrState> eventUpdate = delegate { };

    public JueZhanMgrState(PlayerState ps, cs_jueZhan_mgr s)
    {
        ps_ = ps;
        UpdateInfo(s);
    }

    public cs_jueZhan_state state { get; private set; }
    public byte curDay { get; private set; }
    public ServerTimer timer { get; private set; }
    public OrderedDictionary<byte, JueZhanState> jueZhans { get; private set; } = [];
    public int realRemainTimes => ps_.energyMgrState.juezhanEnergy.energy;
    public bool IsDoubleTime => ps_.IsOpenTime(TableUtil.GetGlobalVarString(E_g_global_var.juezhan_double_integral));

    /// <summary>A war that goes on keeps its object, because open windows listen to it.</summary>
    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(timer))]
    void UpdateInfo(cs_jueZhan_mgr s)
    {
        state = s.state;
        curDay = s.cur_day;
        timer = new(ps_, s.timer);
        jueZhans = s.id_list.Distinct().Select(id => jueZhans.GetValueOrDefault(id) ?? new JueZhanState(this, id, ps_)).ByKey(war => war.id);
    }

    public void update(cs_jueZhan_mgr s)
    {
        UpdateInfo(s);
        eventUpdate(this);
    }

    public void updateBattlefield(cs_jueZhan_battlefield_update s) =>
        jueZhans.GetValueOrDefault(s.jueZhanId)?.findBattlefield(s.battlefield.id)?.Update(s.battlefield);

    public void updateMsg(cs_jueZhan_msg msg) => jueZhans.GetValueOrDefault(FeedWarId)?.msgUpdate(msg);

    public void updateEachBattleResult(cs_juezhan_battele_result result) => jueZhans.GetValueOrDefault(FeedWarId)?.updateEachBattleResult(result);
}
