namespace Banners;

/// <summary>How far the player has come in the climbing tower, and the encounters that wait for him there.</summary>
public sealed class ClimbState(PlayerState ps, byte climb_n, List<cs_climb_event> climbEvents)
{
    readonly PlayerState ps_ = ps;

    public Action<ClimbState> eventUpdate = delegate { };
    public Action<ClimbEvent> eventClimbEventAdd = delegate { };
    public Action eventClimbEventDelete = delegate { };

    /// <summary>The highest floor cleared.</summary>
    public byte climbId { get; private set; } = climb_n;
    public OrderedDictionary<ulong, ClimbEvent> events { get; } = climbEvents.Select(e => new ClimbEvent(e)).ByKey(e => e.guid);

    public void update(cs_uint8 s)
    {
        climbId = s.value;
        eventUpdate(this);
    }

    public void EventAdd(cs_climb_event s) => eventClimbEventAdd(events[s.guid] = new(s));

    public void EventDelete(cs_ulong s)
    {
        if (events.Remove(s.ul)) eventClimbEventDelete();
    }
}

public sealed class ClimbEvent(cs_climb_event s)
{
    public ulong guid => s.guid;
    public g_climb_event? gEvent => GameMgr.inst.g_climb_event_k.GetValueOrDefault(s.event_id);
}
