namespace Banners;

/// <summary>Repeats an animation, with a pause in between. Nothing uses it.</summary>
public sealed class UIYoyoAnimationShow : Component
{
    public string animationName = "";
    public float IntervalTime = 3;

    protected override void Enabled()
    {
        if (Object.Get<Animator>() is not { } animator) return;
        animator.IsEnabled = false;
        Run(Play(animator));
    }

    IEnumerator<Wait> Play(Animator animator)
    {
        yield return Wait.Frame;
        while (true)
        {
            animator.IsEnabled = true;
            animator.Play(animationName);
            yield return Wait.Game(animator.Length);
            animator.IsEnabled = false;
            yield return Wait.Game(IntervalTime);
        }
    }
}

/// <summary>An arrow that bobs down and up while it is shown.</summary>
public sealed class UIYoyoArrow : UiComponent
{
    static readonly Vector2 way_ = new(0, -10);

    Tween? tween_;

    protected override void Enabled() =>
        tween_ = tween_?.Restart() ?? Object.SlideTo(Rect.AnchoredPosition + way_, 0.5).Ease(Ease.Linear).Snap().Loop(Loop.PingPong);

    protected override void Disabled() => tween_?.Pause();
}

public static class Bobbing
{
    /// <summary>Endless ping-pong movement, as for pointer arrows.</summary>
    public static Tween Bob(this SceneObject o, Vector2 delta) =>
        o.SlideTo(o.MakeRect().AnchoredPosition + delta, 0.8).Ease(Ease.Linear).Loop(Loop.PingPong);
}
