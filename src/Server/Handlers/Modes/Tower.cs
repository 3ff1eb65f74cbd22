/*
 * Runs the tower's battles, sweeps and encounters for players, and moves bots up once a day. Start
 * stores the floor's number with the battle, and Finish reads it back from the verified battle to
 * raise climb_num and pay the floor. Finish and Sweep both end in RollEncounter, which leaves an
 * encounter in climb_events until AnswerEncounter pays it out. They also steer the war supplies: a
 * defeat or a chest floor calls for an offer, a sweep withdraws it.
 */
namespace Banners.Server;

/// <summary>The climbing tower: its floors, sweeps and surprise encounters.</summary>
static class Tower
{
    const int MaxEncounters = 5;

    [HandlesRequest(cs_request_type.climb_battle_start)]
    static cs_battle_field_info Start(Player player, cs_ba lineUp)
    {
        var tower = player.Model().climbState;
        Refusal.Unless(tower.canClimbBattleStart() is ClimbState.E_CanClimbBattleStart.OK);
        // The battle comes from the player's own progress, so the request decides nothing but the
        // line-up.
        var setup = BattleUnderWay.Attack(player, player.Server.Tables.g_battle_k[tower.climbInfo.battle_id], E_g_battle_type.climb, lineUp);
        player.State.bas.Put(lineUp, b => b.type == lineUp.type);
        return BattleUnderWay.Begin(player, setup, tower.climbN);
    }

    /// <summary>A defeat, and every floor with a chest, brings an offer of war supplies.</summary>
    [HandlesRequest(cs_request_type.climb_battle_result)]
    static cs_rewards Finish(Player player, cs_battle_result reported)
    {
        var battle = BattleUnderWay.Verify(player, reported, E_g_battle_type.climb);
        var floor = player.Server.Tables.g_climb_k[(byte)battle.Subject];
        if (!battle.IsWon || floor.is_show_box == 1) TowerSupplies.Offer(player, floor.id);
        // A defeat ends here, after the offer: climb_num stays, no encounter is rolled and the
        // rewards are empty.
        if (!battle.IsWon) return new();
        player.State.climb_num = floor.id;
        RollEncounter(player, floor);
        return player.GrantOrMail(RwdUtil.RwdId2CSRwds(floor.rewards_id));
    }

    [HandlesRequest(cs_request_type.climb_battle_sweep)]
    static cs_rewards_sweep Sweep(Player player)
    {
        var tower = player.Model().climbState;
        Refusal.Unless(tower.canClimbSweep() is ClimbState.E_CanClimbSweep.OK);
        // Each floor up to climbId pays its reward below. There must be at least one, because the
        // roll picks a floor from this list by index.
        var floors = player.Server.Tables.g_climb_k.Values.Where(floor => floor.id <= tower.climbId).ToList();
        player.Today.climb_sweep_times++;
        player.Track(TrackedAction.ClimbSweep);
        TowerSupplies.Withdraw(player);
        // One roll for the whole sweep, with the chance of a randomly picked floor.
        RollEncounter(player, floors[player.Server.Random.Next(floors.Count)]);
        return new() { rewards_l = floors.ConvertAll(floor => player.GrantOrMail(RwdUtil.RwdId2CSRwds(floor.rewards_id))) };
    }

    [HandlesRequest(cs_request_type.climb_buy_sweep_times)]
    static void BuySweep(Player player)
    {
        var tower = player.Model().climbState;
        Refusal.Unless(tower.canPayForSweep);
        // The sweep item takes precedence over the resource. An item id of 0 charges nothing.
        if (!tower.hasSweepItem) player.PayWithFallback(tower.buySweepResType, tower.buySweepNeedValue);
        else if (tower.sweepItemId != 0) player.PayItem(tower.sweepItemId, 1);
        player.Today.buy_climb_sweep_times++;
    }

    static void RollEncounter(Player player, g_climb floor)
    {
        var random = player.Server.Random;
        var waiting = player.State.climb_events;
        // NextDouble lies from 0 to just under 1, so event_weight is a probability: 0.3 lets about
        // three rolls in ten through, 0 none, 1 all.
        if (waiting.Count >= MaxEncounters || random.NextDouble() >= floor.event_weight) return;
        if (Draws.PickWeighted([.. player.Server.Tables.g_climb_event_k.Values], e => e.weight, random) is { } encounter)
            waiting.Add(new() { guid = player.NewGuid(), event_id = encounter.id });
    }

    [HandlesRequest(cs_request_type.climb_get_event_rwd)]
    static cs_rewards AnswerEncounter(Player player, cs_ulong guid)
    {
        // An encounter leaves the list when it is answered, so a second request with the same guid
        // finds nothing and is refused.
        var encounter = player.State.climb_events.Find(e => e.guid == guid.ul);
        Refusal.If(encounter is null);
        player.State.climb_events.Remove(encounter);
        return player.GrantOrMail(Draws.Reward(Draws.From(player, player.Server.Tables.g_climb_event_k[encounter.event_id].system_id)));
    }

    /// <summary>A bot stands on the highest floor whose guardians are weaker than it is.</summary>
    [BotsDaily(Needs = E_g_function.climb)]
    static void BotClimbs(Player bot)
    {
        var tables = bot.Server.Tables;
        var state = bot.State;
        // Counting stops at the first floor that is too strong, even if a later one is weaker.
        // With powers 100, 200, 400 and a bot of 250 the count is 2. It serves as a floor id, so
        // the ids must run from 1 without gaps, in table order.
        int reached = tables.g_climb_k.Values.TakeWhile(floor => tables.g_battle_k[floor.battle_id].power <= state.player_info.power).Count();
        // The maximum keeps a bot from dropping when its power falls.
        state.climb_num = Math.Max(state.climb_num, (byte)reached);
    }
}
