namespace Banners;

/// <summary>The tasks of a player's first seven days.</summary>
public sealed class SevenDayActivitiesState(PlayerState ps, cs_sevenDay_activities s)
{
    readonly PlayerState ps_ = ps;
    readonly cs_sevenDay_activities s_ = s;
}
