/*
 * Takes hero_ through feeding, breakthroughs and destiny in the training window, then through
 * passive skills and the promotion of its troops, which start from other tabs. The server sets
 * stocks and stages to just below or exactly what a step needs, so that the same dot can be seen
 * dark and then lit. The shared helpers tap and compare a value before and after. Play runs
 * TrainHero first, then TrainSkills and PromoteTroops.
 */
using static Banners.Tools.HeroSkillShots;
using static Banners.Tools.HeroTrainingShots;

namespace Banners.Tools;

/// <summary>The hero's own level, stage, destiny and skills.</summary>
sealed partial class HeroesRoute
{
    void TrainHero()
    {
        ExpectDot(Train + "/Dot", true);
        game_.Tap(Train);
        Feed();
        BreakThrough();
        RollDestiny();
        game_.Back();
        // The dot of the button that led here must go dark too, now that the steps have used up
        // their stocks.
        ExpectDot(Train + "/Dot", false);
    }

    void Feed()
    {
        // WhileLit gives up after 12 rounds and then demands a dark dot, so food for more than 12
        // meals would make the route fail.
        WhileLit(TabDot(E_g_function.hero_promote), () =>
        {
            game_.Tap(AutoPick);
            game_.Checkpoint("food picked");
            DismissFeedback("level", () => hero_.level, Train);
        });
        ExpectImpossible("a level", () => hero_.level, AutoPick, Train);
    }

    /// <summary>The first stage takes only items, and so has a dot; the later ones also take heroes, and have none.</summary>
    void BreakThrough()
    {
        string dot = TabDot(E_g_function.hero_break), button = UIForceGuide.getName_HeroUpgrade_UpgradeBtn();
        // Read before the stage is set to 0, because its stage and need_exp later put the hero
        // into a later stage.
        var need = hero_.stageConditionStat!;
        game_.Tap(Tab(E_g_function.hero_break));
        game_.OnServer(player => player.Hero(hero_.hero_guid).GetRawData().stage = 0);
        // One item short: if 5 are needed, 4 must leave the dot dark and the button without
        // effect.
        SetStock(need.need_item0, ItemsNeeded() - 1);
        ExpectDot(dot, false);
        ExpectImpossible("a breakthrough", () => hero_.stage, button);
        SetStock(need.need_item0, ItemsNeeded());
        WhileLit(dot, () => DismissFeedback("first stage", () => hero_.stage, button));

        game_.OnServer(player =>
        {
            var record = player.Hero(hero_.hero_guid).GetRawData();
            record.stage = need.stage;
            // One point short, so that a single picked hero is enough: with a need of 100 the
            // record holds 99.
            record.stage_exp = need.need_exp - 1;
        });
        SetStock(need.need_item0, ItemsNeeded());
        ExpectDot(dot, false);
        // First throws if the player holds no hero of the upgrade type.
        var card = game_.Model.heroStates.Values.First(h => h.type is E_g_hero_type.upgrade);
        game_.Tap("BreakTab/Pick", UIForceGuide.getName_HeroSelect_Hero(card.hero_id), "UI_HeroSelect/OK");
        DismissFeedback("later stage", () => hero_.stage, button);

        // A function and not a stored number, since it is asked again after the stage has changed.
        uint ItemsNeeded() => hero_.stageItemNeeds.deps[0].needCount;
    }

    /// <summary>The dot asks to improve a destiny, so it needs a first roll.</summary>
    void RollDestiny()
    {
        game_.Tap(Tab(E_g_function.hero_destiny));
        Change("destiny", () => hero_.destinyList.Count, "Roll");
        Change("destiny locked", () => hero_.destinyList.Exists(d => d.is_lock), "Slot1/Socket");
        game_.Tap("Designate", "Options/UI_TickOption/Touch", "Designation/Confirm");
        // Stock for a single roll with one destiny chosen, so the dot must light up and go out
        // again once it is spent.
        SetStock(HeroState.DestinyItemId, hero_.ComprehendItemCount(chosen: 1));
        WhileLit(TabDot(E_g_function.hero_destiny), () => Change("destiny designated", () => game_.Model.itemStates[HeroState.DestinyItemId].count, "Roll"));
    }

    void PromoteTroops()
    {
        var troops = game_.Model.professionStates[(E_g_profession)hero_.heroStat.prof];
        game_.Tap(UIForceGuide.getName_HeroSkill_Tab("Troops"), "Educate");
        for (int slot = 1; slot <= 3; slot++)
        {
            // Buttons count from 1 and the array from 0: Supply3 fills index 2.
            int place = slot - 1;
            Change($"supply {slot}", () => troops.promotionEquipInfoArray[place], $"Supply{slot}/Fill");
        }
        DismissFeedback("promotion", () => troops.promotionLevel, "Promote");
        ExpectImpossible("a promotion without supplies", () => troops.promotionLevel, "Promote");
        game_.Back();
    }

    void TrainSkills()
    {
        game_.Tap(SkillTab);
        Visit("UI_HeroPassivelySkillDesc", UIForceGuide.getName_HeroPassivelyCell1() + "/Ground");
        game_.Tap("LevelUp");
        // Raising takes the hero's own id as teacher, while learning below takes Recruit.
        Attempt("skill raised", hero_.hero_id);
        game_.Tap(Learn);
        Visit("UI_HeropassivelySkillFile", UIForceGuide.getName_Archive());
        Attempt("skill learned", Recruit);
    }

    /// <summary>Uses up one teacher after another, until an attempt succeeds and its window closes.</summary>
    void Attempt(string what, ushort teacher)
    {
        while (!game_.Sees(Continue))
        {
            // Each try needs a new teacher, so the server hands one over before every pass; only
            // the sight of Continue ends the loop.
            game_.OnServer(player => player.ReceiveHero(teacher));
            game_.Tap(AddTeacher, Teacher, UIForceGuide.getName_InheritDesc());
            Confirm();
            game_.Checkpoint("attempt", 1.5);
            game_.Wait(4);
        }
        game_.Checkpoint(what);
        game_.Tap(Continue);
    }
}
