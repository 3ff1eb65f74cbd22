namespace Banners.Server;

/// <summary>Who is who: players by account and by name.</summary>
public sealed class Accounts
{
    /// <summary>The ids of persons lie above this.</summary>
    public const uint FirstId = 10000;

    public uint LastId = FirstId;
    public Dictionary<string, uint> ByUser = [];
    public Dictionary<string, uint> ByName = [];
}
