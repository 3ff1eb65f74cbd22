namespace Banners.Engine;

/// <summary>Turns in degrees, in a left-handed world: about y from +z towards +x, about x from +y towards +z, z first, then x, then y.</summary>
public static class Turn
{
    const float Radians = MathF.PI / 180;

    public static Quaternion Degrees(Vector3 angles) => Quaternion.CreateFromYawPitchRoll(angles.Y * Radians, angles.X * Radians, angles.Z * Radians);

    public static Quaternion Degrees(float x, float y, float z) => Degrees(new(x, y, z));

    /// <summary>The angles about x, y and z, each from 0 to 360.</summary>
    public static Vector3 ToDegrees(Quaternion q)
    {
        var m = Matrix4x4.CreateFromQuaternion(q);
        float x = MathF.Asin(Math.Clamp(-m.M32, -1, 1));
        bool isUpright = MathF.Abs(m.M32) < 0.99999f;
        float y = isUpright ? MathF.Atan2(m.M31, m.M33) : MathF.Atan2(-m.M13, m.M11);
        float z = isUpright ? MathF.Atan2(m.M12, m.M22) : 0;
        return new(Positive(x), Positive(y), Positive(z));

        static float Positive(float radians) => (radians / Radians + 360) % 360;
    }

    /// <summary>Turns z to look along a direction, y as far up as it goes.</summary>
    public static Quaternion Towards(Vector3 direction, Vector3? up = null)
    {
        if (direction.LengthSquared() < 1e-12f) return Quaternion.Identity;
        var z = Vector3.Normalize(direction);
        var x = Vector3.Cross(up ?? Vector3.UnitY, z);
        x = x.LengthSquared() < 1e-8f ? Vector3.UnitX : Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>The angle about y of a direction on the ground.</summary>
    public static float Yaw(Vector3 direction) => MathF.Atan2(direction.X, direction.Z) / Radians;
}
