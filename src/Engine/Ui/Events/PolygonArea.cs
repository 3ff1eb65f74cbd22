namespace Banners.Engine;

/// <summary>Restricts hit testing to a polygon in local space. Without corners nothing is hit.</summary>
public sealed class PolygonArea : UiComponent, IHitFilter
{
    /// <summary>Replaced as a whole, never changed in place.</summary>
    public Vector2[] Corners { get; set; } = [];

    public bool Accepts(Vector2 pixel)
    {
        var local = Object.ToLocal(new(pixel, 0));
        bool isInside = false;
        for (int i = 0, j = Corners.Length - 1; i < Corners.Length; j = i++)
        {
            Vector2 a = Corners[i], b = Corners[j];
            if (a.Y > local.Y != b.Y > local.Y && local.X < (b.X - a.X) * (local.Y - a.Y) / (b.Y - a.Y) + a.X) isInside = !isInside;
        }
        return isInside;
    }
}
