using System.Collections.Concurrent;
using System.Reflection;

namespace Banners.Engine;

/// <summary>Reflection lookup of methods by name, for templates, messages, animation events and the game's own calls by name.</summary>
public static class Methods
{
    const BindingFlags InstanceMembers = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly ConcurrentDictionary<(Type, string), MethodInfo[]> named_ = new();
    static readonly ConcurrentDictionary<(Type, Type), string[]> marked_ = new();

    /// <summary>
    /// All methods of the name in the order of their declaration: the class's own ones of every kind, and what objects
    /// inherit unless it is private to a base class.
    /// </summary>
    public static MethodInfo[] Named(Type type, string name) =>
        named_.GetOrAdd((type, name), static key => [.. key.Item1.GetMethods(InstanceMembers).Where(m => m.Name == key.Item2 && !m.ContainsGenericParameters)]);

    /// <summary>The names of the methods that carry an attribute.</summary>
    internal static string[] WithAttribute(Type type, Type attribute) =>
        marked_.GetOrAdd((type, attribute),
            static key => [.. key.Item1.GetMethods(InstanceMembers).Where(m => m.IsDefined(key.Item2, true)).Select(m => m.Name)]);

    /// <summary> Calls the first method of the name that takes the arguments; one without parameters takes any. Failures go to the caller. </summary>
    /// <returns>False if no method fits.</returns>
    public static bool Call(object target, string name, params ReadOnlySpan<object?> arguments)
    {
        foreach (var method in Named(target.GetType(), name))
        {
            if (MatchArguments(method.GetParameters(), arguments) is not { } fitted) continue;
            Run(method, target, fitted);
            return true;
        }
        return false;
    }

    /// <summary>Invokes the method; its exceptions propagate unwrapped.</summary>
    public static object? Run(MethodInfo method, object? target, object?[] arguments) =>
        method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);

    static object?[]? MatchArguments(ParameterInfo[] parameters, ReadOnlySpan<object?> given)
    {
        if (parameters.Length == 0) return [];
        if (given.Length > parameters.Length) return null;
        var fitted = new object?[parameters.Length];
        for (int i = 0; i < parameters.Length; i++)
        {
            var type = parameters[i].ParameterType;
            if (i >= given.Length)
            {
                if (!parameters[i].HasDefaultValue) return null;
                fitted[i] = parameters[i].DefaultValue;
            }
            else if (given[i] is null ? !type.IsValueType : type.IsInstanceOfType(given[i])) fitted[i] = given[i];
            else if (type.IsPrimitive && given[i] is IConvertible number and not string) fitted[i] = Convert.ChangeType(number, type, null);
            else return null;
        }
        return fitted;
    }
}
