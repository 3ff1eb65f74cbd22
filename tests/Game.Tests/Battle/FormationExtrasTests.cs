/*
 * Covers what the formation screen offers beyond moving heroes: automatic line-ups, relations
 * between heroes, marks for lead-in skills and the intro. Except for the first test, which calls
 * AutoFormation directly, each builds a FormationWorld, usually acts through its pointer helpers
 * and reads the screen's boxes and cards. A side has 15 boxes in three rows of five, so box % 5 is
 * the lane and box / 5 the row; box 11 is lane 1 in the last row. The expected numbers rest on
 * this layout and on the game tables that the worlds load.
 */
using static Banners.E_g_profession;
using Target = Banners.E_g_hero_skill_select_target_type;

namespace Banners;

public sealed class FormationExtrasTests
{
    /// <summary>
    /// Matched against battle_id in the player's story battles. The elite id is the highest, which
    /// matters for the last check of the intro test.
    /// </summary>
    const ushort TalkBattle = 10004, LaterTalkBattle = 10010, EliteBattle = 11000;

    /// <summary>The enemy's line-up, the player's heroes, and where they must end up.</summary>
    public static TheoryData<(int Box, E_g_profession Prof)[], (int Box, E_g_profession Prof)[]> Arrangements => new()
    {
        { [], [(0, infantry), (1, lancer), (5, rider), (10, archer), (11, medic)] },
        { [(2, axe), (4, rider), (9, infantry)], [(2, infantry), (4, infantry)] },
        { [(1, archer), (3, rider)], [(3, lancer), (11, archer)] },
        { [(0, lancer), (2, archer)], [(7, rider), (12, archer)] },
        { [(3, infantry)], [(3, infantry), (8, lancer), (13, medic)] },
    };

    [Theory]
    [MemberData(nameof(Arrangements))]
    public void Auto_formation_counters_the_enemy_lanes((int Box, E_g_profession Prof)[] enemy, (int Box, E_g_profession Prof)[] expected)
    {
        using var world = new Stage.StageWorld();
        // The heroes start in boxes 14, 13, 12 and so on, in the order of the expected list, so
        // the arrangement has to move them.
        var own = LineUp([.. expected.Select((hero, i) => (14 - i, hero.Prof))]);
        var arranged = AutoFormation.Arrange(own, LineUp(enemy), new Random(1));
        // Index walks the boxes upwards, so each expected list must be sorted by box.
        Assert.Equal(expected, arranged.Index().Where(b => b.Item is not null).Select(b => (b.Index, (E_g_profession)b.Item!.heroStat.prof)));

        List<HeroState?> LineUp((int Box, E_g_profession Prof)[] heroes)
        {
            var lineUp = Battle_Embattle.EmptyLineUp();
            // Takes the first table row of the profession; two heroes of one profession are thus
            // separate states of the same hero.
            foreach (var (box, prof) in heroes) lineUp[box] = new(GameMgr.inst.g_hero_k.Values.First(h => h.prof == (byte)prof));
            return lineUp;
        }
    }

    [Fact]
    public void The_automatic_formation_keeps_out_of_locked_lanes_and_sends_what_it_shows()
    {
        // The only enemy stands in box 0, an outer lane that guide stage 1 keeps closed, so nobody
        // can be put opposite him.
        using var world = new FormationWorld([0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 2, 3, 4, 0], guideStage: 1,
            edit: info => info.defensive = [new HeroState(GameMgr.inst.g_hero_k[50001]), .. new HeroState?[14]]);
        ulong[] before = world.Shown;
        world.Click("Auto");
        Assert.NotEqual(before, world.Shown);
        // Sorted, the ids must be the same as before: heroes change places, but none is lost,
        // added or doubled.
        Assert.Equal(before.Order(), world.Shown.Order());
        Assert.Equal(world.Shown, world.Info.battleArray.heros);
        world.AssertClean();
    }

    [Fact]
    public void A_relation_is_announced_and_its_highlight_goes_with_the_partner()
    {
        // Hero 2 has a relation with hero 5.
        using var world = new FormationWorld([0, 2, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0]);
        // Hero 2's card is fetched once and read throughout, so it has to stay in use while box 2
        // changes.
        var card = world.Screen.getBoxInfo(true, 1)!.m_EmbattleHero;
        Assert.Equal((false, "", 0), Shown());

        world.Choose(box: 2, hero: 5);
        Assert.Equal((true, $"+{(int)(world.Info.localHeros[1]!.EmbattlePowerRelationPercent * 100)}%", 1), Shown());
        // The floating name goes away by itself after a while.
        world.Run(2);
        Assert.Equal(0, Shown().Names);

        // Hero 3 takes the place of hero 5 in the same box, which ends the relation.
        world.Choose(box: 2, hero: 3);
        Assert.Equal((false, "", 0), Shown());
        world.AssertClean();

        (bool IsLit, string Bonus, int Names) Shown() => (card.m_Effect1.IsActive, card.m_Relation.Value, card.m_FateParent.GetAllInChildren<UIText>().Count);
    }

