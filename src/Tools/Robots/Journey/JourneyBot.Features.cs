using static Banners.E_g_function;
using static Banners.Tools.HeroSkillShots;
using static Banners.Tools.HeroTrainingShots;
using Request = Banners.cs_request_type;

namespace Banners.Tools;

/// <summary>Every feature once. A feature counts as used when the server has granted its request to this player.</summary>
sealed partial class JourneyBot
{
    /// <param name="Use">Starts in the town; may do nothing while the player lacks the resources. Null if the story or the daily tasks already use the
    /// feature.</param>
    sealed record Feature(E_g_function Function, Request Proof, Action? Use = null);

    Feature[] Features =>
    [
        new(study, Request.guide_study_complete), new(store_recruit, Request.recruit_shop_goods_buy), new(talent, Request.draw_card),
        new(hero_promote, Request.hero_add_exp), new(hero_break, Request.hero_upgrade_stage), new(battle_array, Request.change_battleArray),
        new(hero_equip_intensify, Request.hero_equip_ghost_levelup), new(hero_equip_inlay, Request.hero_equip_ghost_inlay),
        new(story_battle_sweep_multiple, Request.story_battle_sweepMulti), new(trial, Request.battle_result_trial), new(arena, Request.arena_battle_result),
        new(climb, Request.climb_battle_result), new(alliance, Request.alliance_donate), new(activity_routine, Request.get_routine_box_rwd),
        new(activity_bonus, Request.login_bonus_req), new(achievement, Request.achievement_get_rewards),
        new(sevenDayActivities, Request.sevenDay_activity_reward),
        new(rob, Request.hero_magic_weapon_compound, RaidForTreasure),
        new(exchange, Request.exchange, RedeemGiftCode),
        new(back_pack, Request.itembox_open, OpenSupplyChest),
        new(card_pack, Request.hero_compound, CompoundHero),
        new(store_mystic, Request.buy_mystic_shop_items, VisitMerchant),
        new(mail, Request.get_global_accessories, ReadMail),
        new(mall, Request.buy_mall_goods, BuyRations),
        new(salary, Request.get_salary_reward, () => Tap(Button(salary), "Collect")),
        new(ranks, Request.rank_worship, () => TapInMode(arena, "UI_Arena/Ranks", "UI_Rank/power", "UI_Rank/Worship")),
        new(recycle, Request.hero_equip_disintegrate, Recycle),
        new(title, Request.title_equip, WearTitle),
        new(mount, Request.riding_levelup, TrainRiding),
        new(friend, Request.send_groupchat, Chat),
        new(store_equip, Request.climb_shop_buy_item, () => BuyAfter(() => TapInMode(climb, "UI_Climb/Store"))),
        new(store_alliance, Request.alliance_shop_buy, () => BuyAfter(() => OpenInAlliance("Weal", store_alliance))),
        new(alliance_active, Request.alliance_sign, () => OpenInAlliance("Weal", alliance_active, "Work_sign/Go")),
        new(alliance_task, Request.alliance_task_finish, () => OpenInAlliance("Activity", alliance_task, "Task_item/Take", "HandIn")),
        new(alliance_boss, Request.alliance_boss_battle_result, FightAllianceBoss),
        new(hero_skill_passively_replace, Request.hero_passively_skill_replace, LearnSkill),
        new(hero_skill_passively_levelup, Request.hero_passively_skill_levelup, RaiseSkill),
        new(hero_treasure_promote, Request.hero_magic_weapon_levelup, PromoteTreasure),
        new(hero_equip_cultivate, Request.hero_equip_cultivate, Cultivate),
        new(hero_destiny, Request.hero_comprehend, RollDestiny),
        new(expedition, Request.expedition_battle_result, () => TapInMode(expedition, "Level1/Plate")),
        new(worldBoss, Request.worldBoss_battle_result, FightWorldBoss),
        new(auction, Request.auction_type_of_list, () => Open(all_store, auction)),
        new(pvp, Request.pvp_match, Duel),
        new(jueZhan, Request.jueZhan_battle_reward_get),
        new(store_juezhan, Request.jueZhan_buy_item, () => BuyAfter(() => Open(all_store, store_juezhan))),
        new(overlord, Request.rich_man_pk_get_list, () => TapInMode(overlord)),
    ];

