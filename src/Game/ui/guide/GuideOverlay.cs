namespace Banners;

/// <summary>
/// What the forced guide and the battle tutorials share: a screen-wide blocker with one open rectangle, or two for a drag.
/// Only input inside them is passed on. The template of both is GuideOverlay.xml.
/// </summary>
public abstract partial class GuideOverlay : UiComponent, IPointerDown, IPointerUp, IDragBegin, IDrag, IDragEnd
{
    public enum State { stopped, waiting, processing }

    /// <summary>The opening over the step's target, and the place where a drag has to end.</summary>
    public Rect interactableRect = null!, interactableRect2 = null!;

    /// <summary>Seconds in which a new step takes no second click on the same spot: that of a double-click would pass its text unread.</summary>
    const double UnreadTime = 0.5;

    Vector2 downPos_;
    bool isDownTarget_, isRepeated_;
    double openedAt_;

    public State state { get; private set; }
    public bool isDrag { get; private set; }

    /// <summary>The running drag began inside <see cref="interactableRect"/>.</summary>
    protected bool beginDragSourceRect_ { get; private set; }

    /// <summary>A step for a click is open, and the player means it.</summary>
    protected bool TakesClicks => state is State.processing && !isDrag && !(isRepeated_ && World.Pointers.Now - openedAt_ < UnreadTime);

    /// <summary>Blocks all input and shows nothing.</summary>
    public void waitToStart()
    {
        state = State.waiting;
        isDownTarget_ = beginDragSourceRect_ = false;
        Object.IsActive = true;
        HideMarks();
    }

    public void stop()
    {
        state = State.stopped;
        HideMarks();
        Object.IsActive = false;
    }

    /// <summary>A control's rectangle in the overlay's space, whatever canvas it is on.</summary>
    public Area AreaOf(SceneObject control) => control.MakeRect().AreaIn(Rect);

    /// <param name="isSeen">The target has been on the screen for a moment, and there is no text to read.</param>
    protected void OpenForClick(Area area, bool isSeen = false)
    {
        state = State.processing;
        isDrag = false;
        openedAt_ = isSeen ? double.NegativeInfinity : World.Pointers.Now;
        MoveOpening(area);
    }

    public void start_drag(Area source, Area destination)
    {
        state = State.processing;
        isDrag = true;
        MoveOpening(source);
        Place(interactableRect2, destination);
        startAnim_drag();
    }

    /// <summary>Keeps the opening on a target that slides or scrolls.</summary>
    public void MoveOpening(Area area) => Place(interactableRect, area);

    static void Place(Rect rect, Area area)
    {
        rect.Size = area.Size;
        rect.LocalPosition = area.Center;
    }

    /// <summary>Hands an event to the step's target.</summary>
    protected abstract void Forward<T>(PointerEvent e, Action<T, PointerEvent> call) where T : class, IPointerHandler;

    protected virtual void Press(PointerEvent e) => Forward<IPointerDown>(e, static (h, e) => h.OnPointerDown(e));

    protected virtual void Release(PointerEvent e) => Forward<IPointerUp>(e, static (h, e) => h.OnPointerUp(e));

    /// <summary>Pressed and released inside the opening.</summary>
    protected abstract void Click(PointerEvent e);

    /// <summary>Dragged from the first opening into the second.</summary>
    protected abstract void Drop();

    protected virtual bool IsOnSource(Vector2 position) => interactableRect.Contains(position);

    protected virtual bool IsOnDestination(Vector2 position) => interactableRect2.Contains(position);

    public virtual void OnPointerDown(PointerEvent e)
    {
        downPos_ = e.Position;
        isRepeated_ = World.Pointers.IsRepeatedPress;
        isDownTarget_ = TakesClicks && interactableRect.Contains(e.Position);
        if (isDownTarget_) Press(e);
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        if (!isDownTarget_ || state is not State.processing) return;
        isDownTarget_ = false;
        Release(e);
        if (e.IsCancelled || !interactableRect.Contains(e.Position)) return;
        Log.Message("UIForceGuide: Click target button");
        Click(e);
    }

    public void OnDragBegin(PointerEvent e)
    {
        beginDragSourceRect_ = state is State.processing && isDrag && IsOnSource(downPos_);
        if (!beginDragSourceRect_) return;
        Log.Message("UIForceGuide: Begin drag");
        Forward<IDragBegin>(e, static (h, e) => h.OnDragBegin(e));
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (beginDragSourceRect_) Forward<IDrag>(e, static (h, e) => h.OnDrag(e));
    }

    /// <summary>A drag that misses its destination is passed on as ending where it began.</summary>
    public void OnDragEnd(PointerEvent e)
    {
        if (!beginDragSourceRect_) return;
        beginDragSourceRect_ = false;
        bool hasArrived = !e.IsCancelled && IsOnDestination(e.Position);
        var source = interactableRect.Object.Position;
        if (!hasArrived) e.Position = new(source.X, source.Y);
        Log.Message("UIForceGuide: End drag");
        Forward<IDragEnd>(e, static (h, e) => h.OnDragEnd(e));
        if (hasArrived) Drop();
    }
}
