using System.Collections;
using System.Runtime.CompilerServices;

namespace Banners.Engine;

/// <summary>
/// Deep-copies scene objects. Members that a template can set are copied, references inside the subtree are remapped to the copy, and all other state starts
/// fresh. During the copy each object and component points at its clone.
/// The loops are optimized from the start: a window's first opening is over before the runtime would recompile them.
/// </summary>
static class Cloner
{
    /// <summary>Sentinel for values that are not copied.</summary>
    public static readonly object NotCopied = new();

    public static SceneObject Copy(SceneObject source)
    {
        try
        {
            var copy = CopyTree(source, null);
            CopyComponents(source);
            return copy;
        }
        finally
        {
            ClearClones(source);
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static SceneObject CopyTree(SceneObject source, SceneObject? parent)
    {
        var copy = source.ShallowCopy(parent);
        source.Clone = copy;
        var components = source.Components;
        for (int i = 0; i < components.Count; i++) components[i].Clone = copy.Attach(ClonePlan.Of(components[i].GetType()).Make());
        var children = source.Children;
        for (int i = 0; i < children.Count; i++) CopyTree(children[i], copy);
        return copy;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void CopyComponents(SceneObject source)
    {
        var components = source.Components;
        for (int i = 0; i < components.Count; i++) ClonePlan.Of(components[i].GetType()).Copy(components[i], components[i].Clone!);
        var children = source.Children;
        for (int i = 0; i < children.Count; i++) CopyComponents(children[i]);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void ClearClones(SceneObject source)
    {
        source.Clone = null;
        var components = source.Components;
        for (int i = 0; i < components.Count; i++) components[i].Clone = null;
        var children = source.Children;
        for (int i = 0; i < children.Count; i++) ClearClones(children[i]);
    }

    public static EngineObject? CloneOf(EngineObject? o) => o is { Clone: { } clone } ? clone : o;

    public static void CopyCalls(SignalBase from, SignalBase to)
    {
        if (!from.HasCalls) return;
        foreach (var call in from.Calls) to.Add(call with { Target = (Component)CloneOf(call.Target)! });
    }

    /// <summary>The cloned value, or <see cref="NotCopied"/>.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static object? Value(object? value)
    {
        switch (value)
        {
            case null or string or ValueType or IAsset: return value;
            case EngineObject o: return CloneOf(o);
            case Rect rect: return ((SceneObject)CloneOf(rect.Object)!).Rect;
            case Array or IList when value.GetType() is { IsArray: true } or { IsGenericType: true }: return List((IList)value);
        }
        if (!value.GetType().IsDefined(typeof(TemplateAttribute), true)) return NotCopied;
        object copy = Activator.CreateInstance(value.GetType())!;
        ClonePlan.Of(value.GetType()).Copy(value, copy);
        return copy;
    }

    static object List(IList from)
    {
        var type = from.GetType();
        var to = type.IsArray ? Array.CreateInstance(type.GetElementType()!, from.Count) : (IList)Activator.CreateInstance(type)!;
        for (int i = 0; i < from.Count; i++)
        {
            object? element = Value(from[i]);
            if (ReferenceEquals(element, NotCopied)) return NotCopied;
            if (to.IsFixedSize) to[i] = element;
            else to.Add(element);
        }
        return to;
    }
}
