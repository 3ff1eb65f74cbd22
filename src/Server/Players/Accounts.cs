namespace Banners.Server;

/// <summary>Who is who: players by account and by name.</summary>
public sealed class Accounts
{
    public uint LastId = 10000;
    public Dictionary<string, uint> ByUser = [];
    public Dictionary<string, uint> ByName = [];
}
