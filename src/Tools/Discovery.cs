using System.Reflection;

namespace Banners.Tools;

/// <summary>Discovers commands, screenshots, benchmarks and the like by reflection.</summary>
static class Discovery
{
    /// <summary>One instance of each class of the type that has a parameterless constructor.</summary>
    public static IEnumerable<T> All<T>() => typeof(Discovery).Assembly.GetTypes()
        .Where(t => t is { IsAbstract: false, IsInterface: false } && typeof(T).IsAssignableFrom(t) && t.GetConstructor([]) is not null)
        .Select(t => (T)Activator.CreateInstance(t)!);

    /// <summary>All static methods that carry the attribute, in the order of their names.</summary>
    public static IEnumerable<(T Mark, MethodInfo Method)> MethodsWith<T>() where T : Attribute => Server.Handlers.Marked<T>(typeof(Discovery).Assembly);
}
