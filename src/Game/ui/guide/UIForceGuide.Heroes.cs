namespace Banners;

/// <summary>
/// The guides for getting, training and equipping heroes. They count the windows that they close, so the windows must stack as assumed here. A guide whose main
/// step would be refused is skipped, or the player would wait on a locked screen for a result that never comes.
/// </summary>
public partial class UIForceGuide
{
    /// <summary>The highest rarity whose heroes have no presentation screen.</summary>
    const byte BlueRarity = 3;

    static StepInfo[] OpenHero(HeroState hero) => [InTown(E_g_function.battle_array), InWindow(getName_Lineup_Hero(hero.hero_id))];

    static StepInfo[] OpenSkills(HeroState hero) => [.. OpenHero(hero), InWindow(getName_HeroSkill_Tab(UI_HeroDetails_Data.HeroDetailsTab.Skill))];

    static StepInfo[] OpenRecruiting(E_g_function way) => [InTown(E_g_function.talent), InWindow(getName_MainButton_Button(way))];

    public static List<StepInfo> HeroTrain() => Player.OnLegionHeros is not [{ level: < 2 } hero, ..] || hero.AutoPickedMaterial().Count == 0 ? [] :
    [
        Tip("fguide_dialog_0108f_01"), .. OpenHero(hero), InWindow(getName_HeroInfo_Cultivate()),
        InWindow(getName_HeroLevelup_AutoSelectBtn()), InWindow(getName_HeroLevelup_LevelupBtn()), Confirm,
        Tip("fguide_dialog_0108f_02"), Close, Close, Close,
    ];

    public static List<StepInfo> HeroBreach() =>
        Player.OnLegionHeros is not [{ UpgradeNeedCards: false } hero, ..] || hero.canStageUpgrade([]) is not HeroState.E_CanUpgradeStage.OK ? [] :
    [
        Tip("fguide_dialog_0110f_01"), .. OpenHero(hero), InWindow(getName_HeroInfo_Cultivate()),
        InWindow(getName_HeroEducate_Tab(E_g_function.hero_break)), InWindow(getName_HeroUpgrade_UpgradeBtn()), Confirm,
        Tip("fguide_dialog_0110f_02"), Close, Close, Close,
    ];

    public static List<StepInfo> HeroEquipIntensify()
    {
        if (Player.OnLegionHeros is not [var hero, ..]) return [];
        if (hero.equipStates.GetValueOrDefault(E_g_hero_equip_type.weapon) is not null) return Skip("意料之外的情况。。这个武将身上已经有武器了");
        if (Player.heroEquipStates.Values.FirstOrDefault(e => e.type is E_g_hero_equip_type.weapon && e.atkType == hero.atkType) is not { } weapon) return [];
        var slot = InWindow(getName_HeroInfo_heroEquipment(E_g_hero_equip_type.weapon));
        return
        [
            Tip("fguide_dialog_0201f_01"), .. OpenHero(hero), slot, InWindow(getName_ItemSelect_Cell(weapon.id)), InWindow(getName_HeroEquipWear_BtnOK()),
            slot, InWindow(getName_HeroEquipmentLevelup_LevelupBtn()), Tip("fguide_dialog_0201f_02"), Close, Close, Close,
        ];
    }

    /// <summary>It waits for the window of a new inlay level, so the gems must suffice for one.</summary>
    public static List<StepInfo> HeroEquipInlay()
    {
        long gems = HeroEquipState.InlayItems.Sum(gem => (long)gem.Value * Player.itemStates[gem.ItemId].count);
        foreach (var hero in Player.OnLegionHeros)
            if (hero.equipStateL.Find(e => e.CanInlayLimit() is HeroEquipState.E_CanInlay.OK) is { } equip)
                return equip.inlayValue + gems < equip.InlayNeed(equip.inlayLevel) ? [] :
                [
                    .. OpenHero(hero), InWindow(getName_HeroInfo_heroEquipment(equip.type)), InWindow(getName_HeroEducate_Tab(E_g_function.hero_equip_inlay)),
                    InWindow(getName_HeroEquipEducate_AutoInlay()), Confirm, Close, Close, Close,
                ];
        return [];
    }

    public static List<StepInfo> RecruitHero()
    {
        if (Player.IsFullHero || Player.recruitShopState.goods is not [{ canBuy: ShopItemCanBuy.Ok }, ..]) return [];
        var offered = GameMgr.inst.g_hero_k.RowOrEmpty((ushort)TableUtil.GetGlobalVarInt(E_g_global_var.recruit_shop_first_reward_id));
        StepInfo[] rewards = offered.init_rarity > BlueRarity ? [Confirm, Confirm] : [Confirm];
        return
        [
            Tip("fguide_dialog_0204f_01"), .. OpenRecruiting(E_g_function.store_recruit),
            InWindow(getName_RecruitHero()), InWindow(getName_UI_ShopItemSale_Buy()), .. rewards, Close, Close,
        ];
    }

