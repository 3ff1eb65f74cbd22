/*
 * Plays ranked duels and town challenges between clients that share one simulation and one server,
 * and checks who wins, what each player reads and how the scores move. InTown creates the first
 * client and Join adds others; a client that looks for a duel alone still gets a rival. Match
 * brings two clients together, and PlayUntil plays their turns up to the wanted phase, with
 * helpers from RivalBattles. Singletons such as GameMgr.inst belong to one client at a time, so
 * code for a guest that uses them runs inside that guest's Do.
 */
using Banners.Server;
using static Banners.Tools.RivalBattles;

namespace Banners.Tools;

/// <summary>Two whole clients against each other.</summary>
public sealed class DuelTests
{
    /// <summary>
    /// In the order in which a duel passes through them; PlayUntil stops at the beginning of the
    /// one it is given.
    /// </summary>
    public enum Phase { Pick, Ban, Battle }

    static Playtest Match(Playtest game)
    {
        var guest = game.Join("Rival");
        // Both windows are opened before either client asks for a match, which keeps the two
        // requests close together. A client that waits alone may be given another rival.
        foreach (var client in (Playtest[])[game, guest]) client.Do(() => client.Open(E_g_function.pvp));
        foreach (var client in (Playtest[])[game, guest]) client.Do(() => client.Robot.Tap("UI_RealTimeFight/Match"));
        return guest;
    }

    static void PlayUntil(Phase phase, Playtest game, Playtest guest)
    {
        while (true)
        {
            // Either side's turn is enough, but the battle counts only when both clients have
            // reached it, since one may still be loading.
            WaitLong(game, () => HasTurn(game) || HasTurn(guest) || IsFighting(game) && IsFighting(guest), "the next turn");
            var next = HasTurn(game) ? game : guest;
            // Returns before the turn is played. For Ban, the picks are played and the first
            // banning turn is left open, so the caller finds a duel in the middle of that phase.
            if (IsFighting(game) || phase is Phase.Pick || phase is Phase.Ban && IsBanning(next)) return;
            PlayTurn(next);
        }
    }

    /// <summary>
    /// Asks the server, because a client's model may not have the new score yet.
    /// </summary>
    static uint Score(Playtest game) => game.FromServer(player => player.State.pvp.score);

    /// <summary>The message says why the duel is over, who has won it, and what the server has made of the score.</summary>
    static void RequireEnding(Playtest game, string outcome, uint scoreBefore)
    {
        game.Robot.Find("Panel/OK");
        // The scores are unsigned, so they are cast before the subtraction: a fall from 1000 to
        // 985 must read -15 and not 4294967281. The score is read after the message has appeared,
        // when the verdict is in.
        Assert.Equal(game.Text("PvpStateNew_finish_desc", (int)Score(game) - (int)scoreBefore, game.Text(outcome)), game.Read("Panel/Content"));
    }

    /// <summary>
    /// The attacker's orders come first on both clients, whichever side each one plays, so the two
    /// lists can be compared directly.
    /// </summary>
    static List<cs_battle_input_log> Orders(cs_battle_result result) => [.. result.off_input_logs.logs, .. result.def_input_logs.logs];

