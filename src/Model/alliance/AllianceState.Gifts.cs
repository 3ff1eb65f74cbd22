namespace Banners;

/// <summary>Red packets and wishes. Where an action has two callbacks, exactly one of them is called.</summary>
public sealed partial class AllianceState
{
    /// <summary>The player has one wish at a time. One that has run out stays in the list for up to a minute.</summary>
    public AllianceWishing? myWishing => wishingList.Find(w => w.isMine && !w.timer.isTimeout);

    /// <summary>The player has no open wish, and the cooldown is over.</summary>
    public bool isWishingReady => myWishing is null && ps_.wishingTimer.isTimeout;

    public client_error CanSendRedPacket(byte id)
    {
        if (!GameMgr.inst.g_alliance_red_packet_k.TryGetValue(id, out var row) || !ps_.isEnoughResource((E_g_res_type)row.need_res_type, row.need_res_num))
            return client_error.notEnoughResource;
        return notEnoughFunds ? client_error.notEnoughFunds : client_error.none;
    }

    public void SendRedPacket(Action<client_error> cb, byte id) =>
        AllianceRequests.SendIf(CanSendRedPacket(id), cs_request_type.alliance_red_packet_send, new cs_uint8 { value = id }, cb);

    /// <summary>Leaves the cooldown to the caller: see <see cref="isWishingReady"/>.</summary>
    public bool CanWishing(ushort itemId) =>
        myWishing is null && GameMgr.inst.g_item_k.GetValueOrDefault(itemId)?.type == (byte)E_g_item_type.hero_piece && !notEnoughFunds;

    public void Wishing(Action<bool> cb, Action<cs_error> error, ushort itemId)
    {
        if (!CanWishing(itemId)) cb(false);
        else GameMgr.inst.netRequest<cs_timer>(cs_request_type.alliance_wishing, new cs_uint16 { value = itemId }, (result, coolDown) =>
        {
            if (coolDown is not null) ps_.wishingTimer.update(coolDown);
            error(result);
        });
    }

    public bool CanDonateWishing(uint guid) =>
        findWishing(guid) is { isMine: false } wish && !wish.donatePlayers.Contains(ps_.playerId) && !wish.isGranted
        && ps_.AllianceDailyWishDonateTimes < TableUtil.GetGlobalVarInt(E_g_global_var.alliance_donate_wishing_times)
        && ps_.itemStates.GetValueOrDefault(wish.itemId) is { count: > 0 } && !notEnoughFunds;

    public void DonateWishing(Action<bool> cb, Action<cs_error> error, uint guid)
    {
        if (CanDonateWishing(guid) && findWishing(guid) is { } wish)
            GameMgr.inst.netRequest(cs_request_type.alliance_wishing_donate, new cs_uint32_double { value1 = wish.playerId.id, value2 = wish.itemId }, error);
        else cb(false);
    }
}
