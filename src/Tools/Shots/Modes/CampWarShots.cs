/*
 * Walks through the camp war, from choosing a camp to the reports. The steps build on each other:
 * OpenMap sets the time, ChooseCamp opens the choice, and Join confirms it and leaves the player
 * on the map. Battlefield leads on to the day's ranks and the formations, while FightSeries adds
 * fights for the score sheet and the reports.
 */
using Banners.Server;

namespace Banners.Tools;

/// <summary>The camp war on its second day.</summary>
static class CampWarShots
{
    static void OpenMap(Playtest game)
    {
        // The clock is moved before the map opens, because what the map offers depends on the day
        // and hour.
        game.SkipTo(hour: 15, DayOfWeek.Tuesday);
        game.Open(E_g_function.jueZhan);
    }

    [Shot("UI_JueZhan_ChooseCamp")]
    static void ChooseCamp(Playtest game)
    {
        OpenMap(game);
        game.Tap("UI_JueZhan/ChooseCamp");
    }

    static void Join(Playtest game)
    {
        ChooseCamp(game);
        // Joins the first camp and confirms the question that follows.
        game.Tap("Join1", "Yes");
    }

    [Shot("UI_JueZhan")]
    static void Map(Playtest game)
    {
        Join(game);
        game.Wait(14);
    }

    [Shot("UI_JueZhan_WorldMap")]
    static void Wars(Playtest game)
    {
        Join(game);
        game.Tap("UI_JueZhan/Wars");
    }

    [Shot("UI_JueZhan_BattleFieldInfo")]
    static void Battlefield(Playtest game)
    {
        Join(game);
        game.Tap("Battlefield1/Tile");
        game.Wait(1.5);
    }

    [Shot("UI_JueZhan_Rank")]
    static void DayRanks(Playtest game)
    {
        Battlefield(game);
        game.Tap("UI_JueZhan_BattleFieldInfo/Ranks");
    }

    [Shot("UI_Rank-campwar")]
    static void Ranks(Playtest game)
    {
        Join(game);
        game.Tap("UI_JueZhan/Ranks");
    }

    [Shot("formation-campwar")]
    static void Formation(Playtest game)
    {
        Battlefield(game);
        game.Tap("UI_JueZhan_BattleFieldInfo/Fight");
        game.Wait(2);
    }

    [Shot("formation-campwar-garrison")]
    static void Garrison(Playtest game)
    {
        Battlefield(game);
        // Leaves the player as the sole fighter after the battlefield's window is open but before
        // Fight is tapped, so the fight meets no rival player.
        game.OnServer(player => CampWar.Of(player.Server).Fighters.RemoveAll(id => id != player.Id));
        game.Tap("UI_JueZhan_BattleFieldInfo/Fight");
        game.Wait(2);
    }

    static void FightSeries(Playtest game)
    {
        Join(game);
        // Needs a player who has joined, so it comes after Join. The long wait lets the fights
        // play out before a report is opened.
        game.OnServer(RivalsSample.FightInCampWar);
        game.Wait(35);
    }

    [Shot("UI_JueZhan_BattleReport")]
    static void ScoreSheet(Playtest game)
    {
        FightSeries(game);
        // The same tile that Battlefield taps leads to the score sheet here, because fights have
        // taken place.
        game.Tap("Battlefield1/Tile");
        game.Wait(1.5);
    }

    [Shot("UI_JueZhan_Report")]
    static void Reports(Playtest game)
    {
        FightSeries(game);
        game.Tap("UI_JueZhan/Reports");
    }
}
