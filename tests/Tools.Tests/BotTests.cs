/*
 * Plays a simulated server full of bots and checks their levels, line-ups, alliances, names,
 * delayed work and battles. xUnit makes a new instance for each test, so no test sees the clock,
 * disk or bots of another. A test moves the simulated time or kills and starts the server, then
 * looks at the result through `Infos` or inside `Do`. When a test ends, `Dispose` also fails it if
 * the simulation has collected errors.
 */
using Banners.Server;

namespace Banners.Tools;

public sealed class BotTests : IDisposable
{
    const int Day = 24 * 3600;

    readonly Simulation simulation_ = new(1, CompiledContent.Resources(), hasBots: true);

    public void Dispose()
    {
        // The errors are read after the simulation is disposed, so that those collected during its
        // shutdown count too.
        simulation_.Dispose();
        Assert.Empty(simulation_.Errors);
    }

    /// <summary>
    /// Looked up at each use and not kept in a field, because tests kill and start the server in
    /// between.
    /// </summary>
    GameServer Server => simulation_.Server;

    /// <summary>
    /// Each use builds a new list of copies in the order of `Bots.All`. A list taken earlier
    /// therefore keeps its old values while the bots go on.
    /// </summary>
    List<cs_player_id> Infos => [.. Server.Bots.All.Select(b => StateChanges.Copy(b.Peek.State.player_info))];

    /// <summary>
    /// Runs the work as a request inside the server's client, which stays entered until the request
    /// has ended. A refusal comes back as the returned error, so a caller that expects one has to
    /// look at it.
    /// </summary>
    cs_error Do(Action work)
    {
        using var _ = Server.Client.Enter();
        return Server.Do(work);
    }

    [Fact]
    public void Bots_span_the_levels_with_full_valid_line_ups_of_about_the_expected_power()
    {
        Assert.Equal((60, 5, 45), (Infos.Count, Infos[0].level, Infos[^1].level));
        Do(() => Assert.All(Server.Bots.All, bot =>
        {
            var model = bot.Model();
            Assert.True(model.ValidBA(model.BAOffensive!));
            // One hero may be missing from the line-up: with a `heroCnt` of 5, both 4 and 5 pass.
            Assert.InRange(model.OnLegionHeros.Count(), model.heroCnt - 1, model.heroCnt);
            // The cast keeps the fraction. Where the table has a power of 1000 for the level, 500
            // to 2500 passes.
            Assert.InRange(model.playerInfo.power / (double)Server.Tables.g_robot_level_k[model.playerInfo.level].power, 0.5, 2.5);
        }));
    }

    [Fact]
    public void Days_without_the_server_are_caught_up_at_the_start_and_daily_work_is_done_once()
    {
        var before = Infos;
        simulation_.KillServer();
        simulation_.Time.Advance(9 * Day);
        simulation_.StartServer();
        // Bots are paired by position, so the restart must keep their order. Nine days are worth
        // exactly three levels: a bot of level 5 has to come back with 8.
        Assert.All(Infos.Zip(before), bot => Assert.True(bot.First.level == bot.Second.level + 3 && bot.First.power > bot.Second.power));

        Server.Bots.CatchUp();
        Assert.Equal((60, 0), Server.Bots.Schedule.Counts["Bots.Visit"]);
        simulation_.KillServer();
        simulation_.StartServer();
        simulation_.Run(10);
        // The restart falls on the same day, so the visits made before it must not be counted
        // again. Only the skipped day below brings another 60, one for each bot.
        Assert.Equal((0, 0), Server.Bots.Schedule.Counts["Bots.Visit"]);
        simulation_.Skip(Day);
        Assert.True(simulation_.Run(() => Server.Bots.Schedule.Counts["Bots.Visit"].Done == 60));
    }

    [Fact]
    public void Alliance_members_were_online_within_the_last_day()
    {
        simulation_.Time.Advance(9 * Day);
        Do(() =>
        {
            var members = Alliances.All(Server).SelectMany(a => a.members).Where(m => !m.is_online).ToList();
            // `Assert.All` passes on an empty list, so without this line the test could succeed
            // with nobody offline.
            Assert.NotEmpty(members);
            Assert.All(members, m => Assert.InRange(m.offline_ts, Server.Now - Day, Server.Now));
        });
    }

    [Fact]
    public void Some_members_of_each_alliance_are_online_at_every_hour()
    {
        for (int hour = 0; hour < 24; hour++)
        {
            // Of 10 members, 3 to 8 must be online. An alliance without members would give 0 /
            // 0.0, which is NaN and fails the range.
            Do(() => Assert.All(Alliances.All(Server), a => Assert.InRange(a.members.Count(m => m.is_online) / (double)a.members.Count, 0.3, 0.8)));
            simulation_.Time.Advance(3600);
        }
    }

