/*
 * Decodes records from a byte source. Read wraps the source, lets the record's readFrom pull its
 * fields in order, and finally moves the source past what was consumed. In span mode the methods
 * share position_, and a failed read marks the end; in per-element mode they call the source
 * directly and leave position_ alone. Has must come before Take, which checks nothing. The format
 * must stay in step with WireWriter.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Banners;

/// <summary>
/// The deserialization source of records. Over a <see cref="RecordReader"/> it sees all remaining bytes, so runs of fixed-width fields need one bounds check;
/// other sources are read field by field. Truncated input fails at the same field either way.
/// </summary>
public ref struct WireReader
{
    readonly IReader source_;
    readonly ReadOnlySpan<byte> bytes_;
    readonly bool isPerElement_;
    int position_;
    bool isPastEnd_;

    WireReader(IReader source)
    {
        source_ = source;
        // Besides other source types, a RecordReader that has already run past its end is read
        // field by field.
        isPerElement_ = source is not RecordReader { IsPastEnd: false };
        if (!isPerElement_) bytes_ = ((RecordReader)source).Rest;
    }

    public static bool Read(IRecord record, IReader source)
    {
        var reader = new WireReader(source);
        bool isWhole = record.readFrom(ref reader);
        // The span was read without moving the RecordReader, so its position is brought up to date
        // here, even after a failure.
        if (!reader.isPerElement_) ((RecordReader)source).Skip(reader.position_, reader.isPastEnd_);
        return isWhole;
    }

    /// <summary>Whether this many bytes are available contiguously.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public readonly bool Has(long size) => bytes_.Length - position_ >= size;

    /// <summary>Only after <see cref="Has"/>.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public ref byte Take(int size)
    {
        // No bounds check happens here; without a preceding Has the reference could point outside
        // the span.
        ref byte at = ref Unsafe.Add(ref MemoryMarshal.GetReference(bytes_), position_);
        position_ += size;
        return ref at;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static T Get<T>(ref byte at, int offset) where T : unmanaged => Unsafe.ReadUnaligned<T>(ref Unsafe.Add(ref at, offset));

    /// <summary>One number, bool or enumeration.</summary>
    public bool Value<T>(ref T value) where T : unmanaged
    {
        if (isPerElement_) return ProtocolReader.read(source_, ref value);
        if (!Has(Unsafe.SizeOf<T>())) return Missing();
        ref byte at = ref Take(Unsafe.SizeOf<T>());
        // Any nonzero byte becomes true, so a bool never carries an odd bit pattern; other types
        // are copied as they lie in memory.
        value = typeof(T) == typeof(bool) ? Unsafe.BitCast<bool, T>(at != 0) : Get<T>(ref at, 0);
        return true;
    }

    /// <summary>The size before strings, byte arrays and lists; false also when it is above the most allowed.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public bool Size(out uint size, uint max = uint.MaxValue)
    {
        // Sizes below 64 take one byte with the top two bits clear. In per-element mode bytes_ is
        // empty, so Has fails and LongSize reads through the source.
        if (Has(1) && Get<byte>(ref MemoryMarshal.GetReference(bytes_), position_) is var first and < 0x40)
        {
            position_++;
            size = first;
            return size <= max;
        }
        return LongSize(out size) && size <= max;
    }

    /// <summary>
    /// The top two bits of the first byte give the number of further bytes, the low six the highest
    /// part of the size. Bytes 0x41 0x2C mean one more byte and 1 * 256 + 44 = 300.
    /// </summary>
    bool LongSize(out uint size)
    {
        size = 0;
        byte next = 0;
        if (!Value(ref next)) return false;
        size = next & 0x3Fu;
        for (int more = next >> 6; more > 0; more--)
        {
            if (!Value(ref next)) return false;
            size = size << 8 | next;
        }
        return true;
    }

    public bool Text(ref string text, uint max = uint.MaxValue)
    {
        // On failure the caller's string stays as it was; a size of zero yields an empty string,
        // not null.
        if (!Size(out uint size, max) || !Piece(size, out var bytes)) return false;
        text = bytes.IsEmpty ? "" : Encoding.UTF8.GetString(bytes);
        return true;
    }

    public bool Bytes(ref byte[] target, uint max = uint.MaxValue)
    {
        if (!Size(out uint size, max) || !Piece(size, out var bytes)) return false;
        target = bytes.ToArray();
        return true;
    }

    /// <summary>Adds that many numbers to the list, or as many as there are.</summary>
    public bool Numbers<T>(List<T> list, uint count) where T : unmanaged
    {
        // The product is computed as long, so a huge count cannot overflow and pass; once it has
        // passed, the int arithmetic below is within range.
        if (!isPerElement_ && Has((long)count * Unsafe.SizeOf<T>()))
        {
            var bytes = MemoryMarshal.CreateReadOnlySpan(ref Take((int)count * Unsafe.SizeOf<T>()), (int)count * Unsafe.SizeOf<T>());
            int before = list.Count;
            CollectionsMarshal.SetCount(list, before + (int)count);
            // The list's span is taken after SetCount, which may move the list to a new array, and
            // the copy fills the added elements.
            bytes.CopyTo(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(list)[before..]));
            return true;
        }
        for (uint i = 0; i < count; i++)
        {
            T value = default;
            if (!Value(ref value)) return false;
            list.Add(value);
        }
        return true;
    }

    /// <summary>
    /// Yields a view into the source's buffer without copying, so callers turn it into a string or
    /// array of their own.
    /// </summary>
    bool Piece(uint size, out ReadOnlySpan<byte> bytes)
    {
        bytes = default;
        if (isPerElement_)
        {
            if (!source_.read(size, out var data, out int start)) return false;
            bytes = data.AsSpan(start, (int)size);
            return true;
        }
        if (!Has(size)) return Missing();
        bytes = bytes_.Slice(position_, (int)size);
        position_ += (int)size;
        return true;
    }

    bool Missing()
    {
        // Moving to the end makes later reads of one or more bytes fail too, and Read passes the
        // flag on to the RecordReader.
        isPastEnd_ = true;
        position_ = bytes_.Length;
        return false;
    }
}
