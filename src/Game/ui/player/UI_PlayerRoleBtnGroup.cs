/*
 * Keeps locked features among the profile's buttons by switching off IsCheckUnlock, and marks a
 * button with a lock icon while its function isn't open.
 */
namespace Banners;

/// <summary>The player's feature buttons, including locked ones.</summary>
public sealed class UI_PlayerRoleBtnGroup : UI_FuncBtnGroup
{
    protected override bool IsCheckUnlock => false;
}

public sealed class UI_PlayerRoleFuncButton : UI_FuncButton
{
    public SceneObject LockIcon = null!;

    public override void Initialize(g_function_display display)
    {
        base.Initialize(display);
        LockIcon.IsActive = !GameMgr.inst.playerState.FuncIsOpen(Func);
    }
}
