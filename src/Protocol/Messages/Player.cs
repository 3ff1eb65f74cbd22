/*
 * Describes players, from a compact identity up to a full snapshot. cs_player_id is the short form
 * that chat, contest and expedition messages embed, and cs_player_state is the large one,
 * gathering currencies, heroes, items and the state of the game's features by embedding the
 * classes of those features. Daily counters sit in two classes with a timer each. Some facts
 * appear in more than one place, such as worn equipment, so code that updates a player has to keep
 * those copies in step.
 */
namespace Banners;

public partial class cs_create_role
{
    [Max(32)] public string name;
    public byte role_id;
}

public partial class cs_create_role_bonus
{
    public byte bonus_id;
    public cs_timer timer;
}

public partial class cs_daily_appointed
{
    /// <summary>
    /// One timer stands for all the counters below; none of them has its own.
    /// </summary>
    public cs_timer timer;
    public byte refresh_recruit_shop_times;
    public byte rank_worship_times;
    public byte card_set_permanent_used_free_times;
    public byte trial_hero_times;
    public byte trial_money_times;
    public byte trial_exp_times;
    public byte climb_sweep_times;
    public byte buy_climb_sweep_times;
    public byte salary_times;
    public byte pve_energy_buy_times;
    public byte pvp_energy_buy_times;
    public byte jueZhan_buy_times;
    public byte jueZhan_shop_refersh_times;
    public byte riding_levelup_times;
    public byte climb_recommend_times;
    public byte alliance_donate_times;
    public byte alliance_shop_ref_times;
    public byte alliance_wishing_times;
    public byte alliance_wish_donate_times;
    /// <summary>
    /// The only uint among byte counters, so it alone can pass 255.
    /// </summary>
    public uint alliance_red_packet_num;
    public byte alliance_boss_times;
    public byte alliance_task_times;
}

public partial class cs_daily_calendar
{
    /// <summary>
    /// Separate from the timer in cs_daily_appointed, so the two groups of daily fields can run out
    /// at different moments.
    /// </summary>
    public cs_timer timer;
    public byte month_card_refresh;
    public byte perpetual_card_refresh;
    public byte login_bonus_rwd;
    public byte energy_state;
    public byte jueZhan_times;
    public byte alliance_sign_times;
    public byte pvp_reward;
}

public partial class cs_get_loop_accumulate_activity_reward
{
    /// <summary>
    /// The activity, group and index together pick out one reward; index alone does not say which
    /// group it belongs to.
    /// </summary>
    public uint activity_id;
    public byte group_id;
    public byte index;
}

public partial class cs_player_add_exp
{
    /// <summary>
    /// Level and exp are given for both ends of the change, so a reader can show it without knowing
    /// the player's earlier state.
    /// </summary>
    public byte player_level_from;
    public uint player_exp_from;
    public byte player_level_to;
    public uint player_exp_to;
    public uint add_player_exp;
}

public partial class cs_player_equip
{
    public ushort equip_id;
    public cs_player_equip_state state;
}

public partial class cs_player_equips
{
    /// <summary>
    /// One id per body position. cs_player_show repeats the same four as fields of its own, so a
    /// new position has to be added in both classes.
    /// </summary>
    public ushort equip_headwear;
    public ushort equip_weapon;
    public ushort equip_fashion;
    public ushort equip_mount;
}

public partial class cs_player_id
{
    public uint id;
    public ushort server_id;
    public string name;
    public byte role_id;
    public byte level;
    public byte vip;
    public uint power;
    public uint worship;
    public byte icon_index;
}

public partial class cs_player_show
{
    public cs_player_id player_id;
    public cs_room_du_info du_info;
    public uint exp;
    public ushort equip_headwear;
    public ushort equip_weapon;
    public ushort equip_fashion;
    public ushort equip_mount;
}

