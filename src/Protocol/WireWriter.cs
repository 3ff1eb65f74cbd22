/*
 * Encodes records into a byte list. Write picks the list, lets the record's writeTo append its
 * fields, then cuts the list to the length really used. While writing, the list is deliberately
 * longer than its content: room_ spans it all and length_ marks where content ends. Everything
 * goes through Reserve, which calls Grow when room runs out.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Banners;

/// <summary>
/// The serialization target of records: space for fixed-width fields is reserved at once. Bytes go straight into the list of a <see cref="RecordWriter"/>, and
/// in one write to any other sink.
/// </summary>
public ref struct WireWriter
{
    readonly List<byte> bytes_;
    Span<byte> room_;
    int length_;

    WireWriter(List<byte> bytes)
    {
        bytes_ = bytes;
        length_ = bytes.Count;
        // Exposes the list's spare capacity as writable room, at least 64 bytes; existing content
        // stays in front, because length_ starts at the old count.
        CollectionsMarshal.SetCount(bytes, Math.Max(bytes.Capacity, 64));
        room_ = CollectionsMarshal.AsSpan(bytes);
    }

    public static void Write(IRecord record, IWriter sink)
    {
        var bytes = (sink as RecordWriter)?.Bytes ?? [];
        var writer = new WireWriter(bytes);
        record.writeTo(ref writer);
        // Without this cut, the unused room would be sent as part of the record.
        CollectionsMarshal.SetCount(bytes, writer.length_);
        if (sink is not RecordWriter) sink.write([.. bytes]);
    }

    /// <summary>
    /// Use the returned reference before reserving again: growing may move the list to a new array,
    /// and later writes through the old reference would be lost.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public ref byte Reserve(int size)
    {
        if (room_.Length - length_ < size) Grow(size);
        ref byte at = ref Unsafe.Add(ref MemoryMarshal.GetReference(room_), length_);
        length_ += size;
        return ref at;
    }

    void Grow(int size)
    {
        // Doubles the room unless the request needs more: with 64 bytes of room, 60 used and 10
        // wanted, it becomes 128. The checked sum throws on overflow.
        CollectionsMarshal.SetCount(bytes_, Math.Max(checked(length_ + size), (int)Math.Min(2L * room_.Length, Array.MaxLength)));
        room_ = CollectionsMarshal.AsSpan(bytes_);
    }

    /// <summary>The size before strings, byte arrays and lists.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Size(int size)
    {
        if (size < 0x40) Reserve(1) = (byte)size;
        else LongSize((uint)size);
    }

    /// <summary>
    /// Writes the size with the highest byte first, then puts the number of extra bytes in the top
    /// two bits. 300 becomes 0x01 0x2C, then 0x41 0x2C.
    /// </summary>
    void LongSize(uint size)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(size, ProtocolWriter.MaxSize);
        int more = size < 0x4000 ? 1 : size < 0x400000 ? 2 : 3;
        ref byte at = ref Reserve(1 + more);
        for (int i = 0; i <= more; i++) Unsafe.Add(ref at, i) = (byte)(size >> 8 * (more - i));
        at |= (byte)(more << 6);
    }

    public void Text(string? text)
    {
        // Null and empty are written alike, so null is read back as an empty string.
        if (string.IsNullOrEmpty(text)) Size(0);
        else if (text.Length <= 21)
        {
            // It cannot need more than 63 bytes, so its size takes one, to be filled in afterwards.
            ref byte size = ref Reserve(64);
            int count = Encoding.UTF8.GetBytes(text, MemoryMarshal.CreateSpan(ref Unsafe.Add(ref size, 1), 63));
            size = (byte)count;
            // Returns the unused part: "abc" reserves 64 bytes and gives back 60, leaving one for
            // the size and three for the text.
            length_ -= 63 - count;
        }
        else
        {
            int count = Encoding.UTF8.GetByteCount(text);
            Size(count);
            Encoding.UTF8.GetBytes(text, MemoryMarshal.CreateSpan(ref Reserve(count), count));
        }
    }

    public void Bytes(byte[]? bytes)
    {
        Size(bytes?.Length ?? 0);
        if (bytes is { Length: > 0 }) bytes.CopyTo(MemoryMarshal.CreateSpan(ref Reserve(bytes.Length), bytes.Length));
    }

    /// <summary>A list of numbers, in one piece.</summary>
    public void Numbers<T>(List<T> list) where T : unmanaged
    {
        Size(list.Count);
        var bytes = MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(list));
        // The size written is the element count, not the byte count, so the reader must use the
        // same element type.
        if (bytes.Length > 0) bytes.CopyTo(MemoryMarshal.CreateSpan(ref Reserve(bytes.Length), bytes.Length));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static void Put<T>(ref byte at, int offset, T value) where T : unmanaged => Unsafe.WriteUnaligned(ref Unsafe.Add(ref at, offset), value);
}