    public List<E_g_function> UnusedFeatures => [.. Features.Where(f => !game.GrantedRequests.Contains(f.Proof)).Select(f => f.Function)];

    public void UseNewFeatures()
    {
        foreach (var feature in Features)
            if (feature.Use is not null && IsOpen(feature.Function) && !game.GrantedRequests.Contains(feature.Proof))
                FromTown(() =>
                {
                    feature.Use();
                    game.Checkpoint($"{feature.Function} {(game.GrantedRequests.Contains(feature.Proof) ? "used" : "not yet possible")}");
                });
    }

    void WearTitle()
    {
        if (Player.titleState.titles is [var first, ..]) Tap(Button(player_info), Button(title), $"UI_Hat/Title{first.id}");
    }

    void TrainRiding()
    {
        if (Player.MountNumHad > 0) Tap(Button(player_info), Button(mount), "UI_mount/TrainMoney");
    }

    void Chat()
    {
        Tap("OpenChat", "Channels/world");
        Robot.Type("Typing", game.IsEnglish ? "Well met!" : "幸会！");
        Robot.Press(Engine.Key.Enter);
        Tap("HideChat");
    }

    void WithHero(Predicate<HeroState> fits, params ReadOnlySpan<string> things)
    {
        if (Player.OnLegionHeros.Find(fits) is not { } hero) return;
        Open(battle_array);
        OpenHero(hero);
        Tap(things);
    }

    void LearnSkill()
    {
        WithHero(h => h.rarityStat.passively_skill_cnt > 0 && h.isUnlockPassivelySlot(1), SkillTab, Learn, AddTeacher);
        UseTeacher();
    }

    /// <summary>It takes a spare hero who knows the same skill; without one he only looks.</summary>
    void RaiseSkill()
    {
        var pupils = Player.OnLegionHeros.FindAll(h => h.UnlockedSkills.Any(skill => HeroState.CanBeTaught(skill.skill_id)));
        var pupil = pupils.MaxBy(h =>
            Player.heroStates.Values.Any(other => other.CanDelete && other.getHeroPassivelySkill(h.PassiveSkills[0].skill_id) is not null));
        WithHero(h => h == pupil, SkillTab, UIForceGuide.getName_HeroPassivelyCell1() + "/LevelUp", AddTeacher);
        UseTeacher();
    }

    /// <summary>One treasure is fed with another.</summary>
    void PromoteTreasure()
    {
        if (Player.heroMagicWeaponStates.Values.All(treasure => treasure.isOnHero)) RaidForTreasure();
        if (Player.OnLegionHeros.Find(h => h.weaponStates.Values.Any(worn => worn is not null)) is not { } wearer) return;
        if (Player.heroMagicWeaponStates.Values.FirstOrDefault(treasure => !treasure.isOnHero) is not { } spare) return;
        GoHome();
        int slot = wearer.weaponStates.Values.ToList().FindIndex(worn => worn is not null) + 1;
        WithHero(h => h == wearer, "TreasureSlot" + slot, "Pick", UIForceGuide.getName_ItemSelect_Cell(spare.id),
            UIForceGuide.getName_HeroEquipWear_BtnOK(), "Promote");
    }

    void UseTeacher()
    {
        if (!game.Sees(Teacher)) return;
        Tap(Teacher);
        if (game.TopWindow is "UI_HeroSelect") return;
        Tap(UIForceGuide.getName_insight());
        game.Wait(5);
    }

    void Cultivate() =>
        WithHero(h => h.equipStates[E_g_hero_equip_type.weapon] is not null, Weapon, Tab(hero_equip_cultivate), "item_and_money", "CultivateTab/Cultivate");

    void RollDestiny() => WithHero(h => h.stage >= HeroState.DestinyUnlockStage, HeroTrainingShots.Train, Tab(hero_destiny), "Roll");
}
