using System.Numerics;

namespace Banners;

/// <summary>One of the three battlefields of a camp war.</summary>
public sealed class JueZhanBattleField
{
    public Action<JueZhanBattleField> eventUpdate = delegate { };

    public JueZhanBattleField(cs_jueZhan_battlefield sta)
    {
        id = sta.id;
        UpdateInfo(sta);
    }

    public byte id { get; }
    public cs_jueZhan_state state { get; private set; }
    public byte lastFailCampId { get; private set; }
    public SortedDictionary<byte, JueZhanBattleFieldCampState> camps { get; } = [];

    /// <summary>A camp that the server has sent no record for has no fighters here and no score.</summary>
    public JueZhanBattleFieldCampState camp1 => camps.GetValueOrDefault((byte)1) ?? new(new() { camp_id = 1 });

    public JueZhanBattleFieldCampState camp2 => camps.GetValueOrDefault((byte)2) ?? new(new() { camp_id = 2 });
    public g_jueZhan_battlefield gBattlefield => GameMgr.inst.g_jueZhan_battlefield_k[id];
    public string name => gBattlefield.name;
    public string icon => gBattlefield.icon;
    public string icon_small => gBattlefield.icon_small;
    public Vector2 postion => new(gBattlefield.x, gBattlefield.y);
    public Vector2 eventPostion => new(gBattlefield.event_pos_x, gBattlefield.event_pos_y); // Nothing reads it.

    /// <summary>The player's series of battles is running, on whichever battlefield.</summary>
    public bool isFighting => !GameMgr.inst.playerState.jueZhanPlayer.battleTimer.isTimeout;

    void UpdateInfo(cs_jueZhan_battlefield s)
    {
        state = s.state;
        lastFailCampId = s.last_camp_id;
        foreach (var camp in s.camps_info.Where(c => c.camp_id is 1 or 2)) camps[camp.camp_id] = new(camp);
    }

    public void Update(cs_jueZhan_battlefield s)
    {
        UpdateInfo(s);
        eventUpdate(this);
    }
}

/// <summary>One camp's state on one battlefield.</summary>
public sealed class JueZhanBattleFieldCampState(cs_jueZhan_battlefield_camp sta)
{
    public byte camp_id => sta.camp_id;
    public uint joinNum => sta.join_num;
    public byte winTimes => sta.win_times;
    public byte failTimes => sta.fail_times;
    public uint score => sta.score;
    public uint provokedNum => sta.provoked_num;
    public string name => GameMgr.inst.g_jueZhan_camp_k[camp_id].name;

    /// <summary>The factor on rewards, which falls with every day that the camp has lost here.</summary>
    public float lineTimes => failTimes switch
    {
        0 => 1,
        1 => TableUtil.GetGlobalVarFloat(E_g_global_var.jueZhan_lose_once_rwd_multiple),
        2 => TableUtil.GetGlobalVarFloat(E_g_global_var.jueZhan_lose_twice_rwd_multiple),
        _ => 0,
    };
}
