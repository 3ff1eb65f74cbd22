/*
 * Gives a treasure slot its promote and break tabs and its wear dot, in the same shape as an
 * equipment slot. The tab dots go through HeroTreasureHintBase, which looks up the worn treasure
 * at each check and hands it to RealCheck. The wear dot does the opposite and looks for a free
 * treasure only when the slot is empty.
 */
namespace Banners;

/// <summary>The dots of one treasure slot.</summary>
public sealed class HeroTreasureHint : HeroEquipmentHintBase
{
    public HeroTreasureHint(HeroState hero, E_g_hero_magic_weapon_slot slot)
    {
        AddTab(EducateHintSystems, E_g_function.hero_treasure_promote, new HeroTreasurePromoteHint(hero, slot));
        AddTab(EducateHintSystems, E_g_function.hero_treasure_break, new HeroTreasureBreakHint(hero, slot));
        AddChildSystems(WearHint = new HeroTreasureWearHint(hero, slot));
    }
}

/// <summary>Dark while the slot is empty.</summary>
public abstract class HeroTreasureHintBase(HeroState hero, E_g_hero_magic_weapon_slot slot) : HeroHintBase(hero)
{
    protected sealed override bool Check() => _heroState.weaponStates.GetValueOrDefault(slot) is { } worn && RealCheck(worn);

    protected abstract bool RealCheck(HeroMagicWeaponState worn);
}

/// <summary>Lit while the automatic pick finds a treasure that can be fed to the worn one without being wasted.</summary>
public sealed class HeroTreasurePromoteHint(HeroState hero, E_g_hero_magic_weapon_slot slot) : HeroTreasureHintBase(hero, slot)
{
    /// <summary>
    /// MinBy compares rarity, then level, then id: of (2, 1), (1, 5) and (1, 3) it takes (1, 3),
    /// and with no candidates it gives null. Only that one is tried. If it gives 400 experience and
    /// 300 are left to the maximum level, the dot stays dark.
    /// </summary>
    protected override bool RealCheck(HeroMagicWeaponState worn) =>
        worn.AutoPickedMaterial().MinBy(t => (t.stat.rarity, t.level, t.id)) is { } spare
        && spare.stat.afford_exp <= worn.ExpToReach(HeroUtil.GetMaxHeroTreasureLevel(worn.id))
        && worn.canLevelup([spare.guid]) is HeroMagicWeaponState.E_CanLevelup.OK;
}

public sealed class HeroTreasureBreakHint(HeroState hero, E_g_hero_magic_weapon_slot slot) : HeroTreasureHintBase(hero, slot)
{
    /// <summary>
    /// Asks about exactly the spares that SparesToConsume selects; an empty selection is passed on
    /// too, and canUpgrade decides.
    /// </summary>
    protected override bool RealCheck(HeroMagicWeaponState worn) =>
        worn.canUpgrade([.. worn.SparesToConsume().Select(t => t.guid)]) is HeroMagicWeaponState.E_CanUpgrade.OK;
}

public sealed class HeroTreasureWearHint(HeroState hero, E_g_hero_magic_weapon_slot slot) : HeroHintBase(hero)
{
    protected override bool Check() =>
        _heroState.weaponStates.GetValueOrDefault(slot) is null
        && GameMgr.inst.playerState.heroMagicWeaponStates.Values.Any(t => !t.isOnHero && _heroState.CanEquipThisTreasure(t, slot));
}
