/*
 * Paints a whole map in its own coordinates, whatever part of it the canvas shows. Paint lays down
 * sea, land, rivers, roads, walls and province names, then the standing things sorted by their
 * foot, and finally the weave and border. The sheets of an atlas are painted separately and have
 * to meet at their edges, so the shared random numbers must be drawn in the same order and number
 * on each sheet. Anything that depends on the visible part, such as QuickReject, must therefore
 * not decide whether random_ is used. Roughen and Smooth turn the map's few points into natural
 * lines.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>Paints a map on silk: blue and green mountains with golden edges, towns behind their walls, waves along the coast.</summary>
sealed class AtlasPainter(Ink ink, AtlasFile map)
{
    static readonly SKColor
        Silk = SKColor.Parse("E6D3A3"), Sea = SKColor.Parse("8FADA6"), Line = SKColor.Parse("5B4126"),
        Azurite = SKColor.Parse("2E6C86"), Malachite = SKColor.Parse("6E9F78"), Ochre = SKColor.Parse("C79A5B");

    /// <summary>
    /// The fixed seed makes coasts, rivers and forests identical on each sheet. Adding or removing
    /// a draw shifts everything that is drawn after it.
    /// </summary>
    readonly Random random_ = new(11);

    SKCanvas Canvas => ink.Canvas;

    public void Paint()
    {
        using var all = Ink.Round(SKRect.Create(map.Size, map.Size), 0);
        PaintSea(all);
        PaintLand();
        // Water, Road and Wall dispose the path they receive, so the curves are handed over here.
        foreach (var (width, points) in map.Of("river")) Water(Curve(points, 0.05f), float.Parse(width));
        foreach (var (_, points) in map.Of("road")) Road(Curve(points, 0));
        foreach (var (_, points) in map.Of("wall")) Wall(Curve(points, 0.03f));
        foreach (var (name, points) in map.Of("name")) Province(name, points[0]);
        // A lower foot is nearer to the viewer and is painted later, over what stands behind it.
        // Sorting runs Things to its end first, so its random numbers are used up before anything
        // is skipped.
        foreach (var thing in Things().OrderBy(t => t.Foot)) if (!Canvas.QuickReject(thing.Box)) thing.Paint();
        Weave(all);
        Border();
    }

    void PaintSea(SKPath all)
    {
        ink.Fill(all, Sea.Lighter(0.12f), Sea, Sea.Darker(0.1f));
        Wash(all, 0.0016f, 3, SKColor.Parse("DDE3CF"), 2.4f, 1.15f);
        const float step = 46;
        using var wave = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1.3f, Color = SKColor.Parse("F2EBD2").Faded(0.32f) };
        // Rows lie 19.3 units apart, much less than a wave's 46, so the waves overlap like scales.
        // Odd rows are shifted by half a wave.
        for (int row = 0; row * step * 0.42f < map.Size; row++)
            for (float x = row % 2 * step / 2; x < map.Size + step; x += step)
            {
                var at = new SKPoint(x, row * step * 0.42f);
                if (Canvas.QuickReject(SKRect.Create(at.X - step, at.Y - step, step * 2, step * 2))) continue;
                // Three nested arcs, 46, 32 and 18 units across. Angles run clockwise from the
                // right, so 200 to 340 degrees is the upper part of the circle.
                for (int ring = 0; ring < 3; ring++) Canvas.DrawArc(SKRect.Create(at.X - step / 2 + ring * 7, at.Y - step / 2 + ring * 7, step - ring * 14, step - ring * 14), 200, 140, false, wave);
            }
    }

    void PaintLand()
    {
        // The first point is repeated at the end so that the outline closes on itself. ToList
        // matters: both loops below need the same paths, and a second enumeration would roughen
        // new ones with fresh random numbers.
        var lands = map.Of("land").Select(l => Smooth(Roughen([.. l.Points, l.Points[0]], 0.16f, l.Word == "main" ? 3 : 2), true)).ToList();
        // Strokes 94, 61.6, 36.4, 18.4 and 7.6 units wide add up to shallows that brighten towards
        // the coast. They come before all the land, so that one land's glow does not fall on
        // another.
        foreach (var land in lands)
            for (int i = 5; i > 0; i--) ink.Line(land, SKColor.Parse("F3E8C6").Faded(0.13f), i * i * 3.6f + 4);
        foreach (var land in lands)
        {
            ink.Shadow(land, 7, 0.35f, 3);
            ink.Fill(land, Silk);
            Wash(land, 0.0021f, 5, SKColor.Parse("8AA66B"), 2.6f, 1.02f);
            Wash(land, 0.0033f, 9, SKColor.Parse("B98A4E"), 2.4f, 1.16f);
            Wash(land, 0.012f, 4, SKColor.Parse("6F6A3A"), 1.5f, 0.78f);
            ink.Rim(land, SKColor.Parse("7C5A2C").Faded(0.55f), 20);
            ink.Line(land, Line.Faded(0.85f), 3);
            land.Dispose();
        }
        // Lakes lie on the land, so they follow it, with their outlines closed in the same way.
        foreach (var (_, points) in map.Of("lake"))
        {
            using var lake = Smooth(Roughen([.. points, points[0]], 0.14f, 2), true);
            ink.Fill(lake, Sea.Lighter(0.2f), Sea.Darker(0.06f));
            ink.Rim(lake, SKColor.Parse("35605E").Faded(0.5f), 6);
            ink.Line(lake, Line.Faded(0.7f), 1.6f);
        }
    }

    /// <summary>Pigment that has run over the silk in clouds of its own.</summary>
    void Wash(SKPath within, float frequency, int seed, SKColor color, float gain, float from)
    {
        using var noise = SKShader.CreatePerlinNoiseFractalNoise(frequency, frequency * 1.3f, 4, seed);
        // The colour is constant, and alpha is gain * red - from, with red taken from the noise.
        // With a gain of 2.6 and a from of 1.02, pigment starts at a red of about 0.39 and reaches
        // an alpha of 0.28 at 0.5.
        using var tint = SKColorFilter.CreateColorMatrix([0, 0, 0, 0, color.Red / 255f, 0, 0, 0, 0, color.Green / 255f, 0, 0, 0, 0, color.Blue / 255f, gain, 0, 0, 0, -from]);
        ink.Draw(within, new SKPaint { Shader = noise, ColorFilter = tint });
    }

    void Water(SKPath course, float width)
    {
        // Three strokes on top of one another leave a pale bank and a dark edge beside the water.
        // For a width of 4 they are 11, 6 and 3.4 wide. The width must exceed 0.6.
        ink.Line(course, SKColor.Parse("F5ECCB").Faded(0.35f), width + 7);
        ink.Line(course, SKColor.Parse("3F6D70").Faded(0.9f), width + 2);
        ink.Line(course, Sea.Lighter(0.28f), width - 0.6f);
        course.Dispose();
    }

    void Road(SKPath way)
    {
        // Round caps add 2.5 units to both ends of a dash, so 14 units are drawn and 8 left open.
        ink.Draw(way, new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 5, StrokeCap = SKStrokeCap.Round, Color = Palette.SealDark.Faded(0.75f), PathEffect = SKPathEffect.CreateDash([9, 13], 0) });
        way.Dispose();
    }

    void Wall(SKPath way)
    {
        ink.Line(way, SKColors.Black.Faded(0.25f), 13);
        ink.Line(way, SKColor.Parse("8B7350"), 9);
        // Pale dashes as wide as the brown stroke beneath them make the wall look crenellated.
        ink.Draw(way, new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 9, Color = SKColor.Parse("E2CE9E"), PathEffect = SKPathEffect.CreateDash([7, 5], 0) });
        using var measure = new SKPathMeasure(way);
        // A wall 300 units long gets towers at 30, 135 and 240. Their foot lies 8 units below the
        // line, so that they straddle the wall.
        for (float at = 30; at < measure.Length; at += 105)
            if (measure.GetPosition(at, out var p)) Tower(p.X, p.Y + 8, 19, 22);
        way.Dispose();
    }

    void Tower(float x, float foot, float width, float height)
    {
        using var body = Ink.Round(SKRect.Create(x - width / 2, foot - height, width, height), 1);
        ink.Fill(body, SKColor.Parse("DCC594"), SKColor.Parse("9C7F52"));
        ink.Line(body, Line, 1.5f);
        Roof(x, foot - height + 1, width * 1.5f, height * 0.45f, SKColor.Parse("5E6B5C"));
    }

    /// <summary>
    /// Uses just the first point of the entry. The ring and name are painted before the standing
    /// things, which may overlap them; Things keeps peaks away.
    /// </summary>
    void Province(string name, SKPoint at)
    {
        using var ring = Ink.Round(SKRect.Create(at.X - 40, at.Y - 40, 80, 80), 40);
        ink.Fill(ring, Silk.Lighter(0.3f).Faded(0.5f));
        ink.Line(ring, Palette.Seal.Faded(0.6f), 2.6f);
        ink.Write(name, at.X, at.Y, 56, Palette.SealDark.Faded(0.8f));
    }

    /// <summary>
    /// Foot is the y used for sorting. Box must enclose all that Paint draws, shadows and lettering
    /// included, or the thing would be missing from a sheet that it barely touches.
    /// </summary>
    readonly record struct Thing(float Foot, SKRect Box, Action Paint);

    IEnumerable<Thing> Things()
    {
        // Places with lettering, around which no peak may stand.
        var clear = map.Of("city").Concat(map.Of("town")).Concat(map.Of("name")).Select(c => c.Points[0]).ToList();
        foreach (var (size, points) in map.Of("range"))
        {
            // A size of 1 means peaks of about 120 units. It must be above 0, because the step
            // along the ridge is a share of the height.
            float height = float.Parse(size, System.Globalization.CultureInfo.InvariantCulture) * 120;
            using var ridge = Curve(points, 0.08f);
            using var measure = new SKPathMeasure(ridge);
            // Peaks follow at 20 to 36% of their height, or 24 to 43 units for a size of 1, so
            // they overlap into a range.
            for (float at = 0; at <= measure.Length; at += height * (0.2f + random_.NextSingle() * 0.16f))
            {
                measure.GetPosition(at, out var p);
                var foot = new SKPoint(p.X + Spread(height * 0.6f), p.Y + Spread(height * 0.34f));
                float h = height * (0.6f + random_.NextSingle() * 0.55f);
                // Drawn before the check below and passed to the peak's own generator. Painting or
                // skipping a peak thus leaves random_ untouched.
                int seed = random_.Next();
                // Measures from a point a third of the way up the peak, near the middle of its
                // body, rather than from its foot.
                if (clear.Exists(c => SKPoint.Distance(c, new(foot.X, foot.Y - h / 3)) < 74)) continue;
                yield return new(foot.Y, SKRect.Create(foot.X - h, foot.Y - h * 1.2f, h * 2, h * 1.6f), () => Peak(foot, h, new(seed)));
            }
        }
        foreach (var (_, points) in map.Of("wood"))
            foreach (var middle in points)
                for (int i = 0; i < 15; i++)
                {
                    var p = new SKPoint(middle.X + Spread(62), middle.Y + Spread(36));
                    float size = 11 + random_.NextSingle() * 8;
                    // Two trees in three are pines.
                    bool isPine = random_.Next(3) > 0;
                    yield return new(p.Y, SKRect.Create(p.X - 30, p.Y - 50, 60, 60), () => Tree(p, size, isPine));
                }
        // Fields count as standing 30 units further back, so trees and houses close by are painted
        // over them.
        foreach (var (_, points) in map.Of("field")) foreach (var p in points) yield return new(p.Y - 30, SKRect.Create(p.X - 90, p.Y - 60, 180, 120), () => Fields(p));
        foreach (var (name, points) in map.Of("city")) yield return new(points[0].Y, SKRect.Create(points[0].X - 90, points[0].Y - 110, 190, 170), () => City(name, points[0], 1.45f));
        foreach (var (name, points) in map.Of("town")) yield return new(points[0].Y, SKRect.Create(points[0].X - 70, points[0].Y - 90, 150, 140), () => City(name, points[0], 1));
    }

    float Spread(float by) => (random_.NextSingle() * 2 - 1) * by;

    /// <summary>One peak: dark blue above, green below, and mist where it stands.</summary>
    void Peak(SKPoint foot, float height, Random random)
    {
        // The base is 1 to 1.4 times as wide as the peak is high, and the top leans by at most a
        // quarter of half the base.
        float half = height * (0.5f + random.NextSingle() * 0.2f), lean = (random.NextSingle() - 0.5f) * half * 0.5f;
        var top = new SKPoint(foot.X + lean, foot.Y - height);
        SKPoint[] left = [new(foot.X - half, foot.Y), .. Slope(new(foot.X - half, foot.Y), top, random)], right = [top, .. Slope(top, new(foot.X + half, foot.Y), random)];
        // Goes up the left slope, down the right and back along a slightly sagging base. The list
        // ends at its first point, so the path needs no closing line.
        using var body = Smooth([.. left, .. right, new(foot.X + half * 0.4f, foot.Y + height * 0.06f), new(foot.X - half * 0.4f, foot.Y + height * 0.06f), left[0]], false);
        bool isWarm = random.Next(5) == 0;
        var (high, middle) = isWarm ? (Malachite.Darker(0.2f), Ochre) : (Azurite, Malachite);
        ink.Fill(body, high, high.Mix(middle, 0.55f), middle, SKColor.Parse("DCC690"));
        // Darkens the right flank, as if the light came from the left; its inner edge comes back
        // up through the body.
        using var shade = Smooth([top, .. right.Skip(1), new(foot.X + half * 0.1f, foot.Y), new(foot.X + lean * 0.5f + half * 0.08f, foot.Y - height * 0.42f), top], false);
        ink.Fill(shade, SKColor.Parse("173A48").Faded(0.5f), SKColor.Parse("173A48").Faded(0.05f));
        // Four short folds down the left flank, beginning further down and further out each time.
        for (int i = 0; i < 4; i++)
        {
            float from = 0.12f + i * 0.17f, x = top.X - half * from * 0.8f + (random.NextSingle() - 0.5f) * 5;
            using var fold = Smooth([new(top.X - half * from * 0.35f, top.Y + height * from * 0.7f), new(x, top.Y + height * (from + 0.16f)), new(x - half * 0.1f, top.Y + height * (from + 0.32f))], false);
            ink.Line(fold, SKColor.Parse("12333F").Faded(0.42f), 1.5f);
        }
        using var edge = Smooth([.. left, .. right], false);
        ink.Line(edge, SKColor.Parse("14303A").Faded(0.8f), 2.2f);
        Canvas.Save();
        // The golden line repeats the edge slightly to the right and below, so the dark line still
        // shows beside it.
        Canvas.Translate(1.4f, 2);
        ink.Line(edge, SKColor.Parse("E9C66F").Faded(0.75f), 1.1f);
        Canvas.Restore();
        var mist = new SKPoint(foot.X, foot.Y + height * 0.05f);
        Canvas.Save();
        // Squeezes the canvas to 30% of its height around the mist's centre, which turns the round
        // glow into a flat bank. It comes last so that it veils the foot.
        Canvas.Scale(1, 0.3f, mist.X, mist.Y);
        using var puff = Ink.Round(SKRect.Create(mist.X - half * 1.1f, mist.Y - half * 1.1f, half * 2.2f, half * 2.2f), half * 1.1f);
        ink.Glow(puff, mist, half * 1.1f, Silk.Lighter(0.45f).Faded(0.8f));
        Canvas.Restore();
    }

    static IEnumerable<SKPoint> Slope(SKPoint from, SKPoint to, Random random)
    {
        // Three points near the quarters, then the end itself; the start is left to the caller.
        // The 9% makes both flanks sag below the straight line: halfway up a 100-unit slope the
        // height is about 41, give or take the random shifts.
        for (int i = 1; i < 4; i++)
        {
            float t = i / 4f + (random.NextSingle() - 0.5f) * 0.1f;
            yield return new(from.X + (to.X - from.X) * t + (random.NextSingle() - 0.5f) * 7, from.Y + (to.Y - from.Y) * (t + (to.Y < from.Y ? -0.09f : 0.09f)) + (random.NextSingle() - 0.5f) * 9);
        }
        yield return to;
    }

    void Tree(SKPoint foot, float size, bool isPine)
    {
        using var trunk = Ink.Round(SKRect.Create(foot.X - 1, foot.Y - size, 2, size), 0);
        ink.Fill(trunk, SKColor.Parse("4A3520"));
        // A pine has three flat tiers that narrow upwards, to 100, 76 and 52% of its size; other
        // trees have one round crown.
        for (int i = 0; i < (isPine ? 3 : 1); i++)
        {
            float width = isPine ? size * (1 - i * 0.24f) : size * 1.2f, height = isPine ? size * 0.42f : size * 0.95f, y = foot.Y - size * (0.75f + i * 0.34f);
            using var crown = Ink.Round(SKRect.Create(foot.X - width / 2, y - height / 2, width, height), height / 2);
            ink.Fill(crown, SKColor.Parse(isPine ? "4F7F5C" : "8BA05A"), SKColor.Parse(isPine ? "28503F" : "566F38"));
        }
    }

    void Fields(SKPoint at)
    {
        for (int i = 0; i < 9; i++)
        {
            // Three rows of three plots, with each row shifted 9 units to the right. Integer
            // division gives the row, and as there are three columns, even and odd plots form a
            // checkerboard.
            float x = at.X + (i % 3 - 1) * 34 + i / 3 * 9, y = at.Y + (i / 3 - 1) * 15;
            using var field = Smooth([new(x, y), new(x + 32, y - 2), new(x + 39, y + 12), new(x + 7, y + 14), new(x, y)], false);
            ink.Fill(field, SKColor.Parse(i % 2 == 0 ? "A9B36C" : "CDB564").Faded(0.75f));
            ink.Line(field, Line.Faded(0.3f), 1);
        }
    }

    void City(string name, SKPoint at, float scale)
    {
        float w = 52 * scale, h = 17 * scale;
        using var ground = Ink.Round(SKRect.Create(at.X - w * 0.62f, at.Y - h * 0.5f, w * 1.24f, h), h / 2);
        ink.Shadow(ground, 5, 0.4f, 4);
        // Builds from back to front: side roofs, keep with two roofs, then the wall that hides
        // their lower parts, its teeth and the gate.
        Roof(at.X - w * 0.22f, at.Y - h * 0.95f, w * 0.42f, h * 0.5f, Azurite.Darker(0.25f));
        Roof(at.X + w * 0.24f, at.Y - h * 0.9f, w * 0.38f, h * 0.45f, Azurite.Darker(0.25f));
        using (var keep = Ink.Round(SKRect.Create(at.X - w * 0.15f, at.Y - h * 2.1f, w * 0.3f, h * 1.5f), 0)) ink.Fill(keep, Palette.SealLight, Palette.SealDark);
        Roof(at.X, at.Y - h * 1.45f, w * 0.56f, h * 0.5f, Line);
        Roof(at.X, at.Y - h * 2.05f, w * 0.42f, h * 0.55f, Line);
        using var wall = Ink.Round(SKRect.Create(at.X - w / 2, at.Y - h * 0.85f, w, h), 1.5f);
        ink.Fill(wall, SKColor.Parse("E9D7AA"), SKColor.Parse("A98C5E"));
        ink.Line(wall, Line, 1.6f);
        for (float x = at.X - w / 2; x < at.X + w / 2 - 2; x += 6.4f * scale)
        {
            using var tooth = Ink.Round(SKRect.Create(x, at.Y - h * 1.02f, 3.6f * scale, h * 0.22f), 0);
            ink.Fill(tooth, Line);
        }
        using var gate = Ink.Round(SKRect.Create(at.X - 4.6f * scale, at.Y - h * 0.5f, 9.2f * scale, h * 0.68f), 4.4f * scale);
        ink.Fill(gate, SKColor.Parse("3A2416"));
        // The lettering grows with the square root of the scale, so a city at 1.45 has letters of
        // 32.5 units against a town's 27.
        float size = 27 * MathF.Sqrt(scale);
        // The name runs downwards to the right of the wall, centred on one height: two characters
        // lie 0.49 of their size above and below it.
        for (int i = 0; i < name.Length; i++)
            ink.Write(name[i].ToString(), at.X + w / 2 + size * 0.72f, at.Y - h * 1.3f + (i - (name.Length - 1) / 2f) * size * 0.98f, size, Palette.Ink, Silk.Lighter(0.5f).Faded(0.85f), 3);
    }

    /// <summary>A tiled roof with lifted eaves.</summary>
    void Roof(float x, float foot, float width, float height, SKColor color)
    {
        var path = new SKPathBuilder();
        // Runs from the left tip over the ridge to the right tip, then back along a bowed
        // underside. The tips sit above the foot, which lifts the eaves.
        path.MoveTo(x - width / 2, foot - height * 0.15f);
        path.QuadTo(x - width * 0.2f, foot - height * 0.25f, x - width * 0.13f, foot - height);
        path.LineTo(x + width * 0.13f, foot - height);
        path.QuadTo(x + width * 0.2f, foot - height * 0.25f, x + width / 2, foot - height * 0.15f);
        path.QuadTo(x, foot + height * 0.2f, x - width / 2, foot - height * 0.15f);
        path.Close();
        using var roof = path.Detach();
        ink.Fill(roof, color.Lighter(0.25f), color);
        ink.Line(roof, color.Darker(0.5f), 1);
    }

    /// <summary>The threads of the silk and its age.</summary>
    void Weave(SKPath all)
    {
        using var thread = new SKPaint { Color = SKColor.Parse("5C4020").Faded(0.05f), StrokeWidth = 1 };
        for (float at = 0.5f; at < map.Size; at += 3)
        {
            Canvas.DrawLine(0, at, map.Size, at, thread);
            // The positions are 0.5, 3.5, 6.5 and so on, whose whole parts alternate between even
            // and odd. Upright threads are thus 6 units apart, twice the distance of the level
            // ones.
            if ((int)at % 2 == 0) Canvas.DrawLine(at, 0, at, map.Size, thread);
        }
        Wash(all, 0.0012f, 21, SKColor.Parse("4A2F14"), 1.1f, 0.5f);
    }

    /// <summary>The brocade that the silk is mounted on.</summary>
    void Border()
    {
        const float width = 64;
        var box = SKRect.Create(map.Size, map.Size);
        // A stroke 64 wide whose centre is 32 from the edge exactly fills the outermost 64 units.
        using var strip = Ink.Round(SKRect.Inflate(box, -width / 2, -width / 2), 0);
        ink.Line(strip, SKColor.Parse("23404F"), width);
        ink.Draw(strip, new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 20, Color = Palette.Gold.Faded(0.5f), PathEffect = SKPathEffect.CreateDash([5, 21], 0) });
        foreach (float inset in (ReadOnlySpan<float>)[10, width - 12, width - 4])
        {
            using var line = Ink.Round(SKRect.Inflate(box, -inset, -inset), 0);
            // The insets are 10, 52 and 60; the last, next to the picture, gets the thick line.
            ink.Line(line, Palette.Gold, inset > width - 6 ? 5 : 2);
        }
    }

    /// <summary>
    /// A roughness of 0 leaves the points as they are and uses no random numbers.
    /// </summary>
    SKPath Curve(SKPoint[] points, float roughness) => Smooth(roughness > 0 ? Roughen(points, roughness, 2) : points, false);

    /// <summary>Puts points between the given ones, a little aside, as no shore and no river is straight.</summary>
    SKPoint[] Roughen(SKPoint[] points, float by, int times)
    {
        for (int n = 0; n < times; n++)
        {
            // A round turns n points into 2n - 1, so 11 become 21, then 41. The ends stay in
            // place, which keeps a closed outline closed, and the caller's array is not changed.
            var more = new SKPoint[points.Length * 2 - 1];
            for (int i = 0; i < points.Length; i++)
            {
                more[i * 2] = points[i];
                if (i == points.Length - 1) break;
                var (a, b) = (points[i], points[i + 1]);
                float aside = Spread(by);
                // Moves the midpoint at right angles by a share of the segment's length: between
                // (0, 0) and (100, 0), an aside of 0.1 gives (50, 10). Later rounds work on
                // shorter segments and so add finer detail.
                more[i * 2 + 1] = new((a.X + b.X) / 2 - (b.Y - a.Y) * aside, (a.Y + b.Y) / 2 + (b.X - a.X) * aside);
            }
            points = more;
        }
        return points;
    }

    /// <summary>A soft line through all points.</summary>
    static SKPath Smooth(SKPoint[] points, bool isClosed)
    {
        var path = new SKPathBuilder();
        path.MoveTo(points[0]);
        for (int i = 0; i < points.Length - 1; i++)
        {
            // The tangent at a point follows the line between its neighbours, which makes the
            // curve pass through without a kink. At the ends the missing neighbour is replaced by
            // the end point itself.
            SKPoint before = points[Math.Max(i - 1, 0)], a = points[i], b = points[i + 1], after = points[Math.Min(i + 2, points.Length - 1)];
            // A sixth of the distance between the neighbours gives the control points. With before
            // (0, 0), a (60, 0) and b (120, 60), the first one is (80, 10).
            path.CubicTo(new(a.X + (b.X - before.X) / 6, a.Y + (b.Y - before.Y) / 6), new(b.X - (after.X - a.X) / 6, b.Y - (after.Y - a.Y) / 6), b);
        }
        // Closing adds a straight line back to the start, so callers repeat the first point at the
        // end to have a curved last stretch.
        if (isClosed) path.Close();
        return path.Detach();
    }
}
