namespace Banners;

/// <summary>The world's or the alliance's messages. Scrolling up locks the list: it then counts new messages instead of following them.</summary>
public sealed class UI_GroupChat_NormalMsgs : UI_PlayerMsgs
{
    /// <summary>Scroll positions, 0 being the newest message. Between the two the lock stays as it is.</summary>
    const float UnlockAt = 0.005f, LockAt = 0.05f;

    public Toggle LockToggle = null!;
    public SceneObject UnreadPne = null!;
    public UIText UnreadNumText = null!;

    uint _unReadNum;

    protected override bool IsFollowing => !LockToggle.IsOn;

    bool IsLockValid => View.Content!.Height > View.Rect.Height;

    protected override void Created() => View.Scroll.Add(OnScroll);

    public override void Initialize(ChatType type)
    {
        base.Initialize(type);
        LockToggle.SetWithoutNotify(false);
        SetUnread(0);
    }

    public override void AddMsg(SocialMsg msg)
    {
        base.AddMsg(msg);
        if (LockToggle.IsOn && IsLockValid) SetUnread(_unReadNum + 1);
    }

    void OnScroll(Vector2 position)
    {
        if (!IsLockValid) return;
        if (position.Y <= UnlockAt) LockToggle.IsOn = false;
        else if (position.Y >= LockAt) LockToggle.IsOn = true;
    }

    public void ToggleLock(bool isLocked)
    {
        if (!isLocked) GotoUnread();
    }

    public void GotoUnread()
    {
        LockToggle.SetWithoutNotify(false);
        View.StopMotion();
        View.PositionY = 0;
        SetUnread(0);
    }

    void SetUnread(uint count)
    {
        _unReadNum = count;
        UnreadPne.IsActive = count != 0;
        if (count != 0) UnreadNumText.format("ui_groupchat_unreadtips", count);
    }
}
