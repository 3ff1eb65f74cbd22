/*
 * Opens the window in which a task can be advanced, for daily routines and for the tasks of the
 * seven-day event. Each Go overload is a switch from the task type to one of the small helpers
 * below, which open a window by name, by feature or with prepared data. Tasks about training first
 * search the legion's heroes for a fitting hero, equipment slot or treasure, and Train falls back
 * to the line-up if the search finds none. The class holds no state; every call reads the current
 * PlayerState.
 */
using static Banners.E_g_sevenDay_activity_type;

namespace Banners;

/// <summary>Where the "go" button of a task leads.</summary>
public static class TaskLinks
{
    static PlayerState ps => GameMgr.inst.playerState;

    public static void Go(E_g_routine_type routine)
    {
        // A type without a case falls through, and the tap then opens nothing.
        switch (routine)
        {
            case E_g_routine_type.buy_hero_equip_level_time or E_g_routine_type.hero_equip_inlay or E_g_routine_type.hero_equip_cultivate:
                // Takes the first hero of the legion; the list pattern fails on an empty legion,
                // and then no window opens.
                if (ps.OnLegionHeros is [var hero, ..]) Open("UI_HeroDetails", new UI_HeroDetails_Data(hero, UI_HeroDetails_Data.HeroDetailsTab.Stat, true));
                break;
            case E_g_routine_type.buy_card_set_time: Open("UI_DrawCard"); break;
            case E_g_routine_type.battle_story_battle_normal or E_g_routine_type.battle_story_battle_any: Story(isElite: false); break;
            case E_g_routine_type.battle_story_battle_elite: Story(isElite: true); break;
            case E_g_routine_type.buy_energy_pve_time: Open("UI_EnergyBuy", new UI_EnergyBuy_EnergyData(E_g_energy_type.pve)); break;
            case E_g_routine_type.buy_money_time: Mall(E_g_mall_type.diamond_real); break;
            case E_g_routine_type.battle_arena_any: Open(E_g_function.arena); break;
            case E_g_routine_type.battle_trial_money: Trial(E_g_trial_type.money); break;
            case E_g_routine_type.battle_rob: Rob(); break;
            case E_g_routine_type.hero_recruit: Open(E_g_function.store_recruit); break;
            case E_g_routine_type.alliance_donate or E_g_routine_type.alliance_wishing or E_g_routine_type.alliance_battle_copy_win:
                // These tasks need an alliance, so a player without one gets a message instead of
                // the window.
                if (ps.allianceState is null) UIDlgMgr.showMessage("ui_groupchat_nouniontips");
                else Open("UI_Alliance", new UI_Alliance_Data(UI_Alliance_Data.OpenType.Activity));
                break;
            case E_g_routine_type.wordBoss_time: Open(E_g_function.worldBoss); break;
        }
    }

    public static void Go(g_sevenDay_activities task)
    {
        // Tasks that count heroes or items have the count in the first value and the level or stage in the second.
        uint need = task.need_value_1;
        // The bare case names come from the using static at the top, and the cast lets the table's
        // number be matched against them. As above, a number without a case does nothing.
        switch ((E_g_sevenDay_activity_type)task.type)
        {
            case daily_level or player_level or story_battle_normal: Story(isElite: false); break;
            case story_battle_elite: Story(isElite: true); break;
            case daily_power: Open(E_g_function.stronger); break;
            case daily_pay: Open(E_g_function.pay); break;
            case battleArray_golden_card_num or battleArray_violet_card_num or battleArray_hero_equip_inlay_num or battleArray_hero_equip_inlay_top
                or hero_equip_cultivate_times or battleArray_hero_passive_skill_or_level or hero_Level_num or hero_Skill_Level_num:
                Open("UI_Lineup");
                break;
            case battleArray_hero_equip_level_num: Equipment(need); break;
            // The strongest hero still below the wanted stage, as heroes already there count
            // towards the goal. With need 5 and stages 6, 4 and 3 in order of power, the hero at
            // stage 4 is chosen. If all have reached it, the result is null and the line-up opens.
            case battleArray_hero_stage_num: Hero(Strongest.FirstOrDefault(h => h.stage < need), E_g_function.hero_break); break;
            // A "top" goal looks at the best single hero, so the one with the highest stage is the
            // closest to it. MaxBy gives null for an empty legion.
            case battleArray_hero_stage_top: Hero(ps.OnLegionHeros.MaxBy(h => h.stage), E_g_function.hero_break); break;
            case hero_destiny_times:
                int stage = TableUtil.GetGlobalVarInt(E_g_global_var.hero_destiny_unlock_stage_level);
                // Both conditions must hold: the hero can be disintegrated and has reached the
                // stage set in the global table. The strongest such hero is taken.
                Hero(Strongest.FirstOrDefault(h => h.CanDisintegrate && h.stage >= stage), E_g_function.hero_destiny);
                break;
            case battleArray_hero_magic_weapon_level_num:
                // Treasures keeps the order of the heroes it is given, so the strongest hero's
                // treasures are all tested before those of the next.
                Treasure(Treasures(Strongest).FirstOrDefault(t => t.State.level < need), E_g_function.hero_treasure_promote);
                break;
            case battleArray_hero_magic_weapon_level_top:
                // Power does not matter here, so the plain hero list is enough: the highest level
                // among all worn treasures wins, and the first one found wins a tie.
                Treasure(Treasures(ps.OnLegionHeros).MaxBy(t => t.State.level), E_g_function.hero_treasure_promote); break;
            case battleArray_hero_magic_weapon_stage_num:
                Treasure(Treasures(Strongest).FirstOrDefault(t => t.State.stage < need), E_g_function.hero_treasure_break);
                break;
            case battleArray_hero_magic_weapon_stage_top:
                Treasure(Treasures(ps.OnLegionHeros).MaxBy(t => t.State.stage), E_g_function.hero_treasure_break); break;
            case card_set_num: Open("UI_DrawCard", new UI_DrawCard_OpenParam(true)); break;
            case arena_ranking or arena_battle_times: Open(E_g_function.arena); break;
            case rich_man_pk_bet_times: Open(E_g_function.overlord); break;
            case hero_magic_weapon_num or hero_magic_weapon_purple_num or hero_magic_weapon_golden_num: Open(E_g_function.rob); break;
            case climb_sweep_times or climb_battle_num: Open(E_g_function.climb); break;
            case shop_diamond_cost: Mall(E_g_mall_type.diamond); break;
            case recruit_shop_buy_times or recruit_shop_refresh_times: Open(E_g_function.store_recruit); break;
            case expedition_reset_times or expedition_easy_battle_num or expedition_hard_battle_num: Open(E_g_function.expedition); break;
            case trial_exp_battle_times or trial_exp_battle_finish: Trial(E_g_trial_type.exp); break;
            case trial_hero_battle_times or trial_hero_battle_finish: Trial(E_g_trial_type.hero); break;
            case trial_money_battle_times or trial_money_battle_finish or trial_money_easy_finish or trial_money_normal_finish or trial_money_hard_finish:
                Trial(E_g_trial_type.money);
                break;
            case equip_shop_buy: Open(E_g_function.store_equip); break;
            case worldBoss_harm_sum or worldBoss_Rank: Open(E_g_function.worldBoss); break;
        }
    }

