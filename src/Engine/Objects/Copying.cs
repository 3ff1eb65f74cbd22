using System.Collections;
using System.Reflection;

namespace Banners.Engine;

/// <summary>
/// Copies scene objects with all below them. What a template can set goes over as it is now, references between the
/// copied objects lead into the copy, and all other state starts fresh.
/// </summary>
static class Copying
{
    public static SceneObject Copy(SceneObject source)
    {
        var twins = new Dictionary<EngineObject, EngineObject>();
        var copy = CopyTree(source, null, twins);
        foreach (var (from, to) in twins)
            if (from is Component) CopyFields(from, to, twins);
        return copy;
    }

    static SceneObject CopyTree(SceneObject source, SceneObject? parent, Dictionary<EngineObject, EngineObject> twins)
    {
        var copy = source.CopyAlone(parent);
        twins[source] = copy;
        foreach (var c in source.Components) twins[c] = copy.AddNew(c.GetType());
        foreach (var child in source.Children) CopyTree(child, copy, twins);
        return copy;
    }

    static void CopyFields(object from, object to, Dictionary<EngineObject, EngineObject> twins)
    {
        var plan = CopyPlan.Of(from.GetType());
        plan.CopyPlain(from, to);
        foreach (var field in plan.Others)
        {
            var value = field.GetValue(from);
            if (value is SignalBase signal) CopyCalls(signal, (SignalBase)field.GetValue(to)!, twins);
            else if (TryCopyValue(value, twins, out var copied)) field.SetValue(to, copied);
        }
    }

    static void CopyCalls(SignalBase from, SignalBase to, Dictionary<EngineObject, EngineObject> twins)
    {
        foreach (var call in from.Calls) to.Add(call with { Target = (Component)Twin(call.Target, twins) });
    }

    static EngineObject Twin(EngineObject o, Dictionary<EngineObject, EngineObject> twins) => twins.GetValueOrDefault(o, o);

    static bool TryCopyValue(object? value, Dictionary<EngineObject, EngineObject> twins, out object? copied)
    {
        copied = value;
        switch (value)
        {
            case null or string or ValueType or IAsset:
                return true;
            case EngineObject o:
                copied = Twin(o, twins);
                return true;
            case Rect rect:
                copied = ((SceneObject)Twin(rect.Object, twins)).Rect;
                return true;
            case Array or IList when value.GetType() is { IsArray: true } or { IsGenericType: true }:
                var list = (IList)value;
                var copies = value is Array a ? Array.CreateInstance(a.GetType().GetElementType()!, a.Length) : (IList)Activator.CreateInstance(value.GetType())!;
                for (int i = 0; i < list.Count; i++)
                {
                    if (!TryCopyValue(list[i], twins, out var element)) return false;
                    if (copies.IsFixedSize) copies[i] = element;
                    else copies.Add(element);
                }
                copied = copies;
                return true;
            default:
                if (!value.GetType().IsDefined(typeof(TemplateAttribute))) return false;
                copied = Activator.CreateInstance(value.GetType())!;
                CopyFields(value, copied, twins);
                return true;
        }
    }
}
