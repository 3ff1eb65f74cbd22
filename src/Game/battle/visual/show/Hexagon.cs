namespace Banners;

/// <summary>Points of a hexagonal grid.</summary>
public static class Hexagon
{
    public const float H = 0.866f;

    /// <summary>Those within a hexagon of radius 1 with s rings around its middle.</summary>
    public static List<Vector2> sample(int s)
    {
        float a = 1f / s;
        List<Vector2> points = [.. row(0, 0)];
        for (int k = 1; k <= s; k++) points.AddRange([.. row(k, k * a * H), .. row(k, -k * a * H)]);
        return points;

        IEnumerable<Vector2> row(int k, float y) => Enumerable.Range(0, 2 * s + 1 - k).Select(m => new Vector2(-1 + k * a / 2 + m * a, y));
    }
}
