/*
 * Checks the rules by which heroes, equipment, treasures and professions are improved, and what
 * happens when a rule refuses. Many tests ask a state object whether a step is possible and
 * compare the enum value it returns, which in places also fixes the order of the checks. The
 * Refused table calls the acting methods instead and holds them to one contract: the callback runs
 * once and no request is sent. Tests add the table rows they need to the game from HeroGame.Make,
 * and log in again or build a new state where the existing one was made too early to know them.
 */
using static Banners.HeroGame;

namespace Banners;

public sealed class HeroTrainingTests
{
    /// <summary>
    /// The materials are hero guids: 5 is one the player lacks, and Guan is the hero being trained.
    /// Level 11 is the cap here, but it is reached only when its experience is full as well: with
    /// 99 he can still be fed, with 100 he can't.
    /// </summary>
    [Theory]
    [InlineData(HeroState.E_CanAddExp.IsZeroCnt, 10, 0)]
    [InlineData(HeroState.E_CanAddExp.OK, 10, 99, (int)Zhang)]
    [InlineData(HeroState.E_CanAddExp.OK, 11, 99, (int)Zhang)]
    [InlineData(HeroState.E_CanAddExp.AlreadyMaxLevel, 11, 100, (int)Zhang)]
    [InlineData(HeroState.E_CanAddExp.NotHaveHero, 10, 0, 5)]
    [InlineData(HeroState.E_CanAddExp.CanNotByTrain, 10, 0, (int)Guan)]
    public void A_hero_is_trained_up_to_the_cap_of_the_players_level(HeroState.E_CanAddExp expected, byte level, uint exp, params int[] materials)
    {
        // The first hero record is Guan's. The money is there so that the price can't decide the
        // outcome.
        using var game = Make(s => (s.money, s.heros[0].level, s.heros[0].exp) = (1000, level, exp));
        Assert.Equal(expected, game.playerState.heroStates[Guan]!.canUseExpItem([.. materials.Select(g => (ulong)g)]));
    }

    [Fact]
    public void A_breakthrough_consumes_heroes_only_where_it_needs_experience()
    {
        using var game = Make();
        var hero = game.playerState.heroStates[Guan]!;
        game.Set(E_g_global_var.hero_stage_consume_hero_cnt_max, 2);
        game.g_global_var_k.Add((ushort)E_g_global_var.hero_stage_same_coef, new g_global_var { val_float = 5 });
        // There is no row yet for the stage after Guan's, which makes his present stage the
        // maximum.
        Assert.Equal(HeroState.E_CanUpgradeStage.alreadyMax, hero.canStageUpgrade([]));
        game.g_hero_stage_k.Add(GameMgr.combineIndex(1, 3), new g_hero_stage { hero_id = 1, stage = 3 });
        game.g_hero_stage_condition_k.Add(2, new g_hero_stage_condition { stage = 2 });
        // The rows were added after the login, so a new state is built to take them in. While
        // need_exp is zero the list of materials must be empty, and even a hero who could be
        // consumed is refused.
        var further = new HeroState(game.playerState, GuanYu(), false);
        Assert.Equal(HeroState.E_CanUpgradeStage.OK, further.canStageUpgrade([]));
        Assert.Equal(HeroState.E_CanUpgradeStage.NotZero, further.canStageUpgrade([Zhang]));
        // The row object itself is changed, so the same state sees the new need. Now the materials
        // are examined: Guan may not consume himself, and three guids exceed the maximum of two.
        game.g_hero_stage_condition_k[2].need_exp = 30;
        Assert.Equal(HeroState.E_CanUpgradeStage.isSameGuid, further.canStageUpgrade([Guan, Zhang]));
        Assert.Equal(HeroState.E_CanUpgradeStage.useHeroCntOver, further.canStageUpgrade([Zhang, Zhang, Zhang]));
        // The total is worked out even for a list that canStageUpgrade refuses, so a result here
        // doesn't mean that the breakthrough is allowed.
        Assert.Equal(60u, further.HerosAffordStageExp([Guan, Zhang]));
    }

