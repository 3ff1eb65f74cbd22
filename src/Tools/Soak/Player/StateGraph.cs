using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Banners.Tools;

/// <summary>Walks a player's model by its fields, whatever classes it is made of.</summary>
static class StateGraph
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> fields_ = [];

    /// <summary>All instance fields, including inherited ones, except those that are not player state.</summary>
    public static FieldInfo[] Fields(Type type) => fields_.GetOrAdd(type, t =>
    [
        .. BaseTypes(t).SelectMany(c => c.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(f => !IsExternal(f.FieldType)),
    ]);

    static IEnumerable<Type> BaseTypes(Type type)
    {
        for (var t = type; t is { } && t != typeof(object); t = t.BaseType) yield return t;
    }

    /// <summary>Table rows, delegates and the managers are not player state.</summary>
    static bool IsExternal(Type type) =>
        typeof(Delegate).IsAssignableFrom(type) || typeof(StaticTables).IsAssignableFrom(type) || IsRow(type) || typeof(IGameUi).IsAssignableFrom(type);

    static bool IsRow(Type type) => typeof(IRecord).IsAssignableFrom(type) && type.Name.StartsWith("g_", StringComparison.Ordinal);

    public static bool IsState(Type type) =>
        type is { IsClass: true, Namespace: nameof(Banners) } && !typeof(IRecord).IsAssignableFrom(type) && !IsExternal(type);

    /// <summary>The player and every state object that belongs to him.</summary>
    public static List<object> Objects(PlayerState player)
    {
        HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
        List<object> found = [];
        visit(player);
        return found;

        void visit(object? o)
        {
            if (o is null or string || o.GetType() is var type && (type.IsPrimitive || type.IsEnum || IsExternal(type))) return;
            if (o is IRecord || type.IsClass && !seen.Add(o)) return;
            if (o is IDictionary map) foreach (var value in map.Values) visit(value);
            else if (o is IEnumerable list) foreach (var element in list) visit(element);
            else
            {
                if (IsState(type)) found.Add(o);
                foreach (var field in Fields(type)) visit(field.GetValue(o));
            }
        }
    }
}
