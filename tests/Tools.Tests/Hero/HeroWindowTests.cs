/*
 * Plays through the hero windows and compares what they show with the client's model and the
 * server's state. A test prepares the player's state before the game starts or changes it on the
 * server later, taps its way to a window, and checks the result. Several changes are made while
 * another window lies on top, to see that the one below is up to date when it returns. Where a
 * refusal is wanted, the server's data is altered through `FromServer`, and the client goes on
 * acting on what it knew before.
 */
using static Banners.Tools.HeroTrainingShots;

namespace Banners.Tools;

public sealed class HeroWindowTests
{
    /// <summary>
    /// Shared by the tests that pass it, so no test may alter it.
    /// </summary>
    static readonly PlaytestOptions alone_ = new() { HasBots = false };

    [Fact]
    public void Stepping_through_heroes_and_their_tabs_leaves_no_subscriber()
    {
        using var game = Playtest.InTown(options: alone_);
        int[] before = Subscribers();
        game.FromDetails("NextHero", HeroSkillShots.SkillTab, "NextHero", "<ForceGuide>HeroStat", Train, Tab(E_g_function.hero_break), "NextHero");
        // Guards the final check: if the windows had never subscribed, equal counts at the end
        // would prove nothing.
        Assert.NotEqual(before, Subscribers());
        game.Back();
        game.Back();
        game.Wait(1);
        Assert.Equal(before, Subscribers());

        // Counts the handlers of each hero's event, with 0 for an event that nobody listens to.
        // Comparing arrays finds a leftover on a single hero, which a total could hide.
        int[] Subscribers() => [.. game.Model.heroStates.Values.Select(h => h.eventUpdate?.GetInvocationList().Length ?? 0)];
    }

    [Fact]
    public void Heroes_cannot_be_trained_before_the_story_opens_training()
    {
        // Level and guide position are set before the game starts, so the windows are built with
        // training still closed.
        using var game = Playtest.InTown(player =>
        {
            player.State.player_info.level = 3;
            player.State.guide.current_index = new() { guide_stage = 1, index = 6 };
        }, alone_);
        game.FromDetails(Train);
        Assert.DoesNotContain("UI_HeroEducate", game.OpenedWindows);
        // The tap must not go unanswered: some text on screen has to name the function that is
        // closed.
        Assert.Contains(game.World.Scenes.FindAll<UIText>(), text => text.Value.Contains(game.Text("ui_functionName_heroeducate"), StringComparison.Ordinal));
    }

    [Fact]
    public void A_list_of_300_heroes_is_filled_within_two_frames_and_scrolls_with_the_cells_it_has()
    {
        using var game = Playtest.InTown(player =>
        {
            while (player.State.heros.Count < 300) player.State.heros.Add(new() { guid = player.NewGuid(), id = 14010, level = 1 });
        }, alone_);
        game.Do(() => UIWindowMgr.open("UI_Generals"));
        var list = game.Find<UI_Generals_Heros>();
        // Two single frames and no `Settle`, because a longer wait would hide a list that fills
        // slowly.
        game.Step();
        game.Step();
        var cells = Cells();
        // For 300 heroes only 30 to 60 cells are visible. The lower bound also makes sure that the
        // indices 25 and 5 used for the drag exist.
        Assert.InRange(cells.Count, 30, 60);

        game.Settle();
        // The heroes are copied out before scrolling, because the cells are reused and will hold
        // other heroes afterwards.
        var shown = cells.ConvertAll(c => c.Data?.State);
        var (from, to) = (game.Robot.Screen.Place(cells[25].Object).Center, game.Robot.Screen.Place(cells[5].Object).Center);
        for (int i = 0; i < 4; i++) game.Robot.Drag(from, to);
        game.Wait(2);
        Assert.InRange(Cells().Count, 30, 60);
        // After four drags none of the first heroes may still be visible; cells without a hero are
        // passed over.
        Assert.DoesNotContain(Cells(), c => c.Data?.State is { } hero && shown.Contains(hero));

        List<UI_HerolistCellCard> Cells() =>
            [.. game.Robot.Screen.Visible(list.Object).Select(o => o.Get<UI_HerolistCellCard>()).OfType<UI_HerolistCellCard>()];
    }