    [Fact]
    public void Unanswered_challenges_are_declined_and_a_challenger_who_is_elsewhere_by_then_loses_at_once()
    {
        using var game = Playtest.InTown();
        Playtest first = game.Join("First"), second = game.Join("Second");
        foreach (var challenger in (Playtest[])[first, second])
        {
            challenger.Do(() => challenger.Model.ChallengeState.RequestChallenge(game.Model.playerId, _ => { }));
            game.Robot.Find(game.Text("ui_town_challengeRequest", challenger.Model.playerInfo.name));
        }
        // Nobody has tapped anything on the challenged client, so this refusal comes without an
        // answer.
        first.Robot.Find(first.Text("ui_town_challengeRefuse", game.Model.playerInfo.name));

        var third = game.Join("Third");
        first.Do(() => first.Model.ChallengeState.RequestChallenge(third.Model.playerId, _ => { }));
        third.Robot.Find("Yes");
        // The challenged player goes offline with the question open, and the challenger must be
        // told so.
        third.Stop();
        first.Robot.Find(first.Text("ui_failTips_not_online"));

        first.Do(() => first.Model.ChallengeState.RequestChallenge(second.Model.playerId, _ => { }));
        second.Robot.Find(second.Text("ui_town_challengeRequest", "First"));
        // Second is now a challenger and challenged himself. This accepts his own challenge, but
        // he goes to the world map before the duel: First's request is refused, and the player who
        // accepted gets the final message.
        game.Robot.Tap("Yes");
        second.Do(() => GameMgr.inst.initWorldMap());
        first.Robot.Find(first.Text("ui_town_challengeRefuse", "Second"));
        game.Robot.Find("Panel/OK");
    }

    [Fact]
    public void A_challenge_without_an_answer_is_declined_after_half_a_minute()
    {
        using var game = Playtest.InTown();
        var guest = game.Join("Rival");
        guest.Do(() => guest.Model.ChallengeState.RequestChallenge(game.Model.playerId, _ => { }));
        game.Robot.Find("Yes");
        // Stops just short of the half minute, so that a refusal which comes too early is caught.
        // The Find below then waits for the real one.
        game.Wait(28);
        string refused = guest.Text("ui_town_challengeRefuse", game.Model.playerInfo.name);
        Assert.False(guest.Sees(refused));
        guest.Robot.Find(refused);
        // The question is still on the screen after the refusal, so a late "Yes" must be answered
        // with a message and not with a duel.
        game.Robot.Tap("Yes");
        game.Robot.Find(game.Text("ui_failTips_common_challenge_invalid"));
    }

    [Fact]
    public void A_challenger_who_has_just_left_the_town_gives_up_the_duel()
    {
        using var game = Playtest.InTown();
        var guest = game.Join("Rival");
        game.Model.ChallengeState.RequestChallenge(guest.Model.playerId, _ => { });
        // The question has to be open before the challenger leaves, so that the guest accepts
        // something that was valid when it appeared.
        guest.Robot.Find("Yes");
        game.Open(E_g_function.worldMap);
        // The server doesn't know it yet.
        game.OnServer(player => Rooms.Enter(player, null));
        guest.Robot.Tap("Yes");
        guest.Robot.Find(guest.Text("ui_failTips_challenge_peer_offline", guest.Text("ui_duel_rival_left")));
    }

    [Fact]
    public void A_challenge_waits_until_the_open_question_is_answered()
    {
        using var game = Playtest.InTown();
        var guest = game.Join("Rival");
        // Three states are needed: null means that the question was never answered.
        bool? isQuitting = null;
        UIDlgMgr.messageBoxYN(isYes => isQuitting = isYes, "ui_tips_isQuitGame");
        guest.Do(() => guest.Model.ChallengeState.RequestChallenge(game.Model.playerId, _ => { }));
        // Gives the challenge time to arrive while the other question is open. Had it replaced
        // that question, the "Yes" below would accept the challenge and isQuitting would stay
        // null.
        game.Wait(1);
        game.Robot.Tap("Yes");
        Assert.True(isQuitting);
        game.Robot.Find(game.Text("ui_town_challengeRequest", "Rival"));
    }

    [Fact]
    public void A_challenge_whose_question_another_message_replaces_is_declined()
    {
        using var game = Playtest.InTown();
        var guest = game.Join("Rival");
        // The second round shows that a challenge declined in this way doesn't block the next one.
        for (int time = 0; time < 2; time++)
        {
            guest.Do(() => guest.Model.ChallengeState.RequestChallenge(game.Model.playerId, _ => { }));
            game.Robot.Find(game.Text("ui_town_challengeRequest", "Rival"));
            game.Do(() => UIDlgMgr.messageBox(null, "ui_request_failed"));
            guest.Robot.Find(guest.Text("ui_town_challengeRefuse", game.Model.playerInfo.name));

            // The next challenge waits until this message is read.
            game.Tap("Panel/OK");
            // A refusal still on the screen from the first round would satisfy the Find of the
            // second.
            guest.Wait(4);
        }
    }

