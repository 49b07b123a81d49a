/*
 * Carries the hero's quest items as a 16-bit count and then rows of QITEMBASE.
 */
namespace VQ.Net;

/// <summary>The hero's quest items.</summary>
public sealed class SEND_QUESTITEM : MSGBASE
{
    private const int Max = 100;

    public QITEMBASE[] ItemList = [];

    public int N => Wire.Count(ItemList, Max);

    /// <summary>
    /// Derived from ItemList through N, so to change the count, change the array.
    /// </summary>
    public ushort wCount => (ushort)N;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Array(ref ItemList, f.Fit(f.CountU16(N, Max), QITEMBASE.Size), () => new QITEMBASE());
    }
}

/// <summary>One kind of quest item.</summary>
public sealed class QITEMBASE : WireRecord
{
    /// <summary>
    /// Must match Fields: 4 bytes for ItemIdx and 2 each for Count and QuestIdx.
    /// </summary>
    public const int Size = 8;

    public uint ItemIdx;
    public ushort Count, QuestIdx;

    protected override void Fields(WireFields f)
    {
        f.U32(ref ItemIdx);
        f.U16(ref Count);
        f.U16(ref QuestIdx);
    }
}
