namespace Banners;

/// <summary>Tells a message list and its cells which layout to use.</summary>
public enum ChatType { Whisper = 0, Group = 1 }

/// <summary>A list of the last messages, oldest first. While it is hidden it only collects them, and makes its cells when it is shown.</summary>
public abstract class UI_ChatMsgs : UiComponent, IDBCSRSHandler
{
    public DBCSRS Scroller = null!;

    int MaxCacheMsgCount;
    bool isStale_;

    public List<SocialMsg> msgsData { get; } = [];

    protected ChatType chatType { get; private set; }

    protected ScrollView View => Scroller.Object.Get<ScrollView>()!;

    /// <summary>Whether new messages scroll the list to its end, unless the player is dragging it.</summary>
    protected virtual bool IsFollowing => true;

    public virtual void Initialize(ChatType type)
    {
        chatType = type;
        MaxCacheMsgCount = Math.Max(1, TableUtil.GetGlobalVarInt(E_g_global_var.local_msg));
        msgsData.Clear();
        Scroller.ResetToDefault();
        Scroller.Initialize(this);
    }

    public virtual void AddMsg(SocialMsg msg)
    {
        isStale_ |= !IsActiveAndEnabled;
        if (msgsData.Count >= MaxCacheMsgCount)
        {
            msgsData.RemoveAt(0);
            if (!isStale_) Scroller.DelCell(0);
        }
        msgsData.Add(msg);
        if (isStale_) return;
        Scroller.AddCell(msgsData.Count - 1);
        ShowPosition();
    }

    /// <summary>Adds a history, of which only the end is measured.</summary>
    public void AddMsgs(IEnumerable<SocialMsg> msgs)
    {
        foreach (var msg in msgs.TakeLast(MaxCacheMsgCount)) AddMsg(msg);
    }

    public abstract DBCSRSCV GetCellView(int index);

    /// <summary>Not in Enabled: the objects below aren't awake by then, and can't be measured.</summary>
    protected override void Update()
    {
        if (!isStale_) return;
        isStale_ = false;
        Scroller.ResetToDefault();
        for (int i = 0; i < msgsData.Count; i++) Scroller.AddCell(i);
        ShowPosition();
    }

    void ShowPosition()
    {
        if (IsFollowing && !View.IsDragged) View.PositionY = 0;
        Scroller.ProcessSwap();
    }
}

/// <summary>A list in which the player's own messages stand at the right and the others' at the left.</summary>
public abstract class UI_PlayerMsgs : UI_ChatMsgs
{
    public UI_Chat_Msg MineMsgTemplate = null!, OtherMsgTemplate = null!;

    public override DBCSRSCV GetCellView(int index)
    {
        var msg = (SocialCastMsg)msgsData[index];
        var cell = (UI_Chat_Msg)Scroller.GetCellView(msg.Sender.PlayerId == GameMgr.inst.playerState.playerId ? MineMsgTemplate : OtherMsgTemplate);
        cell.Initialize(msg, chatType);
        return cell;
    }
}

public sealed class UI_Whisper_Msgs : UI_PlayerMsgs;

public sealed class UI_GroupChat_SystemMsgs : UI_ChatMsgs
{
    public UI_Chat_Msg SystemMsgTemplate = null!;

    public override DBCSRSCV GetCellView(int index)
    {
        var cell = (UI_Chat_Msg)Scroller.GetCellView(SystemMsgTemplate);
        if (msgsData[index] is SocialSystemMsg line) cell.Initialize(line);
        else cell.InitBrief((SocialCastMsg)msgsData[index]);
        return cell;
    }
}
