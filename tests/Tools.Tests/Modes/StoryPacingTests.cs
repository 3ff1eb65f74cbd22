using Banners.Server;

namespace Banners.Tools;

public sealed class StoryPacingTests
{
    /// <summary>Battles whose tutorial places a hero, and skips itself when it can't.</summary>
    static readonly Dictionary<ushort, ushort> placedBefore_ = new() { [10000] = 13052, [10003] = 12055, [10007] = 13045 };

    /// <summary>
    /// Where the heroes stand after the tutorials have placed and moved them. That of 3-4 appears only after a try with fewer than three stars.
    /// </summary>
    static readonly Dictionary<ushort, (int Box, ushort Hero)[]> guidedLineUps_ = new()
    {
        [10000] = [(2, 13052), (7, 12005)],
        [10003] = [(2, 13052), (3, 12055), (7, 12005)],
        [10004] = [(1, 13052), (3, 12055), (6, 12005)],
        [10007] = [(1, 13052), (2, 13045), (3, 12055), (6, 12005)],
        [10014] = [(0, 13052), (2, 13045), (3, 13005), (6, 12055), (11, 12005), (12, 12004)],
    };

    /// <summary>No battle is repeated and no other mode is played, so this is the minimum that a player has.</summary>
    [Fact]
    public void First_victories_alone_lead_through_four_chapters_and_leave_room_for_the_tutorials()
    {
        using var simulation = new Simulation(1, CompiledContent.Resources());
        var server = simulation.Server;
        using var _ = server.Client.Enter();
        StoryPlayer player = null!;
        Do(() => player = new(NewPlayer.Make(server, new() { userid = "lin" }), simulation.Random, draws: false));
        Dictionary<byte, byte> levels = [];
        List<ushort> placed = [];

        while (player.Model is { curGuideState: { stage: < 5 } step } model)
        {
            levels[step.stage] = model.playerInfo.level;
            if (step.type is not E_g_guide_type.battle)
            {
                Do(() => player.Finish(step));
                continue;
            }
            var battle = model.storyBattleStates[GameMgr.combineIndex((uint)step.guide.value0, (uint)step.guide.value1)];
            if (placedBefore_.TryGetValue(battle.battle_id, out ushort id))
            {
                var hero = Assert.Single(model.heroStates.Values, h => h.hero_id == id);
                Assert.DoesNotContain(hero, model.OnLegionHeros);
                Assert.True(model.ValidBA(new() { type = cs_ba_type.offensive, heros = [hero.hero_guid, .. model.BAOffensive!.heros] }));
                placed.Add(id);
            }
            Do(player.Prepare);

            // A battle that can't be won ends the test when the stamina is used up.
            Do(() => player.Play(battle));
        }

        Assert.Equal([5, 9, 16, 20], levels.Values.Select(level => (int)level));
        Assert.Equal(placedBefore_.Values, placed);

        void Do(Action work) => Assert.Equal((cs_error.ok, null), (server.Do(work), simulation.Errors.FirstOrDefault()));
    }

    [Fact]
    public void A_player_who_places_his_heroes_as_the_guides_show_wins_all_stars_with_skills_but_cannot_rely_on_winning_the_first_chapter_without()
    {
        const int Tries = 10, GuestBox = 13;
        const ushort EndOfFirstChapter = 10004, Trained = 13052;
        using var simulation = new Simulation(1, CompiledContent.Resources());
        var server = simulation.Server;
        using var _ = server.Client.Enter();
        Player account = null!;
        Do(() => account = NewPlayer.Make(server, new() { userid = "lin" }));
        var player = new StoryPlayer(account, simulation.Random, draws: false);
        HashSet<ushort> left = [.. guidedLineUps_.Keys];
        while (left.Count > 0)
        {
            var step = player.Model.curGuideState!;
            if (step.type is not E_g_guide_type.battle)
            {
                Do(() => player.Finish(step));
                continue;
            }
            var battle = player.Model.storyBattleStates[GameMgr.combineIndex((uint)step.guide.value0, (uint)step.guide.value1)];
            if (battle.battle_id == EndOfFirstChapter) TrainAsShown();
            else Do(player.Prepare);
            if (left.Remove(battle.battle_id))
            {
                var slots = new HeroState?[BattleSetup.Boxes];
                foreach (var (box, hero) in guidedLineUps_[battle.battle_id]) slots[box] = Hero(hero);
                if (battle.isShowNpcHero) slots[GuestBox] = battle.npcHeroState;
                int least = battle.battle_id <= EndOfFirstChapter ? Tries : Tries * 7 / 10, won = Wins(castsSkills: true, stars: 3);
                Assert.True(won >= least, $"Battle {battle.battle_id} gives all stars in {won} of {Tries} tries.");
                if (battle.battle_id == EndOfFirstChapter) Assert.InRange(Wins(castsSkills: false, stars: 1), 0, Tries * 3 / 4);

                int Wins(bool castsSkills, int stars) => Enumerable.Range(0, Tries).Count(_ => player.Try(battle, [.. slots], castsSkills).star >= stars);
            }
            Do(() => player.Play(battle));
        }

        void TrainAsShown()
        {
            var cards = player.Model.heroStates.Values.Where(h => h.type is E_g_hero_type.exp).OrderBy(h => h.rarity).Take(2);
            var order = new cs_hero_use_herocard { guid = Hero(Trained).hero_guid, hero_guid_list = [.. cards.Select(h => h.hero_guid)] };
            Do(() => account.Request(cs_request_type.hero_add_exp, order));
        }

        HeroState Hero(ushort id) => player.Model.heroStates.Values.First(h => h.hero_id == id);
        void Do(Action work) => Assert.Equal((cs_error.ok, null), (server.Do(work), simulation.Errors.FirstOrDefault()));
    }
}
