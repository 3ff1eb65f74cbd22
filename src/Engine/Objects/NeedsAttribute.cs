using System.Collections.Concurrent;
using System.Reflection;

namespace Banners.Engine;

/// <summary>The component works with another one on the same object, which is added before it where it is missing.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class NeedsAttribute(Type component) : Attribute
{
    static readonly ConcurrentDictionary<Type, Type[]> needs_ = new();

    internal static Type[] Of(Type type) =>
        needs_.GetOrAdd(type, static t => [.. t.GetCustomAttributes<NeedsAttribute>().Select(n => n.Component)]);

    public Type Component => component;
}
