namespace Banners;

/// <summary>Helpers shared by windows: "not enough" messages, confirmation before spending paid ingots, abbreviated numbers, and skill levels.</summary>
public static partial class UITools
{
    public static void FailTips(string name) => UIDlgMgr.showMessage("ui_failTips_common_NotEnoughRes", true, name);

    public static void NotEnoughTipsRes(byte resType) => NotEnoughTipsRes((E_g_res_type)resType);

    /// <summary>Directs the player to a source of the resource, if there is one.</summary>
    public static void NotEnoughTipsRes(E_g_res_type resType)
    {
        string name = Localization.findLocText(GameMgr.inst.g_res_type_k[(byte)resType].name);
        if (resType is E_g_res_type.diamond_real)
        {
            UIDlgMgr.Confirm("ui_failTips_diamondNotEnough_askPay", () => FuncUtil.OpenWindowByFunctionType(E_g_function.pay), name);
            return;
        }
        FailTips(name);
        if (resType is E_g_res_type.money) UIWindowMgr.open("UI_SourceTrace", new UI_SourceTrace_Data(E_g_trace_type.resource, E_g_res_type.money));
    }

    public static void NotEnoughTipsItem(ushort itemId) =>
        FailTips(Localization.findLocText(itemId != 0 && GameMgr.inst.g_item_k.TryGetValue(itemId, out var item) ? item.name : "ui_com_itemName"));

    /// <summary>Asks for confirmation before paid ingots cover a shortfall.</summary>
    public static void TryCostByDiamondReal(Action cb, DlgTypeWithIgnore viewType, E_g_res_type needResType, uint needResValue)
    {
        if (needResType is not E_g_res_type.diamond || GameMgr.inst.playerState.getResourceValue(E_g_res_type.diamond_real) < needResValue)
        {
            NotEnoughTipsRes(needResType);
            return;
        }
        string icon = HyperTextUtil.GenerateQuad(GameMgr.inst.g_res_type_k[(byte)E_g_res_type.diamond_real].icon);
        UIDlgMgr.messageBoxWithIgnore(cb, viewType, "ui_messageBox_costDiamondReal", true, true, needResValue + icon);
    }

    public static void LockedTipsFunc(byte func) => LockedTipsFunc((E_g_function)func);

    public static void LockedTipsFunc(E_g_function func) =>
        UIDlgMgr.showMessage("ui_functionNoOpen", true, Localization.findLocText(StringUtil.FuncName(func)));

    /// <summary>Shows large amounts in ten thousands or ten millions, with the unit in a label of its own.</summary>
    public static void convertResourceCnt(UIText cnt, UIText retract, uint count, string color)
    {
        var (number, unit) = count switch
        {
            < 100_000 => (count, null),
            < 100_000_000 => (count / 10_000, "UI_ResourceRetract_W"),
            _ => (count / 10_000_000, "UI_ResourceRetract_KW"),
        };
        cnt.PlainText = color == "" ? number.ToString() : ColorUtil.FillStrColor(number.ToString(), color);
        retract.PlainText = unit is null ? "" : color == "" ? Localization.findLocText(unit) : ColorUtil.FillStrColor(Localization.findLocText(unit), color);
    }

    /// <summary>Skill levels above five have names of their own.</summary>
    /// <param name="format">The text key for the other levels; the default is the short form for badges.</param>
    public static string SkillLevel(uint level, string format = "ui_skillgrade") =>
        level > 5 ? StringUtil.ToLocal("ui_skillgrade_" + level) : StringUtil.ToLocal(format, level);

    public static T? FindInParents<T>(SceneObject? o) where T : class => o is { } from ? from.GetInParents<T>() : null; // Nothing uses it.
}
