namespace Banners;

/// <summary>The features that are open to the player.</summary>
public sealed partial class PlayerState
{
    public FunctionState FuncState { get; }

    public bool FuncIsOpen(byte func) => FuncState.GetFuncUnlocked(func);
    public bool FuncIsOpen(E_g_function func) => FuncState.GetFuncUnlocked(func);

    /// <summary>Has the town announce a feature that has just opened, and teach it where there is a guide for it.</summary>
    public void functionUnlocked(byte functionId)
    {
        if (functionId == (byte)E_g_function.store_mystic) return;
        var row = mgr_.g_function_unlock_k.GetValueOrDefault(functionId);
        if (row is null || FuncUtil.IsDefaultUnlock(row)) return;
        mgr_.ui.UISceneEvent_add(UISceneEventType.function_unlocked, functionId);
        if (row.forceguide_step_whenUnlocked == 0) return;
        if (GetForceGuideMethod(row.forceguide_step_whenUnlocked) is { } method) mgr_.ui.UISceneEvent_add(UISceneEventType.function_unlocked_guide, method);
        else Log.Error("force guide not exist");
    }
}
