/*
 * Keeps the state, day, timer and wars of the newest manager record, and passes narrower pushes on
 * to the war or battlefield they concern. Each manager update builds new JueZhanState objects,
 * which have no camps or battlefields until their own Update runs, so references and subscriptions
 * to the earlier ones do not carry over.
 */
namespace Banners;

/// <summary>The camp wars that are on.</summary>
public sealed class JueZhanMgrState
{
    const byte Told = 1;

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
    public OrderedDictionary<byte, JueZhanState> jueZhans { get; private set; }

    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(timer), nameof(jueZhans))]
    void UpdateInfo(cs_jueZhan_mgr s)
    {
        (state, curDay, timer) = (s.state, s.cur_day, new(ps_, s.timer));
        jueZhans = s.id_list.Select(id => new JueZhanState(this, id, ps_)).ByKey(j => j.id);
    }

    public void update(cs_jueZhan_mgr s)
    {
        // The values are replaced before the event, so listeners already read the new wars.
        UpdateInfo(s);
        eventUpdate(this);
    }

    /// <summary>
    /// Skipped without a word if the war or battlefield is unknown; only JueZhanState.Update adds
    /// battlefields.
    /// </summary>
    public void updateBattlefield(cs_jueZhan_battlefield_update s) =>
        jueZhans.GetValueOrDefault(s.jueZhanId)?.findBattlefield(s.battlefield.id)?.Update(s.battlefield);

    // There is one war at a time that players hear news of.
    public void updateMsg(cs_jueZhan_msg msg)
    {
        Log.Warning($"收到消息{(int)msg.type}");
        jueZhans.GetValueOrDefault(Told)?.msgUpdate(msg);
    }
    public void updateEachBattleResult(cs_juezhan_battele_result result) => jueZhans.GetValueOrDefault(Told)?.updateEachBattleResult(result);
}
