/*
 * Joins the server's record of a treasure with its table rows and derives its bonuses. Level,
 * experience and stage are read from the record at each call; update replaces it and then informs
 * the wearer, the listeners and the player. Level and stage rows are found by id combined with the
 * number, and a null row means that there is none, which the training checks and the property
 * methods rely on.
 */
using Properties = System.Collections.Generic.OrderedDictionary<Banners.E_g_battle_prop, float>;

namespace Banners;

/// <summary>A treasure: one that the player owns, or one that a window shows.</summary>
public sealed partial class HeroMagicWeaponState(PlayerState? ps_, cs_hero_magic_weapon magicWeapon_) : IComItemInfo, ISocialShareData
{
    public Action eventUpdate = delegate { };

    /// <summary>
    /// Level 1 is the untrained state, as HasEducated has it. There is no owner, so Player falls
    /// back to the client's player.
    /// </summary>
    public HeroMagicWeaponState(g_hero_magic_weapon weapon) : this(null, new cs_hero_magic_weapon { id = weapon.id, level = 1 }) { }

    /// <summary>The equipment slot.</summary>
    [Transient("set by the hero who wears it")]
    public E_g_hero_magic_weapon_slot Slot { get; set; }

    /// <summary>The wearer's guid, or 0. Maintained by the hero.</summary>
    public ulong heroGuid { get; private set; }

    public bool isOnHero => heroGuid != 0;

    /// <summary>Its owner, or for a treasure that a window only shows, the client's player.</summary>
    internal PlayerState Player => ps_ ?? GameMgr.inst.playerState;

    public ulong guid => magicWeapon_.guid;
    public ushort id => magicWeapon_.id;
    public byte level => magicWeapon_.level;
    public uint exp => magicWeapon_.exp;
    public byte stage => magicWeapon_.stage;

    /// <summary>
    /// Looked up once per object, so update must bring a record with the same id.
    /// </summary>
    public g_hero_magic_weapon stat => field ??= GameMgr.inst.g_hero_magic_weapon_k.RowOrEmpty(id);
    public g_hero_magic_weapon_type typeStat => field ??= GameMgr.inst.g_hero_magic_weapon_type_k.RowOrEmpty(stat.type);
    public E_g_hero_magic_weapon_type type => (E_g_hero_magic_weapon_type)stat.type;
    public bool HasEducated => level > 1 || stage != 0;

    public g_hero_magic_weapon_levelup? getLevelupStat(byte level) =>
        GameMgr.inst.g_hero_magic_weapon_levelup_k.GetValueOrDefault(GameMgr.combineIndex(id, level));
    public g_hero_magic_weapon_levelup? levelupStat => getLevelupStat(level);
    public g_hero_magic_weapon_levelup_condition? levelupConditionStat => LevelupCondition(level);
    public g_hero_magic_weapon_upgrade? getUpgradeStat(byte stage) =>
        GameMgr.inst.g_hero_magic_weapon_upgrade_k.GetValueOrDefault(GameMgr.combineIndex(id, stage));
    public g_hero_magic_weapon_upgrade? upgradeStat => getUpgradeStat(stage);

    g_hero_magic_weapon_levelup_condition? LevelupCondition(byte lv) =>
        GameMgr.inst.g_hero_magic_weapon_levelup_condition_k.GetValueOrDefault(GameMgr.combineIndex(id, lv));

    public cs_hero_magic_weapon GetRawData() => magicWeapon_;
    public cs_hero_magic_weapon GetLinkRecord() => magicWeapon_;

    /// <summary>A snapshot for before and after comparisons.</summary>
    public HeroMagicWeaponState Copy() => new(ps_, magicWeapon_);

    public void updateHeroGuid(ulong hero) => heroGuid = hero;

    public void update(cs_hero_magic_weapon s)
    {
        // The record is swapped, not modified, so a Copy keeps the old one. The wearer is
        // recalculated before the listeners run.
        magicWeapon_ = s;
        ps_?.heroStates.GetValueOrDefault(heroGuid)?.UpdateHeroPropertyPower();
        eventUpdate();
        ps_?.eventSevenDayHeroMagicWeaponUpdate();
    }

    /// <summary>
    /// The level and stage parts are rebuilt at each read, because update can change them; the base
    /// part is fixed by the id and cached.
    /// </summary>
    public Properties propertyDict => PropertyDict.Sum(propertyBase, propertyLevelup, propertyUpgrade);

    [Transient("cache")]
    public Properties propertyBase =>
        field ??= PropertyDict.Of((stat.prop0_type, stat.prop0_value), (stat.prop1_type, stat.prop1_value), (stat.prop2_type, stat.prop2_value));

    public Properties propertyLevelup => propertyAtLevel(level);
    public Properties propertyUpgrade => propertyAtStage(stage);

    /// <summary>
    /// The treasure's row names the properties and the level row gives the values, position by
    /// position. The argument may differ from the current level.
    /// </summary>
    public Properties propertyAtLevel(byte targetLevel) => getLevelupStat(targetLevel) is not { } row ? []
        : PropertyDict.Of((stat.prop0_type, row.prop0_value), (stat.prop1_type, row.prop1_value), (stat.prop2_type, row.prop2_value));

    /// <summary>
    /// Here the stage row names the properties as well, so a stage can add ones that the treasure
    /// lacks. No row gives an empty result.
    /// </summary>
    public Properties propertyAtStage(byte targetStage) => getUpgradeStat(targetStage) is not { } row ? []
        : PropertyDict.Of((row.prop0_type, row.prop0_value), (row.prop1_type, row.prop1_value), (row.prop2_type, row.prop2_value));

    /// <summary>
    /// Values are boxed in their own types: id comes out as a ushort, and a kind not listed gives
    /// the int 0.
    /// </summary>
    public object? GetCommonInfo(CommonInfoType type) => type switch
    {
        CommonInfoType.rarity => stat.rarity,
        CommonInfoType.id => id,
        CommonInfoType.guid => guid,
        CommonInfoType.heroGuid => heroGuid,
        CommonInfoType.name => StringUtil.ToLocal(stat.name),
        CommonInfoType.nameKey => stat.name,
        _ => 0,
    };

    IRecord ISocialShareData.GetLinkRecord() => GetLinkRecord();
}
