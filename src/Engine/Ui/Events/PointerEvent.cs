namespace Banners.Engine;

/// <summary>The data of a pointer event. Code may create one and pass it to any handler.</summary>
public sealed class PointerEvent
{
    public PointerButton Button { get; init; }

    /// <summary>In pixels from the bottom left, as all positions here.</summary>
    public Vector2 Position { get; set; }
    public Vector2 PressPosition { get; set; }

    /// <summary>How far the pointer moved since the last event.</summary>
    public Vector2 Delta { get; set; }

    /// <summary>Held when the button was pressed.</summary>
    public KeyModifiers Modifiers { get; set; }

    /// <summary>Notches of the wheel, up and right positive.</summary>
    public Vector2 Wheel { get; set; }

    /// <summary>The object of the topmost graphic under the pointer.</summary>
    public SceneObject? Hovered { get; set; }

    /// <summary>What <see cref="Hovered"/> was when the button was pressed.</summary>
    public SceneObject? PressHovered { get; set; }

    /// <summary>The object whose handler took the press, and the one that is being dragged.</summary>
    public SceneObject? Pressed { get; set; }
    public SceneObject? Dragged { get; set; }

    public bool IsDragging { get; set; }

    /// <summary>The window has lost the focus, which releases the button: what the press or the drag has begun is to be undone, not carried out.</summary>
    public bool IsCancelled { get; set; }

    /// <summary>The object that is clicked if the pointer is released on it; null cancels the click.</summary>
    public SceneObject? ClickTarget { get; set; }
}

public interface IPointerHandler;
public interface IPointerEnter : IPointerHandler { void OnPointerEnter(PointerEvent e); }
public interface IPointerExit : IPointerHandler { void OnPointerExit(PointerEvent e); }
public interface IPointerDown : IPointerHandler { void OnPointerDown(PointerEvent e); }
public interface IPointerUp : IPointerHandler { void OnPointerUp(PointerEvent e); }

/// <summary>Pressed and released on the same object, with the left button.</summary>
public interface IPointerClick : IPointerHandler { void OnPointerClick(PointerEvent e); }

/// <summary>Also takes the clicks of the other buttons, which do nothing elsewhere.</summary>
public interface IOtherClicks : IPointerClick;

/// <summary>A press on a draggable object, before it is known whether a drag follows.</summary>
public interface IDragInit : IPointerHandler { void OnDragInit(PointerEvent e); }
public interface IDragBegin : IPointerHandler { void OnDragBegin(PointerEvent e); }
public interface IDrag : IPointerHandler { void OnDrag(PointerEvent e); }
public interface IDragEnd : IPointerHandler { void OnDragEnd(PointerEvent e); }
public interface IWheel : IPointerHandler { void OnWheel(PointerEvent e); }

/// <summary>A hit test filter: decides whether a touch counts for the graphics here and below, or passes through.</summary>
public interface IHitFilter
{
    /// <param name="pixel">In pixels from the bottom left.</param>
    bool Accepts(Vector2 pixel);
}

/// <summary>Sends pointer events to the components of an object.</summary>
public static class PointerEvents
{
    /// <summary>Calls all enabled handlers of the kind on this very object; false when there is none.</summary>
    public static bool Send<T>(this SceneObject? o, PointerEvent e, Action<T, PointerEvent> call) where T : class, IPointerHandler
    {
        bool isSent = false;
        if (o == null || !o.IsActiveInHierarchy) return false;
        foreach (var c in o.Components.ToArray())
        {
            if (c is not T handler || !c.IsActiveAndEnabled) continue;
            isSent = true;
            try
            {
                call(handler, e);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
        return isSent;
    }

    /// <summary>The object itself or the nearest one above it with an enabled handler of the kind.</summary>
    public static SceneObject? FindHandler<T>(this SceneObject? o) where T : class, IPointerHandler
    {
        for (; o != null; o = o.Parent)
            for (int i = 0; i < o.Components.Count; i++)
                if (o.Components[i] is T && o.Components[i].IsActiveAndEnabled) return o;
        return null;
    }

    /// <summary>Sends to the nearest object that has a handler, and returns it.</summary>
    public static SceneObject? Bubble<T>(this SceneObject? o, PointerEvent e, Action<T, PointerEvent> call) where T : class, IPointerHandler
    {
        var handler = o.FindHandler<T>();
        handler.Send(e, call);
        return handler;
    }
}