    [Fact]
    public void Lead_in_skills_mark_their_targets_and_move_with_their_hero()
    {
        // Hero 7 buffs the whole army, hero 8 shoots down his lane.
        using var world = new FormationWorld([0, 7, 0, 0, 0, 0, 0, 0, 8, 0, 0, 0, 0, 0, 0]);
        // Hero 8 moves from lane 3 to lane 0, so the strike has to follow him there.
        world.Drag(8, 10);
        var screen = world.Screen;
        Assert.All(screen.local_BoxsInfo, box => Assert.Equal(1, box.m_EmBattleLeadIn.buffNum));
        Assert.All(screen.remote_BoxsInfo, box => Assert.Equal(0, box.m_EmBattleLeadIn.buffNum));

        // Single also proves that the mark at the old place is gone.
        var strike = Assert.Single(screen.local_BoxsInfo.SelectMany(box => box.m_EmBattleLeadIn.canvasRect)).Rect;
        // Counts an enemy box as struck if its centre lies inside the mark, whose width runs along
        // X and height along Z.
        var struck = screen.remote_BoxsInfo.Where(box =>
            Math.Abs(box.pos.X - strike.Object.Position.X) < strike.Width / 2 && Math.Abs(box.pos.Z - strike.Object.Position.Z) < strike.Height / 2);
        Assert.Equal([0, 5, 10], struck.Select(box => box.id));
        world.AssertClean();
    }

    [Fact]
    public void Lead_in_targets_by_row_and_distance_include_empty_boxes_and_break_ties_by_box_id()
    {
        // The caster stands in box 7, the middle of the second row. Box 2 is straight ahead of
        // him, while 1 and 3 are equally far, so the second nearest is the lower id, 1.
        using var world = new FormationWorld([0, 0, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0]);
        var screen = world.Screen;
        (Target Type, float Value, int[] Boxes)[] cases =
        [
            (Target.lead_row_enemy, 0, [5, 6, 7, 8, 9]), // The caster's own row number.
            (Target.lead_row_enemy, 1, [0, 1, 2, 3, 4]),
            (Target.lead_prop_top_enemy, 2.5f, [0, 1, 2]),
            (Target.lead_self_nearest_enemy, 2, [1, 2]),
        ];
        foreach (var (type, value, expected) in cases)
        {
            var boxes = LeadInTargets.Select(type, value, screen.getBoxInfo(true, 7)!, screen.local_BoxsInfo, screen.remote_BoxsInfo)!;
            // Sorting means that the order in which Select returns the boxes is not checked.
            Assert.Equal(expected, boxes.Select(box => box.id).Order());
        }
    }

    [Fact]
    public void Intro_marches_nine_of_twelve_armies_and_ends_with_all_in_their_boxes()
    {
        using var world = new FormationWorld([0, 1, 2, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0], skipsIntro: false, edit: info =>
        {
            info.sbs = GameMgr.inst.playerState.storyBattleStates.Values.First(b => b?.battle_id == TalkBattle);
            // Twelve enemies fill boxes 0 to 11; the last three boxes stay empty.
            info.defensive = [.. Enumerable.Range(0, 15).Select(i => i < 12 ? new HeroState(GameMgr.inst.g_hero_k[50001]) : null)];
        });
        var enemies = world.Screen.remote_BoxsInfo.FindAll(box => box.hero is not null);
        // Armies that march stand at height 0, each on a spot of its own; the other three are left
        // out by the height.
        Assert.Equal(9, enemies.Where(box => box.armyPosition.Y == 0).DistinctBy(box => box.armyPosition).Count());
        Assert.DoesNotContain(enemies, box => box.armyPosition == box.pos);

        // Each tap moves the intro on. The limit of 60 keeps a stuck intro from hanging the test,
        // and the checks below then fail.
        for (int tap = 0; tap < 60 && world.Screen.isInIntro; tap++)
        {
            world.Click(new Vector2(500, 300));
            world.Run(0.3);
            if (tap == 0) Assert.Equal("UI_Talk", world.OpenWindows);
        }
        world.Run(1);
        Assert.All(enemies, box => Assert.True(Vector3.Distance(box.pos, box.armyPosition) < 0.01f));
        Assert.Same(world.Screen.camera_, world.World.Stage.MainCamera);
        // Dragging must work again after the intro; Pixel relies on the screen's camera for it.
        world.Drag(1, 7);
        Assert.Equal(1ul, world.Shown[7]);
        Assert.False(PlaysIntro(TalkBattle));
        Assert.False(PlaysIntro(EliteBattle));
        Assert.True(PlaysIntro(LaterTalkBattle));
        // 11000 is above 10010, yet the intro of 10010 must still play: the stored id of an elite
        // battle must not count as progress past it.
        new BattlePreference("~StartAnimKey").set(EliteBattle);
        Assert.True(PlaysIntro(LaterTalkBattle));
        world.AssertClean();

        // Asks a fresh EmbattleInfo without entering it, so the question itself plays no intro.
        static bool PlaysIntro(int battle) =>
            new EmbattleInfo { sbs = GameMgr.inst.playerState.storyBattleStates.Values.First(b => b?.battle_id == battle) }.mode.ShouldPlayIntro();
    }
}
