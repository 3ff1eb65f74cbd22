namespace Banners;

/// <summary>The player's standing in real-time matches.</summary>
public sealed class PVPStateNew(cs_pvp s, PlayerState ps)
{
    readonly PlayerState ps_ = ps;

    public byte level { get; private set; } = s.level;
    public uint score { get; private set; } = s.score;
}
