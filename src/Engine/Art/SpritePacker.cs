/*
 * Places images in rows from left to right, tallest first, and opens a new page when a row would
 * pass the height limit. Each image takes its size plus Gap, and half a gap stays free at the
 * page's edges. Places keep the order of the input, although the images are placed by height.
 */
using SkiaSharp;

namespace Banners.Engine.Art;

/// <summary>Packs images into as few atlas pages as possible.</summary>
static class SpritePacker
{
    const int MaxPageSize = 2048, Gap = 4;

    public readonly record struct Position(int Page, int X, int Y);

    /// <summary>The position of each image, and the page sizes.</summary>
    public static (Position[] Places, List<SKSizeI> Pages) Pack(IReadOnlyList<SKSizeI> pictures)
    {
        var places = new Position[pictures.Count];
        var pages = new List<SKSizeI>();
        long area = pictures.Sum(p => (long)(p.Width + Gap) * (p.Height + Gap));
        // Doubles until a square page would hold the area with 10% to spare, or the limit is
        // reached.
        int width = 64;
        while (width < MaxPageSize && width * (long)width < area * 1.1) width *= 2;
        int page = 0, x = Gap / 2, y = Gap / 2, row = 0, right = 0;
        foreach (int i in Enumerable.Range(0, pictures.Count).OrderByDescending(i => pictures[i].Height))
        {
            int w = pictures[i].Width + Gap, h = pictures[i].Height + Gap;
            // At the start of a row x is 2, so an image wider than the row is still placed there
            // and widens the page.
            if (x + w > width && x > Gap)
            {
                x = Gap / 2;
                y += row;
                row = 0;
            }
            if (y + h > MaxPageSize && y > Gap)
            {
                pages.Add(new(right, y + row));
                page++;
                x = y = Gap / 2;
                row = right = 0;
            }
            places[i] = new(page, x, y);
            x += w;
            row = Math.Max(row, h);
            right = Math.Max(right, x);
        }
        pages.Add(new(right, y + row));
        return (places, pages);
    }
}
