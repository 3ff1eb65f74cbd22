/*
 * Relays animation events to code: the methods are the entry points, and each passes the call on
 * to its delegates or signal, with the animated object as argument where one is taken.
 */
namespace Banners;

/// <summary>Notifies listeners that an animation has ended.</summary>
public sealed class UI_AnimatorEvent : Component
{
    /// <summary>
    /// Starts as an empty action, so AnimationShowEnd can invoke it without a null check; never
    /// assign null.
    /// </summary>
    public Action event_AnimationShowEnd = static () => { };
    public Action<SceneObject> event_AnimationShowEnd_2 = static _ => { };

    [AtAnimationEnd]
    public void AnimationShowEnd()
    {
        event_AnimationShowEnd();
        event_AnimationShowEnd_2(Object);
    }
}

/// <summary>Forwards three animation events. Nothing uses it.</summary>
public sealed class AnimationEvent : Component
{
    public Signal<SceneObject> callBack_1 { get; } = new();
    public Signal<SceneObject> callBack_2 { get; } = new();
    public Signal<SceneObject> callBack_3 { get; } = new();

    public void animationEvent_1() => callBack_1.Raise(Object);
    public void animationEvent_2() => callBack_2.Raise(Object);
    public void animationEvent_3() => callBack_3.Raise(Object);
}
