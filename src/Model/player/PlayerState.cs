/*
 * Builds the player's states from the login record and the static tables, handing itself to many
 * of them so that they can reach one another. A common pattern is to create one state per table
 * row and then lay the server's entries over these, so that features the record doesn't mention
 * still have a state. ApplyRecords does this for several collections, and entries without a row go
 * to SkipEntry, which logs them and lets the login go on. Hero power is computed once at the end;
 * afterwards, updates such as those of RidingState and TitleState ask for it again.
 */
namespace Banners;

/// <summary>The client's model of the logged-in player, built again from the server's record at each login. Pushes change it; requests never do.</summary>
public sealed partial class PlayerState
{
    /// <summary>
    /// Construction order matters, because states read each other: activity schedules first, equipment before heroes, feature locks after the guide, and hero
    /// power last.
    /// </summary>
    public PlayerState(GameMgr mgr, cs_player_state s)
    {
        // Set first, because the steps below find their table rows through this field.
        mgr_ = mgr;
        serverTS_ = s.server_ts;
        loginTimestamp_ = clock_.Provider.GetTimestamp();

        PlayerStatus = s.player_status;
        createRoleTS = s.create_role_ts;
        playerId = s.player_id;
        cityId = s.city_id;
        // From here on, states receive this object while it is still being filled. Their
        // constructors can use only what has been assigned above them, so moving a line up or down
        // can change what they see.
        playerInfo = new MineInfo(s.player_info, this);
        // Both start equal, so a comparison of old and new experience finds no gain right after
        // login.
        player_exp = player_oldexp = s.player_exp;

        playerMoney = s.money;
        diamond = s.diamond;
        diamondReal = s.diamond_real;
        pieceCoin = s.piece_coin;
        recruitCoin = s.recruit_coin;
        heroSkillCoin = s.hero_skill_coin;
        permanentDrawCoin = s.permanent_draw_coin;
        diamondRealDrawCoin = s.diamondReal_draw_coin;
        allianceCoin = s.alliance_coin;
        climbCoin = s.climb_coin;
        jueZhanCoin = s.jueZhan_coin;

        // Only rows with a nonzero need_gm get a state in advance. The record's own activities are
        // passed to ActivityNew afterwards, when these states are already in place.
        foreach (var row in mgr_.g_activity_type_k.Values)
            if (row.need_gm != 0) ActivityStates.Add((E_g_activity_type)row.id, new ActivityState(row, this));
        foreach (var activity in s.activities) ActivityNew(activity);
        // A type of 0 marks an unused entry and gets no state. If both entries had the same type,
        // the continuous login would win, because it comes second and the indexer overwrites.
        foreach (var login in (cs_activity_login[])[s.accumulate_login, s.continuous_login])
            if (login.type != 0) LoginActivites[login.type] = new ActivityLogin(login, this);

        foreach (var equip in s.equips) Equips[equip.equip_id] = new PlayerEquipState(equip);
        // TryAdd leaves the owned pieces from the line above untouched and fills in the rest. With
        // rows 1 to 4 and only 3 owned, 1, 2 and 4 become notPossess. Swapping the two loops would
        // still work, but only because the first one overwrites.
        foreach (ushort id in mgr_.g_player_equipment_k.Keys) Equips.TryAdd(id, new PlayerEquipState(id, cs_player_equip_state.notPossess));
        // The four worn pieces are applied once Equips holds owned and unowned entries alike, and
        // the combined update follows after the last of them.
        updateEquipdState(s.equips_onBody.equip_headwear);
        updateEquipdState(s.equips_onBody.equip_weapon);
        updateEquipdState(s.equips_onBody.equip_fashion);
        updateEquipdState(s.equips_onBody.equip_mount);
        updateEquipedEquips();

        // Every enum value gets a key, so a lookup by a defined type doesn't throw; null means
        // that the server sent nothing for it. Add would throw if two enum names shared one value.
        foreach (var type in Enum.GetValues<cs_ba_type>()) BAS.Add(type, null);
        foreach (var ba in s.bas) BAS[ba.type] = ba;

        foreach (ushort id in mgr_.g_item_k.Keys) itemStates.Add(id, new ItemState(this, id));
        // The states were just created for all item rows, so an item that the record doesn't list
        // keeps what its constructor gave it.
        ApplyRecords(s.items, itemStates, i => i.id, (state, item) => state.update(item, false));

        // For a repeated guid the last entry wins here and in the next line, while for heroes the
        // first one is kept.
        foreach (var equip in s.hero_equip_l) heroEquipStates[equip.guid] = new HeroEquipState(this, equip);
        foreach (var weapon in s.hero_magic_weapon_l) heroMagicWeaponStates[weapon.guid] = new HeroMagicWeaponState(this, weapon);
        foreach (var hero in s.heros)
            if (!heroStates.ContainsKey(hero.guid)) heroStates.Add(hero.guid, new HeroState(this, hero, true));
        HeroGatherRecords.AddRange(s.hero_gather_record);
        foreach (var profession in s.professions)
            professionStates[(E_g_profession)profession.profession] = new ProfessionState(this, profession);

        storyBattleBonuses = s.story_battle_bonuses;
        foreach (var battle in s.story_battls)
        {
            // Stage and index are packed into one number in the same way as the table's keys, so
            // the record's battles can be matched with rows directly. A battle without a row is
            // logged and gets no state.
            ulong key = GameMgr.combineIndex(battle.battle_index.stage_id, battle.battle_index.index);
            if (mgr_.g_story_battle_k.ContainsKey(key)) storyBattleStates[key] = new StoryBattleState(this, battle);
            else SkipEntry(battle, key);
        }
        // Fills the gaps: battles that the record has already supplied keep their state, and all
        // others start from their table row alone. This must follow the loop above, since Add
        // throws on a key that is already present.
        foreach (var (key, row) in mgr_.g_story_battle_k)
            if (!storyBattleStates.ContainsKey(key)) storyBattleStates.Add(key, new StoryBattleState(this, row));
        // Runs after the battles, so that their states exist when a stage is built. Each stage
        // gets a new list with only its own bonuses, which is empty, not null, if there are none.
        foreach (var row in mgr_.g_story_stage_k.Values)
            storyStageStates.Add(row.id, new StoryStageState(this, row, s.story_bonuses.FindAll(b => b.stage_id == row.id)));
        foreach (var row in mgr_.g_trial_type_k.Values) trial.Add((E_g_trial_type)row.id, new TrialState(this, row));
        // Unlike records that replace a state's data, each entry here reports one passed trial, so
        // several entries of the same type are applied to the same state in their order.
        ApplyRecords(s.trials, trial, t => (E_g_trial_type)t.type, (state, passed) => state.newPassedTrial(passed.index));

        UpdateDailyAppointed(s.daily_appointed);
        UpdateDailyCalendar(s.daily_calendar);

        foreach (byte stage in mgr_.g_guide_stage_k.Keys) guideStageStates.Add(stage, new GuideStageState(this, stage));
        // Null if the table has no stage 1.
        firstGuideStageState = guideStageStates.GetValueOrDefault((byte)1);
        curGuideState = FindGuide(s.guide.current_index);
        // A guide_stage of 0 without a matching guide is accepted silently. Any other index that
        // finds no guide is logged, and curGuideState stays null, so its readers must allow for
        // that.
        if (curGuideState is null && s.guide.current_index.guide_stage != 0) SkipEntry(s.guide, s.guide.current_index.guide_stage);

        // Several rows can carry the same shop id, and Add would throw on the second. Rows with
        // ids 1, 1 and 2 give two shops.
        foreach (byte id in mgr_.g_shop_k.Values.Select(row => row.id).Distinct()) shopStates.Add(id, new ShopState(this, id));
        mysticShopState = new MysticShopState(this, s.mystic_shop_items, s.mystic_shop_times.value);
        mallState = new MallState(this, s.mall_goods);
        recruitState = new RecruitState(this, s.recruit_heros);
        recruitShopState = new RecruitShopState(this, s.recruit_shop_goods);
        cardSetState = new CardSetState(this);
        Ten_guarante = s.draw_guarante_value;

        foreach (byte id in mgr_.g_pay_diamond_real_k.Keys) payStates.Add(id, new PayState(id));
        // Payments are laid over the states created from the table, so an option that was never
        // bought still has a PayState.
        ApplyRecords(s.pay_list, payStates, p => p.pay_id, (state, pay) => state.update(pay));
        PayDiamondRealNum = s.pay_diamond_real_num;
        vip_exp = s.vip_exp;
        vip_boxes = s.vip_boxes;
        payCardState = new PayCardState(s.month_timer, s.is_buy_perpetual_card, this);
        PayRwdStatusFirst = s.pay_rwd_status_first;
        PayRwdStatusSecond = s.pay_rwd_status_second;
        box_times = s.open_pay_box_times;

        PVPState = new PVPState(s.pvp_info, this);
        pvpStateNew = new PVPStateNew(s.pvp, this);
        ChallengeState = new Challenge();
        energyMgrState = new EnergyMgrState(this, s.pve_energy, s.pvp_energy, s.juezhan_energy);
        arenaState = new ArenaState(this, s);
        worldBosses = new WorldBossState(this, s.worldBoss_state, s.worldBoss_reports);
        worldBossTimes = s.worldBoss_times.times;
        worldBossCoolDownTimer = new ServerTimer(this, s.worldBoss_times.timer);
        climbState = new ClimbState(this, s.climb_num, s.climb_events);
        climbShopState = new ClimbShopState(this, s.climb_shops);
        // Assigned only for a valid record, so readers can't count on a recommendation being
        // there.
        if (s.climb_recommend_equip.is_valid) climbRecommendEquip = new ClimbRecommendEquip(s.climb_recommend_equip, this);
        jueZhanPlayer = new JuezhanPlayerState(this, s.jueZhan_info);
        jueZhanMgrState = new JueZhanMgrState(this, s.jueZhan_list);
        jueZhanReports = new JueZhanReportList(this, s.jueZhan_reports);
        jueZhanShopState = new JueZhanShopState(this, s.jueZhan_shops);
        robState = new RobState(this, s.rob);
        robReports = s.rob_reports;
        expeditionState = new ExpeditionState(this, s.expedition);
        BuildRichManCircles(s.rich_player_l);
        richManPKBetInfoL = s.rich_bet_l;
        richManPKResetTimer = new ServerTimer(this, s.rich_reset_timer);

        mails = new Mails(this, s.mails);
        AuctionState = new AuctionState(this, s.auction_sell_list);
        isMute = s.is_mute;
        SocialState = new SocialState(this, s.relations);
        wishingTimer = new ServerTimer(this, s.wishing_time);
        allianceMemberData = new AllianceMemberData(this, s.alliance_data);
        allianceBossState = new AllianceBossState(this, s.alliance_boss_team);
        allianceBossAuctionState = new AllianceBossAuctionState(this);
        rankWorshipPlayers = s.rank_worships.worship_players;
        inviteState = new InviteState(s.invite_code, s.invited_code);
        playerIconIndex_check = s.icon_index_check;

        OncePayActivity = new ActivityOncePay(s.activity_once_pay, this);
        // Keyed by box id through the indexer: a repeated id replaces the earlier box instead of
        // throwing.
        foreach (var box in s.limit_time_box_list) limitTimeBox[(E_g_limit_time_box)box.box_id] = new LimitTimeBox(box, this);
        ActivityAccumulatePay = new ActivityAccumulatePay(s.activity_accumulate_pay, s.activity_accumulate_pay_reward, this);
        LoopAccumulatePayActivity = new ActivityLoopAccumulatePay(s.activity_loop_accumulate_pay, s.activity_loop_accumulate_pay_reward, this);
        foreach (var box in s.activity_card_set_box_l)
            ActivityCardSetBoxStates[(E_g_card_set_rewards_type)box.type] = new ActivityCardSetBoxState(box, this);
        EnergyActivite = new EnergyActiviteState(s.energy_activites, this);
        login_bonus_count = s.login_bonus.count;
        login_bonus_month = s.login_bonus.month;
        monthEndTimer = new ServerTimer(this, s.login_bonus.month_end_timer);
        create_role_bonus_id = s.create_role_bonus.bonus_id;
        create_role_bonus_timer = new ServerTimer(this, s.create_role_bonus.timer);
        fundState = new FundState(this, s);
        luckyDrawState = new ActivityLuckyDrawState(this, s.activity_luckyDraw);
        ConsumeActivity = new ActivityConsumeState(s.activity_consume, this);
        ActivityExchange = new ActivityExchange(s.activity_exchange, this);
        routineListState = new RoutineListState(this, s);
        // Salaries come only from the record and are keyed by their times value, whereas the boxes
        // below exist for every table row and are then updated from the record.
        foreach (var salary in s.salary_list) salaryList[salary.times] = new SalaryState(salary);
        foreach (var row in mgr_.g_salary_box_k.Values) salaryBoxes.Add(row.id, new SalaryBoxState(this, row));
        ApplyRecords(s.salary_boxes, salaryBoxes, b => b.box_id, (state, box) => state.Update(box));
        sevenDayActivitiesState = new SevenDayActivitiesState(this, s.sevenDay_activities);
        foreach (var activity in s.hero_activities)
            heroActivityStates[(E_g_hero_activity)activity.type] = new HeroActivityState(this, activity);
        achievementState = new AchievementState(s.achievements, this);
        activityLevelupState = new ActivityLevelupState(this, s.activity_levelup);
        LuckRoundActivity = new ActivityLuckRound(s.activity_lucky_round, this);
        activityConsumeDailyState = new ActivityConsumeDailyState(this, s.activity_consumeDaily);
        MicropaymentsActivity = new MicropaymentsActivityState(this, s.activity_micropayments_list);
        ActivityPowerState = new ActivityPowerRank(this);

        titleState = new TitleState(s.titles, this);
        foreach (var row in mgr_.g_mount_k.Values) mountStates.Add(row.id, new MountState(row, this));
        // Mounts without an entry in the record stay as built from their row.
        ApplyRecords(s.mounts, mountStates, m => m.id, (state, mount) => state.update(mount));
        isMountHide = s.mount_hide;
        ridingState = new RidingState(s.riding, this);

        tempState = new TempState(this, s.temp);
        FuncState = new FunctionState(this);
        // Titles and riding strengthen heroes but don't trigger this calculation when they are
        // constructed, only when they change. One call after everything exists therefore covers
        // them all; a call further up would miss whatever is built below it.
        UpdateAllHeroPropertyPower();
    }

    readonly GameMgr mgr_;

    /// <summary>Applies each entry of the record to the state created from its table row.</summary>
    static void ApplyRecords<TRecord, TKey,
        TState>(List<TRecord> entries, IDictionary<TKey, TState> states, Func<TRecord, TKey> key, Action<TState, TRecord> update)
        where TRecord : IRecord
    {
        // The key is looked up for each entry separately, so an unknown one costs only itself and
        // the entries after it are still applied. If two entries share a key, both are applied and
        // the later one has the last word.
        foreach (var entry in entries)
            if (states.TryGetValue(key(entry), out var state)) update(state, entry);
            else SkipEntry(entry, key(entry));
    }

    /// <summary>
    /// Only logs; the caller does the leaving out by not creating or updating a state. The record's
    /// type name and the key are there to identify the entry in the log.
    /// </summary>
    static void SkipEntry(IRecord entry, object? key) => Log.Warning($"Login: {entry.GetType().Name} {key} has no table row and is left out.");
}
