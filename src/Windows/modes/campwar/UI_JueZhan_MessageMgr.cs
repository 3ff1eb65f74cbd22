namespace Banners;

/// <summary>The news ticker of the camp war's map: rows rise through a small view, and each march sends a marker over the map.</summary>
public sealed class UI_JueZhan_MessageMgr : UiComponent
{
    const int Win_maxMsgNum = 10, Win_showMsgNum = 4, MaxMarkers = 50;
    const float Win_speedMsgGrid = 50, jinjunEffWaitTime = 0.3f;

    /// <summary>At scroll offset 0 the list starts just below the visible area.</summary>
    public Rect m_msgGrid = null!;

    public UI_JueZhan_MessageObj m_msgObj = null!;
    public UI_JueZhan_JinJunEffObj m_marker = null!;
    public SceneObject m_jinJunPare = null!;

    readonly Queue<cs_jueZhan_msg> msgPreparingQue = [];
    readonly Queue<UI_JueZhan_MessageObj> msgShowQue = [];
    readonly Stack<UI_JueZhan_MessageObj> spareRows_ = [];

    /// <summary>All that were ever needed; a hidden one is free.</summary>
    readonly List<UI_JueZhan_JinJunEffObj> markers_ = [];

    double nextMarkerTime_;

    float RowHeight => m_msgObj.Rect.Height;
    float ScrollOffset { get => m_msgGrid.AnchoredPosition.Y; set => m_msgGrid.AnchoredPosition = m_msgGrid.AnchoredPosition with { Y = value }; }

    public void Init(JueZhanState jzsta) => Follow(jzsta, war => ref war.msgUpdate, msg =>
    {
        // Only members of a camp get the news, and only while they look.
        if (!Object.IsActiveInHierarchy || !jzsta.isOpen || !GameMgr.inst.playerState.jueZhanPlayer.isJoinedCamp) return;
        msgPreparingQue.Enqueue(msg);
        ShowJinJunEffect(msg);
    });

    protected override void Disabled()
    {
        msgPreparingQue.Clear();
        while (msgShowQue.Count > 0) GiveBackTheMessage();
        ScrollOffset = 0;
    }

    /// <summary>The list rises until its last row is in view; a row that has left at the top is taken away.</summary>
    protected override void Update()
    {
        if (Client.Current.Log.IsDebug) CheckDeveloperKeys();
        if (msgShowQue.Count < Win_maxMsgNum && msgPreparingQue.TryDequeue(out var msg)) ShowTheMessage(msg);
        ScrollOffset = Math.Min(ScrollOffset + Win_speedMsgGrid * World.Clock.Delta, msgShowQue.Count * RowHeight);
        if (ScrollOffset < (Win_showMsgNum + 1) * RowHeight) return;
        GiveBackTheMessage();
        ScrollOffset -= RowHeight;
    }

    /// <summary>F10 shows a test row, F11 a test marker on a random route.</summary>
    void CheckDeveloperKeys()
    {
        if (World.Input.IsPressed(Key.F10))
        {
            Log.Message("手动，发送消息！");
            msgPreparingQue.Enqueue(TestMessage(E_g_jueZhan_msg.jueZhan_msg_beatPlayer));
        }
        if (World.Input.IsPressed(Key.F11)) ShowJinJunEffect(TestMessage(E_g_jueZhan_msg.juezhan_msg_jinJun));
    }

    static cs_jueZhan_msg TestMessage(E_g_jueZhan_msg kind) => new()
    {
        type = (byte)kind,
        battlefield_id = (byte)Client.Current.Random.Next(1, 4),
        camp_id = (byte)Client.Current.Random.Next(1, 3),
        player_id = new() { role_id = 2 },
        rival_id = new() { role_id = 3 },
    };

    void ShowTheMessage(cs_jueZhan_msg msg)
    {
        var row = spareRows_.TryPop(out var spare) ? spare : m_msgObj.Copy(m_msgGrid.Object);
        row.Object.IsActive = true;
        row.Object.MoveLast();
        row.Init(msg);
        msgShowQue.Enqueue(row);
    }

    void GiveBackTheMessage()
    {
        var row = msgShowQue.Dequeue();
        row.Object.IsActive = false;
        spareRows_.Push(row);
    }

    void ShowJinJunEffect(cs_jueZhan_msg msg)
    {
        if (msg.type != (byte)E_g_jueZhan_msg.juezhan_msg_jinJun || World.Clock.RealTime < nextMarkerTime_ || !UI_JueZhan_JinJunEffObj.HasRoute(msg)) return;
        var marker = markers_.Find(m => !m.Object.IsActive);
        if (marker == null && markers_.Count == MaxMarkers) return;
        if (marker == null) markers_.Add(marker = m_marker.Copy(m_jinJunPare));
        nextMarkerTime_ = World.Clock.RealTime + jinjunEffWaitTime;
        marker.PlayMove(msg);
    }
}
