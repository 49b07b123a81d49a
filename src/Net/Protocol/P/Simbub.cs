/*
 * Numbers the one simbub request, CHANGE, and its two answers.
 */
namespace VQ.Net;

// Category SIMBUB (24).
public static partial class P
{
    public const int MP_SIMBUB_CHANGE_SYN = 0;
    public const int MP_SIMBUB_CHANGE_ACK = 1;
    public const int MP_SIMBUB_CHANGE_NACK = 2;
}
