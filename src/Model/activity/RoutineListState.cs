namespace Banners;

/// <summary>The day's routines and their boxes.</summary>
public sealed class RoutineListState(PlayerState ps, cs_player_state s)
{
    readonly PlayerState ps_ = ps;
    readonly List<cs_routine> routines_ = s.routines;
}
