namespace VQ.Net;

/// <summary>The targets of a skill and what it did to each: packed entries, unpacked on demand.</summary>
public sealed class CTargetList : WireRecord
{
    /// <summary>The flags that bring a value along, in the order in which the values travel.</summary>
    public static readonly ushort[] DataFlags =
    [
        TARGET_FLAG.LIFEDAMAGE, TARGET_FLAG.SHIELDDAMAGE, TARGET_FLAG.COUNTERDAMAGE, TARGET_FLAG.HEALLIFE, TARGET_FLAG.RECHARGE,
        TARGET_FLAG.STUN, TARGET_FLAG.VAMPIRIC_LIFE, TARGET_FLAG.VAMPIRIC_NR, TARGET_FLAG.TITAN_OBSORB_DAMAGE,
    ];

    public byte[] Buf = [];

    /// <summary>In bytes, not targets.</summary>
    public int Count => Wire.Count(Buf, ProtoConst.MAX_TARGETLISTBUFFER_LENGTH);

    public ushort BufLen => (ushort)Count;

    /// <summary>The targets a player means to hit; the server decides.</summary>
    public static CTargetList ForRequest(uint[]? targetIds) =>
        Encode([.. (targetIds ?? []).Select(id => new TargetEntry { TargetID = id })]);

    /// <summary>Only the first 8192 bytes travel, even if they end within an entry: keep the list shorter.</summary>
    public static CTargetList Encode(IList<TargetEntry>? entries)
    {
        var w = new ByteWriter(64);
        foreach (var entry in entries ?? []) entry.Write(w);
        return new CTargetList { Buf = w.ToArray() };
    }

    public List<TargetEntry> Decode()
    {
        var entries = new List<TargetEntry>();
        var r = new ByteReader(Buf, 0, Count);
        while (r.Remaining >= TargetEntry.MinSize)
        {
            var entry = new TargetEntry();
            entry.Read(r);
            if (r.Overrun) break;
            entries.Add(entry);
        }
        return entries;
    }

    protected override void Fields(WireFields f) => f.Block(ref Buf, ProtoConst.MAX_TARGETLISTBUFFER_LENGTH);
}
