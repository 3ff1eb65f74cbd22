namespace Banners;

/// <summary>The player's alliance: built from the server's full record, and kept in sync by a push for each change.</summary>
public sealed partial class AllianceState
{
    readonly PlayerState ps_;
    readonly List<AllianceRedPacket> redPackets_;
    cs_alliance_info info_;

    public AllianceState(PlayerState ps, cs_alliance a)
    {
        ps_ = ps;
        info_ = a.info;
        refTimer = new(ps, a.info.timer);
        members = a.members.ConvertAll(m => new AllianceMember(ps, this, m));
        mine = findMember(ps.playerId) ?? new(ps, this, new() { player_id = ps.playerInfo.raw });
        chief = members.FindLast(m => m.isPresident);
        requests = a.requests.ConvertAll(r => new AllianceRequest(ps, this, r));
        redPackets_ = a.packets.ConvertAll(p => new AllianceRedPacket(ps, p));
        buildings = a.buildings.Select(b => new AllianceBuilding(this, b)).ByKey(b => b.type);
        wishingList = a.wishing_list.ConvertAll(w => new AllianceWishing(ps, w));
        logs = a.logs.ConvertAll(l => new AllianceLog(ps, l));
        tasks = a.tasks.Select(t => new AllianceTask(t)).ByKey(t => t.type);
    }

    public uint guid => info_.guid;
    public string name => info_.name;
    public cs_alliance_flag flag => info_.flag;
    public string noticeContent => info_.announcement;
    public uint noticeTS => info_.desc_ts;
    /// <summary>Nothing reads it.</summary>
    public string noticeTime => ps_.tsToDateTime(noticeTS).ToString("yyyy/MM/dd HH:mm:ss", System.Globalization.CultureInfo.InvariantCulture);
    public string declaration => info_.declaration;
    public uint memberNum => (uint)members.Count;
    public uint memberMax => info_.member_max;
    public byte curLevel => info_.level;
    public cs_to_join join_state => info_.join_state;
    public byte need_player_level => info_.need_player_level;
    public int funds => info_.funds;
    public cs_alliance_status status => info_.status;
    public ServerTimer refTimer { get; private set; }

    /// <summary>The funds are negative: whatever pays a reward is refused until donations bring them back to 0.</summary>
    public bool notEnoughFunds => funds < 0;

    public List<AllianceMember> members { get; }
    public AllianceMember? chief { get; private set; }

    /// <summary>The player's own entry; one without rights when the server has sent none.</summary>
    public AllianceMember mine { get; }

    public List<AllianceRequest> requests { get; }
    public OrderedDictionary<E_g_alliance_building_type, AllianceBuilding> buildings { get; }
    public List<AllianceWishing> wishingList { get; }
    public OrderedDictionary<E_g_alliance_task_type, AllianceTask> tasks { get; }

    [Transient("the server drops old entries without a push")]
    public List<AllianceLog> logs { get; }

    /// <summary>The oldest first.</summary>
    public List<AllianceRedPacket> redPackets
    {
        get
        {
            redPackets_.StableSort((a, b) => a.timer.startTS.CompareTo(b.timer.startTS));
            return redPackets_;
        }
    }

    public AllianceMember? findMember(uint playerId) => members.Find(m => m.cs.player_id.id == playerId);
    public AllianceRequest? findRequest(uint guid) => requests.Find(r => r.guid == guid);
    public AllianceRedPacket? findRedPacket(uint guid) => redPackets_.Find(p => p.guid == guid);
    public AllianceWishing? findWishing(uint guid) => wishingList.Find(w => w.guid == guid);
    public AllianceBuilding? findBuilding(E_g_alliance_building_type type) => buildings.GetValueOrDefault(type);

    /// <summary>The effect of a building at its current level.</summary>
    public uint getBuildingValue(E_g_alliance_building_type type) => findBuilding(type)?.curLvl?.change_value0 ?? 0;

    /// <summary>0 for a building that the alliance lacks.</summary>
    public byte getBuildingLevel(E_g_alliance_building_type type) => findBuilding(type)?.level ?? 0;
}
