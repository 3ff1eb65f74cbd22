namespace Banners.Engine.Tests;

public sealed class ScreenCheckTests : UiWorld
{
    Text Label(string words, float x = 100, float width = 300, SceneObject? parent = null)
    {
        var text = Make<Text>(x, 100, width, 30, parent);
        text.Value = words;
        return text;
    }

    Image Plate(float x, float y, float width, float height)
    {
        var image = Make<Image>(x, y, width, height);
        image.Color = Color.Black;
        return image;
    }

    void Build(string scene)
    {
        switch (scene)
        {
            case "sound":
                Label("Left", width: 60);
                Label("Right", x: 160);
                Plate(100, 300, 80, 40).Object.Add<Button>();
                break;
            case "key": Label("Key \"x\" Not Found"); break;
            case "argument": Label("{0} coins"); break;
            case "long": Label("Sun Shangxiang", width: 60); break;
            case "shrunk": Label("Sun Shangxiang", width: 45).SmallestSize = 5; break;
            case "condensed": Label("Sun Shangxiang", width: 76).SmallestSize = 5; break;
            case "scaled": Label("Small").Object.LocalScale = new(0.5f); break;
            case "masked": Label("Sun Shangxiang", 0, parent: Make<Mask>(0, 0, 60, 200).Object); break;
            case "overlap":
                Label("Lower");
                Label("Upper", x: 120);
                break;
            case "meant":
                Label("Lower");
                Label("Upper", x: 120).Object.Add<MayOverlap>();
                break;
            case "covered":
                Plate(100, 300, 80, 40).Object.Add<Button>();
                Make<TouchArea>(120, 300, 80, 40);
                break;
            case "untouchable":
                var window = Make<TouchArea>(0, 0, 1136, 640).Object;
                window.Add<PointerSignals>();
                var card = Make<Image>(100, 300, 80, 40, window);
                card.Color = Color.Black;
                card.TakesTouches = false;
                card.Object.Add<PointerSignals>();
                break;
            case "no width":
                var row = Make<TouchArea>(100, 300, 0, 40).Object;
                row.Add<PointerSignals>();
                Label("Option", 10, parent: row);
                break;
            case "answered by its icon":
                Make<TouchArea>(0, 200, 400, 200);
                var details = Make<PointerSignals>(100, 300, 200, 40).Object;
                Make<TouchArea>(0, 0, 40, 40, details).Object.Add<PointerSignals>();
                break;
            case "shaded":
                Build("overlap");
                Build("covered");
                Plate(0, 0, 1136, 640);
                break;
            case "white": Make<Image>(100, 100, 40, 40); break;
        }
    }

    [Theory]
    [InlineData("sound", null)]
    [InlineData("key", "Not Found")]
    [InlineData("argument", "shows {0}")]
    [InlineData("long", "leaves its box")]
    [InlineData("shrunk", "below 12")]
    [InlineData("condensed", null)]
    [InlineData("scaled", "size 9")]
    [InlineData("masked", "is cut off")]
    [InlineData("overlap", "\"Upper\" lies over \"Lower\"")]
    [InlineData("meant", null)]
    [InlineData("covered", "reaches root/TouchArea")]
    [InlineData("untouchable", "reaches root/TouchArea")]
    [InlineData("no width", "reaches nothing")]
    [InlineData("answered by its icon", null)]
    [InlineData("shaded", null)]
    [InlineData("white", "white square")]
    public void Each_error_is_reported_once(string scene, string? fault)
    {
        Build(scene);
        Step();
        var faults = ScreenCheck.Faults(World);
        if (fault is null) Assert.Empty(faults);
        else Assert.Contains(fault, Assert.Single(faults));
    }
}
