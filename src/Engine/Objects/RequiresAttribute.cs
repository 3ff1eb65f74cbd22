using System.Collections.Concurrent;
using System.Reflection;

namespace Banners.Engine;

/// <summary>Declares a required component on the same object; it is added first if missing.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class RequiresAttribute(Type component) : Attribute
{
    static readonly ConcurrentDictionary<Type, Type[]> needs_ = new();

    internal static Type[] Of(Type type) =>
        needs_.GetOrAdd(type, static t => [.. t.GetCustomAttributes<RequiresAttribute>().Select(n => n.Component)]);

    public Type Component => component;
}
