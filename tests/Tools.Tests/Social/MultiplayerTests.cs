/*
 * Runs clients without UI against a simulated server and checks what players do to each other:
 * alliances, a contest with bets, and friendship, whispers and blocking. Join makes a ready
 * player, Ask and Send run one client operation and return its answer, and OnServer changes server
 * state directly. Nothing moves by itself: simulated time passes only when a helper or a test runs
 * or advances the simulation. Answers are therefore read after such a run, and most state is then
 * checked in the client's own objects.
 */
using Banners.Server;

namespace Banners.Tools;

/// <summary>Interactions between players, each with his own client, on the real server with the real tables.</summary>
public sealed class MultiplayerTests : IDisposable
{
    const int Hour = 3600, Day = 24 * Hour;

    /// <summary>
    /// The test framework makes a new instance of the class for each test, so no test sees
    /// another's players.
    /// </summary>
    readonly Simulation simulation_ = new(1, CompiledContent.Resources());

    public void Dispose() => simulation_.Dispose();

    /// <summary>
    /// Logs in, creates a role and returns once the client stands in the town. The role can be
    /// created only after the login has led to some location, hence two waits. The guide is then
    /// reset, and experience and diamonds are given so that features are not held back by a new
    /// player's level or purse.
    /// </summary>
    SimulatedPlayer Join(string name)
    {
        var client = simulation_.Join(name);
        client.LogIn();
        Assert.True(simulation_.Run(() => client.Location != ""));
        client.Do(() => client.Game.playerState.createRole(name, 1, _ => client.Game.createRoleSucceed()));
        Assert.True(simulation_.Run(() => client.Location == "town"));
        OnServer(client, player =>
        {
            player.State.guide.current_index = new();
            player.ReceiveExperience(2_000_000);
            player.Receive(E_g_res_type.diamond_real, 1000);
        });
        return client;
    }

    /// <summary>
    /// Runs the work on the server's copy of the player, inside the server's own context. The extra
    /// second afterwards lets the change reach the clients before the test looks at them.
    /// </summary>
    void OnServer(SimulatedPlayer client, Action<Player> work)
    {
        using (simulation_.Server.Client.Enter())
            Assert.Equal(cs_error.ok, simulation_.Server.Do(() => work(simulation_.Server.Player(client.Game.playerState.playerId))));
        simulation_.Run(1);
    }

    /// <summary>Runs the operation in the client and waits for its callback.</summary>
    T Ask<T>(SimulatedPlayer client, Action<PlayerState, Action<T>> operation)
    {
        // A list instead of a variable lets Single fail both when the callback never came and when
        // it came twice.
        List<T> answers = [];
        client.Do(() => operation(client.Game.playerState, answers.Add));
        simulation_.Run(1);
        Assert.Empty(simulation_.Errors);
        return Assert.Single(answers);
    }

    /// <summary>
    /// For requests where only the error code matters. The player state that Ask offers is not
    /// needed, as the request goes through the game object.
    /// </summary>
    cs_error Send(SimulatedPlayer client, cs_request_type type, IRecord? order) =>
        Ask<cs_error>(client, (_, done) => client.Game.netRequest(type, order, done));

    [Fact]
    public void An_alliance_accepts_members_and_survives_its_founder_leaving()
    {
        var lin = Join("lin");
        var mei = Join("mei");
        Assert.Equal(cs_error.ok, Ask<cs_error>(lin, (p, done) => p.createAlliance("Reeds", "<b>Join", _ => { }, done)));
        var alliance = lin.Game.playerState.allianceState!;
        Assert.Equal(("Reeds", 1), (alliance.name, alliance.members.Count));
        // Written directly into the alliance's stored data, so that joining now files a request
        // and does not admit at once.
        OnServer(lin, p => p.Server.Store.Get<AllianceData>($"alliances/{alliance.guid}").State.info.join_state = cs_to_join.need_request);

        // The search finds Reeds by "reed", so it ignores case and accepts a part of the name.
        var listed = Assert.Single(Ask<AllianceList?>(mei, (p, done) => p.searchAllianceByName((_, found) => done(found), "reed"))!.briefs);
        // The angle brackets come back as look-alike characters, so a player's text cannot act as
        // markup.
        Assert.Equal("〈b〉Join", listed.declaration);
        // This answer means only that the request was filed: mei still has no alliance, and asking
        // again is refused as a repetition.
        Assert.Equal(PlayerState.CanJoinAlliance.serverOK, Ask<PlayerState.CanJoinAlliance>(mei, (p, done) => p.joinAlliance(listed.guid, done)));
        Assert.Null(mei.Game.playerState.allianceState);
        Assert.Equal(PlayerState.CanJoinAlliance.allianceAlreadyReq, Ask<PlayerState.CanJoinAlliance>(mei, (p, done) => p.joinAlliance(listed.guid, done)));
        // An outsider cannot accept requests, not even her own.
        Assert.Equal(cs_error.alliance_not_in, Send(mei, cs_request_type.alliance_request_all, new cs_bool { b = true }));

        Assert.Equal(cs_error.ok, Send(lin, cs_request_type.alliance_accept, new cs_uint32 { value = Assert.Single(alliance.requests).guid }));
        // Still the object taken from lin's client after founding, so these counts show that it
        // was updated in place.
        Assert.Equal((0, 2), (alliance.requests.Count, alliance.members.Count));
        var joined = mei.Game.playerState.allianceState!;
        Assert.Equal("lin", joined.chief!.playerId.name);

        Assert.Equal(cs_error.ok, Send(lin, cs_request_type.alliance_leave, null));
        Assert.Null(lin.Game.playerState.allianceState);
        Assert.Equal("mei", Assert.Single(joined.members).playerId.name);
        // The last member has become chief, and both properties refer to the same object.
        Assert.Same(joined.mine, joined.chief);

        mei.Do(mei.relogin);
        // The old state object may still be there at first. Comparing with it keeps the wait from
        // ending before the login has brought a new one.
        Assert.True(simulation_.Run(() => mei.Game.playerState?.allianceState is { } a && a != joined));
        Assert.Empty(simulation_.Exceptions);
    }

