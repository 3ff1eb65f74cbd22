using static Banners.E_g_routine_type;

namespace Banners.Server;

/// <summary>The daily routines and their boxes. Each record holds until midnight.</summary>
static class DailyRoutines
{
    static E_g_routine_type[] RoutinesOf(Deed deed) => deed switch
    {
        Deed.EquipLevelUp => [buy_hero_equip_level_time],
        Deed.EquipInlay => [hero_equip_inlay],
        Deed.EquipCultivate => [hero_equip_cultivate],
        Deed.CardDraw => [buy_card_set_time],
        Deed.StoryWin => [battle_story_battle_normal, battle_story_battle_any],
        Deed.EliteWin => [battle_story_battle_elite, battle_story_battle_any],
        Deed.StaminaPurchase => [buy_energy_pve_time],
        Deed.CoinPurchase => [buy_money_time],
        Deed.ArenaBattle => [battle_arena_any],
        Deed.MoneyTrial => [battle_trial_money],
        Deed.RobBattle => [battle_rob],
        Deed.RecruitShopPurchase => [hero_recruit],
        Deed.AllianceDonation => [alliance_donate],
        Deed.AllianceWish => [alliance_wishing],
        Deed.AllianceBossWin => [alliance_battle_copy_win],
        Deed.WorldBossBattle => [wordBoss_time],
        Deed.Share => [fenxiang],
        _ => [],
    };

    [OnDeed]
    static void Count(Player player, Deed deed, uint amount)
    {
        foreach (byte type in RoutinesOf(deed).Select(t => (byte)t))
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

    [Answers(cs_request_type.get_routine_rwd)]
    static cs_routine_reward Claim(Player player, cs_uint8 type)
    {
        var routine = player.Model().routineListState.routines.GetValueOrDefault(type.value);
        Refusal.Unless(routine is { CanClaim: true, gRoutine: not null });
        Today(player, type.value, 0).is_get = true;
        return new() { routine_score = routine.gRoutine.reward_integral, rwds = player.Grant(RwdUtil.RwdId2CSRwds(routine.gRoutine.reward_id)) };
    }

    [Answers(cs_request_type.get_routine_box_rwd)]
    static cs_rewards OpenBox(Player player, cs_uint8 id)
    {
        var box = player.Model().routineListState.routineBoxes.GetValueOrDefault(id.value);
        Refusal.Unless(box is { CanClaim: true, gRoutineBox: not null });
        Today(player, 0, id.value).is_get = true;
        return player.Grant(RwdUtil.RwdId2CSRwds(box.gRoutineBox.reward_id));
    }
}