    public static List<StepInfo> Talent_DarwCard() =>
        Player.IsFullHero || Player.cardSetState.cardSetDict[E_g_card_set.diamond_real].CanDraw(false) is not CardSet.E_CanDraw.OK ? [] :
    [
        Tip("fguide_dialog_0304f_01"), .. OpenRecruiting(E_g_function.draw_diamondReal), InWindow(getName_Draw_OnceBtn()), Confirm, Confirm,
        Tip("fguide_dialog_0304f_02"), Close, Close,
    ];

    /// <summary>Exchanges the weakest infantry hero of the line-up for a rare one.</summary>
    public static List<StepInfo> ReplaceHero()
    {
        var placed = (Player.BAOffensive?.heros ?? []).Select(Player.heroStates.GetValueOrDefault).OfType<HeroState>();
        if (placed.Where(IsInfantry).MinBy(h => h.power) is not { } weakest) return Skip("阵容上没有盾兵");
        // The line-up takes nobody twice, and no training cards.
        var others = placed.Where(h => h != weakest).Select(h => h.unique_id).ToHashSet();
        if (Player.heroStates.Values.FirstOrDefault(h =>
            !h.InBattleArray && h.isNormal && IsInfantry(h) && h.rarity > BlueRarity && !others.Contains(h.unique_id)) is not { } better)
            return Skip("卡包里没有紫色以上的盾兵");
        if (Player.GetCurrentBaCost(cs_ba_type.offensive) - weakest.cost + better.cost > Player.GetCurrentMaxCost()) return Skip("Cost超出");
        return
        [
            Tip("fguide_dialog_Talent_DarwCard_01"), InTown(E_g_function.battle_array), TipOn(getName_LineupFirstCost(), "fguide_dialog_Talent_DarwCard_02"),
            InWindow(getName_LineupReplace(weakest.hero_id)), InWindow(getName_HeroSelect_Hero(better.hero_id)),
            TipOn(getName_LineupAllCost(), "fguide_dialog_Talent_DarwCard_03"), Close,
        ];

        static bool IsInfantry(HeroState hero) => hero.heroStat.prof == (byte)E_g_profession.infantry;
    }

    /// <summary>Learning a passive skill, shown with a demonstration hero.</summary>
    public static List<StepInfo> Skill()
    {
        if (Player.OnLegionHeros.Find(h => h.rarityStat.passively_skill_cnt != 0) is not { } hero) return [];
        List<StepInfo> steps = [Tip("fguide_dialog_0500f_01"), .. OpenSkills(hero)];
        if (!hero.isUnlockPassivelySlot(1)) return [.. steps, TipOn(getName_HeroPassivelyCell1(), "fguide_dialog_0500f_09")];

        // Set only if the guide consumes it; otherwise the player's first real choice of a teacher would show the demonstration hero.
        SkillMethodsPractice = true;
        return
        [
            .. steps, TipOn(getName_HeroPassivelyCell1(), "fguide_dialog_0500f_02"), InWindow(getName_HeroSkillAttend()),
            Tip("fguide_dialog_0500f_03"), InWindow(getName_AddHeroSkill_Btn()),
            TipOn(getName_HeroPassivelyCell1(), "fguide_dialog_O500f_04"), TipOn(getName_InheritHeropassivelyCell(), "fguide_dialog_0500f_05"),
            TipOn(getName_InheritDesc(), "fguide_dialog_0500f_06"), TipOn(getName_insight(), "fguide_dialog_0500f_07"),
            TipOn(getName_Archive(), "fguide_dialog_0500f_08"), Close, Close, Close,
        ];
    }

    public static List<StepInfo> SkillUpgradeOne() => Player.OnLegionHeros is not [{ rarityStat.passively_skill_cnt: > 0 } hero, ..] ? [] :
        [Tip("fguide_dialog_0600f_01"), .. OpenSkills(hero), TipOn(getName_HeroPassivelyCell1(), "fguide_dialog_0600f_02")];

    public static List<StepInfo> SkillUpgradeTwo() =>
    [
        Tip("fguide_dialog_0600f_03"), TipOn(getName_Archive(), "fguide_dialog_0600f_04"), TipOn(getName_AddHeroSkill_Btn(), "fguide_dialog_0600f_05"),
        TipOn(getName_InheritDesc(), "fguide_dialog_0600f_06"), TipOn(getName_insight(), "fguide_dialog_0600f_07"),
    ];
}
