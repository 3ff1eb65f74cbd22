namespace Banners.Engine;

/// <summary>A texture's pixels, valid until disposal.</summary>
public readonly ref struct TemporaryPixels
{
    readonly DecodedPixels? decoded_;

    internal TemporaryPixels(Texture texture)
    {
        decoded_ = texture.TakeDecoded();
        Span = decoded_ is { } decoded ? decoded.Span : texture.Pixels;
    }

    public ReadOnlySpan<byte> Span { get; }

    public void Dispose() => decoded_?.Dispose();
}
