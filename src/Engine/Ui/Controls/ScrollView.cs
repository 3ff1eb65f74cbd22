namespace Banners.Engine;

/// <summary>
/// Scrolls its content within a viewport, with elastic overscroll and inertia, in real time. Positions are 0 at the left and bottom, 1 at the right and top.
/// </summary>
public class ScrollView : UiComponent, IDragInit, IDragBegin, IDrag, IDragEnd, IWheel
{
    const float WheelStep = 60, OverscrollResistance = 0.55f, ReturnTime = 0.1f, MinSpeed = 1;

    Vector2 velocity_, dragStart_, start_, last_;

    /// <summary>Where the drag has left the content.</summary>
    Vector2 held_;

    Vector2? reported_;
    (int Place, Vector2 Content, Vector2 Window) rested_;

    public bool IsDragged { get; private set; }

    /// <summary>Raised with the position whenever it changes, by the player or by code.</summary>
    public Signal<Vector2> Scroll { get; } = new();

    /// <summary>The scrolled content; may be replaced at any time.</summary>
    public Rect? Content { get; set; }

    /// <summary>The visible area; its own rectangle unless set.</summary>
    public Rect? Viewport { get; set; }

    public bool ScrollsX { get; set; }
    public bool ScrollsY { get; set; } = true;
    public bool IsElastic { get; set; } = true;
    public bool HasInertia { get; set; } = true;

    /// <summary>The fraction of the inertia speed that remains after a second.</summary>
    public float Deceleration { get; set; } = 0.135f;

    public ScrollBar? BarX { get; set { Listen(field, OnBarX, false); Listen(field = value, OnBarX, IsActiveAndEnabled); } }
    public ScrollBar? BarY { get; set { Listen(field, OnBarY, false); Listen(field = value, OnBarY, IsActiveAndEnabled); } }

    void Listen(ScrollBar? bar, Action<float> take, bool isListening)
    {
        rested_ = default;
        if (bar == null) return;
        bar.Change.Remove(take);
        if (isListening) bar.Change.Add(take);
    }

    Rect ViewRect => Viewport ?? Rect;

    Area ContentArea => Content!.AreaIn(ViewRect);

    public Vector2 Position
    {
        get => new(PositionX, PositionY);
        set => (PositionX, PositionY) = (value.X, value.Y);
    }

    public float PositionX { get => Get(Axis.X); set => Set(Axis.X, value); }
    public float PositionY { get => Get(Axis.Y); set => Set(Axis.Y, value); }

    public void StopMotion() => velocity_ = default;

    /// <summary>Scrolls just far enough to bring a part of the content into view, but not past the content's end: it would only spring back.</summary>
    public void ScrollIntoView(Rect part)
    {
        if (Content is not { } content) return;
        var view = Viewport ?? Rect;
        var area = part.AreaIn(view);
        var move = Vector2.Max(view.Area.Min - area.Min, default) - Vector2.Max(area.Max - view.Area.Max, default);
        move *= new Vector2(ScrollsX && area.Width <= view.Width ? 1 : 0, ScrollsY && area.Height <= view.Height ? 1 : 0);
        if (move.Length() < 1) return;
        StopMotion();
        content.AnchoredPosition += move;
        Move(Overscroll());
    }

    float Get(Axis axis)
    {
        if (Content is null) return axis is Axis.Y ? 1 : 0;
        var view = ViewRect.Area;
        var content = ContentArea;
        float hidden = (content.Size - view.Size).Along(axis);
        return hidden > 0.01f ? (view.Min - content.Min).Along(axis) / hidden : axis is Axis.Y ? 1 : 0;
    }

    /// <summary>Runs the layout first, because the caller may have just filled the content.</summary>
    void Set(Axis axis, float position)
    {
        if (Content is null) return;
        Content.LayoutNow();
        var view = ViewRect.Area;
        var content = ContentArea;
        float hidden = Math.Max(0, (content.Size - view.Size).Along(axis));
        float shift = hidden > 0 ? (view.Min - content.Min).Along(axis) - hidden * position : Overscroll(axis, view, content);
        Move(Vector2.Zero.With(axis, shift));
    }

    void Move(Vector2 by) => Content!.AnchoredPosition += by;

    /// <summary>How far the content must move to leave no gap. Content smaller than the viewport is aligned to its top left.</summary>
    static float Overscroll(Axis axis, Area view, Area content)
    {
        float low = (view.Min - content.Min).Along(axis), high = (view.Max - content.Max).Along(axis);
        if (high - low >= 0) return (axis is Axis.X ? low : high) is var gap && Math.Abs(gap) > 0.01f ? gap : 0;
        return low < -0.01f ? low : high > 0.01f ? high : 0;
    }

    Vector2 Overscroll()
    {
        var view = ViewRect.Area;
        var content = ContentArea;
        return new(ScrollsX ? Overscroll(Axis.X, view, content) : 0, ScrollsY ? Overscroll(Axis.Y, view, content) : 0);
    }

    Vector2 Local(PointerEvent e)
    {
        var local = ViewRect.Object.ToLocal(new(e.Position, 0));
        return new(local.X, local.Y);
    }

    void IDragInit.OnDragInit(PointerEvent e) => StopMotion();

