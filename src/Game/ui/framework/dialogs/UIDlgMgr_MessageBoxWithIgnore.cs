/*
 * Stores a flag per question type in the settings, and runs the callback without opening the box
 * once that flag is set. Both OK and Yes end in TriggerEvent, which saves the tick before the
 * callback runs.
 */
namespace Banners;

/// <summary>A message box with a "don't ask again" checkbox, which counts only with a yes.</summary>
public sealed class UIDlgMgr_MessageBoxWithIgnore(UIDlgMgr_MessageBoxInfo info) : UIDlgMgr_MessageBox(info)
{
    DlgTypeWithIgnore _type;

    public void Show(Action? callback, DlgTypeWithIgnore type, string content, bool translate, bool isYN, params object[] args)
    {
        _type = type;
        this.callback = callback;
        if (GetIgnore(type))
        {
            // The base method skips the checkbox, which may still show the state of an earlier
            // question.
            base.TriggerEvent();
            return;
        }
        if (isYN) ShowYesOrNo(content, translate, args);
        else Show(content, translate, args);
        Info.TogglePanel.IsActive = true;
    }

    static string Key(DlgTypeWithIgnore type) => "DlgTypeIgnore_" + type;

    public static bool GetIgnore(DlgTypeWithIgnore type) => SettingUtil.Get<bool>(Key(type));

    public static void SetIgnore(DlgTypeWithIgnore type, bool isIgnored) => SettingUtil.Set(Key(type), isIgnored);

    protected override void TriggerEvent()
    {
        if (Info.IgnoreToggle.IsOn) SetIgnore(_type, true);
        base.TriggerEvent();
    }

    /// <summary>Answering No runs no callback.</summary>
    protected override void TriggerEventYN(bool isYes)
    {
        // Yes runs the plain callback, since Show here takes no yes-or-no callback.
        if (isYes) TriggerEvent();
        else callback = null;
    }

    /// <summary>
    /// Runs each time the base class shows a box, so a tick does not carry over to the next
    /// question.
    /// </summary>
    protected override void RevertInfo()
    {
        base.RevertInfo();
        Info.IgnoreToggle.SetWithoutNotify(false);
    }
}
