using static Banners.Tools.HeroSkillShots;
using static Banners.Tools.HeroTrainingShots;

namespace Banners.Tools;

/// <summary>Every way to make a hero stronger, from the buttons of the town. Each step is checked by what it has changed.</summary>
sealed class HeroesRoute : IRoute
{
    const ushort Recruit = 14010;

    Playtest game_ = null!;
    HeroState hero_ = null!;

    public string Name => "heroes";

    public void Play(Playtest game)
    {
        game_ = game;
        hero_ = game.Champion();
        game.Tap(UIForceGuide.getName_MainButton_Button(E_g_function.battle_array));
        game.Note("line-up", 1);
        game.Tap(UIForceGuide.getName_Lineup_Hero(hero_.hero_id) + "/Portrait");
        foreach (string tab in (string[])["Skill", "Troops", "Relation", "Story", "Stat"])
        {
            game.Tap(UIForceGuide.getName_HeroSkill_Tab(tab));
            game.Note("tab " + tab);
        }
        TrainHero();
        TrainEquipment();
        TrainTreasure();
        TrainSkills();
        game.Back();
        ChangeLineup();
        game.Back();
        Compound();
        Recycle();
        FollowAdvice();
    }

    void TrainHero()
    {
        game_.OnServer(player => player.Hero(hero_.hero_guid).GetRawData().exp = hero_.LevelNeed(hero_.level) - 1);
        game_.Tap(Train, AutoPick);
        game_.Note("food picked");
        Celebrate("level", () => hero_.level, Train);

        // The first stage takes only items, and so has a dot; the later ones also take heroes.
        string tab = Tab(E_g_function.hero_break), button = UIForceGuide.getName_HeroUpgrade_UpgradeBtn();
        var need = hero_.stageConditionStat!;
        game_.Tap(tab);
        game_.OnServer(player =>
        {
            player.Hero(hero_.hero_guid).GetRawData().stage = 0;
            player.State.items.RemoveAll(item => item.id == need.need_item0);
        });
        ExpectDot(tab, false);
        SupplyItems();
        ExpectDot(tab, true);
        Celebrate("first stage", () => hero_.stage, button);
        ExpectDot(tab, false);
        game_.OnServer(player =>
        {
            var record = player.Hero(hero_.hero_guid).GetRawData();
            record.stage = need.stage;
            record.stage_exp = need.need_exp - 1;
        });
        SupplyItems();
        var card = game_.Model.heroStates.Values.First(h => h.type is E_g_hero_type.upgrade);
        game_.Tap("BreakTab/Pick", UIForceGuide.getName_HeroSelect_Hero(card.hero_id), "UI_HeroSelect/OK");
        Celebrate("later stage", () => hero_.stage, button);

        game_.Tap(Tab(E_g_function.hero_destiny));
        Change("destiny", () => hero_.destinyList.Count, "Roll");
        game_.Back();
    }

    void SupplyItems() => game_.OnServer(player => hero_.stageItemNeeds.deps.ForEach(need => player.ReceiveItem(need.state!.id, need.needCount)));

    void TrainEquipment()
    {
        var weapon = hero_.equipStates[E_g_hero_equip_type.weapon]!;
        game_.Tap(Weapon);
        Change("weapon taken off", () => weapon.isOnHero, "TakeOff");
        if (game_.TopWindow != "UI_HeroDetails") game_.Back();
        game_.Robot.Find(Weapon + "/CanWear");
        game_.Tap(Weapon, UIForceGuide.getName_ItemSelect_Cell(weapon.id));
        Change("weapon worn", () => hero_.equipStates[E_g_hero_equip_type.weapon], UIForceGuide.getName_HeroEquipWear_BtnOK());
        game_.Robot.WaitUntil(() => !game_.Sees(Weapon + "/CanWear"), "dark dot on the worn weapon");

        weapon = hero_.equipStates[E_g_hero_equip_type.weapon]!;
        game_.Tap(Weapon);
        string tab = Tab(E_g_function.hero_equip_intensify);
        Change("intensified", () => weapon.level, UIForceGuide.getName_HeroEquipmentLevelup_LevelupBtn());
        ExpectDot(tab, false);
        game_.Tap(Tab(E_g_function.hero_equip_inlay));
        Celebrate("inlay", () => weapon.inlayLevel, UIForceGuide.getName_HeroEquipEducate_AutoInlay());
        game_.Tap(Tab(E_g_function.hero_equip_cultivate), "item_and_money", "CultivateTab/Cultivate");
        Change("cultivated", () => game_.GrantedRequests.Count, "CultivateTab/Save");
        game_.Back();
    }

