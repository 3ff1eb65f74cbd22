namespace Banners;

/// <summary>The code with which the player invites others, and the one with which he was invited.</summary>
public sealed class InviteState(cs_invite_code invite, cs_invite_code invited)
{
    const int MaxCodeLength = 16;
    const uint SecondsBetweenRefreshes = 600;

    [Transient("belongs to one session")]
    uint nextRefresh_;

    public enum E_CanInvited { OK, WasMine, WasEmpty, AlreadyInvited, LengthError }

    [Transient("fetched on demand")]
    public List<InviteRewards> invites { get; } = [.. GameMgr.inst.g_invite_rewards_k.Values.Select(row => new InviteRewards(row))];

    /// <summary>How many players have entered this player's code; 0 until <see cref="GetInfo"/> is answered.</summary>
    [Transient("fetched on demand")]
    public byte invitedNum { get; private set; }
    public string inviteCode { get; private set; } = invite.code;
    public string invitedCode { get; private set; } = invited.code;

    public cs_rewards rewards => RwdUtil.RwdId2CSRwds((uint)TableUtil.GetGlobalVarInt(E_g_global_var.invited_rewards_id));

    public void NewCode(cs_string code) => inviteCode = code.s;

    /// <summary>
    /// For the red dot: nothing is pushed when another player enters the code, so the server is asked at times. Without a link it is not, because an unanswered
    /// request ends the battle that is fought on.
    /// </summary>
    public void Refresh()
    {
        uint now = GameMgr.inst.playerState.curServerTS;
        if (now < nextRefresh_ || !GameMgr.inst.isConnected) return;
        nextRefresh_ = now + SecondsBetweenRefreshes;
        GetInfo(static _ => { });
    }

    public void GetInfo(Action<bool> cb) =>
        GameMgr.inst.netRequest<cs_invite_info>(cs_request_type.invite_get_info, null, (error, info) =>
        {
            if (info is not null) updateInfo(info);
            cb(error is cs_error.ok);
        });

    public void updateInfo(cs_invite_info info)
    {
        invitedNum = info.invited_num;
        foreach (var value in info.invites) invites.Find(i => i.stat.type == value.invite.type && i.index == value.invite.index)?.update(value);
    }

    public E_CanInvited CanInvited(string? code) =>
        string.IsNullOrEmpty(code) ? E_CanInvited.WasEmpty
        : code == inviteCode ? E_CanInvited.WasMine
        : invitedCode != "" ? E_CanInvited.AlreadyInvited
        : System.Text.Encoding.UTF8.GetByteCount(code) > MaxCodeLength ? E_CanInvited.LengthError
        : E_CanInvited.OK;

    public void Invited(cs_invite_code code, Action<cs_error, cs_rewards?> cb) =>
        GameMgr.inst.netRequestIf<cs_rewards>(CanInvited(code.code) is E_CanInvited.OK, cs_request_type.invite_invited, code, (error, rewards) =>
        {
            if (error is cs_error.ok) invitedCode = code.code;
            cb(error, rewards);
        });
}