    [Fact]
    public void Both_cast_over_a_slow_link_and_see_the_battle_that_the_server_scores()
    {
        using var game = Playtest.InTown();
        var guest = Match(game);
        Playtest[] both = [game, guest];
        uint before = Score(game);
        PlayUntil(Phase.Battle, game, guest);
        // Lets the battle scene settle before the check that no power display is left over from
        // the line-up.
        game.Wait(0.2);
        foreach (var client in both) Assert.Null(client.World.Scenes.Find<UI_FlyPower>());
        // Slowed down only now, so that the delay affects the casting and not the picks.
        game.Simulation.Network.MaxLatency = 0.3;

        foreach (var client in both) client.Do(() => CastAutomatically(client));
        foreach (var client in both) WaitForResult(client);

        var result = game.Find<BattleStopping>().m_State.result;
        // Both sides must have cast something, otherwise equal orders on the two clients would
        // prove nothing.
        Assert.NotEmpty(result.off_input_logs.logs);
        Assert.NotEmpty(result.def_input_logs.logs);
        var theirs = guest.Find<BattleStopping>().m_State.result;
        Assert.Equal(result.type, theirs.type);
        Assert.Equal(result.frame_count, theirs.frame_count);
        Assert.Equal(Orders(result), Orders(theirs), StateChanges.Same);
        // "is" binds more tightly than "==", so this compares "the attacker won" with "this client
        // attacks". If the attacker won and this client defends, true == false gives a defeat.
        bool hasWon = result.type is cs_battle_result_type.off_win == BattleField.inst!.info.isPlayerOff;
        Assert.Equal(hasWon, Score(game) > before);
        // Both start with the same score, and the winner gains what the loser gives up: 1000 each
        // may become 1015 and 985, still 2000 together.
        Assert.Equal(2 * before, Score(game) + Score(guest));

        foreach (var client in both) client.Do(() => LeaveResult(client));
        Assert.Equal(Score(guest), guest.Model.pvpStateNew.score);
    }

    [Fact]
    public void A_turn_that_runs_out_sends_the_pick_from_its_box_even_while_it_is_being_dragged()
    {
        using var game = Playtest.InTown();
        var guest = Match(game);
        PlayUntil(Phase.Pick, game, guest);
        // Either client may have the first turn, so the roles are given out by who has it.
        var (picker, watcher) = HasTurn(game) ? (game, guest) : (guest, game);
        game.Simulation.Network.MaxLatency = 0.3;
        int pickedBox = 0;
        picker.Do(() =>
        {
            var boxes = Battle_Embattle.inst!.local_BoxsInfo;
            var hero = picker.Model.OnLegionHeros.First();
            // The id is kept because the watcher has box objects of its own, and only the id can
            // be compared across the clients.
            pickedBox = boxes[2].id;
            TapBox(picker, boxes[2]);
            picker.Tap("UI_HeroSelect/" + UIForceGuide.getName_HeroSelect_Hero(hero.hero_id));
            // The hero is held over other boxes until the time is up and released only afterwards.
            // The drag was never completed, so he must still be in the box where he was put, and
            // the late release must not move him.
            picker.Robot.Press(PointOn(boxes[2]));
            picker.Robot.MoveTo(PointOn(boxes[3]));
            picker.Robot.MoveTo(PointOn(boxes[1]));
            WaitLong(picker, () => !HasTurn(picker), "the end of the turn");
            picker.Robot.Release();
            Assert.Equal(hero, boxes[2].hero);
        });
        WaitLong(game, () => HasTurn(watcher), "the rival's turn");
        // Single also fails if the rival sees the hero in two boxes or in none.
        watcher.Do(() => Assert.Equal(pickedBox, Battle_Embattle.inst!.remote_BoxsInfo.Single(box => box.hero is not null).id));
    }

