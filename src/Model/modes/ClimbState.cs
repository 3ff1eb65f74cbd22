namespace Banners;

/// <summary>How far the player has come in the climbing tower, and its open events.</summary>
public sealed class ClimbState(PlayerState ps, byte num, List<cs_climb_event> events)
{
    readonly PlayerState ps_ = ps;
    readonly List<cs_climb_event> events_ = events;

    public byte num { get; private set; } = num;
}
