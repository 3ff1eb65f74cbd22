/*
 * Applies an element's attributes and record elements to the object built for it. Set tries each
 * setting as a placement, then as a property of the object, then as a signal, and last as a member
 * of a component. SetRecords and PutRecords fill members from nested elements. Plain values are
 * converted and stored at once through SetValue, while object references and signal calls wait in
 * deferred_, because their targets may not exist yet.
 */
using System.Xml.Linq;

namespace Banners.Engine;

/// <summary>Attributes, and elements such as &lt;UI_Chat.Tabs&gt; for what attributes can't hold.</summary>
partial class TemplateBuilder
{
    BuiltObject Set(BuiltObject built, List<Setting> settings, TemplateInstance use, Scope? scope)
    {
        // Components are added before any other setting is read, so the order of the attributes
        // doesn't matter: a member may be set to the left of the 'component' that brings it.
        foreach (var s in settings.Where(s => s.Name == "component"))
            foreach (string name in s.Text.Split(',', StringSplitOptions.TrimEntries)) AddComponent(built.Object, name, use, s.At);
        var placement = default(Placement);
        // The try is inside the loop, so a malformed value costs only its own setting.
        foreach (var s in settings)
            try
            {
                // TryRead returns the placement unchanged for a name it doesn't know, so the
                // variable collects values over the whole loop. The three names at the end are
                // skipped here because 'component' is handled above, 'field' in Build and 'times'
                // in BuildChildren.
                if (placement.TryRead(s.Name, s.Text, out placement) || SetObject(built.Object, s) || s.Name is "component" or "field" or "times") continue;
                if (s.Name.StartsWith("on-", StringComparison.Ordinal)) deferred_.Add(() => BindCalls(built, s, use, scope));
                else SetMember(built, s, use);
            }
            catch (FormatException e)
            {
                Report(use, s.At, $"{s.Name}: {e.Message}");
            }
        // What the user of a part writes goes over what the part's root has. If the root has
        // left="10" width="100" and the user writes width="50", the result is left 10 and width
        // 50.
        return built with { Placement = placement.Over(built.Placement) };
    }

    bool SetObject(SceneObject o, Setting s)
    {
        switch (s.Name)
        {
            case "name": o.Name = s.Text; return true;
            case "active": o.IsActive = Read<bool>(s.Text); return true;
            case "layer": o.Layer = world.Layers[s.Text]; return true;
            case "position": o.LocalPosition = Read<Vector3>(s.Text); return true;
            case "angles": o.LocalAngles = Read<Vector3>(s.Text); return true;
            case "turn": o.LocalAngles = new(0, 0, Read<float>(s.Text)); return true;
            // A single number scales all axes alike.
            case "scale": o.LocalScale = s.Text.Contains(' ') ? Read<Vector3>(s.Text) : new(Read<float>(s.Text)); return true;
            case "pivot": o.MakeRect().Pivot = Read<Vector2>(s.Text); return true;
            default: return false;
        }
    }

    T Read<T>(string text) => (T)TextValues.Read(typeof(T), text, world.Assets, templates.Report)!;

    Component? AddComponent(SceneObject o, string name, TemplateInstance use, XObject at)
    {
        // A component of this class or a subclass that is already there is reused, so naming it
        // again, or setting 'UI_Chat.title', adds no second one.
        if (templates.Types.Find(name) is { } type) return o.Components.FirstOrDefault(type.IsInstanceOfType) is { } found ? found : o.Add(type);
        Report(use, at, $"there is no component '{name}'.");
        return null;
    }

    /// <summary>
    /// Without a dot, the first component that has the member gets the value and the others are
    /// left alone. 'Rect.' addresses the rectangle, and any other prefix a component, which is
    /// added if it is missing.
    /// </summary>
    void SetMember(BuiltObject built, Setting s, TemplateInstance use)
    {
        int dot = s.Name.IndexOf('.');
        IEnumerable<object?> owners = dot < 0 ? built.Components
            : s.Name[..dot] == nameof(SceneObject.Rect) ? [built.Object.MakeRect()] : [AddComponent(built.Object, s.Name[..dot], use, s.At)];
        foreach (object? owner in owners)
            if (owner is not null && Members.Find(owner.GetType(), s.Name[(dot + 1)..]) is { } member)
            {
                SetValue(owner, member, s, built.Object, use);
                return;
            }
        // If the only owner is null, AddComponent has already reported the unknown class, and a
        // second report would repeat it.
        if (dot < 0 || owners.First() is not null)
            Report(use, s.At, $"{string.Join(", ", owners.Select(o => o!.GetType().Name).DefaultIfEmpty("Object"))} has no '{s.Name[(dot + 1)..]}'.");
    }

