/*
 * Builds a small world in which four players have shared rankings, a contest, an alliance and a
 * market, then deletes one player's files while the server is down. The constructor does the
 * shared part, and each test adds what it needs through Do, calls LoseMei and checks what the
 * restarted server made of the gaps. Do and LoseMei both insist that the server logs no error, so
 * a dangling reference to Mei shows up even where no result is compared.
 */
using Banners.Server;

namespace Banners.Tools;

/// <summary>Mei has taken part in everything with three others. Then her file and its backup are lost.</summary>
public sealed class LostPlayerTests : IDisposable
{
    static readonly string[] names_ = ["Lin", "Mei", "Wu", "Hua"];

    readonly Simulation simulation_ = new(1, CompiledContent.Resources());

    public LostPlayerTests()
    {
        using (simulation_.Server.Client.Enter())
            Assert.Equal(cs_error.ok, simulation_.Server.Do(() => Array.ForEach(names_, name => SamplePlayer.Make(simulation_.Server, name, name))));
        // The order matters: the players must exist before they take part, and Mei's alliance
        // before Wu can join it.
        foreach (string name in names_) TakePart(name);
        Do("Mei", mei => mei.Request(cs_request_type.alliance_create, new cs_alliance_create { name = "Reeds" }));
        Do("Wu", wu => wu.Request(cs_request_type.alliance_join, new cs_uint32 { value = Membership.PeekAll(wu.Server).Single().Id }));
        Do("Mei", mei => TradeSample.ListHero(mei, 1));
    }

    public void Dispose() => simulation_.Dispose();

    /// <summary>
    /// Ids follow the order in which the players were made: Lin has FirstId + 1 and Mei FirstId +
    /// 2.
    /// </summary>
    static uint Id(string name) => (uint)(Accounts.FirstId + 1 + Array.IndexOf(names_, name));

    cs_player_state State(string name) => simulation_.Server.Player(Id(name)).Peek.State;

    /// <summary>
    /// Runs the work on the server as this player. A refused request or a logged error fails the
    /// test at the step that caused it.
    /// </summary>
    void Do(string name, Action<Player> work)
    {
        using var _ = simulation_.Server.Client.Enter();
        Assert.Equal(cs_error.ok, simulation_.Server.Do(() => work(simulation_.Server.Player(Id(name)))));
        Assert.Empty(simulation_.Errors);
    }

    void TakePart(string name) => Do(name, player =>
    {
        // Mei gets the higher payment and the harder hit, 90,000 against 80,000 and 900 against
        // 800, so her loss leaves a gap at the top of those rankings.
        bool isBest = name == "Mei";
        PlayerEvents.Run(PlayerEvent.Minute, player);
        RivalsTests.JoinCamp(player);
        var war = CampWar.Of(player.Server);
        war.Fighters[player.Id].Field = CampWar.Fields(player.Server)[0];
        war.Count(war.Fighters[player.Id], isWon: true, points: 5);
        player.Track(TrackedAction.Payment, isBest ? 90_000 : 80_000);
        var round = WorldBossRounds.Current(player.Server);
        round.Hit(player.State.player_info, round.Current()!.id, isBest ? 900u : 800u, player.Server.Now);
    });

    void LoseMei(params uint[] andBots)
    {
        // Everything is written to disk before the kill, so only the files removed below are lost
        // and the others keep their progress.
        simulation_.Disk.FlushAll();
        simulation_.KillServer();
        // Remove returns false for a file that is not there, so this also proves that both the
        // file and its backup had been written.
        foreach (uint id in andBots.Append(Id("Mei")))
            Assert.True(simulation_.Disk.Files.Remove($"players/{id}.json") && simulation_.Disk.Files.Remove($"players/{id}.json.bak"));
        simulation_.StartServer();
        Assert.Empty(simulation_.Errors);
    }

    IEnumerable<string> Mails(string name) => State(name).mails.mails.Select(mail => mail.title);

    SimulatedPlayer LogIn(string name)
    {
        var client = simulation_.Join(name);
        client.LogIn();
        Assert.True(simulation_.Run(() => client.Location == "town"));
        return client;
    }