    /// <summary>A count of 256 must not wrap to 0.</summary>
    [Theory]
    [InlineData(HeroState.E_CanComprehend.NotEnoughItemOrResource, 256, 0, 0, false)]
    [InlineData(HeroState.E_CanComprehend.OK, 5, 20, 0, false)]
    [InlineData(HeroState.E_CanComprehend.NotEnoughItemOrResource, 5, 19, 20, false)]
    [InlineData(HeroState.E_CanComprehend.OK, 5, 19, 20, true)]
    public void Diamonds_substitute_for_missing_items_of_a_destiny_roll(
        HeroState.E_CanComprehend expected, int need, uint diamonds, uint paidDiamonds, bool usePaid)
    {
        // The player holds 3 of the item. A roll that needs 5 lacks 2, which cost 2 * 10 = 20
        // diamonds: 20 free ones are enough, while 19 are enough only if usePaid lets the paid
        // ones fill the gap.
        using var game = Make(s => (s.diamond, s.diamond_real, s.items) = (diamonds, paidDiamonds, [new() { id = 1, count = 3 }]));
        game.Set(E_g_global_var.hero_destiny_use_item_id, 1);
        game.Set(E_g_global_var.hero_destiny_use_item_count, need);
        game.Set(E_g_global_var.hero_destiny_use_item_need_diamond_num, 10);
        var hero = game.playerState.heroStates[Guan]!;
        Assert.Equal(expected, hero.CanComprehend([], usePaid));
        // A destiny named twice, and below a locked one, are refused before the price is looked
        // at: the case that needs 256 items can't pay, yet it must get these answers too.
        Assert.Equal(HeroState.E_CanComprehend.Error, hero.CanComprehend([2, 2], true));
        hero.destinyList[0].is_lock = true;
        Assert.Equal(HeroState.E_CanComprehend.ChoosePropInLockList, hero.CanComprehend([(byte)E_g_battle_prop.hp_max], true));
    }

    [Fact]
    public void Chances_depend_on_skill_level_unlocked_slot_and_past_failures()
    {
        using var game = Make(s => s.heros[1] = new()
        {
            guid = Zhang, id = 2, level = 10, stage = 1, passively_skill_l = [new(), new() { skill_id = 8, skill_level = 2 }],
        });
        game.g_hero_skill_rarity_k.Add(3, new g_hero_skill_rarity
        {
            rarity = 3, replace_guarantee_value_need = 30, replace_guarantee_value_afford = 10,
            levelup_guarantee_value_need = 30, levelup_guarantee_value_afford = 10,
        });
        // The key is the rarity and a skill level. Zhang knows skill 8 at level 2 in his second
        // slot, so teaching it uses the row (3, 2).
        game.g_hero_skill_rarity_prob_k.Add(GameMgr.combineIndex(3, 2), new g_hero_skill_rarity_prob { prob = 0.3f, prob_extra = 0.2f });
        game.g_hero_skill_levelup_prob_k.Add(GameMgr.combineIndex(3, 1), new g_hero_skill_levelup_prob { prob = 0.4f, probextra = 0.1f });
        var hero = game.playerState.heroStates[Guan]!;
        var source = game.playerState.heroStates[Zhang]!;
        const E_g_hero_skill_consume_type money = E_g_hero_skill_consume_type.money, diamond = E_g_hero_skill_consume_type.diamond_real;
        // The chance is halved here: 0.3 / 2 = 0.15. Paying with diamonds adds prob_extra before
        // the halving: (0.3 + 0.2) / 2 = 0.25.
        Assert.Equal((0.15f, 0.25f), (hero.getSkillReplaceProb(money, 8, source), hero.getSkillReplaceProb(diamond, 8, source)));
        Assert.Equal(0.21f, hero.getSkillLevelupProb(money, 8, source));
        // Past failures have stored 20 and this attempt affords 10 more, which meets the need of
        // 30 and makes success certain. That holds only when paying with diamonds; with money the
        // chance stays at 0.15.
        hero.passivelySkillsGuaranteeReplace.Add(new() { skill_id = 8, guarantee_value = 20 });
        Assert.Equal((0.15f, 1f), (hero.getSkillReplaceProb(money, 8, source), hero.getSkillReplaceProb(diamond, 8, source)));
    }

    /// <summary>The window answers a lack of diamonds by asking for others.</summary>
    [Fact]
    public void A_skill_that_does_not_suit_the_pupil_is_refused_before_its_price()
    {
        using var game = Make();
        // Both rows must be in the tables before the login below, so that the new player state has
        // this function open and the check gets as far as the skill and its price.
        game.g_function_k.Add((byte)E_g_function.hero_skill_passively_replace, new g_function());
        game.g_function_unlock_k.Add((byte)E_g_function.hero_skill_passively_replace, new g_function_unlock());
        game.g_hero_skill_rarity_k.Add(3, new g_hero_skill_rarity { rarity = 3, replace_consume_type2_value = 10 });
        var teacher = new cs_hero { guid = Zhang, id = 2, level = 1, passively_skill_l = [new() { skill_id = 7, skill_level = 1 }] };
        var ps = game.Login(s => s.heros = [GuanYu(), teacher]);
        Assert.Equal(HeroState.E_CanReplacePassivelySkill.NotEnoughRes, Check());
        // The diamonds are still missing, so a different answer proves that the condition is
        // checked before them.
        game.g_hero_skill_k[7].replace_condition_type = (byte)E_g_hero_skill_replace_condition_type.hero;
        Assert.Equal(HeroState.E_CanReplacePassivelySkill.NotEnoughCondition, Check());

        HeroState.E_CanReplacePassivelySkill Check() =>
            ps.heroStates[Guan]!.canReplacePassivelySkill(1, Zhang, 1, E_g_hero_skill_consume_type.diamond_real, false);
    }

