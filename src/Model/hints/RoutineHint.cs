namespace Banners;

/// <summary>Lit while a daily task or one of its chests can be claimed.</summary>
public sealed class RoutineHint : HintSystem, IAutoCheckHintSystem
{
    public RoutineHint() => SetFunction(E_g_function.activity_routine, checkLock: true);

    protected override bool Check() => GameMgr.inst.playerState.routineListState.CanGetRwd;
}
