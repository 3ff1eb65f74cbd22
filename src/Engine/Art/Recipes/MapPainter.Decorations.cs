/*
 * Collects mountains, trees, fields and towns as decorations, each with a sorting line, a bounding
 * box and a delayed painting action. Paint sorts them by Foot, which runs the whole iterator
 * before the first action, and then paints those whose box touches the visible area. All numbers
 * from the shared Random are therefore taken while collecting, and the actions take none. That
 * keeps the scenery the same on each tile of a map, whichever things a tile leaves out.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>Objects on the land, painted from north to south.</summary>
sealed partial class MapPainter
{
    /// <summary>
    /// A smaller Foot is farther north and is painted earlier. Box decides whether Paint runs at
    /// all, so whatever is drawn outside it can be missing on a neighbouring tile.
    /// </summary>
    readonly record struct Decoration(float Foot, SKRect Box, Action Paint);

    IEnumerable<Decoration> Decorations()
    {
        // Peaks keep away from these places, so that they don't cover towns or names.
        var clear = map.Of("city").Concat(map.Of("town")).Concat(map.Of("name")).Select(c => c.Points[0]).ToList();
        foreach (var (size, points) in map.Of("range"))
        {
            // The word of a "range" line is its relative height: 0.5 gives 60 units.
            float height = float.Parse(size, System.Globalization.CultureInfo.InvariantCulture) * 120;
            using var ridge = Curve(points, 0.08f);
            using var measure = new SKPathMeasure(ridge);
            // The steps are 0.2 to 0.36 of the height, much less than a peak is wide, so the peaks
            // overlap into a chain.
            for (float at = 0; at <= measure.Length; at += height * (0.2f + random_.NextSingle() * 0.16f))
            {
                measure.GetPosition(at, out var p);
                var foot = new SKPoint(p.X + Jitter(height * 0.6f), p.Y + Jitter(height * 0.34f));
                float h = height * (0.6f + random_.NextSingle() * 0.55f);
                // The seed is drawn before the test below, so a peak left out doesn't change the
                // ones after it. The peak's own details come from this seed, not from the shared
                // Random.
                int seed = random_.Next();
                // The distance is taken from a third of the way up the peak, nearer to its bulk
                // than the foot is.
                if (clear.Exists(c => SKPoint.Distance(c, new(foot.X, foot.Y - h / 3)) < 74)) continue;
                yield return new(foot.Y, SKRect.Create(foot.X - h, foot.Y - h * 1.2f, h * 2, h * 1.6f), () => Peak(foot, h, new(seed)));
            }
        }
        foreach (var (_, points) in map.Of("wood"))
            foreach (var middle in points)
                for (int i = 0; i < 15; i++)
                {
                    var p = new SKPoint(middle.X + Jitter(62), middle.Y + Jitter(36));
                    float size = 11 + random_.NextSingle() * 8;
                    // Two trees in three are pines.
                    bool isPine = random_.Next(3) > 0;
                    yield return new(p.Y, SKRect.Create(p.X - 30, p.Y - 50, 60, 60), () => Tree(p, size, isPine));
                }
        foreach (var p in map.Of("field").SelectMany(f => f.Points))
            yield return new(p.Y - 30, SKRect.Create(p.X - 90, p.Y - 60, 180, 120), () => Fields(p));
        foreach (var (_, points) in map.Of("city"))
            yield return new(points[0].Y, SKRect.Create(points[0].X - 90, points[0].Y - 110, 190, 170), () => City(points[0], CityScale));
        foreach (var (_, points) in map.Of("town"))
            yield return new(points[0].Y, SKRect.Create(points[0].X - 70, points[0].Y - 90, 150, 140), () => City(points[0], 1));
    }

    /// <summary>
    /// Gives a number between -by and by, and moves the shared Random on by one.
    /// </summary>
    float Jitter(float by) => (random_.NextSingle() * 2 - 1) * by;

    /// <summary>One peak: dark blue above, green below, and mist where it stands.</summary>
    void Peak(SKPoint foot, float height, Random random)
    {
        float half = height * (0.5f + random.NextSingle() * 0.2f), lean = (random.NextSingle() - 0.5f) * half * 0.5f;
        var top = new SKPoint(foot.X + lean, foot.Y - height);
        // The top ends the left slope and also begins the right one. Smooth thus meets it twice in
        // a row and keeps the summit pointed instead of rounding it.
        SKPoint[] left = [new(foot.X - half, foot.Y), .. Slope(new(foot.X - half, foot.Y), top, random)],
            right = [top, .. Slope(top, new(foot.X + half, foot.Y), random)];
        using var body = Smooth([.. left, .. right, new(foot.X + half * 0.4f, foot.Y + height * 0.06f),
            new(foot.X - half * 0.4f, foot.Y + height * 0.06f), left[0]], false);
        bool isWarm = random.Next(5) == 0;
        var (high, middle) = isWarm ? (malachite_.Darker(0.2f), ochre_) : (azurite_, malachite_);
        ink.Fill(body, high, high.Mix(middle, 0.55f), middle, SKColor.Parse("DCC690"));
        // The shaded side follows the right slope down and returns near the middle. Skip(1) drops
        // the second copy of the top.
        using var shade = Smooth([top, .. right.Skip(1), new(foot.X + half * 0.1f, foot.Y),
            new(foot.X + lean * 0.5f + half * 0.08f, foot.Y - height * 0.42f), top], false);
        ink.Fill(shade, SKColor.Parse("173A48").Faded(0.5f), SKColor.Parse("173A48").Faded(0.05f));
        // Four short creases run down to the left of the summit; the last one ends at 95% of the
        // way to the foot.
        for (int i = 0; i < 4; i++)
        {
            float from = 0.12f + i * 0.17f, x = top.X - half * from * 0.8f + (random.NextSingle() - 0.5f) * 5;
            using var fold = Smooth([new(top.X - half * from * 0.35f, top.Y + height * from * 0.7f), new(x, top.Y + height * (from + 0.16f)),
                new(x - half * 0.1f, top.Y + height * (from + 0.32f))], false);
            ink.Line(fold, SKColor.Parse("12333F").Faded(0.42f), 1.5f);
        }
        using var edge = Smooth([.. left, .. right], false);
        ink.Line(edge, SKColor.Parse("14303A").Faded(0.8f), 2.2f);
        Canvas.Save();
        // The shift moves the golden line down and to the right of the dark edge, so both stay
        // visible.
        Canvas.Translate(1.4f, 2);
        ink.Line(edge, SKColor.Parse("E9C66F").Faded(0.75f), 1.1f);
        Canvas.Restore();
        var mist = new SKPoint(foot.X, foot.Y + height * 0.05f);
        Canvas.Save();
        // Flattening the canvas around the mist's centre turns the round glow into a low, wide
        // bank.
        Canvas.Scale(1, 0.3f, mist.X, mist.Y);
        using var puff = Ink.RoundedRect(SKRect.Create(mist.X - half * 1.1f, mist.Y - half * 1.1f, half * 2.2f, half * 2.2f), half * 1.1f);
        ink.Glow(puff, mist, half * 1.1f, silk_.Lighter(0.45f).Faded(0.8f));
        Canvas.Restore();
    }

    static IEnumerable<SKPoint> Slope(SKPoint from, SKPoint to, Random random)
    {
        for (int i = 1; i < 4; i++)
        {
            // The jitter is at most 0.05 either way and the points are 0.25 apart, so they can't
            // change places.
            float t = i / 4f + (random.NextSingle() - 0.5f) * 0.1f;
            // The 0.09 lowers the points on both the way up and the way down, which hollows the
            // slopes: halfway across, the height is 41% instead of 50%, before jitter.
            yield return new(from.X + (to.X - from.X) * t + (random.NextSingle() - 0.5f) * 7,
                from.Y + (to.Y - from.Y) * (t + (to.Y < from.Y ? -0.09f : 0.09f)) + (random.NextSingle() - 0.5f) * 9);
        }
        yield return to;
    }

    void Tree(SKPoint foot, float size, bool isPine)
    {
        using var trunk = Ink.RoundedRect(SKRect.Create(foot.X - 1, foot.Y - size, 2, size), 0);
        ink.Fill(trunk, SKColor.Parse("4A3520"));
        // A pine has three tiers, each narrower and higher than the last; other trees have a
        // single round crown.
        for (int i = 0; i < (isPine ? 3 : 1); i++)
        {
            float width = isPine ? size * (1 - i * 0.24f) : size * 1.2f, height = isPine ? size * 0.42f : size * 0.95f, y = foot.Y - size * (0.75f + i * 0.34f);
            using var crown = Ink.RoundedRect(SKRect.Create(foot.X - width / 2, y - height / 2, width, height), height / 2);
            ink.Fill(crown, SKColor.Parse(isPine ? "4F7F5C" : "8BA05A"), SKColor.Parse(isPine ? "28503F" : "566F38"));
        }
    }

    void Fields(SKPoint at)
    {
        for (int i = 0; i < 9; i++)
        {
            // Whole-number division gives the row, and each row moves 9 farther right, so the
            // block of 3 by 3 leans.
            float x = at.X + (i % 3 - 1) * 34 + i / 3 * 9, y = at.Y + (i / 3 - 1) * 15;
            using var field = Smooth([new(x, y), new(x + 32, y - 2), new(x + 39, y + 12), new(x + 7, y + 14), new(x, y)], false);
            ink.Fill(field, SKColor.Parse(i % 2 == 0 ? "A9B36C" : "CDB564").Faded(0.75f));
            ink.Line(field, line_.Faded(0.3f), 1);
        }
    }
}
