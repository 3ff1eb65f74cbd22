namespace Banners.Engine;

/// <summary>Dispatches pointer input as UI events. They bubble from the topmost graphic under the pointer to the nearest object with a handler.</summary>
public sealed class Pointers
{
    /// <summary>How far a press may move, in design units, before it becomes a drag.</summary>
    const float DragDistance = 10;

    /// <summary>Seconds for which what a click has brought under the pointer takes no other. Desktops allow as much for a double-click.</summary>
    const double DoubleClickTime = 0.5;

    /// <summary>Who still goes on clicking after this time has seen what he clicks on.</summary>
    const double LongestSeries = 1;

    readonly World world_;
    readonly PointerEvent[] buttons_ = [.. Enum.GetValues<PointerButton>().Select(b => new PointerEvent { Button = b })];
    readonly List<SceneObject> entered_ = [], chain_ = [];

    /// <summary>
    /// The seconds by which clicks are compared. What a slow frame brings is seen only after it, so no frame counts for more than half of a double-click.
    /// </summary>
    public double Now { get; private set; }

    /// <summary>The clock's time in this frame, and <see cref="Now"/> in the one before.</summary>
    double realTime_, before_;

    /// <summary>The last click: when, where, on which object and under which topmost one.</summary>
    (double Time, Vector2 Position, SceneObject? Target, SceneObject? Root) click_ = (double.NegativeInfinity, default, null, null);

    /// <summary>When the player last pressed or clicked, also in vain, and when he began to do so in quick succession.</summary>
    double touchedAt_, seriesBegan_;

    /// <summary>The player went on clicking after a click was dropped, as when he closes a stack of windows. He means all of them.</summary>
    bool isSeries_;

    /// <summary>The button that is held down. Until it is released, the others do nothing, so that none takes over a drag.</summary>
    PointerEvent? held_;

    internal Pointers(World world)
    {
        world_ = world;
        world.On(Phase.Input, Step);
    }

    /// <summary>The object under the pointer that takes touches, as of this frame.</summary>
    public SceneObject? Hovered { get; private set; }

    public bool IsDragging => held_ is { IsDragging: true };

    /// <summary>
    /// Whether a press becomes a drag, and where it does, depends on every move. Otherwise the last of several moves stands for all, because each one hit-tests
    /// the screen again and may rebuild a dragged list.
    /// </summary>
    bool MayBeginDrag => held_ is { IsDragging: false } e && e.Dragged != null;

    /// <summary>The control with the keyboard focus.</summary>
    public IKeyboardFocus? Focus
    {
        get => field is Component { IsDestroyed: true } ? null : field;
        set
        {
            if (ReferenceEquals(field, value)) return;
            var before = field;
            field = value;
            if (before is Component { IsDestroyed: false }) before.LoseFocus();
        }
    }

    void Step()
    {
        PassTime();
        var events = world_.Input.Events;
        for (int i = 0; i < events.Count; i++)
        {
            var e = events[i];
            switch (e.Kind)
            {
                case InputKind.Move when i + 1 < events.Count && events[i + 1].Kind is InputKind.Move && !MayBeginDrag: break;
                case InputKind.Move: Move(e.Position); break;
                case InputKind.Down:
                    buttons_[(int)e.Button].Modifiers = e.Modifiers;
                    Press(buttons_[(int)e.Button], e.Position);
                    break;
                case InputKind.Up: Release(buttons_[(int)e.Button], e.Position); break;
                case InputKind.Wheel: Wheel(e); break;
                case InputKind.KeyDown or InputKind.Text or InputKind.Composition: Focus?.OnKeyboard(e); break;
            }
        }
        Hover(world_.Input.Position);
    }

    void PassTime()
    {
        double seconds = world_.Clock.RealTime - realTime_;
        // The frame only takes what has followed a click, and the player has seen nothing new.
        if (seconds <= 0) return;
        realTime_ = world_.Clock.RealTime;
        before_ = Now;
        Now += Math.Min(seconds, DoubleClickTime / 2);
    }

