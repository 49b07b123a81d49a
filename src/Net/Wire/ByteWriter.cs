/*
 * Builds a message front to back in one array. Every write ends in Next, which grows the array if
 * needed, moves the position on and returns the span to fill. Nothing moves the position back, so
 * the bytes past it are still zero from their allocation, and padding needs no clearing.
 */
using System.Buffers.Binary;

namespace VQ.Net;

/// <summary>Writes little-endian fields into a buffer that grows. The bytes past <see cref="Position"/> are always zero.</summary>
public sealed class ByteWriter
{
    private byte[] buf;
    private int pos;

    public ByteWriter() : this(256) { }

    public ByteWriter(int capacity) => buf = new byte[Math.Max(capacity, 16)];

    public int Position => pos;

    public byte[] ToArray() => buf.AsSpan(0, pos).ToArray();

    public void Ensure(int n)
    {
        // Doubles, or grows to just what is needed if that is more: at position 250 of 256, 10
        // more bytes give 512 and 1000 give 1250. The array is replaced, so a span taken earlier
        // no longer points into it.
        if (n > buf.Length - pos) Array.Resize(ref buf, Math.Max(2 * buf.Length, pos + n));
    }

    public void Zero(int n)
    {
        if (n > 0) Next(n);
    }

    public void U8(byte v) => Next(1)[0] = v;
    public void U16(ushort v) => BinaryPrimitives.WriteUInt16LittleEndian(Next(2), v);
    public void U32(uint v) => BinaryPrimitives.WriteUInt32LittleEndian(Next(4), v);
    public void U64(ulong v) => BinaryPrimitives.WriteUInt64LittleEndian(Next(8), v);
    public void I8(sbyte v) => U8((byte)v);
    public void I16(short v) => U16((ushort)v);
    public void I32(int v) => U32((uint)v);
    public void I64(long v) => U64((ulong)v);
    public void Bool(bool v) => U8(v ? (byte)1 : (byte)0);
    public void F32(float v) => U32(BitConverter.SingleToUInt32Bits(v));

    public void Bytes(byte[]? v) => Bytes(v, 0, v?.Length ?? 0);

    public void Bytes(byte[]? v, int offset, int count)
    {
        if (v == null || count < 1) return;
        // The source range is checked before Next runs, so a bad one throws with the position
        // unchanged.
        v.AsSpan(offset, count).CopyTo(Next(count));
    }

    /// <summary>Exactly size bytes: cut, or filled up with zeros.</summary>
    public void FixedBytes(byte[]? v, int size)
    {
        if (size < 1) return;
        var field = Next(size);
        v?.AsSpan(0, Math.Min(v.Length, size)).CopyTo(field);
    }

    /// <summary>Exactly size bytes, of which the last is always zero. The text is cut on bytes.</summary>
    public void Str(string? s, int size)
    {
        if (size < 1) return;
        Put(s, Next(size));
    }

    /// <summary>A message's last text. Trimmed, it ends right after its terminator.</summary>
    public void StrTail(string? s, int size, bool trim)
    {
        // A text of 3 bytes in a field of 20 takes 4; one of 30 takes all 20 and is cut to 19.
        if (trim) size = Math.Min(size, Tis620.ByteCount(s) + 1);
        Str(s, size);
    }

    public void U16Array(ushort[]? a, int n)
    {
        // Writes n elements whatever the array holds: missing ones become zero, surplus ones are
        // dropped.
        for (var i = 0; i < n; i++) U16(a != null && i < a.Length ? a[i] : (ushort)0);
    }

    public void U32Array(uint[]? a, int n)
    {
        for (var i = 0; i < n; i++) U32(a != null && i < a.Length ? a[i] : 0);
    }

    public void F32Array(float[]? a, int n)
    {
        for (var i = 0; i < n; i++) F32(a != null && i < a.Length ? a[i] : 0);
    }

    public void BoolArray(bool[]? a, int n)
    {
        for (var i = 0; i < n; i++) Bool(a != null && i < a.Length && a[i]);
    }

    private static void Put(string? s, Span<byte> field)
    {
        // The field's last byte is left out, so it keeps its zero and ends the text.
        var n = Math.Min(Tis620.ByteCount(s), field.Length - 1);
        for (var i = 0; i < n; i++) field[i] = Tis620.EncodeChar(s![i]);
    }

    private Span<byte> Next(int n)
    {
        Ensure(n);
        var at = pos;
        pos += n;
        return buf.AsSpan(at, n);
    }
}
