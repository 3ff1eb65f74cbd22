/*
 * Works out what a column's values refer to: which table's rows they identify, and which
 * enumeration's member names may be written in their place. The patterns are compiled once, and
 * Table tries them in order on each call. Enum builds on Table: a table's first column takes the
 * table's own enumeration if there is one; otherwise the enumeration is the one named after the
 * table that the column refers to, or null if there is none. RowFormat.Set asks Enum when a cell
 * holds an unqualified name instead of a number, so the rules here decide whether a name such as
 * money is accepted.
 */
using System.Text.RegularExpressions;

namespace Banners.Content;

/// <summary>
/// Foreign keys: the table that a column refers to, by column name, or by table and column where the name is ambiguous. The first matching rule wins; one
/// without a table means no reference.
/// </summary>
public static partial class References
{
    /// <summary>
    /// The pattern is put in a group before it is anchored, so that ^ and $ apply to all its
    /// alternatives. Without the group, faction|prof would become ^faction|prof$, which also
    /// accepts a longer name that merely starts with faction or ends with prof. A pattern therefore
    /// has to describe the whole name, and upper and lower case differ.
    /// </summary>
    static readonly (Regex Column, string Table)[] rules_ =
        [.. Rules().Select(r => (new Regex($@"^(?:{r.Item1})$", RegexOptions.CultureInvariant), r.Item2))];

    /// <summary>The table, or null if the column is a plain value.</summary>
    public static string? Table(string table, string column)
    {
        // Both forms are tested against one rule before the next rule is tried, so a rule's
        // position counts for more than whether it names a table. For g_trial.type, the bare name
        // matches no rule, but the qualified form matches g_trial\.type and gives g_trial_type.
        // For g_world_boss_times.need_res_type, no rule names the table, and the bare name matches
        // (.*_)?(res|resources|price)_type, which gives g_res_type.
        foreach (var (pattern, target) in rules_)
            if (pattern.IsMatch($"{table}.{column}") || pattern.IsMatch(column)) return target == "" ? null : target;
        // A column that no rule matches ends up like one whose rule has an empty table. Unless it
        // is the first column of a table with its own enumeration, an unqualified member name in
        // its cells is then reported as not a number.
        return null;
    }

    /// <summary>The enumeration whose member names may be written in the column.</summary>
    public static Type? Enum(RowFormat format, string column) =>
        column == format.Columns[0].Name && format.Enum is { } own ? own
        : Table(format.Table, column) is { } table ? typeof(Records).Assembly.GetType($"Banners.E_{table}")
        : null;

