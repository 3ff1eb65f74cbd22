namespace Banners;

/// <summary>What the player himself does in the camp war.</summary>
public sealed class JuezhanPlayerState(PlayerState ps, cs_jueZhan_player_info s)
{
    public Action<JuezhanPlayerState> eventUpdate = delegate { };

    public cs_jueZhan_player_info raw => s;
    public ServerTimer battleTimer { get; private set; } = new(ps, s.battle_timer);

    public void update(cs_jueZhan_player_info info)
    {
        (s, battleTimer) = (info, new(ps, info.battle_timer));
        eventUpdate(this);
    }

    /// <summary>Has the server tell how the war stands.</summary>
    public void GetJueZhanInfo(Action<bool> cb, byte id) =>
        GameMgr.inst.netRequest<cs_jueZhan>(cs_request_type.jueZhan_info, new cs_uint8 { value = id }, (error, war) =>
        {
            if (war is not null) ps.jueZhanMgrState.jueZhans.GetValueOrDefault(id)?.Update(war);
            cb(error is cs_error.ok);
        });
}
