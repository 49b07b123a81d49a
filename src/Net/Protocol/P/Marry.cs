/*
 * Numbers the marriage messages from 0 to 11. ADD_SYN to ADD_ACCEPT have the same values as in
 * FRIEND, but later ones differ: DENY is 5 here and 7 there.
 */
namespace VQ.Net;

// Category MARRY (78).
public static partial class P
{
    public const int MP_MARRY_ADD_SYN = 0;
    public const int MP_MARRY_ADD_ACK = 1;
    public const int MP_MARRY_ADD_NACK = 2;
    public const int MP_MARRY_ADD_INVITE = 3;
    public const int MP_MARRY_ADD_ACCEPT = 4;
    public const int MP_MARRY_ADD_DENY = 5;
    public const int MP_MARRY_ADD_DENY_ACK = 6;
    public const int MP_MARRY_DEL_SYN = 7;
    public const int MP_MARRY_DEL_ACK = 8;
    public const int MP_MARRY_DEL_NACK = 9;
    public const int MP_MARRY_DEL_ACK_AGENT = 10;
    public const int MP_MARRY_NOTICE = 11;
}
