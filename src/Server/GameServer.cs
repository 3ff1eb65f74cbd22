using System.Reflection;

namespace Banners.Server;

/// <summary>The single-threaded game server. The host supplies the tables, the disk and the connection listener, and calls <see cref="Step"/>.</summary>
public sealed class GameServer : IDisposable
{
    /// <summary>Links that have not logged in yet; each holds its buffers. Further ones wait in the listener's queue.</summary>
    const int MaxPendingLogins = 64;

    /// <summary>A client sends its login at once, so one that stays silent for longer makes room when others wait.</summary>
    const double SecondsOfSilence = 1;

    readonly Func<ILink?> accept_;
    readonly List<Session> sessions_ = [];
    readonly Dictionary<uint, Player> players_ = [];
    readonly List<Player> pushedTo_ = [];
    readonly WorkQueue workQueue_;
    uint minute_, lastStep_;
    long lastTimestamp_;

    /// <param name="log">Also gets what is logged about the save during construction.</param>
    public GameServer(ServerTables tables, IDisk disk, Func<ILink?> accept, TimeProvider? time = null, int? seed = null,
        Action<string, string, LogKind>? log = null)
    {
        Client = new(time, seed);
        Client.Log.Written += log;
        Started = Now;
        lastStep_ = Started;
        lastTimestamp_ = Client.Clock.Provider.GetTimestamp();
        Client.Set<GameMgr>(tables);
        Tables = tables;
        using (Client.Enter()) Localization.loc_text = tables.loc_text_k;
        Store = new(disk) { Changing = document => Power.Update(tables, document), Checking = LoginReplySize.Check };
        accept_ = accept;
        workQueue_ = new(Client.Clock);
        Bots = new(this);
        LoginSessions = new(this);
        using var _ = Client.Enter();
        Do(() => Accounts.Rebuild(this));
        Do(() => Membership.Rebuild(this));
        LostPlayers.Remove(this);
    }

    /// <summary>The server's own clock, random numbers and tables, for the models' code.</summary>
    public Client Client { get; }

    public ServerTables Tables { get; }

    public Store Store { get; }

    public Bots Bots { get; }

    public Random Random => Client.Random;

    /// <summary>Unix time in seconds, as used in all records.</summary>
    public uint Now => (uint)Client.Clock.Now.ToUnixTimeSeconds();

    /// <summary>When this server began to run.</summary>
    public uint Started { get; }

    /// <summary>The date by the server's own clock and zone.</summary>
    public DateTime Today => Client.Clock.Now.Date;

    public Accounts Accounts => Store.Get<Accounts>("accounts");

    /// <summary>The required client version; null accepts any.</summary>
    public string? Version { get; init; }

    /// <summary>Sessions granted by the entry server; lost on restart.</summary>
    public LoginSessions LoginSessions { get; }

    /// <summary>Everybody who has a name, bots too. Read them through <see cref="Player.Peek"/>.</summary>
    public IEnumerable<Player> Players => Store.Peek<Accounts>("accounts").ByName.Values.Where(Exists).Select(Player);

    /// <summary>Called with the outcome of each request that came over a link.</summary>
    public Action<cs_request_type, cs_error>? Answered { get; set; }

    /// <summary>Called for each push to a player who is online.</summary>
    public Action<cs_s_push_type>? Pushed { get; set; }

    /// <summary>The human players who are connected.</summary>
    public IEnumerable<Player> Online => players_.Values.Where(p => p.IsOnline);

    /// <summary>A file that holds no player of this id counts as none.</summary>
    public bool Exists(uint player) => $"players/{player}" is var name && Store.Exists(name) && Store.Peek<PlayerData>(name).State.player_id == player;

    /// <summary>The player of an account; null before its first login.</summary>
    public Player? PlayerOf(string user) => Store.Peek<Accounts>("accounts").ByUser.TryGetValue(user, out uint id) ? Player(id) : null;

    /// <summary>Refuses the request when there is no such player.</summary>
    public Player Player(uint id)
    {
        if (players_.TryGetValue(id, out var known)) return known;
        Refusal.Unless(Exists(id), cs_error.player_id_invalid);
        return players_[id] = new(this, id);
    }

    internal Player AddPlayer(uint id) => players_[id] = new(this, id);

    /// <summary>A feature's in-memory state, not persisted, such as player positions in the town.</summary>
    public T Memory<T>() where T : class, new() => Client.Get(() => new T());

    /// <summary>
    /// Runs the work after a delay, as its own transaction; used for a bot's answer to a player. It is dropped if the current transaction is refused, and at a
    /// restart. Capture players and ids in it, never their records.
    /// </summary>
    public void After(double seconds, Action work) => workQueue_.Add(seconds, work);

