/*
 * Drives simulated clients against a simulated server to check what a request may and may not
 * leave behind. Each test logs its players in and waits with simulation.Run until Location is set,
 * because answers and pushes arrive only while the simulation runs. Changes made directly on the
 * server go through Server.Do, inside the scope opened by Client.Enter, and come back as a
 * cs_error.
 */
namespace Banners.Server;

public sealed class RequestsTests
{
    /// <summary>A window waits for every answer, so there must be one.</summary>
    [Fact]
    public void Every_request_is_answered()
    {
        using var simulation = new Simulation(1, SampleTables.Folder);
        var player = simulation.Join("lin");
        player.LogIn();
        Assert.True(simulation.Run(() => player.Location != ""));
        var answers = new Dictionary<cs_request_type, cs_error>();
        player.Do(() =>
        {
            // A type without a handler, or whose handler takes no parameter, is sent with null;
            // the others get a blank record of their parameter type.
            foreach (var type in Enum.GetValues<cs_request_type>())
                player.Game.netRequest(type, Handlers.For(type)?.ParamType is { } param ? Records.Create(param) : null,
                    (cs_error error) => answers[type] = error);
        });
        // The dictionary is keyed by type, so a repeated answer to one request cannot make up for
        // a missing one.
        Assert.True(simulation.Run(() => answers.Count == Enum.GetValues<cs_request_type>().Length), $"{answers.Count} answers");
        // A blank parameter may be refused with any error, but a type without a handler must give
        // function_not_open.
        Assert.All(answers, a => Assert.True(Handlers.For(a.Key) is { } || a.Value is cs_error.function_not_open));
        Assert.True(simulation.Exceptions.Count == 0, string.Join("\n", simulation.Exceptions));
    }

    /// <summary>A refused request's changes are rolled back, and nothing is pushed.</summary>
    [Fact]
    public void A_refused_request_changes_nothing()
    {
        using var simulation = new Simulation(1, SampleTables.Folder);
        var player = simulation.Join("lin");
        player.LogIn();
        Assert.True(simulation.Run(() => player.Location != ""));
        uint before = player.Game.playerState.playerMoney;
        using (simulation.Server.Client.Enter())
        {
            var mine = simulation.Server.Player(player.Game.playerState.playerId);
            Assert.Equal(cs_error.not_have_hero, simulation.Server.Do(() =>
            {
                // The payment succeeds before the refusal, so the balance check below holds only
                // if these 100 are given back.
                mine.Pay(E_g_res_type.money, 100);
                Refusal.If(true, cs_error.not_have_hero);
            }));
            Assert.Equal(cs_error.invalid_xxx, simulation.Server.Do(() => mine.Pay(E_g_res_type.money, 1_000_000_000)));
            Assert.Equal(before, mine.State.money);
            // The one accepted change. Had the refused 100 leaked through, the client would end at
            // before - 130.
            simulation.Server.Do(() => mine.Pay(E_g_res_type.money, 30));
        }
        Assert.True(simulation.Run(() => player.Game.playerState.playerMoney == before - 30));
    }

    /// <summary>The transaction is saved by then.</summary>
    [Fact]
    public void A_push_that_fails_holds_up_neither_the_others_nor_what_was_queued()
    {
        using var simulation = new Simulation(1, SampleTables.Folder);
        var players = new[] { simulation.Join("lin"), simulation.Join("mei") };
        foreach (var player in players) player.LogIn();
        Assert.True(simulation.Run(() => players.All(p => p.Location != "")));
        uint before = players[1].Game.playerState.playerMoney;
        bool hasFailed = false, isQueuedDone = false;
        // Throws on the first push only; the flag is set before the throw so that later pushes
        // pass.
        simulation.Pushed += _ =>
        {
            if (hasFailed) return;
            hasFailed = true;
            throw new InvalidOperationException("This push fails.");
        };
        using (simulation.Server.Client.Enter())
            Assert.Equal(cs_error.ok, simulation.Server.Do(() =>
            {
                foreach (string name in (string[])["lin", "mei"]) simulation.Server.PlayerOf(name)!.Pay(E_g_res_type.money, 30);
                simulation.Server.After(0, () => isQueuedDone = true);
            }));
        Assert.True(simulation.Run(() => isQueuedDone && players[1].Game.playerState.playerMoney == before - 30));
        // The failure must be recorded, and only once.
        Assert.Single(simulation.Exceptions);
    }
}
