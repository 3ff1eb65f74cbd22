/*
 * Plays the less common paths of the same modes, such as retreating, declining, sharing and
 * refreshing, and checks the model or the granted requests afterwards. Play prepares the missing
 * piece on the server and then runs the steps on one account. Steps that open a mode use GoTo,
 * while the town challenge closes open windows itself. The two steps that depend on other players,
 * the challenge in town and the one to decline, repeat their attempt up to a shared limit.
 */
using Banners.Engine;
using static Banners.Tools.RivalBattles;

namespace Banners.Tools;

/// <summary>Secondary flows of the PvP modes: giving up, protection, the smaller windows, and duels in town.</summary>
sealed class RivalsSideRoute : IRoute
{
    /// <summary>
    /// Shared by both waiting loops: attempts 0 to 7 are made, and the check fails at 8.
    /// </summary>
    const int MaxAttempts = 8;

    public string Name => "rivals-side";

    public void Play(Playtest game)
    {
        game.OnServer(RivalsSample.LackOnePiece);
        ChallengeInTown(game);
        GiveUpInArena(game);
        RaidPlayer(game);
        DuelLobby(game);
        CampWar(game);
        Contest(game);
        // Comes last because it logs in anew and moves the clock on by hours.
        DeclineChallenge(game);
    }

    static void ChallengeInTown(Playtest game)
    {
        // An open line-up screen is the sign that somebody has accepted. Until then each pass
        // closes all windows and asks again from the start, so every attempt begins in the same
        // state.
        for (int attempt = 0; Battle_Embattle.inst == null; attempt++)
        {
            Require(attempt < MaxAttempts, "Nobody accepts the challenge.");
            while (game.TopWindow is not null) game.Back();
            game.Tap("<ForceGuide>player_info", "<ForceGuide>ranks", "Rank5/Player", "UI_PlayerInteractive/Spar");
            game.Wait(3);
            game.Settle();
        }
        // The start button and its question belong to the player's own turn, so the turn is
        // awaited before they are tapped.
        WaitLong(game, () => HasTurn(game), "the first turn");
        game.Tap(StartButton, "Yes");
        PlayTurns(game);
        WaitForResult(game);
        game.Checkpoint("town duel result");
        LeaveResult(game);
        // GrantedRequests is consulted because this duel is to be reported to the server, which
        // the result window alone would not show.
        Require(game.GrantedRequests.Contains(cs_request_type.challenge_battle_result), "The end of the town duel was not reported.");
    }

    /// <summary>
    /// Opens the rules, the alliance ranks and a rival's line-up on the way, then starts a battle,
    /// shares it and leaves it.
    /// </summary>
    static void GiveUpInArena(Playtest game)
    {
        GoTo(game, E_g_function.arena);
        game.Tap("UI_Arena/Help");
        game.Robot.Find("UI_Rule");
        game.Back();
        game.Tap("UI_Arena/Ranks", "UI_Rank/alliance");
        game.Back();
        game.Tap("UI_Arena/RivalLineUp");
        game.Back();
        game.Tap(UIForceGuide.getName_Arean_Rival());
        Start(game);
        ShareBattle(game);
        // The order inside the condition matters: while Exit can be tapped, the poll taps it and
        // counts as not done. It is done only when Exit no longer takes a tap and the question is
        // visible.
        game.Robot.WaitUntil(() => !game.Robot.TryTap("Menu/Exit") && game.Sees("Yes"), "the question whether to give up");
        game.Tap("Yes");
        // The pattern matches a list of exactly one report, a lost one, so no other arena attack
        // may come before this in the route.
        Require(game.Model.arenaState.atkReports is [{ win: false }], "Giving up has left no report of a defeat.");
    }

    /// <summary>
    /// Needs a running battle, and so is called between its start and the giving up.
    /// </summary>
    static void ShareBattle(Playtest game)
    {
        game.Tap("Top/Share");
        game.Checkpoint("a picture to share");
        game.Tap("ShareMgr/Battle/Share");
        // The request is looked for only after the sharing has ended, as it could still be missing
        // before.
        game.Robot.WaitUntil(() => !ShareMgr.inst!.isProgress, "the end of the sharing");
        Require(game.GrantedRequests.Contains(cs_request_type.get_youxifenxiang), "The shared picture was not reported.");
    }

