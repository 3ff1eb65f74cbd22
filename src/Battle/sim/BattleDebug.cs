/*
 * Writes battle messages to the client's log and draws debug shapes made of straight segments.
 * Lists, polygons, rectangles and circles all end in draw, which hands a segment to the current
 * battle's display, or drops it when debug logging is off or no battle exists.
 */
using System.Numerics;

namespace Banners;

/// <summary>The battle's log and debug lines.</summary>
public static class BattleDebug
{
    /// <summary>Whether info lines are logged; check it before building an expensive message.</summary>
    public static bool isDebug => Client.CurrentOrNull is { Log.IsDebug: true };

    public static void log(string l) => Log.Message(l);
    public static void error(string l) => Log.Error(l);

    /// <summary>
    /// Packs the channels as 0xRRGGBB, keeping the low byte of each: (255, 128, 0) gives 0xFF8000,
    /// and 256 wraps to 0.
    /// </summary>
    public static uint getColor(int r, int g, int b) => (uint)(r & 255) << 16 | (uint)(g & 255) << 8 | (uint)(b & 255);

    public static void drawLine(FP.Vector2 start, FP.Vector2 end, int r, int g, int b, int duration) =>
        draw(start, end, getColor(r, g, b), duration);

    public static void drawLineList(IReadOnlyList<FP.Vector2> points, int r, int g, int b, int duration)
    {
        // Starting at 1 pairs each point with its predecessor, so an empty or one-point list draws
        // nothing.
        for (int i = 1; i < points.Count; i++) drawLine(points[i - 1], points[i], r, g, b, duration);
    }

    public static void drawPolygon(IReadOnlyList<FP.Vector2> points, int r, int g, int b, int duration)
    {
        drawLineList(points, r, g, b, duration);
        // Closes the outline; the count check keeps points[^1] from throwing on an empty list.
        if (points.Count > 0) drawLine(points[^1], points[0], r, g, b, duration);
    }

    /// <summary>Nothing calls it.</summary>
    public static void drawRect(FP.Vector2 min, FP.Vector2 size, bool cross, int r, int g, int b, int duration)
    {
        var max = min + size;
        FP.Vector2 right = new(max.x, min.y), top = new(min.x, max.y);
        drawPolygon([min, right, max, top], r, g, b, duration);
        if (!cross) return;
        drawLine(min, max, r, g, b, duration);
        drawLine(right, top, r, g, b, duration);
    }

    /// <summary>Nothing calls it.</summary>
    public static void drawCircle(FP.Vector2 center, FP.Number radius, int r, int g, int b, int duration)
    {
        const int corners = 24;
        Vector3 at = center, from = at + new Vector3((float)radius, 0, 0);
        for (int i = 1; i <= corners; i++)
        {
            // Each step turns 15 degrees in the x/z plane, so step 24 returns to the starting
            // point and closes the circle.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
            var to = at + new Vector3(cos, 0, sin) * (float)radius;
            draw(from, to, getColor(r, g, b), duration);
            from = to;
        }
    }

    static void draw(Vector3 start, Vector3 end, uint color, int duration)
    {
        if (isDebug) BattleField.inst?.display.drawDebugLine(start, end, color, duration);
    }
}
