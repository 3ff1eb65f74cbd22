/*
 * Plays the parts of the route in which rewards are earned by doing tasks. Routines, Achievements
 * and SevenDay are called from Play and share its game_ and bot_, so these must be set first.
 * Routines and SevenDay also try the "go" buttons of their lists through FollowGoButtons, which
 * needs a way to reopen the list it started from. Earn drives a single task to its end, and
 * rewards are collected through Claim, which fails the route if none appears.
 */
using Banners.Engine;
using static Banners.E_g_routine_type;
using static Banners.Tools.HeroTrainingShots;

namespace Banners.Tools;

/// <summary>Daily tasks, achievements and the seven-day event. Each task is earned in the window that its "go" button opens.</summary>
sealed partial class ActivitiesRoute
{
    const string SweepMany = "UI_Story_Battle_Info/SweepMore";

    RoutineListState RoutineList => game_.Model.routineListState;

    void Routines()
    {
        Open(E_g_function.activity_routine);
        game_.Checkpoint("routines");
        FollowGoButtons(() => Open(E_g_function.activity_routine));

        Earn(battle_story_battle_normal, "<ForceGuide>StoryStageIndex7", SweepMany);
        Earn(battle_story_battle_any, "<ForceGuide>StoryStageIndex6", SweepMany);
        Earn(battle_story_battle_elite, "UI_Story_Battle/Last", "<ForceGuide>StoryStageIndex10", SweepMany);
        Earn(buy_hero_equip_level_time, "EnhanceAll");
        Earn(hero_equip_inlay, Weapon, HeroTrainingShots.Tab(E_g_function.hero_equip_inlay), UIForceGuide.getName_HeroEquipEducate_AutoInlay());
        Earn(hero_equip_cultivate, Cultivate);
        Earn(buy_card_set_time, UIForceGuide.getName_Draw_OnceBtn());
        Earn(hero_recruit, UIForceGuide.getName_RecruitHero(), UIForceGuide.getName_UI_ShopItemSale_Buy());
        Earn(alliance_donate, $"UI_Alliance/{E_g_function.alliance_donate}/Go", "Donation1/Donate");
        Earn(alliance_wishing, $"UI_Alliance/{E_g_function.alliance_wishing}/Go", "Wishes/Wish", "Bag/Piece15001");
        Earn(battle_arena_any, UIForceGuide.getName_Arean_Rival());
        Earn(battle_trial_money, UIForceGuide.getName_Trial_BattleStartBtn(1));
        // A function rather than fixed names, so that the current boss is looked up each time the
        // steps run.
        Earn(wordBoss_time, () => bot_.Tap($"Boss{game_.Model.worldBosses.curBossId}/Body"));
        Earn(buy_money_time);
        // Boxes are tapped by the points they need, not by their id. They come last, after the
        // tasks above have been claimed.
        foreach (var box in GameMgr.inst.g_routine_box_k.Values) Claim($"routine box {box.id}", $"Chest{box.need_integral}", OpenBox);
    }

    void Cultivate()
    {
        bot_.Tap(Weapon, HeroTrainingShots.Tab(E_g_function.hero_equip_cultivate), "CultivateTab/Cultivate");
        // A roll that changes no attribute leaves nothing to save.
        if (game_.Sees("CultivateTab/Save")) bot_.Tap("CultivateTab/Save");
    }

    void Earn(E_g_routine_type type, params string[] taps) => Earn(type, () => bot_.Tap(taps));

    /// <summary>Follows the task's "go" button and repeats the steps until it is done, then claims it.</summary>
    void Earn(E_g_routine_type type, Action steps)
    {
        // Fetched once and read in every round, so the loop relies on this object following the
        // model as the task advances.
        var routine = RoutineList.routines[(byte)type];
        while (true)
        {
            // The steps end in some other window, so each round starts from the list again and
            // looks up the row's name anew.
            Open(E_g_function.activity_routine);
            string row = game_.Find<TierList>().Rows.Cast<UI_RoutineItem>().First(r => r.Type == type).Object.Name;
            if (routine.CanClaim)
            {
                Claim($"routine {type}", row + "/Claim");
                return;
            }
            // Every round must move the count, or the exception below ends the loop. A task that
            // needs 3 and gains 1 a round takes three rounds, and is claimed at the start of the
            // fourth.
            uint before = routine.count;
            bot_.Tap(row + "/Go");
            steps();
            if (routine.count == before) throw new RobotException($"The routine {type} has not counted. On the screen:{game_.Robot.Screen.Describe()}");
        }
    }

    /// <summary>Every "go" button of the list on the screen must lead to another window.</summary>
    void FollowGoButtons(Action reopen)
    {
        string? list = game_.TopWindow;
        // The names are collected before the first tap, because following a button leaves the list
        // whose rows are being read.
        foreach (string row in game_.Find<TierList>().Rows.Where(row => row.GoButton.Object.IsActive).Select(row => row.Object.Name).ToList())
        {
            string task = game_.Read(row + "/Title");
            game_.Tap(row + "/Go");
            game_.Wait(1);
            if (game_.TopWindow is null || game_.TopWindow == list) throw new RobotException($"'{task}' leads nowhere.");
            game_.Checkpoint($"go to {game_.TopWindow}", 0);
            game_.Back();
            // Going back does not have to end at the list, for instance when the button led
            // through several windows; the next row can be tapped only there.
            if (game_.TopWindow != list) reopen();
        }
    }

    void ClaimFirst(string what)
    {
        // Unlike Claim alone, this passes quietly when no row is ready.
        if (game_.Find<TierList>().Rows.FirstOrDefault(r => r.State is TierState.Claimable) is { } row) Claim(what, row.Object.Name + "/Claim");
    }

    /// <summary>Equips one hero of the line-up after another, until that reaches an achievement.</summary>
    void Achievements()
    {
        Open(E_g_function.battle_array);
        // The heroes are chosen before any is equipped, so the loop does not depend on how
        // equipping changes their state.
        foreach (var hero in game_.Model.OnLegionHeros.FindAll(h => h.canGhostWear() is HeroState.E_CanGhostWear.OK))
        {
            bot_.Tap(UIForceGuide.getName_Lineup_Hero(hero.hero_id) + "/Portrait", "WearAll");
            if (game_.Sees("UITips_NewAchievement")) break;
            game_.Back();
        }
        // Reached also when the heroes run out; the route then fails here instead of going on
        // without an achievement.
        game_.Robot.Find("UITips_NewAchievement");
        game_.Checkpoint("achievement reached");
        Open(E_g_function.achievement);
        game_.Checkpoint("achievements");
        Claim("achievement", "Tier1/Claim");
    }

    void SevenDay(int day)
    {
        Open(E_g_function.sevenDayActivities);
        game_.Checkpoint($"day {day}");
        for (int label = 1; label <= 3; label++)
        {
            string tab = $"{SevenDays}/Label{label}";
            game_.Tap(tab);
            ClaimFirst($"day {day}, list {label}");
            // Reopening must choose the tab again, or the remaining row names would be sought in
            // another list.
            FollowGoButtons(() =>
            {
                Open(E_g_function.sevenDayActivities);
                game_.Tap(tab);
            });
        }
        Claim($"offer of day {day}", "Label4", "Offer/Buy");
        // The final reward and the hero from the backpack belong to the last day only.
        if (day < 7) return;
        game_.Tap(SevenDays + "/Final");
        game_.Checkpoint("final reward");
        Open(E_g_function.back_pack);
        Claim("hero of the seventh day", "Item805", "Actions/Open", "UI_BackBoxObtp/Confirm", "UI_ChooseReward/Get");
    }
}
