namespace Banners.Engine.Tests;

public class RectTests : UiWorld
{
    [Fact]
    public void Sizes_and_positions_follow_anchors_and_update_immediately()
    {
        var panel = Make<Image>(100, 50, 400, 200).Rect;
        Assert.Equal(new Vector3(100, 50, 0), panel.Object.Position);

        var inner = new SceneObject("inner", panel.Object).MakeRect().Stretch(new(10, 20, 30, 40));
        Assert.Equal(new Vector2(360, 140), inner.Size);
        Assert.Equal(new Area(10, 20, 360, 140), inner.AreaIn(panel));

        panel.Size = new(500, 300);
        Assert.Equal(new Vector2(460, 240), inner.Size);
        inner.Width = 100;
        Assert.Equal((100, new Vector2(0, 0)), (inner.Width, inner.AnchorMin));
        Assert.Equal(-400, inner.SizeDelta.X);

        inner.Dock(Axis.X, isUpper: true, inset: 15, size: 50);
        Assert.Equal(435, inner.AreaIn(panel).X, 0.01f);
        inner.Object.Position = new(200, 100, 0);
        Assert.Equal(new Vector2(200, 100), inner.AreaIn(Root.Rect!).Center + Root.Rect!.Size / 2);
    }

    [Theory]
    [InlineData(CanvasKind.Overlay, null, 1.5f)]
    [InlineData(CanvasKind.Overlay, 0f, 2f)]
    [InlineData(CanvasKind.Overlay, 1f, 1.5f)]
    [InlineData(CanvasKind.Pixels, null, 1f)]
    public void A_canvas_grows_with_the_screen(CanvasKind kind, float? match, float scale)
    {
        World.Device = new NoGraphicsDevice(2272, 960);
        var canvas = Root.Get<Canvas>()!;
        canvas.Kind = kind;
        canvas.Match = match;
        var corner = Make<Image>(0, 0, 10, 10);
        Step();
        Assert.Equal(new Vector2(2272, 960) / scale, Root.Rect!.Size);
        Assert.Equal(Vector3.Zero, corner.Object.Position);
        Assert.Equal(new Vector3(10 * scale, 10 * scale, 0), corner.Rect.Corners.TopRight);
    }
}
