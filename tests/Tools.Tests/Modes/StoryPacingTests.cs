using Banners.Server;

namespace Banners.Tools;

public sealed class StoryPacingTests
{
    /// <summary>Battles whose tutorial places a hero, and skips itself when it can't.</summary>
    static readonly Dictionary<ushort, ushort> placedBefore_ = new() { [10000] = 13052, [10003] = 12055, [10007] = 13045 };

    /// <summary>No battle is repeated and no other mode is played, so this is the minimum that a player has.</summary>
    [Fact]
    public void First_victories_alone_lead_through_four_chapters_and_leave_room_for_the_tutorials()
    {
        using var simulation = new Simulation(1, CompiledContent.Resources());
        var server = simulation.Server;
        using var _ = server.Client.Enter();
        StoryPlayer player = null!;
        Do(() => player = new(NewPlayer.Make(server, new() { userid = "lin" }), simulation.Random));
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
    public void A_player_who_does_only_what_the_guides_show_wins_all_stars_in_the_first_chapter_with_skills_but_cannot_rely_on_winning_without()
    {
        const int Tries = 10;
        const ushort LastBattle = 10004, Trained = 13052;
        using var simulation = new Simulation(1, CompiledContent.Resources());
        var server = simulation.Server;
        using var _ = server.Client.Enter();
        Player account = null!;
        Do(() => account = NewPlayer.Make(server, new() { userid = "lin" }));
        var player = new StoryPlayer(account, simulation.Random);
        while (NextBattle()?.battle_id != LastBattle)
            if (NextBattle() is { } earlier)
            {
                Do(player.Prepare);
                Do(() => player.Play(earlier));
            }
            else Do(() => player.Finish(player.Model.curGuideState!));

        List<ulong> cards = [.. player.Model.heroStates.Values.Where(h => h.type is E_g_hero_type.exp).OrderBy(h => h.rarity).Take(2).Select(h => h.hero_guid)];
        Do(() => account.Request(cs_request_type.hero_add_exp, new cs_hero_use_herocard { guid = Hero(Trained).hero_guid, hero_guid_list = cards }));

        // Where the heroes stand after the tutorial's drags.
        var battle = NextBattle()!;
        var slots = new HeroState?[BattleSetup.Boxes];
        slots[1] = Hero(Trained);
        slots[6] = Hero(12005);
        slots[3] = Hero(12055);
        slots[13] = battle.npcHeroState;

        Assert.Equal(Tries, Wins(castsSkills: true, stars: 3));
        Assert.InRange(Wins(castsSkills: false, stars: 1), 0, Tries * 3 / 4);

        int Wins(bool castsSkills, int stars) => Enumerable.Range(0, Tries).Count(_ => player.Try(battle, [.. slots], castsSkills).star >= stars);
        HeroState Hero(ushort id) => player.Model.heroStates.Values.First(h => h.hero_id == id);
        void Do(Action work) => Assert.Equal((cs_error.ok, null), (server.Do(work), simulation.Errors.FirstOrDefault()));

        StoryBattleState? NextBattle() => player.Model.curGuideState is { type: E_g_guide_type.battle, guide: var step }
            ? player.Model.storyBattleStates[GameMgr.combineIndex((uint)step.value0, (uint)step.value1)]
            : null;
    }
}
