/*
 * Runs each workload as a script and as a C# method, and averages how many times longer the script
 * takes. Run first computes the expected result in C#, then lets Best time both versions, and
 * throws if their results differ. A script and its C# twin must therefore be changed together,
 * down to the order of the calculations, since both round in fixed point.
 */
using System.Diagnostics;
using Banners.FPLua;

namespace Banners.Tools;

/// <summary>Benchmarks scripts against the same work in C# on the same fixed-point numbers.</summary>
sealed class ScriptBench : IBenchmark
{
    const double Goal = 25;

    public string Name => "script";
    public string Description => $"four script workloads, as a multiple of their time in C#; goal: a mean below {Goal}";

    sealed class Legion
    {
        /// <summary>
        /// The same values as in the table that the script creates. A class, like a script table,
        /// is shared by reference, so a change through a local variable reaches the list.
        /// </summary>
        public FP.Number hp = FP.Number.N1000, atk = FP.Number.N3;
    }

    readonly (string name, string script, Func<FP.Number> work)[] all_ =
    [
        ("arithmetic", """
            local x = 1
            for i = 1, 300000 do
              x = (x * 1.25 + i / 4 - 7) % 1000
              if x > 500 then x = x - 250 end
            end
            return x
            """, Arithmetic),
        ("tables", """
            local all = {}
            for i = 1, 200 do all[i] = { hp = 1000, atk = 3 } end
            for round = 1, 500 do
              for i = 1, #all do
                local a, b = all[i], all[#all + 1 - i]
                b.hp = b.hp - a.atk
              end
            end
            return all[7].hp
            """, Tables),
        ("calls", """
            local function fib(n)
              if n < 2 then return n end
              return fib(n - 1) + fib(n - 2)
            end
            return fib(24)
            """, () => Fibonacci(FP.Number.fromInt(24))),
        ("strings", """
            local count, seen = 0, {}
            for i = 1, 20000 do
              local name = "legion_" .. i % 100
              if seen[name] then count = count + #name else seen[name] = true end
            end
            return count
            """, Strings),
    ];

    public bool Run()
    {
        double sum = 0;
        foreach (var (name, script, work) in all_)
        {
            var L = ScriptMachine.NewState();
            L.L_OpenLibs();
            L.L_LoadString(script);
            FP.Number expected = work(), found = default;
            double scripted = Best(() =>
            {
                // The call consumes the function it runs, so a copy is pushed and the loaded chunk
                // stays below it for the next run. Popping the result leaves the stack as it was.
                L.PushValue(-1);
                L.Call(0, 1);
                found = L.ToNumber(-1);
                L.Pop(1);
            });
            double native = Best(() => work());
            if (found != expected) throw new InvalidOperationException($"{name}: the script gives {found}, C# {expected}.");
            Console.WriteLine(FormattableString.Invariant($"  {name,-11} {scripted,7:F2} ms, C# {native,6:F2} ms: {scripted / native,5:F1} times"));
            // Adding ratios rather than times gives each workload the same weight, however long it
            // runs.
            sum += scripted / native;
        }
        Console.WriteLine(FormattableString.Invariant($"  mean {sum / all_.Length:F1} times"));
        return sum / all_.Length < Goal;
    }

    /// <summary>The quickest of many runs, since other work on the machine only ever adds time.</summary>
    static double Best(Action work)
    {
        double best = double.MaxValue;
        var all = Stopwatch.StartNew();
        // Goes on until there have been 40 runs and a full second has passed: work of 10 ms runs
        // about 100 times, work of 50 ms 40 times.
        for (int i = 0; i < 40 || all.ElapsedMilliseconds < 1000; i++)
        {
            long start = Stopwatch.GetTimestamp();
            work();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return best;
    }

    static FP.Number Arithmetic()
    {
        // The factor stands for the script's 1.25; its raw value 5120 is 1.25 * 4096.
        FP.Number x = FP.Number.N1, factor = new(5120), limit = FP.Number.fromInt(500), step = FP.Number.fromInt(250), end = FP.Number.fromInt(300000);
        for (var i = FP.Number.N1; i <= end; i += FP.Number.N1)
        {
            // The first round already takes the remainder of a negative number, 1.25 + 0.25 - 7 =
            // -5.5, so the script's % and this one must agree on the sign.
            x = (x * factor + i / FP.Number.N4 - FP.Number.N7) % FP.Number.N1000;
            if (x > limit) x -= step;
        }
        return x;
    }

    static FP.Number Tables()
    {
        var all = new List<Legion>();
        for (int i = 0; i < 200; i++) all.Add(new Legion());
        for (int round = 0; round < 500; round++)
        {
            for (int i = 0; i < all.Count; i++)
            {
                // Counts from 0 where the script counts from 1, hence - 1 here and index 6 for the
                // script's 7. Each legion is b once a round and loses 3, so it ends at 1000 - 500
                // * 3 = -500.
                Legion a = all[i], b = all[all.Count - 1 - i];
                b.hp -= a.atk;
            }
        }
        return all[6].hp;
    }

    /// <summary>
    /// For 24 the result is 46368, reached through 150,049 calls, so the cost of a call dominates.
    /// </summary>
    static FP.Number Fibonacci(FP.Number n) => n < FP.Number.N2 ? n : Fibonacci(n - FP.Number.N1) + Fibonacci(n - FP.Number.N2);

    static FP.Number Strings()
    {
        var seen = new Dictionary<string, bool>();
        var count = FP.Number.N0;
        for (var i = FP.Number.N1; i <= FP.Number.fromInt(20000); i += FP.Number.N1)
        {
            string name = "legion_" + i % FP.Number.N100;
            // The first 100 rounds only record their names; the other 19,900 add a length. This
            // needs numbers to turn into the same text here as in the script.
            if (seen.ContainsKey(name)) count += FP.Number.fromInt(name.Length);
            else seen[name] = true;
        }
        return count;
    }
}
