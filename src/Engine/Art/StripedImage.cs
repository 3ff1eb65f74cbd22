namespace Banners.Engine.Art;

/// <summary>
/// An image stored in horizontal strips, so that all processor cores decode it together. The atlases of a window can take one core a quarter of a second.
/// </summary>
static unsafe class StripedImage
{
    /// <summary>Lower strips would compress worse.</summary>
    const int SmallestHeight = 256;

    static int RowsOf(int height) => (height - 1) / Math.Max(1, height / SmallestHeight) + 1;

    public static void Write(BinaryWriter to, Texture texture)
    {
        var (width, height) = (texture.Width, texture.Height);
        to.Write(texture.Name);
        to.Write(width);
        to.Write(height);
        byte[] pixels = texture.Pixels;
        int rows = RowsOf(height);
        for (int top = 0; top < height; top += rows)
        {
            int count = Math.Min(rows, height - top);
            byte[] strip = ImageEncoder.WebP(width, count, pixels.AsSpan(top * width * 4, count * width * 4), texture.IsPainting);
            to.Write(strip.Length);
            to.Write(strip);
        }
    }

    public static Texture Read(BinaryReader from)
    {
        string name = from.ReadString();
        int width = from.ReadInt32(), height = from.ReadInt32(), rows = RowsOf(height);
        var strips = new byte[(height - 1) / rows + 1][];
        for (int i = 0; i < strips.Length; i++) strips[i] = from.ReadBytes(from.ReadInt32());
        return new(name, width, height) { Source = Decode };

        void Decode(Span<byte> pixels)
        {
            fixed (byte* start = pixels)
            {
                byte* target = start;
                Parallel.For(0, strips.Length, i =>
                {
                    int top = i * rows, count = Math.Min(rows, height - top);
                    ImageDecoder.Decode(name, strips[i], width, count, new(target + top * width * 4, count * width * 4));
                });
            }
        }
    }
}
