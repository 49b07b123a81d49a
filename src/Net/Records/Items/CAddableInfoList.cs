namespace VQ.Net;

/// <summary>
/// What an object may carry beyond its fixed fields: entries of a kind byte, a 16-bit size and their data.
/// An entry that does not fit into the block ends the list.
/// </summary>
public sealed class CAddableInfoList : WireRecord
{
    private const int Head = 3;

    public byte[] m_AddInfoBuf = [];

    /// <summary>In bytes, not entries.</summary>
    public int Count => Wire.Count(m_AddInfoBuf, ProtoConst.MAX_ADDABLEINFO_SIZE);

    public ushort m_AddableInfoSize => (ushort)Count;

    public List<AddableInfoEntity> Entries()
    {
        var entries = new List<AddableInfoEntity>();
        for (var pos = 0; SizeAt(pos) >= 0; pos += Head + SizeAt(pos)) entries.Add(EntryAt(pos));
        return entries;
    }

    /// <summary>The first entry of a kind.</summary>
    public AddableInfoEntity? Find(int kind)
    {
        for (var pos = 0; SizeAt(pos) >= 0; pos += Head + SizeAt(pos))
            if (m_AddInfoBuf[pos] == kind) return EntryAt(pos);
        return null;
    }

    public void Add(int kind, byte[]? data)
    {
        var w = new ByteWriter(Count + Head + (data?.Length ?? 0));
        w.Bytes(m_AddInfoBuf, 0, Count);
        w.U8((byte)kind);
        w.U16((ushort)(data?.Length ?? 0));
        w.Bytes(data);
        m_AddInfoBuf = w.ToArray();
    }

    /// <summary>The path an object is walking, if any.</summary>
    public COMPRESSEDTARGETPOS? MovePath()
    {
        if (Find(AddableInfoKind.MoveInfo) is not { } entry) return null;
        var path = new COMPRESSEDTARGETPOS();
        path.Read(entry.Reader());
        return path;
    }

    /// <summary>At most count records packed into one entry; an incomplete one ends the run.</summary>
    public List<T> ReadAddable<T>(int kind, int count, Func<T> make) where T : IWireStruct
    {
        var list = new List<T>();
        if (Find(kind)?.Reader() is not { } r) return list;
        while (list.Count < count)
        {
            T element = make();
            element.Read(r);
            if (r.Overrun) break;
            list.Add(element);
        }
        return list;
    }

    protected override void Fields(WireFields f) => f.Block(ref m_AddInfoBuf, ProtoConst.MAX_ADDABLEINFO_SIZE);

    // Of the entry's data, or -1 where no whole entry stands.
    private int SizeAt(int pos)
    {
        var room = Count - pos - Head;
        if (room < 0) return -1;
        var size = m_AddInfoBuf[pos + 1] | m_AddInfoBuf[pos + 2] << 8;
        return size <= room ? size : -1;
    }

    private AddableInfoEntity EntryAt(int pos) => new()
    {
        InfoKind = m_AddInfoBuf[pos],
        InfoData = m_AddInfoBuf.AsSpan(pos + Head, SizeAt(pos)).ToArray(),
    };
}

/// <summary>One entry of an addable list.</summary>
public sealed class AddableInfoEntity
{
    public byte InfoKind; // an AddableInfoKind
    public byte[] InfoData = [];

    public ushort InfoSize => (ushort)InfoData.Length;

    public ByteReader Reader() => new(InfoData);
}
