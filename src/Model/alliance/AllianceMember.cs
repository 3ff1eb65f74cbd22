namespace Banners;

/// <summary>A member of the player's alliance.</summary>
public sealed class AllianceMember(cs_alliance_mb s)
{
    public PlayerInfo playerInfo { get; } = new(s.player_id);

    /// <summary>The town NPC with whom the member's task has him talk; 0 for none.</summary>
    public ushort taskTalkNPCID { get; private set; }

    public void ClearTaskTalkNpc() => taskTalkNPCID = 0;
}
