namespace Banners;

/// <summary>Top-down world map camera, dragged by the player or moved automatically.</summary>
public sealed class WorldMap_Camera : Component
{
    const float BaseDistance = 6, FieldOfView = 30, Deceleration = 100;

    WorldMap wm_ = null!;
    Vector3 dragOrigin_, momentum_;
    Coroutine? glide_;
    Tween? move_;

    public Camera cam { get; private set; } = null!;

    /// <summary>The player may drag it, unless it moves by itself or a window lies over the map.</summary>
    public Borrowable<bool> control { get; } = new(true);

    /// <summary>A touch that began on the map is still held.</summary>
    public bool isPointerDown { get; set; }

    public void init(WorldMap wm)
    {
        wm_ = wm;
        var axis = new SceneObject("Axis", Object) { LocalAngles = new(90, wm.m_Camera_AxisYaw, 0) };
        var offset = new SceneObject("Offset", axis) { LocalPosition = new(0, 0, -BaseDistance - wm.m_Camera_DistMax) };
        cam = wm.Object.FindDescendant("WorldMapCamera")!.Get<Camera>()!;
        cam.Object.SetParent(offset, keepWorld: false);
        cam.Object.LocalPosition = default;
        cam.Object.LocalAngles = default;
        cam.FieldOfView = FieldOfView;
    }

    /// <summary>The ground point under a screen position.</summary>
    public Vector3 raycast(Vector2 screenPos)
    {
        var ray = cam.ScreenRay(screenPos);
        float distance = -ray.Origin.Y / ray.Direction.Y;
        return float.IsFinite(distance) && distance > 0 ? ray.At(distance) : default;
    }

    /// <summary>Moves the camera's focus, within the bounds of the map.</summary>
    public void moveCamera(Vector3 v) => Object.Position = Clamped(Object.Position + v);

    /// <summary>The bounds suit the usual window. A wider one sees more of the map, and stops where its view ends at the edge.</summary>
    Vector3 Clamped(Vector3 p)
    {
        float view = (BaseDistance + wm_.m_Camera_DistMax) * MathF.Tan(float.DegreesToRadians(FieldOfView / 2)) * cam.Aspect;
        float edge = Math.Max(WorldMap.LandSize / 2 - view, 0);
        return new(Math.Clamp(p.X, Math.Max(wm_.m_xMin, -edge), Math.Min(wm_.m_xMan, edge)), p.Y, Math.Clamp(p.Z, wm_.m_zMin, wm_.m_zMax));
    }

    protected override void Update()
    {
        // The window may have become wider.
        moveCamera(default);
        if (!control.Value || !isPointerDown) return;
        float seconds = World.Clock.Delta;
        if (World.Input.IsPressed()) dragOrigin_ = raycast(World.Input.Position);
        else if (World.Input.IsHeld())
        {
            var move = dragOrigin_ - raycast(World.Input.Position);
            if (seconds > 0) momentum_ = move / seconds;
            moveCamera(move);
        }
        else
        {
            float speed = momentum_.Length();
            momentum_ = speed > seconds * Deceleration ? momentum_ * (1 - seconds * Deceleration / speed) : default;
            moveCamera(momentum_ * seconds);
        }
    }

    /// <param name="restrain">Stay within the bounds of the map.</param>
    public Coroutine moveTo(Vector2 pos, float dur, bool restrain)
    {
        StopGlide();
        return glide_ = Run(Glide());

        IEnumerator<Wait> Glide()
        {
            using var own = control.Borrow(false);
            var to = new Vector3(pos.X, 0, pos.Y);
            move_ = Object.MoveTo(restrain ? Clamped(to) : to, dur);
            if (dur > 0) yield return Wait.For(move_);
            else move_.Finish();
        }
    }

    /// <summary>Cancels an automatic move and returns control to the player.</summary>
    public void StopGlide()
    {
        Stop(glide_);
        move_?.Stop();
    }
}
