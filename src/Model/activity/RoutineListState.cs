namespace Banners;

/// <summary>The day's routines, which earn points, and the boxes that these open.</summary>
public sealed class RoutineListState
{
    readonly PlayerState ps_;

    public Action eventIntegralUpdate = delegate { };

    public RoutineListState(PlayerState ps, cs_player_state s)
    {
        ps_ = ps;
        foreach (var record in s.routines) Find(record)?.update(record);
    }

    public OrderedDictionary<byte, RoutineState> routines { get; } = Empty(GameMgr.inst.g_routine_k.Keys, type => new() { routine_type = type });
    public OrderedDictionary<byte, RoutineState> routineBoxes { get; } = Empty(GameMgr.inst.g_routine_box_k.Keys, id => new() { box_id = id });

    static OrderedDictionary<byte, RoutineState> Empty(IEnumerable<byte> keys, Func<byte, cs_routine> make)
    {
        OrderedDictionary<byte, RoutineState> states = [];
        foreach (byte key in keys) states.Add(key, new(make(key)));
        return states;
    }

    RoutineState? Find(cs_routine s) => s switch
    {
        { routine_type: not 0, box_id: 0 } => routines.GetValueOrDefault(s.routine_type),
        { routine_type: 0, box_id: not 0 } => routineBoxes.GetValueOrDefault(s.box_id),
        _ => null,
    };

    public void routineUpdate(cs_routine s)
    {
        if (Find(s) is not { } state) return;
        state.update(s);
        if (s.routine_type != 0) eventIntegralUpdate();
    }

    /// <summary>One routine or one box.</summary>
    public sealed class RoutineState(cs_routine s)
    {
        public Action<RoutineState> eventUpdate = delegate { };

        public cs_routine raw => s;

        public void update(cs_routine record)
        {
            s = record;
            eventUpdate(this);
        }
    }
}