    /// <summary>Otherwise the choice that is sent at its end would come too late.</summary>
    [Fact]
    public void No_turn_is_longer_on_a_client_whose_clock_is_late()
    {
        using var game = Playtest.InTown();
        game.Open(E_g_function.pvp);
        game.Tap("UI_RealTimeFight/Match");
        WaitLong(game, () => HasTurn(game), "the first turn");
        // Pushes a turn whose end lies 30 seconds ahead by the client's clock, as it would look if
        // that clock were late. The timer must be cut to the length of a turn.
        game.Find<DuelScene>().push_pvp_bp_ban(new() { number = 1, endTs = game.Model.curServerTS + 30 });
        game.Wait(0.1);
        Assert.InRange(int.Parse(game.Find<Battle_Embattle_PvpInfo>().m_PvpTimer.Value), 1, PVPStateNew.TurnSeconds);
    }

    [Fact]
    public void A_player_who_times_out_every_turn_with_the_hero_list_open_loses_without_a_battle()
    {
        using var game = Playtest.InTown();
        uint before = Score(game);
        game.Open(E_g_function.pvp);
        game.Tap("UI_RealTimeFight/Match");
        WaitLong(game, () => HasTurn(game), "the first turn");
        TapBox(game, Battle_Embattle.inst!.local_BoxsInfo[2]);
        Assert.Equal("UI_HeroSelect", game.TopWindow);

        // The end of the turn has to close the hero list by itself, as nobody taps it away.
        WaitLong(game, () => game.TopWindow is null, "the end of the turn");
        Assert.Equal(game.Text("ui_duel_waiting"), game.Read("Turn/State"));
        // No turn is played from here on, so the remaining ones run out as well.
        WaitLong(game, () => game.Sees("Panel/OK"), "the verdict");
        Assert.True(Score(game) < before);
        game.Tap("OK");
        Assert.True(GameMgr.inst.scenes.isMainUILoaded);
    }

    [Theory]
    [InlineData(Phase.Pick)]
    [InlineData(Phase.Ban)]
    [InlineData(Phase.Battle)]
    public void A_player_who_leaves_loses_and_the_other_returns_to_town(Phase phase)
    {
        using var game = Playtest.InTown();
        var guest = Match(game);
        uint before = Score(game);
        PlayUntil(phase, game, guest);
        // The player who stays keeps casting, so his battle is active when the rival leaves.
        if (phase is Phase.Battle) CastAutomatically(game);
        game.Wait(5);

        guest.Stop();

        game.Robot.Find("Panel/OK");
        Assert.True(Score(game) > before);
        RequireEnding(game, "ui_duel_rival_left", before);
        // The title looked up is the one for the player's present rank, which a win over somebody
        // who left must not have given him.
        var rank = GameMgr.inst.g_pvp_level_k[game.Model.pvpStateNew.level];
        bool hasTitle = game.FromServer(player => player.State.titles.Exists(title => title.id == rank.reward_title_id));
        Assert.False(hasTitle, "A recruit has won the title of a higher rank.");
        game.Tap("OK");
        Assert.True(GameMgr.inst.scenes.isMainUILoaded);
        // The server has to release the player as well, not only the client's windows.
        Assert.False(game.FromServer(DuelMatching.IsBusy));
    }

    [Theory]
    [InlineData(true, "ui_duel_own_empty", "ui_duel_rival_empty")]
    [InlineData(false, "ui_duel_both_empty", "ui_duel_both_empty")]
    public void Both_read_who_has_won_when_a_side_picks_nobody(bool doesRivalPick, string own, string rivals)
    {
        using var game = Playtest.InTown();
        var guest = Match(game);
        var (before, guestBefore) = (Score(game), Score(guest));
        // The number of turns isn't assumed: each pass plays one turn, and the loop ends when the
        // verdict is on the screen.
        while (true)
        {
            WaitLong(game, () => HasTurn(game) || HasTurn(guest) || game.Sees("Panel/OK"), "the next turn or the end");
            if (game.Sees("Panel/OK")) break;
            var next = HasTurn(guest) ? guest : game;
            if (next == guest && doesRivalPick) PlayTurn(guest);
            else next.Do(() => next.Tap(StartButton, "Yes"));
        }
        Assert.Equal(doesRivalPick, Score(guest) > guestBefore);
        // Each client gets the reason from its own point of view, so the texts differ when one
        // side is empty and match when both are.
        RequireEnding(game, own, before);
        RequireEnding(guest, rivals, guestBefore);
    }

