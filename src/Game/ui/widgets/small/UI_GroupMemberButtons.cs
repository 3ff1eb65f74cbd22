namespace Banners;

/// <summary>The buttons of a group of features, such as all shops.</summary>
public sealed class UI_GroupMemberButtons : UI_FuncBtnGroup
{
    void OnOpen(UI_GroupMemberButtons_Data data) => Initialize((E_g_function_button_group)FuncUtil.GetBelongFuncGroup((byte)data.FunType));

    protected override void InitializeFuncButton(FuncBtnGroupData entry)
    {
        base.InitializeFuncButton(entry);
        entry.FuncButton!.OnClickAction = this.closeWindow;
        entry.FuncButton.HideBackdrop();
    }
}
