/*
 * Numbers the quick messages as four requests with their answers. The remainder of a number
 * divided by 3 tells its kind: 0 _SYN, 1 _ACK, 2 _NACK, so 8 refuses REM.
 */
namespace VQ.Net;

// Category QUICK (12).
public static partial class P
{
    public const int MP_QUICK_ADD_SYN = 0;
    public const int MP_QUICK_ADD_ACK = 1;
    public const int MP_QUICK_ADD_NACK = 2;
    public const int MP_QUICK_MOVE_SYN = 3;
    public const int MP_QUICK_MOVE_ACK = 4;
    public const int MP_QUICK_MOVE_NACK = 5;
    public const int MP_QUICK_REM_SYN = 6;
    public const int MP_QUICK_REM_ACK = 7;
    public const int MP_QUICK_REM_NACK = 8;
    public const int MP_QUICK_SET_SYN = 9;
    public const int MP_QUICK_SET_ACK = 10;
    public const int MP_QUICK_SET_NACK = 11;
}