    [Fact]
    public void Holding_a_gem_sends_one_request_and_a_refusal_reverts_the_progress()
    {
        using var game = Playtest.InTown(options: alone_);
        game.FromDetails(Weapon, Tab(E_g_function.hero_equip_inlay));
        var weapon = game.Champion().equipStates[E_g_hero_equip_type.weapon]!;
        var tab = game.Find<UI_HeroEquipEducate_Inlay>();
        var gem = tab.Gems[0].Gem;
        var stock = game.Model.itemStates[gem.ItemId];
        uint had = stock.count;
        List<cs_error> answers = [];
        // Other requests are answered too, so only the answers to inlaying are collected.
        game.Simulation.Answered += (type, error) =>
        {
            if (type is cs_request_type.hero_equip_inlay) answers.Add(error);
        };

        // Held for 0.7 seconds, which uses several gems. One answer together with a stock that
        // fell by 2 to 6 shows that they went out in a single request.
        game.Robot.Tap(UIForceGuide.getName_HeroEquipEducate_Inlay_Gam(gem.Index), seconds: 0.7);
        game.Settle();
        Assert.Equal([cs_error.ok], answers);
        Assert.InRange(had - stock.count, 2u, 6u);

        uint progress = weapon.inlayValue;
        // The gems vanish on the server while the client still counts them, as the first `UseGem`
        // below shows by succeeding. The request is therefore bound to be refused.
        game.FromServer(player => player.State.items.RemoveAll(item => item.id == gem.ItemId));
        game.Do(() =>
        {
            Assert.True(tab.UseGem(gem));
            tab.RequestUseGem();
            // While the request is unanswered no further gem may be used, or the progress to
            // return to would no longer be clear.
            Assert.False(tab.UseGem(gem));
        });
        game.Wait(1);
        Assert.NotEqual(cs_error.ok, answers[^1]);
        // The client had already added the gem's value; after the refusal the progress must be
        // back where it stood.
        Assert.Equal(progress, weapon.inlayValue);
    }

    [Theory]
    [InlineData("UI_HeroEquipEducate/NextPiece")]
    [InlineData("<ForceGuide>CloseBtn")]
    public void Leaving_a_piece_sends_the_gems_of_an_unfinished_hold_for_it(string button)
    {
        using var game = Playtest.InTown(options: alone_);
        game.FromDetails(Weapon, Tab(E_g_function.hero_equip_inlay));
        var weapon = game.Champion().equipStates[E_g_hero_equip_type.weapon]!;
        uint progress = weapon.inlayValue;
        var tab = game.Find<UI_HeroEquipEducate_Inlay>();
        var gem = tab.Gems[0].Gem;
        // Two gems are used without calling `RequestUseGem`, which leaves the hold unfinished.
        // Leaving by the button has to send them.
        game.Do(() => Assert.True(tab.UseGem(gem) && tab.UseGem(gem)));
        game.Tap(button);
        // Asks the server and not the client, whose own value may run ahead. With a progress of 30
        // and a gem worth 10, the server must hold 50.
        Assert.Equal(progress + 2 * gem.Value, game.FromServer(player => player.Equip(weapon.guid).inlayValue));
    }

    [Fact]
    public void Feeding_grants_the_level_and_costs_the_money_that_the_preview_shows()
    {
        using var game = Playtest.InTown(options: alone_);
        game.FromDetails(Train, AutoPick);
        var hero = game.Champion();
        var tab = game.Find<UI_HeroTrain>();
        // The preview is read before the feeding, which changes these labels.
        string level = Read(tab.HeroLe.Level.NextLevel), exp = Read(tab.HeroLe.ExpSlider.Numbers), price = Read(tab.Cost);
        var rows = tab.BattleAttr.Object.Children.Select(row => row.Get<UI_EducateBattleAttrCell>()!).ToList();
        var gains = rows.ConvertAll(row => Read(row.DiffValue));
        // The difference shown must match its two neighbours: 120 and 135 give "+15".
        Assert.Equal(rows.ConvertAll(row => $"+{int.Parse(Read(row.NextValue)) - int.Parse(Read(row.CurValue))}"), gains);
        long money = game.Model.playerMoney;

        // The first tap on this button opened the training; now that heroes are picked, it feeds
        // them.
        game.Tap(Train);
        var feedback = game.Find<UI_StrongFeedback>().Growth;
        game.Robot.Find(Continue);
        Assert.Equal(level, $"{hero.level}");
        Assert.Equal(exp, $"{hero.exp}/{hero.needExp}");
        Assert.Equal(price, $"{money - game.Model.playerMoney}");
        // The feedback window must repeat the gains promised in the preview, row by row and in the
        // same order.
        Assert.Equal(gains, feedback.m_Attr.Rows.Select(row => Read(row.ImbueValue!)));

        // Reads what the screen shows for the part, so the comparisons hold for what a player
        // sees.
        string Read(Engine.Component part) => game.Robot.Screen.Read(part.Object);
    }

