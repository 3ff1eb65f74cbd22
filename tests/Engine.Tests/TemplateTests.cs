/*
 * Checks how XML templates become scene objects, with components made for the purpose. Each test
 * writes files into a folder of its own: windows/ holds what is asked for by name, parts/ what
 * other templates use as elements. World.Templates.Get returns the built template itself and New
 * an independent copy, so tests read structure from the first and change only the second. Problems
 * are expected in the log, or in the result of TemplateCheck.Run, and must not stop the rest from
 * being built.
 */
namespace Banners.Engine.Tests;

/// <summary>Components that the templates of these tests use.</summary>
[Requires(typeof(Text))]
public sealed class Tag : Component;

/// <summary>
/// Templates set the property and the fields alike; an attribute such as font-size finds FontSize.
/// </summary>
public class Label : Component
{
    public string Text { get; set; } = "";
    public float FontSize = 18;
    public Color Color = Color.White;
}

/// <summary>
/// One signal without and one with a value, so that on-click and on-change cover handlers with
/// written arguments and with the raised one.
/// </summary>
public sealed class Knob : Component
{
    public Signal Click { get; } = new();
    public Signal<bool> Change { get; } = new();
}

/// <summary>
/// The target of the templates' bindings. Its methods write to Log, which shows what was called, in
/// which order and on which copy.
/// </summary>
public sealed class UI_Sample : Component
{
    /// <summary>
    /// Not a component but a plain record, written as an element inside UI_Sample.Tabs.
    /// </summary>
    [Template]
    public sealed class Tab
    {
        public string Title = "";
        public SceneObject? Page;
        public List<int> Numbers = [];
    }

    /// <summary>
    /// Not nullable, so TemplateCheck reports it when nothing is bound to it. The nullable fields
    /// below may stay empty.
    /// </summary>
    public Label m_Title = null!;
    public Label? m_Hint;
    public List<Knob> m_Knobs = [];
    public SceneObject? m_Row;
    public Tab[] Tabs = [];
    public Curve? Swing;
    public readonly List<string> Log = [];

    public void Position(int n) => Log.Add($"position {n}");
    public void Turned(bool isOn) => Log.Add($"turned {isOn}");
    /// <summary>
    /// Private and with a default, yet a template may call it as Close('bye').
    /// </summary>
    void Close(string why = "none") => Log.Add("close " + why);
}

public sealed class TemplateTests : TestWorld
{
    readonly string folder_ = Directory.CreateTempSubdirectory("banners-test-").FullName;

    public TemplateTests()
    {
        World.Assets.Files.Add(folder_);
        World.Templates.Use(typeof(Label).Assembly);
        // Defines the value that templates refer to as $ink.
        Write("parts/Shared", "<Shared ink='#102030' />");
    }

    public override void Dispose()
    {
        Directory.Delete(folder_, true);
        base.Dispose();
    }

