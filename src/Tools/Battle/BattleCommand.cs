/*
 * Turns the SETUP argument into a replay, plays it without a display and prints the result, the
 * trace's hash and the speed. With --times, it plays the same replay again in the same world and
 * compares each trace with the first, to show that the simulation is repeatable. The exit code is
 * 0 only if the battle ended, the world holds no errors and the traces agree; otherwise it is 1,
 * or 2 when the arguments name no battle.
 */
using System.Diagnostics;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Banners.Tools;

sealed class BattleCommand : ICommand
{
    static readonly JsonSerializerOptions json_ = new() { IncludeFields = true, WriteIndented = true, Converters = { new JsonStringEnumConverter() } };

    public string Name => "battle";
    public string Help => "SETUP [--times N]  runs a battle headless and prints result, hash and speed";

    public int Run(string[] args)
    {
        // Must come before Without, which slices past the option's value: Number throws a readable
        // error when that value is missing.
        int times = args.Number("--times") ?? 1;
        if (args.Without("--times") is not [var name]) return Usage();
        using var world = new BattleWorld();
        if (Find(world, name) is not { } battle)
        {
            Console.WriteLine(File.Exists(name) ? $"{name} holds neither a setup nor a replay." : $"There is no battle and no file '{name}'.");
            return Usage();
        }

        var trace = new BattleTrace();
        var watch = Stopwatch.StartNew();
        var result = HeadlessBattle.replay(world, world.Script, battle, trace);
        double took = watch.Elapsed.TotalSeconds, seconds = trace.frames.Count / 8.0;
        Console.WriteLine(result is null ? "The battle does not end." : JsonSerializer.Serialize(result, json_));
        Console.WriteLine($"{trace.hash:x16}  {trace.frames.Count} frames, {seconds:0.0} s of battle in {took * 1000:0} ms: {seconds / took:#,0} × real time");
        foreach (string error in world.Errors.Distinct().Take(20)) Console.WriteLine("  " + error);
        // Repeat stands first, so the error count is read after the repeated runs.
        return Repeat(world, battle, trace, times) && world.Errors.Count == 0 && result is not null ? 0 : 1;
    }

    static bool Repeat(BattleWorld world, cs_battle_replay_info battle, BattleTrace first, int times)
    {
        // The run already made counts as number 1, so --times 3 plays two more, and 1 or less
        // plays none and succeeds.
        for (int i = 2; i <= times; i++)
        {
            var trace = new BattleTrace();
            HeadlessBattle.replay(world, world.Script, battle, trace);
            if (first.firstDifference(trace) is not (> 0 and var frame)) continue;
            Console.WriteLine($"Run {i} differs from logic frame {frame} on.");
            return false;
        }
        if (times > 1) Console.WriteLine($"{times} runs, all the same");
        return true;
    }

    /// <summary>
    /// "10003" is a battle of the tables, attacked by a random army; "10003:10005" lets the first one's defenders attack; "seed:7" is two random armies;
    /// anything else a file with a replay or a setup, as bytes or as Base64 text.
    /// </summary>
    static cs_battle_replay_info? Find(BattleWorld world, string name)
    {
        // A file takes precedence, so one named "10003" hides the battle with that id.
        if (File.Exists(name)) return Read(File.ReadAllBytes(name));
        string[] parts = name.Split(':');
        if (parts is ["seed", var text] && int.TryParse(text, out int seed))
        {
            var random = new Random(seed);
            return world.Battle(world.Army(10, 30, random), world.Army(10, 30, random), random);
        }
        // The last part names the defenders and the first the attackers: "10003:10005" takes its
        // row and random seed from 10005. Seeding with the id gives the same random numbers at
        // each call.
        if (!ushort.TryParse(parts[^1], out ushort id) || !world.g_battle_k.TryGetValue(id, out var row)) return null;
        if (parts.Length == 1) return world.Battle(row, world.Army(5, 10, new Random(id)), new Random(id));
        return ushort.TryParse(parts[0], out ushort off) && world.g_battle_k.TryGetValue(off, out var attackers)
            ? world.Battle(row, BattleSetup.Group(attackers.hero_legions_id, isReinforcement: false), new Random(id))
            : null;
    }

    static cs_battle_replay_info? Read(byte[] bytes)
    {
        // Base64 decodes to fewer bytes than it has characters, so this buffer is large enough.
        // Latin-1 maps each byte to one character, so binary content can be tried as text too and
        // is kept as it is when decoding fails.
        var decoded = new byte[bytes.Length];
        if (Convert.TryFromBase64String(Encoding.Latin1.GetString(bytes).Trim(), decoded, out int length)) bytes = decoded[..length];
        var replay = new cs_battle_replay_info();
        if (replay.deserialize(new RecordReader(bytes, 0, bytes.Length))) return replay;
        // A replay is tried first; a bare setup is then read from the start with a new reader and
        // wrapped in a replay that has only this field set.
        var setup = new cs_battle_field_info();
        return setup.deserialize(new RecordReader(bytes, 0, bytes.Length)) ? new cs_battle_replay_info { bf_info = setup } : null;
    }

    int Usage()
    {
        Console.WriteLine($"./dev battle {Help}");
        Console.WriteLine("  SETUP: a battle id (10003), attackers:defenders (10003:10005), seed:N, or a file with a setup or a replay");
        return 2;
    }
}
