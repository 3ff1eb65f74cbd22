namespace Banners.Engine;

/// <summary>Smooth damping: follows a target like a critically damped spring, without overshoot.</summary>
public static class Damping
{
    /// <summary>One step towards the target. The velocity is kept by the caller between steps; a time of 0 follows at once.</summary>
    public static Vector3 Follow(Vector3 present, Vector3 target, ref Vector3 velocity, float time, float seconds)
    {
        if (seconds <= 0) return present;
        if (time <= 0)
        {
            velocity = Vector3.Zero;
            return target;
        }
        float pull = 2 / time, fade = MathF.Exp(-pull * seconds);
        var away = present - target;
        var push = (velocity + away * pull) * seconds;
        velocity = (velocity - push * pull) * fade;
        var next = target + (away + push) * fade;
        if (Vector3.Dot(target - present, next - target) <= 0) return next;
        velocity = Vector3.Zero;
        return target;
    }

    public static float Follow(float present, float target, ref float velocity, float time, float seconds)
    {
        var v = new Vector3(velocity, 0, 0);
        var next = Follow(new Vector3(present, 0, 0), new Vector3(target, 0, 0), ref v, time, seconds);
        velocity = v.X;
        return next.X;
    }
}
