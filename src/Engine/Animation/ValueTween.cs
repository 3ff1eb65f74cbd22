namespace Banners.Engine;

/// <summary>Brings one value of a target from where it is to an end.</summary>
sealed class ValueTween<TTarget, T>(
    World world, TTarget target, Func<TTarget, T> get, Action<TTarget, T> set, Func<T, T, float, T> mix, Func<T, T> end, double seconds)
    : Tween(world, target as EngineObject, seconds)
{
    T start_ = default!, end_ = default!;

    private protected override void Capture()
    {
        start_ = get(target);
        end_ = end(start_);
    }

    private protected override void Apply(float progress, bool isSilent) =>
        set(target, progress == 1 ? end_ : mix(start_, end_, progress));
}