    /// <summary>A hero or treasure can't be its own upgrade material, whatever the windows offer.</summary>
    [Fact]
    public void Nothing_is_its_own_upgrade_material()
    {
        using var game = Make(s => (s.money, s.heros[0].weapon_l) = (1000, []));
        game.g_function_k.Add((byte)E_g_function.hero_skill_passively_levelup, new g_function());
        game.g_function_unlock_k.Add((byte)E_g_function.hero_skill_passively_levelup, new g_function_unlock());
        var ps = game.Login(s => s.heros = [GuanYu()]);
        // Guan is among the player's heroes, so NotHaveHero here means that he is not available as
        // his own material. Slots count from 1, and slot 0 is refused with NotHaveSlot for the
        // same guid, so the slot is checked before the material.
        Assert.Equal(HeroState.E_CanPassivelySkillLevelup.NotHaveHero,
            ps.heroStates[Guan]!.canPassivelySkillLevelup(1, Guan, E_g_hero_skill_consume_type.money, true));
        Assert.Equal(HeroState.E_CanPassivelySkillLevelup.NotHaveSlot,
            ps.heroStates[Guan]!.canPassivelySkillLevelup(0, Guan, E_g_hero_skill_consume_type.money, true));

        // With rows for stages 0 and 1, a treasure at stage 0 still has a stage to rise to.
        for (byte stage = 0; stage < 2; stage++)
            game.g_hero_magic_weapon_upgrade_k.Add(GameMgr.combineIndex(1, stage),
                new g_hero_magic_weapon_upgrade { weapon_id = 1, stage = stage, need_same_cnt = 1 });
        ps = game.Login(s => s.hero_magic_weapon_l = [new() { guid = 1, id = 1 }, new() { guid = 2, id = 1 }]);
        // Both treasures have id 1 and would fit need_same_cnt, so only the guid tells the
        // treasure itself from a second copy of it.
        Assert.Equal(HeroMagicWeaponState.E_CanUpgrade.NotHave, ps.heroMagicWeaponStates[1].canUpgrade([1]));
        Assert.Equal(HeroMagicWeaponState.E_CanUpgrade.OK, ps.heroMagicWeaponStates[1].canUpgrade([2]));
    }

    /// <summary>
    /// Each entry hands done to one acting method in a situation that it must refuse. RefusedNames
    /// is made from the keys, so a new entry is tested without further wiring, but it must suit the
    /// game that A_refusal_sends_nothing_and_answers_once prepares.
    /// </summary>
    static readonly Dictionary<string, Action<PlayerState, Action>> Refused = new()
    {
        ["feed nobody"] = (ps, done) => ps.heroStates[Guan]!.addExp([], _ => done()),
        ["break through at the maximum"] = (ps, done) => ps.heroStates[Guan]!.upgradeStage(_ => done(), []),
        ["name a destiny twice"] = (ps, done) => ps.heroStates[Guan]!.Comprehend(_ => done(), [2, 2], [0, 1]),
        ["learn from nobody"] = (ps, done) => ps.heroStates[Guan]!.passivelySkillReplace(1, 9, 1, E_g_hero_skill_consume_type.money, _ => done()),
        ["raise a skill with nobody"] = (ps, done) => ps.heroStates[Guan]!.passivelySkillLevelup(1, 9, E_g_hero_skill_consume_type.money, _ => done()),
        ["wear a sword one lacks"] = (ps, done) => ps.heroStates[Guan]!.wearHeroEquip(9, _ => done()),
        ["wear a treasure in the wrong slot"] = (ps, done) => ps.heroStates[Guan]!.wearHeroMagicWeapon(Orb, E_g_hero_magic_weapon_slot.slot2, _ => done()),
        ["wear all when nothing is free"] = (ps, done) => ps.heroStates[Guan]!.ghostWear(_ => done()),
        ["take off nothing"] = (ps, done) => ps.heroStates[Zhang]!.ghostDownWear(_ => done()),
        ["level nothing"] = (ps, done) => ps.heroStates[Zhang]!.ghostLevelup(_ => done(), 0),
        ["level a sword at its maximum"] = (ps, done) => ps.heroEquipStates[Sword].levelup(_ => done()),
        ["inlay an unknown gem"] = (ps, done) => ps.heroEquipStates[Sword].inlay(new(9, 1, 1), 1, _ => done()),
        ["auto-inlay when no gem can be used"] = (ps, done) => ps.heroEquipStates[Sword].ghostInlay(1, _ => done()),
        ["cultivate without diamonds"] = (ps, done) => ps.heroEquipStates[Sword].Cultivate(1, 3, _ => done()),
        ["undo without paying"] = (ps, done) => ps.heroEquipStates[Sword].CultivateRebirth((_, _) => done()),
        ["feed a treasure at its maximum"] = (ps, done) => ps.heroMagicWeaponStates[Orb].levelup([], _ => done()),
        ["upgrade a treasure at its maximum"] = (ps, done) => ps.heroMagicWeaponStates[Orb].upgrade([], _ => done()),
        ["equip a profession with nothing"] = (ps, done) => ps.professionStates[(E_g_profession)2].promotionReplenish(1, _ => done()),
        ["promote at the maximum"] = (ps, done) => ps.professionStates[(E_g_profession)2].promotion(_ => done()),
    };