    [Fact]
    public void A_player_who_loads_for_too_long_reads_that_he_has_lost()
    {
        using var game = Playtest.InTown();
        uint before = Score(game);
        game.Open(E_g_function.pvp);
        game.Robot.Tap("UI_RealTimeFight/Match");
        // The jump in time has to come after the server has paired the player, but before his
        // client has finished loading.
        game.Robot.WaitUntil(() => game.FromServer(player => DuelMatching.Of(player).Rooms.ContainsKey(player)), "a rival");
        game.Simulation.Skip(61);
        RequireEnding(game, "ui_duel_too_late", before);
        Assert.True(Score(game) < before);
    }

    [Fact]
    public void A_player_whose_link_breaks_reads_that_he_has_lost_when_he_is_back()
    {
        using var game = Playtest.InTown();
        uint before = Score(game);
        game.Open(E_g_function.pvp);
        game.Tap("UI_RealTimeFight/Match");
        WaitLong(game, () => HasTurn(game), "the first turn");
        game.Simulation.Network.DisconnectAll();
        // This message is about the broken link. The verdict comes in a second one, once the
        // client is back in town.
        game.Tap("Panel/OK");
        game.Robot.WaitUntil(() => GameMgr.inst.scenes.isMainUILoaded, "town");
        RequireEnding(game, "ui_duel_own_left", before);
        Assert.True(Score(game) < before);
        game.Tap("Panel/OK");
        Assert.True(GameMgr.inst.scenes.isMainUILoaded);
    }

    [Fact]
    public void A_battle_without_a_winner_is_not_called_lost()
    {
        // Shortens the duel on the server's tables before anybody plays. With a duration of 3 and
        // no casts, the time runs out before either side is beaten.
        using var game = Playtest.InTown(player => player.Server.Tables.g_battle_type_k[(byte)E_g_battle_type.pvp].duration = 3);
        var guest = Match(game);
        uint before = Score(game);
        PlayUntil(Phase.Battle, game, guest);
        foreach (var client in (Playtest[])[game, guest])
        {
            WaitForResult(client);
            client.Robot.Find(client.Text("ui_result_over"));
            Assert.False(client.Sees(client.Text("ui_result_lost")));
        }
        Assert.Equal(before, Score(game));
    }

    [Fact]
    public void Two_who_have_asked_each_other_and_both_accept_only_see_the_duel_begin()
    {
        using var game = Playtest.InTown();
        var guest = game.Join("Rival");
        Playtest[] both = [game, guest];
        List<cs_error> answers = [];
        // Records the server's answers in the order in which they are given, including one that
        // the client doesn't show.
        game.Simulation.Answered += (request, error) =>
        {
            if (request is cs_request_type.response_challenge) answers.Add(error);
        };
        game.Do(() => game.Model.ChallengeState.RequestChallenge(guest.Model.playerId, _ => { }));
        guest.Do(() => guest.Model.ChallengeState.RequestChallenge(game.Model.playerId, _ => { }));
        foreach (var client in both) client.Robot.Find("Yes");

        // With up to a second of delay, both acceptances can be under way before either client
        // hears of the other's.
        game.Simulation.Network.MaxLatency = 1;
        foreach (var client in both) client.Robot.Tap("Yes");
        game.Robot.WaitUntil(() =>
        {
            // Checked at each poll of the wait, because a message that came and went would be
            // missed by a single check at the end.
            foreach (var client in both) Assert.False(client.Sees(client.Text("ui_failTips_common_challenge_invalid")));
            return HasTurn(game) || HasTurn(guest);
        }, "the first turn");
        // The first acceptance starts the duel and the second finds no challenge left. The server
        // refuses it, but the player must not be told.
        Assert.Equal([cs_error.ok, cs_error.invalid_xxx], answers);
    }