    [Fact]
    public void The_level_dot_follows_the_auto_pick_settings_without_a_push()
    {
        using var game = Playtest.InTown(player =>
        {
            // Without the heroes of the experience type, only ordinary ones are left as material.
            // The next line leaves each hero one point short of a level, so any material at all is
            // enough to light the dot.
            player.State.heros.RemoveAll(h => player.Server.Tables.g_hero_k[h.id].type == (byte)E_g_hero_type.exp);
            player.State.heros.ForEach(h => h.exp = player.Server.Tables.g_hero_level_k[h.level].need_exp - 1);
        }, alone_);
        string dot = Tab(E_g_function.hero_promote) + "/Dot";
        game.FromDetails(Train, "UI_HeroEducate/Settings");
        Assert.True(game.Sees(dot));
        // The settings are written on the client and nothing comes from the server, so the dot has
        // to notice the change by itself; the wait below gives it time.
        foreach (string colour in (string[])["white", "green"]) SettingUtil.Set(SettingUtil.HeroPromote_AutoChoice + colour, false);
        game.Back();
        game.Wait(1.5);
        Assert.False(game.Sees(dot));
    }

    [Fact]
    public void The_treasure_dot_is_lit_only_for_what_the_automatic_pick_takes()
    {
        // Treasures of the experience type are removed, so the dot depends on whether the
        // automatic pick may take ordinary ones.
        using var game = Playtest.InTown(player => player.State.hero_magic_weapon_l.RemoveAll(t =>
            player.Server.Tables.g_hero_magic_weapon_k[t.id].type == (byte)E_g_hero_magic_weapon_type.exp), alone_);
        string dot = Tab(E_g_function.hero_treasure_promote) + "/Dot";
        game.FromDetails("TreasureSlot1", "UI_HeroTreasureEducate/Settings");
        // Spare treasures do exist, so the dot is dark because of the settings and not for want of
        // material.
        Assert.Contains(game.Model.heroMagicWeaponStates.Values, t => !t.isOnHero);
        Assert.False(game.Sees(dot));
        foreach (string colour in (string[])["blue", "purple", "gold"]) SettingUtil.Set(SettingUtil.HeroTreasurePromote_AutoChoice + colour, true);
        game.Back();
        game.Wait(1.5);
        Assert.True(game.Sees(dot));
    }

    [Fact]
    public void A_refused_protection_or_line_up_leaves_the_window_as_it_was()
    {
        using var game = Playtest.InTown(options: alone_);
        var lineup = game.Model.OnLegionHeros.ConvertAll(h => h.hero_guid);
        // The costliest hero makes way for the cheapest spare one, so that the cost of the line-up
        // is not what the server objects to.
        var leaving = game.Model.OnLegionHeros.MaxBy(h => h.cost)!;
        var gone = game.Model.heroStates.Values.Where(h => h is { isNormal: true, IsSpare: true }).MinBy(h => h.cost)!;
        game.Open(E_g_function.battle_array);
        game.Tap(UIForceGuide.getName_LineupReplace(leaving.hero_id));
        game.Robot.Tap(UIForceGuide.getName_HeroSelect_Hero(gone.hero_id));
        // The order matters: the hero disappears from the server after the tap and before
        // `Settle`, so the exchange names a hero whom the server no longer has.
        game.FromServer(player => player.State.heros.RemoveAll(h => h.guid == gone.hero_guid));
        game.Settle();
        Assert.Equal(lineup, game.Model.OnLegionHeros.ConvertAll(h => h.hero_guid));
        Assert.True(game.Sees(UIForceGuide.getName_Lineup_Hero(leaving.hero_id)));

        // The client still knows the vanished hero, so his details open, but protecting him is
        // refused and the switch must go back to off.
        game.Open("UI_HeroDetails", new UI_HeroDetails_Data(gone, UI_HeroDetails_Data.HeroDetailsTab.Stat, true));
        game.Tap("Protect");
        Assert.False(game.Find<UI_HeroDetails>().ToggleLock.IsOn);
    }

