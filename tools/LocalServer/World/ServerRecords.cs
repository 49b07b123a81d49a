/*
 * Message records that add fields to MSGBASE. The order and width of the calls in Fields make up
 * the wire layout, so base.Fields must stay first and new fields must match what the client reads.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Where a hero goes next.</summary>
public sealed class CHANGEMAP : MSGBASE
{
    public uint Map;
    public ushort Channel; // from 0

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref Map);
        f.U16(ref Channel);
    }
}

/// <summary>A hero greets, laughs or weeps.</summary>
public sealed class SOCIETYACT : MSGBASE
{
    public uint Player;
    public ushort Act;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref Player);
        f.U16(ref Act);
    }
}

/// <summary>The server's clock.</summary>
public sealed class SERVERTIME : MSGBASE
{
    public long UnixSeconds;
    /// <summary>
    /// Nothing here sets it, but listing it in Fields adds four bytes after the time.
    /// </summary>
    private uint spare;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.I64(ref UnixSeconds);
        f.U32(ref spare);
    }
}
