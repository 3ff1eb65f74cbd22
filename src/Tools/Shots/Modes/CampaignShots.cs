/*
 * Sets up the single-player modes and photographs their windows. Most methods prepare the server's
 * state or clock, open the mode and tap onwards. Behind runs another shot's method and taps one
 * button in its window, which saves repeating the setup. Expedition and Resting get their state by
 * fighting on the server through FightOnServer, so no battle has to be watched.
 */
using Banners.Server;

namespace Banners.Tools;

/// <summary>Trials, tower, expedition and world boss.</summary>
static class CampaignShots
{
    [Shot("UI_Trial")]
    static void Trials(Playtest game) => game.Open(E_g_function.trial);

    [Shot("UI_Trial-locked")]
    static void LockedTrial(Playtest game)
    {
        // A feature that has opened stays open until the next login.
        game.OnServer(player => player.State.player_info.level = 12);
        // The device is kept across the login and put back, so that the rest of the shot runs on
        // the same one.
        var device = game.World.Device;
        game.Relogin();
        game.World.Device = device;
        game.Open("UI_Trial");
    }

    [Shot("UI_Trial-money")]
    static void MoneyTrial(Playtest game) => Trial(game, E_g_trial_type.money);

    [Shot("UI_Trial-exp")]
    static void ExperienceTrial(Playtest game) => Trial(game, E_g_trial_type.exp);

    [Shot("UI_Trial-closed")]
    static void ClosedTrial(Playtest game) => Trial(game, E_g_trial_type.hero);

    [Shot("UI_Tralrule")]
    static void TrialRules(Playtest game) => Behind(game, Trials, "UI_Trial/Help");

    static void Trial(Playtest game, E_g_trial_type type)
    {
        game.Open("UI_Trial", new UI_Trial_trialdata(type));
        // Gives the chosen trial's page time to come into place.
        game.Wait(1.2);
    }

    [Shot("UI_Climb")]
    static void Tower(Playtest game)
    {
        // Goes through the encounter's dialog and closes it again, so the tower is shown with an
        // event waiting.
        Encounter(game);
        game.Back();
        game.Tap("Floor8/Body", "Floor10/Body");
    }

    [Shot("UI_Surprise_SelectionDialog")]
    static void Encounter(Playtest game)
    {
        // The event has to exist before the tower opens, or there would be no Surprise button to
        // tap.
        game.OnServer(player => player.State.climb_events.Add(new() { guid = 1, event_id = 2 }));
        game.Open(E_g_function.climb);
        game.Tap("UI_Climb/Surprise");
    }

    [Shot("UI_ClimbPush")]
    static void Supplies(Playtest game)
    {
        game.OnServer(TradeSample.OfferTowerSupplies);
        game.Open(E_g_function.climb);
        game.Settle();
    }

    [Shot("UI_SmallRank")]
    static void TowerRanks(Playtest game)
    {
        game.Open(E_g_function.climb);
        game.Tap("UI_Climb/Ranks");
    }

    [Shot("UI_Expedition")]
    static void Expedition(Playtest game)
    {
        // Wins levels 1 to 3 in turn. The reward of a level is collected before the next fight, so
        // it is collected twice and that of level 3 is left waiting, which WoundedLineUp relies
        // on.
        for (int level = 1; level <= 3; level++)
        {
            if (level > 1) game.OnServer(player => player.Request(cs_request_type.expedition_get_rwd, new cs_expedition_get_info()));
            game.OnServer(player => FightOnServer(player, cs_request_type.expedition_battle_start, LineUp(player), cs_request_type.expedition_battle_result));
        }

        game.Open(E_g_function.expedition);
    }

    [Shot("UI_Expedition-scrolled")]
    static void BoxOutOfView(Playtest game)
    {
        Expedition(game);
        // Scrolls to the far end, which moves the waiting box out of sight.
        game.Find<UI_Expedition>().m_Scroll.PositionX = 1;
        game.Wait(0.3);
    }

    [Shot("formation-expedition")]
    static void WoundedLineUp(Playtest game)
    {
        Expedition(game);
        game.OnServer(player =>
        {
            // Divides remaining health by 1, 2 and 3 in turn, so the line-up has unhurt and
            // wounded heroes side by side.
            foreach (var (i, hero) in player.State.expedition.heros.Index()) hero.fp_remain_hp /= 1 + i % 3;
        });
        // Level 3 still holds its reward. It is collected and the loot dismissed first, and then
        // level 4 can be entered.
        game.Tap("Level3/Plate");
        game.Robot.Find("UI_Loot");
        game.DismissPopups();
        game.Tap("Level4/Plate");
        RivalBattles.SkipIntro(game);
    }