    /// <summary>As a battle that is started from a window above stores its line-up.</summary>
    [Fact]
    public void A_line_up_that_changes_below_another_window_is_edited_as_it_is_now()
    {
        using var game = Playtest.InTown(options: alone_);
        var (first, second) = (game.Model.OnLegionHeros[0], game.Model.OnLegionHeros[1]);
        game.Open(E_g_function.battle_array);
        game.Open("UI_Rule", new UI_Rule_Ruledata("ui_climb_rule_title", "ui_climb_rule_content"));
        // The line-up changes while the rules cover its window, which must show the empty slot
        // once they close.
        Remove(first);
        game.Back();
        Assert.False(game.Sees(UIForceGuide.getName_Lineup_Hero(first.hero_id)));

        game.Tap(UIForceGuide.getName_LineupReplace(second.hero_id));
        game.Robot.Tap(game.Robot.Screen.Place(game.Robot.Find("UI_HeroSelect/Leave")).Center);
        game.Settle();
        // Both must be out. Had the window edited the line-up it first loaded, taking out the
        // second hero would have put the first one back.
        Assert.Equal((false, false), (first.InBattleArray, second.InBattleArray));

        // Writes 0 in the hero's place, so the other slots keep their positions.
        void Remove(HeroState hero) =>
            game.OnServer(player => player.State.bas[0].heros = player.State.bas[0].heros.ConvertAll(guid => guid == hero.hero_guid ? 0 : guid));
    }

    [Fact]
    public void A_level_up_above_the_hero_windows_raises_the_limits_that_they_show()
    {
        using var game = Playtest.InTown(options: alone_);
        game.Open(E_g_function.battle_array);
        string cost = game.Read(UIForceGuide.getName_LineupAllCost());
        game.FromDetails(Train);
        var training = game.Find<UI_HeroTrain>();
        string cap = training.WarningTips.Value;
        // Enough experience for the player to rise in level. The training window is open and must
        // change its limit without being reopened.
        game.OnServer(player => player.ReceiveExperience(60_000));
        Assert.NotEqual(cap, training.WarningTips.Value);
        while (game.TopWindow is not "UI_Lineup") game.Back();
        // The line-up window lay below the hero windows when the level rose, and the loop above
        // only returns to it; the new cost limit must be there already.
        Assert.NotEqual(cost, game.Read(UIForceGuide.getName_LineupAllCost()));
    }

    [Fact]
    public void Locked_destinies_outlast_a_roll()
    {
        using var game = Playtest.InTown(options: alone_);
        // The first roll provides destinies, and the tap on the first socket then locks one of
        // them.
        game.FromDetails(Train, Tab(E_g_function.hero_destiny), "Roll", "Slot1/Socket");
        var hero = game.Champion();
        // `Single` also checks that exactly one destiny is locked; it throws for none or for
        // several.
        var kept = hero.destinyList.Single(d => d.is_lock);
        for (int i = 0; i < 3; i++) game.Tap("Roll");
        // Compares by content, so it does not matter whether the list holds the same object as
        // before the three rolls.
        Assert.Equivalent(kept, hero.destinyList.Single(d => d.is_lock));
    }

    [Theory]
    [InlineData(Train, E_g_function.hero_destiny, "Roll", cs_request_type.hero_comprehend)]
    [InlineData(Weapon, E_g_function.hero_equip_cultivate, "CultivateTab/Cultivate", cs_request_type.hero_equip_cultivate)]
    public void A_double_click_rolls_once(string window, E_g_function tab, string button, cs_request_type request)
    {
        using var game = Playtest.InTown();
        game.FromDetails(window, Tab(tab));
        // Without latency the first answer can arrive before the second click, so a button that is
        // blocked only until its answer comes would roll twice.
        game.Simulation.Network.MaxLatency = 0;
        game.DoubleTap(button);
        // Requests of other types are ignored; the given one must have been granted exactly once.
        Assert.Single(game.GrantedRequests, request);
    }