    [Fact]
    public void Who_acts_outside_his_hours_is_online_for_some_minutes_but_the_daily_round_brings_nobody()
    {
        simulation_.Skip(Day);
        cs_alliance_mb member = null!;
        // `First` throws if nobody is offline, so the test can't go on with a member who is online
        // already.
        Do(() => member = Alliances.All(Server).SelectMany(a => a.members).First(m => !m.is_online));
        uint id = member.player_id.id;
        Assert.Equal(Server.Now, member.offline_ts);

        uint acted = Server.Now;
        var line = new cs_chat_msg { param = (uint)cs_groupchat_channel.union, content = "Hello" };
        Assert.Equal(cs_error.ok, Do(() => Server.Player(id).Request(cs_request_type.send_groupchat, line)));
        Assert.True(Shown().is_online);
        simulation_.Time.Advance(600);
        // The list is thrown away: `ToList` only forces the walk over the alliances, which brings
        // their members up to date before `Shown` peeks at them.
        Do(() => Alliances.All(Server).ToList());
        Assert.False(Shown().is_online);
        // With the 600 seconds from above, he must have left between 60 and 540 seconds after he
        // acted.
        Assert.InRange(Shown().offline_ts, acted + 60, Server.Now - 60);

        // Searches again at each call, as the state may have changed. `Single` also fails if the
        // player is in no alliance or in two.
        cs_alliance_mb Shown() => Membership.PeekAll(Server).SelectMany(a => a.State.members).Single(m => m.player_id.id == id);
    }

    [Fact]
    public void A_bot_whose_files_are_lost_comes_back_without_a_second_set_of_alliances()
    {
        int before = Membership.PeekAll(Server).Count();
        uint last = Server.Bots.All[^1].Id;
        // Unsaved files have to reach the disk before the server is killed, or there might be
        // nothing to remove.
        simulation_.Disk.FlushAll();
        simulation_.KillServer();
        // The backup has to go too, or the bot would not be lost. `Remove` returns false for a
        // missing path, so the test can't pass without having removed both.
        foreach (string end in (string[])[".json", ".json.bak"]) Assert.True(simulation_.Disk.Files.Remove($"players/{last}{end}"));
        simulation_.StartServer();
        Assert.Equal(last, Server.Bots.All[^1].Id);
        Assert.Equal(before, Membership.PeekAll(Server).Count());
    }

    [Fact]
    public void Bot_names_follow_the_language_and_are_reserved_in_both()
    {
        string chinese = Infos[0].name;
        Do(() => Localization.lang = Localization.Lang.English);
        // Starting the bots again under the other language renames the 60 that exist and adds no
        // players.
        Server.Bots.Start();
        Assert.All(Infos, bot => Assert.True(bot.name.All(char.IsAsciiLetter)));
        Assert.Equal(60, Server.Players.Count());
        // The name was read before the switch to English, so no bot bears it now, yet a new player
        // must not get it.
        Assert.Equal(cs_error.player_name_duplicate, Do(() =>
            NewPlayer.Make(Server, new() { userid = "lin" }).Request(cs_request_type.create_role, new cs_create_role { name = chinese, role_id = 1 })));
    }

    [Fact]
    public void Delayed_work_waits_for_its_time_and_is_dropped_with_a_refused_request()
    {
        List<string> done = [];
        Do(() => Server.After(2, () => done.Add("kept")));
        Do(() =>
        {
            Server.After(1, () => done.Add("dropped"));
            // The refusal comes after the work was queued, and still has to take it away.
            Refusal.If(true);
        });
        // At 1.8 the work queued for 1 would have run if it had been kept, while that for 2 is not
        // due yet. The list must be empty for both reasons.
        simulation_.Run(1.8);
        Assert.Empty(done);
        simulation_.Run(5);
        Assert.Equal(["kept"], done);
    }

    [Fact]
    public void A_battle_fought_over_many_steps_ends_as_one_fought_at_once()
    {
        cs_battle_result? immediately = null, inSteps = null;
        Do(() =>
        {
            var setup = BattleSetup.Make(Server.Tables.g_battle_k.Values.First(b => b.type == (byte)E_g_battle_type.pvp), E_g_battle_type.pvp, Server.Random);
            setup.off_player = Side(Server.Bots.All[50].Model());
            setup.def_player = Side(Server.Bots.All[10].Model());
            // Both ways get the same setup, including what was drawn from the server's random
            // numbers, so any difference in the results comes from the way of fighting.
            immediately = Server.Tables.Replay(new() { bf_info = setup });
            Server.Fight(setup, result => inSteps = result);
        });
        simulation_.Step();
        simulation_.Step();
        // Shows that the fight really is spread out: after two steps the callback has not been
        // called.
        Assert.Null(inSteps);
        Assert.True(simulation_.Run(() => inSteps is { }));
        Assert.Equal(cs_battle_result_type.off_win, inSteps!.type);
        Assert.True(StateChanges.Same(immediately!, inSteps));

        static cs_battle_player_info Side(PlayerState model) => BattleSetup.PlayerSide(model, model.BAOffensive!);
    }
}
