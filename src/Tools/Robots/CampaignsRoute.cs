/*
 * Plays the trials, the tower, the expedition and the world boss in the client, entering each from
 * the world map. Play moves the clock to a suitable day and opens the map, which Enter relies on
 * from then on. Battles go through RivalBattles, and most results are then checked in the model
 * with Require. The world boss comes last, because it moves the clock on to set hours and holds
 * back the bots on the server.
 */
using Banners.Server;

namespace Banners.Tools;

/// <summary>The three trials, the tower, an expedition and a round of the world boss, each from its place on the world map.</summary>
sealed class CampaignsRoute : IRoute
{
    Playtest game_ = null!;

    public string Name => "campaigns";

    public void Play(Playtest game)
    {
        game_ = game;

        // All three trials are open on a Saturday.
        game.SkipTo(hour: 9, DayOfWeek.Saturday);
        // Popups brought up by the time jump would cover the map button.
        game.DismissPopups();
        game.Tap("<ForceGuide>worldMap");
        PlayTrials();
        ClimbTower();
        GoOnExpedition();
        FightWorldBoss();
    }

    /// <summary>
    /// Presses Back until no window is left, then taps the feature's button. That button is on the
    /// world map, so the map must already be open.
    /// </summary>
    void Enter(E_g_function feature)
    {
        while (game_.TopWindow is not null) game_.Back();
        game_.Tap(UIForceGuide.getName_MainButton_Button(feature));
    }

    /// <summary>
    /// The condition is evaluated once, before the call, and nothing waits for it. The state must
    /// already have arrived, for example after a battle's result was shown.
    /// </summary>
    static void Require(bool isTrue, string what) => RivalBattles.Require(isTrue, "Expected: " + what);

    /// <summary>Opens a popup by its button and closes it again.</summary>
    void Visit(string button, string window)
    {
        game_.Tap(button);
        game_.Robot.WaitUntil(() => game_.TopWindow == window, window);
        game_.Back();
    }

    /// <summary>
    /// Says nothing about who won; callers check the model afterwards.
    /// </summary>
    void Fight(string name)
    {
        RivalBattles.Start(game_);
        game_.Checkpoint(name + " battle", 12);
        RivalBattles.WaitForResult(game_);
        game_.Checkpoint(name + " result");
        RivalBattles.LeaveResult(game_);
    }

    void PlayTrials()
    {
        Enter(E_g_function.trial);
        game_.Checkpoint("trials");
        Visit("UI_Trial/Help", "UI_Tralrule");
        foreach (var type in Enum.GetValues<E_g_trial_type>())
        {
            game_.Tap(UIForceGuide.getName_Trial_OpenBtn(type));
            game_.Robot.Find(UIForceGuide.getName_Trial_BattleStartBtn(1));
            game_.Tap("Difficulty3/Start");
            Fight(type + " trial");
            // Expects an account without attempts today: one fight at Difficulty3 must leave times
            // at 1 and recordIndex at 3.
            Require(game_.Model.trial[type] is { times: 1, recordIndex: 3 }, $"the {type} trial is passed with one attempt");
        }
    }

    void ClimbTower()
    {
        Enter(E_g_function.climb);
        byte cleared = game_.Model.climbState.climbId;
        // Starts above the highest cleared floor: with climbId 7 it fights floors 8 and 9, and
        // each win must raise climbId by exactly one.
        for (int floor = cleared + 1; floor <= cleared + 2; floor++)
        {
            game_.Tap("UI_Climb/Fight");
            Fight("floor " + floor);
            Require(game_.Model.climbState.climbId == floor, $"floor {floor} is cleared");
        }

        game_.Robot.Find("UI_ClimbPush");
        game_.Checkpoint("war supplies");
        TakeReward("UI_ClimbPush/Buy");
        game_.Tap("UI_Climb/Surprise");
        game_.Checkpoint("encounter");
        TakeReward("Answer2");

        game_.Tap("UI_Climb/Sweep", "Yes");
        game_.Robot.Find("UI_Sweep");
        game_.Checkpoint("tower swept", 12);
        game_.Back();
        game_.DismissPopups();
        // Sweeps for the second time; the counter must then show one bought sweep.
        game_.Tap("UI_Climb/Sweep");
        Require(game_.Model.climbState.sweepTimes == 1, "another sweep is bought");

        // Noted before the purchase, so the check needs only a lower balance and not the price.
        uint tokens = game_.Model.getResourceValue(E_g_res_type.climb_coin);
        game_.Tap("UI_Climb/Store", "UI_Store/BtnBuy", "<ForceGuide>ShopItemSale_Buy");
        game_.DismissPopups();
        Require(game_.Model.getResourceValue(E_g_res_type.climb_coin) < tokens, "a purchase in the tower's store");
        game_.Back();
        game_.Tap("UI_Climb/Ranks");
        game_.Checkpoint("tower ranks");
    }

