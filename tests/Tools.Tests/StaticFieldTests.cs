using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Banners.Tools;

/// <summary>Several clients and the server share one process, so mutable static fields are forbidden. Per-client singletons belong on Client.Current.</summary>
public class StaticFieldTests
{
    /// <summary>Allowed: the current client of this thread, the numbering of service types, and a cache of immutable saves.</summary>
    static readonly string[] allowed_ = ["Banners.Client.current_", "Banners.Client+Slots.taken_", "Banners.Server.BotSaves.saves_"];

    [Fact]
    public void No_static_field_is_mutable()
    {
        var changeable = Assemblies().SelectMany(a => a.GetTypes())
            .Where(t => !IsGenerated(t))
            .SelectMany(t => t.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(f => !f.IsLiteral && !IsFixed(f))
            .Select(f => $"{f.DeclaringType!.FullName}.{f.Name}")
            .Except(allowed_);
        Assert.Equal([], changeable.Order());
    }

    static IEnumerable<Assembly> Assemblies()
    {
        var files = Directory.GetFiles(AppContext.BaseDirectory, "*.dll").Select(Path.GetFileNameWithoutExtension)
            .Where(n => n!.StartsWith("Banners.") && !n.EndsWith(".Tests") || n is "dev" or "hundred-banners").ToList();
        Assert.True(files.Count > 8);
        return files.Select(n => Assembly.Load(n!));
    }

    /// <summary>Compiler-generated classes only cache delegates.</summary>
    static bool IsGenerated(Type type) => type.IsDefined(typeof(CompilerGeneratedAttribute)) || type.DeclaringType is { } outer && IsGenerated(outer);

    /// <summary>
    /// Read-only, and not a collection that could be filled later, except for per-type caches. Arrays and dictionaries count as constant tables.
    /// </summary>
    static bool IsFixed(FieldInfo field)
    {
        if (!field.IsInitOnly) return false;
        var type = field.FieldType;
        if (type.IsArray || !type.IsGenericType) return !typeof(IList).IsAssignableFrom(type) || type.IsArray;
        var kind = type.GetGenericTypeDefinition();
        return kind != typeof(List<>) && kind != typeof(Stack<>) && kind != typeof(Queue<>) && (kind != typeof(ConcurrentDictionary<,>) || IsAboutTypes(type));
    }

    static bool IsAboutTypes(Type cache) => cache.GetGenericArguments()[0] is var key
        && (key == typeof(Type) || key.IsGenericType && key.GetGenericArguments()[0] == typeof(Type));
}
