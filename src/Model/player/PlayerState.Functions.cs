/*
 * Answers whether a feature is unlocked by asking FuncState, and turns an unlock into queued town
 * events. functionUnlocked only queues; it doesn't change the lock state.
 */
namespace Banners;

/// <summary>Feature unlocks.</summary>
public sealed partial class PlayerState
{
    public FunctionState FuncState { get; }

    public bool FuncIsOpen(byte func) => FuncState.GetFuncUnlocked(func);
    public bool FuncIsOpen(E_g_function func) => FuncState.GetFuncUnlocked(func);

    /// <summary>Queues the town's unlock announcement for a feature, and its tutorial if it has one.</summary>
    public void functionUnlocked(byte functionId)
    {
        if (functionId == (byte)E_g_function.store_mystic) return;
        var row = mgr_.g_function_unlock_k.GetValueOrDefault(functionId);
        // Features without a row, or open from the start, get no announcement.
        if (row is null || FuncUtil.IsDefaultUnlock(row)) return;
        // Queued ahead of the tutorial, and kept even if the tutorial's script is missing.
        mgr_.ui.UISceneEvent_add(UISceneEventType.function_unlocked, functionId);
        if (row.forceguide_step_whenUnlocked == 0) return;
        if (GetForceGuideMethod(row.forceguide_step_whenUnlocked) is { } method) mgr_.ui.UISceneEvent_add(UISceneEventType.function_unlocked_guide, method);
        else Log.Error("force guide not exist");
    }
}
