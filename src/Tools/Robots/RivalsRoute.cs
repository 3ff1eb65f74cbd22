/*
 * Plays the modes against other players through the client and checks with Require that each
 * leaves the right result. Play first prepares the account on the server, then runs the modes one
 * after another on that same account and clock, each opening its own window with GoTo. Fight
 * carries a battle from its start to leaving the result, and WatchReplay does the same for
 * recorded ones. The checks mostly read a number before the action and compare it afterwards, so
 * the place of those reads matters.
 */
using System.Numerics;
using Banners.Engine;
using static Banners.Tools.RivalBattles;

namespace Banners.Tools;

/// <summary>Every mode against other players once: arena, rank lists, raids, the contest, the camp war and a duel.</summary>
sealed class RivalsRoute : IRoute
{
    /// <summary>
    /// Bounds the wait for a defeat in Arena: day runs from 0 to 5, which gives six skips, and the
    /// check fails once day is 6.
    /// </summary>
    const int MaxDays = 6;

    public string Name => "rivals";

    public void Play(Playtest game)
    {
        // Has to come before Rob, which expects a treasure one piece short and completes it by a
        // raid.
        game.OnServer(RivalsSample.LackOnePiece);
        Arena(game);
        Ranks(game);
        Rob(game);
        Contest(game);
        CampWar(game);
        Duel(game);
    }

    /// <summary>
    /// Sets a weak defence, wins an attack, watches its replay, then lets time pass until the
    /// defence has lost and takes revenge.
    /// </summary>
    static void Arena(Playtest game)
    {
        GoTo(game, E_g_function.arena);
        game.Checkpoint("arena");
        game.Tap("UI_Arena/RivalLineUp");
        game.Checkpoint("a rival's line-up");
        game.Back();
        game.Tap("UI_Arena/Defence");
        SkipIntro(game);
        // A lone defender, so that there will be a defeat to avenge.
        foreach (var box in Battle_Embattle.inst!.local_BoxsInfo.FindAll(box => box.hero is not null).Skip(1))
        {
            TapBox(game, box);
            game.Robot.Tap(game.Robot.Screen.Place(game.Robot.Find("UI_HeroSelect/Heroes/Leave")).Center);
            game.Settle();
        }
        game.Checkpoint("defence");
        // A question may follow the button, so Yes is tapped only if it is on the screen.
        game.Tap(StartButton);
        if (game.Sees("Yes")) game.Tap("Yes");

        // Read before the attack, as the victory changes it. A smaller number is the better rank:
        // from 50 to 40 passes, 50 to 50 fails.
        uint rank = game.Model.arenaState.rank;
        GoTo(game, E_g_function.arena);
        game.Tap(UIForceGuide.getName_Arean_Rival());
        Fight(game, "arena");
        Require(game.Model.arenaState.rank < rank, "The victory has brought no better rank.");

        GoTo(game, E_g_function.arena);
        game.Tap("UI_Arena/Records", "UI_ArenaRecord/Replay");
        WatchReplay(game, "UI_ArenaRecord");

        // The reports are looked at before the limit, so a defeat that arrives with the sixth skip
        // still counts.
        for (int day = 0; !game.Model.arenaState.dfnReports.Exists(report => !report.win); day++)
        {
            Require(day < MaxDays, "Nobody beats the lone defender.");
            game.SkipTo(hour: 9);
            game.Wait(20);
        }
        GoTo(game, E_g_function.arena);
        game.Tap("UI_Arena/Records");
        game.Checkpoint("reports");
        game.Tap("UI_ArenaRecord/Revenge");
        Fight(game, "revenge");
    }

    /// <summary>
    /// Expects the caller to have chosen the opponent already; the text only names the checkpoints.
    /// </summary>
    static void Fight(Playtest game, string what)
    {
        Start(game);
        game.Checkpoint(what + " battle", 6);
        WaitForResult(game);
        game.Checkpoint(what + " result");
        LeaveResult(game);
    }

    /// <param name="window">Where he started it, and comes back to.</param>
    static void WatchReplay(Playtest game, string window)
    {
        game.Checkpoint("replay", 8);
        // The condition is also the action: each poll tries to tap, and the wait ends with the
        // first tap that succeeds.
        WaitLong(game, () => game.Robot.TryTap("Anywhere"), "the end of the replay");
        game.Robot.WaitUntil(() => game.TopWindow == window, window);
        game.Settle();
    }

    static void Ranks(Playtest game)
    {
        GoTo(game, E_g_function.arena);
        game.Tap("UI_Arena/Ranks", "UI_Rank/power");
        // Y grows upwards here, so each drag below runs 320 units up around this point and brings
        // later ranks into view.
        var middle = game.Robot.Screen.Place(game.Robot.Find("UI_Rank/List")).Center;
        for (int pulls = 0; game.Find<UI_Rank>().Object.FindDescendant("Rank21", hidden: false) == null; pulls++)
        {
            // Twenty pulls are allowed, numbered 0 to 19, before the route gives up.
            Require(pulls < 20, "Pulling the list loads no further pages.");
            game.Robot.Drag(middle - new Vector2(0, 150), middle + new Vector2(0, 170));
            game.Settle();
        }
        game.Checkpoint("third page of ranks");
        game.Tap("UI_Rank/Worship");
        // Asks for exactly 1 instead of comparing with an earlier count, so nothing before this
        // step may have used the salute.
        Require(game.Model.rankWorshipTimes == 1, "The salute has not counted.");
    }

