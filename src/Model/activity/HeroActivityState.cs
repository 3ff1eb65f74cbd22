namespace Banners;

/// <summary>A time in which hero training counts several times.</summary>
public sealed class HeroActivityState(PlayerState ps, cs_hero_activity_multiple s)
{
    readonly PlayerState ps_ = ps;

    public Action<HeroActivityState> eventUpdate = delegate { };

    public E_g_hero_activity type => (E_g_hero_activity)s.type;
    public byte multiple => s.multiple;

    public void update(cs_hero_activity_multiple record)
    {
        s = record;
        eventUpdate(this);
    }
}