    /// <summary>
    /// Specific rules have to stand above general ones. g_hero_skill.rarity gives
    /// g_hero_skill_rarity only because its rule comes before (.*_)?rarity, which would give
    /// g_item_rarity. In the same way, the empty rule for
    /// g_activity_loop_accumulate_pay_award.group_id must precede group_id. An alternative that
    /// contains \. matches only the qualified form, since a column name has no dot. The last rule
    /// relies on this to leave out tables whose names begin with g_rewards: g_trial.base_rewards_id
    /// gives g_rewards, but no rule matches a column of that name in g_rewards itself.
    /// </summary>
    static (string, string)[] Rules() =>
    [
        // Exceptions to the usual meaning of a column name.
        (@"g_(battle_unit_model|hero_manual|sound|jueZhan_.*|trace)\..*_?id", ""),
        (@"g_backpack_page_types\.id", "g_backpack_page"),
        (@"g_energy_cost_number\.id", "g_energy_type"),
        (@"g_show_rewards\.id", "g_show_rewards_type"),
        (@"g_alliance_active_box_rwd\.id", "g_alliance_active_box"),
        (@"g_function_(display|unlock)\.id|g_function\.parent", "g_function"),
        (@"g_hero_skill_(level|lead_in)\.id", "g_hero_skill"),
        (@"g_battle_global_buff_property\.id", "g_battle_global_buff"),
        (@"g_(climb_shop|sevenDay|login_bonus|fund_welfare|frist_ten_draw_reward)\.reward_id|fund_reward_id", ""),
        (@"g_pvp_post\..*|g_pvp_upgrade_mission\..*", ""),

        // Types.
        (@"g_climb_shop\.type", "g_climb_shop_type"),
        (@"g_battle\.type|g_battle_study\.type", "g_battle_type"),
        (@"g_item\.type|g_backpack_page_types\.type", "g_item_type"),
        (@"g_itembox\.type", "g_itembox_type"),
        (@"g_hero_equip(_levelup)?\.type", "g_hero_equip_type"),
        (@"g_hero_magic_weapon\.type", "g_hero_magic_weapon_type"),
        (@"g_trial\.type", "g_trial_type"),
        (@"g_guide\.type", "g_guide_type"),
        (@"g_world_map\.type", "g_world_map_type"),
        (@"g_routine\.type", "g_routine_type"),
        (@"g_activity_(calendar|login_reward)\.type|g_activity_power\.id", "g_activity_type"),
        (@"g_achievement\.type", "g_achievement_type"),
        (@"g_sevenDay_activities\.type", "g_sevenDay_activity_type"),
        (@"g_sevenDay\.label_.|g_sevenDay_activities\.label", "g_sevenDay_activity_label"),
        (@"g_title\.type", "g_title_type"),
        (@"g_hero_relation\.type", "g_hero_relation_type"),
        (@"g_hero_mastery\.type", "g_hero_mastery_type"),
        (@"g_hero\.type", "g_hero_type"),
        (@"g_player_equipment\.type", "g_player_equipment_type"),
        (@"g_pvp_box\.type", "g_pvp_box_type"),
        (@"g_strong_way\.type", "g_strong_way_type"),
        (@"g_world_boss_randomEffect\.type", "g_world_boss_randomEffect_type"),
        (@"g_alliance_salary\.type", "g_alliance_salary_type"),
        (@"g_alliance_building_level\.building|need_building_type", "g_alliance_building_type"),
        (@"g_invite_rewards\.type", "g_invite_rewards_type"),
        (@"g_expedition_battle\.type", "g_expedition_battle_type"),
        (@"g_micropayments_reward\.type", "g_micropayments_type"),
        (@"g_card_set_rewards\.type", "g_card_set_rewards_type"),
        (@"atk_type", "g_hero_atk_type"),
        (@"trace_type", "g_trace_type"),
        (@"g_trace\.target", "g_trace_target"),
        (@"g_function_display\.group", "g_function_button_group"),
        (@"mall_type", "g_mall_type"),
        (@"pool_type", "g_hero_destiny_pool_type"),
        (@"win_condition_type", "g_battle_win_condition_type"),
        (@"data_collect_type", "g_battle_data_collect_type"),
        (@"g_hero_skill\.rarity|g_hero_skill_(rarity|levelup)_prob\.rarity", "g_hero_skill_rarity"),
        (@"select_target_type", "g_hero_skill_select_target_type"),
        (@"replace_condition_type", "g_hero_skill_replace_condition_type"),
        (@"g_hero_skill_lead_in\.action_type", "g_hero_skill_lead_in_action_type"),
        (@"(before_need_item\d_)?prop\d?_type\d?|(intensify|inlay|two|three|four)_prop\d_type|g_hero_destiny_pool\.prop", "g_battle_prop"),
        (@"(.*_)?(res|resources|price)_type", "g_res_type"),
        (@"(fund_)?reward_type", "g_reward_type"),
        (@"prof|profession|prefession_id|core_profession\d|prof_slot\d+", "g_profession"),
        (@"faction", "g_faction"),
        (@"function(_type)?|unlock_function|belong_button", "g_function"),
        (@"forceguide_step_.*", "g_guide_step"),
        (@"(.*_)?rarity", "g_item_rarity"),

        // Heroes and items.
        (@"(need_|init_)?hero\d?_id|aidhero\d_id|boss_hero_id", "g_hero"),
        (@"aptitude_id", "g_hero_aptitude"),
        (@"genius_id", "g_hero_genius_template"),
        (@"g_hero\.gather_buff|(global_|rwd_battle_global_)?buff\d?(_id)?", "g_battle_global_buff"),
        (@"actively_skill|passively_skill|skill_id", "g_hero_skill"),
        (@"equip_id|hero_equip\d_id", "g_hero_equip"),
        (@"weapon_id", "g_hero_magic_weapon"),
        (@"(piece_|need_|bet_|before_need_)?item\d?(_id)?|need_item\d|(before_)?need_item\d_id|disintegrate_itembox_id", "g_item"),
        (@"(create|default)_(head|body)_section|section\d", "g_displayunit_section"),
        (@"attachment\d", "g_displayunit_attachment"),
        (@"du_mount_id|g_npc\.mount", "g_displayunit_mount"),
        (@"pool_group", "g_hero_destiny_pool"),
        (@"formation_id", "g_formation"),

        // Battles and maps.
        (@"battle_id", "g_battle"),
        (@"(hero_|local_hero_|remote_hero_)legions_id", "g_battle_legions"),
        (@"quality_id", "g_npc_quality"),
        (@"score_box_id", "g_battle_score_box"),
        (@"npc_hero_id", "g_npc_hero"),
        (@"npc_id.*", "g_npc"),
        (@"talk_id|talk_when_.*|dialogue", "g_talk"),
        (@"(elite_need_|rwd_story_)?stage_id", "g_story_stage"),
        (@"city_id", "g_city"),
        (@"dossier", "g_guide_dossier"),
        (@"mail_id|win_mail_id|fail_mail_id", "g_mail_type"),

        // Rewards.
        (@"separateRandom_id|limit_time_box_reward_id", "g_rewards_separateRandom"),
        (@"system_id", "g_rewards_groupedRandom"),
        (@"g_activity_loop_accumulate_pay_award\.group_id", ""),
        (@"group_id|draw_contain_golden_group", "g_rewards_groupedRandom_items"),
        (@"(?!g_rewards).*\.(.*_)?(rewards?|rwd)\d?_id(_first)?|show_rewards", "g_rewards"),
    ];
}
