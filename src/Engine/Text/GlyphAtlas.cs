using SkiaSharp;

namespace Banners.Engine;

/// <summary>How a glyph is drawn: its size, the width of a stroke around it and a blur, all in pixels.</summary>
readonly record struct GlyphStyle(float Size, float Stroke = 0, float Blur = 0, bool IsSlanted = false);

/// <summary>A rasterized glyph: its region of a texture, and its offset from the glyph origin, in pixels with y up.</summary>
readonly record struct GlyphImage(Texture? Texture, Area Uv, Area Box);

/// <summary>
/// The glyph cache: rasterizes glyphs on first use. Pages are added as they fill up; when there are too many, the cache is cleared between two frames.
/// </summary>
sealed class GlyphAtlas
{
    const int PageSize = 1024, Gap = 1;

    /// <summary>A page takes 4 MB here and as much on the device. The limit starts low, and doubles for a screen that fills it again within seconds.</summary>
    const int FirstPageLimit = 4, HighestPageLimit = 16, QuickRefillFrames = 150;

    /// <summary>Pixels added to each side of a stem. Without hinting, stems thinner than a pixel come out pale.</summary>
    const float StemDarkening = 0.16f;

    readonly Dictionary<(FontFace, ushort, GlyphStyle), GlyphImage> images_ = [];
    readonly List<Page> pages_ = [];
    int pageLimit_ = FirstPageLimit;
    int usedPages_;
    long framesSinceClear_;

    /// <summary>Labels built for another generation must be built again.</summary>
    public int Generation { get; private set; }

    /// <summary>Call once a frame. True if the cache was cleared.</summary>
    public bool Trim()
    {
        framesSinceClear_++;
        if (usedPages_ <= pageLimit_) return false;
        if (framesSinceClear_ < QuickRefillFrames && pageLimit_ < HighestPageLimit)
        {
            pageLimit_ *= 2;
            return false;
        }
        framesSinceClear_ = 0;
        // The pages are reused: hidden labels still refer to them, so new ones would free nothing.
        foreach (var page in pages_) page.Clear();
        usedPages_ = 0;
        images_.Clear();
        Generation++;
        return true;
    }

    public GlyphImage Get(FontFace face, ushort glyph, GlyphStyle look) =>
        images_.TryGetValue((face, glyph, look), out var image) ? image : images_[(face, glyph, look)] = Draw(face, glyph, look);

    GlyphImage Draw(FontFace face, ushort glyph, GlyphStyle look)
    {
        using var font = new SKFont(face.Typeface, look.Size)
        {
            Embolden = face.IsSyntheticBold, SkewX = look.IsSlanted ? -0.22f : 0, Hinting = SKFontHinting.None,
        };
        using var path = font.GetGlyphPath(glyph);
        if (path is null || path.IsEmpty) return default;
        var bounds = path.Bounds;
        float stroke = look.Stroke + StemDarkening;
        float more = stroke + look.Blur * 2;
        int left = (int)MathF.Floor(bounds.Left - more), top = (int)MathF.Floor(bounds.Top - more);
        int width = (int)MathF.Ceiling(bounds.Right + more) - left, height = (int)MathF.Ceiling(bounds.Bottom + more) - top;
        if (width + Gap > PageSize || height + Gap > PageSize) return default;

        var (page, x, y) = Place(width + Gap, height + Gap);
        using var paint = new SKPaint
        {
            IsAntialias = true, Color = SKColors.White, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = stroke * 2, StrokeJoin = SKStrokeJoin.Round,
        };
        if (look.Blur > 0) paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, look.Blur);
        page.Draw(path, paint, x, y, new(width, height), -left, -top);
        const float share = 1f / PageSize;
        return new(page.Texture, new(x * share, y * share, width * share, height * share), new(left, -top - height, width, height));
    }

    (Page Page, int X, int Y) Place(int width, int height)
    {
        if (usedPages_ > 0 && pages_[usedPages_ - 1].TryPlace(width, height, out int x, out int y)) return (pages_[usedPages_ - 1], x, y);
        if (usedPages_ == pages_.Count) pages_.Add(new(pages_.Count + 1));
        var page = pages_[usedPages_++];
        page.TryPlace(width, height, out x, out y);
        return (page, x, y);
    }

    /// <summary>A texture filled in rows, each as high as its tallest glyph.</summary>
    sealed class Page(int number)
    {
        readonly List<(int Y, int Height, int Used)> rows_ = [];
        int free_;

        public Texture Texture { get; } = new($"glyphs {number}", PageSize, PageSize)
        {
            Pixels = GC.AllocateArray<byte>(PageSize * PageSize * 4, pinned: true),
        };

        SKSurface Surface => field ??= SKSurface.Create(
            new SKImageInfo(PageSize, PageSize, SKColorType.Rgba8888, SKAlphaType.Premul),
            System.Runtime.InteropServices.Marshal.UnsafeAddrOfPinnedArrayElement(Texture.Pixels, 0), PageSize * 4);

        public bool TryPlace(int width, int height, out int x, out int y)
        {
            for (int i = 0; i < rows_.Count; i++)
            {
                var row = rows_[i];
                if (row.Height < height || row.Height > height + height / 4 + 2 || row.Used + width > PageSize) continue;
                (x, y) = (row.Used, row.Y);
                rows_[i] = row with { Used = row.Used + width };
                return true;
            }
            (x, y) = (0, free_);
            if (free_ + height > PageSize) return false;
            rows_.Add((free_, height, width));
            free_ += height;
            return true;
        }

        public void Draw(SKPath path, SKPaint paint, int x, int y, SKSizeI size, float dx, float dy)
        {
            var canvas = Surface.Canvas;
            canvas.Save();
            canvas.ClipRect(SKRect.Create(x, y, size.Width, size.Height));
            canvas.Translate(x + dx, y + dy);
            canvas.DrawPath(path, paint);
            canvas.Restore();
            Texture.Changed();
        }

        public void Clear()
        {
            Surface.Canvas.Clear();
            rows_.Clear();
            free_ = 0;
            Texture.Changed();
        }
    }
}
