namespace Banners;

/// <summary>A hero.</summary>
public sealed class HeroState : IComItemInfo
{
    readonly PlayerState? ps_;
    cs_hero s_;
    bool? inBattleArray_;

    public Action<HeroState> eventUpdate = delegate { };
    public Action eventUpdatePropertyPower = delegate { };

    public HeroState(PlayerState? ps, cs_hero s, bool isInit)
    {
        (ps_, s_) = (ps, s);
        if (!isInit) UpdateHeroPropertyPower();
    }

    /// <summary>Another player's hero.</summary>
    public HeroState(cs_hero_full_info info) : this(null, info.hero, true) { }

    /// <summary>A hero as his table row describes him.</summary>
    public HeroState(g_hero h) : this(null, new cs_hero { id = h.id, level = 1 }, true) { }

    public enum E_CanWearHeroEquip { OK, NotHaveHeroEquip, NotInBattleArray, NotSameAtkType }
    public enum E_CanWearHeroMagicWeapon { OK, NotHaveHeroMagicWeapon, CanNotWearSameWeapon, Error }

    public E_CanWearHeroEquip canWearHeroEquip(ulong guid) =>
        ps_?.heroEquipStates.ContainsKey(guid) == true ? E_CanWearHeroEquip.OK : E_CanWearHeroEquip.NotHaveHeroEquip;

    public void wearHeroEquip(ulong guid, Action<bool> cb) => GameMgr.inst.netRequestIf(canWearHeroEquip(guid) is E_CanWearHeroEquip.OK,
        cs_request_type.hero_equip_wear, new cs_hero_equip_wear { hero_guid = hero_guid, equip_guid = guid }, cb);

    public E_CanWearHeroMagicWeapon canWearHeroMagicWeapon(ulong guid, E_g_hero_magic_weapon_slot slot) =>
        ps_?.heroMagicWeaponStates.ContainsKey(guid) == true ? E_CanWearHeroMagicWeapon.OK : E_CanWearHeroMagicWeapon.NotHaveHeroMagicWeapon;

    public void wearHeroMagicWeapon(ulong guid, E_g_hero_magic_weapon_slot slot, Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canWearHeroMagicWeapon(guid, slot) is E_CanWearHeroMagicWeapon.OK,
            cs_request_type.hero_magic_weapon_wear, new cs_hero_magic_weapon_wear { hero_guid = hero_guid, weapon_guid = guid, slot = (byte)slot }, cb);

    public ulong hero_guid => s_.guid;
    public ushort hero_id => s_.id;
    public byte level => s_.level;
    public g_hero heroStat => GameMgr.inst.g_hero_k[hero_id];
    public byte rarity => heroStat.init_rarity;
    public ushort unique_id => heroStat.unique_id;
    public bool isNormal => heroStat.type == (byte)E_g_hero_type.normal;
    public uint power { get; private set; }

    /// <summary>Whether he stands in the player's offensive line-up; each change of line-ups sets it anew.</summary>
    public bool InBattleArray
    {
        get => inBattleArray_ ??= ps_?.BAOffensive?.heros.Contains(hero_guid) == true;
        set => inBattleArray_ = value;
    }

    public bool CanDelete => !InBattleArray && s_.is_protect == 0;
    public bool CanDisintegrate => true;
    public bool HasEducated => level > 1 || s_.stage > 0 || s_.destiny_list.Count > 0;
    public bool CanRetainPiece => heroStat.init_rarity > 3;

    public void UpdateHeroPropertyPower() => eventUpdatePropertyPower();

    public void update(cs_hero s)
    {
        s_ = s;
        UpdateHeroPropertyPower();
        eventUpdate(this);
        ps_?.eventSevenDayHeroUpdate();
    }

    public void ClearEquipWeapon() { }

    public object? GetCommonInfo(CommonInfoType type) => type switch
    {
        CommonInfoType.rarity => rarity,
        CommonInfoType.level => level,
        CommonInfoType.name => StringUtil.GetHeroFullName(hero_id),
        CommonInfoType.nameKey => heroStat.name1,
        _ => null,
    };
}
