namespace VQ.Net;

/// <summary>
/// The protocol numbers, counted from 0 in every category. Only one byte travels:
/// a few item numbers lie above 255 and share theirs with another message.
/// </summary>
public static partial class P
{
    public static byte Wire(int protocol) => (byte)protocol;
}
