/*
 * Numbers an act's request, 0, and the act itself, 1.
 */
namespace VQ.Net;

// Category SOCIETYACT (55).
public static partial class P
{
    public const int MP_SOCIETYACT_ACT_SYN = 0;
    public const int MP_SOCIETYACT_ACT = 1;
}
