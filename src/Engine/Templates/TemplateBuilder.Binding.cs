/*
 * Both bindings run from deferred_, after the tree is built. Bind goes outward through the scopes
 * to the first component that has the member, and puts the element's object or one of its
 * components there. BindCalls finds a signal on the element itself and adds calls to it; Targets
 * lists the possible receivers, the element's own components first, then those of the enclosing
 * scopes.
 */
namespace Banners.Engine;

/// <summary>Binds field="m_Title" and on-click="Position(2)" to the nearest enclosing component that has such a member.</summary>
partial class TemplateBuilder
{
    void Bind(SceneObject o, Setting field, TemplateInstance use, Scope? scope)
    {
        foreach (string path in field.Text.Split(',', StringSplitOptions.TrimEntries))
        {
            int dot = path.IndexOf('.');
            // 'UI_Chat.m_Title' accepts only a component of the class UI_Chat. Without a dot the
            // index is -1, so the slice from dot + 1 is the whole path.
            var (owner, member) = EnclosingComponents(scope)
                .Where(c => dot < 0 || c.GetType().Name == path[..dot])
                .Select(c => (c, Members.Find(c.GetType(), path[(dot + 1)..]))).FirstOrDefault(x => x.Item2 is not null);
            if (member is null) Report(use, field.At, $"no enclosing component has a field '{path}'.");
            else if (Pick(o, member.Element ?? member.Type) is { } value) member.Put(owner, value);
            else Report(use, field.At, $"'{o.Name}' has no {(member.Element ?? member.Type).Name} for {path}.");
        }
    }

    static IEnumerable<Component> EnclosingComponents(Scope? scope)
    {
        for (; scope is not null; scope = scope.Outer)
            foreach (var c in scope.Object.Components) yield return c;
    }

    void BindCalls(BuiltObject built, Setting s, TemplateInstance use, Scope? scope)
    {
        // Cuts off 'on-', so 'on-click' looks for 'click'.
        if (FindSignal(built, s.Name[3..]) is not { } signal)
        {
            Report(use, s.At, $"no component here has the signal '{s.Name}'.");
            return;
        }
        foreach (string text in s.Text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var call = CallText.Parse(text);
            // The nearest component with a method of this name is chosen before the constants are
            // tried; if they don't fit, the call is reported and no component further out is
            // asked.
            var owner = Targets(built, call.Target, use, scope).FirstOrDefault(c => Methods.Named(c.GetType(), call.Method).Length > 0);
            if (owner == null) Report(use, s.At, $"no enclosing component has a method for '{text}'.");
            else if (call.Constants is null) signal.Add(new SignalCall(owner, call.Method, null));
            else if (call.Arguments(owner.GetType(), world.Assets, missing => Report(use, s.At, missing)) is { } arguments)
                signal.Add(new SignalCall(owner, call.Method, arguments));
            else Report(use, s.At, $"{owner.GetType().Name}.{call.Method} does not take '{call.Constants}'.");
        }
    }

    /// <summary>Any object can be clicked or dragged: if no component has the signal, one that does is added.</summary>
    SignalBase? FindSignal(BuiltObject built, string name)
    {
        foreach (var c in built.Components)
            if (Signal(c) is { } signal) return signal;
        // A component is added only if its class has the signal, so a misspelt name adds nothing.
        return Members.Find(typeof(PointerSignals), name) is not null ? Signal(built.Object.GetOrAdd<PointerSignals>())
            : Members.Find(typeof(DragSignals), name) is not null ? Signal(built.Object.GetOrAdd<DragSignals>()) : null;

        SignalBase? Signal(Component c) => Members.Find(c.GetType(), name)?.Get(c) as SignalBase;
    }

    static IEnumerable<Component> Targets(BuiltObject built, string target, TemplateInstance use, Scope? scope)
    {
        var around = built.Components.Concat(EnclosingComponents(scope));
        if (target == "") return around;
        var named = around.Where(c => c.GetType().Name == target);
        // A target may also be the name of an object in this template; its components come after
        // those found by class name.
        return use.Top != null && use.Top.FindDescendant(target) is { } o ? named.Concat(o.Components) : named;
    }
}
