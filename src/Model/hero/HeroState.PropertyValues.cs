/*
 * Reads single values out of the hero's property sums. The hero properties go through Value and
 * show heroPropertyDict as the last calcHeroProperty left it, while the item properties go through
 * OfEquipment, which builds the equipment sum afresh for each read. Flat values and percentages
 * stay apart, and only fullTroops joins the two.
 */
namespace Banners;

/// <summary>Single properties by name; 0 for a display-only hero. Nothing reads most of them: the windows use the whole dictionary.</summary>
public sealed partial class HeroState
{
    public float heroHPMax => Value(E_g_battle_prop.hp_max);
    /// <summary>
    /// A fraction, not a number out of 100: with heroHPMax 1000 and 0.2 here, fullTroops is 1000 *
    /// 1.2 = 1200.
    /// </summary>
    public float heroHPPercent => Value(E_g_battle_prop.hp_max_percent);

    /// <summary>The troops with which he begins a battle unhurt.</summary>
    public float fullTroops => heroHPMax * (1 + heroHPPercent);

    /// <summary>
    /// The flat part alone; heroAtkPercent is not applied to it.
    /// </summary>
    public float heroAtk => Value(E_g_battle_prop.atk);
    public float heroAtkPercent => Value(E_g_battle_prop.atk_percent);
    public float heroDfn => Value(E_g_battle_prop.dfn);
    public float heroDfnPercent => Value(E_g_battle_prop.dfn_percent);
    public float heroSDfn => Value(E_g_battle_prop.s_dfn);
    public float heroSDfnPercent => Value(E_g_battle_prop.s_dfn_percent);
    public float heroAtkSpeed => Value(E_g_battle_prop.atk_speed);
    public float motion => Value(E_g_battle_prop.motion);
    public float atkDist => Value(E_g_battle_prop.atk_dist);
    public float tread => Value(E_g_battle_prop.tread);
    public float punct => Value(E_g_battle_prop.punct);
    public float bleed => Value(E_g_battle_prop.bleed);
    public float fire => Value(E_g_battle_prop.fire);
    public float electric => Value(E_g_battle_prop.electric);
    public float poison => Value(E_g_battle_prop.poison);
    public float critical => Value(E_g_battle_prop.critical);
    public float criticalResist => Value(E_g_battle_prop.critical_resist);
    public float evade => Value(E_g_battle_prop.evade);
    public float evadeResist => Value(E_g_battle_prop.evade_resist);
    public float heroDamage => Value(E_g_battle_prop.damage);
    public float heroDamageReduce => Value(E_g_battle_prop.damage_reduce);
    public float heroRecover => Value(E_g_battle_prop.recover);
    public float heroCurePromote => Value(E_g_battle_prop.cure_promote);
    public float heroForce => Value(E_g_battle_prop.force);
    public float heroIntelligence => Value(E_g_battle_prop.intelligence);
    public float heroMorality => Value(E_g_battle_prop.morality);
    public float heroLead => Value(E_g_battle_prop.lead);
    public float heroLuck => Value(E_g_battle_prop.luck);
    public float profDamage => Value(E_g_battle_prop.prof_damage);
    public float profDamageReduce => Value(E_g_battle_prop.prof_damage_reduce);

    /// <summary>
    /// The item values cover more than the pieces themselves: suits, equipment bonds and equipment
    /// mastery are in the sum too, but treasures are not.
    /// </summary>
    public float itemHPMax => OfEquipment(E_g_battle_prop.hp_max);
    public float itemAtk => OfEquipment(E_g_battle_prop.atk);
    public float itemDfn => OfEquipment(E_g_battle_prop.dfn);
    public float itemSDfn => OfEquipment(E_g_battle_prop.s_dfn);
    public float itemAtkSpeed => OfEquipment(E_g_battle_prop.atk_speed);
    public float itemMotion => OfEquipment(E_g_battle_prop.motion);

    /// <summary>
    /// A property missing from the dictionary reads as 0, so before the first calcHeroProperty
    /// every value read through here is 0.
    /// </summary>
    float Value(E_g_battle_prop prop) => heroPropertyDict.GetValueOrDefault(prop);

    /// <summary>
    /// A caller who needs several of these values does better to read heroPropertyHeroEquip once,
    /// since each call sums pieces, suits, bonds and masteries again.
    /// </summary>
    float OfEquipment(E_g_battle_prop prop) => heroPropertyHeroEquip.GetValueOrDefault(prop);
}
