/*
 * Defines the entries that lists of heroes, items, emojis and social roles bind to their cells.
 * Each wraps a state and, for heroes and items, a type that says what kind of cell it is. Those
 * two also define equality by type and state reference, so display flags play no part in it, and
 * items add a sort order.
 */
namespace Banners;

public enum HeroRSListCellType { LeaveLegion, ExplodeHero, Hero, Expedition, Skill, SkillFalse, Empty }

/// <summary>A hero list entry. Entries with the same type and hero are equal, so the selection survives a refresh.</summary>
public sealed class HeroSeRSData : SeRSData<HeroState>
{
    /// <summary>
    /// Set explicitly because the enum's zero value is LeaveLegion, not Empty.
    /// </summary>
    public readonly HeroRSListCellType Type = HeroRSListCellType.Empty;
    public bool showExp, showOnLegion, showCost, showMortgate, isEmbattleSelect, isExpedition, showSkill, hideSelectShadow, hideOnLegion;

    public HeroSeRSData() { }
    public HeroSeRSData(HeroRSListCellType type) => Type = type;
    public HeroSeRSData(HeroState? state, HeroRSListCellType type)
    {
        State = state;
        Type = type;
    }

    public object? GetCommonInfo(CommonInfoType key) => State?.GetCommonInfo(key);

    public override bool Equals(object? obj) => obj is HeroSeRSData other && other.Type == Type && ReferenceEquals(other.State, State);

    /// <summary>
    /// Follows State, which can be reassigned; doing so while the entry is a key in a hash
    /// collection would make it unfindable.
    /// </summary>
    public override int GetHashCode() => State is { } hero ? hero.GetHashCode() : (int)Type;
}

/// <summary>
/// The order of these values is the sort order, reversed, in SortComparison; moving one moves its
/// kind in the list.
/// </summary>
public enum ItemSeRSType { Empty, Prop, HeroEquip, HeroTreasure, Hero, Mount }

/// <summary>A list entry for an item of any type.</summary>
public sealed class ItemSeRSData : SeRSData<IComItemInfo>
{
    static readonly CommonInfoType[] sortTypes = [CommonInfoType.rarity, CommonInfoType.id, CommonInfoType.guid, CommonInfoType.heroGuid];

    /// <summary>
    /// Worked out once from the state's class, so assigning State later doesn't update it. Without
    /// a state it is Empty.
    /// </summary>
    public readonly ItemSeRSType Type;
    public bool SetShadow, ShowEquiped;

    public ItemSeRSData() { }

    public ItemSeRSData(IComItemInfo? state)
    {
        State = state;
        Type = state switch
        {
            ItemState => ItemSeRSType.Prop,
            HeroEquipState => ItemSeRSType.HeroEquip,
            HeroMagicWeaponState => ItemSeRSType.HeroTreasure,
            HeroState => ItemSeRSType.Hero,
            MountState => ItemSeRSType.Mount,
            _ => ItemSeRSType.Empty,
        };
    }

    public override bool Equals(object? obj) => obj is ItemSeRSData other && other.Type == Type && ReferenceEquals(other.State, State);

    public override int GetHashCode() => State is { } state ? state.GetHashCode() : (int)Type;

    /// <summary>Mounts first and empty cells last; within a kind the rarest first.</summary>
    public static int SortComparison(ItemSeRSData x, ItemSeRSData y) =>
        x.Type != y.Type ? y.Type.CompareTo(x.Type) : x.Type is ItemSeRSType.Empty ? 0 : SortComparisonState(x.State, y.State);

    /// <summary>
    /// Keys are passed in the order of sortTypes: rarity, id, then the two guids.
    /// </summary>
    public static int SortComparisonState(IComItemInfo? x, IComItemInfo? y) => SortUtil.SortComparison(x, y, SortOrder.Descending, sortTypes);
}

public sealed class EmojiSeRSData : SeRSData<string>
{
    public EmojiSeRSData() { }
    public EmojiSeRSData(string name) => State = name;
}

public sealed class SocialRoleSeRSData : SeRSData<SocialRole>
{
    public SocialRoleSeRSData() { }
    public SocialRoleSeRSData(SocialRole role) => State = role;
}
