namespace Banners;

/// <summary>
/// The player's alliance: built when the server tells the whole of it, and kept in step by a push for each change.
/// </summary>
public sealed partial class AllianceState
{
    readonly PlayerState ps_;

    public AllianceState(PlayerState ps, cs_alliance s)
    {
        (ps_, info, refTimer) = (ps, s.info, new(ps, s.info.timer));
        (requests, redPackets, buildings, wishingList, logs, tasks) = (s.requests, s.packets, s.buildings, s.wishing_list, s.logs, s.tasks);
        members = s.members.ConvertAll(m => new AllianceMember(ps, m));
        mine = findMember(ps.playerId) ?? new(ps, new() { player_id = ps.playerInfo.raw });
        chief = members.FindLast(IsChief);
    }

    public cs_alliance_info info { get; private set; }
    public uint guid => info.guid;
    public string name => info.name;
    public byte curLevel => info.level;
    public int funds => info.funds;
    public bool notEnoughFunds => funds < 0;
    public ServerTimer refTimer { get; private set; }

    public List<AllianceMember> members { get; }
    public AllianceMember? chief { get; private set; }

    /// <summary>The player's own entry; one without rights when the server has sent none.</summary>
    public AllianceMember mine { get; }

    public List<cs_alliance_req> requests { get; }
    public List<cs_alliance_red_packet> redPackets { get; }
    public List<cs_alliance_building> buildings { get; }
    public List<cs_alliance_wishing> wishingList { get; }
    public List<cs_alliance_log> logs { get; }
    public List<cs_alliance_task> tasks { get; }

    public AllianceMember? findMember(uint playerId) => members.Find(m => m.playerId.id == playerId);

    static bool IsChief(AllianceMember member) => member.rank == (byte)E_g_alliance_rank.president;
}
