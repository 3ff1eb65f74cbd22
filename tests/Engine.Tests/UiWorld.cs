namespace Banners.Engine.Tests;

/// <summary>A world with a full-screen canvas of 1136 × 640 pixels.</summary>
public abstract class UiWorld : TestWorld
{
    protected UiWorld()
    {
        Root = new SceneObject("root").Add<Canvas>().Object;
        Step();
    }

    protected SceneObject Root { get; }

    /// <summary>Creates a component on a new object, positioned from the bottom left of its parent.</summary>
    protected T Make<T>(float x, float y, float width, float height, SceneObject? parent = null) where T : Component, new()
    {
        var c = new SceneObject(typeof(T).Name, parent ?? Root).Add<T>();
        c.Object.MakeRect().Place(Align.BottomLeft, x, y, width, height);
        return c;
    }

    protected void Press(float x, float y)
    {
        World.Input.Down(new(x, y));
        Step();
    }

    protected void Move(float x, float y)
    {
        World.Input.Move(new(x, y));
        Step();
    }

    protected void Release(float x, float y)
    {
        World.Input.Up(new(x, y));
        Step();
    }

    protected void Click(float x, float y)
    {
        Press(x, y);
        Release(x, y);
    }
}
