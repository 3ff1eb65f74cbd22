/*
 * Holds one war's camps and battlefields by id and merges server records into them, keeping the
 * objects that are already there. Names, icons and the fixed ids come from the tables, the
 * changing numbers from the records. A camp stores no score but adds it up from the war's
 * battlefields. Battle results take another path: they restart the timer and go to the listeners,
 * without touching camps or battlefields.
 */
namespace Banners;

/// <summary>One camp war. Its camps and battlefields are empty until <see cref="JuezhanPlayerState.GetJueZhanInfo"/> has been answered.</summary>
public sealed class JueZhanState(JueZhanMgrState mgr, byte id, PlayerState ps)
{
    public Action<JueZhanState> eventUpdate = delegate { };
    public Action<cs_jueZhan_msg> msgUpdate = delegate { };
    public Action<cs_juezhan_battele_result> battleResultUpdate = delegate { };

    public byte id { get; } = id;
    /// <summary>
    /// Wider than IsOpen in JuezhanPlayerState, which demands the open state itself.
    /// </summary>
    public bool isOpen => mgr.state is not cs_jueZhan_state.close;

    /// <summary>Counts down to the next battle of the player's series.</summary>
    [field: Transient("restarted by every battle result")]
    public ServerTimer timer { get; private set; } = BattleTimer(ps, ps.curServerTS);

    [field: Transient("fetched on demand")]
    public OrderedDictionary<byte, JueZhanCampState> camps { get; } = [];

    [field: Transient("fetched on demand")]
    public OrderedDictionary<byte, JueZhanBattleField> battleFields { get; } = [];

    public g_jueZhan jueZhanTable => GameMgr.inst.g_jueZhan_k[id];
    public string name => jueZhanTable.name;
    public string icon => jueZhanTable.icon;
    public byte camp1Id => jueZhanTable.camp1_id;
    public byte camp2Id => jueZhanTable.camp2_id;
    public byte battleField1Id => jueZhanTable.battlefield1_id;
    public byte battleField2Id => jueZhanTable.battlefield2_id;
    public byte battleField3Id => jueZhanTable.battlefield3_id;

    /// <summary>
    /// Static, because the initializer of timer calls it and can't use instance methods.
    /// </summary>
    static ServerTimer BattleTimer(PlayerState ps, uint start) => new(ps, start, (uint)TableUtil.GetGlobalVarInt(E_g_global_var.juezhan_each_battle_dur));

    public void Update(cs_jueZhan s)
    {
        // Entries that the record leaves out are kept: with fields 1 and 2 held, a record of 2 and
        // 3 updates 2, adds 3 and leaves 1 alone.
        foreach (var field in s.battlefields)
            if (findBattlefield(field.id) is { } known) known.Update(field);
            else battleFields.Add(field.id, new(field));
        foreach (var camp in s.camps)
            if (findCamp(camp.id) is { } known) known.Update(camp);
            else camps.Add(camp.id, new(this, camp));
        // Raised after both loops, so that listeners see new camps together with the battlefields
        // their scores are summed from.
        eventUpdate(this);
    }

    public JueZhanBattleField? findBattlefield(byte id) => battleFields.GetValueOrDefault(id);

    public JueZhanCampState? findCamp(byte id) => camps.GetValueOrDefault(id);

    public void updateEachBattleResult(cs_juezhan_battele_result result)
    {
        // Starts from the result's own time stamp, so a late message doesn't lengthen the
        // countdown. Set before the event, whose listeners may read it.
        timer = BattleTimer(ps, result.ts);
        battleResultUpdate(result);
    }
}

public sealed class JueZhanCampState(JueZhanState war, cs_jueZhan_camp data)
{
    public byte id { get; } = data.id;
    public uint joinNum { get; private set; } = data.join_num;
    public g_jueZhan_camp gCamp => GameMgr.inst.g_jueZhan_camp_k[id];
    public string name => gCamp.name;
    public string flag => gCamp.flag;
    public string heroIcon => gCamp.hero_icon;

    /// <summary>The sum over all battlefields.</summary>
    public uint score => (uint)war.battleFields.Values.Sum(f => (long)(f.camps.GetValueOrDefault(id)?.score ?? 0));

    /// <summary>
    /// The score needs no copying, as it follows the battlefields.
    /// </summary>
    public void Update(cs_jueZhan_camp s) => joinNum = s.join_num;
}
