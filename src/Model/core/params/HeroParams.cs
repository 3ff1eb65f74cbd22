namespace Banners;

/// <summary>A line-up to look at: another player's.</summary>
public sealed class UI_Lineup_Data(List<cs_hero_full_info> heros) : OpenData
{
    public readonly List<cs_hero_full_info> heros = heros;
}

public sealed class UI_GeneralRecycle_Data(UI_GeneralRecycle_Data.Tab defaultTab) : OpenData
{
    public enum Tab { Equip = 1, EquipPiece = 2, Hero = 3, HeroPiece = 4, Treasure = 5 }

    public readonly Tab DefaultTab = defaultTab;

    public UI_GeneralRecycle_Data() : this(Tab.Equip) { }
}

public enum Generals_Tab { HeroList = 0, HeroPieces = 1 }

public sealed class UI_Generals_Data(Generals_Tab tab) : OpenData
{
    public readonly Generals_Tab Tab = tab;
}

/// <summary>A hero's great entrance; the callback comes when it is over.</summary>
public sealed class UI_HeroShow_Data(ushort heroId, Action? callback = null) : OpenData
{
    public readonly ushort heroId = heroId;
    public readonly Action? callback = callback;
}
