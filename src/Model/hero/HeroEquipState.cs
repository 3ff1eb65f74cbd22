namespace Banners;

/// <summary>A piece of hero equipment that the player owns.</summary>
public sealed class HeroEquipState(PlayerState ps, cs_hero_equip s)
{
    public Action<HeroEquipState> eventUpdate = delegate { };

    public enum E_CanDisintegrate { OK, HaveEquiped }

    public ulong guid => s.guid;
    public ushort id => s.id;

    public E_CanDisintegrate canDisintegrate => E_CanDisintegrate.OK;

    public void update(cs_hero_equip record)
    {
        s = record;
        ps.eventSevenDayHeroEquipUpdate();
        eventUpdate(this);
    }
}
