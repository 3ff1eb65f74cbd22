namespace Banners;

public sealed class UI_AllianceAuction_Data(cs_alliance_boss_auction_type type) : OpenData
{
    public readonly cs_alliance_boss_auction_type t = type;
}
