namespace Banners;

/// <summary>Player camera control: drag to pan, wheel to zoom, and three zoom levels.</summary>
public sealed partial class BattleCamera
{
    const byte Middle = 1, Near = 2, Far = 3;

    /// <summary>A pointer jump of more than this many pixels in a frame counts as a new touch.</summary>
    const float MaxStep = 500;

    /// <summary>Fraction of the distance zoomed per wheel notch.</summary>
    const float Notch = 0.14f;

    const float WheelSpeed = 14;

    /// <summary>How far from the middle of the view the wheel may take hold of the ground, in zooms. At the horizon it lies far behind the field.</summary>
    const float WheelReach = 1.5f;

    /// <summary>How far from the armies' middle the farthest view may look without losing any of them.</summary>
    const float OverviewSlack = 40;

    Vector2 dragOrigin_;
    bool isPointerDown_, isAddListener_;
    (Vector2 ground, float zoom)? wheel_;

    /// <summary>The player controls the camera, from the end of the flight over the field on. Cutscenes borrow it.</summary>
    public Borrowable<bool> control { get; } = new(false);

    public bool playerCtrl => control.Value;

    /// <summary>The zoom level: middle, near or far.</summary>
    public byte clickNumber { get; set; } = Middle;

    byte level => clickNumber is Middle or Near ? clickNumber : clickNumber = Far;

    /// <summary>The zoom that the level's drag speed is for.</summary>
    public float getDoubleClickDist => level switch { Middle => (DistMin + DistMax) * 0.5f, Near => DistMin, _ => DistMax };

    /// <summary>The zoom level's drag speed, scaled when the wheel has changed the distance.</summary>
    float dragSpeed => zoom / getDoubleClickDist * level switch
    {
        Middle => asset_.Phone_VectorMmoveScale_Speed_2, Near => asset_.Phone_VectorMmoveScale_Speed_3, _ => asset_.Phone_VectorMmoveScale_Speed_1,
    };

    bool isPlayerControlled => isAddListener_ && playerCtrl && !isMoving;

    public void addListener()
    {
        if (isAddListener_ || BattleSceneInput.inst is not { } input) return;
        isAddListener_ = true;
        input.addListener(Object);
    }

    void OnScenRemoveListener() => isAddListener_ = false;

    public void OnSceneDown(PointerEvent d)
    {
        isPointerDown_ = true;
        dragOrigin_ = d.Position;
    }

    public void OnSceneUp(PointerEvent d) => isPointerDown_ = false;

    protected override void Update()
    {
        if (!isPlayerControlled || isZoomming) wheel_ = null;
        if (wheel_ is { } wheel) smoothZoom(wheel);
        followArmies();
        var at = World.Input.Position;
        // What the pointer does during a cutscene is no drag.
        if (!isPlayerControlled) dragOrigin_ = at;
        if (!isPointerDown_ || at == dragOrigin_ || Vector2.Distance(at, dragOrigin_) > MaxStep) return;
        isFollowing = false;
        moveCamera((dragOrigin_ - at) * dragSpeed);
        dragOrigin_ = at;
    }

    /// <summary>Moves the view by pixels, so that the ground follows the pointer.</summary>
    void moveCamera(Vector2 move)
    {
        var design = new Vector2(1136, 640) / new Vector2(World.Device.Width, World.Device.Height);
        pos += move * design * side_;
    }

    /// <summary>Zooms toward or away from the ground point under the pointer.</summary>
    public void OnSceneWheel(PointerEvent d)
    {
        if (d.Wheel.Y == 0 || !isPlayerControlled || isZoomming) return;
        isFollowing = false;
        float from = wheel_?.zoom ?? zoom, goal = from * (1 - Math.Clamp(d.Wheel.Y, -3, 3) * Notch);
        var toPointer = raycast(d.Position).onPlane() - pos;
        var ground = pos + toPointer * Math.Min(WheelReach * zoom / toPointer.Length(), 1);
        wheel_ = (ground, Math.Clamp(goal, DistMin, Math.Max(overviewZoom, from)));
    }

    /// <summary>
    /// Keeps the ground point under the pointer. Tilt and lens lead evenly from any view to the nearest or farthest one, so that a notch turns the view only
    /// a little. The farthest view shows the armies again, wherever the player has been.
    /// </summary>
    void smoothZoom((Vector2 ground, float zoom) wheel)
    {
        float before = zoom, rest = MathF.Exp(-WheelSpeed * World.Clock.RealDelta);
        float now = Math.Abs(before - wheel.zoom) < 0.2f ? wheel.zoom : float.Lerp(wheel.zoom, before, rest);
        bool isCloser = now < before;
        // The added 1 avoids a leap at the very end of the way.
        float share = Math.Abs(now - before) / (Math.Max(isCloser ? before - DistMin : overviewZoom - before, 0) + 1);
        fieldOfView = float.Lerp(fieldOfView, asset_.RunTimeBattle_fieldOfView, share);
        zoom = now;
        pos = wheel.ground + (pos - wheel.ground) * (now / before);
        if (!isCloser) pos += share * wayBackToArmies();
        axis = axis with { X = float.Lerp(axis.X, isCloser ? AxisYawMin : AxisYawMax, share) };
        if (now == wheel.zoom) wheel_ = null;
    }

    /// <summary>To where the farthest view shows all legions.</summary>
    Vector2 wayBackToArmies()
    {
        var way = middleOfArmies(AxisYawMax) - pos;
        return way * Math.Max(1 - OverviewSlack / way.Length(), 0);
    }

    /// <summary>A double tap on the field does nothing; the button steps through the levels.</summary>
    public void OnDoubleClick() { }

    public void OnDoubleClick(bool isGuide, bool isClickBtn)
    {
        if (!isGuide && (isMoving || isZoomming || !RectangleContainsScreenPoint() || BattleField.inst is { isPause: true } || !playerCtrl)) return;
        clickNumber = clickNumber - 1 is Middle or Near ? (byte)(clickNumber - 1) : Far;
        isFollowing = true;
        var view = currentView(BattleField.inst!);
        var hit = raycast(World.Input.Position).onPlane();
        moveTo(isClickBtn || hit != clamped(hit) ? view.Focus : hit, 0.25f, true, true);
        zoomTo(view.Distance, 0.25f, false, true);
        rotationTo(new(view.Pitch, 0, 0), 0.25f, RotateMode.Shortest, true);
        fieldOfViewTo(view.FieldOfView, 0.25f);
        camera_.Object.MoveLocalTo(default, 0.25);
    }

    public bool RectangleContainsScreenPoint() =>
        BattleUITools.inst is { CameraDoubleClickRect: { IsDestroyed: false } area } && area.Rect!.Contains(World.Input.Position);

    /// <summary>The ground point under a screen position; falls back to the field's centre.</summary>
    public Vector3 raycast(Vector2 screenPos)
    {
        var ray = camera_.ScreenRay(screenPos);
        float distance = ray.Direction.Y == 0 ? -1 : -ray.Origin.Y / ray.Direction.Y;
        return distance < 0 ? default : ray.At(distance);
    }
}