    /// <summary>
    /// The theory gets names and not the delegates themselves, because the test runner can't
    /// serialise a delegate and would not list the cases one by one.
    /// </summary>
    public static TheoryData<string> RefusedNames => [.. Refused.Keys];

    [Theory, MemberData(nameof(RefusedNames))]
    public void A_refusal_sends_nothing_and_answers_once(string name)
    {
        using var game = Make();
        // The player is already logged in, so the two functions are opened by hand. The skill
        // entries then get past the feature check and are refused for the missing hero.
        foreach (byte id in (byte[])[(byte)E_g_function.hero_skill_passively_levelup, (byte)E_g_function.hero_skill_passively_replace])
        {
            game.g_function_k.Add(id, new g_function { id = id });
            game.playerState.FuncState.FuncStates.Add(id, new(id, false));
        }
        // These are the prices for undoing and for cultivating, 5 of resource 1 and 10 of resource
        // 2. With them the two entries fail on payment and not on a missing row.
        game.Set(E_g_global_var.hero_foster_rebirth_need_res_type, 1);
        game.Set(E_g_global_var.hero_foster_rebirth_need_res_value, 5);
        game.g_hero_equip_cultivate_times_k.Add(1, new g_hero_equip_cultivate_times { id = 1, times = 1 });
        game.g_hero_equip_cultivate_consume_type_k.Add(3, new g_hero_equip_cultivate_consume_type { id = 3, need_res_type = 2, need_res_value = 10 });
        int answers = 0;
        Refused[name](game.playerState, () => answers++);
        // The count catches a callback that never runs, which would leave its caller waiting, as
        // well as one that runs twice.
        Assert.Equal(1, answers);
        Assert.Empty(game.Requests);
    }

    [Fact]
    public void A_refused_inlay_reverts_its_preview()
    {
        using var game = Make();
        game.Set(E_g_global_var.hero_equip_inlay_item0_id, 1);
        game.Set(E_g_global_var.hero_equip_inlay_item0_afford, 7);
        // The player owns the item, and the rows for levels 1 and 2 leave the sword a level to
        // rise to. If any of this were missing, inlay would refuse at once and there would be no
        // request to answer.
        game.playerState.updateItem(new() { id = 1, count = 1 });
        for (byte level = 1; level < 3; level++)
            game.g_hero_equip_inlay_k.Add(GameMgr.combineIndex(1, level), new g_hero_equip_inlay { equip_id = 1, level = level });
        game.g_hero_equip_inlay_condition_k.Add(1, new g_hero_equip_inlay_condition { level = 1 });
        var sword = game.playerState.heroEquipStates[Sword];
        // The preview is written straight into inlayValue, 7 being what one item affords. Sending
        // the request must leave it alone; the server's error then puts back the confirmed value,
        // 0.
        sword.inlayValue = 7;
        sword.inlay(HeroEquipState.InlayItems[0], 1, _ => { });
        Assert.Equal(7u, sword.inlayValue);
        game.TakeRequest(cs_request_type.hero_equip_inlay).Answer(cs_error.invalid_xxx, null);
        Assert.Equal(0u, sword.inlayValue);
    }

