/*
 * Lets a member with the right to do so edit the alliance notice, with a running character count,
 * and sends it after local checks.
 */
namespace Banners;

/// <summary>Editing the notice that all members see.</summary>
public sealed class UI_AllianceSetNotice : UI_HalfScreenWindow
{
    public UIInput m_InputField = null!;
    public UIText m_Desc = null!;

    AllianceState as_ = null!;

    void OnOpen()
    {
        if (this.EnterAlliance() is not { } alliance) return;
        as_ = alliance;
        m_InputField.text = alliance.noticeContent;
        m_InputField.input.Change.Add(_ => ShowCount());
        // The text was set before the handler was added, so the first count needs its own call.
        ShowCount();
    }

    void ShowCount() => m_Desc.format("ui_alliance_setNotice_contentLimitNum", m_InputField.count, m_InputField.maxvalue);

    public void OnButtonPosted()
    {
        // Length, emptiness and the right to edit are checked in this order, and the first failure
        // alone is reported.
        if (m_InputField.isBeyond) UIDlgMgr.messageBox(null, "ui_failTips_setAlllianceNotice_tooLong");
        else if (m_InputField.text == "") UIDlgMgr.messageBox(null, "ui_failTips_setAlllianceNotice_invalidName");
        else if (!as_.canChgDesc) UIDlgMgr.showMessage("ui_alliance_notice_tip_cantSet");
        else this.Request((Action<cs_error> answer) => as_.chgDesc(m_InputField.text, answer), close);
    }
}
