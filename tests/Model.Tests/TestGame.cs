/*
 * Lets tests run the game's model on its own. The constructor enters a client scope and registers
 * this object as the GameMgr, and Dispose leaves the scope again. Login creates the player,
 * netRequest stores what the game asks the server, and Pass moves the time. Nothing is answered or
 * advanced by itself: the test calls Answer on a stored request and passes time when it needs to.
 * TestUi, held in Ui, collects what would be shown.
 */
namespace Banners;

/// <summary>A client with a few table rows, no server and no windows. Requests and UI calls are recorded and answered by the test.</summary>
sealed class TestGame : GameMgr, IDisposable
{
    public const uint Now = 1_500_000_000;

    readonly ManualTime time_;
    readonly Client client_;
    readonly Client.Scope scope_;

    public readonly List<Sent> Requests = [];
    public readonly List<string> Lines = [];
    public readonly TestUi Ui = new();

    public sealed record Sent(cs_request_type Type, IRecord? Param, Action<cs_error, IRecord?> Answer);

    public TestGame(TimeZoneInfo? zone = null)
    {
        time_ = new(zone ?? TimeZoneInfo.Utc);
        client_ = new Client(time_, 1);
        // Plain messages are left out, so an empty Lines means that nothing worse was logged.
        client_.Log.Written += (text, _, kind) => { if (kind is not LogKind.Message) Lines.Add($"{kind}: {text}"); };
        // The scope must be entered before a test uses Client.Current.
        scope_ = client_.Enter();
        client_.Set<GameMgr>(this);
        ui = Ui;
        Localization.loc_text = loc_text_k;
        for (byte level = 1; level <= 60; level++)
            g_player_level_k.Add(level, new g_player_level { level = level, need_exp = level * 100u, hero_cnt = 9, hero_cost_max = 90 });
        for (byte level = 0; level <= 15; level++) g_vip_k.Add(level, new g_vip { level = level });
    }

    /// <summary>A new login; the record is one of a player of level 10 unless the test changes it.</summary>
    public PlayerState Login(Action<cs_player_state>? edit = null)
    {
        var record = new cs_player_state
        {
            server_ts = Now, player_id = 7,
            player_info = new() { id = 7, name = "Lin", role_id = 1, level = 10 },
            daily_appointed = { timer = { ts = Now, dur = 3600 } },
            daily_calendar = { timer = { ts = Now, dur = 3600 } },
        };
        // The edit runs last and can replace any of the defaults above.
        edit?.Invoke(record);
        // Encoding and decoding the record gives the player a copy in the form a server would
        // send, so the test's own objects are not shared with it.
        return playerState = new PlayerState(this, OverTheWire(record));
    }

    static cs_player_state OverTheWire(cs_player_state record)
    {
        byte[] bytes = record.ToBytes();
        var read = new cs_player_state();
        Assert.True(read.deserialize(new RecordReader(bytes, 0, bytes.Length)));
        return read;
    }

    public void Set(E_g_global_var id, int value) => g_global_var_k[(ushort)id] = new g_global_var { id = (ushort)id, val_int = value };

    public void Pass(double seconds)
    {
        // The timestamp source and the client's clock must move by the same amount, or time
        // measured through one would disagree with the other.
        time_.Passed += TimeSpan.FromSeconds(seconds);
        client_.Clock.Advance(seconds);
    }

    public override void netRequest<T>(cs_request_type type, IRecord? param, Action<cs_error, T?>? callback) where T : class =>
        Requests.Add(new(type, param, (error, reply) => callback?.Invoke(error, (T?)reply)));

    /// <summary>Returns the only request sent since the last call, with its parameter.</summary>
    public Sent TakeRequest(cs_request_type type)
    {
        var sent = Assert.Single(Requests);
        Requests.Clear();
        Assert.Equal(type, sent.Type);
        return sent;
    }

    public void Dispose() => scope_.Dispose();

    /// <summary>The date stands still.</summary>
    sealed class ManualTime(TimeZoneInfo zone) : TimeProvider
    {
        public TimeSpan Passed;

        public override TimeZoneInfo LocalTimeZone => zone;
        public override DateTimeOffset GetUtcNow() => DateTimeOffset.FromUnixTimeSeconds(Now);
        /// <summary>
        /// With this frequency a timestamp is a count of ticks, so Passed needs no conversion: 0.05
        /// seconds are 500,000.
        /// </summary>
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;
        public override long GetTimestamp() => Passed.Ticks;
    }
}

/// <summary>Records UI calls, and gives the same answer to every question.</summary>
sealed class TestUi : NoGameUi
{
    public readonly List<UISceneEvent> Town = [];
    public readonly List<string> Shown = [];
    public OpenData? Param;
    public Uri? Page;
    /// <summary>
    /// Goes up with showWaiting and down with hideWaiting, so 0 means that the calls are balanced.
    /// </summary>
    public int Waiting;
    public bool Answer = true;

    public override bool isReady => true;

    public override void open(string window, OpenData? openData = null)
    {
        Shown.Add(window);
        Param = openData;
    }

    public override void showMessage(string content, bool translate = true, params object[] args) => Shown.Add(content);

    public override void messageBox(Action? callback, string content, bool isLoc = true, params object[] args)
    {
        Shown.Add(content);
        // Confirmed at once, whatever Answer says; that field decides for messageBoxWithIgnore.
        callback?.Invoke();
    }

    public override void messageBoxWithIgnore(Action callback, DlgTypeWithIgnore type, string content,
        bool translate = true, bool isYN = true, params object[] args)
    {
        Shown.Add(content);
        if (Answer) callback();
    }

    public override void showWaiting(bool isDelay = false, float delayTime = 0) => Waiting++;
    public override void hideWaiting() => Waiting--;
    public override void openWebPage(Uri page) => Page = page;
    public override void UISceneEvent_add(UISceneEventType type, object? param = null) => Town.Add(new(type, param));
    /// <summary>
    /// Really removes the entries, so Town shows what is still queued and not all that was ever
    /// added.
    /// </summary>
    public override void UISceneEvent_removeAll(Predicate<UISceneEvent> match) => Town.RemoveAll(match);
}
