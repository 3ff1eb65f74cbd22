namespace Banners.Server;

/// <summary>One alliance. Changes to <see cref="State"/> are pushed to its members.</summary>
public sealed class AllianceData
{
    public cs_alliance State = new();
    public uint LastGuid;

    /// <summary>The boss teams that have not finished. Members hold a copy: see <see cref="BossTeams.Publish"/>.</summary>
    public List<cs_alliance_boss_team> Teams = [];

    public List<SpoilsLot> Spoils = [];

    /// <summary>The number in the text keys of an alliance that bots have founded; 0 for a human player's.</summary>
    public int BotNumber;

    public uint Id => State.info.guid;
}

/// <summary>A lot of the boss loot auction. The highest bid is already paid, and the lot holds it until it is sold.</summary>
public sealed class SpoilsLot
{
    public cs_alliance_boss_auction_goods Goods = new();

    /// <summary>0 while nobody has bid.</summary>
    public uint Bidder;
}

/// <summary>All alliances by name.</summary>
public sealed class AllianceNames
{
    public uint LastId;
    public Dictionary<string, uint> ByName = [];
}