public partial class cs_player_state
{
    public uint server_ts;
    public cs_player_status player_status;
    public uint create_role_ts;
    /// <summary>
    /// player_info carries an id as well, so both have to be set to the same player.
    /// </summary>
    public uint player_id;
    public cs_player_id player_info;
    /// <summary>
    /// The level that goes with this exp is not a field here; it is in player_info.level.
    /// </summary>
    public uint player_exp;
    public byte player_init_face;
    public byte player_init_hair;
    public cs_player_equips equips_onBody;
    /// <summary>
    /// Gives each equip's state, including equiped, while equips_onBody names just the worn ids.
    /// Changing what is worn touches both, or they disagree.
    /// </summary>
    public List<cs_player_equip> equips;
    public byte city_id;
    public byte line_id;
    /// <summary>
    /// Has the same type as invited_code below, so swapping the two compiles without complaint.
    /// </summary>
    public cs_invite_code invite_code;
    public cs_invite_code invited_code;
    public cs_guide guide;
    /// <summary>
    /// The three energies are cs_time_value objects, with a stamp, a speed and a maximum, and not
    /// plain amounts like the uint in cs_energy.
    /// </summary>
    public cs_time_value pve_energy;
    public cs_time_value pvp_energy;
    public cs_time_value juezhan_energy;
    public cs_daily_appointed daily_appointed;
    public cs_daily_calendar daily_calendar;
    public List<cs_ba> bas;
    public List<cs_hero> heros;
    public List<cs_item> items;
    public List<cs_story_battle> story_battls;
    public List<cs_story_stage_bonus> story_bonuses;
    public List<cs_story_battle_index> story_battle_bonuses;
    public cs_pvp pvp;
    public cs_mails mails;
    /// <summary>
    /// Currencies are separate uint fields, with climb_coin, jueZhan_coin and alliance_coin further
    /// down. A uint has no negative values, so an unchecked subtraction of more than is held wraps
    /// to a huge balance; compare before subtracting.
    /// </summary>
    public uint money;
    public uint diamond;
    public uint recruit_coin;
    public uint piece_coin;
    public uint hero_skill_coin;
    public uint diamond_real;
    public uint permanent_draw_coin;
    public uint diamondReal_draw_coin;
    /// <summary>
    /// The vip level that goes with this exp is player_info.vip.
    /// </summary>
    public uint vip_exp;
    public bool get_first_pay_rwd;
    public List<cs_auction_sell> auction_sell_list;
    public cs_mystic_shop_items mystic_shop_items;
    /// <summary>
    /// A class around one byte, so unlike the plain byte fields it can be null and needs a check
    /// before its value is read.
    /// </summary>
    public cs_uint8 mystic_shop_times;
    public cs_pvp_info pvp_info;
    public List<cs_pay> pay_list;
    public cs_timer month_timer;
    public bool is_buy_perpetual_card;
    /// <summary>
    /// There is one status field for each cs_pay_rwd_type, first here and second below, so a new
    /// type needs a new field too.
    /// </summary>
    public cs_pay_rwd_status pay_rwd_status_first;
    public cs_pay_rwd_status pay_rwd_status_second;
    public uint pay_diamond_real_num;
    public List<cs_mall> mall_goods;
    public List<byte> vip_boxes;
    public cs_arena_rank_info arena_rank;
    public List<cs_arena_report> arena_atk_reports;
    public List<cs_arena_report> arena_dfn_reports;
    public cs_recruit_heros recruit_heros;
    public cs_worldBoss_timer worldBoss_state;
    public cs_worldBoss_times worldBoss_times;
    public cs_worldBoss_reports worldBoss_reports;
    public cs_recruit_shop_items recruit_shop_goods;
    public List<cs_energy_activite> energy_activites;
    public cs_login_bonus login_bonus;
    public cs_rank_worship_list rank_worships;
    public bool is_buy_fund;
    public List<byte> funds;
    public List<byte> fund_welfares;
    public uint fund_player_num;
    public cs_create_role_bonus create_role_bonus;
    /// <summary>
    /// Holds ushort values, the type of cs_hero.id, and not the ulong guids that identify heroes
    /// elsewhere.
    /// </summary>
    public List<ushort> hero_gather_record;
    public List<cs_routine> routines;
    public List<cs_trial> trials;
    public List<cs_related_player> relations;
    public byte climb_num;
    public List<cs_climb_event> climb_events;
    public List<cs_climb_shop> climb_shops;
    public uint climb_coin;
    /// <summary>
    /// Equips and weapons are listed flat for the whole player, while heros refers to them by guid
    /// in equip_l and weapon_l. Removing a piece here without clearing the slot that names it
    /// leaves a guid that matches nothing.
    /// </summary>
    public List<cs_hero_equip> hero_equip_l;
    public List<cs_hero_magic_weapon> hero_magic_weapon_l;
    public List<cs_profession> professions;
    /// <summary>
    /// Covers only this player's part; jueZhan_list has the overall state. The camps and
    /// battlefields of a cs_jueZhan are not in this snapshot.
    /// </summary>
    public cs_jueZhan_player_info jueZhan_info;
    public cs_jueZhan_mgr jueZhan_list;
    public cs_jueZhan_reports jueZhan_reports;
    public cs_jueZhan_shops jueZhan_shops;
    public uint jueZhan_coin;
    public cs_rob rob;
    public List<cs_rob_report> rob_reports;
    public List<cs_rich_man_pk_clash> rich_player_l;
    public List<cs_rich_man_pk_bet_info> rich_bet_l;
    public cs_timer rich_reset_timer;
    public bool is_mute;
    public List<cs_salary> salary_list;
    public List<cs_salary_box> salary_boxes;
    public cs_expedition expedition;
    public cs_sevenDay_activities sevenDay_activities;
    public List<cs_hero_activity_multiple> hero_activities;
    public List<cs_achievement_info> achievements;
    public List<cs_title> titles;
    public List<cs_mount> mounts;
    /// <summary>
    /// A single flag for the player, besides the is_ride byte that each mount has.
    /// </summary>
    public bool mount_hide;
    public cs_riding riding;
    public uint alliance_coin;
    public cs_alliance_member_data alliance_data;
    public cs_alliance_boss_team alliance_boss_team;
    public cs_temp temp;
    public byte icon_index_check;
    public List<cs_limit_time_box> limit_time_box_list;
    public cs_climb_recommend_equip climb_recommend_equip;
    public cs_timer wishing_time;
    public List<cs_activity> activities;
    public cs_activity_once_pay activity_once_pay;
    public cs_activity_lucky_round activity_lucky_round;
    public cs_activity_levelup activity_levelup;
    public cs_activity_consume activity_consume;
    public cs_activity_consumeDaily activity_consumeDaily;
    public cs_activity_luckyDraw_state activity_luckyDraw;
    public List<cs_activity_card_set_box> activity_card_set_box_l;
    public cs_activity_exchange activity_exchange;
    public cs_rank_activity_state power_rank_activity_state;
    /// <summary>
    /// Shares its type with continuous_login, so the field name is what separates the two
    /// activities here.
    /// </summary>
    public cs_activity_login accumulate_login;
    public cs_activity_login continuous_login;
    public cs_activity_accumulate_pay activity_accumulate_pay;
    public List<cs_accumulate_pay_activity_reward> activity_accumulate_pay_reward;
    public cs_activity_loop_accumulate_pay activity_loop_accumulate_pay;
    public List<cs_loop_accumulate_activity_reward> activity_loop_accumulate_pay_reward;
    /// <summary>
    /// Uses the wrapper class, so entries are reached through times_list, whereas
    /// limit_time_box_list above is a bare list.
    /// </summary>
    public cs_micropayments_list activity_micropayments_list;
    public byte draw_guarante_value;
    public cs_open_pay_box_times open_pay_box_times;
}

public partial class cs_title
{
    public ushort id;
    public byte index;
    public cs_title_status status;
}

public partial class cs_vip
{
    public byte level;
    public uint exp;
}

/// <summary>
/// Owning and wearing share one value, so an equip cannot be marked as worn but not owned.
/// notPossess is 0 and thus the default.
/// </summary>
public enum cs_player_equip_state : ushort
{
    notPossess = 0,
    possessButNotEquiped = 1,
    equiped = 2,
}

/// <summary>
/// A player has one status at a time, so matching and fighting exclude each other: pvp_match, 1,
/// has to give way to pvp_battle, 2. normal is 0 and thus the default.
/// </summary>
public enum cs_player_status : ushort
{
    normal = 0,
    pvp_match = 1,
    pvp_battle = 2,
    challenge_request = 3,
    challenge_battle = 4,
    challenge_wait = 5,
    pve_battle = 6,
    arena_battle = 7,
    jueZhan_battle = 8,
    expedition_battle = 9,
}

/// <summary>
/// player_on is 0, so a title whose status is never set reads as on.
/// </summary>
public enum cs_title_status : ushort
{
    player_on = 0,
    player_off = 1,
}
