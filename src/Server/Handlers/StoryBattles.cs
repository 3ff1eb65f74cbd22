namespace Banners.Server;

/// <summary>
/// Battles of the story. Beginning one uses up energy and one of the day's attempts, and the line-up is kept for the next;
/// how it ended is what the server's own run of it says.
/// </summary>
static class StoryBattles
{
    [Answers(cs_request_type.story_battle_start)]
    static cs_battle_field_info Start(Player player, cs_story_battle_start order)
    {
        var (model, lineUp) = (player.Model(), order.battleArray);
        var battle = model.storyBattleStates.GetValueOrDefault(GameMgr.combineIndex(order.index.stage_id, order.index.index));
        Refusal.Unless(lineUp.type is cs_ba_type.offensive && lineUp.heros.Count == BattleSetup.Boxes);
        Refusal.Unless(battle?.canBattle(lineUp, order.npc_hero_pos) is StoryBattleState.E_CanBattle.none);

        var setup = BattleSetup.Make(battle.battleInfo, E_g_battle_type.story_battle, player.Server.Random);
        setup.off_player = BattleSetup.PlayerSide(model, lineUp);
        if (battle.isShowNpcHero)
        {
            Refusal.Unless(order.npc_hero_pos < BattleSetup.Boxes && lineUp.heros[order.npc_hero_pos] == 0);
            setup.off_player.legions.Add(LegionBuilder.Make(battle.npcHeroState, order.npc_hero_pos));
        }
        player.State.bas.RemoveAll(b => b.type == lineUp.type);
        player.State.bas.Add(lineUp);
        player.PayEnergy(E_g_energy_type.pve, battle.battle.need_energy);
        CountAttempt(player, order.index);
        return BattleUnderWay.Begin(player, setup, order.index.stage_id, order.index.index);
    }

    /// <summary>A battle that was left or lost changes nothing.</summary>
    [Answers(cs_request_type.story_battle_result)]
    static cs_rewards End(Player player, cs_battle_result report)
    {
        var (setup, stage, index) = BattleUnderWay.End(player, E_g_battle_type.story_battle);
        if (report.type is not cs_battle_result_type.off_win) return new();
        var fought = player.Server.Tables.Replay(HeadlessBattle.replayOf(setup, report));
        Refusal.Unless(fought?.type is cs_battle_result_type.off_win);
        var battle = player.Model().storyBattleStates[GameMgr.combineIndex(stage, index)];
        var rewards = Drops(player, battle);
        if (!battle.isPassFirst && battle.battle.rewards_id_first != 0) rewards = RwdUtil.Combine(rewards, RwdUtil.RwdId2CSRwds(battle.battle.rewards_id_first));
        Keep(player, battle, fought.star);
        var step = player.Model().curGuideState;
        if (step is { type: E_g_guide_type.battle } && step.guide.value0 == stage && step.guide.value1 == index) Guide.Advance(player);
        return player.Grant(rewards);
    }

    static void Keep(Player player, StoryBattleState battle, byte stars)
    {
        var known = player.State.story_battls.Find(b => b.battle_index.stage_id == battle.stage_id && b.battle_index.index == battle.index);
        if (known is null) player.State.story_battls.Add(known = new() { battle_index = new() { stage_id = battle.stage_id, index = battle.index }, daily_times = 1, timer = player.RestOfDay() });
        known.star = Math.Max(known.star, stars);
    }

    /// <summary>Each thing that the battle may bring has a chance of its own.</summary>
    static cs_rewards Drops(Player player, StoryBattleState battle)
    {
        var drops = new cs_rewards();
        foreach (var drop in battle.separateRandomInfo)
            if (player.Server.Random.NextDouble() < drop.reward_prob) RwdUtil.AddReward(drops, drop.reward_type, drop.reward_id, drop.reward_num, drop.reward_set_lock);
        return drops;
    }

    [Answers(cs_request_type.story_battle_sweep)]
    static cs_rewards_sweep Sweep(Player player, cs_story_battle_index order)
    {
        var battle = Find(player, order);
        Refusal.Unless(battle.canSweep is StoryBattleState.E_CanSweep.none);
        return Sweep(player, battle, 1);
    }

    [Answers(cs_request_type.story_battle_sweepMulti)]
    static cs_rewards_sweep SweepMany(Player player, cs_story_battle_sweep order)
    {
        var battle = Find(player, order.index);
        Refusal.Unless(order.count > 0 && battle.canSweepMulti(order.count) is StoryBattleState.E_CanSweep.none);
        return Sweep(player, battle, order.count);
    }

    static cs_rewards_sweep Sweep(Player player, StoryBattleState battle, int count)
    {
        player.PayEnergy(E_g_energy_type.pve, (uint)(battle.battle.need_energy * count));
        var index = new cs_story_battle_index { stage_id = battle.stage_id, index = battle.index };
        var sweep = new cs_rewards_sweep();
        for (int i = 0; i < count; i++)
        {
            CountAttempt(player, index);
            sweep.rewards_l.Add(player.Grant(Drops(player, battle)));
        }
        return sweep;
    }

    static StoryBattleState Find(Player player, cs_story_battle_index at)
    {
        var battle = player.Model().storyBattleStates.GetValueOrDefault(GameMgr.combineIndex(at.stage_id, at.index));
        Refusal.If(battle is null);
        return battle;
    }

    [Answers(cs_request_type.story_battle_bonus_rwd)]
    static void OpenBattleBox(Player player, cs_story_battle_index order)
    {
        var battle = Find(player, order);
        Refusal.Unless(battle is { boxRewardId: not 0, boxState: RewardBoxState.Open });
        player.State.story_battle_bonuses.Add(order);
        player.Grant(RwdUtil.RwdId2CSRwds(battle.boxRewardId));
    }

    [Answers(cs_request_type.story_stage_bonus_rwd)]
    static void OpenStarBox(Player player, cs_story_stage_bonus order)
    {
        var stage = player.Model().storyStageStates.GetValueOrDefault(order.stage_id);
        var box = (order.is_elite ? stage?.eliteBoxes : stage?.normalBoxes)?.Find(b => b.slot == order.slot);
        Refusal.Unless(box?.boxState is RewardBoxState.Open);
        player.State.story_bonuses.Add(order);
        player.Grant(box.csRewards);
    }

    static void CountAttempt(Player player, cs_story_battle_index index)
    {
        if (player.State.story_battls.Find(b => b.battle_index.stage_id == index.stage_id && b.battle_index.index == index.index) is not { } battle) return;
        if (player.IsOver(battle.timer)) (battle.daily_times, battle.timer) = (0, player.RestOfDay());
        if (battle.daily_times < byte.MaxValue) battle.daily_times++;
    }
}
