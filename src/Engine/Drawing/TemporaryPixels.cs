using System.Runtime.InteropServices;

namespace Banners.Engine;

/// <summary>A texture's pixels, valid until disposal. An image that has to be decoded goes into native memory.</summary>
public readonly unsafe ref struct TemporaryPixels
{
    readonly void* memory_;

    internal TemporaryPixels(Texture texture)
    {
        if (texture.Source is not { } source)
        {
            Span = texture.Pixels;
            return;
        }
        int size = texture.Width * texture.Height * 4;
        memory_ = NativeMemory.AllocZeroed((nuint)size);
        var pixels = new Span<byte>(memory_, size);
        source(pixels);
        Span = pixels;
    }

    public ReadOnlySpan<byte> Span { get; }

    public void Dispose() => NativeMemory.Free(memory_);
}
