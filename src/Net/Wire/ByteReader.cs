using System.Buffers.Binary;

namespace VQ.Net;

/// <summary>
/// Reads little-endian fields from untrusted bytes. It never throws on short input: it returns zeros, still advances by the full
/// width, and sets <see cref="Overrun"/>.
/// </summary>
public sealed class ByteReader
{
    private byte[] buf = [];
    private int end;
    private int pos;

    public ByteReader(byte[]? buf) : this(buf, 0, buf?.Length ?? 0) { }

    public ByteReader(byte[]? buf, int offset, int end) => Open(buf, offset, end);

    /// <summary>Starts over with other bytes.</summary>
    internal ByteReader Open(byte[]? buf, int offset, int end)
    {
        this.buf = buf ?? [];
        this.end = Math.Clamp(end, 0, this.buf.Length);
        pos = Math.Max(offset, 0);
        Overrun = false;
        return this;
    }

    public int Position
    {
        get => pos;
        set => pos = Math.Max(value, 0);
    }

    public int End => end;

    public int Remaining => Math.Max(end - pos, 0);

    /// <summary>Set once any read needed bytes past the end; only the caller clears it.</summary>
    public bool Overrun { get; set; }

    public void MarkOverrun() => Overrun = true;

    public bool Need(int n)
    {
        if (n >= 0 && n <= end - pos) return true;
        Overrun = true;
        return false;
    }

    public void Skip(int n)
    {
        if (n < 1) return;
        if (n > end - pos) Overrun = true;
        Advance(n);
    }

    public byte U8()
    {
        if (end - pos < 1) return (byte)Short(1);
        return buf[pos++];
    }

    public ushort U16()
    {
        if (end - pos < 2) return (ushort)Short(2);
        var v = BinaryPrimitives.ReadUInt16LittleEndian(buf.AsSpan(pos));
        pos += 2;
        return v;
    }

    public uint U32()
    {
        if (end - pos < 4) return Short(4);
        var v = BinaryPrimitives.ReadUInt32LittleEndian(buf.AsSpan(pos));
        pos += 4;
        return v;
    }

    /// <summary>Two halves, low first; each is short on its own.</summary>
    public ulong U64()
    {
        ulong low = U32();
        return low | ((ulong)U32() << 32);
    }

    public sbyte I8() => (sbyte)U8();
    public short I16() => (short)U16();
    public int I32() => (int)U32();
    public long I64() => (long)U64();
    public bool Bool() => U8() != 0;
    public float F32() => BitConverter.UInt32BitsToSingle(U32());

    /// <summary>Always n bytes; what the input lacks stays zero. Check a count from the wire before asking.</summary>
    public byte[] Bytes(int n)
    {
        if (n <= 0) return [];
        var v = new byte[n];
        var have = Available(n);
        if (have > 0) Array.Copy(buf, pos, v, 0, have);
        Advance(n);
        return v;
    }

    /// <summary>A text field of a fixed width: the text ends at the first zero byte or with the field.</summary>
    public string Str(int size)
    {
        if (size <= 0) return "";
        var have = Available(size);
        var s = "";
        if (have > 0)
        {
            var zero = buf.AsSpan(pos, have).IndexOf((byte)0);
            s = Tis620.Decode(buf, pos, zero < 0 ? have : zero);
        }
        Advance(size);
        return s;
    }

    public T Record<T>() where T : IWireStruct, new()
    {
        var record = new T();
        record.Read(this);
        return record;
    }

    public ushort[] U16Array(int n)
    {
        var a = new ushort[n];
        for (var i = 0; i < n; i++) a[i] = U16();
        return a;
    }

    public uint[] U32Array(int n)
    {
        var a = new uint[n];
        for (var i = 0; i < n; i++) a[i] = U32();
        return a;
    }

    public float[] F32Array(int n)
    {
        var a = new float[n];
        for (var i = 0; i < n; i++) a[i] = F32();
        return a;
    }

    public bool[] BoolArray(int n)
    {
        var a = new bool[n];
        for (var i = 0; i < n; i++) a[i] = Bool();
        return a;
    }

    private int Available(int n)
    {
        if (Remaining < n) Overrun = true;
        return Math.Min(Remaining, n);
    }

    private uint Short(int width)
    {
        Overrun = true;
        Advance(width);
        return 0;
    }

    // Saturates: a position that wrapped round would turn valid again.
    private void Advance(int n) => pos = (int)Math.Min((uint)pos + (uint)n, int.MaxValue);
}
