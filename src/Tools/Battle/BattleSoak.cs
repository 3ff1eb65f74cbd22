namespace Banners.Tools;

/// <summary>
/// Plays random, evenly matched armies, each pair on both sides of the field and every battle twice. The runs must not differ, no script may fail, neither side
/// may be favoured, no hero may decide battles by himself, and most battles must last 60 to 150 seconds. The battles of the tables come first, once each.
/// </summary>
sealed class BattleSoak : ISoak
{
    const int Battles = 1000;

    /// <summary>The best heroes win two of three battles.</summary>
    const double MostWon = 0.8;

    public string Name => "battle";
    public string Description => "1,000 battles of random line-ups, each played twice";

    public int Runs => 1;

    public string? Run(int seed)
    {
        using var world = new BattleWorld();
        foreach (var row in world.g_battle_k.Values)
        {
            var random = new Random(seed);
            HeadlessBattle.replay(world, world.Script, world.Battle(row, world.Army(5, 10, random), random));
            if (world.Errors.Count > 0) return $"battle {row.id} of the tables logs {world.Errors[0]}";
        }

        int off = 0, def = 0, fitting = 0;
        List<double> seconds = [];
        List<(ushort Hero, bool HasWon)> parts = [];
        for (int i = 0; i < Battles; i++)
        {
            BattleTrace first = new(), second = new();
            var battle = Battle(world, seed, i);
            var result = HeadlessBattle.replay(world, world.Script, battle, first);
            HeadlessBattle.replay(world, world.Script, battle, second);
            if (first.firstDifference(second) is > 0 and var frame) return $"battle {i} played again differs from frame {frame} on";
            if (world.Errors.Count > 0) return $"battle {i} writes {world.Errors[0]}";
            off += result?.type is cs_battle_result_type.off_win ? 1 : 0;
            def += result?.type is cs_battle_result_type.def_win ? 1 : 0;
            parts.AddRange(Parts(battle.bf_info, result));
            seconds.Add(first.frames.Count / 8.0);
            if (seconds[^1] is >= 60 and <= 150) fitting++;
        }
        seconds.Sort();
        Console.WriteLine($"{off} won by the attackers, {def} by the defenders, {Battles - off - def} by nobody");
        Console.WriteLine($"{fitting * 100 / Battles} % last 60 to 150 s; median {seconds[Battles / 2]:0} s, from {seconds[0]:0} to {seconds[^1]:0} s");
        var heroes = parts.GroupBy(p => p.Hero, p => p.HasWon)
            .Select(g => (Id: g.Key, Won: g.Average(won => won ? 1 : 0))).OrderByDescending(h => h.Won).ToList();
        Console.WriteLine("wins by hero: " + string.Join(", ", heroes.Select(h => $"{h.Id} {h.Won:0%}")));
        if (heroes[0].Won > MostWon) return $"the side with hero {heroes[0].Id} nearly always wins";
        // Three standard deviations of a fair coin.
        if (Math.Abs(off - def) > 3 * Math.Sqrt(off + def)) return "one side has an unfair advantage";
        return fitting > Battles / 2 ? null : "most battles are too short or too long";
    }

    /// <summary>The heroes whom only one side has.</summary>
    static IEnumerable<(ushort Hero, bool HasWon)> Parts(cs_battle_field_info battle, cs_battle_result? result)
    {
        var off = battle.off_player.legions.Select(l => l.template_id).ToHashSet();
        var def = battle.def_player.legions.Select(l => l.template_id).ToHashSet();
        return off.Except(def).Select(id => (id, result?.type is cs_battle_result_type.off_win))
            .Concat(def.Except(off).Select(id => (id, result?.type is cs_battle_result_type.def_win)));
    }

    /// <summary>Each pair of battles has the same armies with sides swapped.</summary>
    static cs_battle_replay_info Battle(BattleWorld world, int seed, int i)
    {
        var random = new Random(unchecked(seed * 1_000_003 + i / 2));
        int count = random.Next(5, 11), level = random.Next(1, 61);
        var (a, b) = (world.Army(count, level, random), world.Army(count, level, random));
        return i % 2 == 0 ? world.Battle(a, b, random) : world.Battle(b, a, random);
    }
}
