namespace Banners;

/// <summary>Feature lookups for the UI.</summary>
public static partial class FuncUtil
{
    static GameMgr Mgr => GameMgr.inst;

    /// <summary>A feature without conditions is unlocked from the start.</summary>
    public static bool IsDefaultUnlock(g_function_unlock row) =>
        row is { unlock_player_level: 0, unlock_vip: 0, unlock_guide_stage: 0, unlock_guide_index: 0 };

    /// <summary>The conditions of the feature or, if it opens together with its parent, of the parent.</summary>
    public static g_function_unlock? FindConditions(byte func)
    {
        for (; func != 0; func = Mgr.g_function_k[func].parent)
            if (Mgr.g_function_unlock_k.GetValueOrDefault(func) is { } row && !IsDefaultUnlock(row)) return row;
        return null;
    }

    /// <summary>The NPC that offers the feature; 0 for none.</summary>
    public static ushort GetNPCIdByFunType(E_g_function func) => Mgr.g_npc_k.Values.FirstOrDefault(n => n.function_type == (byte)func)?.id ?? 0;

    /// <summary>Walks to the NPC that offers the feature, or opens it directly if there is none.</summary>
    public static void MoveToNpcIfFuncBelongNpc(E_g_function func)
    {
        if (func is E_g_function.store_mystic && WhyAbsent(func) is { } reason) Mgr.ui.showMessage(reason);
        else if (GetNPCIdByFunType(func) is not 0 and var npc)
        {
            Mgr.ui.closeAll();
            Client.Current.Find<ITownRoom>()?.moveToNpc(npc, false);
        }
        else OpenWindowByFunctionType(func);
    }

    /// <summary>The feature's root ancestor.</summary>
    public static byte GetFuncRoot(byte func)
    {
        while (Mgr.g_function_k[func].parent is not 0 and var parent) func = parent;
        return func;
    }

    /// <summary>The group of buttons that the feature's button opens; 0 for none.</summary>
    public static byte GetBelongFuncGroup(byte func) =>
        Enum.GetValues<E_g_function_button_group>().Select(g => Mgr.g_function_button_group_k.GetValueOrDefault((byte)g))
            .FirstOrDefault(g => g?.belong_button == func)?.id ?? 0;

    /// <summary>Nothing calls it.</summary>
    public static List<byte> GetUnlockedGroupMemberFuncButtons(E_g_function_button_group group, bool checkUnlocked) =>
        [.. Mgr.g_function_display_k.Values.Where(d => d.group == (byte)group && (!checkUnlocked || Mgr.playerState.FuncIsOpen(d.id))).Select(d => d.id)];

    public static string GetIcon(byte func) => CollectionUtil.GetValue(Mgr.g_function_display_k, func)?.icon ?? "";
}
