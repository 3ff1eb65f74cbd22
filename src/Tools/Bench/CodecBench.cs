/*
 * Times three serializers on the same hero record, first writing and then reading, and fails if
 * our own is slower than the better of the other two in either direction. Sample fills the record
 * and Convert copies it by reflection into the twin classes, which the libraries can handle.
 * Measure returns nanoseconds per call in the order of its actions, and Report relies on that
 * order: ours, MemoryPack, MessagePack.
 */
using System.Buffers;
using System.Collections;
using System.Diagnostics;
using Banners.Tools.Twins;
using MemoryPack;
using MessagePack;

namespace Banners.Tools;

/// <summary>Serializes and deserializes a fully equipped hero, against two well-known serializers.</summary>
sealed class CodecBench : IBenchmark
{
    /// <summary>
    /// Calls in one timing, and timings for each action: 120,000 calls each in all.
    /// </summary>
    const int Times = 2000, Rounds = 60;

    public string Name => "codec";
    public string Description => "encoding a full hero record, compared with the faster of MemoryPack and MessagePack; goal: at least as fast";

    public bool Run()
    {
        var hero = Sample();
        var clone = (FullHero)Convert(hero, typeof(FullHero));

        List<byte> bytes = [];
        var buffer = new ArrayBufferWriter<byte>(4096);
        // The targets are emptied but keep their memory, so that growing them is not measured in
        // every call.
        double[] write = Measure(
            () => { bytes.Clear(); hero.serialize(new RecordWriter(bytes)); },
            () => { buffer.ResetWrittenCount(); MemoryPackSerializer.Serialize(buffer, clone); },
            () => { buffer.ResetWrittenCount(); MessagePackSerializer.Serialize(buffer, clone); });

        // The list still holds the record from the last measured write, so this must come after
        // it.
        byte[] own = [.. bytes], memoryPack = MemoryPackSerializer.Serialize(clone), messagePack = MessagePackSerializer.Serialize(clone);
        double[] read = Measure(
            () => new cs_hero_full_info().deserialize(new RecordReader(own, 0, own.Length)),
            () => MemoryPackSerializer.Deserialize<FullHero>(memoryPack),
            () => MessagePackSerializer.Deserialize<FullHero>(messagePack));

        Console.WriteLine($"  size   {own.Length,6} bytes    MemoryPack {memoryPack.Length,6}    MessagePack {messagePack.Length,6}");
        // A single & evaluates both sides, so the read line is printed even if writing has missed
        // the goal.
        return Report("write", write) & Report("read", read);
    }

    static bool Report(string what, double[] ns)
    {
        // Above 1 we are faster: 1,000 ns against 1,500 and 1,200 gives 1.2. Exactly 1 still
        // passes.
        double ratio = Math.Min(ns[1], ns[2]) / ns[0];
        Console.WriteLine($"  {what,-6} {ns[0],6:0} ns       MemoryPack {ns[1],6:0} ns MessagePack {ns[2],6:0} ns    "
            + $"{ratio:0.00} × as fast as the better{(ratio < 1 ? "  (missed)" : "")}");
        return ratio >= 1;
    }

    /// <summary>The median of many short interleaved rounds, so that a busy machine slows down all alike.</summary>
    static double[] Measure(params Action[] actions)
    {
        var rounds = actions.Select(_ => new List<double>()).ToArray();
        for (int round = 0; round < Rounds; round++)
            for (int i = 0; i < actions.Length; i++)
            {
                long start = Stopwatch.GetTimestamp();
                for (int n = 0; n < Times; n++) actions[i]();
                rounds[i].Add(Stopwatch.GetElapsedTime(start).TotalNanoseconds / Times);
            }
        // Drops the first 20 of 60 rounds, in which the code is still warming up, then sorts the
        // other 40 and takes the one at index 20.
        return [.. rounds.Select(r => r.Skip(Rounds / 3).Order().ElementAt(Rounds / 3))];
    }

    static cs_hero_full_info Sample()
    {
        var hero = new cs_hero { guid = 123456789, id = 15001, level = 60, exp = 4321, stage = 10, stage_exp = 99, is_protect = 1 };
        for (uint i = 1; i <= 3; i++) hero.passively_skill_l.Add(new() { skill_id = 1000 + i, skill_level = 5 });
        for (uint i = 1; i <= 4; i++) hero.passively_skills_guarantee_replace.Add(new() { skill_id = 1000 + i, guarantee_value = 30 });
        for (byte i = 1; i <= 5; i++) hero.destiny_list.Add(new() { prop = i, value = 500, group = 3, position = i });
        var full = new cs_hero_full_info { hero = hero };
        // The hero lists what is worn, and the full record holds the details under the same guid;
        // weapons follow the same pattern.
        for (ushort i = 1; i <= 4; i++)
        {
            hero.equip_l.Add(new() { guid = i, id = i });
            var equip = new cs_hero_equip { guid = i, id = i, level = 60, inlay_level = 9, cultivate = { critical = 12, evade = 3 } };
            for (int n = 0; n < 5; n++) equip.cultivate.multiResults.Add(new() { critical = n, isSave = true });
            full.equips.Add(equip);
        }
        // Steps by two, so only slots 1 and 3 get a weapon.
        for (byte i = 1; i <= 3; i += 2)
        {
            hero.weapon_l.Add(new() { slot = i, guid = i, id = i });
            full.weapons.Add(new() { guid = i, id = i, level = 40, stage = 5 });
        }
        return full;
    }

    /// <summary>The same content in the other classes, field by field in order.</summary>
    static object Convert(object source, Type type)
    {
        // Primitives are passed on as they are, so the twin's field needs a type that accepts
        // them. Anything else must be a list or a class with a parameterless constructor, and not
        // null.
        if (type.IsPrimitive) return source;
        var clone = Activator.CreateInstance(type)!;
        if (source is IList list)
        {
            foreach (object item in list) ((IList)clone).Add(Convert(item, type.GetGenericArguments()[0]));
            return clone;
        }
        // Pairs public fields by position, not by name, and stops at the shorter list: a field
        // added to only one class shifts or loses values.
        foreach (var (from, to) in source.GetType().GetFields().Zip(type.GetFields())) to.SetValue(clone, Convert(from.GetValue(source)!, to.FieldType));
        return clone;
    }
}
