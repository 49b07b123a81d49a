namespace VQ.Net;

/// <summary>The four keys of the message cipher. After each message, a key becomes key * its MultiGab + its PlusGab.</summary>
public sealed class HSEL_KEY : WireRecord
{
    public int iLeftKey, iRightKey, iMiddleKey, iTotalKey;
    public int iLeftMultiGab, iRightMultiGab, iMiddleMultiGab, iTotalMultiGab;
    public int iLeftPlusGab, iRightPlusGab, iMiddlePlusGab, iTotalPlusGab;

    public HSEL_KEY Clone() => (HSEL_KEY)MemberwiseClone();

    protected override void Fields(WireFields f)
    {
        f.I32(ref iLeftKey);
        f.I32(ref iRightKey);
        f.I32(ref iMiddleKey);
        f.I32(ref iTotalKey);
        f.I32(ref iLeftMultiGab);
        f.I32(ref iRightMultiGab);
        f.I32(ref iMiddleMultiGab);
        f.I32(ref iTotalMultiGab);
        f.I32(ref iLeftPlusGab);
        f.I32(ref iRightPlusGab);
        f.I32(ref iMiddlePlusGab);
        f.I32(ref iTotalPlusGab);
    }
}