    /// <summary>
    /// Buys protection first and finds its remaining time on the screen, so that its absence after
    /// the raid shows that the raid has ended it.
    /// </summary>
    static void RaidPlayer(Playtest game)
    {
        GoTo(game, E_g_function.rob);
        game.Tap("UI_Rob_Treasure/Protect", "UI_Rob_BuyProtect/Use");
        game.Robot.Find("UI_Rob_Treasure/ProtectTime");
        game.Tap(UIForceGuide.getName_RobPiece(), "UI_Rob_Rivals/Refresh", "UI_Rob_Rivals/Rob", "Yes");
        // The box is not expected after every raid, so it is opened only when seen.
        if (game.Sees("UI_RobResult/Box")) game.Tap("UI_RobResult/Box");
        game.Checkpoint("raid on a player");
        game.Tap("UI_RobResult/Continue");
        Require(!game.Model.robState.isProtected, "The raid has not ended the protection.");
        game.Back();
        game.Tap("UI_Rob_Treasure/Reports");
    }

    static void DuelLobby(Playtest game)
    {
        GoTo(game, E_g_function.pvp);
        game.Tap("UI_RealTimeFight/Claim");
        game.DismissPopups();
        game.Tap("UI_RealTimeFight/Match", "Matching/Cancel", "UI_RealTimeFight/MilitaryRanks");
        game.Back();
        int friends = game.Model.SocialState.FollowedRoles.Count;
        game.Tap("UI_RealTimeFight/Ranks", "Rank2/Player", "Choose/Friend");
        // Either direction passes: the tap may add the ranked player to the followed ones or
        // remove him, and only an unchanged count fails.
        Require(game.Model.SocialState.FollowedRoles.Count != friends, "The popup has not changed the friends.");
        game.Tap("Rank2/Player", "Choose/Look");
        game.Robot.Find("UI_PlayerRole");
    }

    /// <summary>
    /// Joins the first camp, where RivalsRoute joins the second, so that the two routes together
    /// cover both.
    /// </summary>
    static void CampWar(Playtest game)
    {
        GoTo(game, E_g_function.jueZhan);
        game.Tap("UI_JueZhan/ChooseCamp", "Join1", "Yes", "UI_JueZhan/Wars", "War1/Enter", "UI_JueZhan/Provoke", "Yes");
        game.Checkpoint("taunting", 12);
        game.Tap("UI_JueZhan/Provoke", "Yes", "UI_JueZhan/Ranks");
        game.Back();
        game.Tap("UI_JueZhan/Chat");
        game.Robot.Find("WorldMessages");
        game.Checkpoint("chat over the camp war");
        game.Tap("HideChat", "UI_JueZhan/Shop", "UI_Store/Refresh");
        // The refresh may or may not ask for a confirmation.
        if (game.Sees("Yes")) game.Tap("Yes");
        Require(game.GrantedRequests.Contains(cs_request_type.jueZhan_shop_refresh), "The store was not restocked.");
        game.Back();
        game.Tap("Battlefield3/Tile", "UI_JueZhan_BattleFieldInfo/Ranks");
        game.Back();
        game.Tap("UI_JueZhan_BattleFieldInfo/Fight");
        SkipIntro(game);
        game.Tap("Close", "Yes");
        // Entering the battle and closing it with Yes is the retreat, after which the model must
        // no longer hold him as joined.
        Require(!game.Model.jueZhanPlayer.isJoinedBattleField, "The retreat has left him on the battlefield.");
    }

    /// <summary>
    /// Needs no bet or fight, only the clock at the quarter-finals, to look at the line-up of a
    /// first-round contestant.
    /// </summary>
    static void Contest(Playtest game)
    {
        RivalsSample.SkipToQuarterFinals(game);
        GoTo(game, E_g_function.overlord);
        game.Robot.WaitUntil(() => game.Sees("Quarter1/First/Name"), "the quarter-finals");
        game.Tap("UI_Overlord/FirstRound", "UI_OverlordPreset/Contestant");
        game.Robot.Find("UI_Lineup");
    }

    static void DeclineChallenge(Playtest game)
    {
        game.Relogin();
        game.DismissPopups();
        for (int attempt = 0; !game.Sees("No"); attempt++)
        {
            Require(attempt < MaxAttempts, "Nobody challenges the player.");
            // Eight passes of three hours cover one day of game time; the wait after each skip
            // gives a challenge time to arrive.
            game.Skip(TimeSpan.FromHours(3));
            game.Wait(20);
        }
        game.Checkpoint("challenged");
        game.Tap("No");
    }
}