    [Fact]
    public void The_overlord_contest_ends_in_a_final_that_can_be_bet_on_and_watched()
    {
        const int SecondsForABattle = 10;
        var lin = Join("lin");
        var mei = Join("mei");
        foreach (var client in (SimulatedPlayer[])[lin, mei]) OnServer(client, LineUp);
        // Passes at least one day even if today is Monday, then stops on the first Monday by the
        // server's calendar.
        do Sleep(Day); while (simulation_.Server.Today.DayOfWeek is not DayOfWeek.Monday);
        simulation_.Run(SecondsForABattle);

        var final = Final(lin);
        // A win of 0 means that the final is undecided, and the distinct count of 2 rules out a
        // player meeting himself.
        Assert.Equal((0u, 2), (final.win, new[] { final.rich_player_1.player_id.id, final.rich_player_2.player_id.id }.Distinct().Count()));
        // The item comes from the table row of circle 4, the same circle the bet names.
        OnServer(lin, p => p.ReceiveItem(p.Server.Tables.g_rich_man_pk_circle_k[4].bet_item_id, 2));
        var bet = new cs_rich_man_pk_bet { circle = 4, bet_player_id = mei.Game.playerState.playerId };
        Assert.Equal(cs_error.ok, Send(lin, cs_request_type.rich_man_pk_bet, bet));
        Assert.True(lin.Game.playerState.isBet(4, bet.bet_player_id));
        Assert.NotEqual(cs_error.ok, Send(lin, cs_request_type.rich_man_pk_bet, bet));

        // Two days and fourteen hours are 223,200 seconds, which takes the clock past the final.
        Sleep(2 * Day + 14 * Hour);
        simulation_.Run(SecondsForABattle);
        final = Final(lin);
        Assert.NotEqual(0u, final.win);
        // One for the bet, and one with his own prize.
        OnServer(lin, p => Assert.Equal(2, p.State.mails.mails.Count(mail => mail.type == (byte)E_g_mail_type.rich && mail.ts > p.Server.Now - Hour)));
        // The replay is fetched by mei although lin placed the bet, so watching does not depend on
        // having bet.
        var battle = Ask<cs_battle_replay_info?>(mei, (_, done) =>
            mei.Game.netRequest<cs_battle_replay_info>(cs_request_type.lookup_replay, new cs_ulong { ul = final.replay_id }, (_, shown) => done(shown)));
        Assert.NotEmpty(battle!.bf_info.off_player.legions);
        // Changing the version makes the very replay that was just shown unavailable, with an
        // error code instead of a battle.
        simulation_.Server.Tables.ScriptVersion = "after an update";
        Assert.Equal(cs_error.replay_not_exist, Send(mei, cs_request_type.lookup_replay, new cs_ulong { ul = final.replay_id }));
        Assert.Empty(simulation_.Exceptions);

        // Asks the server again at each call. A final fetched earlier keeps its old winner, which
        // is why the test assigns it anew after the second wait.
        cs_rich_man_pk_clash Final(SimulatedPlayer client) => Ask<cs_rich_man_pk_clash_l>(client, (_, done) =>
            client.Game.netRequest<cs_rich_man_pk_clash_l>(cs_request_type.rich_man_pk_get_clash_list, null, (_, list) => done(list!))).clash_l
                .Find(c => c.circle == 4)!;
    }

