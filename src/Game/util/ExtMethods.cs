namespace Banners;

public static class ExtMethods
{
    /// <summary>The vector turned clockwise, with y pointing up.</summary>
    public static Vector2 Rotate(this Vector2 v, float degrees) => Vector2.Transform(v, Matrix3x2.CreateRotation(float.DegreesToRadians(-degrees)));
}
