/*
 * Follows one war, which starts with only its id and is filled by Update. Battlefields already
 * known are updated in place, so their listeners stay attached. The manager calls msgUpdate and
 * updateEachBattleResult here when news arrives.
 */
namespace Banners;

/// <summary>One camp war: two camps and their battlefields, as the server has last told of them.</summary>
public sealed class JueZhanState(JueZhanMgrState mgr, byte id, PlayerState ps)
{
    public Action<JueZhanState> eventUpdate = delegate { };
    public Action<cs_jueZhan_msg> msgUpdate = delegate { };
    public Action<cs_juezhan_battele_result> battleResultUpdate = delegate { };

    public byte id { get; } = id;
    /// <summary>
    /// Openness belongs to the manager, so all its wars open and close together.
    /// </summary>
    public bool isOpen => mgr.state is not cs_jueZhan_state.close;

    /// <summary>The battle that is being fought.</summary>
    public ServerTimer timer { get; private set; } = Battle(ps, ps.curServerTS);
    public List<cs_jueZhan_camp> camps { get; private set; } = [];
    public OrderedDictionary<byte, JueZhanBattleField> battleFields { get; } = [];

    /// <summary>
    /// Only the start is passed in; the length comes from the global table.
    /// </summary>
    static ServerTimer Battle(PlayerState ps, uint ts) =>
        new(ps, new cs_timer { ts = ts, dur = (uint)TableUtil.GetGlobalVarInt(E_g_global_var.juezhan_each_battle_dur) });

    public void Update(cs_jueZhan s)
    {
        camps = s.camps;
        // A battlefield that the record leaves out stays in the dictionary as it was.
        foreach (var field in s.battlefields)
            if (findBattlefield(field.id) is { } known) known.Update(field);
            else battleFields.Add(field.id, new(field));
        eventUpdate(this);
    }

    public JueZhanBattleField? findBattlefield(byte id) => battleFields.GetValueOrDefault(id);

    public void updateEachBattleResult(cs_juezhan_battele_result result)
    {
        // The timer restarts from the result's time before the event, so listeners read the new
        // one.
        timer = Battle(ps, result.ts);
        battleResultUpdate(result);
    }
}

public sealed class JueZhanBattleField(cs_jueZhan_battlefield s)
{
    public Action<JueZhanBattleField> eventUpdate = delegate { };

    public byte id => s.id;
    public cs_jueZhan_state state => s.state;
    public List<cs_jueZhan_battlefield_camp> camps => s.camps_info;
    public byte lastFailCampId => s.last_camp_id;

    public void Update(cs_jueZhan_battlefield record)
    {
        s = record;
        eventUpdate(this);
    }
}
