/*
 * Copies a scene object with its subtree in two passes: the first builds the tree of empty
 * counterparts and links each source to its own through Twin, the second fills in the components'
 * values. Value decides for one value whether it is shared, remapped through those links, rebuilt
 * or left out as Fresh. The links are state on the source objects, so remapping works only between
 * the first pass and Forget.
 */
using System.Collections;
using System.Reflection;

namespace Banners.Engine;

/// <summary>
/// Deep-copies scene objects. Members that a template can set are copied, references inside the subtree are remapped to the copy, and all other state starts
/// fresh. During the copy each object and component points at its clone (Twin).
/// </summary>
static class Copying
{
    /// <summary>Sentinel for values that are not copied.</summary>
    public static readonly object Fresh = new();

    public static SceneObject Copy(SceneObject source)
    {
        try
        {
            // Every twin must exist before values are copied, since a component in the first child
            // may refer to one in the second.
            var copy = CopyTree(source, null);
            CopyComponents(source);
            return copy;
        }
        finally
        {
            // Runs after a failure too; a link left behind would make a later copy point into this
            // one.
            Forget(source);
        }
    }

    static SceneObject CopyTree(SceneObject source, SceneObject? parent)
    {
        var copy = source.CopyAlone(parent);
        source.Twin = copy;
        var components = source.Components;
        for (int i = 0; i < components.Count; i++) components[i].Twin = copy.Attach(CopyPlan.Of(components[i].GetType()).Make());
        var children = source.Children;
        for (int i = 0; i < children.Count; i++) CopyTree(children[i], copy);
        return copy;
    }

    static void CopyComponents(SceneObject source)
    {
        var components = source.Components;
        for (int i = 0; i < components.Count; i++) CopyPlan.Of(components[i].GetType()).Copy(components[i], components[i].Twin!);
        var children = source.Children;
        for (int i = 0; i < children.Count; i++) CopyComponents(children[i]);
    }

    static void Forget(SceneObject source)
    {
        source.Twin = null;
        foreach (var c in source.Components) c.Twin = null;
        foreach (var child in source.Children) Forget(child);
    }

    /// <summary>
    /// An object outside the copied subtree has no twin and is returned itself, so original and
    /// copy share it.
    /// </summary>
    public static EngineObject? TwinOf(EngineObject? o) => o is { Twin: { } twin } ? twin : o;

    public static void CopyCalls(SignalBase from, SignalBase to)
    {
        if (!from.HasCalls) return;
        foreach (var call in from.Calls) to.Add(call with { Target = (Component)TwinOf(call.Target)! });
    }

    /// <summary>The value as the copy has it, or <see cref="Fresh"/>.</summary>
    public static object? Value(object? value)
    {
        switch (value)
        {
            case null or string or ValueType or IAsset: return value;
            case EngineObject o: return TwinOf(o);
            case Rect rect: return ((SceneObject)TwinOf(rect.Object)!).Rect;
            case Array or IList when value.GetType() is { IsArray: true } or { IsGenericType: true }: return List((IList)value);
        }
        // Fresh rather than null, because null is a value that is copied.
        if (!value.GetType().IsDefined(typeof(TemplateAttribute), true)) return Fresh;
        // Needs a public constructor without parameters.
        object copy = Activator.CreateInstance(value.GetType())!;
        CopyPlan.Of(value.GetType()).Copy(value, copy);
        return copy;
    }

    /// <summary>
    /// With A inside the subtree and B outside, [A, B] becomes [twin of A, B] in a new collection
    /// of the same type.
    /// </summary>
    static object List(IList from)
    {
        var type = from.GetType();
        var to = type.IsArray ? Array.CreateInstance(type.GetElementType()!, from.Count) : (IList)Activator.CreateInstance(type)!;
        for (int i = 0; i < from.Count; i++)
        {
            object? element = Value(from[i]);
            // One element that can't be copied drops the whole list, so no partial list results.
            if (ReferenceEquals(element, Fresh)) return Fresh;
            if (to.IsFixedSize) to[i] = element;
            else to.Add(element);
        }
        return to;
    }
}
