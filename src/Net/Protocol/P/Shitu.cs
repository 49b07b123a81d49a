/*
 * Numbers the shitu messages from 0 to 10. ADD has two _ACKs, so its _NACK is the _SYN plus 3.
 */
namespace VQ.Net;

// Category SHITU (79).
public static partial class P
{
    public const int MP_SHITU_ADD_SYN = 0;
    public const int MP_SHITU_ADD_SHIFU_ACK = 1;
    public const int MP_SHITU_ADD_TUDI_ACK = 2;
    public const int MP_SHITU_ADD_NACK = 3;
    public const int MP_SHITU_ADD_INVITE = 4;
    public const int MP_SHITU_ADD_ACCEPT = 5;
    public const int MP_SHITU_ADD_DENY = 6;
    /// <summary>
    /// Begins with M_, which ProtoNames.Full also accepts as a full name.
    /// </summary>
    public const int M_SHITU_ADD_DENY_ACK = 7;
    public const int MP_SHITU_DEL_SYN = 8;
    public const int MP_SHITU_DEL_ACK = 9;
    public const int MP_SHITU_DEL_NACK = 10;
}
