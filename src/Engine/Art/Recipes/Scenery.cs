/*
 * Draws the silhouettes and backgrounds of landscape scenes, each as a recipe that reads its size,
 * colours and seed and returns a Picture with a drawing callback. Shapes are placed as fractions
 * of the width and height, so they follow the requested size. Where several rows or layers
 * overlap, the far ones are painted first and lighter, and the near ones cover them. The recipes
 * that take a seed draw all their variation from one generator in a fixed order, so an added or
 * removed random call changes everything drawn after it.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>sky dawn|day|dusk|night [seed] [width height]: the sky of a landscape alone, as a background for moving hills.</summary>
sealed class Sky : Recipe
{
    /// <summary>
    /// Hands the whole drawing to Landscape.PaintSky, so the sky matches whatever that method
    /// paints elsewhere. The seed defaults to 5 and the size to 1136 by 640.
    /// </summary>
    public override Picture Make(RecipeArguments words)
    {
        float width = words.Number(2, 1136), height = words.Number(3, 640);
        return new(width, height, ink => Landscape.PaintSky(ink.Canvas, new((int)words.Number(1, 5)), width, height, Landscape.Of(words[0]))) { Scale = 1 };
    }
}

/// <summary>
/// hill-range time near seed [width height]: one range of hills in ink, dark along its ridge and lost in the mist below. near
/// goes from 0, the farthest, to 1, where pines grow.
/// </summary>
sealed class HillRange : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        var light = Landscape.Of(words[0]);
        float near = words.Number(1, 0.5f), width = words.Number(3, 1320), height = words.Number(4, 260);
        return new(width, height, ink =>
        {
            var canvas = ink.Canvas;
            // Created inside the callback, so that each drawing starts the sequence anew and gives
            // the same hills.
            var random = new Random((int)words.Number(2, 1));
            // The exponent holds the middle ranges slightly nearer to the far colour: near 0.5
            // gives a share of about 0.45.
            var color = SKColor.Parse(light.Far).Mix(SKColor.Parse(light.Near), MathF.Pow(near, 1.15f));
            // Near ranges are flatter. At a height of 260 the foot lies at 135, and the rise
            // shrinks from 104 for near 0 to 73 for near 1.
            float foot = height * 0.52f, rise = height * (0.4f - near * 0.12f);
            using var hills = Landscape.Below(Landscape.Crest(random, width, foot, rise, near), height);
            // The mist below multiplies the alpha of what is already there. The layer limits that
            // to this range; without it, anything drawn earlier on the canvas would fade too.
            canvas.SaveLayer();
            ink.Fill(hills, color);
            canvas.Save();
            canvas.ClipPath(hills, antialias: true);
            for (int fold = 1; fold <= 5; fold++) Fold(canvas, hills, fold * height * 0.05f, color, fold);
            canvas.Restore();
            // Comes after the clip is restored, so that the trees can stand out above the ridge,
            // but still inside the layer, so that the mist covers their feet.
            if (near > 0.75f) DrawPines(canvas, random, hills, width, height, color.Darker(0.35f));
            // DstIn keeps the hills in proportion to the gradient's alpha: fully down to 30
            // percent of the height, then fading to nothing at the bottom. The nearest ranges keep
            // 235 of 255 there and stay almost solid.
            using var mist = new SKPaint
            {
                BlendMode = SKBlendMode.DstIn, Shader = SKShader.CreateLinearGradient(new(0, height * 0.3f), new(0, height),
                    [SKColors.White, SKColors.White.WithAlpha(near > 0.75f ? (byte)235 : (byte)0)], SKShaderTileMode.Clamp),
            };
            canvas.DrawRect(ink.Box, mist);
            canvas.Restore();
        }) { Scale = 1 };
    }

    /// <summary>Repeats the ridge lower down and fainter, like a dry brush stroke.</summary>
    static void Fold(SKCanvas canvas, SKPath hills, float down, SKColor color, int fold)
    {
        canvas.Save();
        canvas.Translate(fold * 7, down);
        // Each further fold is thinner, from 8 down to 4, and alternates between lighter and
        // darker than the hill. Dash lengths and phase depend on the fold, so the gaps do not line
        // up. The caller's clip cuts off what would leave the hill.
        using var stroke = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 9 - fold,
            Color = (fold % 2 == 0 ? color.Darker(0.3f) : color.Lighter(0.35f)).Faded(0.22f),
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3),
            PathEffect = SKPathEffect.CreateDash([60 + fold * 13, 34, 18, 50 + fold * 9], fold * 41),
        };
        canvas.DrawPath(hills, stroke);
        canvas.Restore();
    }

    /// <summary>Pines in small groups, each a trunk with flat clouds of needles.</summary>
    static void DrawPines(SKCanvas canvas, Random random, SKPath hills, float width, float height, SKColor color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        // In six of ten cases the next pine stands 8 to 20 further on, otherwise 70 to 220, which
        // produces the groups and the clearings between them.
        for (float x = 20 + random.NextSingle() * 80; x < width; x += random.NextSingle() < 0.6f
            ? 8 + random.NextSingle() * 12
            : 70 + random.NextSingle() * 150)
        {
            // Searches downwards in steps of 2 for the hill's surface. The trunk starts 4 below
            // the point found, which hides the error of the step.
            float y = 0;
            while (y < height && !hills.Contains(x, y)) y += 2;
            float tall = 13 + random.NextSingle() * 15, lean = (random.NextSingle() - 0.5f) * 7;
            paint.StrokeWidth = 1.3f;
            canvas.DrawLine(x, y + 4, x + lean, y - tall, paint);
            for (int i = 0; i < 4; i++)
            {
                // Goes from 0 at the lowest cloud to 1 at the top while the clouds shrink: for a
                // tree 20 tall, the half width falls from 6.8 to 2.8. The centres follow the
                // leaning trunk.
                float share = i / 3f, wide = tall * (0.34f - share * 0.2f);
                canvas.DrawOval(x + lean * (0.45f + share * 0.55f) + (random.NextSingle() - 0.5f) * wide,
                    y - tall * (0.45f + share * 0.55f), wide, 1.9f, paint);
            }
        }
    }
}

/// <summary>march [colour] [cloth] [seed] [width height]: an army on the march, its spears and banners black against the sky.</summary>
sealed class March : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        var (color, cloth) = (words.Color(0, Palette.Ink), words.Color(1, Palette.Seal));
        float width = words.Number(3, 1420), height = words.Number(4, 190);
        return new(width, height, ink =>
        {
            // Seeded inside the callback, so the same army appears at every drawing.
            var random = new Random((int)words.Number(2, 1));
            // Three rows from back to front, each lower, larger and darker. At a height of 190 the
            // size grows from 38 to about 49, and the last row has the plain colour. The start
            // shifts by 9 per row so that the soldiers do not stand behind one another.
            for (int row = 0; row < 3; row++)
                for (float x = row * 9 - 10; x < width + 10; x += 24 + random.NextSingle() * 9)
                    Draw(ink, random, x, height * (0.66f + row * 0.12f), height * (0.2f + row * 0.03f), color.Lighter(0.16f - row * 0.08f), cloth);
            using var ground = Ink.RoundedRect(new(0, height * 0.97f, width, height), 0);
            ink.Fill(ground, color);
        });
    }

    /// <summary>
    /// Draws one soldier, where y is a line through the trunk and not the ground: the body reaches
    /// from 0.62 sizes above it to 1.2 below. The lower end is hidden by the next row or the ground
    /// strip. The spear is drawn first so that the body covers its shaft.
    /// </summary>
    static void Draw(Ink ink, Random random, float x, float y, float size, SKColor color, SKColor cloth)
    {
        var canvas = ink.Canvas;
        // The style stays at fill, so the same paint gives the spear its width as a line and the
        // head a solid oval.
        using var paint = new SKPaint { IsAntialias = true, Color = color, StrokeWidth = size * 0.05f, StrokeCap = SKStrokeCap.Round };
        float lean = 0.08f + random.NextSingle() * 0.05f, tall = size * (1.9f + random.NextSingle() * 0.3f), hand = x + size * 0.2f;
        var tip = new SKPoint(hand + tall * lean, y - tall);
        canvas.DrawLine(hand - tall * lean * 0.3f, y + size * 0.3f, tip.X, tip.Y, paint);
        // One soldier in nine carries a banner, and the others get a spearhead at the same tip.
        if (random.Next(9) == 0) DrawBanner(ink, tip, size, cloth, random);
        else
        {
            using var point = Shape([(tip.X - size * 0.05f, tip.Y), (tip.X + size * 0.03f, tip.Y - size * 0.24f), (tip.X + size * 0.06f, tip.Y)]);
            ink.Fill(point, color);
        }
        using var body = Shape([(x - size * 0.2f, y - size * 0.62f), (x + size * 0.19f, y - size * 0.62f),
            (x + size * 0.28f, y + size * 1.2f), (x - size * 0.3f, y + size * 1.2f)]);
        ink.Fill(body, color);
        canvas.DrawOval(x + size * 0.02f, y - size * 0.74f, size * 0.135f, size * 0.16f, paint);
        using var helmet = Shape([(x - size * 0.19f, y - size * 0.76f), (x + size * 0.21f, y - size * 0.76f),
            (x + size * 0.06f, y - size * 0.98f), (x + size * 0.02f, y - size * 1.12f), (x - size * 0.02f, y - size * 0.98f)]);
        ink.Fill(helmet, color);
    }

    /// <summary>A banner blown backwards by the wind.</summary>
    static void DrawBanner(Ink ink, SKPoint tip, float size, SKColor cloth, Random random)
    {
        float wide = size * (1.1f + random.NextSingle() * 0.3f), high = size * 0.78f, wave = size * 0.14f;
        var path = new SKPathBuilder();
        path.MoveTo(tip.X, tip.Y);
        path.CubicTo(tip.X - wide * 0.3f, tip.Y - wave, tip.X - wide * 0.6f, tip.Y + wave * 2, tip.X - wide, tip.Y + wave * 0.4f);
        // This point lies at 0.8 of the width, between two corners at the full width, and cuts the
        // swallowtail into the end of the cloth.
        path.LineTo(tip.X - wide * 0.8f, tip.Y + high * 0.6f);
        path.LineTo(tip.X - wide, tip.Y + high + wave);
        path.CubicTo(tip.X - wide * 0.6f, tip.Y + high + wave * 2, tip.X - wide * 0.3f, tip.Y + high - wave, tip.X - size * 0.07f, tip.Y + high);
        path.Close();
        using var flag = path.Detach();
        ink.Fill(flag, cloth.Lighter(0.08f), cloth.Darker(0.25f));
    }

    /// <summary>
    /// Joins the corners in order and closes the shape. It needs at least one corner, which becomes
    /// the start. The caller owns the path and disposes it.
    /// </summary>
    static SKPath Shape((float X, float Y)[] corners)
    {
        var path = new SKPathBuilder();
        path.MoveTo(corners[0].X, corners[0].Y);
        foreach (var (x, y) in corners[1..]) path.LineTo(x, y);
        path.Close();
        return path.Detach();
    }
}

/// <summary>crane [colour] [width]: a bird in flight, three strokes of the brush.</summary>
sealed class Crane : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        float width = words.Number(1, 70), height = width * 0.5f;
        return new(width, height, ink =>
        {
            var color = words.Color(0, Palette.Ink);
            // Each wing leaves the body near 0.46 of the width and returns there. Both control
            // points lie halfway to the tip, one above and one below it, so the wing is broad in
            // the middle and pointed at its end. A width of 70 puts the tips at about (2.8, 4.2)
            // and (60.2, 0.7).
            foreach (var (wing, ends) in (ReadOnlySpan<(float, float)>)[(0.04f, 0.12f), (0.86f, 0.02f)])
            {
                var path = new SKPathBuilder();
                path.MoveTo(width * 0.46f, height * 0.62f);
                path.QuadTo(width * (wing + 0.46f) / 2, height * (ends - 0.12f), width * wing, height * ends);
                path.QuadTo(width * (wing + 0.46f) / 2, height * (ends + 0.2f), width * 0.5f, height * 0.76f);
                path.Close();
                using var feathers = path.Detach();
                ink.Fill(feathers, color);
            }
            using var neck = new SKPaint { IsAntialias = true, Color = color, StrokeWidth = width * 0.028f, StrokeCap = SKStrokeCap.Round };
            // One line serves as tail, body and neck, and the small circle at its upper end is the
            // head.
            ink.Canvas.DrawLine(width * 0.2f, height * 0.86f, width * 0.72f, height * 0.6f, neck);
            ink.Canvas.DrawCircle(width * 0.73f, height * 0.595f, width * 0.022f, neck);
        });
    }
}

/// <summary>palace [colour] [light] [seed] [width height]: the roofs of a city at night, a few windows still lit.</summary>
sealed class Palace : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        var (color, light) = (words.Color(0, Palette.Ink), words.Color(1, Palette.GoldLight));
        float width = words.Number(3, 1420), height = words.Number(4, 250);
        return new(width, height, ink =>
        {
            var random = new Random((int)words.Number(2, 1));
            // A row of single-storey houses comes first, slightly lighter, so that it recedes
            // behind the three towers at fixed places. The houses are 60 to 110 wide but start
            // only 70 to 130 apart, so some overlap.
            for (float x = -40; x < width; x += 70 + random.NextSingle() * 60)
                DrawBuilding(ink, random, x, height, 60 + random.NextSingle() * 50, 1, color.Lighter(0.1f), light);
            foreach (var (share, wide, floors) in (ReadOnlySpan<(float, float, int)>)[(0.2f, 80, 4), (0.5f, 190, 2), (0.79f, 92, 3)])
                DrawBuilding(ink, random, width * share, height, wide, floors, color, light);
            using var ground = Ink.RoundedRect(new(0, height * 0.94f, width, height), 0);
            ink.Fill(ground, color);
        });
    }

    /// <summary>Floors that grow narrower, each below a roof with turned-up eaves.</summary>
    internal static void DrawBuilding(Ink ink, Random random, float x, float foot, float wide, int floors, SKColor color, SKColor light)
    {
        // Works upwards from the foot, and both the foot and the width change for the next floor.
        // A width of 190 gives walls of 45 and a roof of about 30; the next floor is then 148 wide
        // and stands 73 higher.
        for (int floor = 0; floor < floors; floor++, wide *= 0.78f)
        {
            float wall = 26 + wide * 0.1f, roof = 13 + wide * 0.09f, eave = wide * 0.68f, top = foot - wall;
            using var walls = Ink.RoundedRect(new(x - wide / 2, top, x + wide / 2, foot + 1), 0);
            ink.Fill(walls, color);
            // Tries a window every 15 units and lights about one in three. The number of random
            // calls depends on the width, so a changed width also alters the buildings drawn
            // later.
            for (float at = x - wide * 0.36f; at < x + wide * 0.4f; at += 15)
                if (random.Next(3) == 0)
                {
                    using var window = Ink.RoundedRect(SKRect.Create(at, top + wall * 0.36f, 7, wall * 0.4f), 1);
                    ink.Fill(window, light.Faded(0.9f));
                }
            var path = new SKPathBuilder();
            path.MoveTo(x - eave, top - roof * 0.2f);
            // The control point lies lower than the tip of the eave, so the roof line sags on its
            // way from the tip and the end seems to turn up.
            path.QuadTo(x - wide * 0.42f, top - roof * 0.1f, x - wide * 0.3f, top - roof);
            path.LineTo(x + wide * 0.3f, top - roof);
            path.QuadTo(x + wide * 0.42f, top - roof * 0.1f, x + eave, top - roof * 0.2f);
            path.LineTo(x + eave * 0.92f, top + 4);
            path.LineTo(x - eave * 0.92f, top + 4);
            path.Close();
            using var tiles = path.Detach();
            ink.Fill(tiles, color.Lighter(0.06f), color);
            // The next walls begin 2 below the ridge and reach 1 further down, so no sky shows
            // between the floors.
            foot = top - roof + 2;
        }
    }
}

/// <summary>petal [colour] [size]: a plum blossom petal, broad and notched at its end.</summary>
sealed class Petal : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        var (color, size) = (words.Color(0, Palette.Paper), words.Number(1, 14));
        return new(size, size, ink =>
        {
            var path = new SKPathBuilder();
            path.MoveTo(size * 0.08f, size * 0.5f);
            path.CubicTo(size * 0.3f, size * 0.1f, size * 0.75f, size * 0.08f, size * 0.95f, size * 0.34f);
            // The two curves meet at 0.82 of the size, while the lobes reach 0.95, which makes the
            // notch: about 1.8 deep at size 14. The lower half mirrors the upper one around the
            // middle.
            path.QuadTo(size * 0.84f, size * 0.44f, size * 0.82f, size * 0.5f);
            path.QuadTo(size * 0.84f, size * 0.56f, size * 0.95f, size * 0.66f);
            path.CubicTo(size * 0.75f, size * 0.92f, size * 0.3f, size * 0.9f, size * 0.08f, size * 0.5f);
            path.Close();
            using var petal = path.Detach();
            ink.Fill(petal, color.Lighter(0.3f), color);
        });
    }
}

/// <summary>fleet [colour] [sail] [seed] [width height]: war junks at anchor, side by side from edge to edge.</summary>
sealed class Fleet : Recipe
{
    public override Picture Make(RecipeArguments words)
    {
        var (color, sail) = (words.Color(0, Palette.Ink), words.Color(1, Palette.Seal));
        float width = words.Number(3, 1420), height = words.Number(4, 230);
        return new(width, height, ink =>
        {
            var random = new Random((int)words.Number(2, 1));
            // The far row is smaller, higher and lighter. At a height of 230 the front hulls are
            // 161 long but start at most 144 apart, so they overlap into a closed line.
            for (int row = 0; row < 2; row++)
                for (float x = row * 50 - 20; x < width + 60; x += 118 + random.NextSingle() * 26)
                    Draw(ink, random, x, height * (0.72f + row * 0.2f), height * (0.27f + row * 0.08f), color.Lighter(0.12f - row * 0.1f), sail);
        });
    }

    static void Draw(Ink ink, Random random, float x, float water, float size, SKColor color, SKColor sail)
    {
        // The masts start 0.28 sizes above the water, at the height of the deck. The hull is
        // painted last and covers their feet.
        foreach (var (at, tall) in (ReadOnlySpan<(float, float)>)[(-0.42f, 1.45f), (0.22f, 1.8f)])
            DrawSail(ink, x + size * at, water - size * 0.28f, size, size * tall * (0.94f + random.NextSingle() * 0.12f), color, sail);
        using var hull = Polygon(
            [(-1, -0.5f), (-0.8f, -0.26f), (0.62f, -0.28f), (0.7f, -0.56f), (1, -0.58f), (0.8f, 0.1f), (-0.72f, 0.1f)], x, water, size, size);
        ink.Fill(hull, color);
    }

    /// <summary>
    /// Foot is the bottom of the mast, while wide and high scale the cloth. The sail covers the
    /// mast, and the battens then go on top of the cloth.
    /// </summary>
    static void DrawSail(Ink ink, float x, float foot, float wide, float high, SKColor color, SKColor sail)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color, StrokeWidth = wide * 0.045f };
        ink.Canvas.DrawLine(x, foot, x, foot - high, paint);
        using var cloth = Polygon([(-0.1f, -0.95f), (0.36f, -0.84f), (0.44f, -0.2f), (-0.16f, -0.16f)], x, foot, wide, high);
        ink.Fill(cloth, sail.Lighter(0.05f), sail.Darker(0.35f));
        for (int batten = 1; batten < 5; batten++)
        {
            // The two ends rise at different rates, so the battens fan out: the lowest runs from
            // 0.315 to 0.33 of the height, the highest from 0.78 down to 0.72.
            float near = high * (0.16f + batten * 0.155f), far = high * (0.2f + batten * 0.13f);
            ink.Canvas.DrawLine(x - wide * 0.13f, foot - near, x + wide * 0.4f, foot - far, paint);
        }
    }

    /// <summary>
    /// Places corners given in fractions around (x, y). Negative y is up: (-1, -0.5) with a size of
    /// 60 at (100, 160) becomes (40, 130). The caller disposes the path.
    /// </summary>
    static SKPath Polygon((float X, float Y)[] corners, float x, float y, float wide, float high)
    {
        var path = new SKPathBuilder();
        path.AddPoly([.. corners.Select(corner => new SKPoint(x + corner.X * wide, y + corner.Y * high))], true);
        return path.Detach();
    }
}
