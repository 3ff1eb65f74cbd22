using Banners.Server;

namespace Banners.Tools;

/// <summary>Test shortcuts: change records on the server, skip the login screens, move the clock.</summary>
public sealed partial class Playtest
{
    readonly List<Playtest> guests_ = [];

    /// <summary>The requests that the server has granted to a client, in order and with repeats.</summary>
    public IReadOnlyCollection<cs_request_type> GrantedRequests => Simulated.Granted;

    internal void EnterAsSample(Action<Player>? arrange, string? name = null) => Enter((server, account) =>
    {
        var player = SamplePlayer.Make(server, account, name ?? SamplePlayer.Name(IsEnglish));
        arrange?.Invoke(player);
    });

    /// <summary>Logs in with an account that is made on the server.</summary>
    internal void Enter(Action<GameServer, string> makeAccount)
    {
        Simulated.OnServer(server => makeAccount(server, host_.Account));
        ThrowErrors();
        EnterTown();

        // The only forced guide whose state is stored on the device instead of the server.
        Do(() => SettingUtil.Set("SkillUpDate" + Model.playerId, 1));
    }

    /// <summary>Restarts the client straight into the town, for state that only a login sends.</summary>
    public void Relogin()
    {
        Stop();
        EnterTown();
    }

    void EnterTown()
    {
        Simulated.StartAndLogIn();
        Attach();
        Robot.WaitUntil(() => GameMgr.inst.scenes.isMainUILoaded, "town");
        Settle();
    }

    /// <summary>
    /// A second sample player with his own client, on the same server; both are stepped whenever either waits. Read his singletons inside his <see cref="Do"/>.
    /// </summary>
    public Playtest Join(string name, Action<Player>? arrange = null)
    {
        var guest = new Playtest(Simulated.Join(name), options_ with { Shots = null }, this);
        guests_.Add(guest);
        guest.EnterAsSample(arrange, name);
        guest.scope_!.Value.Dispose();
        guest.scope_ = null;
        return guest;
    }

    /// <summary>Runs code as this client.</summary>
    public void Do(Action action)
    {
        using var _ = World.Client.Enter();
        action();
    }

    /// <summary>Changes the player on the server, as a handler would, and waits until the pushes have arrived.</summary>
    public void OnServer(Action<Player> work)
    {
        WithPlayer(work);
        Robot.Wait(0.2);
        for (int i = 0; i < 20 && host_ is SimulatedHost { Simulation.Network.HasUnread: true }; i++) Robot.Wait(0.05);
    }

    /// <summary>Reads something on the server; no time passes.</summary>
    public T FromServer<T>(Func<Player, T> read)
    {
        T result = default!;
        WithPlayer(player => result = read(player));
        return result;
    }

    void WithPlayer(Action<Player> work)
    {
        host_.OnServer(server => work(server.Player(server.Accounts.ByUser[host_.Account])));
        ThrowErrors();
    }

    /// <summary>Moves the clocks of the server and the clients in one jump; the player stays online.</summary>
    public void Skip(TimeSpan time)
    {
        Settle();
        Simulated.Skip(time.TotalSeconds);
        Robot.Wait(1.1);
    }

    /// <summary>The computer sleeps: dates and the server's time move on, and no frame passes.</summary>
    public void Sleep(TimeSpan time) => Simulation.Time.Advance(time.TotalSeconds);

    /// <summary>Moves the clock to the next time that it shows this hour: 0 is the coming midnight.</summary>
    public void SkipTo(double hour, DayOfWeek? day = null)
    {
        var now = Simulation.Time.GetUtcNow().UtcDateTime;
        var then = now.Date.AddHours(hour);
        while (then <= now || day is not null && then.DayOfWeek != day) then = then.AddDays(1);
        Skip(then - now);
    }
}
