namespace Banners;

/// <summary>
/// Base class of windows. Lifecycle methods are called by name: OnOpen with the parameters, OnBackground when covered, OnForeground when on top again. To
/// close a window, call its own <see cref="close"/>.
/// </summary>
public class UIWindow : UiComponent
{
    /// <summary>The window was opened by the town's event queue.</summary>
    public bool IsSceneEventOpen;

    public void close() => UIWindowMgr.close(Object);
}

public static class WindowClosing
{
    /// <summary>Closes the window that contains the component, once, and never another.</summary>
    public static void closeWindow(this Component component) => UIWindowMgr.close(component.Object);
}

/// <summary>
/// Marks a window that handles the back key itself; otherwise the key closes the window. On a part of a window it takes the key while the part is shown.
/// </summary>
public class BackKeyEvent : UiComponent
{
    public virtual void OnBackKeyEvent() { }
}

/// <summary>The back key clicks on the button or touch area on the same object while it is shown.</summary>
public sealed class BackKeyButton : BackKeyEvent
{
    public override void OnBackKeyEvent() =>
        Object.Send<IPointerClick>(new() { Hovered = Object, PressHovered = Object }, static (target, click) => target.OnPointerClick(click));
}

/// <summary>Closes the window around it when its button or area is clicked.</summary>
public sealed class UIClickToCloseWindow : UiComponent
{
    protected override void Created()
    {
        if (Object.Get<UI_HalfScreenWindow>() == null) Object.Name = UIForceGuide.getName_Window_CloseBtn();
        if (Object.Get<Button>() is { } button)
        {
            button.TakesSeries = true;
            button.Click.Add(this.closeWindow);
        }
        else if (Object.Get<PointerSignals>() is { } signals) signals.Click.Add(Clicked);
    }

    /// <summary>A click on a half-screen window's panel bubbles up to the window too; only one that began and ended on the shade may close it.</summary>
    void Clicked(PointerEvent e)
    {
        if (e.Hovered == Object && e.PressHovered == Object || Object.Get<UI_HalfScreenWindow>() == null) this.closeWindow();
    }
}

/// <summary>Keeps on a window's canvas what the window was opened with.</summary>
public sealed class WindowParameters : UiComponent
{
    public OpenData? OpenData;
}
