namespace Banners.Tools;

/// <summary>How the camera frames small and large armies, from the formation screen to the melee.</summary>
static class ArmySizeShots
{
    static readonly ushort[] enemies_ = [50001, 50002, 50003, 50004, 50007, 51002, 51004, 50008, 51001];
    static readonly byte[] boxes_ = [2, 3, 1, 7, 0, 8, 11, 4, 12];

    public static IEnumerable<Shot> All()
    {
        foreach (int legions in (int[])[2, 5, 9])
        {
            yield return Of(legions, "intro", Intro);
            yield return Of(legions, "formation", Formation);
            yield return Of(legions, "start", (game, setup) => FightUntil(game, setup, frame: 14));
            yield return Of(legions, "melee", (game, setup) => FightUntil(game, setup, frame: 90));
        }
    }

    static PlayedShot Of(int legions, string moment, Action<Playtest, cs_battle_field_info> show) =>
        new(new($"battle-{legions}v{legions}-{moment}") { IsInspected = false }, game => show(game, Setup(game, legions)));

    static cs_battle_field_info Setup(Playtest game, int legions)
    {
        game.OnServer(player =>
        {
            var lineUp = player.State.bas.Find(array => array.type is cs_ba_type.offensive)!;
            var heroes = lineUp.heros.FindAll(guid => guid != 0);
            lineUp.heros = [.. new ulong[BattleSetup.Boxes]];
            for (int i = 0; i < legions; i++) lineUp.heros[boxes_[i]] = heroes[i];
        });
        var setup = StagedBattle.Setup(game);
        setup.def_player.legions =
            [.. Enumerable.Range(0, legions).Select(i => new NpcHero(new() { hero_id = enemies_[i], pos = boxes_[i], quality_id = 120 }).csBattleLegionInfo)];
        return setup;
    }

    static void Intro(Playtest game, cs_battle_field_info setup)
    {
        StagedBattle.Enter(game, setup);
        game.Wait(0.8);
    }

    static void Formation(Playtest game, cs_battle_field_info setup)
    {
        StagedBattle.Enter(game, setup);
        RivalBattles.SkipIntro(game);
    }

    static void FightUntil(Playtest game, cs_battle_field_info setup, int frame)
    {
        var battle = StagedBattle.Start(game, setup);
        game.Robot.WaitUntil(() => battle.frameId >= frame && !battle.isPause, $"battle frame {frame}");
    }
}
