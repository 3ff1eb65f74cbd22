namespace Banners;

/// <summary>A piece of hero equipment that the player owns.</summary>
public sealed class HeroEquipState(PlayerState? ps, cs_hero_equip s) : IComItemInfo
{
    public HeroEquipState(g_hero_equip row) : this(null, new cs_hero_equip { id = row.id }) { }

    public Action<HeroEquipState> eventUpdate = delegate { };

    public enum E_CanDisintegrate { OK, HaveEquiped }

    public ulong guid => s.guid;
    public ushort id => s.id;

    public E_CanDisintegrate canDisintegrate => E_CanDisintegrate.OK;

    public void update(cs_hero_equip record)
    {
        s = record;
        ps?.eventSevenDayHeroEquipUpdate();
        eventUpdate(this);
    }

    public object? GetCommonInfo(CommonInfoType type) => type switch
    {
        CommonInfoType.rarity => GameMgr.inst.g_hero_equip_k[id].rarity,
        CommonInfoType.name => StringUtil.ToLocal(GameMgr.inst.g_hero_equip_k[id].name),
        CommonInfoType.nameKey => GameMgr.inst.g_hero_equip_k[id].name,
        _ => null,
    };
}
