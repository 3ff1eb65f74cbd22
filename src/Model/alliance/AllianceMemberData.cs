namespace Banners;

/// <summary>What the alliance keeps for the player: activity, salaries, task boxes, shop.</summary>
public sealed class AllianceMemberData(PlayerState ps, cs_alliance_member_data s)
{
    readonly PlayerState ps_ = ps;
    readonly cs_alliance_member_data s_ = s;
}
