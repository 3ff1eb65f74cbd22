namespace Banners;

/// <summary>Messages that explain why a feature is locked.</summary>
public static partial class FuncUtil
{
    public static void FunctionIsCloseTip(E_g_function func, bool showTrace)
    {
        if (showTrace && FindConditions((byte)func) is { unlock_player_level: not 0 })
            Mgr.ui.open("UI_SourceTrace", new UI_SourceTrace_Data(E_g_trace_type.player_exp));
        Mgr.ui.showMessage(GetFunctionUnlockTips(func), false);
    }

    /// <summary>The unlock conditions of the feature, or of the parent that keeps it locked.</summary>
    public static string GetFunctionUnlockTips(E_g_function func)
    {
        if (FindLocked((byte)func) is not { } row) return StringUtil.ToLocal("ui_failTips_function_notOpen");
        List<string> conditions = [];
        if (row.unlock_vip != 0)
            conditions.Add(StringUtil.ToLocal("ui_failTips_function_locked_vip1", StringUtil.ToLocal("ui_vip_" + row.unlock_vip), "#ffcc00"));
        if (Mgr.g_guide_k.GetValueOrDefault(GameMgr.combineIndex(row.unlock_guide_stage, row.unlock_guide_index)) is { } guide)
            conditions.Add(StringUtil.ToLocal("ui_failTips_function_locked_guide", StringUtil.ParseCN_Num(guide.stage),
                StringUtil.ToLocal(StringUtil.GetGuideName(guide)), "#935E00FF"));
        if (row.unlock_player_level != 0)
            conditions.Add(StringUtil.ToLocal("ui_failTips_function_locked_level", row.unlock_player_level, "#ff3333"));
        return string.Join(StringUtil.ToLocal("ui_common_or"), conditions)
            + StringUtil.ToLocal("ui_failTips_function_locked_end", StringUtil.ToLocal(StringUtil.FuncName(row.id)));
    }

    /// <summary>The text that explains why a feature, though unlocked, can't be used at the moment; null if it can.</summary>
    public static string? WhyAbsent(E_g_function func) => func switch
    {
        E_g_function.store_mystic when Mgr.playerState.mysticShopState.timer.isTimeout => "ui_store_mystic_away",
        E_g_function.store_alliance or E_g_function.alliance_task or E_g_function.alliance_auction when Mgr.playerState.allianceState is null =>
            "ui_groupchat_nouniontips",
        _ => null,
    };

    /// <summary>Finds the feature or ancestor whose unlock conditions are not met.</summary>
    static g_function_unlock? FindLocked(byte func)
    {
        for (; func != 0; func = Mgr.g_function_k[func].parent)
            if (Mgr.g_function_unlock_k.GetValueOrDefault(func) is not { } row) return null;
            else if (!Mgr.playerState.FuncState.MeetsCondition(row)) return row;
        return null;
    }
}
