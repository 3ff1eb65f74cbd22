/*
 * Maps simple class names to component classes that aren't abstract and have a public constructor
 * without parameters; of two with the same name, the first added stays.
 */
using System.Reflection;

namespace Banners.Engine;

/// <summary>The component classes that templates may name.</summary>
sealed class ComponentTypes
{
    readonly Dictionary<string, Type> types_ = [];

    public void Add(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
            if (!type.IsAbstract && type.IsSubclassOf(typeof(Component)) && type.GetConstructor([]) is not null) types_.TryAdd(type.Name, type);
    }

    public Type? Find(string name) => types_.GetValueOrDefault(name);
}
