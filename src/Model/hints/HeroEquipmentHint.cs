/*
 * Builds the dots for one hero's equipment: the root holds a node for each equipment type and
 * treasure slot, and each of these holds its training tabs and a wear dot. The tree is fixed at
 * construction; only the hero's state changes. A poll enters through TryCheck, which runs a node's
 * own Check and then visits its children. In one slot the training dots need a worn item and the
 * wear dot needs none, so they can't both find work in the same check.
 */
namespace Banners;

/// <summary>The dots of a hero's slots. Each node reads its slot when it is checked, so none of them subscribes to the hero.</summary>
public sealed class HeroEquipmentHint : HeroHintBase
{
    public readonly Dictionary<E_g_hero_equip_type, HeroEquipHint> Equips = [];
    public readonly Dictionary<E_g_hero_magic_weapon_slot, HeroTreasureHint> Treasures = [];

    public HeroEquipmentHint(HeroState hero) : base(hero)
    {
        foreach (var type in Enum.GetValues<E_g_hero_equip_type>()) AddChildSystems(Equips[type] = new(hero, type));
        foreach (var slot in Enum.GetValues<E_g_hero_magic_weapon_slot>()) AddChildSystems(Treasures[slot] = new(hero, slot));
    }
}

/// <summary>One slot: the tabs that train what is worn there, and whether something can be put on.</summary>
public abstract class HeroEquipmentHintBase : HintSystem
{
    /// <summary>
    /// Filled by AddTab in the derived constructors. Take a slot's tab from here and not from
    /// HintMgr by function: slots and heroes bind the same functions, and there the last one bound
    /// replaces the others.
    /// </summary>
    public readonly Dictionary<E_g_function, HintSystem> EducateHintSystems = [];

    public HintSystem WearHint { get; protected init; } = null!;
}

public sealed class HeroEquipHint : HeroEquipmentHintBase
{
    public HeroEquipHint(HeroState hero, E_g_hero_equip_type type)
    {
        AddTab(EducateHintSystems, E_g_function.hero_equip_intensify, new HeroEquipIntensifyHint(hero, type));
        AddTab(EducateHintSystems, E_g_function.hero_equip_cultivate, new HeroEquipCultivateHint(hero, type));
        AddTab(EducateHintSystems, E_g_function.hero_equip_inlay, new HeroEquipInlayHint(hero, type));
        // Added without AddTab, so it has no feature lock and is checked even while the three
        // training tabs are locked.
        AddChildSystems(WearHint = new HeroEquipWearHint(hero, type));
    }
}

/// <summary>Dark while the slot is empty.</summary>
public abstract class HeroEquipHintBase(HeroState hero, E_g_hero_equip_type type) : HeroHintBase(hero)
{
    /// <summary>
    /// Sealed so that a subclass can't skip the empty-slot test; RealCheck may rely on a non-null
    /// item.
    /// </summary>
    protected sealed override bool Check() => _heroState.equipStates.GetValueOrDefault(type) is { } worn && RealCheck(worn);

    /// <summary>
    /// The default keeps a node dark by itself, which suits the inlay tab: it lights only through
    /// its gem children.
    /// </summary>
    protected virtual bool RealCheck(HeroEquipState worn) => false;
}

public sealed class HeroEquipIntensifyHint(HeroState hero, E_g_hero_equip_type type) : HeroEquipHintBase(hero, type)
{
    protected override bool RealCheck(HeroEquipState worn) => worn.canLevelup(1) is HeroEquipState.E_CanLevelUp.OK;
}

/// <summary>Never lit: cultivation is a gamble.</summary>
public sealed class HeroEquipCultivateHint(HeroState hero, E_g_hero_equip_type type) : HeroEquipHintBase(hero, type);

public sealed class HeroEquipInlayHint : HeroEquipHintBase
{
    /// <summary>By the gem's item id.</summary>
    public readonly Dictionary<ushort, HeroEquipInlayGamHint> InlayGamHints = [];

    public HeroEquipInlayHint(HeroState hero, E_g_hero_equip_type type) : base(hero, type)
    {
        // The gem nodes carry no lock of their own. While inlaying is locked, the tab's TryCheck
        // returns before it reaches them.
        foreach (var gem in HeroEquipState.InlayItems) AddChildSystems(InlayGamHints[gem.ItemId] = new(hero, type, gem));
    }
}

public sealed class HeroEquipInlayGamHint(HeroState hero, E_g_hero_equip_type type, HeroEquipState.InlayGam gem) : HeroEquipHintBase(hero, type)
{
    protected override bool RealCheck(HeroEquipState worn) => worn.canInaly(gem) is HeroEquipState.E_CanInlay.OK;
}

public sealed class HeroEquipWearHint(HeroState hero, E_g_hero_equip_type type) : HeroHintBase(hero)
{
    /// <summary>
    /// The slot is tested first, so the player's equipment is scanned only for an empty one. With
    /// three pieces, two of them on heroes, CanEquipThis is asked about the third alone.
    /// </summary>
    protected override bool Check() =>
        _heroState.equipStates.GetValueOrDefault(type) is null
        && GameMgr.inst.playerState.heroEquipStates.Values.Any(e => !e.isOnHero && _heroState.CanEquipThis(e, type));
}
