namespace Banners;

/// <summary>A chest that opens some time after the player has begun to unlock it, or at once for diamonds.</summary>
public sealed class PVPBox(cs_pvp_box s, PlayerState ps)
{
    g_pvp_box Row => GameMgr.inst.g_pvp_box_k[s.box_id];
    g_pvp_box_type TypeRow => GameMgr.inst.g_pvp_box_type_k[Row.type];

    public string Name => Row.name;
    public byte Type => Row.type;
    public string Icon => TypeRow.icon;
    public byte Position => s.position;
    public ServerTimer Timer => new(ps, s.timer);

    public bool NoLock => s.unlock_ts == 0;
    public bool IsUnlock => !NoLock && !Timer.isTimeout;
    public bool UnlockFinished => !NoLock && Timer.isTimeout; // Nothing reads it.

    /// <summary>The seconds of unlocking that are left.</summary>
    public uint DurationTime => NoLock ? TypeRow.open_dur : (uint)Timer.remain;

    public uint OpenNeedDiamond => (uint)MathF.Floor(DurationTime * TableUtil.GetGlobalVarFloat(E_g_global_var.pvp_box_consume_scale));
    public bool IsEnoughDiamond => ps.isEnoughResource(E_g_res_type.diamond, OpenNeedDiamond, false); // Nothing reads it.

    public void Update(cs_pvp_box record) => s = record;

    /// <summary>Always refuses: the protocol has no request for it.</summary>
    public void Open(Action<bool, cs_rewards?> cb) => cb(false, null);

    /// <inheritdoc cref="Open"/>
    public void UnlockBox(Action<bool> cb) => cb(false);
}