    static void Open(string window, OpenData? data = null) => UIWindowMgr.open(window, data);

    static void Open(E_g_function feature) => FuncUtil.OpenWindowByFunctionType(feature);

    /// <summary>The player may have come to his tasks from the world map, by "where to get".</summary>
    static void Rob()
    {
        // Without a map the call has to wait: openRob runs in the callback of initWorldMap, where
        // WorldMap.inst is expected to exist.
        if (WorldMap.inst is { } map) map.openRob();
        else GameMgr.inst.initWorldMap(static () => WorldMap.inst!.openRob());
    }

    /// <summary>
    /// Opens the story at the stage that getMinStageNoPass returns for the same difficulty, so the
    /// flag must be passed to both.
    /// </summary>
    static void Story(bool isElite) => Open("UI_Story_Battle", new UI_Story_Stage_OpenParam(ps.getMinStageNoPass(isElite), isElite, 0));

    static void Mall(E_g_mall_type tab) => Open("UI_Mall", new UI_Mall_MallData { firstToShow = tab });

    static void Trial(E_g_trial_type type) => Open("UI_Trial", new UI_Trial_trialdata(type));

    /// <summary>
    /// Heroes of equal power are ordered by hero_id, so that repeated taps lead to the same hero.
    /// The query is lazy and sorts anew at each use.
    /// </summary>
    static IEnumerable<HeroState> Strongest => ps.OnLegionHeros.OrderByDescending(h => h.power).ThenBy(h => h.hero_id);

    /// <summary>Without a hero to train, the button opens the line-up.</summary>
    static void Train(string window, OpenData? data) => Open(data is null ? "UI_Lineup" : window, data);

    /// <summary>
    /// A missing hero has to become null data, because Train decides by the data alone.
    /// </summary>
    static void Hero(HeroState? hero, E_g_function tab) => Train("UI_HeroEducate", hero is null ? null : new UI_HeroEducate_Data(hero, tab));

    /// <summary>
    /// Finds the first worn piece below the level, going through the heroes from the strongest
    /// down. An empty slot gives null, and null &lt; level is false, so it is skipped: with level
    /// 20 and slots holding 25, nothing and 12, the last is chosen. FirstOrDefault stops the search
    /// there, or returns null for the line-up.
    /// </summary>
    static void Equipment(uint level) => Train("UI_HeroEquipEducate", Strongest
        .SelectMany(hero => hero.equipStates.Where(slot => slot.Value?.level < level)
            .Select(slot => new UI_HeroEquipEducate_Data(hero, slot.Key, E_g_function.hero_equip_intensify)))
        .FirstOrDefault());

    /// <summary>
    /// Keeps hero and slot beside the state, since the search compares states but the window is
    /// opened by hero and slot.
    /// </summary>
    sealed record WornTreasure(HeroState Hero, E_g_hero_magic_weapon_slot Slot, HeroMagicWeaponState State);

    /// <summary>
    /// Empty slots are filtered out before the record is made, which is what makes the
    /// null-forgiving slot.Value hold.
    /// </summary>
    static IEnumerable<WornTreasure> Treasures(IEnumerable<HeroState> heroes) =>
        heroes.SelectMany(hero => hero.weaponStates.Where(slot => slot.Value is not null).Select(slot => new WornTreasure(hero, slot.Key, slot.Value!)));

    static void Treasure(WornTreasure? worn, E_g_function tab) =>
        Train("UI_HeroTreasureEducate", worn is null ? null : new UI_HeroTreasureEducate_Data(worn.Hero, worn.Slot, tab));
}
