using System.Xml.Linq;

namespace Banners.Engine;

/// <summary>The enclosing objects of an element that come from the same file; fields and methods are looked up on them.</summary>
sealed record Scope(SceneObject Object, Scope? Outer);

/// <summary>One instantiation of a template: its arguments, its user and its slot content.</summary>
sealed record TemplateInstance(TemplateFile File, IReadOnlyDictionary<string, string> Arguments,
    XElement? User = null, TemplateInstance? Outer = null, Scope? OuterScope = null)
{
    /// <summary>The template's top object.</summary>
    public SceneObject? Top { get; set; }

    public bool HasSlot { get; set; }

    public bool IsIn(TemplateFile file) => File == file || Outer is not null && Outer.IsIn(file);
}

/// <summary>An object that an element has made, before it is placed.</summary>
readonly record struct BuiltObject(SceneObject Object, Component? Main, Placement Placement)
{
    /// <summary>The components in the order in which attributes look for their member.</summary>
    public IEnumerable<Component> Components
    {
        get
        {
            if (Main != null) yield return Main;
            foreach (var c in Object.Components)
                if (!ReferenceEquals(c, Main)) yield return c;
        }
    }
}