    static void Rob(Playtest game)
    {
        GoTo(game, E_g_function.rob);
        game.Checkpoint("a piece is missing");
        game.Tap(UIForceGuide.getName_RobList(), UIForceGuide.getName_RobPiece());
        game.Checkpoint("its holders");
        game.Tap(UIForceGuide.getName_RobChallenger());
        game.Checkpoint("raid", 2.5);
        game.Tap("UI_Sweep/OK");
        game.DismissPopups();

        // Counted on the server after the raid and before compounding, so that the difference of
        // one can only be owed to the steps between.
        int treasures = game.FromServer(player => player.State.hero_magic_weapon_l.Count);
        game.Tap("UI_Rob_Treasure/Compound");
        game.Robot.Find("UI_Loot");
        game.Checkpoint("compounded", 1.5);
        Require(game.FromServer(player => player.State.hero_magic_weapon_l.Count) == treasures + 1, "No treasure was made.");
    }

    /// <summary>
    /// Bets on a quarter-finalist, moves the clock past the round, and checks the answer to the
    /// bet.
    /// </summary>
    static void Contest(Playtest game)
    {
        game.DismissPopups();
        RivalsSample.SkipToQuarterFinals(game);
        GoTo(game, E_g_function.overlord);
        game.Robot.WaitUntil(() => game.Sees("Quarter1/First/Name"), "the quarter-finals");
        game.Tap("Quarter1/First/Contestant", "Menu/Act", "Yes");
        game.Robot.Find("Quarter1/First/Vote");
        game.Checkpoint("bet");

        game.SkipTo(hour: 0);
        game.Robot.WaitUntil(() => game.Sees("Semi1/First/Name"), "the semi-finals");
        game.Checkpoint("round fought");
        Require(game.FromServer(player => player.State.mails.mails.Exists(mail => mail.type == (byte)E_g_mail_type.rich)), "The bet was not answered.");
        // The same menu entry that placed the bet before the round now starts the replay of the
        // fought battle.
        game.Tap("Quarter1/First/Contestant", "Menu/Act");
        WatchReplay(game, "UI_Overlord");
    }

    /// <summary>
    /// Joins the second camp, fights once, and waits for the whole series to end, because the score
    /// sheet is collected only then.
    /// </summary>
    static void CampWar(Playtest game)
    {
        GoTo(game, E_g_function.jueZhan);
        game.Tap("UI_JueZhan/ChooseCamp", "Join2", "Yes", "Battlefield2/Tile");
        game.Checkpoint("battlefield", 1.5);
        game.Tap("UI_JueZhan_BattleFieldInfo/FullForce");
        Fight(game, "camp war");

        GoTo(game, E_g_function.jueZhan);
        game.Checkpoint("the army fights on", 10);
        WaitLong(game, () => game.Model.jueZhanPlayer.isRwds, "the end of the series");
        game.Tap("Battlefield2/Tile");
        game.Checkpoint("score sheet", 2);
        // Both numbers have to be read before Collect. With 100 coins and 30 shown, 130 must
        // follow; a shown 0 is refused because it would match even if nothing were granted.
        uint coins = game.Model.getResourceValue(E_g_res_type.jueZhan_coin), shown = uint.Parse(game.Find<UI_JueZhan_BattleReport>().scoreSum.Value);
        game.Tap("UI_JueZhan_BattleReport/Collect");
        game.DismissPopups();
        Require(shown > 0 && game.Model.getResourceValue(E_g_res_type.jueZhan_coin) == coins + shown, "The coins granted are not those shown.");

        game.Tap("UI_JueZhan/Reports", "UI_JueZhan_Report/Replay");
        WatchReplay(game, "UI_JueZhan_Report");

        GoTo(game, E_g_function.jueZhan);
        game.Tap("UI_JueZhan/Shop");
        game.Checkpoint("war store");
        game.Tap("UI_Store/BtnBuy", UIForceGuide.getName_UI_ShopItemSale_Buy());
        Require(game.Model.jueZhanShopState.shopItems.Exists(good => good.is_buy), "Nothing was bought.");
    }

    /// <summary>
    /// Takes its own turns first and then hands the casting over to the automatic mode.
    /// </summary>
    static void Duel(Playtest game)
    {
        uint score = game.Model.pvpStateNew.score;
        GoTo(game, E_g_function.pvp);
        game.Tap("UI_RealTimeFight/Match");
        PlayTurns(game);
        CastAutomatically(game);
        game.Checkpoint("duel", 12);
        WaitForResult(game);
        game.Checkpoint("duel result");
        // Fetched while the result is still open, since the input logs of both sides are read from
        // the battle before it is left.
        var battle = BattleField.inst!;
        Require(battle.offensive.inputLogs.logs.Count > 0 && battle.defensive.inputLogs.logs.Count > 0, "One side has cast nothing.");
        LeaveResult(game);
        // Only a change is asked for, because the duel may be won or lost.
        Require(game.Model.pvpStateNew.score != score, "The duel has not changed the score.");
    }
}
