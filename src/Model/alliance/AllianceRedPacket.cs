namespace Banners;

/// <summary>A red packet: members take one share each until all are gone or its time is up.</summary>
public sealed class AllianceRedPacket(PlayerState ps, cs_alliance_red_packet s)
{
    public Action<AllianceRedPacket> eventUpdate = delegate { };

    public uint guid => s.guid;

    /// <summary>The sender.</summary>
    public PlayerInfo playerId => new(s.player_id);
    public ServerTimer timer { get; } = new(ps, s.timer);
    public cs_alliance_red_packet_state state => s.state;
    public g_alliance_red_packet sta => GameMgr.inst.g_alliance_red_packet_k.RowOrEmpty(s.packet_id);

    /// <summary>The shares taken so far, by their number.</summary>
    public OrderedDictionary<byte, AllianceRedPacketInfo> infoList { get; private set; } = Shares(s);

    /// <summary>What the player took, whatever has become of the packet since.</summary>
    public AllianceRedPacketInfo? myShare => infoList.Values.FirstOrDefault(share => share.palyerId.id == ps.playerId);

    /// <summary>The player's share while the packet is open, else 0.</summary>
    public uint getNum => state is cs_alliance_red_packet_state.open ? myShare?.getNum ?? 0 : 0;

    /// <summary>Does not look at the state or the timer: the window offers open packets only.</summary>
    public bool CanGet =>
        infoList.Count < sta.max_count && ps.AllianceDailyRedPacketNum < TableUtil.GetGlobalVarInt(E_g_global_var.alliance_mb_get_red_packet_daily_num)
        && myShare is null && ps.isAllianceSolvent;

    public void GetRedPacket(Action<bool> cb) => GameMgr.inst.netRequestIf(CanGet, cs_request_type.alliance_red_packet_get, new cs_uint32 { value = guid }, cb);

    public void update(cs_alliance_red_packet record)
    {
        s = record;
        infoList = Shares(record);
        eventUpdate(this);
    }

    static OrderedDictionary<byte, AllianceRedPacketInfo> Shares(cs_alliance_red_packet packet) =>
        packet.info_list.Select(share => new AllianceRedPacketInfo(share)).ByKey(share => share.times);
}

/// <summary>One share of a red packet.</summary>
public sealed class AllianceRedPacketInfo(cs_alliance_red_packet_info s)
{
    public PlayerInfo palyerId => new(s.player_id);
    public uint getNum => s.num;
    public byte times => s.times;
}
