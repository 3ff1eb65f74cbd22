/*
 * Answers four requests that hand out story loot with no battle fought. Both sweep requests look
 * up the battle, ask its state whether sweeping is allowed, and share one loop that charges energy
 * and rolls loot through StoryBattles. The two chest requests go on only if the chest's state is
 * Open, then store the order in the player's state and grant the reward.
 */
namespace Banners.Server;

/// <summary>Story rewards without a fight: sweeps of battles won with all stars, and chests.</summary>
static class StoryRewards
{
    [HandlesRequest(cs_request_type.story_battle_sweep)]
    static cs_rewards_sweep Sweep(Player player, cs_story_battle_index order)
    {
        var battle = Find(player, order);
        Refusal.Unless(battle.canSweep is StoryBattleState.E_CanSweep.none);
        return Sweep(player, battle, 1);
    }

    [HandlesRequest(cs_request_type.story_battle_sweepMulti)]
    static cs_rewards_sweep SweepMany(Player player, cs_story_battle_sweep order)
    {
        var battle = Find(player, order.index);
        // A count of zero is refused before the battle's state is asked.
        Refusal.Unless(order.count > 0 && battle.canSweepMulti(order.count) is StoryBattleState.E_CanSweep.none);
        return Sweep(player, battle, order.count);
    }

    static cs_rewards_sweep Sweep(Player player, StoryBattleState battle, int count)
    {
        // Charged as one sum before any loot is rolled: 10 rounds at 6 energy cost 60.
        player.PayEnergy(E_g_energy_type.pve, (uint)(battle.battle.need_energy * count));
        player.Track(battle.isElite ? TrackedAction.EliteWin : TrackedAction.StoryWin, count);
        var sweep = new cs_rewards_sweep();
        for (int i = 0; i < count; i++)
        {
            // Each round uses up a daily attempt, just as a fought battle does.
            StoryBattles.CountAttempt(player, new() { stage_id = battle.stage_id, index = battle.index });
            sweep.rewards_l.Add(player.GrantOrMail(StoryBattles.RollLoot(battle, player.Server.Random)));
            MysticShop.TrySpawn(player);
        }
        return sweep;
    }

    static StoryBattleState Find(Player player, cs_story_battle_index at)
    {
        var battle = player.Model().storyBattleStates.GetValueOrDefault(GameMgr.combineIndex(at.stage_id, at.index));
        // An unknown stage or index ends here, so callers can use the result without a null check.
        Refusal.If(battle is null);
        return battle;
    }

    [HandlesRequest(cs_request_type.story_battle_bonus_rwd)]
    static void OpenBattleBox(Player player, cs_story_battle_index order)
    {
        var battle = Find(player, order);
        // A reward id of 0 is refused whatever the state of the box.
        Refusal.Unless(battle is { boxRewardId: not 0, boxState: RewardBoxState.Open });
        player.State.story_battle_bonuses.Add(order);
        player.GrantOrMail(RwdUtil.RwdId2CSRwds(battle.boxRewardId));
    }

    [HandlesRequest(cs_request_type.story_stage_bonus_rwd)]
    static void OpenStarBox(Player player, cs_story_stage_bonus order)
    {
        var stage = player.Model().storyStageStates.GetValueOrDefault(order.stage_id);
        // An unknown stage or slot leaves box null, which the Open check below refuses.
        var box = (order.is_elite ? stage?.eliteBoxes : stage?.normalBoxes)?.Find(b => b.slot == order.slot);
        Refusal.Unless(box?.boxState is RewardBoxState.Open);
        player.State.story_bonuses.Add(order);
        player.GrantOrMail(box.csRewards);
    }
}