    [Shot("UI_Expedition-hard")]
    static void HardExpedition(Playtest game)
    {
        // Marks the easy expedition as passed, which the switch to the hard one requires.
        game.OnServer(player => player.State.expedition.is_passed_easy = 1);
        game.Open(E_g_function.expedition);
        game.Tap("UI_Expedition/Switch");
    }

    [Shot("UI_Expedition_FinalBox")]
    static void FinalBox(Playtest game)
    {
        game.Open(E_g_function.expedition);
        game.Tap("FinalBox/Chest");
    }

    [Shot("UI_Expedition_BattleResult")]
    static void ExpeditionResult(Playtest game)
    {
        game.Open(E_g_function.expedition);
        game.Tap("Level1/Plate");
        RivalBattles.Start(game);
        // The battle is played on screen here, so the wait for its result is a long one.
        RivalBattles.WaitLong(game, () => game.Sees("UI_Expedition_BattleResult"), "the result");
        game.Wait(1.5);
    }

    [Shot("UI_WorldBoss")]
    static void Bosses(Playtest game)
    {
        // Fractions of an hour: 9.4 is 9:24, while the bosses are open. Closed uses 9.9, which is
        // 9:54.
        game.SkipTo(hour: 9.4);
        game.Open(E_g_function.worldBoss);
        game.Tap("Boss3/Body");
        game.Wait(2);
    }

    [Shot("UI_WorldBoss-resting")]
    static void Resting(Playtest game)
    {
        // Fights the first boss on the server, which starts the cool-down that the next two shots
        // build on.
        game.OnServer(player => FightOnServer(player, cs_request_type.worldBoss_battle_start,
            new cs_worldBoss_battle_start { boss_id = 1, battleArray = LineUp(player) }, cs_request_type.worldBoss_battle_result));
        game.Open(E_g_function.worldBoss);
        game.Wait(0.5);
    }

    [Shot("UI_WorldBoss-reset")]
    static void ResetCoolDown(Playtest game)
    {
        Resting(game);
        game.Tap("Boss1/Body");
    }

    [Shot("UI_WorldBoss-choice")]
    static void Choice(Playtest game)
    {
        ResetCoolDown(game);
        // Pays off the cool-down, then taps the same boss again, which now leads to the choice.
        game.Tap("ResetCD/Yes", "Boss1/Body");
    }

    [Shot("UI_WorldBoss_Report")]
    static void Reports(Playtest game)
    {
        Resting(game);
        game.Tap("UI_WorldBoss/Reports");
    }

    [Shot("UI_WorldBoss-closed")]
    static void Closed(Playtest game)
    {
        game.SkipTo(hour: 9.9);
        game.Open(E_g_function.worldBoss);
    }

    [Shot("UI_WorldBoss_Rank")]
    static void BossRanks(Playtest game) => Behind(game, Closed, "UI_WorldBoss/Ranks");

    [Shot("UI_WorldBoss_KillInfo")]
    static void Kills(Playtest game) => Behind(game, Closed, "UI_WorldBoss/Kills");

    [Shot("UI_WorldBoss_LuckyPlayer")]
    static void LuckyPlayers(Playtest game) => Behind(game, Closed, "UI_WorldBoss/Lucky");

    [Shot("UI_WorldBoss_LuckyBox")]
    static void LuckyBox(Playtest game) => Behind(game, Bosses, "UI_WorldBoss/LuckyBox");

    [Shot("UI_WorldBoss_KillBossBox")]
    static void KillBox(Playtest game) => Behind(game, Bosses, "Boss1/KillBox/Chest");

    /// <summary>
    /// The window's method must leave it open with the button in reach, since the tap follows at
    /// once.
    /// </summary>
    static void Behind(Playtest game, Action<Playtest> window, string button)
    {
        window(game);
        game.Tap(button);
    }

    /// <summary>
    /// The player's attacking formation, which has to exist already; the null check is waived.
    /// </summary>
    static cs_ba LineUp(Player player) => player.State.bas.Find(b => b.type is cs_ba_type.offensive)!;

    /// <summary>
    /// Three steps in one: the start request returns the battlefield, Replay works out the battle
    /// from it, and the outcome goes back as the result request. The inner request runs first, so
    /// the server has the battle open when the report arrives.
    /// </summary>
    static void FightOnServer(Player player, cs_request_type start, IRecord order, cs_request_type report) =>
        player.Request(report, player.Server.Tables.Replay(new() { bf_info = player.Request<cs_battle_field_info>(start, order) }));
}
