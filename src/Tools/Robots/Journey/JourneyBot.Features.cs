/*
 * Describes features as data: the rows an entry covers, the proof of use and the steps that bring
 * it. TryUnused walks through an array in order, skips what is used, failed or not fully open, and
 * runs the rest from the town. Try compares the count of the proof before and after the steps, and
 * a rise puts all rows of the entry into used_. The arrays are built anew at each read, so
 * progress is kept by row and not by object. Since the checks look at the first row, each entry
 * with steps needs a first row of its own.
 */
using static Banners.E_g_function;
using static Banners.Tools.HeroTrainingShots;
using Request = Banners.cs_request_type;

namespace Banners.Tools;

/// <summary>For each row of g_function_unlock: how to use the feature, and what proves that it was used.</summary>
sealed partial class JourneyBot
{
    /// <summary>In the order in which they are tried. One that lacks something is tried again in the next round.</summary>
    Feature[] FreeFeatures => [.. StoryAndDailyFeatures, .. TownFeatures, .. HeroFeatures, .. ModeFeatures, .. AllianceFeatures];

    /// <summary>The main story, its guides and the daily tasks use these.</summary>
    static Feature[] StoryAndDailyFeatures =>
    [
        new([story_battle, worldMap], Request.story_battle_result), new([elite_battle], EliteVictory), new([study], Request.guide_study_complete),
        new([story_battle_sweep_multiple], Request.story_battle_sweepMulti), new([hero_skill_actively], ManualCast), new([automation_battle], AutomaticCasting),
        new([battle_speed_double], Speed + 2), new([battle_speed_triple], Speed + 3),
        new([battle_array], Request.change_battleArray), new([herodetails], "UI_HeroDetails"), new([heroeducate, hero_promote], Request.hero_add_exp),
        new([hero_break], Request.hero_upgrade_stage), new([hero_equip_tag], Request.hero_equip_ghost_wear),
        new([heroEquipEducate, hero_equip_intensify], Request.hero_equip_ghost_levelup), new([hero_equip_inlay], Request.hero_equip_ghost_inlay),
        new([store_recruit], Request.recruit_shop_goods_buy),
        new([arena], Request.arena_battle_result), new([climb], Request.climb_battle_result), new([jueZhan], Request.jueZhan_battle_reward_get),
        new([alliance, alliance_list], Request.alliance_join), new([alliance_activity, alliance_donate], Request.alliance_donate),
        new([activity_routine], Request.get_routine_box_rwd), new([activity_bonus], Request.login_bonus_req),
        new([achievement], Request.achievement_get_rewards), new([sevenDayActivities], Request.sevenDay_activity_reward),
        new([player_energy_pve], Request.item_use_energy),
    ];

    /// <summary>
    /// Several entries share a proof, which works because only a rise during an entry's own steps
    /// counts. Both draws wait for draw_card: if its count goes from 3 to 4 during DrawForFree,
    /// talent and draw_diamond are used, but draw_diamondReal still has to bring its own. The two
    /// card shows share a window in the same way. An entry with two rows, such as social and mail,
    /// is tried only when both are open, and one success marks both. Steps that do nothing leave
    /// the count as it was and are tried again next round, whereas a logged error rules the entry
    /// out.
    /// </summary>
    Feature[] TownFeatures =>
    [
        new([medicbox], Request.buy_limit_time_box, BuyMedicBox),
        new([exchange], Request.exchange, RedeemGiftCode),
        new([social, mail], Request.get_global_accessories, ReadMail),
        new([back_pack], Request.itembox_open, OpenSupplyChest),
        new([back_pack_sell], Request.item_sell, SellItem),
        new([back_pack_compound], Request.hero_equip_compound, CompoundEquipment),
        new([store_mystic, mystic_shop_buy], Request.buy_mystic_shop_items, VisitMerchant),
        new([mall], Request.buy_mall_goods, BuyRations),
        new([player_energy_pvp], Request.buy_energy, () => TapInMode(arena, "UI_Arena/pvp/Add", "UI_EnergyBuy/Buy")),
        new([salary], Request.get_salary_reward, () => Tap(Button(salary), "Collect")),
        new([talent, draw_diamond], Request.draw_card, DrawForFree),
        new([draw_diamondReal], Request.draw_card, DrawLegend),
        new([drawCardReal_Show], "UI_DrawCardShow", () => ShowCards(E_g_card_set.diamond_real)),
        new([drawCardReal_activity_Show], "UI_DrawCardShow", () => ShowCards(E_g_card_set.activity)),
        new([auction_sell], Request.auction_get_diamond, SellAtAuction),
        new([all_store, auction], Request.auction_sell_pay, BuyAtAuction),
        new([stronger], "UI_Strong", () => Tap(Button(stronger), "UI_Strong/HeroTab", "Ways/Go")),
        new([currency], "UI_Currency", () => Open(player_info, currency)),
        new([system_set], "UI_SystemSettings", () => Tap(Button(player_info), Button(system_set), "MusicOff", "MusicOn")),
        new([player_info], Request.player_equip, WearSword),
        new([title], Request.title_equip, WearTitle),
        new([mount], Request.riding_levelup, TrainRiding),
        new([ranks], Request.rank_worship, () => TapInMode(arena, "UI_Arena/Ranks", "UI_Rank/power", "UI_Rank/Worship")),
        new([friendinvite], Request.invite_invited, EnterInvitationCode),
        new([friendinvite_small], Request.invite_get_rewards, ClaimInvitationRewards),
        new([friend], Request.send_groupchat, Chat),
        new([player_role], Request.player_show, () => WithRankedPlayer("Look")),
        new([player_list_function_friend], Request.add_relation, () => WithRankedPlayer("Friend")),
        new([player_list_function_whisper], Request.send_whisper_msg, Whisper),
        new([player_list_function_shield], Request.del_relation, BlockAndUnblock),
        new([challenge], Request.challenge_battle_result, ChallengeToDuel),
    ];