    /// <summary>
    /// For buttons that lead to the loot window; the step fails if it doesn't open.
    /// </summary>
    void TakeReward(string button)
    {
        game_.Tap(button);
        game_.Robot.Find("UI_Loot");
        game_.DismissPopups();
    }

    void GoOnExpedition()
    {
        Enter(E_g_function.expedition);
        // Kept for the whole method: the check after the reset reads this same object, so it
        // relies on the model updating it in place.
        var expedition = game_.Model.expeditionState;
        for (int level = 1; level <= 2; level++)
        {
            // Copies the health of the surviving heroes before the battle changes it. If one has
            // 300 of 1000 left after level 1, a legion in level 2 must start with 300, below its
            // maximum. Level 1 has no earlier battle, so its check passes at once.
            var wounds = expedition.heros.Select(h => h.fp_remain_hp).Where(hp => hp > 0).ToList();
            game_.Tap($"Level{level}/Plate");
            RivalBattles.Start(game_);
            var legions = game_.World.Client.Find<BattleField>()!.info.off_player.legions;
            Require(level == 1 || legions.Exists(l => l.fp_currentHeroHP < l.fp_hp_max && wounds.Contains(l.fp_currentHeroHP)), "a hero starts wounded");
            game_.Checkpoint($"expedition {level} battle");
            RivalBattles.WaitLong(game_, () => game_.Sees("UI_Expedition_BattleResult"), "the expedition's result");
            game_.Checkpoint($"expedition {level} result", 1.5);
            game_.Tap("UI_Expedition_BattleResult/Leave");
            game_.Checkpoint($"expedition {level} box");
            // After the victory the level's plate gives out its box, so the control that opened
            // the battle is tapped again.
            TakeReward($"Level{level}/Plate");
        }

        Visit("FinalBox/Chest", "UI_Expedition_FinalBox");
        game_.Tap("UI_Expedition/Reset", "Yes");
        Require(expedition is { index: 1, heros: [] }, "the reset heals everybody");
        game_.Checkpoint("expedition reset");
    }

    void FightWorldBoss()
    {
        // Hours are decimal: 12.05 is 12:03, and 12.9 further down is 12:54.
        game_.SkipTo(hour: 12.05);
        Enter(E_g_function.worldBoss);
        game_.Tap("Boss1/Body");
        Fight("world boss");
        game_.Robot.Find("Boss1/Resting");
        game_.Checkpoint("cool-down");

        // The bots pause, or chance would decide who strikes the final blow.
        const uint BotPause = 300;
        game_.OnServer(player => WorldBossRounds.Current(player.Server).BotsAt += BotPause);
        var model = game_.Model.worldBosses;
        // The first fight left a cool-down, and so does each sweep, so each pass resets it before
        // striking again. The loop ends when the current boss is no longer the first, that is,
        // when it has died.
        while (model.curBossId == 1)
        {
            game_.Tap("Boss1/Body", "ResetCD/Yes", "Boss1/Body");
            TakeReward("Boss1/Sweep");
        }

        // Boss ids begin at 1 and the list at 0, so bosses[0] is the boss just killed, and its
        // playerId names the killer.
        Require(model.bosses[0].playerId.id == game_.Model.playerId, "the final blow");
        game_.Checkpoint("boss killed");
        Visit("Boss1/KillBox/Chest", "UI_WorldBoss_KillBossBox");
        Visit("UI_WorldBoss/LuckyBox", "UI_WorldBoss_LuckyBox");
        Visit("UI_WorldBoss/Reports", "UI_WorldBoss_Report");
        game_.Tap("UI_WorldBoss/Ranks");
        game_.Checkpoint("boss ranks");
        game_.Back();

        game_.SkipTo(hour: 12.9);
        Visit("UI_WorldBoss/Lucky", "UI_WorldBoss_LuckyPlayer");
        game_.Tap("UI_WorldBoss/Kills");
        game_.Checkpoint("kills of the round");
    }
}
