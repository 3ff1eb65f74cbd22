/*
 * Lets a player fight a trial of a given type and difficulty and pays him by score. Start stores
 * type and difficulty with the battle as its subject and part, and Finish looks the same level up
 * from them, not from the report. Both go through Find, which refuses unknown or locked levels.
 * Finish then computes the score, records a pass, counts the attempt and grants the rewards.
 */
namespace Banners.Server;

/// <summary>The daily trials. An attempt is used up with its result, so a battle that the player quits costs nothing.</summary>
static class Trials
{
    /// <summary>This many chests of the score bar pass a difficulty.</summary>
    const int ChestsToPass = 3;

    [HandlesRequest(cs_request_type.battle_start_trial, MayRefuse = "the trial's type may still be locked")]
    static cs_battle_start_re_trial Start(Player player, cs_battle_start_trial order)
    {
        var level = Find(player, order.trial.type, order.trial.index);
        Refusal.Unless(level.canStart(order.battleArray) is TrialData.E_CanStart.OK);
        var setup = BattleUnderWay.Attack(player, level.battleInfo!, level.battleType, order.battleArray);
        player.State.bas.Put(order.battleArray, b => b.type == order.battleArray.type);
        return new() { bf_info = BattleUnderWay.Begin(player, setup, order.trial.type, order.trial.index) };
    }

    [HandlesRequest(cs_request_type.battle_result_trial)]
    static cs_rewards Finish(Player player, cs_battle_result reported)
    {
        var battle = BattleUnderWay.Verify(player, reported, E_g_battle_type.trial_hero, E_g_battle_type.trial_money, E_g_battle_type.trial_exp);
        var level = Find(player, (byte)battle.Subject, (byte)battle.Part);
        uint score = Score(level.battleInfo!, battle);
        // The score alone decides, not whether the battle was won. With chests at 100, 200, 300
        // and 400, a score of 300 reaches three and passes. Testing isPassed first keeps a level
        // from being recorded twice.
        if (!level.isPassed && level.scoreBoxes.Count(box => box.NeedScore <= score) >= ChestsToPass)
            player.State.trials.Add(new() { type = level.trialInfo.type, index = level.trialInfo.diff });
        CountAttempt(player, (E_g_trial_type)battle.Subject);
        return player.GrantOrMail(level.rewardsFor(score));
    }

    static TrialData Find(Player player, byte type, byte difficulty)
    {
        var model = player.Model();
        var level = model.trial.GetValueOrDefault((E_g_trial_type)type)?.trials.Find(t => t.trialInfo.diff == difficulty);
        // An unknown type, an unknown difficulty and a level without a battle all end here, so
        // callers may rely on battleInfo being set.
        Refusal.If(level?.battleInfo is null);
        Refusal.Unless(model.FuncIsOpen(TrialData.FunctionOf((E_g_trial_type)type)), cs_error.function_not_open);
        return level;
    }

    /// <summary>As the battle's score bar shows it: by legions destroyed, or by the percentage of the defenders' health taken.</summary>
    static uint Score(g_battle row, VerifiedBattle battle)
    {
        // Twelve legions destroyed at a value of 50 make 600.
        if (row.data_collect_type == (byte)E_g_battle_data_collect_type.kill_legion_score)
            return (uint)battle.Result.data1.kill_legion_num * row.data_collect_value0;
        // Health left is matched to legions by position, so both lists must have the same order.
        var defenders = battle.Replay.bf_info.def_player.legions;
        // Clamping keeps a legion's loss between nothing and its full health. Larger legions weigh
        // more: with maxima of 1000 and 3000 and 0.5 and 0 left, 3500 of 4000 is lost. That is
        // 87.5 percent, and at a value of 10 the score is 875. The cast drops any fraction.
        double lost = defenders.Zip(battle.Result.data2.heros_hp_percent, (legion, left) => legion.fp_hp_max * (1.0 - Math.Clamp(left, 0, 1))).Sum();
        return (uint)(lost / defenders.Sum(legion => legion.fp_hp_max) * 100 * row.data_collect_value0);
    }

    static void CountAttempt(Player player, E_g_trial_type type)
    {
        switch (type)
        {
            case E_g_trial_type.hero:
                player.Today.trial_hero_times++;
                player.Track(TrackedAction.HeroTrial);
                break;
            case E_g_trial_type.money:
                player.Today.trial_money_times++;
                player.Track(TrackedAction.MoneyTrial);
                break;
            // The experience trial is the default, so a new type would be counted as one until it
            // has a case of its own.
            default:
                player.Today.trial_exp_times++;
                player.Track(TrackedAction.ExpTrial);
                break;
        }
    }
}
