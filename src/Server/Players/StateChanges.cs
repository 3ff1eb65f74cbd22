/*
 * Turns the difference between two versions of a player's state into pushes to that player's
 * client. Push refreshes the rooms and then, for a player who is online, runs the rows of rows_
 * from top to bottom; a row typically compares one part of the two states and calls player.Push
 * where they differ. The order of the rows is therefore the order in which the pushes are issued,
 * and a new row belongs behind those whose data the client needs first. A part of the state
 * without a row can change without this code telling the client.
 */
using static Banners.cs_s_push_type;

namespace Banners.Server;

/// <summary>
/// Diffs a player's record and pushes the changes, with one row per part that has a push. Handlers only change the state, and the client's model stays in
/// sync.
/// </summary>
static partial class StateChanges
{
    /// <summary>
    /// Gets the state before and after a change and reports what differs through the player, who
    /// also gives access to the server's tables, as Experience needs for the level costs. The two
    /// states must not share records that are edited: a shared record equals itself, so its change
    /// would go unnoticed. Factories such as Keyed return this type, and methods with the same
    /// signature convert to it, which lets the table mix both.
    /// </summary>
    delegate void Row(cs_player_state before, cs_player_state now, Player player);

    /// <summary>
    /// In Keyed, the arguments after the key are the push for a removal and the record it carries;
    /// without them a vanished entry is not reported, as with titles. Some lists use one push for
    /// both cases: an item that is gone is sent as update_item with nothing but its id set. Plain
    /// values such as climb_num are wrapped in a record because Single compares and sends records.
    /// A tuple key keeps entries apart that differ in any of its fields, so (2, 1) and (2, 3) are
    /// two story battles. ActivityRows and ExpeditionRows are called once, when this array is
    /// built.
    /// </summary>
    static readonly Row[] rows_ =
    [
        // Dependencies first: gear before heroes, heroes before line-ups.
        Keyed(hero_equip_update, s => s.hero_equip_l, e => e.guid, hero_equip_delete, e => new cs_ulong { ul = e.guid }),
        Keyed(hero_magic_weapon_update, s => s.hero_magic_weapon_l, w => w.guid, hero_magic_weapon_delete, w => new cs_ulong { ul = w.guid }),
        Keyed(update_hero, s => s.heros, h => h.guid, update_hero, h => new cs_hero { guid = h.guid }),
        Keyed(update_battleArray, s => s.bas, b => b.type),
        Keyed(update_profession, s => s.professions, p => p.profession),
        Keyed(update_item, s => s.items, i => i.id, update_item, i => new cs_item { id = i.id }),
        Keyed(update_player_equip, s => s.equips, e => e.equip_id),
        Keyed(title_update, s => s.titles, t => t.id, added: title_add),
        Keyed(mount_update, s => s.mounts, m => m.id, change: m => new cs_mount_new { mount = m }),
        Single(mount_hide_update, s => new cs_bool { b = s.mount_hide }),
        Single(riding_update, s => s.riding),
        Resources,

        Single(update_pve_energy, s => s.pve_energy),
        Single(update_pvp_energy, s => s.pvp_energy),
        Single(update_juezhan_energy, s => s.juezhan_energy),
        Single(daily_appointed_update, s => s.daily_appointed),
        Single(daily_calendar_update, s => s.daily_calendar),
        Single(player_status_update, s => new cs_uint8 { value = (byte)s.player_status }),
        Single(mute_update, s => new cs_uint8 { value = s.is_mute ? (byte)1 : (byte)0 }),
        Mail,
        Keyed(temp_add, s => s.temp.items, i => i.guid, temp_delete, i => i),
        Single(temp_timer_update, s => s.temp.timer),

        Keyed(update_story_battle, s => s.story_battls, b => (b.battle_index.stage_id, b.battle_index.index)),
        Keyed(update_story_bonus, s => s.story_bonuses, b => (b.stage_id, b.slot, b.is_elite)),
        Keyed(update_story_battle_bonus, s => s.story_battle_bonuses, b => (b.stage_id, b.index)),
        Keyed(new_passed_trial, s => s.trials, t => (t.type, t.index)),
        Single(climb_update, s => new cs_uint8 { value = s.climb_num }),
        Keyed(climb_event_add, s => s.climb_events, e => e.guid, climb_event_delete, e => new cs_ulong { ul = e.guid }),
        Keyed(climb_shop_update, s => s.climb_shops, i => i.id),
        Single(climb_recommend_equip_update, s => s.climb_recommend_equip),
        Single(arena_rank_update, s => s.arena_rank),
        Keyed(arena_atk_report_add, s => s.arena_atk_reports, r => r.guid),
        Keyed(arena_report_update, s => s.arena_dfn_reports, r => r.guid, added: arena_dfn_report_add),
        Single(pvp_update, s => s.pvp),
        Single(pvp_info_update, s => s.pvp_info),
        Single(worldBoss_state_update, s => s.worldBoss_state),
        Single(worldBoss_times_update, s => s.worldBoss_times),
        Keyed(worldBoss_report_new, s => s.worldBoss_reports.reports, r => (r.boss_id, r.timer.ts)),
        Single(jueZhan_player_update, s => s.jueZhan_info),
        Single(jueZhan_mgr_update, s => s.jueZhan_list),
        Stock(jueZhan_shops_update, s => s.jueZhan_shops, jueZhan_shop_update, s => s.jueZhan_shops.shops, g => g.guid),
        Single(rob_update, s => s.rob),

        Single(update_recruit_heros, s => s.recruit_heros),
        Stock(new_recruit_shop_items, s => s.recruit_shop_goods, update_recruit_shop_item, s => s.recruit_shop_goods.items, i => i.guid),
        Stock(new_mystic_shop_items, s => s.mystic_shop_items, update_mystic_shop_item, s => s.mystic_shop_items.items, i => i.guid),
        Single(mystic_shop_times_update, s => s.mystic_shop_times),
        Keyed(update_mall_goods_times, s => s.mall_goods, g => g.mall_id),
        Keyed(activity_card_set_box_update, s => s.activity_card_set_box_l, b => b.type),
        Keyed(auction_goods_update, s => s.auction_sell_list, a => a.guid, auction_sell_delete, a => a, added: auction_sell_create),
        Keyed(pay_update, s => s.pay_list, p => p.pay_id),
        Single(month_card_update, s => s.month_timer),
        Single(perpetual_card_update, s => new cs_bool { b = s.is_buy_perpetual_card }),
        Single(pay_rwd_status_update, s => new cs_pay_rwd_update { type = cs_pay_rwd_type.first, status = s.pay_rwd_status_first }),
        Single(pay_rwd_status_update, s => new cs_pay_rwd_update { type = cs_pay_rwd_type.second, status = s.pay_rwd_status_second }),
        Numbers(update_vip_box, s => s.vip_boxes),
        Numbers(fund_reward_add, s => s.funds),
        Numbers(fund_welfare_reward_add, s => s.fund_welfares),
        Single(fund_buy_num_update, s => new cs_uint32 { value = s.fund_player_num }),

        Keyed(alliance_active_update, s => s.alliance_data.actives, a => (a.active_id, a.box_id)),
        Keyed(alliance_salary_update, s => s.alliance_data.salarys, x => x.type),
        Keyed(alliance_task_box_update, s => s.alliance_data.task_boxes, b => b.round),
        Stock(alliance_shop_refresh, s => s.alliance_data.shops, alliance_shop_update, s => s.alliance_data.shops.shops, g => g.guid),
        AllianceChanges.PushBossTeam,

        Keyed(routine_update, s => s.routines, r => (r.routine_type, r.box_id)),
        Keyed(salary_add, s => s.salary_list, x => x.times),
        Keyed(salary_box_update, s => s.salary_boxes, b => b.box_id),
        Single(login_bonus_update, s => new cs_uint16_double { value1 = s.login_bonus.count, value2 = s.login_bonus.month }),
        Single(create_role_bonus_update, s => s.create_role_bonus),
        Single(rank_worship_update, s => s.rank_worships),
        Keyed(rich_update_bet, s => s.rich_bet_l, b => (b.circle, b.bet_player_id)),
        Single(rich_update_reset_timer, s => s.rich_reset_timer),
        Keyed(limit_time_box_update, s => s.limit_time_box_list, b => b.box_id, added: new_limit_time_box),
        Keyed(activity_new, s => s.activities, a => a.type, activity_close, a => new cs_uint8 { value = (byte)a.type }),
        .. ActivityRows(),
        .. ExpeditionRows(),

        // Last, because feature unlocks depend on it and on the rows above.
        Single(guide_update, s => s.guide),
        Single(player_info_update, s => s.player_info),

        // After the levels: widgets that follow the experience read the level too.
        Single(player_vip_update, s => new cs_vip { level = s.player_info.vip, exp = s.vip_exp }),
        Experience,
        Achievements,
    ];

    /// <summary>
    /// Expects the state before the change and the state after it, in that order; swapped, the
    /// client would be sent the old values and additions would look like removals. Rooms.Refresh
    /// gets the player alone, so it doesn't depend on the two states, and it runs for an offline
    /// player too.
    /// </summary>
    public static void Push(Player player, cs_player_state before, cs_player_state now)
    {
        // First, because a profile shows the town's character again whenever the outfit changes.
        Rooms.Refresh(player);
        // Changes made while the player is offline are not queued here. They reach the client with
        // the next login, whose answer contains the state as written by WriteState. The rows run
        // one after the other without a catch, so an exception in one would keep the later ones
        // from pushing.
        if (player.IsOnline)
            foreach (var row in rows_) row(before, now, player);
    }
}
