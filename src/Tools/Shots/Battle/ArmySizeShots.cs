/*
 * Produces the shots that compare camera framing for battles of different sizes. All lists six
 * battles, three with equal sides of 2, 5 and 9 legions and three early ones, and Of makes five
 * moments of each, which gives 30 shots. A shot first runs its setup function, which changes the
 * player's line-up on the server and returns the battle's data, and then hands that data to the
 * method of its moment. StagedBattle enters or starts the battle from it.
 */
namespace Banners.Tools;

/// <summary>How the camera frames small and large armies, from the formation screen to the melee.</summary>
static class ArmySizeShots
{
    /// <summary>
    /// Read with boxes_ by the same index, so both need as many entries as the largest army in All,
    /// which is nine.
    /// </summary>
    static readonly ushort[] enemies_ = [50001, 50002, 50003, 50004, 50007, 51002, 51004, 50008, 51001];
    /// <summary>
    /// The order in which boxes fill up, for both sides: two legions stand in 2 and 3. A repeated
    /// box would drop a hero from the player's line-up.
    /// </summary>
    static readonly byte[] boxes_ = [2, 3, 1, 7, 0, 8, 11, 4, 12];

    /// <summary>A new player's two heroes and the one whom he is lent.</summary>
    static readonly (ushort Hero, byte Box)[] newcomers_ = [(13052, 2), (12005, 7), (14001, 13)];

    public static IEnumerable<Shot> All()
    {
        foreach (int legions in (int[])[2, 5, 9])
            foreach (var shot in Of($"battle-{legions}v{legions}", game => Setup(game, legions))) yield return shot;
        for (ushort i = 0; i < 3; i++)
        {
            // Copied inside the loop, because the shots play later: a lambda that used i itself
            // would find it at its final value.
            ushort battle = (ushort)(10000 + i);
            foreach (var shot in Of($"battle-1-{i + 1}", game => EarlyBattle(game, battle))) yield return shot;
        }
    }

    static IEnumerable<Shot> Of(string battle, Func<Playtest, cs_battle_field_info> setup)
    {
        yield return Moment("intro", Intro);
        yield return Moment("formation", Formation);
        yield return Moment("start", (game, info) => FightUntil(game, info, frame: 14));
        yield return Moment("melee", (game, info) => FightUntil(game, info, frame: 90));
        yield return Moment("high", HighView);

        // The setup runs when the shot is played, not when it is listed, so each shot prepares its
        // own battle afresh.
        PlayedShot Moment(string name, Action<Playtest, cs_battle_field_info> show) =>
            new(new($"{battle}-{name}") { IsInspected = false }, game => show(game, setup(game)));
    }

    static cs_battle_field_info EarlyBattle(Playtest game, ushort battle)
    {
        game.OnServer(player =>
        {
            // The offensive line-up is emptied to zero guids, one for each box, and then filled by
            // box number. The player must own these heroes. For battle 10000 boxes 7 and 13 are
            // filled and box 2 stays empty.
            var lineUp = player.State.bas.Find(array => array.type is cs_ba_type.offensive)!;
            lineUp.heros = [.. new ulong[BattleSetup.Boxes]];
            // A lesson places the first hero in battle 1-1.
            foreach (var (hero, box) in newcomers_.Skip(battle == 10000 ? 1 : 0)) lineUp.heros[box] = player.State.heros.Find(h => h.id == hero)!.guid;
        });
        var setup = StagedBattle.Setup(game, battle);
        setup.script = "";
        // The battle itself gets all three heroes, also in battle 10000, as new states from the
        // hero table and not as the player's own.
        setup.off_player.legions = [.. newcomers_.Select(h => LegionBuilder.Make(new HeroState(GameMgr.inst.g_hero_k[h.Hero]), h.Box))];
        return setup;
    }

    static cs_battle_field_info Setup(Playtest game, int legions)
    {
        game.OnServer(player =>
        {
            var lineUp = player.State.bas.Find(array => array.type is cs_ba_type.offensive)!;
            // The guids are gathered before the line-up is replaced, or they would be lost. There
            // must be at least as many as the legions asked for.
            var heroes = lineUp.heros.FindAll(guid => guid != 0);
            lineUp.heros = [.. new ulong[BattleSetup.Boxes]];
            for (int i = 0; i < legions; i++) lineUp.heros[boxes_[i]] = heroes[i];
        });
        var setup = StagedBattle.Setup(game);
        // The enemies stand in the same box numbers as the player's heroes, so the two sides are
        // equal in count and shape.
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
        // Waits for a battle frame and not for a time, so the picture doesn't depend on how long
        // the start takes. A paused battle is not accepted, even when the frame has been reached.
        game.Robot.WaitUntil(() => battle.frameId >= frame && !battle.isPause, $"battle frame {frame}");
    }

    /// <summary>One click on the camera's button.</summary>
    static void HighView(Playtest game, cs_battle_field_info setup)
    {
        // Frame 14 is also that of the start shot, so the two pictures differ by the camera's view
        // and the half second after the tap.
        FightUntil(game, setup, frame: 14);
        game.Tap("View");
        game.Wait(0.5);
    }
}
