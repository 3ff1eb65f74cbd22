using static Banners.cs_alliance_red_packet_state;

namespace Banners.Server;

/// <summary>
/// Red packets. The price is split among those who grab; what is left when the time is up goes to the alliance's funds.
/// It must not go back to the sender: he has had his reward, and alone in an alliance he would get it for nothing.
/// </summary>
static class RedPackets
{
    [HandlesRequest(cs_request_type.alliance_red_packet_send, MayRefuse = "too many packets may be open")]
    static void Send(Player player, cs_uint8 id)
    {
        var alliance = Membership.Require(player);
        var packets = alliance.State.packets;
        Refusal.Unless(alliance.ModelFor(player).CanSendRedPacket(id.value) is client_error.none);
        if (packets.Count >= player.Setting(E_g_global_var.alliance_red_packet_max_count, int.MaxValue))
            packets.Remove(packets.Find(p => p.state is not open) ?? throw new Refusal(cs_error.request_too_frequently));

        var kind = player.Server.Tables.g_alliance_red_packet_k[id.value];
        player.Pay((E_g_res_type)kind.need_res_type, kind.need_res_num);
        player.Grant(RwdUtil.RwdId2CSRwds(kind.rewards_id));
        packets.Add(new()
        {
            guid = ++alliance.LastGuid, packet_id = kind.id, player_id = StateChanges.Copy(player.State.player_info),
            timer = player.TimerFor(player.Setting(E_g_global_var.alliance_red_packet_life)),
        });
        MemberDay.Count(player, alliance, E_g_alliance_active.send_packet);
        alliance.AddLog(player, E_g_alliance_log_type.red_packet, kind.id);
        if (!player.State.is_mute) AllianceChat.Invite(player, cs_chat_link_type.union_redpacket);
    }

    [HandlesRequest(cs_request_type.alliance_red_packet_get, MayRefuse = "the packet may have run out")]
    static void Grab(Player player, cs_uint32 guid)
    {
        var alliance = Membership.Require(player);
        var packet = alliance.State.packets.Find(p => p.guid == guid.value);
        Refusal.Unless(packet?.state is open && alliance.ModelFor(player).findRedPacket(guid.value)!.CanGet, cs_error.alliance_red_packet_invalid);

        var kind = player.Server.Tables.g_alliance_red_packet_k[packet.packet_id];
        uint share = RollShare(Remaining(kind, packet), kind.max_count - packet.info_list.Count, player.Server.Random);
        packet.info_list.Add(new()
        {
            packet_guid = packet.guid, times = (byte)(packet.info_list.Count + 1), player_id = StateChanges.Copy(player.State.player_info), num = share,
        });
        if (packet.info_list.Count == kind.max_count) packet.state = close;
        player.Receive((E_g_res_type)kind.need_res_type, share);
        player.Today.alliance_red_packet_num++;
        MemberDay.Count(player, alliance, E_g_alliance_active.grab_packet);
        MemberDay.Count(player, E_g_alliance_salary_type.red_packet);
    }

    static uint Remaining(g_alliance_red_packet kind, cs_alliance_red_packet packet) => (uint)Math.Max(kind.need_res_num - packet.info_list.Sum(s => s.num), 0);

    /// <summary>From 1 to just under twice the average, which gives early and late grabbers the same odds and leaves at least 1 for each.</summary>
    static uint RollShare(uint rest, int sharesLeft, Random random) =>
        sharesLeft == 1 || rest == 0 ? rest : (uint)random.NextInt64(1, Math.Max(Math.Min(2 * rest / sharesLeft, rest - sharesLeft + 2), 2));

    /// <summary>An expired packet stays visible in the list for the same time again.</summary>
    public static void CatchUp(Player member, AllianceData alliance)
    {
        foreach (var packet in alliance.State.packets.Where(p => member.IsOver(p.timer))) Expire(member.Server, alliance, packet);
        alliance.State.packets.RemoveAll(p => p.timer.ts + 2L * p.timer.dur <= member.Server.Now);
    }

    static void Expire(GameServer server, AllianceData alliance, cs_alliance_red_packet packet)
    {
        if (packet.state is not open) return;
        packet.state = timeout;
        alliance.AddFunds(Remaining(server.Tables.g_alliance_red_packet_k[packet.packet_id], packet));
    }
}
