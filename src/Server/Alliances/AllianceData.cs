namespace Banners.Server;

/// <summary>One alliance. Change <see cref="State"/>, and its members hear of it.</summary>
public sealed class AllianceData
{
    public cs_alliance State = new();
    public uint LastGuid;
}

/// <summary>All alliances by name.</summary>
public sealed class AllianceNames
{
    public uint LastId;
    public Dictionary<string, uint> ByName = [];
}
