using System.Runtime.InteropServices;

namespace Banners.Engine;

/// <summary>A decoded image in native memory, which is free again at once and not only after the next full collection.</summary>
sealed unsafe class DecodedPixels : IDisposable
{
    readonly int size_;
    void* memory_;

    public DecodedPixels(Texture texture, Action<Span<byte>> source)
    {
        size_ = texture.Width * texture.Height * 4;
        memory_ = NativeMemory.AllocZeroed((nuint)size_);
        source(Span);
    }

    ~DecodedPixels() => Free();

    public Span<byte> Span => new(memory_, size_);

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    void Free()
    {
        NativeMemory.Free(memory_);
        memory_ = null;
    }
}
