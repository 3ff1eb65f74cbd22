namespace Banners;

/// <summary>The page on which the alliance's main window opens.</summary>
public sealed class UI_Alliance_Data(UI_Alliance_Data.OpenType type = UI_Alliance_Data.OpenType.Info) : OpenData
{
    public enum OpenType { Info, Activity, Build, Weal }

    public readonly OpenType t = type;
}

public sealed class UI_AllianceAuction_Data(cs_alliance_boss_auction_type type) : OpenData
{
    public readonly cs_alliance_boss_auction_type t = type;
}
