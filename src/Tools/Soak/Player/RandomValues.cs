/*
 * Makes random values by type, through reflection. Make is the entry: it handles simple types
 * itself and goes through List, Record and Fill for composite ones, which call Make again for
 * their elements and fields. Numbers are partly drawn from those collected out of the player's
 * record at construction, so later changes to the record do not show. Types that cannot be built
 * are drawn from the given objects.
 */
using System.Collections;
using System.Reflection;

namespace Banners.Tools;

/// <summary>Random arguments for requests and operations, biased towards numbers in the player's record, so that many of them are valid.</summary>
sealed class RandomValues(Random random, cs_player_state record, List<object> objects)
{
    readonly Dictionary<Type, List<object>> known_ = CollectValues(record);

    static Dictionary<Type, List<object>> CollectValues(IRecord record)
    {
        Dictionary<Type, List<object>> found = [];
        visit(record);
        return found;

        void visit(object? o)
        {
            // A string is enumerable too and is kept out, or its characters would be visited one
            // by one.
            if (o is IEnumerable list and not string) foreach (var element in list) visit(element);
            else if (o is IRecord) foreach (var field in Fields(o.GetType())) visit(field.GetValue(o));
            else if (o is ulong or uint or ushort or byte && !o.Equals(Convert.ChangeType(0, o.GetType(), null)))
            {
                if (!found.TryGetValue(o.GetType(), out var values)) found[o.GetType()] = values = [];
                // Each number is kept once, so a frequent one is no likelier to be drawn than a
                // rare one.
                if (!values.Contains(o)) values.Add(o);
            }
        }
    }

    static FieldInfo[] Fields(Type type) => type.GetFields(BindingFlags.Instance | BindingFlags.Public);

    /// <summary>Null if nothing of that type can be made.</summary>
    public object? Make(Type type)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner) return Make(inner);
        // This has to come before IsPrimitive, which holds for bool too, as Number needs a
        // MaxValue field and bool has none.
        if (type == typeof(bool)) return random.Next(2) == 0;
        if (type == typeof(string)) return Text();
        if (type.IsEnum) return Pick(Enum.GetValues(type));
        if (type.IsPrimitive) return Number(type);
        if (type == typeof(byte[])) return new byte[random.Next(20)];
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)) return List(type);
        if (typeof(IRecord).IsAssignableFrom(type) && !type.IsAbstract) return Record(type);
        return objects.FindAll(type.IsInstanceOfType) is { Count: > 0 } fitting ? Pick(fitting) : null;
    }

    object Pick(IList from) => from[random.Next(from.Count)]!;

    string Text() => random.Next(8) switch
    {
        0 => "",
        1 => new string('x', random.Next(60)),
        2 => "<b>\0\n",
        3 => "player1",
        _ => "W" + random.Next(100),
    };

    object Number(Type type)
    {
        if (known_.TryGetValue(type, out var values) && random.Next(2) == 0) return Pick(values);
        // Half the draws use a known number if there is one. Of the others, 1 in 12 is the type's
        // maximum, and the rest are 0 to 3 or 0 to 15, which fit even a byte.
        bool isExtreme = random.Next(12) == 0;
        return isExtreme ? type.GetField("MaxValue")!.GetValue(null)! : Convert.ChangeType(random.Next(random.Next(2) == 0 ? 4 : 16), type, null);
    }

    IList List(Type type)
    {
        var list = (IList)Activator.CreateInstance(type)!;
        int count = random.Next(4);
        for (int i = 0; i < count; i++)
            if (Make(type.GetGenericArguments()[0]) is { } element) list.Add(element);
        return list;
    }

    /// <summary>Stays within the wire format's length limits, since exceeding them disconnects the client.</summary>
    IRecord Record(Type type)
    {
        IRecord record;
        // A record that fails is thrown away and a new one drawn, until one can be read back.
        do record = Fill(Records.Create(type));
        while (!RoundTrips(record));
        return record;
    }

    static bool RoundTrips(IRecord record)
    {
        byte[] bytes = record.ToBytes();
        return Records.Create(record.GetType()).deserialize(new RecordReader(bytes, 0, bytes.Length));
    }

    IRecord Fill(IRecord record)
    {
        foreach (var field in Fields(record.GetType()))
            if (!field.IsInitOnly && Make(field.FieldType) is { } value) field.SetValue(record, value);
        return record;
    }
}
