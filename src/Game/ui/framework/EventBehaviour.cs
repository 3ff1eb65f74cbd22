namespace Banners;

/// <summary>
/// Base of widgets bound to a model. To rebind, call TryClear, MarkBeReady, store the data, then TryListen. The widget stays subscribed from its first
/// appearance until it is rebound or destroyed, even while hidden.
/// </summary>
public abstract class EventBehaviour : UiComponent
{
    protected bool appeared, beReady, firstAppeared;

    public void MarkBeReady() => beReady = true;

    public void TryListen()
    {
        if (!beReady || appeared || !Object.IsActiveInHierarchy) return;
        if (!firstAppeared) FirstAppear();
        Appear();
    }

    public void TryClear()
    {
        if (appeared) ClearState();
    }

    /// <summary>One-time initialization.</summary>
    protected virtual void FirstAppear() => firstAppeared = true;

    /// <summary>Subscribes to the model and shows it.</summary>
    protected virtual void Appear() => appeared = true;

    /// <summary>Ends all of the widget's subscriptions, including those made outside <see cref="Appear"/>.</summary>
    protected virtual void ClearState()
    {
        appeared = beReady = false;
        UnfollowAll();
    }

    protected override void Enabled() => TryListen();

    protected override void Destroyed() => TryClear();
}
