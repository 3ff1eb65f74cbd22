/*
 * Holds one RoutineState for each row of the task and chest tables and feeds incoming records to
 * them. Points are not stored: curIntegral adds them up from the claimed tasks, and the chests
 * read that sum back through the reference to this object.
 */
namespace Banners;

/// <summary>The daily tasks, whose claims earn points, and the chests that these points open.</summary>
public sealed class RoutineListState
{
    public Action eventIntegralUpdate = delegate { };

    public RoutineListState(PlayerState ps, cs_player_state s)
    {
        // The states must exist before the records are applied, since routineUpdate only looks
        // them up and drops a record without one.
        foreach (byte type in GameMgr.inst.g_routine_k.Keys) routines.Add(type, new(ps, this, new() { routine_type = type }));
        foreach (byte id in GameMgr.inst.g_routine_box_k.Keys) routineBoxes.Add(id, new(ps, this, new() { box_id = id }));
        s.routines.ForEach(routineUpdate);
    }

    public OrderedDictionary<byte, RoutineState> routines { get; } = [];
    public OrderedDictionary<byte, RoutineState> routineBoxes { get; } = [];

    public uint curIntegral
    {
        get
        {
            uint points = 0;
            // isGet turns false when a task's timer runs out, so its points lapse without any
            // update.
            foreach (var routine in routines.Values)
                if (routine.isGet) points += routine.gRoutine!.reward_integral;
            return points;
        }
    }

    public static uint totalIntegral => (uint)GameMgr.inst.g_routine_k.Values.Sum(row => row.reward_integral); // Nothing reads it.
    public static uint boxMaxIntegral => GameMgr.inst.g_routine_box_k.Values.Select(row => row.need_integral).DefaultIfEmpty().Max();

    public bool CanGetRwd =>
        routines.AnyValue(static r => r is { IsOffered: true, canGetRoutineRwd: true, isGet: false })
        || routineBoxes.AnyValue(static box => box is { canGetRoutineBoxRwd: true, isGet: false });

    public void routineUpdate(cs_routine s)
    {
        var state = s switch
        {
            { routine_type: not 0, box_id: 0 } => routines.GetValueOrDefault(s.routine_type),
            { routine_type: 0, box_id: not 0 } => routineBoxes.GetValueOrDefault(s.box_id),
            _ => null,
        };
        if (state is null) return;
        state.update(s);
        // Only tasks earn points, so a chest's record leaves the sum unchanged.
        if (s.routine_type != 0) eventIntegralUpdate();
    }
}
