/*
 * Walks two object graphs in step and returns the path of the first difference as a sentence, or
 * null if there is none. Between first makes both models compute their cached values, so that a
 * value read in only one of them does not count, then starts a new walk. The general Find sorts
 * each pair by kind: simple values and records are compared at once, while dictionaries, other
 * sequences and plain objects are taken apart and their contents sent through it again. The field
 * lists are shared by all walks; the set of visited pairs belongs to one.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Banners.Tools;

/// <summary>Finds the first place where two models of a player differ.</summary>
sealed class ModelDiff
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> persistentFields_ = [];

    /// <summary>
    /// Meeting a pair again yields null, which ends cycles and hides nothing, because any
    /// difference found ends the whole search.
    /// </summary>
    readonly HashSet<(object, object)> compared_ = [];

    public static string? Between(PlayerState a, PlayerState b)
    {
        FillCaches(a);
        FillCaches(b);
        return new ModelDiff().Find(a, b, "player");
    }

    /// <summary>Makes a model compute its lazily cached values.</summary>
    static void FillCaches(PlayerState player) => _ = (player.RefreshOnLegionHeros(), player.heroPiece, player.heroStates.L.Count(h => h.Value.InBattleArray));

    string? Find(object? a, object? b, string path)
    {
        if (ReferenceEquals(a, b)) return null;
        if (a is null || b is null || a.GetType() != b.GetType()) return Describe(a, b, path);
        var type = a.GetType();
        if (type.IsPrimitive || type.IsEnum || a is string or DateTime or TimeSpan) return a.Equals(b) ? null : Describe(a, b, path);
        if (a is IRecord record) return Same(record, (IRecord)b) ? null : Describe(a, b, path);
        if (type.IsClass && !compared_.Add((a, b))) return null;
        if (a is IDictionary map) return Find(map, (IDictionary)b, path);
        // Has to follow the dictionary test, since a dictionary is enumerable too. Here order
        // counts: 1, 2 differs from 2, 1.
        if (a is IEnumerable list) return Find([.. list.Cast<object?>()], [.. ((IEnumerable)b).Cast<object?>()], path);
        foreach (var field in persistentFields_.GetOrAdd(type, static t => [.. StateGraph.Fields(t).Where(f => !IsTransient(f))]))
            if (Find(field.GetValue(a), field.GetValue(b), $"{path}.{Name(field.Name)}") is { } found) return found;
        return null;
    }

    string? Find(IDictionary a, IDictionary b, string path)
    {
        // With equal counts, finding each key of a in b proves that the key sets match, so b needs
        // no pass of its own.
        if (a.Count != b.Count) return $"{path} has {a.Count} entries, a rebuilt model has {b.Count}.";
        foreach (object key in a.Keys)
            if (!b.Contains(key)) return $"{path} has {key}, a rebuilt model does not.";
            else if (Find(a[key], b[key], $"{path}[{key}]") is { } found) return found;
        return null;
    }

    string? Find(List<object?> a, List<object?> b, string path)
    {
        if (a.Count != b.Count) return $"{path} has {a.Count} entries, a rebuilt model has {b.Count}.";
        for (int i = 0; i < a.Count; i++)
            if (Find(a[i], b[i], $"{path}[{i}]") is { } found) return found;
        return null;
    }

    /// <summary>
    /// An attribute on an auto-property does not mark its backing field, so the property is looked
    /// up as well.
    /// </summary>
    static bool IsTransient(FieldInfo f) => f.IsDefined(typeof(TransientAttribute))
        || f.DeclaringType!.GetProperty(Name(f.Name), BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            ?.IsDefined(typeof(TransientAttribute)) is true;

    /// <summary>The property name for a compiler-generated backing field.</summary>
    static string Name(string field) => field.StartsWith('<') ? field[1..field.IndexOf('>', StringComparison.Ordinal)] : field;

    static string Describe(object? a, object? b, string path) => $"{path} is {Text(a)}, afresh {Text(b)}.";

    static string Text(object? value) => value switch
    {
        null => "null",
        IRecord record => $"{record.GetType().Name} {Convert.ToHexString(record.ToBytes())}",
        _ => Convert.ToString(value, CultureInfo.InvariantCulture)!,
    };

    public static bool Same(IRecord a, IRecord b) => a.ToBytes().AsSpan().SequenceEqual(b.ToBytes());
}
