/*
 * Captures a target's value and the end value derived from it, then writes a mix of the two for
 * each progress it is given.
 */
namespace Banners.Engine;

/// <summary>Interpolates one value of a target from its current value to an end value.</summary>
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

    private protected override void Apply(float progress, bool isSilent)
    {
        // At exactly 1 the stored end is used, so float error in the mix can't leave the target
        // slightly off.
        var value = progress == 1 ? end_ : mix(start_, end_, progress);
        set(target, IsSnapped ? Round(value) : value);
    }

    /// <summary>
    /// Other types, such as Color or long, pass through unchanged. Halves go to the even neighbour:
    /// 2.5 becomes 2.
    /// </summary>
    static T Round(T value) => value switch
    {
        float x => (T)(object)MathF.Round(x),
        Vector2 v => (T)(object)Vector2.Round(v),
        Vector3 v => (T)(object)Vector3.Round(v),
        _ => value,
    };
}
