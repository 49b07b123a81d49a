namespace VQ.Net;

/// <summary>How one direction of the message cipher begins. The flags are constants of <see cref="HselStream"/>.</summary>
public sealed class HSEL_INITIAL : WireRecord
{
    public int iDesCount;
    public int iEncryptType;
    public int iSwapFlag;
    public int iCustomize;
    public HSEL_KEY Keys = new();

    public HSEL_INITIAL Clone()
    {
        var copy = (HSEL_INITIAL)MemberwiseClone();
        copy.Keys = Keys.Clone();
        return copy;
    }

    protected override void Fields(WireFields f)
    {
        f.I32(ref iDesCount);
        f.I32(ref iEncryptType);
        f.I32(ref iSwapFlag);
        f.I32(ref iCustomize);
        f.Record(Keys);
    }
}