    /// <summary>
    /// WithHero takes a condition for the hero: mastery needs one with every equipment slot filled,
    /// destiny one that has reached DestinyUnlockStage, and relations accept anyone. A raid for
    /// treasure is proved by compounding the treasure, so fights alone don't count. The four
    /// cultivation entries share a request and differ only in the number of times, so each has to
    /// cultivate for itself. Two first rows also steer the daily tasks: the tower is climbed until
    /// hero_treasure_break is used, and teachers are drawn until hero_skill_passively_levelup is.
    /// If either row is renamed or dropped here, that effort goes on every day.
    /// </summary>
    Feature[] HeroFeatures =>
    [
        new([card_pack], Request.hero_compound, CompoundHero),
        new([hero_manual], "UI_HeroManual", () => Open(player_info, hero_manual)),
        new([heroSkillList], "UI_HeropassivelySkillFile", () => Open(player_info, heroSkillList)),
        new([corps_educate], Request.profession_promotion, PromoteTroops),
        new([hero_relation_tag], "UI_HeroDetails", () => WithHero(_ => true, UIForceGuide.getName_HeroSkill_Tab("Relation"))),
        new([heroEquipMastery], "UI_HeroEquipMastery", () => WithHero(h => h.equipStates.Values.All(worn => worn is not null), "UI_HeroDetails/Mastery")),
        new([hero_skill_passively_replace], Request.hero_passively_skill_replace, LearnSkill),
        new([hero_skill_passively_levelup], Request.hero_passively_skill_levelup, RaiseSkill),
        new([recycle], Request.hero_equip_disintegrate, () => Recycle("Equip", "AutoPick")),
        new([hero_decompose], Request.hero_disintegrate, () => Recycle("Hero", "UI_GeneralRecycle/Heroes/Backdrop")),
        new([rob, rob_sweep], Request.hero_magic_weapon_compound, RaidForTreasure),
        new([rob_sweep_multi], Request.rob_battle_sweep, RaidManyTimes),
        new([heroTreasureEducate, hero_treasure_promote], Request.hero_magic_weapon_levelup, PromoteTreasure),
        new([hero_treasure_break], Request.hero_magic_weapon_upgrade, BreakTreasure),
        new([hero_equip_cultivate, hero_equip_cultivate_time_once], Request.hero_equip_cultivate, () => Cultivate(E_g_hero_equip_cultivate_times.one)),
        new([hero_equip_cultivate_time_five], Request.hero_equip_cultivate, () => Cultivate(E_g_hero_equip_cultivate_times.five)),
        new([hero_equip_cultivate_time_ten], Request.hero_equip_cultivate, () => Cultivate(E_g_hero_equip_cultivate_times.ten)),
        new([hero_equip_cultivate_time_fifty], Request.hero_equip_cultivate, () => Cultivate(E_g_hero_equip_cultivate_times.fifty)),
        new([hero_destiny], Request.hero_comprehend, () => WithHero(h => h.stage >= HeroState.DestinyUnlockStage, TrainButton, Tab(hero_destiny), "Roll")),
    ];