    [Fact]
    public void The_others_log_in_and_play_on_without_her()
    {
        // Takes a clash of Mei's that is still open, since the restarted server has to decide it
        // without her.
        var clash = RichManPK.Of(simulation_.Server).Clashes.Single(c => c.win == 0 && Sides(c).Contains(Id("Mei")));
        uint opponent = Sides(clash).Single(id => id != Id("Mei"));
        Do("Lin", lin =>
        {
            // The bet costs an item, so Lin is given one first. He bets on Mei's opponent, who
            // should win by her absence.
            lin.ReceiveItem(lin.Server.Tables.g_rich_man_pk_circle_k[clash.circle].bet_item_id, 1);
            lin.Request(cs_request_type.rich_man_pk_bet, new cs_rich_man_pk_bet { circle = clash.circle, bet_player_id = opponent });
            // Leaves an attack on Mei unfinished across the restart.
            ArenaLadder.Of(lin.Server).BeginAttack(lin, lin.Server.Player(Id("Mei")));
        });
        LoseMei();

        // The ranks close up, so the three who are left stand at 1, 2 and 3 in the order of their
        // names.
        Assert.Equal([1u, 2u, 3u], names_.Where(name => name != "Mei").Select(name => State(name).arena_rank.rank));
        Assert.Contains(RichManPK.Of(simulation_.Server).Clashes, c => c.circle == clash.circle && c.win == opponent);
        Assert.Contains("mail_contest_won_title", Mails("Lin"));
        var wu = LogIn("Wu");
        // Wu was only a member before. With the founder gone, he has to lead the alliance.
        Assert.Equal(Id("Wu"), wu.Game.playerState.allianceState!.chief!.cs.player_id.id);
        Do("Lin", lin =>
        {
            // These requests read the lists in which Mei stood. Most results are not compared,
            // because Do already fails on an error.
            lin.Track(TrackedAction.Payment, 10);
            lin.Request(cs_request_type.arena_rivals_refresh);
            lin.Request(cs_request_type.exchange_activity_rank, new cs_uint8 { value = 1 });
            lin.Request(cs_request_type.worldBoss_state);
            lin.Request(cs_request_type.jueZhan_ranks, new cs_jueZhan_rank_request { camp_id = CampWar.Camps(lin.Server)[0], page = 1 });
            // The hero on offer was Mei's, so the market must be empty.
            Assert.Empty(lin.Request<cs_auction_list>(cs_request_type.auction_type_of_list,
                new cs_auction_search { search_type = cs_auction_sell_type.hero, search_page_num = 1 }).auction_sells);
        });

        // A week takes the running rounds to their end, so that prizes are handed out from
        // rankings Mei had led.
        simulation_.Skip(TimeSpan.FromDays(7).TotalSeconds);
        Assert.True(simulation_.Run(() => names_.Any(name => name != "Mei" && Mails(name).Contains("mail_contest_prize_title")), 600));
        string[] prizes = ["mail_activity_rank_title", "mail_worldBoss_rank_title", "mail_juezhan_won_title"];
        // Except leaves the titles that Lin did not receive, so an empty result means that he got
        // all three.
        Assert.Empty(prizes.Except(Mails("Lin")));
        Assert.Empty(simulation_.Errors);

        static uint[] Sides(cs_rich_man_pk_clash clash) => [clash.rich_player_1.player_id.id, clash.rich_player_2.player_id.id];
    }

    [Fact]
    public void A_bot_of_her_team_can_be_lost_with_her()
    {
        const uint Bot = 1001;
        Do("Mei", mei =>
        {
            var reeds = Membership.Require(mei);
            Membership.Join(NewPlayer.Make(mei.Server, Bot, 1), reeds, E_g_alliance_rank.member);
            // The team consists of just the two who are lost, so nobody remains in it and it has
            // to disappear.
            reeds.Teams.Add(new() { team_id = 1, members = [new() { player_id = mei.Id }, new() { player_id = Bot }] });
        });
        LoseMei(Bot);
        var left = Membership.PeekAll(simulation_.Server).Single();
        Assert.Equal([Id("Wu")], left.State.members.Select(m => m.player_id.id));
        Assert.Empty(left.Teams);
    }
}
