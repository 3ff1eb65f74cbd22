/*
 * Turns the arranged text into textured quads for glyphs and icons. Build adds them in the text's
 * own colours; ApplyEffects then takes them out, adds shadow and outline through the same
 * AddGlyphs, and puts them back last. AddGlyphs uses layout_ as it finds it, so ShownSize must be
 * read first: it creates the layout and breaks the lines for the current rectangle.
 */
namespace Banners.Engine;

public partial class Text
{
    protected override void Build(Quads quads)
    {
        // Noted before glyphs are fetched: if the atlas starts a new generation meanwhile,
        // IsOutdated still sees the difference.
        generation_ = World.Canvases.Glyphs.Generation;
        if (Value.Length > 0) AddGlyphs(quads, ShownSize, default, default, null);
    }

    /// <summary>Shadow and outline go behind all glyphs, so that no outline covers a neighbour. They keep their own colours and fade with the text.</summary>
    private protected override void ApplyEffects(Quads quads)
    {
        base.ApplyEffects(quads);
        var shadow = Object.Get<Shadow>();
        var outline = Object.Get<Outline>();
        float stroke = outline is { IsEnabled: true } ? outline.Width : 0;
        if (quads.Count == 0 || stroke <= 0 && shadow is not { IsEnabled: true }) return;
        var front = quads.TakeAll();
        float size = ShownSize;
        // The stroke widens the shadow too, so that it matches the outlined letters and not the
        // bare ones.
        if (shadow is { IsEnabled: true })
            AddGlyphs(quads, size, new(0, stroke * Density, shadow.Softness * Density), shadow.Distance, shadow.Color);
        if (stroke > 0) AddGlyphs(quads, size, new(0, stroke * Density), default, outline!.Color);
        quads.Add(front);
    }

    float Density => PixelsPerUnit * RasterScale;

    /// <summary>The left end of a line's baseline, in local space.</summary>
    Vector2 Origin(in TextLayout.Line line, Vector2 whole, float horizontalScale = 1)
    {
        var area = Rect.Area;
        var share = Align.Fraction();
        // The alignment splits the free space: a text 40 high, centred in an area 100 high, starts
        // 30 below the top. From there line.Base, 0 or below, leads down to the baseline.
        return new(area.X + (area.Width - line.Width * horizontalScale) * share.X, area.Top - (area.Height - whole.Y) * (1 - share.Y) + line.Base);
    }

    void AddGlyphs(Quads quads, float size, GlyphStyle look, Vector2 shift, Color? color)
    {
        var lines = layout_!;
        var atlas = World.Canvases.Glyphs;
        // An effect's alpha is multiplied by the text's: 0.5 on a half transparent text gives
        // 0.25.
        uint plain = (color is { } given ? given with { A = given.A * Color.A } : Color).Packed;
        float horizontalScale = HorizontalScale(size);
        foreach (var line in lines.Lines)
        {
            var origin = Origin(line, lines.Size, horizontalScale) + shift;
            for (int g = line.First; g < line.End; g++)
            {
                var glyph = lines.Glyphs[g];
                var span = lines.SpanOf(g);
                float own = lines.SizeOf(g, size);
                if (char.IsControl(lines.Plain[glyph.Index])) continue;
                var at = origin + new Vector2(lines.XOf(g) * horizontalScale, 0) + glyph.Offset * own;
                if (span.Icon is not null)
                {
                    // Only the main pass draws icons; they get no shadow or outline here. An
                    // unknown icon leaves its gap.
                    if (color is null && lines.IconOf(span) is { } icon) AddIcon(quads, icon, at, own);
                    continue;
                }
                // Rounding sizes to quarter pixels limits the number of rasterized glyphs during a scale animation.
                float pixels = Math.Clamp(MathF.Round(own * Density * 4) / 4, 1, 256), scale = own / pixels;
                // An own size of 18 at density 1.1 is 19.8 pixels, rounded to 19.75; scale, 18 /
                // 19.75, brings the image back to design units.
                var image = atlas.Get(glyph.Face, glyph.Id, look with { Size = pixels, IsSlanted = IsItalic || span.IsItalic });
                if (image.Texture is null) continue;
                uint c = color is null && span.Color is { } tagged ? tagged.LegibleBeside(Color).WithAlpha(tagged.A * Color.A).Packed : plain;
                float across = scale * horizontalScale;
                AddGlyph(quads, image.Texture,
                    new(at.X + image.Box.X * across, at.Y + image.Box.Y * scale, image.Box.Width * across, image.Box.Height * scale), image.Uv, c);
            }
        }
    }

    static void AddGlyph(Quads quads, Texture texture, Area box, Area uv, uint color)
    {
        var v = quads.Add(texture);
        // Positions have y up but uv.Y belongs to the upper edge, so the corners pair box.Top with
        // uv.Y.
        v[0] = new() { Position = new(box.X, box.Top, 0), Uv = new(uv.X, uv.Y), Color = color };
        v[1] = new() { Position = new(box.Right, box.Top, 0), Uv = new(uv.Right, uv.Y), Color = color };
        v[2] = new() { Position = new(box.Right, box.Y, 0), Uv = new(uv.Right, uv.Top), Color = color };
        v[3] = new() { Position = new(box.X, box.Y, 0), Uv = new(uv.X, uv.Top), Color = color };
    }

    void AddIcon(Quads quads, Sprite icon, Vector2 at, float size)
    {
        float height = size * TextLayout.IconHeight;
        // At size 20 an icon is 23 high and reaches 4 below the baseline. White keeps its own
        // colours.
        AddGlyph(quads, icon.Texture, new(at.X, at.Y - size * 0.2f, height * icon.Width / icon.Height, height), icon.Uv, new Color(1, 1, 1, Color.A).Packed);
    }
}
