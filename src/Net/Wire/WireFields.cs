namespace VQ.Net;

/// <summary>
/// What a record lists its fields to: either a reader, which fills them, or a writer, which sends them.
/// The names are the wire forms of <see cref="ByteReader"/> and <see cref="ByteWriter"/>.
/// </summary>
public readonly struct WireFields
{
    private readonly ByteReader? _r;
    private readonly ByteWriter? _w;

    public WireFields(ByteReader r) => _r = r;
    public WireFields(ByteWriter w) => _w = w;

    public void U8(ref byte v) { if (_r != null) v = _r.U8(); else _w!.U8(v); }
    public void U16(ref ushort v) { if (_r != null) v = _r.U16(); else _w!.U16(v); }
    public void U32(ref uint v) { if (_r != null) v = _r.U32(); else _w!.U32(v); }
    public void U64(ref ulong v) { if (_r != null) v = _r.U64(); else _w!.U64(v); }
    public void I8(ref sbyte v) { if (_r != null) v = _r.I8(); else _w!.I8(v); }
    public void I16(ref short v) { if (_r != null) v = _r.I16(); else _w!.I16(v); }
    public void I32(ref int v) { if (_r != null) v = _r.I32(); else _w!.I32(v); }
    public void I64(ref long v) { if (_r != null) v = _r.I64(); else _w!.I64(v); }
    public void F32(ref float v) { if (_r != null) v = _r.F32(); else _w!.F32(v); }
    public void Bool(ref bool v) { if (_r != null) v = _r.Bool(); else _w!.Bool(v); }

    public void Str(ref string v, int size) { if (_r != null) v = _r.Str(size); else _w!.Str(v, size); }

    /// <summary>A message's last text: written trimmed on request, always read as the full field.</summary>
    public void StrTail(ref string v, int size, bool trim) { if (_r != null) v = _r.Str(size); else _w!.StrTail(v, size, trim); }

    public void Bytes(ref byte[] v, int size) { if (_r != null) v = _r.Bytes(size); else _w!.FixedBytes(v, size); }

    public void U16Array(ref ushort[] a, int n)
    {
        if (_r == null) _w!.U16Array(a, n);
        else for (int i = Own(ref a, n); i < n; i++) a[i] = _r.U16();
    }

    public void U32Array(ref uint[] a, int n)
    {
        if (_r == null) _w!.U32Array(a, n);
        else for (int i = Own(ref a, n); i < n; i++) a[i] = _r.U32();
    }

    public void F32Array(ref float[] a, int n)
    {
        if (_r == null) _w!.F32Array(a, n);
        else for (int i = Own(ref a, n); i < n; i++) a[i] = _r.F32();
    }

    public void BoolArray(ref bool[] a, int n)
    {
        if (_r == null) _w!.BoolArray(a, n);
        else for (int i = Own(ref a, n); i < n; i++) a[i] = _r.Bool();
    }

    /// <summary>A nested record, in place.</summary>
    public void Record(IWireStruct v) { if (_r != null) v.Read(_r); else v.Write(_w!); }

    public void Array<T>(ref T[] a, int n, Func<T> make) where T : IWireStruct
    {
        if (_r != null) a = Wire.ReadArray(_r, n, make);
        else Wire.WriteArray(_w!, a, n, make);
    }

    /// <summary>The count of a list that follows, at most max: those present when writing, those announced when reading.</summary>
    public int CountU8(int have, int max)
    {
        if (_r != null) return Math.Min(_r.U8(), max);
        int n = Math.Min(have, max);
        _w!.U8((byte)n);
        return n;
    }

    /// <inheritdoc cref="CountU8"/>
    public int CountU16(int have, int max)
    {
        if (_r != null) return Math.Min(_r.U16(), max);
        int n = Math.Min(have, max);
        _w!.U16((ushort)n);
        return n;
    }

    /// <summary>Raw bytes behind a 16-bit length, at most max.</summary>
    public void Block(ref byte[] v, int max)
    {
        int n = Fit(CountU16(Wire.Count(v, max), max), 1);
        if (_r != null) v = _r.Bytes(n);
        else _w!.Bytes(v, 0, n);
    }

    /// <summary>When reading, cuts an announced count to what the remaining bytes hold.</summary>
    public int Fit(int count, int elementSize) => _r != null ? Wire.Fit(_r, count, elementSize) : count;

    // A fresh record already has its arrays: they are filled, not replaced. Gives the first index.
    private static int Own<T>(ref T[] a, int n)
    {
        if (a?.Length != n) a = new T[n];
        return 0;
    }
}