    /// <summary>
    /// A proof must arrive before the steps return, so an entry proved by a battle's result needs
    /// the battle to be over by then. The trials share battle_result_trial and are told apart only
    /// by whose steps were running. The money trial that the daily tasks pass doesn't count either,
    /// because it runs outside Try. For the shops, BuyAfter is given the way to the shop as an
    /// action, and the purchase is the proof; seeing the shop isn't enough. Rankings, military
    /// ranks and the overlord's preset have no request of their own here, so their window is the
    /// proof.
    /// </summary>
    Feature[] ModeFeatures =>
    [
        new([story_battle_sweep], Request.story_battle_sweep, SweepOnce),
        new([trial, trial_money], Request.battle_result_trial, () => PassTrial(E_g_trial_type.money)),
        new([trial_exp], Request.battle_result_trial, () => PassTrial(E_g_trial_type.exp)),
        new([trial_hero], Request.battle_result_trial, () => PassTrial(E_g_trial_type.hero)),
        new([store_equip, normal_shop_buy], Request.climb_shop_buy_item, () => BuyAfter(() => TapInMode(climb, "UI_Climb/Store"))),
        new([expedition], Request.expedition_battle_result, () => TapInMode(expedition, "Level1/Plate")),
        new([worldBoss], Request.worldBoss_battle_result, FightWorldBoss),
        new([worldboss_rank], "UI_WorldBoss_Rank", () => TapInMode(worldBoss, "UI_WorldBoss/Ranks")),
        new([pvp], Request.pvp_bp_select, Duel),
        new([militaryranks], "UI_MilitaryRanks", () => TapInMode(pvp, "UI_RealTimeFight/MilitaryRanks")),
        new([store_juezhan], Request.jueZhan_buy_item, () => BuyAfter(() => Open(all_store, store_juezhan))),
        new([overlord], Request.rich_man_pk_bet, BetOnContest),
        new([overlordPreset], "UI_OverlordPreset", LookAtFirstRound),
    ];

    /// <summary>Founding comes last, since the others need the members of a grown alliance.</summary>
    Feature[] AllianceFeatures =>
    [
        new([alliance_weal, alliance_active], Request.alliance_sign, () => OpenInAlliance("Weal", alliance_active, "Work_sign/Go")),
        new([alliance_info], "UI_AllianceLog", () => TapInAlliance("UI_Alliance/Log")),
        new([alliance_members], "UI_AllianceMembers", () => TapInAlliance("UI_Alliance/Members")),
        new([alliance_task], Request.alliance_task_finish, HandInAllianceItem),
        new([alliance_task_talk], Request.alliance_task_finish, AnswerAllianceQuestion),
        new([alliance_red_packet], Request.alliance_red_packet_get, GrabRedPacket),
        new([alliance_send_packet], Request.alliance_red_packet_send, SendRedPacket),
        new([alliance_wishing], Request.alliance_wishing, Wish),
        new([alliance_boss, alliance_bossteam], Request.alliance_boss_battle_result, FightAllianceBoss),
        new([alliance_auction], Request.alliance_boss_auction_buy, BidInAlliance),
        new([worldAuction, world_auction], Request.alliance_boss_auction_buy, BidInWorldAuction),
        new([alliance_salary], Request.alliance_get_salary_rwd, DrawAllianceSalary),
        new([store_alliance, alliance_shop], Request.alliance_shop_buy, () => BuyAfter(() => OpenInAlliance("Weal", store_alliance))),
        new([alliance_create], Request.alliance_create, FoundAlliance),
        new([alliance_requestlist], Request.alliance_request_all, AcceptApplicants),
        new([alliance_building], Request.alliance_building_upgrade, RaiseHall),
    ];

    /// <summary>Paying, and what only a payment brings. They come after all others, which must be within reach without it.</summary>
    Feature[] PaidFeatures =>
    [
        new([pay, firstPay], Request.pay_first_rwd, () => TopUpFor(firstPay)),
        new([secondpay], Request.pay_first_rwd, () => TopUpFor(secondpay)),
        new([VIP], Request.buy_vip_box, () => Tap("UIS_Town(Copy)/Vip", "UI_Pay/BuyBox")),
        new([get_month_card], Request.pay_card_daily_rwd, BuyMonthCard),
        new([fund], Request.fund_reward, () => Tap(Button(activity_bonus), $"Tab_{E_g_activity_type.fund}", "UI_Activity/Buy", "Tier1/Claim")),
        new([open_temp_backpack], Request.temp_get, OverflowHeroList),
    ];
}
