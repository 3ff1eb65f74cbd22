namespace Banners;

/// <summary>The global settings by name; a missing one is logged and reads as 0 or empty.</summary>
public static class TableUtil
{
    public static int GetGlobalVarInt(E_g_global_var id) => Row(id)?.val_int ?? 0;

    public static float GetGlobalVarFloat(E_g_global_var id) => Row(id)?.val_float ?? 0;

    public static string GetGlobalVarString(E_g_global_var id) => Row(id)?.val_string ?? "";

    static g_global_var? Row(E_g_global_var id) => CollectionUtil.GetValue(GameMgr.inst.g_global_var_k, (ushort)id);
}
