namespace Banners;

/// <summary>A message box with a "don't ask again" checkbox.</summary>
public sealed class UIDlgMgr_MessageBoxWithIgnore(UIDlgMgr_MessageBoxInfo info) : UIDlgMgr_MessageBox(info)
{
    DlgTypeWithIgnore _type;

    public void Show(Action? callback, DlgTypeWithIgnore type, string content, bool translate, bool isYN, params object[] args)
    {
        _type = type;
        this.callback = callback;
        if (GetIgnore(type))
        {
            TriggerEvent();
            return;
        }
        if (isYN) ShowYesOrNo(content, translate, args);
        else Show(content, translate, args);
        Info.TogglePanel.IsActive = true;
        Info.IgnoreToggle.Change.Clear();
        Info.IgnoreToggle.Change.Add(isOn => SetIgnore(_type, isOn));
    }

    static string Key(DlgTypeWithIgnore type) => "DlgTypeIgnore_" + type;

    public static bool GetIgnore(DlgTypeWithIgnore type) => SettingUtil.Get<bool>(Key(type));

    public static void SetIgnore(DlgTypeWithIgnore type, bool isIgnored) => SettingUtil.Set(Key(type), isIgnored);

    /// <summary>Answering No runs no callback.</summary>
    protected override void TriggerEventYN(bool isYes)
    {
        if (isYes) TriggerEvent();
        else callback = null;
    }

    protected override void RevertInfo()
    {
        base.RevertInfo();
        Info.IgnoreToggle.Change.Clear();
        Info.IgnoreToggle.SetWithoutNotify(false);
    }
}
