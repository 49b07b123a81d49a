/*
 * Provides general message bodies that mix number widths; the base fields come first in each, then
 * the members in declared order.
 */
namespace VQ.Net;

/// <summary>A number and a byte.</summary>
public sealed class MSG_DWORDBYTE : MSGBASE
{
    public uint dwData;
    public byte bData;

    /// <summary>
    /// Adds 5 bytes to the base, with no padding after the byte.
    /// </summary>
    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref dwData);
        f.U8(ref bData);
    }
}

/// <summary>Two numbers and a byte.</summary>
public sealed class MSG_DWORD2BYTE : MSGBASE
{
    public uint dwData1, dwData2;
    public byte bData;

    /// <summary>
    /// Adds 4 + 4 + 1 = 9 bytes to the base.
    /// </summary>
    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref dwData1);
        f.U32(ref dwData2);
        f.U8(ref bData);
    }
}

/// <summary>A number and three short ones.</summary>
public sealed class MSG_DWORD_WORD3 : MSGBASE
{
    public uint dwData;
    public ushort wData1, wData2, wData3;

    /// <summary>
    /// Adds 4 + 3 * 2 = 10 bytes to the base.
    /// </summary>
    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref dwData);
        f.U16(ref wData1);
        f.U16(ref wData2);
        f.U16(ref wData3);
    }
}
