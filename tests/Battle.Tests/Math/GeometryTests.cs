/*
 * Checks the fixed-point vector, rectangle and distance code against small exact cases, many built
 * on the 3-4-5 triangle so that roots come out whole.
 */
using Banners.FP;

namespace Banners.Tests;

public class GeometryTests
{
    static Number N(int n) => Number.fromInt(n);
    static Vector2 V(int x, int y) => new(N(x), N(y));

    [Fact]
    public void Vectors()
    {
        Assert.Equal((N(5), N(25)), (V(3, 4).magnitude, V(3, 4).sqrMagnitude));
        // Dividing a vector by zero yields the zero vector instead of throwing.
        Assert.Equal(V(0, 0), V(1, 1) / N(0));
        Assert.Equal((V(0, 0), V(0, 1)), (Vector2.zero.normalized, V(0, 2).normalized));
        Assert.Equal(V(3, 4), Vector2.clampMagnitude(V(3, 4), N(10)));
        // The result is just under (3, 4) because the vector is normalized first: 6/10 truncates
        // to raw 2457, and 2457 * 5 = 12285, not 12288.
        Assert.Equal(new Vector2(new(12285), new(16380)), Vector2.clampMagnitude(V(6, 8), N(5)));
        Assert.Equal(V(10, 20), Vector2.lerp(V(0, 0), V(10, 20), N(2)));
        Assert.Equal(new System.Numerics.Vector3(2.5f, 0, 7), new Vector2(N(2) + Number.N05, N(7)));
    }

    [Fact]
    public void Rectangles()
    {
        var r = Rect.minMaxRect(N(1), N(2), N(4), N(6));
        Assert.Equal(V(3, 4), r.size);
        // The minimum edges belong to the rectangle and the maximum edges do not.
        Assert.Equal((true, false, false), (r.contains(V(1, 2)), r.contains(V(4, 2)), r.contains(V(1, 6))));
        // Setting xMin or yMax keeps the opposite edge, so the width shrinks to 8, whereas setting
        // x below moves the whole rectangle.
        r = new Rect(N(0), N(0), N(10), N(10)) { xMin = N(2), yMax = N(5) };
        Assert.Equal((V(2, 0), V(8, 5)), (r.position, r.size));
        r.x = N(3);
        Assert.Equal((N(8), N(11)), (r.width, r.right));
        r.center = V(0, 0);
        Assert.Equal((V(-4, 0).x, V(4, 0).x), (r.left, r.right));
    }

    [Fact]
    public void Distances()
    {
        // Points beyond either end measure to that end, and a line of zero length counts as a
        // point.
        Assert.All([(V(0, 5), V(10, 0)), (V(-3, 4), V(10, 0)), (V(13, 4), V(10, 0)), (V(3, 4), V(0, 0))],
            c => Assert.Equal(N(5), Geometry.distanceToLine(c.Item1, V(0, 0), c.Item2)));
        Assert.All([(V(5, 5), 0), (V(13, 14), 5), (V(-3, -4), 5), (V(-2, 5), 2), (V(5, 12), 2)], c =>
        {
            Assert.Equal(N(c.Item2), Geometry.distanceToAABB(c.Item1, V(0, 0), V(10, 10)));
            Assert.Equal(N(c.Item2 * c.Item2), Geometry.sqrDistanceToAABB(c.Item1, V(0, 0), V(10, 10)));
        });
    }
}
