namespace Banners.Engine;

/// <summary>Shakes an object by small offsets around the position that other code sets, and ends there.</summary>
sealed class ShakeTween : Tween
{
    readonly SceneObject object_;
    readonly Vector3 strength_;
    readonly bool isSnapped_, fadesOut_;
    readonly Vector3[] swings_;
    Vector3 offset_;

    /// <param name="swings">0 picks a new random offset every time.</param>
    public ShakeTween(SceneObject o, Vector3 strength, double seconds, int swings = 0, float spread = 180, bool isWhole = false, bool fadesOut = true)
        : base(o.World, o, seconds)
    {
        object_ = o;
        strength_ = strength;
        isSnapped_ = isWhole;
        fadesOut_ = fadesOut;
        swings_ = Directions(World.Client.Random, swings, spread);
        Ease(Engine.Ease.Linear);
    }

    /// <summary>The first and last are the rest position; the others point alternately to opposite sides.</summary>
    static Vector3[] Directions(Random random, int swings, float spread)
    {
        var directions = new Vector3[swings == 0 ? 0 : swings + 2];
        float angle = random.NextSingle() * 360;
        for (int i = 1; i <= swings; i++)
        {
            angle += 180 + (random.NextSingle() - 0.5f) * spread;
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
            directions[i] = new(cos, sin, random.NextSingle() * 2 - 1);
        }
        return directions;
    }

    private protected override void Apply(float progress, bool isSilent)
    {
        var offset = progress is <= 0 or >= 1 ? Vector3.Zero : strength_ * (fadesOut_ ? 1 - progress : 1) * Direction(progress);
        if (isSnapped_) offset = new(MathF.Round(offset.X), MathF.Round(offset.Y), MathF.Round(offset.Z));
        object_.LocalPosition += offset - offset_;
        offset_ = offset;
    }

    Vector3 Direction(float progress)
    {
        if (swings_.Length == 0) return new(Any(), Any(), Any());
        float at = progress * (swings_.Length - 1);
        return Vector3.Lerp(swings_[(int)at], swings_[(int)at + 1], at - (int)at);

        float Any() => World.Client.Random.NextSingle() * 2 - 1;
    }
}
