namespace Banners;

/// <summary>An interface that fills the screen below all windows, such as the town's.</summary>
public class UIScene : UiComponent
{
    /// <summary>Nothing covers it any more.</summary>
    public virtual void show() { }

    /// <param name="isOpeningScene">Another interface takes its place; else a window covers it.</param>
    public virtual void hide(bool isOpeningScene) { }

    public virtual void addEvent(bool isAfterCurrent, UISceneEventType type, object? param) { }
    public virtual void setEventFinished(bool isForceGuideFinished) { }
    public virtual void removeAll(Predicate<UISceneEvent> match) { }
}
