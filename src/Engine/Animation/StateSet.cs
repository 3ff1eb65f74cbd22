/*
 * Parses animation XML into states with tracks, timed calls and transitions, which the Animator
 * reads while it plays. Parse builds the whole set at once; missing text attributes read as empty,
 * but an unreadable length or call time throws with its line number. StateSetKind finds the file
 * for a path and has an empty set as placeholder.
 */
using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Banners.Engine;

/// <summary>
/// The states that an <see cref="Animator"/> plays, from animations/NAME.xml. A state animates parts with tracks, calls methods at given times, and may
/// transition to another state. docs/templates.md describes the format.
/// </summary>
public sealed class StateSet : IAsset
{
    StateSet(string name, State[] states, Transition[] transitions)
    {
        Name = name;
        States = states;
        Transitions = transitions;
    }

    public string Name { get; }

    public IEnumerable<string> Names => States.Select(s => s.Name);

    internal State[] States { get; }

    internal Transition[] Transitions { get; }

    /// <summary>
    /// Case matters, and the first of several states with the same name is found.
    /// </summary>
    internal State? Find(string name) => Array.Find(States, s => s.Name == name);

    public static StateSet Empty(string name) => new(name, [], []);

    public static StateSet Parse(string name, string xml)
    {
        // Number needs the line info for its error message.
        var root = XDocument.Parse(xml, LoadOptions.SetLineInfo).Root!;
        // A file with a single state may have it as the root, which then also holds the
        // transitions.
        IEnumerable<XElement> states = root.Name == "State" ? [root] : root.Elements("State");
        return new(name, [.. states.Select(ParseState)], [.. root.Elements("Go").Select(ParseTransition)]);
    }

    static State ParseState(XElement e)
    {
        // Each attribute of a Part except "at" is a property to animate; without "at", the path is
        // empty and means the animator's own object.
        var tracks = e.Elements("Part").SelectMany(p => p.Attributes().Where(a => a.Name != "at")
            .Select(a => new Track(Text(p, "at"), a.Name.LocalName, a.Value))).ToArray();
        // Sorted because the Animator walks through the calls with one index and stops at the
        // first that is not yet due.
        var calls = e.Elements("Call").Select(c => new StateEvent(Number(c, "at"), CallText.Parse(Text(c, "do")))).OrderBy(c => c.At).ToArray();
        // Without a length, the state lasts until its latest track end or call: tracks ending at
        // 0.5 and 0.8 and a call at 1 give 1. With neither, it is 0.
        float length = e.Attribute("length") is null
            ? tracks.Select(t => t.Length).Concat(calls.Select(c => c.At)).DefaultIfEmpty().Max()
            : Number(e, "length");
        return new(Text(e, "name"), length, e.Attribute("loop")?.Value == "true", e.Attribute("next")?.Value, tracks, calls);
    }

    /// <summary>
    /// A leading "!" asks for false: "!open" becomes parameter "open" with value false. No "from"
    /// leaves null, which matches any state.
    /// </summary>
    static Transition ParseTransition(XElement e) =>
        new(e.Attribute("from")?.Value, Text(e, "to"), Text(e, "when").TrimStart('!'), Text(e, "when") is not ['!', ..]);

    static string Text(XElement e, string name) => e.Attribute(name)?.Value ?? "";

    /// <summary>
    /// A missing attribute fails here too, since its empty text is no number.
    /// </summary>
    static float Number(XElement e, string name) => float.TryParse(Text(e, name), NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
        ? number
        : throw new FormatException($"line {((IXmlLineInfo)e).LineNumber}: {e.Name} needs a number for '{name}'.");
}

sealed record State(string Name, float Length, bool IsLooping, string? Next, Track[] Tracks, StateEvent[] Events);

/// <summary>An animation event: a method called at this time in the state.</summary>
sealed record StateEvent(float At, CallText Do);

/// <summary>A transition from one state, or from any, taken when a parameter has the value.</summary>
sealed record Transition(string? From, string To, string When, bool Value);

sealed class StateSetKind(AssetFiles files) : AssetKind<StateSet>
{
    public override StateSet? Load(string path) => files.Find($"animations/{path}.xml") is { } file ? StateSet.Parse(path, File.ReadAllText(file)) : null;
    public override StateSet Placeholder(string path) => StateSet.Empty(path);
    public override IEnumerable<string> List(string folder) => files.List("animations", ".xml").Select(Path.GetFileNameWithoutExtension)!;
}
