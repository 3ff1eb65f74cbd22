namespace Banners;

/// <summary>A treasure that the player owns.</summary>
public sealed class HeroMagicWeaponState(PlayerState ps, cs_hero_magic_weapon s)
{
    public Action<HeroMagicWeaponState> eventUpdate = delegate { };

    public ulong guid => s.guid;
    public ushort id => s.id;
    public byte level => s.level;
    public bool isOnHero => false;

    public void update(cs_hero_magic_weapon record)
    {
        s = record;
        eventUpdate(this);
        ps.eventSevenDayHeroMagicWeaponUpdate();
    }
}
