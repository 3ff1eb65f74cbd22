namespace Banners;

/// <summary>
/// The base of widgets that follow a model. Binding one to new data is always TryClear, MarkBeReady, keep the data,
/// TryListen: it then listens from the moment when it is first on the screen until it is bound anew or destroyed, hidden
/// or not.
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

    /// <summary>What is needed once in the widget's life.</summary>
    protected virtual void FirstAppear() => firstAppeared = true;

    /// <summary>Subscribes to the model and shows it.</summary>
    protected virtual void Appear() => appeared = true;

    /// <summary>Ends all that the widget follows, also what it began to follow outside <see cref="Appear"/>.</summary>
    protected virtual void ClearState()
    {
        appeared = beReady = false;
        UnfollowAll();
    }

    protected override void Enabled() => TryListen();

    protected override void Destroyed() => TryClear();
}
