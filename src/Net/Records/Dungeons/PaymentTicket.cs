namespace VQ.Net;

/// <summary>Announces a top-up. The ticket itself goes only to the payment service, which finds the hero by its digest.</summary>
public sealed class PaymentTicket : MSGBASE
{
    /// <summary>In the category of trades; it has no name and no answer.</summary>
    public const int Protocol = 230;

    public const int DigestSize = 32;
    public const byte Bank = 0, Usdt = 1;

    public byte Channel;
    public byte[] Digest = new byte[DigestSize]; // SHA-256

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U8(ref Channel);
        f.Bytes(ref Digest, DigestSize);
    }
}
