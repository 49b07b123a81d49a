using System.Buffers.Binary;
using System.Diagnostics.CodeAnalysis;

namespace VQ.Net;

/// <summary>Collects what a transport delivers and hands out whole messages.</summary>
public sealed class FrameReader
{
    private byte[] _buf = new byte[8192];
    private int _start;
    private int _end;

    /// <summary>A length was announced that no message has. Nothing more can be read until <see cref="Clear"/>.</summary>
    public bool Corrupt { get; set; }

    public int CorruptLength { get; set; }

    /// <summary>Bytes that wait for the rest of their message.</summary>
    public int Buffered => _end - _start;

    public void Append(byte[] data, int offset, int count)
    {
        if (count < 1) return;
        if (count > _buf.Length - _end) MakeRoom(count);
        data.AsSpan(offset, count).CopyTo(_buf.AsSpan(_end));
        _end += count;
    }

    private void MakeRoom(int count)
    {
        int size = _buf.Length;
        while (size - Buffered < count) size *= 2;
        var to = size == _buf.Length ? _buf : new byte[size];
        _buf.AsSpan(_start, Buffered).CopyTo(to);
        _buf = to;
        _end = Buffered;
        _start = 0;
    }

    public bool TryRead([NotNullWhen(true)] out byte[]? message)
    {
        message = null;
        while (!Corrupt && Buffered >= Framing.LengthPrefix)
        {
            int length = BinaryPrimitives.ReadUInt16LittleEndian(_buf.AsSpan(_start));
            if (length > Framing.MaxMessage)
            {
                Corrupt = true;
                CorruptLength = length;
                return false;
            }
            if (Buffered < Framing.LengthPrefix + length) return false;

            int from = _start + Framing.LengthPrefix;
            _start = from + length;
            if (_start == _end) _start = _end = 0;
            if (length == 0) continue;
            message = _buf.AsSpan(from, length).ToArray();
            return true;
        }
        return false;
    }

    public void Clear()
    {
        _start = _end = 0;
        Corrupt = false;
        CorruptLength = 0;
    }
}