    [Fact]
    public void Friends_follow_each_other_whispers_wait_for_an_offline_player_and_a_blocked_one_is_not_heard()
    {
        var lin = Join("lin");
        var mei = Join("mei");
        uint linId = lin.Game.playerState.playerId;
        uint meiId = mei.Game.playerState.playerId;
        Follow(lin, meiId);
        Follow(mei, linId);
        // Following in both directions turns the relation into friend on both sides.
        Assert.Equal((cs_relation.friend, cs_relation.friend), (Role(lin, meiId).FirstRelation, Role(mei, linId).FirstRelation));

        // Takes mei offline. The second that follows lets the server notice before the whisper is
        // sent.
        mei.Do(mei.Game.destroy);
        simulation_.Run(1);
        Assert.Equal("hi", Whisper(lin, meiId)!.Content);
        // The restart proves that the waiting whisper is stored, not just held in the server's
        // memory.
        simulation_.KillServer();
        simulation_.StartServer();
        mei.Do(mei.LogIn);
        // The list pattern demands exactly one message, so a whisper delivered twice would never
        // satisfy the wait.
        Assert.True(simulation_.Run(() => mei.Game.playerState?.SocialState.CacheManager.GetCacheMsgs(linId) is [{ Content: "hi", IsNewMsg: true }]));

        // The killed server also threw lin out. His client must have restarted once and be back in
        // town before he can act again.
        Assert.True(simulation_.Run(() => lin.Restarts == 1 && lin.Location == "town"));
        Ask<int>(mei, (p, done) => p.SocialState.UnFollowRole(linId, () => done(0)));
        Ask<int>(mei, (p, done) => p.SocialState.ShieldRole(linId, () => done(0)));
        // Only mei has stopped following, so lin's side falls back from friend to followed.
        Assert.Equal(cs_relation.followed, Role(lin, meiId).FirstRelation);
        Assert.Null(Whisper(lin, meiId));
        Assert.Equal(cs_error.target_player_shieldedyou, Ask<cs_error>(lin, (p, done) => p.ChallengeState.RequestChallenge(meiId, done)));
        // Said while the block stands. Below, lin has both lines but mei only the later one, so
        // lifting the block does not deliver what was missed.
        Say("mei has blocked this");
        Ask<int>(mei, (p, done) => p.SocialState.UnShieldRole(linId, () => done(0)));
        Say("<b>all");
        Assert.Equal(["mei has blocked this", "〈b〉all"], Heard(lin));
        Assert.Equal(["〈b〉all"], Heard(mei));
        Assert.Empty(simulation_.Exceptions);

        // The callback carries no value, so a dummy 0 gives Ask something to wait for.
        void Say(string text) =>
            Ask<int>(lin, (p, done) => p.SocialState.SendGroupMsg(text, cs_chat_link_type.none, null, cs_groupchat_channel.world, () => done(0)));
        IEnumerable<string> Heard(SimulatedPlayer client) => client.Game.playerState.SocialState.CacheManager.GetGroupCacheMsgs().Select(m => m.Content);

        void Follow(SimulatedPlayer client, uint id) => Ask<int>(client, (p, done) => p.SocialState.FollowRole(id, () => done(0)));
        SocialRole Role(SimulatedPlayer client, uint id) => client.Game.playerState.SocialState.RelationRoles.GetValueOrDefault(id)!;
        SocialCastMsg? Whisper(SimulatedPlayer client, uint to) =>
            Ask<SocialCastMsg?>(client, (p, done) => p.SocialState.SendWhisper(Role(client, to), "hi", cs_chat_link_type.none, null, (_, sent) => done(sent)));
    }

    static void LineUp(Player player)
    {
        // Takes at most three heroes. With three, the line-up has 15 places: a leading 0, the
        // heroes, then eleven zeros.
        ulong[] fighters = [.. player.Model().heroStates.Values.Where(h => h.isNormal).Select(h => h.hero_guid).Take(3)];
        // Removed first, so that the player ends up with a single offensive line-up.
        player.State.bas.RemoveAll(b => b.type is cs_ba_type.offensive);
        player.State.bas.Add(new() { type = cs_ba_type.offensive, heros = [0, .. fighters, .. new ulong[11]] });
    }

    /// <summary>
    /// Jumps the clock without simulating the time between, then logs everyone in again and waits
    /// until they stand in the town. Clients thus start afresh at the new time.
    /// </summary>
    void Sleep(int seconds)
    {
        simulation_.Time.Advance(seconds);
        foreach (var player in simulation_.Players) player.Do(player.relogin);
        Assert.True(simulation_.Run(() => simulation_.Players.All(p => p.Location == "town")));
    }
}