    [Fact]
    public void Recycling_grants_what_the_preview_shows()
    {
        // A hero at level 40 is added so that recycling has money to give back; the level also
        // serves to find his cell below.
        using var game = Playtest.InTown(player => player.ReceiveHero(14010).level = 40, alone_);
        game.Open(E_g_function.recycle);
        game.Tap("HeroTab");
        var page = game.Find<UI_GeneralRecycle_HeroPage>();
        var veteran = game.Robot.Screen.Visible(page.Object).First(o => o.Get<UI_HerolistCellCard>()?.Data?.State?.level == 40);
        game.Robot.Tap(game.Robot.PointOn(veteran)!.Value);
        // Rewards are combined first so that money is a single entry, which `Single` requires.
        long promised = RwdUtil.CombineCSRewards(page.PreviewRewards()).resources.Single(r => r.type == (byte)E_g_res_type.money).value;
        long had = Money();
        // Further questions may follow the preview; the loop below agrees until none is left.
        game.Tap("UI_GeneralRecycle/Recycle", "UI_GeneralRecycleRewardsPreviewer/OK");
        while (game.Sees("Yes")) game.Tap("Yes");
        // Without this check a preview of 0 and a grant of 0 would pass.
        Assert.True(promised > 0);
        Assert.Equal(promised, Money() - had);

        long Money() => game.FromServer(player => (long)Server.Player.Balance(player.State, E_g_res_type.money)!);
    }

    [Fact]
    public void Wearing_all_fills_empty_slots_or_explains_why_nothing_changed()
    {
        using var game = Playtest.InTown(options: alone_);
        string explanation = game.Text("ui_heroequip_no_slot_to_fill");
        // The slots are emptied first, so the first "WearAll" has something to fill and the second
        // one does not.
        game.FromDetails("RemoveAll", "WearAll");
        Assert.True(game.Champion().HasAllEquip);
        Assert.False(game.Sees(explanation));
        game.Tap("WearAll");
        Assert.True(game.Sees(explanation));
    }

    [Fact]
    public void The_advice_counts_every_step_that_is_possible_now()
    {
        using var game = Playtest.InTown(player => player.State.hero_magic_weapon_l.ForEach(t => t.stage = 2), alone_);
        ulong champion = game.Champion().hero_guid;
        game.OnServer(player =>
        {
            var hero = player.Hero(champion);
            hero.GetRawData().stage = 3;
            // The stage is set first because the condition read here belongs to it. At the
            // required level the next stage is possible at once.
            hero.GetRawData().level = hero.stageConditionStat!.need_hero_level;
            hero.equipStateL.ForEach(piece => piece.GetRawData().level = 59);
            player.State.player_info.level = 59;
        });
        game.Open("UI_Strong", new UI_Strong_OpenParam(true));
        Assert.Equal("3/4", Progress(E_g_function.hero_break));
        Assert.Equal("4/10", Progress(E_g_function.hero_treasure_break));
        // The number 236 is 4 × 59, the level that the pieces were given above. The player is at
        // 59 as well, so nothing more can be enhanced now.
        Assert.Equal("236/236", Progress(E_g_function.hero_equip_intensify));

        string Progress(E_g_function way) =>
            game.Find<UI_Strong_Hero>().StrongWayGroup.Children.Single(cell => cell.Name == $"{way}").Get<UI_Strong_Way>()!.Schedule.Numbers.Value;
    }

