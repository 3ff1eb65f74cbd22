namespace Banners;

/// <summary>Opens a feature's window or action, or says why it is still closed.</summary>
public static partial class FuncUtil
{
    /// <summary>Without a condition a feature is open from the start.</summary>
    public static bool IsDefaultUnlock(g_function_unlock row) =>
        row is { unlock_player_level: 0, unlock_vip: 0, unlock_guide_stage: 0, unlock_guide_index: 0 };
}
