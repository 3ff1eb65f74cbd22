namespace Banners;

/// <summary>Directs a new player's first scene.</summary>
public sealed class UI_FirstBattle : Component
{
    protected override void Started() => GameMgr.inst.enterCreateRole();
}
