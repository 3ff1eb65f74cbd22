/*
 * Keeps a strip of at most cacheNum chat lines, oldest first, which the player can extend and
 * shrink. Refill builds it from the cached group messages at the start and again whenever group
 * chat is initialised; in between, the two receive events add single lines. A message must pass
 * IsListed before GetMsg finds it a view, and _caches holds the views in the same order as the
 * grid.
 */
namespace Banners;

/// <summary>The chat strip of the town: the last lines of the channels that the settings choose.</summary>
public sealed class UI_ChatBrief : UiComponent
{
    const int cacheNum = 30;
    const double ExtendTime = 0.2;

    public UI_Chat_Msg MsgCell = null!;
    public SceneObject grid = null!, btnextend = null!;

    /// <summary>The buttons above the strip, which make room while it is extended.</summary>
    public SceneObject TipsButtonPne = null!;
    public Vector2 extendSize;

    readonly Queue<UI_Chat_Msg> _caches = [];
    Vector2 defaultSize;
    bool _extended;

    protected override void Started()
    {
        // Taken before the strip can be extended, as this is the size it shrinks back to.
        defaultSize = Rect.Size;
        var social = GameMgr.inst.playerState.SocialState;
        Refill();
        Follow(social, s => ref s.OnGroupChatInit, Refill);
        Follow<SocialState, Action<SocialCastMsg>>(social, s => ref s.OnGroupChatReceive, OnMessage);
        Follow<SocialState, Action<SocialSystemMsg>>(social, s => ref s.OnWorldMsgReceive, OnMessage);
    }

    void Refill()
    {
        foreach (var line in _caches) line.Object.Destroy();
        // The views are destroyed above, so GetMsg must not get hold of them again.
        _caches.Clear();
        GameMgr.inst.playerState.SocialState.CacheManager.GetGroupCacheMsgs().ForEach(OnMessage);
    }

    /// <summary>
    /// Read anew for each message, so a changed setting counts from the next one, while lines
    /// already shown stay until a refill.
    /// </summary>
    static bool IsListed(cs_groupchat_channel channel) => SettingUtil.Get<bool>(SettingUtil.ChatBriefDisplayChannel + channel);

    void OnMessage(SocialCastMsg msg)
    {
        if (IsListed(msg.Channel)) GetMsg().InitBrief(msg);
    }

    void OnMessage(SocialSystemMsg msg)
    {
        if (IsListed(cs_groupchat_channel.system)) GetMsg().InitBrief(msg);
    }

    /// <summary>The view for the newest line: the oldest one, once there are enough.</summary>
    UI_Chat_Msg GetMsg()
    {
        var view = _caches.Count >= cacheNum ? _caches.Dequeue() : MsgCell.Copy(grid, isActive: true);
        // A reused view still stands at the top. The 31st line takes the view of the first and has
        // to move to the end.
        view.Object.SiblingIndex = grid.Children.Count - 1;
        _caches.Enqueue(view);
        return view;
    }

    public void ExtendOrShrink()
    {
        _extended = !_extended;
        // Ends a running change, so that a second tap within 0.2 seconds doesn't leave two tweens
        // pulling at the same size.
        Object.StopTweens();
        btnextend.StopTweens();
        // The buttons go at once when extending, but return only after the strip has shrunk.
        if (_extended) ShowButtons();
        Object.SizeTo(_extended ? extendSize : defaultSize, ExtendTime).Ease(_extended ? Ease.OutBack : Ease.InBack).OnDone(ShowButtons);
        btnextend.RotateTo(new(0, 0, _extended ? 180 : 0), ExtendTime, RotateMode.Full);
        grid.Rect!.AnchoredPosition = grid.Rect.AnchoredPosition with { Y = 0 };
    }

    void ShowButtons() => TipsButtonPne.IsActive = !_extended;
}