    void SetValue(object owner, Member member, Setting s, SceneObject near, TemplateInstance use)
    {
        var type = member.Element ?? member.Type;
        // Only a list or array is split at commas: '1, 2' is put as 1 and then 2, after whatever
        // the member holds already. For a single value the commas stay in the text.
        foreach (string text in member.Element is null ? [s.Text] : s.Text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            if (IsReference(type)) deferred_.Add(() => ResolveReference(owner, member, type, text, near, use, s.At));
            else member.Put(owner, TextValues.Read(type, text, world.Assets, missing => Report(use, s.At, missing)));
    }

    /// <summary>
    /// An interface counts as a reference too, unless it is a kind of IAsset; those are read from
    /// the text at once.
    /// </summary>
    static bool IsReference(Type type) =>
        typeof(EngineObject).IsAssignableFrom(type) || type == typeof(Rect) || type.IsInterface && !typeof(IAsset).IsAssignableFrom(type);

    /// <summary>
    /// Resolves an object reference: below the element, elsewhere in the same template, or another template. The name of the root element always means the top
    /// object, even where the template is used under another name.
    /// </summary>
    void ResolveReference(object owner, Member member, Type type, string name, SceneObject near, TemplateInstance use, XObject at)
    {
        // The search widens step by step and the first hit counts, so an object below the element
        // hides one of the same name elsewhere in the template.
        var target = near.FindDescendant(name);
        if (target == null && use.Top != null) target = name == use.File.Root.Name.LocalName ? use.Top : use.Top.FindDescendant(name);
        if (target == null) target = templates.Find(name);
        if (target == null) Report(use, at, $"there is no object or template '{name}'.");
        else if (Pick(target, type) is { } value) member.Put(owner, value);
        else Report(use, at, $"'{name}' has no {type.Name}.");
    }

    /// <summary>The object itself, its rectangle, or its component of the kind; a part may have it further inside.</summary>
    static object? Pick(SceneObject o, Type type) =>
        type == typeof(SceneObject) ? o
        : type == typeof(Rect) ? o.Rect
        : o.GetAllInChildren<Component>(hidden: true).Find(type.IsInstanceOfType);

    /// <summary>
    /// The dot tells a member to be filled from a child to be built: BuildChildren passes over
    /// these elements, and Build gives them to SetRecords.
    /// </summary>
    static bool IsRecords(XElement element) => element.Name.LocalName.Contains('.');

    void SetRecords(BuiltObject built, XElement element, TemplateInstance use)
    {
        var (component, name) = element.Name.LocalName.Split('.', 2) is [var c, var n] ? (c, n) : ("", "");
        if (AddComponent(built.Object, component, use, element) is not { } owner) return;
        if (Members.Find(owner.GetType(), name) is { } member) PutRecords(owner, member, element, built.Object, use);
        else Report(use, element, $"{component} has no '{name}'.");
    }

    /// <summary>Each element inside is one record; its attributes and elements are the record's members.</summary>
    void PutRecords(object owner, Member member, XElement element, SceneObject near, TemplateInstance use)
    {
        var type = member.Element ?? member.Type;
        // Records are made without arguments, so strings and numbers, which have no such
        // constructor, are refused, as are references.
        if (type.GetConstructor([]) is null || IsReference(type))
        {
            Report(use, element, $"{member.Name} holds no records.");
            return;
        }
        foreach (var item in element.Elements())
        {
            object record = Activator.CreateInstance(type)!;
            foreach (var s in Fill(item, use))
                if (Members.Find(type, s.Name) is not { } field) Report(use, s.At, $"{type.Name} has no '{s.Name}'.");
                else
                    try
                    {
                        SetValue(record, field, s, near, use);
                    }
                    catch (FormatException e)
                    {
                        Report(use, s.At, $"{s.Name}: {e.Message}");
                    }
            // Goes down one level: the inner element names a member of this record, and the
            // elements inside it are that member's records.
            foreach (var inner in item.Elements())
                if (Members.Find(type, inner.Name.LocalName) is { } field) PutRecords(record, field, inner, near, use);
                else Report(use, inner, $"{type.Name} has no '{inner.Name.LocalName}'.");
            // A list gets one record for each element. A member that is no list keeps the last
            // one, as each Put replaces the value before.
            member.Put(owner, record);
        }
    }
}
