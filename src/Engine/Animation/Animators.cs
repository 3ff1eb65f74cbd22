/*
 * Steps the active animators once per animation phase; removal only blanks an entry, so the
 * indexes of a running loop stay valid, and the list is compacted after the loop.
 */
namespace Banners.Engine;

/// <summary>The active animators.</summary>
sealed class Animators
{
    readonly List<Animator?> animators_ = [];

    public Animators(World world) => world.On(Phase.Animation, () => Step(world.Clock));

    public void Add(Animator animator) => animators_.Add(animator);

    /// <summary>A destroyed animator may already have been removed.</summary>
    public void Remove(Animator animator)
    {
        int i = animators_.IndexOf(animator);
        if (i >= 0) animators_[i] = null;
    }

    void Step(Clock clock)
    {
        // Animators added during the loop wait for the next step.
        int count = animators_.Count;
        bool isFull = true;
        for (int i = 0; i < count; i++)
            if (animators_[i] is { } a) a.Step(a.UsesRealTime ? clock.RealDelta : clock.Delta);
            else isFull = false;
        if (!isFull) animators_.RemoveAll(static a => a == null);
    }
}
