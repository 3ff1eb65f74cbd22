using static Banners.E_g_function;
using static Banners.Tools.HeroSkillShots;
using static Banners.Tools.HeroTrainingShots;

namespace Banners.Tools;

/// <summary>The later ways of training: skills, treasures and cultivation.</summary>
sealed partial class JourneyBot
{
    const string TrainButton = HeroTrainingShots.Train;

    /// <summary>Opens the first hero of the line-up who fits, and taps these; false if none does.</summary>
    bool WithHero(Predicate<HeroState> fits, params ReadOnlySpan<string> things)
    {
        if (Player.OnLegionHeros.Find(fits) is not { } hero) return false;
        Open(battle_array);
        OpenHero(hero);
        Tap(things);
        return true;
    }

    void PromoteTroops()
    {
        if (Player.OnLegionHeros.Find(CanPromoteTroops) is not { } hero) return;
        WithHero(h => h == hero, UIForceGuide.getName_HeroSkill_Tab("Troops"), "Educate");
        while (game.Sees("Fill")) Tap("Fill");
        Tap("UI_CorpsEducate/Promote");
    }

    /// <summary>Each kind of supply is needed once more than the promotion itself takes.</summary>
    bool CanPromoteTroops(HeroState hero)
    {
        var troops = Player.professionStates[(E_g_profession)hero.heroStat.prof];
        return troops.isEnoughPlayerLevel && Player.playerMoney > troops.promotionStat!.need_res_value
            && troops.itemNeed.deps.TrueForAll(need => need.state!.count > need.needCount);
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

    void UseTeacher()
    {
        if (!game.Sees(Teacher)) return;
        Tap(Teacher);
        if (game.TopWindow is "UI_HeroSelect") return;
        Tap(UIForceGuide.getName_insight());
        game.Wait(5);
    }

    /// <summary>Opens a treasure that a hero of the line-up wears, and taps these.</summary>
    void WithTreasure(params ReadOnlySpan<string> things)
    {
        TakeOverTreasure();
        if (Player.OnLegionHeros.Find(h => h.magicWeaponStateL.Count > 0) is not { } wearer) return;
        int slot = wearer.weaponStates.Values.ToList().FindIndex(worn => worn is not null) + 1;
        WithHero(h => h == wearer, ["TreasureSlot" + slot, .. things]);
    }

    /// <summary>
    /// When nobody in the line-up wears a treasure, somebody takes over one from a hero who has left it: "wear all" leaves that where it is.
    /// </summary>
    void TakeOverTreasure()
    {
        if (Player.OnLegionHeros.Exists(h => h.magicWeaponStateL.Count > 0)) return;
        if (Player.heroMagicWeaponStates.Values.FirstOrDefault(treasure => treasure.isOnHero) is not { } kept) return;
        string slot = "TreasureSlot" + (kept.Slot is E_g_hero_magic_weapon_slot.slot1 ? 1 : 2);
        WithHero(_ => true, slot, UIForceGuide.getName_ItemSelect_Cell(kept.id), UIForceGuide.getName_HeroEquipWear_BtnOK());
        GoHome();
    }

    /// <summary>One treasure is fed with another.</summary>
    void PromoteTreasure()
    {
        // This can put on a spare one of the same kind instead, so it comes before the search for a spare one.
        TakeOverTreasure();
        if (Player.heroMagicWeaponStates.Values.All(treasure => treasure.isOnHero)) RaidForTreasure();
        if (Player.heroMagicWeaponStates.Values.FirstOrDefault(treasure => !treasure.isOnHero) is not { } spare) return;
        GoHome();
        WithTreasure("Pick", UIForceGuide.getName_ItemSelect_Cell(spare.id), UIForceGuide.getName_HeroEquipWear_BtnOK(), "Promote");
    }

    void BreakTreasure()
    {
        if (Player.heroMagicWeaponStates.Values.Any(treasure => treasure.isOnHero && treasure.canUpgrade([]) is HeroMagicWeaponState.E_CanUpgrade.OK))
            WithTreasure(Tab(hero_treasure_break), "BreakTab/Break");
    }

    /// <summary>Pays with refining stones and silver ingots, which takes the fewest stones.</summary>
    void Cultivate(E_g_hero_equip_cultivate_times times)
    {
        const E_g_hero_equip_cultivate_consume_type payment = E_g_hero_equip_cultivate_consume_type.item_and_diamond;
        BuyRefiningStones(Tables.g_hero_equip_cultivate_times_k[(byte)times].times);
        if (!WithHero(CanAfford, Weapon, Tab(hero_equip_cultivate), $"{payment}")) return;
        if (times is not E_g_hero_equip_cultivate_times.one) Tap("Options/Count", game.Text($"ui_hero_cultivate_time_{times}"));
        Tap("CultivateTab/Cultivate");
        if (times is not E_g_hero_equip_cultivate_times.one) Tap("Rolls/Done");
        if (game.Sees("CultivateTab/Save")) Tap("CultivateTab/Save");

        bool CanAfford(HeroState hero) =>
            hero.equipStates[E_g_hero_equip_type.weapon]?.CanCultivate((byte)times, (byte)payment) is HeroEquipState.HeroCanCultivate.None;
    }
}
