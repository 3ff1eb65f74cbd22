namespace Banners;

/// <summary>How far a profession's soldiers are promoted.</summary>
public sealed class ProfessionState(PlayerState ps, cs_profession s)
{
    public Action<ProfessionState> eventUpdate = delegate { };

    public E_g_profession profession => (E_g_profession)s.profession;

    public void update(cs_profession record)
    {
        s = record;
        ps.UpdateAllHeroPropertyPower();
        eventUpdate(this);
        ps.eventSevenDayProfessionUpdate();
    }
}
