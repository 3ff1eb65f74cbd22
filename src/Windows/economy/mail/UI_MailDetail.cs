namespace Banners;

/// <summary>The selected mail. Showing it marks it read.</summary>
public sealed class UI_MailDetail : UiComponent
{
    public SceneObject bodyPanel = null!, delBtn = null!, getBtn = null!, attachments = null!, itemGrid = null!;
    public UIItem itemModel = null!;
    public UIText sender = null!, sendTime = null!, title = null!, letter = null!;

    Mail? mail;

    public void OnShow(Mail? shown)
    {
        UnfollowAll();
        mail = shown;
        bodyPanel.IsActive = shown is not null;
        if (shown is null) return;
        Follow(shown, m => ref m.eventUpdateMail, Redraw);
        Redraw(shown);
        if (!shown.isRead) this.Await<cs_error>(shown.isGloblal ? shown.readGlobalMail : shown.setRead, static _ => { });
    }

    void Redraw(Mail shown)
    {
        title.format(shown.title, shown.isLoc);
        sender.format(shown.addressor, shown.isLoc);
        letter.format(shown.content, shown.isLoc, shown.isLoc ? [.. shown.values.Select(v => v.is_loc ? StringUtil.ToLocal(v.value) : v.value)] : []);
        getBtn.IsActive = attachments.IsActive = shown.isHave;
        delBtn.IsActive = shown.canDelete is Mail.E_CanDelete.OK;
        itemGrid.DestroyChildren();
        foreach (var reward in RwdUtil.ToListingRwd(shown.accessorys, true, true)) itemModel.Copy(itemGrid, isActive: true).InitByReward(reward);
    }

    protected override void Update()
    {
        if (mail is not null) sendTime.PlainText = mail.timestamp.passedStr;
    }

    public void OnGet()
    {
        if (mail is null) return;
        Action<Action<cs_error, cs_rewards?>> take = mail.isGloblal ? mail.getGlobalMailAccessories : mail.getAllAccessory;
        this.Request(take, UI_Loot.ShowWithFade);
    }

    public void OnDel()
    {
        if (mail is not { } asked) return;
        Action<Action<bool>> delete = asked.isGloblal ? asked.deleteGlobalMail : asked.delete;
        UIDlgMgr.Confirm("ui_mail_OnDelete", () => this.Request(delete));
    }
}
