namespace VQ.Net;

/// <summary>
/// What a record lists its fields to: either a reader, which fills them, or a writer, which sends them.
/// The names are the wire forms of <see cref="ByteReader"/> and <see cref="ByteWriter"/>.
/// </summary>
public readonly struct WireFields
{
    private readonly ByteReader? r;
    private readonly ByteWriter? w;

    public WireFields(ByteReader r) => this.r = r;
    public WireFields(ByteWriter w) => this.w = w;

    public void U8(ref byte v) { if (r != null) v = r.U8(); else w!.U8(v); }
    public void U16(ref ushort v) { if (r != null) v = r.U16(); else w!.U16(v); }
    public void U32(ref uint v) { if (r != null) v = r.U32(); else w!.U32(v); }
    public void U64(ref ulong v) { if (r != null) v = r.U64(); else w!.U64(v); }
    public void I8(ref sbyte v) { if (r != null) v = r.I8(); else w!.I8(v); }
    public void I16(ref short v) { if (r != null) v = r.I16(); else w!.I16(v); }
    public void I32(ref int v) { if (r != null) v = r.I32(); else w!.I32(v); }
    public void I64(ref long v) { if (r != null) v = r.I64(); else w!.I64(v); }
    public void F32(ref float v) { if (r != null) v = r.F32(); else w!.F32(v); }
    public void Bool(ref bool v) { if (r != null) v = r.Bool(); else w!.Bool(v); }

    public void Str(ref string v, int size) { if (r != null) v = r.Str(size); else w!.Str(v, size); }

    /// <summary>A message's last text: written trimmed on request, always read as the full field.</summary>
    public void StrTail(ref string v, int size, bool trim) { if (r != null) v = r.Str(size); else w!.StrTail(v, size, trim); }

    public void Bytes(ref byte[] v, int size) { if (r != null) v = r.Bytes(size); else w!.FixedBytes(v, size); }

    public void U16Array(ref ushort[] a, int n)
    {
        if (r == null) w!.U16Array(a, n);
        else for (var i = EnsureLength(ref a, n); i < n; i++) a[i] = r.U16();
    }

    public void U32Array(ref uint[] a, int n)
    {
        if (r == null) w!.U32Array(a, n);
        else for (var i = EnsureLength(ref a, n); i < n; i++) a[i] = r.U32();
    }

    public void F32Array(ref float[] a, int n)
    {
        if (r == null) w!.F32Array(a, n);
        else for (var i = EnsureLength(ref a, n); i < n; i++) a[i] = r.F32();
    }

    public void BoolArray(ref bool[] a, int n)
    {
        if (r == null) w!.BoolArray(a, n);
        else for (var i = EnsureLength(ref a, n); i < n; i++) a[i] = r.Bool();
    }

    /// <summary>A nested record, in place.</summary>
    public void Record(IWireStruct v) { if (r != null) v.Read(r); else v.Write(w!); }

    public void Array<T>(ref T[] a, int n, Func<T> make) where T : IWireStruct
    {
        if (r != null) a = Wire.ReadArray(r, n, make);
        else Wire.WriteArray(w!, a, n, make);
    }

    /// <summary>The count of a list that follows, at most max: those present when writing, those announced when reading.</summary>
    public int CountU8(int have, int max)
    {
        if (r != null) return Math.Min(r.U8(), max);
        var n = Math.Min(have, max);
        w!.U8((byte)n);
        return n;
    }

    /// <inheritdoc cref="CountU8"/>
    public int CountU16(int have, int max)
    {
        if (r != null) return Math.Min(r.U16(), max);
        var n = Math.Min(have, max);
        w!.U16((ushort)n);
        return n;
    }

    /// <summary>Raw bytes behind a 16-bit length, at most max.</summary>
    public void Block(ref byte[] v, int max)
    {
        var n = Fit(CountU16(Wire.Count(v, max), max), 1);
        if (r != null) v = r.Bytes(n);
        else w!.Bytes(v, 0, n);
    }

    /// <summary>When reading, cuts an announced count to what the remaining bytes hold.</summary>
    public int Fit(int count, int elementSize) => r != null ? Wire.Fit(r, count, elementSize) : count;

    // A fresh record already has its arrays: they are filled, not replaced. Gives the first index.
    private static int EnsureLength<T>(ref T[] a, int n)
    {
        if (a?.Length != n) a = new T[n];
        return 0;
    }
}
