namespace Banners.Server;

/// <summary>
/// Story battles. Starting one costs energy and a daily attempt, and saves the line-up; winning grants stars and loot, and advances the guide.
/// </summary>
static class StoryBattles
{
    [HandlesRequest(cs_request_type.story_battle_start)]
    static cs_battle_field_info Start(Player player, cs_story_battle_start order)
    {
        var model = player.Model();
        var lineUp = order.battleArray;
        var battle = model.storyBattleStates.GetValueOrDefault(GameMgr.combineIndex(order.index.stage_id, order.index.index));
        Refusal.Unless(battle?.canBattle(lineUp, order.npc_hero_pos) is StoryBattleState.E_CanBattle.none);

        var setup = BattleUnderWay.Attack(player, battle.battleInfo, E_g_battle_type.story_battle, lineUp, battle.guestHeroId);
        if (battle.isShowNpcHero)
        {
            Refusal.Unless(order.npc_hero_pos < BattleSetup.Boxes && lineUp.heros[order.npc_hero_pos] == 0);
            var guest = LegionBuilder.Make(battle.npcHeroState, order.npc_hero_pos);
            setup.off_player.legions.Add(guest);
            // The defeat screen compares this with the whole army, and the battle is tuned for an army with the guest in it.
            setup.recommend_power += guest.power;
            lineUp = WithOwnCopy(model, lineUp, battle.npcHeroState, order.npc_hero_pos);
        }
        player.State.bas.Put(lineUp, b => b.type == lineUp.type);
        player.PayEnergy(E_g_energy_type.pve, battle.battle.need_energy);
        CountAttempt(player, order.index);
        return BattleUnderWay.Begin(player, setup, order.index.stage_id, order.index.index);
    }

    /// <summary>A lent hero takes the place of the player's own copy for one battle. In the saved line-up, the copy keeps it.</summary>
    static cs_ba WithOwnCopy(PlayerState player, cs_ba lineUp, HeroState guest, byte box)
    {
        ulong own = player.BAOffensive?.heros.Find(id => player.heroStates.GetValueOrDefault(id)?.hero_id == guest.hero_id) ?? 0;
        var saved = new cs_ba { type = lineUp.type, heros = [.. lineUp.heros] };
        saved.heros[box] = own;
        return player.ValidBA(saved) ? saved : lineUp;
    }

    /// <summary>Lost battles count too.</summary>
    internal static void CountAttempt(Player player, cs_story_battle_index index)
    {
        var battle = Entry(player, index);
        if (player.IsOver(battle.timer))
        {
            battle.daily_times = 0;
            battle.timer = player.RestOfDay();
        }
        if (battle.daily_times < byte.MaxValue) battle.daily_times++;
    }

    /// <summary>The result counts only if the server's replay of the battle confirms it.</summary>
    [HandlesRequest(cs_request_type.story_battle_result)]
    static cs_rewards Finish(Player player, cs_battle_result reported)
    {
        var (fought, _, stage, index) = BattleUnderWay.Verify(player, reported, E_g_battle_type.story_battle);
        if (fought.star == 0) return new();

        var model = player.Model();
        var battle = model.storyBattleStates[GameMgr.combineIndex(stage, index)]!;
        var rewards = RollLoot(battle, player.Server.Random);
        var entry = Entry(player, new() { stage_id = (byte)stage, index = (byte)index });
        entry.star = Math.Max(entry.star, fought.star);
        MysticShop.TrySpawn(player);
        player.Track(battle.isElite ? TrackedAction.EliteWin : TrackedAction.StoryWin);
        bool isGuided = model.curGuideState is { type: E_g_guide_type.battle } step && (step.guide.value0, step.guide.value1) == (stage, index);
        return isGuided ? RwdUtil.CombineCSRewards(player.GrantOrMail(rewards), Guide.Advance(player)) : player.GrantOrMail(rewards);
    }

    /// <summary>Rolls each drop independently, and adds the first-win reward once. Money from both is one sum.</summary>
    internal static cs_rewards RollLoot(StoryBattleState battle, Random random)
    {
        var rewards = battle.isPassFirst || battle.battle.rewards_id_first == 0 ? new cs_rewards() : RwdUtil.RwdId2CSRwds(battle.battle.rewards_id_first);
        foreach (var drop in battle.separateRandomInfo)
        {
            if (random.NextDouble() >= drop.reward_prob) continue;
            // AddReward replaces the experience that is there.
            if (drop.reward_type == (byte)E_g_reward_type.player_exp) rewards.player_exp += drop.reward_num;
            else RwdUtil.AddReward(rewards, drop.reward_type, drop.reward_id, drop.reward_num, drop.reward_set_lock);
        }
        return RwdUtil.CombineCSRewards(rewards);
    }

    /// <summary>The player's record of a battle. Until he wins it, it has no stars.</summary>
    static cs_story_battle Entry(Player player, cs_story_battle_index index)
    {
        var battles = player.State.story_battls;
        if (battles.Find(b => b.battle_index.stage_id == index.stage_id && b.battle_index.index == index.index) is { } known) return known;
        battles.Add(new() { battle_index = index });
        return battles[^1];
    }
}
