namespace Banners;

/// <summary>A member of the player's alliance.</summary>
public sealed class AllianceMember(PlayerState ps, cs_alliance_mb s)
{
    public Action<AllianceMember> eventUpdate = delegate { };

    public cs_alliance_mb cs => s;
    public PlayerInfo playerId { get; private set; } = new(s.player_id);
    public byte rank => s.rank;
    public bool isOnline => s.is_online;
    public ServerTimeStamp offlineTS { get; private set; } = new(ps, s.offline_ts);

    /// <summary>What the rank allows; nothing for a member without one.</summary>
    public g_alliance_rank gRank => GameMgr.inst.g_alliance_rank_k.RowOrEmpty(rank);

    /// <summary>The town NPC with whom the member's task has him talk; 0 for none.</summary>
    public ushort taskTalkNPCID { get; private set; }

    public void ClearTaskTalkNpc() => taskTalkNPCID = 0;

    public void update(cs_alliance_mb record)
    {
        (s, playerId, offlineTS) = (record, new(record.player_id), new(ps, record.offline_ts));
        eventUpdate(this);
    }
}
