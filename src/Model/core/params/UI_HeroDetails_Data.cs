/*
 * Holds the arguments with which hero, equipment and treasure detail views are opened. Each class
 * copies its constructor arguments into readonly fields, so the opener fixes them once and the
 * view reads the very state object it was given, not a snapshot of it.
 */
namespace Banners;

public sealed class UI_HeroDetails_Data(HeroState hero, UI_HeroDetails_Data.HeroDetailsTab tab, bool showGetAway) : OpenData
{
    /// <summary>
    /// The numbers are explicit and skip 1, so casting an arbitrary index to a tab can yield an
    /// undefined value.
    /// </summary>
    public enum HeroDetailsTab { Stat = 0, Troops = 2, Skill = 3, Relation = 4, Story = 5 }

    public readonly HeroState HeroState = hero;
    public readonly HeroDetailsTab Tab = tab;

    /// <summary>Show the hero's sources.</summary>
    public readonly bool ShowGetAway = showGetAway;
}

public sealed class UI_HeroEquipmentDetails_EquipData(HeroEquipState state, bool tipsShowTrace) : OpenData
{
    public readonly HeroEquipState EquipState = state;
    public readonly bool TipsShowTrace = tipsShowTrace;
}

public sealed class UI_HeroEquipmentDetails_TreasureData(HeroMagicWeaponState state, bool tipsShowTrace) : OpenData
{
    public readonly HeroMagicWeaponState TreasureState = state;
    public readonly bool TipsShowTrace = tipsShowTrace;
}

/// <summary>Previews a hero, owned or not.</summary>
public sealed class UI_DrawCardHeroInfo_OpenParam(HeroState hs, bool showTrace) : OpenData
{
    public readonly HeroState hs = hs;
    public readonly bool showTrace = showTrace;
}
