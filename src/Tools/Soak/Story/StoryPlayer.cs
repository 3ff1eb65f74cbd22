using Banners.Server;

namespace Banners.Tools;

/// <summary>
/// A new account that plays the story by requests alone and spends what the story gives on its line-up. It uses no other mode and no
/// daily task, so a real player of the same level is at least as strong. Call it inside a transaction of the server.
/// </summary>
/// <param name="draws">Spends gold on draws, and replaces his heroes by rarer ones.</param>
sealed class StoryPlayer(Player player, Random random, bool draws)
{
    /// <summary>The cost that is kept free for each place that is still empty.</summary>
    const int CheapestHero = 3;

    public PlayerState Model => player.Model();

    List<HeroState> Fighters => Model.OnLegionHeros;

    /// <summary>Opens the chests, draws heroes, picks the line-up and strengthens it.</summary>
    public void Prepare()
    {
        OpenChests();
        if (draws && Model.FuncIsOpen(E_g_function.talent))
        {
            Draw(E_g_function.draw_diamond, E_g_card_set.permanent);
            Draw(E_g_function.draw_diamondReal, E_g_card_set.diamond_real);
        }
        PickLineUp();
        if (draws) UndressReplaced();
        if (Model.FuncIsOpen(E_g_function.hero_promote)) Train();
        List<ulong> fighters = Fighters.ConvertAll(h => h.hero_guid);
        if (Model.FuncIsOpen(E_g_function.hero_break)) fighters.ForEach(BreakThrough);
        if (Model.FuncIsOpen(E_g_function.hero_equip_intensify)) fighters.ForEach(Equip);
    }

    void OpenChests()
    {
        var model = Model;
        foreach (var battle in model.storyBattleStates.Values.Where(b => b is { boxRewardId: not 0, boxState: RewardBoxState.Open }))
            player.Request(cs_request_type.story_battle_bonus_rwd, IndexOf(battle));
        foreach (var stage in model.storyStageStates.Values)
            foreach (var (boxes, isElite) in new[] { (stage.normalBoxes, false), (stage.eliteBoxes, true) })
                foreach (var box in boxes.Where(b => b.boxState is RewardBoxState.Open))
                    player.Request(cs_request_type.story_stage_bonus_rwd,
                        new cs_story_stage_bonus { stage_id = stage.stage.id, slot = box.slot, is_elite = isElite });
    }

    void Draw(E_g_function feature, E_g_card_set type)
    {
        while (Model is var model && model.FuncIsOpen(feature) && model.cardSetState.cardSetDict[type] is var set
            && (set.CanDraw(isMore: false) is CardSet.E_CanDraw.OK
                || set.CanDraw(isMore: false) is CardSet.E_CanDraw.NotEnoughRes && set.CanPayByDiamondReal(isMore: false)))
            player.Request(cs_request_type.draw_card, new cs_draw { type = (byte)type });
    }

    /// <summary>Takes the rarest heroes that the cost limit allows. Who doesn't draw keeps those whom he has trained.</summary>
    void PickLineUp()
    {
        var model = Model;
        List<HeroState> picked = [];
        foreach (var hero in model.heroStates.Values.Where(h => h.isNormal).OrderByDescending(h => !draws && h.level > 1).ThenByDescending(h => h.rarity))
        {
            int emptyPlaces = model.heroCnt - picked.Count - 1;
            bool isAffordable = picked.Sum(h => h.cost) + hero.cost + emptyPlaces * CheapestHero <= model.GetCurrentMaxCost();
            if (emptyPlaces >= 0 && isAffordable && !picked.Exists(h => h.unique_id == hero.unique_id)) picked.Add(hero);
        }
        player.Request(cs_request_type.change_battleArray, LineUp([.. picked, .. new HeroState?[BattleSetup.Boxes - picked.Count]]));
    }

    void UndressReplaced()
    {
        List<HeroState> fighters = Fighters;
        foreach (var hero in Model.heroStates.Values.Where(h => h.canghostDownWear() && !fighters.Exists(f => f.hero_guid == h.hero_guid)))
            player.Request(cs_request_type.hero_down_ghost_wear, new cs_ulong { ul = hero.hero_guid });
    }

    /// <summary>Card by card, the smallest first, always for the hero who is furthest behind. Replaced heroes pass on their experience.</summary>
    void Train()
    {
        while (Model is var model
            && model.OnLegionHeros.Where(h => h.level < model.playerInfo.level).MinBy(h => h.level) is { } hero
            && model.heroStates.Values.Where(h => h.type is E_g_hero_type.exp || draws && h.level > 1 && h.cost > CheapestHero && hero.CanConsume(h))
                .MinBy(h => h.GetHeroExp()) is { } card
            && hero.canUseExpItem([card.hero_guid]) is HeroState.E_CanAddExp.OK)
            player.Request(cs_request_type.hero_add_exp, new cs_hero_use_herocard { guid = hero.hero_guid, hero_guid_list = [card.hero_guid] });
    }

