namespace Banners;

/// <summary>Lit while a daily routine or one of its boxes can be claimed.</summary>
public sealed class RoutineHint : HintSystem, IAutoCheckHintSystem
{
    public RoutineHint() => SetFunction(E_g_function.activity_routine, checkLock: true);

    protected override bool Check() => GameMgr.inst.playerState.routineListState.CanGetRwd;
}
