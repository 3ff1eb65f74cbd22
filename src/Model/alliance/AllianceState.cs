namespace Banners;

/// <summary>The player's alliance.</summary>
public sealed class AllianceState(PlayerState ps, cs_alliance s)
{
    public uint guid => s.info.guid;
    public bool notEnoughFunds => s.info.funds < 0;

    /// <summary>The player's own entry.</summary>
    public AllianceMember mine { get; } = new(s.members.Find(m => m.player_id.id == ps.playerId) ?? new cs_alliance_mb { player_id = ps.playerInfo.raw });
}