    [Fact]
    public void Breaking_down_equipment_refunds_all_its_materials()
    {
        using var game = Make();
        game.Set(E_g_global_var.hero_equip_inlay_item0_id, 1);
        game.Set(E_g_global_var.hero_equip_inlay_item0_afford, 1);
        game.Set(E_g_global_var.hero_equip_inlay_item1_id, 2);
        game.Set(E_g_global_var.hero_equip_inlay_item1_afford, 10);
        // The loop relies on the enum's numeric order from item2_id to item3_afford. Setting these
        // to zero keeps the other two items out of the refund.
        for (var id = E_g_global_var.hero_equip_inlay_item2_id; id <= E_g_global_var.hero_equip_inlay_item3_afford; id++) game.Set(id, 0);
        game.g_global_var_k.Add((ushort)E_g_global_var.rarity2_consume_coef, new g_global_var { val_float = 1.5f });
        game.g_hero_equip_inlay_condition_k.Add(1, new g_hero_equip_inlay_condition { level = 1, need_value = 20 });
        for (byte level = 0; level < 3; level++)
            game.g_hero_equip_levelup_condition_k.Add(GameMgr.combineIndex(1, level),
                new g_hero_equip_levelup_condition { equip_id = 1, level = level, need_money = 10u + level });
        // Money comes back for the steps already taken, from levels 0 and 1: 10 + 11 = 21, without
        // the row for level 2. The inlay is worth 20 * 1.5 = 30 for the level passed plus the 3 in
        // progress. Those 33 are paid with the larger item first: 3 of item 2 at 10 each, then 3
        // of item 1 at 1 each.
        var piece = new HeroEquipState(game.playerState, new() { id = 1, level = 2, inlay_level = 2, inlay_value = 3 });
        var rewards = piece.DisintegrateCSRewards();
        Assert.Equal([(3, 12), (1, 21)], rewards.resources.Select(r => ((int)r.type, (int)r.value)));
        Assert.Equal([(2, 3), (1, 3)], rewards.items.Select(i => ((int)i.id, (int)i.count)));
    }

    /// <summary>
    /// One falling stat is enough to leave the choice free: critical 0.5 alone must be kept, but
    /// together with evade -0.2 it need not be. With both at zero nothing is pending.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, true, 0.5f)]
    [InlineData(true, false, 0.5f, -0.2f)]
    public void A_pending_cultivation_must_be_kept_when_no_stat_falls(bool isUnsaved, bool mustKeep, float critical = 0, float evade = 0)
    {
        using var game = Make();
        var piece = new HeroEquipState(null, new() { id = 1, cultivate = { unsave_critical = critical, unsave_evade = evade } });
        Assert.Equal((isUnsaved, mustKeep), (piece.IsUnsave, piece.IsForceSave));
    }

    /// <summary>A slot that isn't equipped at this level keeps its bonus from the previous level.</summary>
    [Fact]
    public void A_promotion_adds_the_slots_of_this_level_and_the_previous_one()
    {
        using var game = Make();
        const byte hp = (byte)E_g_battle_prop.hp_max;
        // The previous level's second slot is worth 5 HP, while the new level offers 40 for its
        // first slot and 1000 for its second. With only the first filled, the sum is 100 + 40 + 5
        // = 145, and the large 1000 makes it plain if an empty slot is counted.
        var before = game.g_profession_promotion_k[GameMgr.combineIndex(2, 1)];
        before.before_need_item2_id = 1;
        before.before_need_item2_prop_type = hp;
        before.before_need_item2_prop_value = 5;
        game.g_profession_promotion_k.Add(GameMgr.combineIndex(2, 2), new g_profession_promotion
        {
            prof = 2, level = 2, hero_hp = 100,
            before_need_item1_id = 1, before_need_item1_prop_type = hp, before_need_item1_prop_value = 40,
            before_need_item2_id = 1, before_need_item2_prop_type = hp, before_need_item2_prop_value = 1000,
        });
        // The push comes after the rows are complete, because the state works out its properties
        // from them.
        game.playerState.updateProfession(new() { profession = 2, promotion_level = 2, promotion_equip_l = [1, 0, 0, 0] });
        var profession = game.playerState.professionStates[(E_g_profession)2];
        Assert.Equal(145, profession.propertyDict[E_g_battle_prop.hp_max]);
        // The second slot still lacks its item, which blocks the promotion. The third has no item
        // id in the row, so there is nothing to put in it.
        Assert.Equal(ProfessionState.E_CanPromotion.NotReplenishBefore, profession.canPromotion());
        Assert.Equal(ProfessionState.E_CanPromotionReplenish.NotNeedItem, profession.canPromotionReplenish(3));
    }
}
