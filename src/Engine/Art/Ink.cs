/*
 * Wraps one canvas so that recipes can paint shapes, textures, icons and text in a few calls. Most
 * drawing ends in Draw, which switches on antialiasing and disposes the paint; Strands strokes the
 * canvas directly because it reuses two paints for many curves. Paths stay with whoever made them,
 * so callers dispose what the path methods return. Transform and clip are state of the shared
 * canvas, so methods that change them do so between Save and Restore. Later calls cover earlier
 * ones, which is why a shadow has to come before its shape.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>Drawing helpers for recipes: gradients, gold lines, soft shadows, icons and calligraphy. All sizes are in design units, y down.</summary>
sealed class Ink(SKCanvas canvas, SKRect box, ArtTools tools)
{
    public SKCanvas Canvas => canvas;

    /// <summary>The image's bounds without its overhang.</summary>
    public SKRect Box => box;

    /// <inheritdoc cref="ArtTools.Lines"/>
    public IEnumerable<string> Lines(string path) => tools.Lines(path);

    /// <summary>
    /// Positive values shrink the box on all four sides. A stroke spills half its width beyond its
    /// path, so recipes inset by at least that much to keep it inside the image.
    /// </summary>
    public SKRect Inset(float by) => SKRect.Inflate(box, -by, -by);

    /// <summary>A rectangle whose corners are cut by small inward arcs, as on old tablets.</summary>
    public static SKPath NotchedRect(SKRect r, float cut)
    {
        // The outline runs clockwise while the arcs run counter-clockwise, which puts each arc's
        // centre on the rectangle's corner and makes it bite inwards. The cut should be at most
        // half the shorter side, or neighbouring arcs would cross.
        var path = new SKPathBuilder();
        path.MoveTo(r.Left + cut, r.Top);
        path.LineTo(r.Right - cut, r.Top);
        path.ArcTo(new(cut, cut), 0, SKPathArcSize.Small, SKPathDirection.CounterClockwise, new(r.Right, r.Top + cut));
        path.LineTo(r.Right, r.Bottom - cut);
        path.ArcTo(new(cut, cut), 0, SKPathArcSize.Small, SKPathDirection.CounterClockwise, new(r.Right - cut, r.Bottom));
        path.LineTo(r.Left + cut, r.Bottom);
        path.ArcTo(new(cut, cut), 0, SKPathArcSize.Small, SKPathDirection.CounterClockwise, new(r.Left, r.Bottom - cut));
        path.LineTo(r.Left, r.Top + cut);
        path.ArcTo(new(cut, cut), 0, SKPathArcSize.Small, SKPathDirection.CounterClockwise, new(r.Left + cut, r.Top));
        path.Close();
        return path.Detach();
    }

    public static SKPath RoundedRect(SKRect r, float radius)
    {
        // Skia scales down radii that do not fit, so a square with a radius of half its side or
        // more becomes a circle, and a radius of 0 gives a plain rectangle.
        var path = new SKPathBuilder();
        path.AddRoundRect(new SKRoundRect(r, radius));
        return path.Detach();
    }

    /// <summary>
    /// With a single colour the compiler prefers this overload to the gradient one, so no shader is
    /// created.
    /// </summary>
    public void Fill(SKPath path, SKColor color) => Draw(path, new SKPaint { Color = color });

    /// <summary>Fills the path with a vertical gradient.</summary>
    public void Fill(SKPath path, params SKColor[] colors)
    {
        // The gradient spans the path's own bounds, with the colours evenly spaced from top to
        // bottom. Three colours, for instance, lie at 0, half and full height.
        var b = path.Bounds;
        Draw(path, new SKPaint { Shader = SKShader.CreateLinearGradient(new(0, b.Top), new(0, b.Bottom), colors, SKShaderTileMode.Clamp) });
    }

    /// <summary>A radial gradient that fades towards the radius.</summary>
    public void Glow(SKPath within, SKPoint center, float radius, SKColor color) =>
        Draw(within, new SKPaint { Shader = SKShader.CreateRadialGradient(center, radius, [color, color.Faded(0)], SKShaderTileMode.Clamp) });

    public void Line(SKPath path, SKColor color, float width) =>
        Draw(path, new SKPaint { Color = color, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round });

    /// <summary>A metallic stroke: bright above, dark below, bright again at the edge.</summary>
    public void Metal(SKPath path, float width, SKColor? metal = null)
    {
        // The light runs along a slightly slanted line, from the top left corner to a quarter of
        // the width at the bottom, so that upright edges also change in tone.
        var b = path.Bounds;
        var m = metal ?? Palette.Gold;
        Draw(path, new SKPaint
        {
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeJoin = SKStrokeJoin.Round,
            Shader = SKShader.CreateLinearGradient(new(b.Left, b.Top), new(b.Left + b.Width * 0.25f, b.Bottom),
                [m.Lighter(0.5f), m, m.Darker(0.32f), m.Lighter(0.18f)], [0, 0.35f, 0.8f, 1], SKShaderTileMode.Clamp),
        });
    }

    /// <summary>
    /// Moves the canvas rather than the path, so the caller can go on to fill the same path
    /// unshifted. The strength is the shadow's opacity before blurring.
    /// </summary>
    public void Shadow(SKPath path, float blur, float strength = 0.45f, float down = 1.5f)
    {
        canvas.Save();
        canvas.Translate(0, down);
        Draw(path, new SKPaint { Color = SKColors.Black.Faded(strength), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) });
        canvas.Restore();
    }

    /// <summary>An inner glow or inner shadow.</summary>
    public void InnerEdge(SKPath path, SKColor color, float blur)
    {
        // The stroke is centred on the outline and the clip removes its outer half, so the band
        // inside is about 0.8 times the blur before it softens.
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        Draw(path, new SKPaint
        {
            Color = color, Style = SKPaintStyle.Stroke, StrokeWidth = blur * 1.6f, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2),
        });
        canvas.Restore();
    }

    /// <summary>Paper texture: stains, grain and fibres. It tiles at the given size.</summary>
    public void Fibres(SKPath path, float strength, SKSizeI repeat)
    {
        // The first layer has nearly equal frequencies and gives broad stains. The second changes
        // about eight times faster downwards than across, which draws the grain out horizontally.
        Noise(path, 0.008f, 0.011f, strength * 0.8f, repeat);
        Noise(path, 0.05f, 0.42f, strength * 0.6f, repeat);
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        // Strands steps by the repeat size, so a size of 0, meaning no tiling, is replaced by 320
        // units; otherwise its loops would not advance.
        Strands(strength, repeat.Width > 0 ? repeat : new(320, 320));
        canvas.Restore();
    }

    void Noise(SKPath path, float across, float down, float strength, SKSizeI repeat)
    {
        // The fixed seed gives the same texture on each run, and the repeat size makes the noise
        // join up at tile edges.
        using var noise = SKShader.CreatePerlinNoiseFractalNoise(across, down, 3, 7, repeat);
        // The matrix sets a constant brown and derives alpha from the noise's red channel as
        // strength * (2.4 * red - 0.78). Below a red of 0.325 nothing shows; at 0.5 the alpha is
        // 0.42 times the strength.
        using var brown = SKColorFilter
            .CreateColorMatrix([0, 0, 0, 0, 0.3f, 0, 0, 0, 0, 0.19f, 0, 0, 0, 0, 0.08f, strength * 2.4f, 0, 0, 0, -0.78f * strength]);
        Draw(path, new SKPaint { Shader = noise, ColorFilter = brown });
    }

    /// <summary>
    /// Scatters short curved fibres, one in three light and the rest dark. The alpha factors must
    /// not exceed 1, which limits the strength to about 0.45.
    /// </summary>
    void Strands(float strength, SKSizeI repeat)
    {
        const int Count = 90;
        // A fixed seed keeps the fibres in the same places whenever the image is drawn again.
        var random = new Random(3);
        using var dark = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 0.6f, Color = Palette.GoldDark.Faded(strength * 1.6f) };
        using var light = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 0.8f, Color = SKColors.White.Faded(strength * 2.2f) };
        for (int i = 0; i < Count; i++)
        {
            float x = random.NextSingle() * repeat.Width, y = random.NextSingle() * repeat.Height,
                turn = random.NextSingle() * 6.3f, length = 5 + random.NextSingle() * 16;
            var path = new SKPathBuilder();
            path.MoveTo(0, 0);
            path.QuadTo(MathF.Cos(turn) * length / 2 + 2, MathF.Sin(turn) * length / 2 - 3, MathF.Cos(turn) * length, MathF.Sin(turn) * length);
            using var strand = path.Detach();
            // Starts one period before the strand's own place and repeats it a full period apart,
            // so a fibre that leaves one edge of a tile re-enters at the opposite one. The 30
            // extra units exceed the longest fibre, 21 units.
            for (float dx = x - repeat.Width; dx < box.Right + 30; dx += repeat.Width)
                for (float dy = y - repeat.Height; dy < box.Bottom + 30; dy += repeat.Height)
                {
                    canvas.Save();
                    canvas.Translate(dx, dy);
                    canvas.DrawPath(strand, i % 3 == 0 ? light : dark);
                    canvas.Restore();
                }
        }
    }

    /// <summary>Draws an icon; falls back to a character in a seal if it is missing.</summary>
    public void Icon(string icon, float x, float y, float size, SKColor color, SKColor? below = null, float turn = 0, float outline = 0)
    {
        using var path = tools.FindIcon(icon);
        if (path is null)
        {
            // The seal takes just the position, size and main colour; the turn, outline and second
            // colour are dropped.
            Seal(tools.Icons.FallbackCharacter(icon), x, y, size * 0.8f, color);
            return;
        }
        // Transforms apply to the path in reverse order: it is centred on the origin, scaled from
        // icon units to the wanted size, turned about its centre and then moved to x, y.
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(size / ArtIcons.Size);
        canvas.Translate(-ArtIcons.Size / 2, -ArtIcons.Size / 2);
        // The canvas is scaled by now, so the width is divided by that scale to stay in design
        // units. It is doubled because the fill drawn next hides the inner half.
        if (outline > 0) Line(path, color.Darker(0.76f), outline * 2 * ArtIcons.Size / size);
        if (below is { } dark) Fill(path, color, dark);
        else Fill(path, color);
        canvas.Restore();
    }

    /// <summary>A character cut out of a coloured square.</summary>
    public void Seal(string character, float x, float y, float size, SKColor color)
    {
        var square = SKRect.Create(x - size / 2, y - size / 2, size, size);
        using var path = RoundedRect(square, size * 0.14f);
        Fill(path, color);
        using var line = RoundedRect(SKRect.Inflate(square, -size * 0.07f, -size * 0.07f), size * 0.09f);
        Line(line, Palette.Paper.Faded(0.55f), size * 0.03f);
        // The threshold is an average of 160 per channel. Palette.GoldLight sums to 617 and gets a
        // dark character, while Palette.Gold, with 441, still gets a paper-coloured one.
        bool isPale = color.Red + color.Green + color.Blue > 480;
        Write(character, x, y, size * 0.74f, isPale ? color.Darker(0.7f) : Palette.Paper);
    }

    /// <summary>Draws centred calligraphy; characters missing from the brush font come from the book font.</summary>
    public void Write(string text, float x, float y, float size, SKColor color, SKColor? outline = null, float rim = 0)
    {
        using var path = TextPath(text, size);
        // Centres the visible strokes of the glyphs rather than their baseline or advance, so a
        // character sits in the optical middle of a seal or coin.
        var b = path.Bounds;
        canvas.Save();
        canvas.Translate(x - b.MidX, y - b.MidY);
        // Drawn first and at twice the rim, so that the rim's full width remains visible outside
        // the fill. Without an outline colour the rim has no effect.
        if (outline is { } dark)
            Draw(path, new SKPaint { Color = dark, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = rim * 2, StrokeJoin = SKStrokeJoin.Round });
        Fill(path, color);
        canvas.Restore();
    }

    /// <inheritdoc cref="ArtTools.TextPath"/>
    public SKPath TextPath(string text, float size, bool isBrush = true) => tools.TextPath(text, size, isBrush);

    /// <summary>
    /// Takes ownership of the paint and its shader, so callers must not use either again. Mask
    /// filters, colour filters and path effects are not disposed here.
    /// </summary>
    public void Draw(SKPath path, SKPaint paint)
    {
        using (paint)
        {
            paint.IsAntialias = true;
            canvas.DrawPath(path, paint);
            paint.Shader?.Dispose();
        }
    }
}
