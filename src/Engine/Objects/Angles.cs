namespace Banners.Engine;

/// <summary>Euler angles in degrees about x (pitch down), y (yaw from +z to +x) and z (roll), applied in the order z, x, y.</summary>
public static class Angles
{
    const float Degree = MathF.PI / 180;

    public static Quaternion ToRotation(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    /// <summary>Each from 0 to 360.</summary>
    public static Vector3 FromRotation(Quaternion rotation)
    {
        var right = Vector3.Transform(Vector3.UnitX, rotation);
        var up = Vector3.Transform(Vector3.UnitY, rotation);
        var forward = Vector3.Transform(Vector3.UnitZ, rotation);
        bool isUpright = MathF.Abs(forward.Y) > 0.99999f;
        float x = MathF.Asin(Math.Clamp(-forward.Y, -1, 1));
        float y = isUpright ? MathF.Atan2(-right.Z, right.X) : MathF.Atan2(forward.X, forward.Z);
        float z = isUpright ? 0 : MathF.Atan2(right.Y, up.Y);
        return new(Wrap(x / Degree), Wrap(y / Degree), Wrap(z / Degree));
    }

    /// <summary>The same angle from 0 to below 360.</summary>
    public static float Wrap(float degrees)
    {
        float rest = degrees % 360;
        if (rest < 0) rest += 360;
        return rest >= 360 ? 0 : rest;
    }

    /// <summary>The shortest signed difference between two angles, from -180 to 180.</summary>
    public static float Between(float from, float to)
    {
        float distance = Wrap(to - from);
        return distance > 180 ? distance - 360 : distance;
    }

    /// <summary>The rotation that looks along a direction.</summary>
    public static Quaternion Looking(Vector3 direction)
    {
        if (direction == Vector3.Zero) return Quaternion.Identity;
        float flat = MathF.Sqrt(direction.X * direction.X + direction.Z * direction.Z);
        return Quaternion.CreateFromYawPitchRoll(MathF.Atan2(direction.X, direction.Z), MathF.Atan2(-direction.Y, flat), 0);
    }
}
