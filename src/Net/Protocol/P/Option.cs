/*
 * Numbers the option messages: SET with its two answers, then AVATARVIEW alone.
 */
namespace VQ.Net;

// Category OPTION (36).
public static partial class P
{
    public const int MP_OPTION_SET_SYN = 0;
    public const int MP_OPTION_SET_ACK = 1;
    public const int MP_OPTION_SET_NACK = 2;
    public const int MP_OPTION_AVATARVIEW = 3;
}
