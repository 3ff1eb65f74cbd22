namespace Banners;

/// <summary>The features behind one button, such as all stores: those of its group or, without a group, its child features.</summary>
public sealed class UI_GroupMemberButtons : UI_FuncBtnGroup
{
    void OnOpen(UI_GroupMemberButtons_Data data)
    {
        byte group = FuncUtil.GetBelongFuncGroup((byte)data.FunType);
        if (group == 0) SpecialDatas.AddRange(GameMgr.inst.g_function_k.Values.Where(f => f.parent == (byte)data.FunType)
            .Select(f => new FuncBtnGroupData { Func = (E_g_function)f.id }));
        Initialize((E_g_function_button_group)group);
    }

    protected override void GenerateGroupFuncs(E_g_function_button_group group)
    {
        if (group != 0) base.GenerateGroupFuncs(group);
    }

    protected override void InitializeFuncButton(FuncBtnGroupData entry)
    {
        base.InitializeFuncButton(entry);
        entry.FuncButton!.OnClickAction = this.closeWindow;
        // The postmaster would only show the same button again.
        if (entry.Func is E_g_function.mail) entry.FuncButton.ClickFindNpc = false;
        entry.FuncButton.HideBackdrop();
    }
}
