/*
 * Append adds bytes at the end of one array and TryRead takes messages from the front; what is
 * unread lies between start and end. One delivery can hold several messages or part of one, so
 * TryRead has to be repeated until it returns false.
 */
using System.Buffers.Binary;
using System.Diagnostics.CodeAnalysis;

namespace VQ.Net;

/// <summary>Collects what a transport delivers and hands out whole messages.</summary>
public sealed class FrameReader
{
    private byte[] buf = new byte[8192];
    private int start;
    private int end;

    /// <summary>A length was announced that no message has. Nothing more can be read until <see cref="Clear"/>.</summary>
    public bool Corrupt { get; set; }

    public int CorruptLength { get; set; }

    /// <summary>Bytes that wait for the rest of their message.</summary>
    public int Buffered => end - start;

    public void Append(byte[] data, int offset, int count)
    {
        if (count < 1) return;
        if (count > buf.Length - end) MakeRoom(count);
        data.AsSpan(offset, count).CopyTo(buf.AsSpan(end));
        end += count;
    }

    private void MakeRoom(int count)
    {
        var size = buf.Length;
        while (size - Buffered < count) size *= 2;
        // Moving the unread bytes to the front may free enough: with 100 unread of 8192 and 500 to
        // come, the same array stays. CopyTo handles the overlap.
        var to = size == buf.Length ? buf : new byte[size];
        buf.AsSpan(start, Buffered).CopyTo(to);
        buf = to;
        // Must precede the reset of start, from which Buffered is computed.
        end = Buffered;
        start = 0;
    }

    public bool TryRead([NotNullWhen(true)] out byte[]? message)
    {
        message = null;
        while (!Corrupt && Buffered >= Framing.LengthPrefix)
        {
            int length = BinaryPrimitives.ReadUInt16LittleEndian(buf.AsSpan(start));
            if (length > Framing.MaxMessage)
            {
                Corrupt = true;
                CorruptLength = length;
                return false;
            }
            // The prefix stays unread too, so the next call starts again from it.
            if (Buffered < Framing.LengthPrefix + length) return false;

            var from = start + Framing.LengthPrefix;
            start = from + length;
            if (start == end) start = end = 0;
            if (length == 0) continue;
            // A copy, because later appends may overwrite these bytes.
            message = buf.AsSpan(from, length).ToArray();
            return true;
        }
        return false;
    }

    public void Clear()
    {
        start = end = 0;
        Corrupt = false;
        CorruptLength = 0;
    }
}
