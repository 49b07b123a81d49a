/*
 * Numbers the MALLLIST triple from 50, not from 0.
 */
namespace VQ.Net;

// Category MALLLIST (85).
public static partial class P
{
    public const int MP_MALLLIST_SYN = 50;
    public const int MP_MALLLIST_ACK = 51;
    public const int MP_MALLLIST_NACK = 52;
}
