using System.Diagnostics;

namespace Banners.Tools;

/// <summary>
/// Random armies of equals meet, each pair on either side of the field, and every battle is played twice. Nothing may
/// differ, no script may fail, no side may be favoured by its place, and most battles must last 60 to 150 seconds.
/// </summary>
sealed class BattleSoak : ISoak
{
    const int Battles = 1000;

    public string Name => "battle";
    public string About => "1,000 battles of random line-ups, each played twice";

    public bool Run(int seed)
    {
        using var world = new BattleWorld();
        var watch = Stopwatch.StartNew();
        int off = 0, def = 0, fitting = 0, different = 0;
        List<double> seconds = [];
        for (int i = 0; i < Battles; i++)
        {
            // Two battles in a row are the same armies with their places changed.
            var random = new Random(HashCode(seed, i / 2));
            int count = random.Next(5, 11), level = random.Next(1, 61);
            var (a, b) = (world.Army(count, level, random), world.Army(count, level, random));
            var battle = i % 2 == 0 ? world.Battle(a, b, random) : world.Battle(b, a, random);

            BattleTrace first = new(), second = new();
            var result = HeadlessBattle.replay(world, world.Script, battle, first);
            HeadlessBattle.replay(world, world.Script, battle, second);
            if (first.firstDifference(second) is > 0 and var frame)
            {
                different++;
                Console.WriteLine($"Battle {i} of seed {seed} differs from frame {frame} on.");
            }
            off += result?.type is cs_battle_result_type.off_win ? 1 : 0;
            def += result?.type is cs_battle_result_type.def_win ? 1 : 0;
            seconds.Add(first.frames.Count / 8.0);
            if (seconds[^1] is >= 60 and <= 150) fitting++;
        }
        seconds.Sort();
        // Three standard deviations of a fair coin.
        bool isFair = Math.Abs(off - def) <= 3 * Math.Sqrt(off + def);
        Console.WriteLine($"{off} won by the attackers, {def} by the defenders, {Battles - off - def} by nobody{(isFair ? "" : ": the place decides")}");
        Console.WriteLine($"{fitting * 100 / Battles} % last 60 to 150 s; the middle one {seconds[Battles / 2]:0} s, from {seconds[0]:0} to {seconds[^1]:0} s");
        Console.WriteLine($"{different} differences, {world.Errors.Count} error lines, {watch.Elapsed.TotalSeconds:0.0} s");
        foreach (string error in world.Errors.Distinct().Take(10)) Console.WriteLine("  " + error);
        return different == 0 && world.Errors.Count == 0 && isFair && fitting > Battles / 2;
    }

    static int HashCode(int seed, int i) => unchecked(seed * 1_000_003 + i);
}
