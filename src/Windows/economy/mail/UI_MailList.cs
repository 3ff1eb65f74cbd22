namespace Banners;

/// <summary>The mail tab of the social window: the list, newest on top, and the selected mail beside it.</summary>
public sealed class UI_MailList : UiComponent
{
    public UI_MailDetail detail = null!;
    public UI_MailList_Item itemModel = null!;
    public SceneObject nullPanel = null!;
    public ToggleGroup mailList = null!;
    public UIComButton getAllBtn = null!;

    /// <summary>In the order of their arrival.</summary>
    readonly OrderedDictionary<Mail, UI_MailList_Item> mails = [];

    static Mails Mailbox => GameMgr.inst.playerState.mails;

    protected override void Started()
    {
        Follow(Mailbox, m => ref m.eventNewMail, OnNewMail);
        Follow(Mailbox, m => ref m.eventDeleteMails, DelMail);
        foreach (var mail in Mailbox.mails.Values.Concat(Mailbox.globalMails.Values).Where(m => !m.timer.isTimeout).OrderBy(m => m.timestamp.startTs))
            AddMail(mail);
        ShowTop();
    }

    void OnNewMail(Mail mail)
    {
        AddMail(mail);
        if (mails.Count == 1) ShowTop();
    }

    void AddMail(Mail mail)
    {
        var item = mails[mail] = itemModel.Copy(mailList.Object, isActive: true);
        item.Object.MoveFirst();
        item.toggleBtn.Group = mailList;
        item.Initialize(mail, detail);
    }

    void DelMail(Mail mail)
    {
        if (mails.Remove(mail, out var item)) item.Object.Destroy();
        ShowTop();
    }

    void ShowTop()
    {
        nullPanel.IsActive = mails.Count == 0;
        if (mails.Count == 0) detail.OnShow(null);
        else mails.GetAt(mails.Count - 1).Value.toggleBtn.IsOn = true;
    }

    static bool HasAttachments => Mailbox.canGetAllAccessory is Mails.E_CanGetAllAccessory.OK;

    protected override void Update() => getAllBtn.ChangeState(HasAttachments);

    public void OnButtonGetAll()
    {
        if (HasAttachments) this.Request<cs_rewards>(Mailbox.getAllMail, UI_Loot.ShowWithFade);
    }
}

public sealed class UI_MailList_Item : UiComponent
{
    public Toggle toggleBtn = null!;
    public UIText title = null!, sendTime = null!;
    public SceneObject read = null!, package = null!;

    Mail? mail;

    public void Initialize(Mail shown, UI_MailDetail detail)
    {
        mail = shown;
        toggleBtn.Change.Add(isOn =>
        {
            if (isOn) detail.OnShow(shown);
        });
        Follow(shown, m => ref m.eventUpdateMail, Redraw);
        Redraw(shown);
    }

    void Redraw(Mail shown)
    {
        title.format(shown.title, shown.isLoc);
        read.IsActive = !shown.isRead;
        package.IsActive = shown.isHave;
    }

    protected override void Update() => sendTime.PlainText = mail?.timestamp.passedStr ?? "";
}
