using System.Reflection;

namespace Banners.Tools;

/// <summary>Commands, pictures, benchmarks and the like join in by being there.</summary>
static class Kinds
{
    /// <summary>One of each class of a kind that can be made without anything.</summary>
    public static IEnumerable<T> All<T>() => typeof(Kinds).Assembly.GetTypes()
        .Where(t => t is { IsAbstract: false, IsInterface: false } && typeof(T).IsAssignableFrom(t) && t.GetConstructor([]) is not null)
        .Select(t => (T)Activator.CreateInstance(t)!);

    /// <summary>All static methods that carry the attribute, in the order of their names.</summary>
    public static IEnumerable<(T Mark, MethodInfo Method)> Marked<T>() where T : Attribute => Server.Handlers.Marked<T>(typeof(Kinds).Assembly);
}