    /// <summary>In a battle, or in the window "Where to get", which lie above them.</summary>
    [Fact]
    public void Hero_windows_follow_the_line_up_and_the_players_level_while_others_are_above_them()
    {
        const string Arrow = "UI_HeroDetails/NextHero", Dot = Train + "/Dot", Destiny = "UI_HeroDetails/Destiny";
        using var game = Playtest.InTown(player =>
        {
            // The player is one level above his heroes, which leaves them room for training and
            // lights the dot.
            player.State.player_info.level = 21;
            player.State.heros.ForEach(h => h.level = 20);
        }, alone_);
        game.FromDetails();
        var hero = game.Champion();
        Assert.Equal((true, true), (game.Sees(Arrow), game.Sees(Dot)));
        Place(0);
        // Outside the line-up the hero loses both the arrow to the next hero and the training dot.
        Assert.Equal((false, false), (game.Sees(Arrow), game.Sees(Dot)));
        Place(hero.hero_guid);
        game.Wait(1.5);
        Assert.Equal((true, true), (game.Sees(Arrow), game.Sees(Dot)));

        Assert.False(game.Sees(Destiny));
        // One level more, from 21 to 22, is what makes the destiny appear in the open window.
        game.OnServer(player => player.State.player_info.level++);
        Assert.True(game.Sees(Destiny));

        // Takes the first slot that holds the hero or is empty, so one function both removes him
        // and puts him back. With hero 9 in [7, 9, 0], `Place(0)` gives [7, 0, 0] and `Place(9)`
        // restores [7, 9, 0].
        void Place(ulong guid) => game.OnServer(player =>
        {
            var heroes = player.State.bas[0].heros;
            int slot = heroes.FindIndex(g => g == hero.hero_guid || g == 0);
            player.State.bas[0].heros = [.. heroes[..slot], guid, .. heroes[(slot + 1)..]];
        });
    }

    [Fact]
    public void High_skill_levels_have_names_also_where_a_teacher_is_chosen()
    {
        using var game = Playtest.InTown(player => player.State.heros.ForEach(h => h.passively_skill_l.ForEach(s => s.skill_level = 10)), alone_);
        ulong pupil = game.Champion().hero_guid;
        // Gives the champion progress on his own skill at level 10, so that the learning window
        // has a row to show.
        game.OnServer(player => player.Hero(pupil).passivelySkillsGuaranteeReplace.Add(
            new() { skill_id = game.Champion().heroStat.passively_skill, skill_level = 10, guarantee_value = 10 }));
        string name = game.Text("ui_skillgrade_10");

        game.FromDetails(HeroSkillShots.SkillTab, HeroSkillShots.Learn);
        Assert.Contains(name, game.Read("Progress/Rows/Row"), StringComparison.Ordinal);
        game.Tap(HeroSkillShots.AddTeacher);
        Assert.Contains(name, game.Find<HeroSmritiCardInfo>().SkillName.text, StringComparison.Ordinal);
    }

    [Fact]
    public void The_cards_of_a_new_hero_show_the_power_that_he_then_has()
    {
        const ushort GanNing = 14004;
        const uint Ambush = 1006;
        // The same number serves as the item id of the pieces here and as the hero's id further
        // down.
        using var game = Playtest.InTown(player => player.ReceiveItem(GanNing, 500), alone_);
        game.Open("UI_HeroSelect", new UI_SkillFalseCardSelect.SelectFalseCard(_ => { }, _ => false, Ambush));
        // Copied as text before the window closes, to be compared once the hero exists.
        var offers = game.World.Scenes.FindAll<HeroSmritiCard>().Select(offer => offer.Card.PowerText!.Value).ToList();
        game.Back();

        game.Open("UI_Generals", new UI_Generals_Data(Generals_Tab.HeroPieces));
        game.Tap(UIForceGuide.getName_CardBag_PieceCell(GanNing), UIForceGuide.getName_PieceCompound_Get());
        game.Robot.WaitUntil(() => game.World.Scenes.FindAll<UI_HeroCard>().Any(), "the hero's card");
        // The power of the hero just compounded must stand on his own card and among the powers
        // offered earlier, before he was owned.
        string power = game.Model.heroStates.Values.Last(h => h.hero_id == GanNing).power.ToString();
        Assert.Contains(power, game.Find<UI_HeroCard>().HeroInfo.HeroPower!.HeroPower.Value, StringComparison.Ordinal);
        Assert.Contains(power, offers);
    }

