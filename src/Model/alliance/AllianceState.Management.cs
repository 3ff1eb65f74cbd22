namespace Banners;

/// <summary>What the officers may change, and leaving. Where an action has two callbacks, exactly one of them is called.</summary>
public sealed partial class AllianceState
{
    const long SecondsPerDay = 86_400;

    public bool canChgDesc => mine.gRank.set_notice == 1;
    public bool can_chgJoinState => mine.gRank.set_state == 1;
    public bool canRequestAll => mine.gRank.add_member == 1;
    public bool canDisband => mine == chief && members.Count == 1; // Nothing reads it.

    /// <summary>A vice president may take over from a president who has been offline for too long.</summary>
    public bool IsCanReplaceLeader =>
        chief is { isOnline: false } && mine.rank == (byte)E_g_alliance_rank.vice_president
        && chief.offlineTS.passed > TableUtil.GetGlobalVarInt(E_g_global_var.alliance_leader_deadline) * SecondsPerDay;

    /// <param name="b">True accepts every pending request, false declines them.</param>
    public void RequestAll(Action<bool> cb, bool b) =>
        GameMgr.inst.netRequestIf(canRequestAll, cs_request_type.alliance_request_all, new cs_bool { b = b }, cb);

    /// <summary>Changes the notice, not the declaration.</summary>
    public void chgDesc(string n, Action<cs_error> cb)
    {
        bool fits = StringUtil.GetCharLength(n) <= TableUtil.GetGlobalVarInt(E_g_global_var.alliance_set_notice_content_num_limit);
        if (canChgDesc) GameMgr.inst.netRequestIf(fits, cs_request_type.alliance_chg_desc, new cs_string_512 { s = n }, cb);
        else cb(cs_error.alliance_not_chief);
    }

    public client_error canChgFlag(byte id)
    {
        if (mine.gRank.set_flag != 1) return client_error.allianceRankNotEnough;
        return GameMgr.inst.g_alliance_flag_k.TryGetValue(id, out var row) && ps_.isEnoughResource((E_g_res_type)row.res_type, row.res_num)
            ? client_error.none
            : client_error.notEnoughResource;
    }

    /// <summary>Nothing calls it.</summary>
    public void chgFlagIcon(byte flagId, Action<client_error> cb) =>
        AllianceRequests.SendIf(canChgFlag(flagId), cs_request_type.alliance_chg_flag_icon, new cs_uint8 { value = flagId }, cb);

    /// <param name="error">Called when the player's rank lacks the right.</param>
    public void ChangeAllianceJoinState(Action error, Action<cs_error> cb, cs_to_join join_state, string declaration, byte needPlayerLevel)
    {
        var change = new cs_alliance_join_change { join_state = join_state, need_player_level = needPlayerLevel, declaration = declaration };
        if (can_chgJoinState) GameMgr.inst.netRequest(cs_request_type.alliance_can_join, change, cb);
        else error();
    }

    /// <summary>The server alone decides. The push that ends the membership comes before the reply, so the mark is set first.</summary>
    public void leave(Action<cs_error> error)
    {
        ps_.isHisLeave = true;
        GameMgr.inst.netRequest(cs_request_type.alliance_leave, null, (cs_error result) =>
        {
            if (result is not cs_error.ok) ps_.isHisLeave = false;
            error(result);
        });
    }
}
