using static Banners.E_g_routine_type;

namespace Banners.Server;

/// <summary>The daily tasks and their chests. Each record expires at midnight.</summary>
static class DailyRoutines
{
    static E_g_routine_type[] RoutinesOf(TrackedAction action) => action switch
    {
        TrackedAction.EquipLevelUp => [buy_hero_equip_level_time],
        TrackedAction.EquipInlay => [hero_equip_inlay],
        TrackedAction.EquipCultivate => [hero_equip_cultivate],
        TrackedAction.CardDraw => [buy_card_set_time],
        TrackedAction.StoryWin => [battle_story_battle_normal, battle_story_battle_any],
        TrackedAction.EliteWin => [battle_story_battle_elite, battle_story_battle_any],
        TrackedAction.StaminaRefill => [buy_energy_pve_time],
        TrackedAction.CoinPurchase => [buy_money_time],
        TrackedAction.ArenaBattle => [battle_arena_any],
        TrackedAction.MoneyTrial => [battle_trial_money],
        TrackedAction.RobBattle => [battle_rob],
        TrackedAction.RecruitShopPurchase => [hero_recruit],
        TrackedAction.AllianceDonation => [alliance_donate],
        TrackedAction.AllianceWish => [alliance_wishing],
        TrackedAction.AllianceBossWin => [alliance_battle_copy_win],
        TrackedAction.WorldBossBattle => [wordBoss_time],
        TrackedAction.Share => [fenxiang],
        _ => [],
    };

    [OnTrackedAction]
    static void Count(Player player, TrackedAction action, uint amount)
    {
        foreach (byte type in RoutinesOf(action).Select(t => (byte)t))
        {
            if (!player.Server.Tables.g_routine_k.TryGetValue(type, out var row)) continue;
            var routine = Today(player, type, 0);
            routine.count = (uint)Math.Min((long)routine.count + amount, row.count);
        }
    }

    static cs_routine Today(Player player, byte type, byte box)
    {
        Predicate<cs_routine> isWanted = r => r.routine_type == type && r.box_id == box;
        if (player.State.routines.Find(isWanted) is { } known && !player.IsOver(known.timer)) return known;
        cs_routine fresh = new() { routine_type = type, box_id = box, timer = player.RestOfDay() };
        player.State.routines.Put(fresh, isWanted);
        return fresh;
    }

    [HandlesRequest(cs_request_type.get_routine_rwd)]
    static cs_routine_reward Claim(Player player, cs_uint8 type)
    {
        var routine = player.Model().routineListState.routines.GetValueOrDefault(type.value);
        Refusal.Unless(routine is { CanClaim: true, gRoutine: not null });
        Today(player, type.value, 0).is_get = true;
        return new() { routine_score = routine.gRoutine.reward_integral, rwds = player.Grant(RwdUtil.RwdId2CSRwds(routine.gRoutine.reward_id)) };
    }

    [HandlesRequest(cs_request_type.get_routine_box_rwd)]
    static cs_rewards OpenBox(Player player, cs_uint8 id)
    {
        var box = player.Model().routineListState.routineBoxes.GetValueOrDefault(id.value);
        Refusal.Unless(box is { CanClaim: true, gRoutineBox: not null });
        Today(player, 0, id.value).is_get = true;
        return player.Grant(RwdUtil.RwdId2CSRwds(box.gRoutineBox.reward_id));
    }
}
