/*
 * Checks the rows of g_global_var in three steps: the needed settings have a value, the limit for
 * player names is not too high, and settings that hold an id lead to an existing row. All steps
 * use one dictionary from setting to row and location, and the local function exists does the
 * lookup for the last step.
 */
using static Banners.E_g_global_var;

namespace Banners.Content;

/// <summary>The settings that the rules divide by, look up or show exist.</summary>
sealed class SettingsRule : IContentRule
{
    /// <summary>
    /// Only settings for which 0 is no valid value belong here, because the check can't tell a
    /// deliberate 0 from a missing one.
    /// </summary>
    static readonly E_g_global_var[] needed_ =
    [
        playername_char_limit, change_city_map_daily_times, alliance_creat_need_resType, alliance_creat_need_resValue, arena_battle_id, expedition_battle_id,
        magic_weapon_calc_exp_rarity5, magic_weapon_calc_exp_rarity4, draw_coin_mall_id, temp_item_cnt_max, title_on_player_cnt_init, riding_times_max_daily,
        rarity2_consume_coef, rarity3_consume_coef, rarity4_consume_coef, rarity5_consume_coef, rob_anti_hour_max, rob_need_energy_num, mystic_shop_npc,
        hero_destiny_use_item_need_diamond_num, hero_destiny_use_item_id, hero_destiny_use_item_count, hero_destiny_unlock_stage_level,
        hero_foster_rebirth_need_res_type, hero_foster_rebirth_need_res_value, hero_cultivate_consume_item_id,
        hero_skill_passively_unlock_1_need_hero_stage, hero_skill_passively_unlock_2_need_hero_stage, hero_skill_passively_unlock_3_need_hero_stage,
        hero_origin_hp, hero_origin_atk, hero_origin_dfn, hero_origin_s_dfn, hero_stage_consume_hero_cnt_max,
        hero_stage_same_coef, battleEnegy_speed, battleEnegy_max,
        pvp_open_time, pvp_box_consume_scale, max_card_num, max_hero_equip_cnt, max_hero_magic_weapon_cnt, max_player_equipment_cnt, reinforcements_idiot_time,
        recruit_outdoor_buy_need_recruit_coin, hero_equip_inlay_item0_id, hero_equip_inlay_item0_afford,
        hero_equip_inlay_item1_id, hero_equip_inlay_item1_afford,
        hero_equip_inlay_item2_id, hero_equip_inlay_item2_afford, hero_equip_inlay_item3_id, hero_equip_inlay_item3_afford,
        battle_danceFormationId_rarity5, battle_danceFormationId_rarity4, battle_danceFormationId_rarity123, rank_worship_count, buy_fund_need_diamond_real,
        jueZhan_fully_battle_need_energy, arena_need_energy_num, expedition_hero_put_level, expedition_easy_final_rewards_id, expedition_hard_final_rewards_id,
        assetdl_checkgap, assetdl_timeout, assetdl_minimal_cleanup, lucky_round_luck_rank_number, init_hero_id, player_init_city_id,
    ];

    public void Check(ContentCheck content)
    {
        // ToDictionary throws if an id occurs twice, and the lookups below throw if a setting has
        // no row at all. Only a row that is present but unfilled becomes an ordinary content
        // error.
        var settings = content.Rows<g_global_var>().ToDictionary(s => (E_g_global_var)s.Row.id);
        // The var pattern always matches and only names the two parts. A setting counts as empty
        // when all three columns are: an int of 0 beside a float of 0.5 is a value.
        foreach (var name in needed_)
            if (settings[name] is var (setting, location) && setting is { val_int: 0, val_float: 0, val_string: "" })
                content.ReportError(location, $"the setting {name} has no value");
        // Exactly 10 still passes. The bound follows the server's limit, so the two must change
        // together.
        content.Require(settings[playername_char_limit].Row.val_int <= 10, settings[playername_char_limit].Place,
            "a name of more than 10 Chinese characters exceeds the server's limit");

        // Only val_int is compared. Unlike in ReferenceRule, 0 is no excuse here: it is reported
        // unless the target has a row 0. The callers cast the ids to int because the setting is
        // one.
        void exists(E_g_global_var name, IEnumerable<int> ids) =>
            content.Require(ids.Contains(settings[name].Row.val_int), settings[name].Place, $"{name}: there is no {settings[name].Row.val_int}");
        // Some of these battles are missing from needed_, so this is where an unfilled one shows
        // up.
        foreach (var battle in (E_g_global_var[])[pvp_battle_id, arena_battle_id, jueZhan_battle_id, rob_battle_id, expedition_battle_id, rich_battle_id])
            exists(battle, content.Rows<g_battle>().Select(b => (int)b.Row.id));
        // These are in needed_ as well, so one left empty can be reported twice, for its missing
        // value and for the missing item 0.
        foreach (var item in (E_g_global_var[])[hero_destiny_use_item_id, hero_cultivate_consume_item_id, hero_equip_inlay_item0_id,
            hero_equip_inlay_item1_id, hero_equip_inlay_item2_id, hero_equip_inlay_item3_id])
            exists(item, content.Rows<g_item>().Select(i => (int)i.Row.id));
        foreach (var formation in (E_g_global_var[])[battle_danceFormationId_rarity5, battle_danceFormationId_rarity4, battle_danceFormationId_rarity123])
            exists(formation, content.Rows<g_formation>().Select(f => (int)f.Row.id));
        // The remaining three each refer to a different table, so they need no loop.
        exists(init_hero_id, content.Rows<g_hero>().Select(h => (int)h.Row.id));
        exists(draw_coin_mall_id, content.Rows<g_mall>().Select(m => (int)m.Row.id));
        exists(player_init_city_id, content.Rows<g_city>().Select(c => (int)c.Row.id));
    }
}
