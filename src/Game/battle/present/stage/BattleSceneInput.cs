namespace Banners;

/// <summary>
/// Receives touches on the field, behind all panels, and sends them to listeners by method name: OnSceneDown, OnSceneUp, OnSceneClick, OnSceneWheel,
/// OnDoubleClick and, on unsubscribing, OnScenRemoveListener.
/// </summary>
public sealed class BattleSceneInput : UiComponent, IPointerDown, IPointerUp, IOtherClicks, IDrag, IWheel
{
    /// <summary>Double-tap threshold: this time or, at low frame rates, this many frames.</summary>
    const double DoubleTapTime = 0.3;
    const uint DoubleTapFrames = 9;

    /// <summary>How far a tap may slip, in pixels.</summary>
    const float TapTolerance = 50;

    readonly List<SceneObject> listeners_ = [];
    Vector2 pointerDownMP_;
    bool isTapped_, IsOnDrag_;
    uint clickFrame_;
    double pointerClickT_;

    public static BattleSceneInput? inst => Client.Current.Find<BattleSceneInput>() is { IsDestroyed: false } found ? found : null;

    protected override void Created() => World.Client.Set(this);

    protected override void Destroyed()
    {
        if (World.Client.Find<BattleSceneInput>() == this) World.Client.Set<BattleSceneInput>(null);
    }

    public void addListener(SceneObject listener) => listeners_.Add(listener);

    public void removeListener(SceneObject listener)
    {
        if (listeners_.Remove(listener)) listener.Send("OnScenRemoveListener");
    }

    public void removeAllListener()
    {
        var all = listeners_.ToArray();
        listeners_.Clear();
        foreach (var listener in all)
            if (listener != null) listener.Send("OnScenRemoveListener");
    }

    /// <summary>Listeners may be added or removed during dispatch.</summary>
    void SendMessage(string name, PointerEvent? e = null)
    {
        listeners_.RemoveAll(l => l == null);
        foreach (var listener in listeners_.ToArray())
        {
            if (listener == null) continue;
            if (e is null) listener.Send(name);
            else listener.Send(name, e);
        }
    }

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        pointerDownMP_ = e.Position;
        IsOnDrag_ = false;
        SendMessage("OnSceneDown", e);
    }

    void IDrag.OnDrag(PointerEvent e) => IsOnDrag_ = true;

    void IWheel.OnWheel(PointerEvent e) => SendMessage("OnSceneWheel", e);

    void IPointerClick.OnPointerClick(PointerEvent e) => SendMessage("OnSceneClick", e);

    /// <summary>The second tap always ends the pair, so a slow one does not start a new pair.</summary>
    void IPointerUp.OnPointerUp(PointerEvent e)
    {
        uint frame = BattleUITools.inst is { } tools ? tools.frame : 0;
        bool isTap = !IsOnDrag_ && Vector2.Distance(e.Position, pointerDownMP_) <= TapTolerance;
        if (isTap && !isTapped_)
        {
            isTapped_ = true;
            pointerClickT_ = World.Clock.RealTime;
            clickFrame_ = frame;
        }
        else
        {
            if (isTap && (World.Clock.RealTime - pointerClickT_ < DoubleTapTime || frame - clickFrame_ <= DoubleTapFrames)) SendMessage("OnDoubleClick");
            isTapped_ = false;
        }
        SendMessage("OnSceneUp", e);
    }
}
