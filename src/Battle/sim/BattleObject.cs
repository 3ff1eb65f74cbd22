namespace Banners;

/// <summary>
/// Anything that scripts can address: a legion or a dynamic object. Scripts refer to it by handle, attach properties, listeners and timers to it, and are
/// notified when it is destroyed.
/// </summary>
public abstract class BattleObject
{
    readonly BattleField bf_;
    Dictionary<string, FP.Number>? scriptProperties_;
    bool isEnding_;

    protected readonly ScriptEventTrigger eventTrigger = new();
    protected readonly ScriptTimer timer = new();

    /// <summary>The handle: unique within the battle, never 0.</summary>
    public int guid { get; }

    public bool isDestroyed { get; private set; }

    /// <summary>The battle; null once the object is destroyed.</summary>
    public BattleField? bf => isDestroyed ? null : bf_;

    /// <summary>The object's battle, even after it is destroyed; for internal use.</summary>
    protected BattleField battle => bf_;

    protected IRenderNode? renderNode { get; set; }

    protected BattleObject(BattleField b)
    {
        bf_ = b;
        guid = b.nextGuid();
        b.addObject(this);
    }

    public virtual FP.Vector2 pos2D => FP.Vector2.zero;

    public virtual FP.Vector2 dir2D
    {
        get => FP.Vector2.up;
        set { }
    }

    public virtual FP.Number height => FP.Number.N0;
    public virtual FP.Number radius => FP.Number.N0;

    /// <summary>One logic frame.</summary>
    public virtual void updateFrame()
    {
        if (!isDestroyed) timer.exec(bf_.deltaTime, this);
    }

    /// <summary>One rendered frame; the time is in logic frames.</summary>
    public virtual void updateRender(float deltaScale) => renderNode?.update(deltaScale);

    /// <summary>A listener of the destroy event may call this again.</summary>
    public void destroy()
    {
        if (isEnding_) return;
        isEnding_ = true;
        triggerEvent(BattleField.EventType.Destroy, this);
        eventTrigger.clear();
        renderNode?.destroy();
        renderNode = null;
        timer.cancelAll();
        isDestroyed = true;
    }

    public FP.Number getProp(string? k) => k is not null && scriptProperties_ is { } props ? props.GetValueOrDefault(k) : FP.Number.N0;

    public void setProp(string k, FP.Number v) => (scriptProperties_ ??= [])[k] = v;

    public void addEventListener(BattleField.EventType t, string? name, ScriptFunc? f)
    {
        if (isDestroyed) f?.unref();
        else eventTrigger.addListener(t, name, f);
    }

    public void removeEventListener(BattleField.EventType t, string? name)
    {
        if (!isDestroyed) eventTrigger.removeListener(t, name);
    }

    public void triggerEvent(BattleField.EventType t)
    {
        if (!isDestroyed) eventTrigger.trigger(t, this);
    }

    public void triggerEvent(BattleField.EventType t, BattleObject? o)
    {
        if (!isDestroyed) eventTrigger.trigger(t, this, o);
    }

    public void triggerEvent(BattleField.EventType t, FP.Number d)
    {
        if (!isDestroyed) eventTrigger.trigger_n(t, [this, d]);
    }

    public void triggerEvent(BattleField.EventType t, BattleObject? o, FP.Number d)
    {
        if (!isDestroyed) eventTrigger.trigger_n(t, [this, o, d]);
    }

    public void triggerEvent(BattleField.EventType t, ReadOnlySpan<ScriptArg> parameters)
    {
        if (!isDestroyed) eventTrigger.trigger_n(t, parameters);
    }

    /// <summary>Calls f every d seconds of battle time, t times, or until cancelled where t is not above 0.</summary>
    public void startTimer(string? n, FP.Number d, int t, ScriptFunc? f)
    {
        if (isDestroyed) f?.unref();
        else timer.start(n, d, t, f);
    }

    public void cancelTimer(string? n) => timer.cancel(n);
    public void cancelAllTimers() => timer.cancelAll(); // Nothing calls it.

    public void addVFX(string name, float t, float offsetY, bool fDir) => renderNode?.addVFX(name, t, offsetY, fDir);
    public void removeVFX(string name) => renderNode?.removeVFX(name);

    public void playAudio(string audName) => bf?.display.audio.play3D(audName, pos2D);
}