    /// <summary>
    /// Simulates a battle without orders a slice per step, so that no request waits for all of it, then passes on the result (null if it does not end) in its
    /// own transaction. It is dropped like the work of <see cref="After"/>.
    /// </summary>
    public void Fight(cs_battle_field_info setup, Action<cs_battle_result?> then)
    {
        const int FramesPerStep = 40;
        After(0, () => Continue(Tables.Begin(setup)));

        void Continue(BattleField battle)
        {
            if (HeadlessBattle.advance(battle, FramesPerStep)) After(0, () => then(battle.result));
            else After(0, () => Continue(battle));
        }
    }

    /// <summary>Does the next piece of work that is due; false when there is none.</summary>
    internal bool DoNextDue()
    {
        if (workQueue_.TakeDue() is not { } work) return false;
        Do(work);
        return true;
    }

    /// <summary>One pass over all connections. An idle pass allocates nothing, because garbage collections would stop the game's thread too.</summary>
    public void Step(double seconds)
    {
        using var _ = Client.Enter();
        Client.Clock.Advance(seconds);
        FollowDate();
        AcceptLinks();
        // Handlers may end other sessions, but only new links add any.
        foreach (var session in sessions_) session.Step();
        foreach (var session in sessions_)
            if (!session.IsConnected) session.Dispose();
        sessions_.RemoveAll(s => !s.IsConnected);
        Client.Coroutines.Step();
        if (!DoNextDue() && Bots.All.Count > 0) Bots.Schedule.Step();
        // On the full minute, so that a new day, week or month begins for everybody at the stroke of midnight.
        if (Now / 60 == minute_) return;
        minute_ = Now / 60;
        RunMinute();
    }

    void AcceptLinks()
    {
        int pending = sessions_.Count(s => s.IsLoggingIn);
        while (true)
        {
            var oldest = pending < MaxPendingLogins ? null : sessions_.Find(s => s.IsLoggingIn);
            if (oldest?.Seconds < SecondsOfSilence || accept_() is not { } link) return;
            if (oldest is null) pending++;
            else oldest.Disconnect();
            sessions_.Add(new(this, link));
        }
    }

    /// <summary>
    /// The computer's date may be changed or corrected at any time. Clients count from the time of their login, so they are made to log in again.
    /// </summary>
    void FollowDate()
    {
        double passed = Client.Clock.Provider.GetElapsedTime(lastTimestamp_).TotalSeconds;
        if (Math.Abs((double)Now - lastStep_ - passed) > FutureTimes.Tolerance)
        {
            DropConnections();
            Store.Reread();
        }
        lastStep_ = Now;
        lastTimestamp_ = Client.Clock.Provider.GetTimestamp();
    }

    void RunMinute()
    {
        foreach (var player in Online.ToList()) PlayerEvents.Commit(PlayerEvent.Minute, player);
    }

    /// <summary>Runs the work as a transaction: changes are saved first and then pushed to players. Returns the error if it was refused.</summary>
    public cs_error Do(Action work)
    {
        var error = cs_error.ok;
        try
        {
            work();
            foreach (var change in Store.Commit()) Push(change);
            workQueue_.Commit();
        }
        catch (Exception e) when (e is not DiskFailure)
        {
            workQueue_.Rollback();
            Store.Rollback();
            foreach (var player in pushedTo_) player.DropPushes();
            if (e is Refusal refusal) error = refusal.Error;
            else
            {
                Log.Exception(e);
                error = cs_error.invalid_xxx;
            }
        }
        foreach (var player in pushedTo_) player.SendPushes();
        pushedTo_.Clear();
        return error;
    }

    /// <summary>The same for a step that nobody has asked for, so that only the log can tell of its refusal.</summary>
    internal void DoStep(MethodInfo step, Action work)
    {
        if (Do(work) is not cs_error.ok and var error) Log.Error($"{step.DeclaringType!.Name}.{step.Name} has failed: {error}.");
    }

    /// <summary>The change is saved already, so a failure here must not end the transaction as refused.</summary>
    void Push(Store.Change change)
    {
        try
        {
            if (change is { Before: PlayerData before, After: PlayerData after })
                StateChanges.Push(Player(after.State.player_id), before.State, after.State);
            else if (change.After is AllianceData alliance) AllianceChanges.Push(this, (change.Before as AllianceData)?.State ?? new(), alliance.State);
        }
        catch (Exception e) when (e is not DiskFailure)
        {
            Log.Exception(e);
        }
    }

    internal void MarkHasPushes(Player player) => pushedTo_.Add(player);

    /// <summary>Closes all connections without writing to the disk, which may have failed.</summary>
    public void DropConnections()
    {
        Memory<DuelMatching>().CancelAll();
        foreach (var session in sessions_) session.Disconnect();
    }

    public void Dispose()
    {
        using var _ = Client.Enter();
        foreach (var session in sessions_)
            try
            {
                session.Dispose();
            }
            catch (DiskFailure e)
            {
                // This logout is lost, but the remaining sessions must still be closed.
                Log.Exception(e);
            }
    }
}
