namespace Banners;

/// <summary>A treasure that the player owns.</summary>
public sealed class HeroMagicWeaponState(PlayerState? ps, cs_hero_magic_weapon s) : IComItemInfo
{
    public HeroMagicWeaponState(g_hero_magic_weapon row) : this(null, new cs_hero_magic_weapon { id = row.id }) { }

    /// <summary>Where the hero wears it.</summary>
    public E_g_hero_magic_weapon_slot Slot { get; set; }

    public Action<HeroMagicWeaponState> eventUpdate = delegate { };

    public ulong guid => s.guid;
    public ushort id => s.id;
    public byte level => s.level;
    public bool isOnHero => false;

    public void update(cs_hero_magic_weapon record)
    {
        s = record;
        eventUpdate(this);
        ps?.eventSevenDayHeroMagicWeaponUpdate();
    }

    public object? GetCommonInfo(CommonInfoType type) => type switch
    {
        CommonInfoType.rarity => GameMgr.inst.g_hero_magic_weapon_k[id].rarity,
        CommonInfoType.name => StringUtil.ToLocal(GameMgr.inst.g_hero_magic_weapon_k[id].name),
        CommonInfoType.nameKey => GameMgr.inst.g_hero_magic_weapon_k[id].name,
        _ => null,
    };
}