    /// <summary>From the list, "Get more heroes" leads to battles.</summary>
    [Fact]
    public void A_hero_who_joins_the_line_up_meanwhile_is_no_longer_offered_as_material()
    {
        using var game = Playtest.InTown(options: alone_);
        var pupil = game.Champion();
        var chosen = game.Model.heroStates.Values.First(h => h.isNormal && pupil.CanConsume(h));
        // The window starts with the hero already chosen and with the filter that admits him, so
        // both the choice and the list have to react.
        game.Open("UI_HeroSelect", new UI_HeroSelect.SelectOptions(SeMode.MultipleSelect) { Filter = pupil.CanConsume, AlreadySelectedHeros = [chosen] });
        var list = game.Find<UI_HeroSelect>();
        game.Open("UI_Rule", new UI_Rule_Ruledata("ui_climb_rule_title", "ui_climb_rule_content"));
        game.OnServer(player =>
        {
            var lineUp = player.State.bas[0];
            // Looks for the last occupied slot that is not the pupil's, so that the pupil stays in
            // the line-up.
            int last = lineUp.heros.FindLastIndex(guid => guid != 0 && guid != pupil.hero_guid);
            lineUp.heros = [.. lineUp.heros.Select((guid, i) => i == last ? chosen.hero_guid : guid)];
        });
        // Makes sure that the client has learnt of the change; otherwise the checks below would
        // test nothing.
        Assert.True(chosen.InBattleArray);
        game.Back();
        Assert.Empty(list.selectedDatas);
        Assert.DoesNotContain(game.Robot.Screen.Visible(list.Object), o => o.Get<UI_HerolistCellCard>()?.Data?.State == chosen);
    }

    [Fact]
    public void The_skill_windows_keep_their_marks_when_the_players_level_rises()
    {
        using var game = Playtest.InTown(options: alone_);
        // Gives the player a second copy of the champion, who can then serve as teacher.
        game.OnServer(player => player.ReceiveHero(game.Champion().hero_id));
        game.FromDetails(HeroSkillShots.SkillTab, "LevelUp", HeroSkillShots.AddTeacher, HeroSkillShots.Teacher);
        AssertMarksStay("→");
        game.Back();
        game.Tap(HeroSkillShots.Learn, HeroSkillShots.AddTeacher, HeroSkillShots.Teacher);
        AssertMarksStay("True");

        // Raises the player's level while the window is open and expects the same marks. The mark
        // must be there beforehand, or two texts without it would count as equal.
        void AssertMarksStay(string mark)
        {
            string before = Marks();
            Assert.Contains(mark, before, StringComparison.Ordinal);
            game.OnServer(player => player.State.player_info.level++);
            Assert.Equal(before, Marks());
        }

        // One line per cell with its highlight and its grade, such as "True" followed by the
        // grade; this is why the second call looks for "True".
        string Marks() => string.Join('\n', game.World.Scenes.FindAll<UI_HeroPassivelyCell>().Select(cell => $"{cell.Highlight.IsActive} {cell.grade.Value}"));
    }

    [Fact]
    public void The_manual_shows_heroes_who_were_drawn_from_it()
    {
        using var game = Playtest.InTown(options: alone_);
        game.Open(E_g_function.hero_manual);
        string before = game.Read("UI_HeroManual");
        // A hero not yet collected, from the first faction in the table, so that his arrival can
        // alter the text read before.
        var missing = UI_HeroManual.Collectable.First(h => h.faction == GameMgr.inst.g_faction_k.Values.First().id && !UI_HeroManual.IsCollected(h));
        game.Open("UI_Rule", new UI_Rule_Ruledata("ui_climb_rule_title", "ui_climb_rule_content"));
        game.OnServer(player => player.ReceiveHero(missing.id));
        game.Back();
        Assert.NotEqual(before, game.Read("UI_HeroManual"));
    }

    [Fact]
    public void The_chances_of_learning_a_skill_follow_an_event_that_begins_meanwhile()
    {
        using var game = Playtest.InTown(options: alone_);
        game.FromDetails(HeroSkillShots.SkillTab, HeroSkillShots.Learn, HeroSkillShots.AddTeacher, HeroSkillShots.Teacher);
        // The label is kept and read again later, so it must change in the window that is already
        // open.
        var shown = game.Find<UI_HeroPassivelySkill>().Option.MoneyProb;
        string before = shown.Value;
        while (game.Champion().SkillActivity is null) game.SkipTo(0);
        Assert.NotEqual(before, shown.Value);

        game.Back();
        // After going back, the window below must also name the event's multiple.
        Assert.True(game.Sees(game.Text("ui_skill_win", game.Champion().ActivityMultiple)));
    }
}
