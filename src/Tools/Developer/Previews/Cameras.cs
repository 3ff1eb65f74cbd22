using System.Numerics;
using Banners.Engine;

namespace Banners.Tools;

/// <summary>Flies from waypoint to waypoint of the scene's <see cref="WaypointCam"/>, round and round.</summary>
public sealed class FlyCam : Component
{
    public int currentWaypoint;
    public float rotateSpeed = 1, moveSpeed = 10;

    /// <summary>From this distance on, a waypoint counts as reached.</summary>
    public float magnitudeMax = 10;

    protected override void Update()
    {
        if (WaypointCam.waypoints is not { Count: > 0 } waypoints) return;
        float seconds = World.Clock.Delta;
        var target = waypoints[currentWaypoint % waypoints.Count].Position;
        bool isReached = Object.ToLocal(target).Length() < magnitudeMax;
        Object.Rotation = Quaternion.Slerp(Object.Rotation, Angles.Looking(target - Object.Position), Math.Min(seconds * rotateSpeed, 1));
        Object.Position += Object.Forward * moveSpeed * seconds;
        if (isReached) currentWaypoint = (currentWaypoint + 1) % waypoints.Count;
    }
}

/// <summary>Its object and all active ones below it are the scene's waypoints.</summary>
public sealed class WaypointCam : Component
{
    /// <summary>The colour in which an editor would draw the path.</summary>
    public Color color = Color.White;
    public bool draw = true;

    List<SceneObject> points_ = [];

    public static IReadOnlyList<SceneObject> waypoints => Client.Current.Find<WaypointCam>() is { IsDestroyed: false } holder ? holder.points_ : [];

    protected override void Created()
    {
        points_ = [.. WithDescendants(Object)];
        Client.Current.Set(this);
    }

    static IEnumerable<SceneObject> WithDescendants(SceneObject o) => o.Children.Where(child => child.IsActive).SelectMany(WithDescendants).Prepend(o);
}

/// <summary>W, A, S and D move its object; the arrow keys turn it.</summary>
public sealed class FreeCamera : Component
{
    public float moveSpeed = 6, turnSpeed = 60;

    protected override void Update()
    {
        var input = World.Input;
        float seconds = World.Clock.Delta;
        Object.Position += (Object.Right * input.Axis(Key.A, Key.D) + Object.Forward * input.Axis(Key.S, Key.W)) * moveSpeed * seconds;
        Object.Angles += new Vector3(input.Axis(Key.Up, Key.Down), input.Axis(Key.Left, Key.Right), 0) * turnSpeed * seconds;
    }
}

static class KeyAxes
{
    public static int Axis(this Input input, Key less, Key more) => (input.IsHeld(more) ? 1 : 0) - (input.IsHeld(less) ? 1 : 0);
}