    void Hover(Vector2 position)
    {
        Hovered = world_.Canvases.HitTest(position) is { } hit ? hit.Object : null;
        foreach (var b in buttons_) b.Hovered = Hovered;

        chain_.Clear();
        for (var o = Hovered; o != null; o = o.Parent) chain_.Add(o);
        for (int i = 0; i < entered_.Count; i++)
        {
            if (chain_.Contains(entered_[i])) continue;
            var left = entered_[i];
            entered_.RemoveAt(i--);
            left.Send<IPointerExit>(buttons_[0], static (h, e) => h.OnPointerExit(e));
        }
        for (int i = 0; i < chain_.Count; i++)
        {
            if (entered_.Contains(chain_[i])) continue;
            entered_.Add(chain_[i]);
            chain_[i].Send<IPointerEnter>(buttons_[0], static (h, e) => h.OnPointerEnter(e));
        }
    }

    void Move(Vector2 position)
    {
        Hover(position);
        foreach (var e in buttons_)
        {
            e.Delta = position - e.Position;
            e.Position = position;
            if (e.Dragged == null || e.Delta == default) continue;
            if (!e.IsDragging && !IsNear(position, e.PressPosition)) BeginDrag(e);
            if (e.IsDragging) e.Dragged.Send<IDrag>(e, static (h, e) => h.OnDrag(e));
        }
    }

    /// <summary>
    /// If an object other than the pressed one is dragged, such as the enclosing list, the press is cancelled. So is a click on what lies around the dragged
    /// one.
    /// </summary>
    static void BeginDrag(PointerEvent e)
    {
        e.IsDragging = true;
        e.Dragged!.Send<IDragBegin>(e, static (h, e) => h.OnDragBegin(e));
        if (e.ClickTarget != e.Dragged) e.ClickTarget = null;
        if (e.Pressed == e.Dragged) return;
        e.Pressed.Send<IPointerUp>(e, static (h, e) => h.OnPointerUp(e));
        e.Pressed = e.ClickTarget = null;
    }

    void Press(PointerEvent e, Vector2 position)
    {
        Move(position);
        if (held_ is not null) return;
        held_ = e;
        e.PressPosition = position;
        e.PressHovered = Hovered;
        e.Delta = default;
        e.IsDragging = false;
        if (Focus is Component focus && (Hovered == null || !Hovered.IsWithin(focus.Object))) Focus = null;
        var target = Hovered.FindHandler<IPointerClick>();
        if (e.Button is not PointerButton.Left)
        {
            e.ClickTarget = target == Hovered.FindHandler<IOtherClicks>() ? target : null;
            return;
        }
        IsRepeatedPress = IsQuick(position);
        if (!IsRepeatedPress) seriesBegan_ = Now;
        bool isStray = IsStray(position, target);
        e.ClickTarget = isStray ? null : target;
        isSeries_ = isStray || isSeries_ && IsRepeatedPress;
        touchedAt_ = Now;
        var pressed = Hovered.Bubble<IPointerDown>(e, static (h, e) => h.OnPointerDown(e));
        e.Pressed = pressed != null ? pressed : e.ClickTarget;
        e.Dragged = Hovered.FindHandler<IDrag>();
        e.Dragged.Send<IDragInit>(e, static (h, e) => h.OnDragInit(e));
    }

