/*
 * Builds the tree depth first, then runs deferred_ in the order of its entries to connect
 * references, fields and signals. For each element the recursive Build makes the object, from
 * another template or through Make, then applies settings and records, and then builds the
 * children. TemplateInstance carries the arguments and leads back to the element that uses the
 * template; Scope chains the enclosing objects that bindings search. The entries of deferred_ stay
 * after a build, so each file needs a new builder, or the earlier actions would run again.
 */
using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Banners.Engine;

/// <summary>
/// Builds a template's objects. An element names another template, a component (always so for a file's root element of the same name) or a plain Object. Errors
/// are reported with their line, and the faulty piece is skipped.
/// </summary>
sealed partial class TemplateBuilder(World world, Templates templates)
{
    /// <summary>Actions deferred until all objects exist.</summary>
    readonly List<Action> deferred_ = [];

    public SceneObject Build(TemplateFile file)
    {
        var built = Build(file.Root, new(file, new Dictionary<string, string>()), null, null);
        Place(built);
        foreach (var action in deferred_) action();
        return built.Object;
    }

    void Report(TemplateInstance use, XObject at, string problem) =>
        templates.Report($"{use.File.Path}({((IXmlLineInfo)at).LineNumber}): {problem}");

    static void Place(BuiltObject built)
    {
        // An object with neither a rectangle nor placement attributes gets no rectangle.
        if (built.Object.Rect is not null || built.Placement != default) built.Placement.Apply(built.Object.MakeRect());
    }

    BuiltObject Build(XElement element, TemplateInstance use, SceneObject? parent, Scope? scope)
    {
        var attributes = Fill(element, use);
        string name = element.Name.LocalName;
        // A root element with its file's own name must be a component: reading the template again
        // would lead back to this element without end.
        var part = element == use.File.Root && name == use.File.Name ? null : templates.Read(name);
        if (part is not null && use.IsIn(part))
        {
            Report(use, element, $"'{name}' contains itself.");
            part = null;
        }
        BuiltObject built;
        bool isFilled = false;
        if (part is not null)
        {
            // The attributes become the part's arguments. Its root is built with no scope, so
            // fields inside the part don't bind to components of the user, while the instance
            // keeps the user's scope for the slot content.
            var inner = new TemplateInstance(part, attributes.ToDictionary(a => a.Name, a => a.Text), element, use, scope);
            built = Build(part.Root, inner, parent, null);
            isFilled = inner.HasSlot;
            // Parameters of the part are used up by the substitution; the attributes left over are
            // set on its root object like any others.
            attributes.RemoveAll(a => part.Parameters.Contains(a.Name));
        }
        else built = Make(element, use, parent);
        // Must be set before the children are built: FillSlot needs it, and Repeat copies it with
        // the instance.
        if (element == use.File.Root) use.Top = built.Object;

        built = Set(built, attributes, use, scope);
        foreach (var records in element.Elements().Where(IsRecords)) SetRecords(built, records, use);
        // If the part has a slot, FillSlot has already built these children there, and building
        // them here would double them.
        if (!isFilled) BuildChildren(element, use, built.Object, new(built.Object, scope));
        // Deferred, because the user of a part adds its components only after the slot content has been built.
        foreach (var field in attributes.Where(a => a.Name == "field")) deferred_.Add(() => Bind(built.Object, field, use, scope));
        return built;
    }

    /// <summary>An attribute with its value after substitution.</summary>
    readonly record struct Setting(string Name, string Text, XObject At);

    List<Setting> Fill(XElement element, TemplateInstance use)
    {
        var settings = new List<Setting>();
        // An attribute whose substitution gives null is left out, so nothing is set for it.
        foreach (var a in element.Attributes())
            if (templates.Text.Fill(a.Value, use.Arguments, problem => Report(use, a, problem)) is { } text) settings.Add(new(a.Name.LocalName, text, a));
        return settings;
    }

    BuiltObject Make(XElement element, TemplateInstance use, SceneObject? parent)
    {
        string name = element.Name.LocalName;
        var type = templates.Types.Find(name);
        var o = parent == null ? new SceneObject(world, name, true) : new SceneObject(name, parent);
        // A topmost object gets a rectangle even without a UI component, except in files below
        // scenes/.
        if (parent == null && !use.File.Path.StartsWith("scenes/", StringComparison.Ordinal)) o.MakeRect();
        if (type is not null)
        {
            if (type.IsSubclassOf(typeof(UiComponent))) o.MakeRect();
            return new(o, o.Add(type), default);
        }
        if (name != "Object")
        {
            Report(use, element, $"there is no template or component '{name}'.");
            Templates.ShowMissing(o, name);
        }
        return new(o, null, default);
    }

    void BuildChildren(XElement element, TemplateInstance use, SceneObject parent, Scope? scope)
    {
        foreach (var child in element.Elements())
            if (child.Name.LocalName == "Slot") FillSlot(use, parent);
            else if (child.Attribute("times") is { } times) Repeat(child, times, use, parent, scope);
            else if (!IsRecords(child)) Place(Build(child, use, parent, scope));
    }

    /// <summary>Builds the children of the element that uses this template.</summary>
    void FillSlot(TemplateInstance use, SceneObject parent)
    {
        use.HasSlot = true;
        // The children are built with the arguments of the template they are written in, but below
        // this template's parent object. Their fields look at this template's top first, then at
        // the user's scope. A template built on its own has no user, and its slot stays empty.
        if (use is { User: { } user, Outer: { } outer, Top: { } top }) BuildChildren(user, outer, parent, new(top, use.OuterScope));
    }

    /// <summary>Makes an element several times; {n} counts them from 1.</summary>
    void Repeat(XElement element, XAttribute times, TemplateInstance use, SceneObject parent, Scope? scope)
    {
        // The count may itself come from an argument. Zero or less builds nothing, and more than
        // 1000 is refused.
        if (!int.TryParse(templates.Text.Fill(times.Value, use.Arguments, _ => { }), CultureInfo.InvariantCulture, out int count) || count > 1000)
        {
            Report(use, times, $"'{times.Value}' is not a repeat count.");
            return;
        }
        for (int n = 1; n <= count; n++)
        {
            // Each round has its own copy of the arguments, so the others stay visible, while an
            // inner repetition's n hides the outer one.
            var given = new Dictionary<string, string>(use.Arguments) { ["n"] = n.ToString(CultureInfo.InvariantCulture) };
            Place(Build(element, use with { Arguments = given }, parent, scope));
        }
    }
}
