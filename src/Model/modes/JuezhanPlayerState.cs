namespace Banners;

/// <summary>What the player himself does in the camp war.</summary>
public sealed class JuezhanPlayerState(PlayerState ps, cs_jueZhan_player_info s)
{
    readonly PlayerState ps_ = ps;
    cs_jueZhan_player_info s_ = s;

    public void update(cs_jueZhan_player_info s) => s_ = s;

    public void GetJueZhanInfo(Action<bool> cb, byte id) =>
        GameMgr.inst.netRequest<cs_jueZhan>(cs_request_type.jueZhan_info, new cs_uint8 { value = id }, (error, _) => cb(error is cs_error.ok));
}
