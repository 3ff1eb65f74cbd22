namespace Banners.Tools;

/// <summary>Arena, raids, rank lists, the contest and the duel.</summary>
static class RivalShots
{
    [Shot("UI_Arena")]
    static void Arena(Playtest game) => game.Open(E_g_function.arena);

    [Shot("UI_ArenaRecord")]
    static void ArenaRecord(Playtest game)
    {
        game.OnServer(player =>
        {
            var rivals = player.Server.Bots.All.Select(bot => bot.Peek.State.player_info).ToList();
            uint rank = player.State.arena_rank.rank, now = player.Server.Now;
            player.State.arena_atk_reports.Add(new()
            {
                guid = 1, rival_player_id = rivals[40], win = true, rank = rank - 3, change_rank = 4, ts = now - 7200, replay_id = 1,
            });
            player.State.arena_dfn_reports.Add(new() { guid = 2, rival_player_id = rivals[44], rank = rank, change_rank = 3, ts = now - 600, replay_id = 2 });
        });
        Arena(game);
        game.Tap("UI_Arena/Records");
    }

    [Shot("UI_Rob_Treasure")]
    static void Rob(Playtest game)
    {
        game.OnServer(RivalsSample.LackOnePiece);
        game.Open(E_g_function.rob);
        game.Wait(1);
    }

    [Shot("UI_Rob_Rivals")]
    static void RobRivals(Playtest game)
    {
        Rob(game);
        game.Tap("<ForceGuide>RobBattle");
    }

    [Shot("UI_RobResult")]
    static void RobResult(Playtest game)
    {
        RobRivals(game);
        game.Tap("UI_Rob_Rivals/Rob");
        if (game.Sees("UI_RobResult/Box")) game.Tap("UI_RobResult/Box");
    }

    [Shot("UI_Rob_Reports")]
    static void RobReports(Playtest game)
    {
        RobResult(game);
        game.Tap("UI_RobResult/Continue");
        game.Back();
        game.Tap("UI_Rob_Treasure/Reports");
    }

    [Shot("UI_Rob_BuyProtect")]
    static void RobProtection(Playtest game)
    {
        game.OnServer(player => player.PayItem(705, player.CountOf(705)));
        Rob(game);
        game.Tap("UI_Rob_Treasure/Protect");
    }

    [Shot("UI_Rank")]
    static void Ranks(Playtest game) => game.Open(E_g_function.ranks);

    [Shot("UI_Rank-alliance")]
    static void AllianceRanks(Playtest game) => game.Open("UI_Rank", new UI_Rank_OpenParam(E_g_ranks_type.alliance));

    [Shot("UI_Rank-duel")]
    static void DuelRanks(Playtest game) => game.Open("UI_Rank", new UI_Rank_OpenTop());

    [Shot("UI_Rank-duel-popup")]
    static void DuelRankPopup(Playtest game)
    {
        DuelRanks(game);
        game.Tap("Rank2/Player");
    }

    [Shot("UI_Overlord")]
    static void Contest(Playtest game)
    {
        game.SkipTo(hour: 10, DayOfWeek.Wednesday);
        game.Open(E_g_function.overlord);
        game.Robot.WaitUntil(() => game.Model.richManPKCircleDict[4].richPlayerClashL.Count > 0, "the pairing of the final");
        game.Settle();
    }

    [Shot("UI_Overlord-bet")]
    static void Bet(Playtest game)
    {
        RivalsSample.SkipToQuarterFinals(game);
        game.Open(E_g_function.overlord);
        game.Robot.WaitUntil(() => game.Sees("Quarter1/First/Name"), "the quarter-finals");
        game.Tap("Quarter1/First/Contestant", "Menu/Act");
    }

    [Shot("UI_Overlord-bet-placed")]
    static void BetPlaced(Playtest game)
    {
        Bet(game);
        game.Tap("Yes");
        game.Robot.Find("Quarter1/First/Vote");
        game.Settle();
    }

    [Shot("UI_OverlordPreset")]
    public static void FirstRound(Playtest game)
    {
        Contest(game);
        game.Tap("UI_Overlord/FirstRound");
    }

    [Shot("UI_RealTimeFight")]
    static void DuelLobby(Playtest game) => game.Open(E_g_function.pvp);

    [Shot("UI_RealTimeFight-matching")]
    static void DuelSearch(Playtest game)
    {
        DuelLobby(game);
        game.Tap("UI_RealTimeFight/Match");
    }

    [Shot("UI_MilitaryRanks")]
    static void MilitaryRanks(Playtest game) => game.Open("UI_MilitaryRanks");

    [Shot("formation-duel")]
    static void DuelTurn(Playtest game)
    {
        DuelSearch(game);
        game.Robot.Find("<ForceGuide>UI_Battle_Start");
        game.Wait(1);
    }

    [Shot("formation-duel-heroes")]
    static void DuelPick(Playtest game)
    {
        DuelTurn(game);
        RivalBattles.TapBox(game, game.Find<Battle_Embattle>().local_BoxsInfo[0]);
        game.Wait(1);
    }
}