    void BreakThrough(ulong guid)
    {
        var hero = player.Hero(guid);
        List<ulong> cards = hero.UpgradeNeedCards
            ? [.. Model.heroStates.Values.Where(h => h.type is E_g_hero_type.upgrade).Take(1).Select(h => h.hero_guid)]
            : [];
        if (hero.UpgradeNeedCards == cards.Count > 0 && hero.canStageUpgrade(cards) is HeroState.E_CanUpgradeStage.OK)
            player.Request(cs_request_type.hero_upgrade_stage, new cs_hero_upgrade_stage { guid = guid, use_guid_l = cards });
    }

    /// <summary>Keeps what he wears at half of his level, so that coins are left for training.</summary>
    void Equip(ulong guid)
    {
        if (player.Hero(guid).canGhostWear() is HeroState.E_CanGhostWear.OK) player.Request(cs_request_type.hero_equip_ghost_wear, new cs_ulong { ul = guid });
        var hero = player.Hero(guid);
        foreach (var piece in hero.equipStateL.Where(e => e.level < hero.level / 2))
            if (player.Equip(piece.guid).canLevelup(1) is HeroEquipState.E_CanLevelUp.OK)
                player.Request(cs_request_type.hero_equip_levelup, new cs_hero_equip_levelup { guid = piece.guid, count = 1 });
    }

    /// <summary>Simulates a battle without reporting it to the server.</summary>
    /// <param name="isCareful">With the automatic formation and every skill; otherwise in random slots and without skills.</param>
    public cs_battle_result Try(StoryBattleState battle, bool isCareful) => Try(battle, Arrange(battle, isCareful), castsSkills: isCareful);

    /// <summary>Simulates a battle with the heroes and the guest in these slots.</summary>
    public cs_battle_result Try(StoryBattleState battle, List<HeroState?> slots, bool castsSkills)
    {
        var order = Order(battle, slots);
        var setup = BattleUnderWay.Attack(player, battle.battleInfo, E_g_battle_type.story_battle, order.battleArray, battle.guestHeroId);
        if (battle.isShowNpcHero) setup.off_player.legions.Add(LegionBuilder.Make(battle.npcHeroState, order.npc_hero_pos));
        return Fight(setup, castsSkills);
    }

    /// <summary>Fights it for real, and carefully.</summary>
    public void Play(StoryBattleState battle)
    {
        var setup = player.Request<cs_battle_field_info>(cs_request_type.story_battle_start, Order(battle, Arrange(battle, isCareful: true)));
        player.Request(cs_request_type.story_battle_result, Fight(setup, castsSkills: true));
    }

    public void Sweep(StoryBattleState battle) => player.Request(cs_request_type.story_battle_sweep, IndexOf(battle));

    public void Finish(GuideState step) =>
        player.Request(step.type is E_g_guide_type.study ? cs_request_type.guide_study_complete : cs_request_type.guide_talk_complete);

    List<HeroState?> Arrange(StoryBattleState battle, bool isCareful)
    {
        List<HeroState?> heroes = [.. Fighters];
        if (battle.isShowNpcHero) heroes.Add(battle.npcHeroState);
        HeroState?[] boxes = [.. heroes, .. new HeroState?[BattleSetup.Boxes - heroes.Count]];
        random.Shuffle(boxes);
        return isCareful ? AutoFormation.Arrange(heroes, battle.EnemyLegion.npcHeros, random) : [.. boxes];
    }

    static cs_story_battle_start Order(StoryBattleState battle, List<HeroState?> slots) => new()
    {
        index = IndexOf(battle), battleArray = LineUp(slots), npc_hero_pos = (byte)Math.Max(slots.FindIndex(h => h is { isMineNpcHero: true }), 0),
    };

    cs_battle_result Fight(cs_battle_field_info setup, bool castsSkills)
    {
        var field = player.Server.Tables.NewBattle();
        field.Initialize(setup);
        return HeadlessBattle.run(field, afterFrame: () =>
        {
            if (castsSkills && field.offensive.aliveLegions.Find(CanCast) is { } ready) field.offensive.uiTryCastLegionActiveSkill(ready);
        }) ?? throw new InvalidOperationException($"Battle {setup.battle_id} never ends.");
    }

    /// <summary>Selecting random targets would consume random numbers that the server's run of the battle doesn't.</summary>
    static bool CanCast(BattleLegion legion) =>
        legion is { furyIsMax: true, activeSkill: { } skill } && legion.activeSkillClosedTimer <= FP.Number.N0
        && (BattleInputPanel_LegionsSkill_Cell.hasRandomTargets((E_g_hero_skill_select_target_type)skill.targetType) || legion.canCastActiveSkill(null));

    static cs_story_battle_index IndexOf(StoryBattleState battle) => new() { stage_id = battle.stage_id, index = battle.index };

    static cs_ba LineUp(List<HeroState?> boxes) =>
        new() { type = cs_ba_type.offensive, heros = boxes.ConvertAll(h => h is { isMineNpcHero: false } ? h.hero_guid : 0) };
}
