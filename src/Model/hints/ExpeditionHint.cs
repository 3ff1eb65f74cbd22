namespace Banners;

/// <summary>The expedition's node in the hint tree. It never lights up: the window itself points at unclaimed chests.</summary>
public sealed class ExpeditionHint : HintSystem
{
    public ExpeditionHint() => SetFunction(E_g_function.expedition, checkLock: true);

    protected override bool Check() => false;
}