    /// <summary>
    /// The last click has opened or closed a window or a panel, or changed what the button acts on, and one that follows at once falls on what is there now. It
    /// was not meant for that. A list that has made its cells anew still shows the same.
    /// </summary>
    bool IsStray(Vector2 position, SceneObject? target)
    {
        if (target == null) return false;
        var button = target.Get<Button>();
        if (!IsNear(position, click_.Position)) return IsUnseen(button);
        if (button is { NeedsPause: true })
        {
            // The question may have waited for the server's answer to the last click. From a second on, a waiting overlay takes the clicks.
            bool isNew = Now - button.ShownAt < DoubleClickTime;
            return Now - touchedAt_ < (isNew ? LongestSeries : DoubleClickTime);
        }
        if (!IsQuick(position)) return false;
        if (isSeries_ && button is { TakesSeries: true } && !IsUnseen(button)) return false;
        bool isOther = Root(target) != click_.Root || click_.Target != null && click_.Target != target;
        double since = isOther ? click_.Time : seriesBegan_;
        return (isOther || button is { TakesDoubleClicks: false }) && Now - since < LongestSeries;
    }

    /// <summary>
    /// The button has come up since the last frame that was drawn, so the player has clicked on what was there before. What he clicked while a slow frame was
    /// bringing it comes one frame later. A question doesn't take that either, because it could spend something.
    /// </summary>
    bool IsUnseen(Button? button) => button != null && button.ShownAt >= (button.NeedsPause ? before_ : Now);

    /// <summary>The last press came at once after another at the same place, even if that one did nothing: the player goes on clicking.</summary>
    public bool IsRepeatedPress { get; private set; }

    /// <summary>The last click was there, and the last press is less than half a second ago, so one now may be the second of a double-click.</summary>
    public bool IsQuick(Vector2 position) => Now - touchedAt_ < DoubleClickTime && IsNear(position, click_.Position);

    /// <summary>A click there would do nothing yet, because the last one has just brought another control there.</summary>
    internal bool IsTooSoon(Vector2 position) =>
        world_.Canvases.HitTest(position) is { } hit && IsStray(position, hit.Object.FindHandler<IPointerClick>());

    static SceneObject Root(SceneObject o) => o.Parent is { } parent ? Root(parent) : o;

    /// <summary>Closer than a drag.</summary>
    bool IsNear(Vector2 a, Vector2 b) => (a - b).Length() <= DragDistance * world_.Device.Height / 640;

    void Release(PointerEvent e, Vector2 position)
    {
        Move(position);
        if (held_ != e) return;
        held_ = null;
        e.IsCancelled = world_.Input.HasLostFocus;
        // What takes no clicks may act on the release itself, as a guide's overlay does.
        if (!e.IsCancelled && !e.IsDragging && e.Pressed != null && e.Pressed.FindHandler<IPointerClick>() == null) Remember(e, e.Pressed);
        e.Pressed.Send<IPointerUp>(e, static (h, e) => h.OnPointerUp(e));
        if (!e.IsCancelled && e.ClickTarget != null && Hovered.FindHandler<IPointerClick>() == e.ClickTarget) Click(e, e.ClickTarget);
        if (e.IsDragging) e.Dragged.Send<IDragEnd>(e, static (h, e) => h.OnDragEnd(e));
        e.Pressed = null;
        e.ClickTarget = null;
        e.Dragged = null;
        e.IsDragging = false;
        e.IsCancelled = false;
    }

    void Remember(PointerEvent e, SceneObject target)
    {
        touchedAt_ = Now;
        click_ = (touchedAt_, e.PressPosition, target, Root(target));
    }

    /// <summary>The last click takes effect only now, so one that follows at once isn't meant for what it brings.</summary>
    public void RenewClick()
    {
        touchedAt_ = Now;
        click_.Time = Now;
    }

    void Click(PointerEvent e, SceneObject target)
    {
        Remember(e, target);
        target.Send<IPointerClick>(e, static (h, e) => h.OnPointerClick(e));
    }

    void Wheel(in InputEvent input)
    {
        var e = buttons_[0];
        Move(input.Position);
        e.Wheel = input.Delta;
        Hovered.Bubble<IWheel>(e, static (h, e) => h.OnWheel(e));
        e.Wheel = default;
    }
}

/// <summary>A control that receives keyboard input while it has the focus.</summary>
public interface IKeyboardFocus
{
    void OnKeyboard(in InputEvent e);
    void LoseFocus();
}
