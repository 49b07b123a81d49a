namespace VQ.Net;

/// <summary>Hides category and protocol of every message to the servers. What they send is not masked.</summary>
public static class NetMask
{
    public static byte[] Key => Deployment.Current.MaskKey;

    /// <summary>The last byte of the key is never used.</summary>
    public static byte KeyByte(int messageLength) => Key[messageLength % (Key.Length - 1)];

    /// <summary>Applied twice, it restores them.</summary>
    public static void Apply(byte[] message, int length)
    {
        var key = KeyByte(length);
        message[MsgHeader.Category] ^= key;
        message[MsgHeader.Protocol] ^= key;
    }
}