    public virtual void OnDragBegin(PointerEvent e)
    {
        if (Content is null || !IsActiveAndEnabled) return;
        IsDragged = true;
        dragStart_ = Local(e);
        start_ = last_ = held_ = Content.AnchoredPosition;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (!IsDragged || Content is null) return;
        FollowContent();
        var delta = Local(e) - dragStart_;
        var by = start_ + new Vector2(ScrollsX ? delta.X : 0, ScrollsY ? delta.Y : 0) - Content.AnchoredPosition;
        var view = ViewRect.Area;
        var content = ContentArea;
        var moved = new Area(content.X + by.X, content.Y + by.Y, content.Width, content.Height);
        Move(by + new Vector2(DampOverscroll(Axis.X, view, moved), DampOverscroll(Axis.Y, view, moved)));
        held_ = Content.AnchoredPosition;
    }

    /// <summary>Code has moved the content under the pointer, as a full chat does when it drops its first line. The drag goes on from there.</summary>
    void FollowContent()
    {
        var moved = Content!.AnchoredPosition - held_;
        start_ += moved;
        last_ += moved;
        held_ += moved;
    }

    float DampOverscroll(Axis axis, Area view, Area content)
    {
        float gap = axis is Axis.X ? ScrollsX ? Overscroll(axis, view, content) : 0 : ScrollsY ? Overscroll(axis, view, content) : 0;
        if (!IsElastic || gap == 0) return gap;
        float size = view.Size.Along(axis), wide = Math.Abs(gap);
        return gap - MathF.Sign(gap) * (1 - 1 / (wide * OverscrollResistance / size + 1)) * size;
    }

    public virtual void OnDragEnd(PointerEvent e) => IsDragged = false;

    void IWheel.OnWheel(PointerEvent e)
    {
        if (Content is null || World.Pointers.IsDragging) return;
        StopMotion();
        // A list that only scrolls sideways also follows an ordinary wheel.
        float sideways = ScrollsY ? -e.Wheel.X : e.Wheel.Y - e.Wheel.X;
        Move(new Vector2(ScrollsX ? sideways : 0, ScrollsY ? -e.Wheel.Y : 0) * WheelStep);
        Move(Overscroll());
    }

    /// <summary>Applies one frame of inertia and reports any movement since the last frame.</summary>
    internal void Step(float seconds)
    {
        if (Content is not { } content || content.Object == null) return;
        var state = (content.Object.TransformVersion, content.Size, ViewRect.Size);
        if (!IsDragged && velocity_ == default && state == rested_) return;
        rested_ = state;
        if (IsDragged) MeasureVelocity(seconds);
        else ApplyInertia(seconds);
        Report();
    }

    void MeasureVelocity(float seconds)
    {
        FollowContent();
        var now = Content!.AnchoredPosition;
        if (HasInertia && seconds > 0) velocity_ = Vector2.Lerp(velocity_, (now - last_) / seconds, Math.Min(1, seconds * 10));
        last_ = now;
    }

    void ApplyInertia(float seconds)
    {
        var gap = Overscroll();
        if (gap != default || velocity_ != default)
        {
            Move(new(ApplyInertia(gap.X, ref velocity_.X, seconds), ApplyInertia(gap.Y, ref velocity_.Y, seconds)));
            if (!IsElastic) Move(Overscroll());
        }
        last_ = Content!.AnchoredPosition;
    }

    float ApplyInertia(float gap, ref float velocity, float seconds)
    {
        if (gap != 0)
        {
            if (IsElastic && Math.Abs(gap) > 0.1f) return Damping.Follow(0, gap, ref velocity, ReturnTime, seconds);
            velocity = 0;
            return gap;
        }
        velocity *= MathF.Pow(Deceleration, seconds);
        if (Math.Abs(velocity) < MinSpeed) velocity = 0;
        return velocity * seconds;
    }

    void Report()
    {
        var position = Position;
        var view = ViewRect.Area.Size;
        var content = ContentArea.Size;
        if (BarX is { } x)
        {
            x.Size = VisibleShare(view.X, content.X);
            x.Value = position.X;
        }
        if (BarY is { } y)
        {
            y.Size = VisibleShare(view.Y, content.Y);
            y.Value = position.Y;
        }
        bool isFirst = reported_ is null;
        if (reported_ == position) return;
        reported_ = position;
        if (!isFirst) Scroll.Raise(position);
    }

    /// <summary>In a scaled window, rounding may make the content a trifle larger than the view. That needs no bar.</summary>
    static float VisibleShare(float view, float content) => content - view > 0.01f ? view / content : 1;

    void OnBarX(float value) => OnBarMoved(Axis.X, value);
    void OnBarY(float value) => OnBarMoved(Axis.Y, value);

    void OnBarMoved(Axis axis, float value)
    {
        if (Math.Abs(Math.Clamp(Get(axis), 0, 1) - value) > 0.0001f) Set(axis, value);
    }

    protected internal override void Enabled()
    {
        World.Canvases.Scrolls.Add(this);
        Listen(BarX, OnBarX, true);
        Listen(BarY, OnBarY, true);
    }

    protected internal override void Disabled()
    {
        World.Canvases.Scrolls.Remove(this);
        IsDragged = false;
        StopMotion();
        Listen(BarX, OnBarX, false);
        Listen(BarY, OnBarY, false);
    }
}