    /// <summary>The question stays on the other's screen, and may be answered late or both ways.</summary>
    /// <param name="isLate">The one who declines does so after the other's challenge has run out, but not his own.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_declines_a_challenge_takes_back_his_own(bool isLate)
    {
        using var game = Playtest.InTown();
        var guest = game.Join("Rival");
        string expired = game.Text("ui_failTips_common_challenge_invalid");
        foreach (string answer in (string[])["Yes", "No"])
        {
            game.Do(() => game.Model.ChallengeState.RequestChallenge(guest.Model.playerId, _ => { }));
            guest.Robot.Find("Yes");
            // In the late case the first challenge is sent at 0 seconds and the guest's at 20.
            // After 12 more, the first is 32 seconds old and has run out, while the guest's is
            // only 12 seconds old and would still be valid.
            if (isLate) game.Wait(20);
            guest.Do(() => guest.Model.ChallengeState.RequestChallenge(game.Model.playerId, _ => { }));
            game.Robot.Find("Yes");
            if (isLate) game.Wait(12);

            guest.Robot.Tap("No");
            game.Robot.Find(game.Text("ui_town_challengeRefuse", "Rival"));
            game.Wait(1);
            // The guest's question is still open here, though his "No" has withdrawn the challenge
            // behind it. "Yes" must bring the message that it is no longer valid, and "No" must
            // pass in silence.
            game.Robot.Tap(answer);
            game.Wait(1);
            Assert.Equal(answer == "Yes", game.Sees(expired));
            Assert.False(guest.Sees(expired));
            game.Wait(5);
        }
        // After both rounds a new challenge must still lead to a duel, so nothing of the withdrawn
        // ones may be left behind.
        game.Do(() => game.Model.ChallengeState.RequestChallenge(guest.Model.playerId, _ => { }));
        guest.Robot.Tap("Yes");
        game.Robot.WaitUntil(() => HasTurn(game) || HasTurn(guest), "the duel that both want");
    }

    [Fact]
    public void Nobody_loses_a_duel_that_the_server_ends_for_everybody()
    {
        using var game = Playtest.InTown();
        var guest = Match(game);
        uint before = Score(game);
        PlayUntil(Phase.Pick, game, guest);
        game.Simulation.Time.SetDate(3600);
        game.Wait(2);
        // One starting score serves for both, as both begin equal.
        Assert.Equal((before, before), (Score(game), Score(guest)));
    }

    [Fact]
    public void A_town_challenge_starts_the_battle_for_both_and_changes_no_score()
    {
        using var game = Playtest.InTown();
        var guest = game.Join("Rival");
        uint before = Score(game);

        game.Model.ChallengeState.RequestChallenge(guest.FromServer(player => player.Id), _ => { });
        // Opens a conversation while the challenge is waiting, so that the duel has to begin over
        // an open window. That window must not be there after the return to town.
        Room.inst!.moveToNpc(Room.inst.npcs.Keys.First(), false);
        game.Robot.Find("UI_Talk");
        guest.Do(() => guest.Tap("Yes"));
        PlayUntil(Phase.Ban, game, guest);
        guest.Stop();

        game.Robot.Find("Panel/OK");
        // The challenge has its own message, without the change of score that a ranked duel
        // reports.
        Assert.Equal(game.Text("ui_failTips_challenge_peer_offline", game.Text("ui_duel_rival_left")), game.Read("Panel/Content"));
        game.Tap("OK");
        Assert.True(GameMgr.inst.scenes.isMainUILoaded);
        Assert.Null(game.TopWindow);
        Assert.Equal(before, Score(game));
    }
}
