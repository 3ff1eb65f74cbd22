namespace Banners;

/// <summary>The rank lists of the power and the level activity.</summary>
public sealed class ActivityPowerRank(PlayerState ps)
{
    readonly PlayerState ps_ = ps;
}
