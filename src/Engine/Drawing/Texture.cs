namespace Banners.Engine;

/// <summary>An image: 8-bit premultiplied RGBA, top row first.</summary>
public class Texture(string name, int width, int height) : DeviceObject, IAsset
{
    readonly WeakReference<byte[]?> decoded_ = new(null);
    byte[]? pixels_;
    DecodedPixels? ahead_;

    public string Name => name;
    public int Width { get; protected set; } = width;
    public int Height { get; protected set; } = height;

    /// <summary>
    /// Fills in the pixels of an image that never changes. Such a texture doesn't keep them: it is decoded when it is first drawn, and from then on only
    /// the device has a copy.
    /// </summary>
    public Action<Span<byte>>? Source { get; init; }

    /// <summary>Empty for textures that only the device fills. With a <see cref="Source"/> any call may decode the image, so keep the result.</summary>
    public byte[] Pixels
    {
        get => pixels_ ?? (Source is null ? Allocate() : Decode(Source));
        init => pixels_ = value;
    }

    /// <summary>Large and rich in texture, so that it may be stored with a small loss.</summary>
    public bool IsPainting { get; init; }

    public bool IsSmooth { get; init; } = true;

    /// <summary>Wrap mode: repeat instead of clamp.</summary>
    public bool IsTiled { get; init; }

    /// <summary>Mipmaps prevent flicker in the distance.</summary>
    public bool HasMipmaps { get; init; }

    /// <summary>Bookkeeping of the <see cref="TextureBudget"/>.</summary>
    internal TextureBudget.Entry? BudgetEntry { get; set; }

    /// <summary>For reading the pixels once: a decoded image is freed on disposal, instead of lying on the heap until the next full collection.</summary>
    public TemporaryPixels OpenPixels() => new(this);

    /// <summary>Decodes the image for the next <see cref="OpenPixels"/>. Thread-safe.</summary>
    public void DecodeAhead()
    {
        if (Source is { } source) Interlocked.Exchange(ref ahead_, new(this, source))?.Dispose();
    }

    /// <summary>Null if the texture keeps its pixels.</summary>
    internal DecodedPixels? TakeDecoded() => Source is { } source ? Interlocked.Exchange(ref ahead_, null) ?? new(this, source) : null;

    byte[] Allocate() => LazyInitializer.EnsureInitialized(ref pixels_, () => new byte[Width * Height * 4]);

    byte[] Decode(Action<Span<byte>> source)
    {
        lock (decoded_)
        {
            if (decoded_.TryGetTarget(out byte[]? pixels)) return pixels;
            pixels = new byte[Width * Height * 4];
            source(pixels);
            decoded_.SetTarget(pixels);
            return pixels;
        }
    }
}
