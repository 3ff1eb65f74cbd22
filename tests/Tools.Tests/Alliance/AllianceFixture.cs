using Banners.Server;

namespace Banners.Tools;

/// <summary>A server without clients, on which "lead" has founded an alliance. Requests go straight to their handlers.</summary>
sealed class AllianceFixture : IDisposable
{
    readonly Dictionary<string, uint> ids_ = [];

    public AllianceFixture(params string[] members)
    {
        Add("lead");
        Ok("lead", cs_request_type.alliance_create, new cs_alliance_create { name = "Reeds" });
        foreach (string name in members)
        {
            Add(name);
            Ok(name, cs_request_type.alliance_join, new cs_uint32 { value = Alliance.Id });
        }
    }

    public Simulation Simulation { get; } = new(1, CompiledContent.Resources());

    /// <summary>For reading only.</summary>
    public AllianceData Alliance => Membership.PeekAll(Simulation.Server).Single();

    public cs_player_state this[string name] => Simulation.Server.Player(ids_[name]).Peek.State;

    public cs_uint32 Id(string name) => new() { value = ids_[name] };

    public void Add(string name)
    {
        using var _ = Simulation.Server.Client.Enter();
        Assert.Equal(cs_error.ok, Simulation.Server.Do(() => ids_[name] = SamplePlayer.Make(Simulation.Server, name, name).Id));
    }

    public cs_error Try(string name, Action<Player> work)
    {
        using var _ = Simulation.Server.Client.Enter();
        return Simulation.Server.Do(() => work(Simulation.Server.Player(ids_[name])));
    }

    public cs_error Send(string name, cs_request_type type, IRecord? order = null) => Try(name, player => player.Request(type, order));

    public void Do(string name, Action<Player> work) => Assert.Equal(cs_error.ok, Try(name, work));

    public void Ok(string name, cs_request_type type, IRecord? order = null) => Assert.Equal(cs_error.ok, Send(name, type, order));

    /// <summary>Advances the clock and lets the alliance catch up.</summary>
    public void Pass(TimeSpan time)
    {
        Simulation.Time.Advance(time.TotalSeconds);
        Do("lead", player => PlayerEvents.Run(PlayerEvent.Minute, player));
    }

    public void Dispose()
    {
        Assert.Empty(Simulation.Errors);
        Simulation.Dispose();
    }
}
