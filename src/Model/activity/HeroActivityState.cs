namespace Banners;

/// <summary>A period in which heroes learn and level up passive skills with better odds.</summary>
public sealed class HeroActivityState(PlayerState ps, cs_hero_activity_multiple s)
{
    public Action<HeroActivityState> eventUpdate = delegate { };

    public E_g_hero_activity type => (E_g_hero_activity)s.type;
    public ServerTimer StartTimer { get; } = new(ps, s.start_timer);
    public ServerTimer EndTimer { get; } = new(ps, s.end_timer);
    public g_hero_activity sta => GameMgr.inst.g_hero_activity_k.RowOrEmpty(s.type);
    public string Name => sta.name;
    public string Title => sta.title;
    public string Desc => sta.desc;
    public string BgIcon => sta.bg_icon;
    public string Icon => sta.icon;

    /// <summary>Raises the chances of skill training while the activity runs.</summary>
    public byte multiple => Math.Max(s.multiple, (byte)1);

    public bool IsEnd => StartTimer.startTS == 0 && EndTimer.startTS == 0 || EndTimer.isTimeout;
    public bool IsStart => StartTimer.isTimeout && !IsEnd;

    public void Update(cs_hero_activity_multiple record)
    {
        s = record;
        StartTimer.update(record.start_timer);
        EndTimer.update(record.end_timer);
        eventUpdate(this);
    }
}