    void TrainTreasure()
    {
        var treasure = hero_.weaponStates.Values.First()!;
        game_.Tap("TreasureSlot1", "AutoPick");
        Celebrate("treasure level", () => treasure.level, "Promote");
        game_.OnServer(player =>
        {
            for (int i = 0; i < 3; i++) player.ReceiveTreasure(treasure.id);
        });
        game_.Tap(Tab(E_g_function.hero_treasure_break));
        Celebrate("treasure stage", () => treasure.stage, "BreakTab/Break");
        game_.Back();
    }

    void TrainSkills()
    {
        game_.Tap(SkillTab, "LevelUp");
        Attempt("skill raised", hero_.hero_id);
        game_.Tap(Learn);
        Attempt("skill learned", Recruit);
    }

    /// <summary>Uses up one teacher after another, until an attempt succeeds and its window closes.</summary>
    void Attempt(string what, ushort teacher)
    {
        while (!game_.Sees(Continue))
        {
            game_.OnServer(player => player.ReceiveHero(teacher));
            game_.Tap(AddTeacher, Teacher, UIForceGuide.getName_InheritDesc());
            Agree();
            game_.Note("attempt", 1.5);
            game_.Wait(4);
        }
        game_.Note(what);
        game_.Tap(Continue);
    }

    void ChangeLineup()
    {
        var leaving = game_.Model.OnLegionHeros.Where(h => h != hero_).MaxBy(h => h.cost)!;
        var joining = game_.Model.heroStates.Values.Where(h => h is { isNormal: true, IsSpare: true }
            && game_.Model.OnLegionHeros.All(placed => placed.unique_id != h.unique_id)).MinBy(h => h.cost)!;
        game_.Tap(UIForceGuide.getName_LineupReplace(leaving.hero_id));
        game_.Note("bench");
        Change("line-up changed", () => joining.IsSpare, UIForceGuide.getName_HeroSelect_Hero(joining.hero_id));
    }

    void Compound()
    {
        game_.OnServer(player => player.ReceiveItem(Recruit, 100));
        game_.Tap(UIForceGuide.getName_MainButton_Button(E_g_function.card_pack), UIForceGuide.getName_CardBag_TogglePiece());
        game_.Tap(UIForceGuide.getName_CardBag_PieceCell(Recruit));
        Change("compounded", () => game_.Model.heroStates.Values.Count, UIForceGuide.getName_PieceCompound_Get());
        Leave();
    }

    void Recycle()
    {
        game_.Tap(UIForceGuide.getName_MainButton_Button(E_g_function.card_pack));
        game_.Robot.Tap(game_.Robot.Screen.Place(game_.Robot.Find("UI_Generals/Explode")).Center);
        game_.Tap("UI_GeneralRecycle/EquipTab", "AutoPick", "UI_GeneralRecycle/Recycle");
        game_.Note("returns");
        Change("recycled", () => game_.Model.heroEquipStates.Values.Count, "UI_GeneralRecycleRewardsPreviewer/OK");
        Leave();
    }

    void FollowAdvice()
    {
        game_.Tap(UIForceGuide.getName_MainButton_Button(E_g_function.stronger), "UI_Strong/HeroTab");
        game_.Note("advice");
        Change("advice followed", () => game_.TopWindow, "Ways/Go");
        Leave();
    }

    /// <summary>Taps, agrees to whatever is asked, and waits until the value is another.</summary>
    void Change<T>(string what, Func<T> value, string button)
    {
        var before = value();
        game_.Tap(button);
        Agree();
        game_.Robot.WaitUntil(() => !Equals(value(), before), what);
        game_.Note(what, 1.5);
    }

    /// <summary>A change that ends in the feedback window.</summary>
    void Celebrate<T>(string what, Func<T> value, string button)
    {
        Change(what, value, button);
        game_.Tap(Continue);
    }

    void Agree()
    {
        while (game_.Sees("Yes")) game_.Tap("Yes");
    }

    void ExpectDot(string control, bool isLit) =>
        game_.Robot.WaitUntil(() => game_.Sees(control + "/Dot") == isLit, $"{(isLit ? "lit" : "dark")} dot on {control}");

    void Leave()
    {
        game_.DismissPopups();
        while (game_.TopWindow is not null) game_.Back();
    }
}
