namespace Banners;

/// <summary>Duels between players who meet in the town.</summary>
public sealed class Challenge(PlayerState ps)
{
    readonly PlayerState ps_ = ps;
}
