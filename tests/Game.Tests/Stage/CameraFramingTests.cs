/*
 * Checks the camera position that CameraFraming computes for two distant groups, by projecting
 * them through a real Camera. The solver gets the groups, the lens and a screen area; the test
 * places a camera at the returned focus and distance and measures where the groups land. Screen
 * positions run from -1 to 1 on both axes, as in ScreenArea.
 */
namespace Banners.Stage;

public class CameraFramingTests
{
    static readonly ScreenArea area_ = new(0.9f, -0.6f, 0.5f);

    /// <summary>A legion that waits far behind must not push the fight into a corner, and must still be in the picture.</summary>
    [Theory]
    [InlineData(1, 17, 14, 0.2f)]
    [InlineData(1, 50, 24, 1)]
    [InlineData(-1, 30, 24, 0.2f)]
    [InlineData(-1, 17, 14, 0)]
    public void The_fight_stays_near_the_middle_and_everybody_in_view(int side, float pitch, float view, float share)
    {
        Vector2 fight = new(-35, 30), rearguard = new(60, -80), size = new(24, 16);
        var framing = new CameraFraming(pitch, view, 1136 / 640f, area_, side);
        framing.Add(fight, size);
        framing.Add(rearguard, size);
        var (focus, distance) = framing.SolveAround(fight, share);

        using var world = new TestWorld();
        var camera = new SceneObject("camera").Add<Camera>();
        camera.FieldOfView = view;
        camera.Object.LocalAngles = new(pitch, side == 1 ? 0 : 180, 0);
        // Moves back from the focus on the ground along the view, which puts the focus at the
        // screen's centre.
        camera.Object.Position = new Vector3(focus.X, 0, focus.Y) - camera.Forward * distance;
        Vector2 half = new(area_.HalfWidth, (area_.Top - area_.Bottom) / 2);
        // Measured from the area's own middle, which lies at (0.5 - 0.6) / 2 = -0.05.
        var middle = OnScreen(fight) - new Vector2(0, (area_.Top + area_.Bottom) / 2);
        // With a share of 0.2 the fight may be 0.18 off sideways; 0 pins it to the middle, 1
        // allows the whole area.
        Assert.InRange(Math.Abs(middle.X), 0, half.X * share + 0.001f);
        Assert.InRange(Math.Abs(middle.Y), 0, half.Y * share + 0.001f);
        Vector2[] signs = [new(1), new(-1), new(1, -1), new(-1, 1)];
        Vector2[] corners = [.. signs.SelectMany(sign => new[] { OnScreen(fight + size * sign), OnScreen(rearguard + size * sign) })];
        Assert.All(corners, at => Assert.True(Math.Abs(at.X) <= half.X + 0.001f && at.Y >= area_.Bottom - 0.001f && at.Y <= area_.Top + 0.001f, $"{at}"));
        // Some corner must touch the area's border, or the camera is farther away than needed.
        Assert.Contains(corners, at => half.X - Math.Abs(at.X) < 0.001f || at.Y - area_.Bottom < 0.001f || area_.Top - at.Y < 0.001f);

        Vector2 OnScreen(Vector2 ground)
        {
            var at = camera.WorldToScreen(new(ground.X, 0, ground.Y));
            return new Vector2(at.X / 1136, at.Y / 640) * 2 - Vector2.One;
        }
    }
}
