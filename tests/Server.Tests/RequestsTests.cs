namespace Banners.Server;

public sealed class RequestsTests
{
    /// <summary>A window waits for every answer, so there must be one.</summary>
    [Fact]
    public void EveryRequestIsAnswered()
    {
        using var rehearsal = new Simulation(1, SampleTables.Folder);
        var player = rehearsal.Join("lin");
        player.LogIn();
        Assert.True(rehearsal.Run(() => player.Place != ""));
        var answers = new Dictionary<cs_request_type, cs_error>();
        player.Do(() =>
        {
            foreach (var type in Enum.GetValues<cs_request_type>())
                player.Game.netRequest(type, Handlers.For(type)?.ParamType is { } param ? Records.Create(param) : null,
                    (cs_error error) => answers[type] = error);
        });
        Assert.True(rehearsal.Run(() => answers.Count == Enum.GetValues<cs_request_type>().Length), $"{answers.Count} answers");
        Assert.All(answers, a => Assert.True(Handlers.For(a.Key) is { } || a.Value is cs_error.function_not_open));
        Assert.True(rehearsal.Exceptions.Count == 0, string.Join("\n", rehearsal.Exceptions));
    }

    /// <summary>A refused request's changes are rolled back, and nothing is pushed.</summary>
    [Fact]
    public void ARefusalLeavesNoTrace()
    {
        using var rehearsal = new Simulation(1, SampleTables.Folder);
        var player = rehearsal.Join("lin");
        player.LogIn();
        Assert.True(rehearsal.Run(() => player.Place != ""));
        uint before = player.Game.playerState.playerMoney;
        using (rehearsal.Server.Client.Enter())
        {
            var mine = rehearsal.Server.Player(player.Game.playerState.playerId);
            Assert.Equal(cs_error.not_have_hero, rehearsal.Server.Do(() =>
            {
                mine.Pay(E_g_res_type.money, 100);
                Refusal.If(true, cs_error.not_have_hero);
            }));
            Assert.Equal(cs_error.invalid_xxx, rehearsal.Server.Do(() => mine.Pay(E_g_res_type.money, 1_000_000_000)));
            Assert.Equal(before, mine.State.money);
            rehearsal.Server.Do(() => mine.Pay(E_g_res_type.money, 30));
        }
        Assert.True(rehearsal.Run(() => player.Game.playerState.playerMoney == before - 30));
    }
}