    void Write(string path, string xml)
    {
        string file = Path.Combine(folder_, path + ".xml");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, xml);
    }

    /// <summary>
    /// {title} is filled by the attribute of the element that uses the part, and {size|30} falls
    /// back to 30 without one. The user's child elements go where Slot stands.
    /// </summary>
    const string Frame = """
        <Object size="400 300">
          <Label name="Title" text="{title}" font-size="{size|30}" color="$ink" />
          <Object name="Inside" stretch="10 20"><Slot /></Object>
        </Object>
        """;

    /// <summary>
    /// times="3" repeats the Knob with n from 1 to 3, and each repetition adds itself to the list
    /// m_Knobs. The field attributes reach UI_Sample even from within Frame.
    /// </summary>
    const string Window = """
        <UI_Sample swing="OutBack" tabs="">
          <Frame name="Frame" title="Rules" width="500">
            <Label name="&lt;ForceGuide&gt;Text" field="m_Title" text="first" active="false" />
            <Knob name="{n}" enabled="false" times="3" field="m_Knobs" at="{n} 5" on-click="Position({n}); Close('bye')" on-change="Turned" />
          </Frame>
          <Object name="Row" field="m_Row" component="Label" Label.text="row" />
          <UI_Sample.Tabs>
            <Tab title="a" page="Row" numbers="1, 2" />
            <Tab title="b" />
          </UI_Sample.Tabs>
        </UI_Sample>
        """;

    [Fact]
    public void A_window_binds_its_fields_events_records_and_parts_and_copies_are_independent()
    {
        Write("parts/Frame", Frame);
        // Without the empty attribute, Tabs is filled by the child elements alone.
        Write("windows/UI_Sample", Window.Replace(" tabs=\"\"", ""));
        var template = World.Templates.Get("UI_Sample").Get<UI_Sample>()!;
        var sample = World.Templates.New("UI_Sample").Get<UI_Sample>()!;
        Assert.Empty(Logged);
        Assert.NotSame(template, sample);
        Assert.Equal(("<ForceGuide>Text", "first", false), (sample.m_Title.Name, sample.m_Title.Text, sample.m_Title.Object.IsActive));
        // The label was written directly in Frame but stands where Frame has its Slot.
        Assert.Equal("Inside", sample.m_Title.Object.Parent!.Name);
        var title = sample.Object.Child("Frame/Title")!.Get<Label>()!;
        Assert.Equal(("Rules", 30, Color.Hex("#102030")), (title.Text, title.FontSize, title.Color));
        Assert.Equal(["1", "2", "3"], sample.m_Knobs.Select(k => k.Name));
        Assert.DoesNotContain(sample.m_Knobs, k => k.IsEnabled);
        // The page is found by its name within the window, and in the copy it refers to the copy's
        // own row.
        Assert.Equal(("a", sample.m_Row, "b", null), (sample.Tabs[0].Title, sample.Tabs[0].Page, sample.Tabs[1].Title, sample.Tabs[1].Page));
        Assert.Equal([1, 2], sample.Tabs[0].Numbers);
        Assert.Equal(("row", "OutBack"), (sample.m_Row!.Get<Label>()!.Text, sample.Swing!.Name));

        // The second knob has n = 2. Its handlers must run on the copy, in the written order, and
        // leave the template's log empty.
        sample.m_Knobs[1].Click.Raise();
        sample.m_Knobs[1].Change.Raise(true);
        Assert.Equal(["position 2", "close bye", "turned True"], sample.Log);
        Assert.Empty(template.Log);
    }

    [Fact]
    public void A_part_that_its_user_renames_still_refers_to_itself()
    {
        // The part refers to its own root by name. That must hold after its user has named it left
        // or right, and each copy must find itself and not its neighbour. The attributes title and
        // row stand for m_Title and m_Row.
        Write("parts/Plate", "<UI_Sample component='Label' title='UI_Sample' row='UI_Sample' />");
        Write("windows/W", "<Object><Plate name='left' /><Plate name='right' /></Object>");
        var plates = World.Templates.New("W").GetAllInChildren<UI_Sample>();
        Assert.Equal(["left", "right"], plates.Select(plate => plate.m_Row!.Name));
        Assert.All(plates, plate => Assert.Same(plate.Object.Get<Label>(), plate.m_Title));
        Assert.Empty(Logged);
    }

    [Fact]
    public void A_component_adds_its_required_components()
    {
        // Tag has no value or wrap of its own; both go to the Text that it requires and that is
        // added with it.
        Write("windows/W", "<Tag value='x' wrap='true' />");
        Assert.Equal((2, "x"), (World.Templates.Get("W").Components.Count, World.Templates.New("W").Get<Text>()!.Value));
        Assert.Empty(Logged);
    }

    /// <summary>
    /// Only x is compared. With the pivot in the middle, left 10 and right 30 take 40 off the
    /// parent's width and shift the centre by (10 - 30) / 2 = -10. Left 10 and width 50 put it at
    /// 10 + 25 = 35. With the pivot at 0, the position is the left edge itself, 8. Without settings
    /// the element fills its parent.
    /// </summary>
    [Theory]
    [InlineData("size='40 20' at='5 6'", 0.5f, 0.5f, 40, 5)]
    [InlineData("left='10' right='30'", 0, 1, -40, -10)]
    [InlineData("left='10' width='50'", 0, 0, 50, 35)]
    [InlineData("right='10' width='50'", 1, 1, 50, -35)]
    [InlineData("pivot='0 0' stretch='8'", 0, 1, -16, 8)]
    [InlineData("", 0, 1, 0, 0)]
    public void Elements_are_positioned_by_edges_or_from_the_centre(string settings, float min, float max, float delta, float position)
    {
        Write("windows/W", $"<Object><Object {settings} /></Object>");
        var r = World.Templates.Get("W").Children[0].Rect!;
        Assert.Equal((min, max, delta, position), (r.AnchorMin.X, r.AnchorMax.X, r.SizeDelta.X, r.AnchoredPosition.X));
    }

    [Theory]
    [InlineData("<Buton />", "W.xml(3): there is no template or component 'Buton'.")]
    [InlineData("<Label colr='#102030' />", "W.xml(3): Label has no 'colr'.")]
    [InlineData("<Label color='#1' />", "W.xml(3): color: '#1' is not a valid Color.")]
    [InlineData("<Label size='1' />", "W.xml(3): size: '1' should be 2 numbers.")]
    [InlineData("<Label field='m_Nothing' />", "W.xml(3): no enclosing component has a field 'm_Nothing'.")]
    [InlineData("<Object name='o' field='m_Title' />", "W.xml(3): 'o' has no Label for m_Title.")]
    [InlineData("<Knob on-click='Fly()' />", "W.xml(3): no enclosing component has a method for 'Fly()'.")]
    [InlineData("<Knob on-click='Position(x)' />", "W.xml(3): UI_Sample.Position does not take 'x'.")]
    [InlineData("<Label on-press='Position(1)' />", "W.xml(3): no component here has the signal 'on-press'.")]
    [InlineData("<Label text='$paper' />", "W.xml(3): there is no shared value $paper")]
    [InlineData("<W2 />", "W3.xml(1): 'W2' contains itself.")]
    [InlineData("<UI_Sample m_Row='W' />", "W.xml: 'W' refers to itself.")]
    [InlineData("</Object>", "W.xml(3): The 'UI_Sample' start tag on line 1 position 2 does not match the end tag of 'Object'. Line 3, position 3.")]
    public void Errors_are_reported_with_file_and_line_and_the_rest_is_built(string element, string problem)
    {
        Write("windows/W2", "<Object><Object><W3 /></Object></Object>");
        Write("windows/W3", "<W2 />");
        Write("windows/W", $"<UI_Sample>\n<Label name='before' />\n{element}\n<Label name='after' />\n</UI_Sample>");
        var built = World.Templates.Get("W");
        Assert.Contains($"Error: windows/{problem}", Logged);
        // A wrong end tag makes the whole file unreadable, so only in the other cases must the
        // neighbours exist. Objects are picked by name, as the faulty element may have been built
        // as well.
        if (!element.StartsWith("</")) Assert.Equal(["before", "after"], built.Children.Where(c => c.Name is "before" or "after").Select(c => c.Name));
    }

    [Fact]
    public void The_check_finds_unbound_fields_and_missing_assets()
    {
        World.Assets.Register(new NoCurves());
        // Has no problem although m_Hint and m_Row are unbound, so only W is reported.
        Write("windows/Good", "<UI_Sample><Label field='m_Title' /></UI_Sample>");
        Write("windows/W", "<UI_Sample swing='nowhere' />");
        Assert.Equal(["windows/W.xml(1): there is no Curve 'nowhere'.", "windows/W.xml: nothing is bound to UI_Sample.m_Title."], TemplateCheck.Run(World));
        Assert.Empty(Logged);
    }

    /// <summary>
    /// Finds no curve at all, which makes any name a missing asset; the placeholder lets the
    /// template be built nevertheless.
    /// </summary>
    sealed class NoCurves : AssetKind<Curve>
    {
        public override Curve? Load(string path) => null;
        public override Curve Placeholder(string path) => Ease.Linear;
    }

    [Fact]
    public void Windows_are_found_by_the_last_segment_of_their_path()
    {
        // The path asked for below has other folders than the file; only its last part, W, has to
        // match.
        Write("windows/W", "<Object />");
        Assert.Same(World.Templates.Get("W"), World.Assets.Get<SceneObject>("UI/Prefabs/Windows/W"));
        Assert.Null(World.Assets.Find<SceneObject>("UI/Prefabs/Windows/X"));
    }
}
