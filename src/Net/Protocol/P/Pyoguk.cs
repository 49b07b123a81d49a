/*
 * Numbers the pyoguk messages from 0 to 15: five requests with their answers, then INFO alone. In
 * each run the _ACK is the _SYN plus 1 and the _NACK the _SYN plus 2.
 */
namespace VQ.Net;

// Category PYOGUK (30).
public static partial class P
{
    public const int MP_PYOGUK_LISTINFO_SYN = 0;
    public const int MP_PYOGUK_LISTINFO_ACK = 1;
    public const int MP_PYOGUK_LISTINFO_NACK = 2;
    public const int MP_PYOGUK_BUY_SYN = 3;
    public const int MP_PYOGUK_BUY_ACK = 4;
    public const int MP_PYOGUK_BUY_NACK = 5;
    public const int MP_PYOGUK_DEL_SYN = 6;
    public const int MP_PYOGUK_DEL_ACK = 7;
    public const int MP_PYOGUK_DEL_NACK = 8;
    /// <summary>
    /// For example, 9 asks, 10 grants and 11 refuses.
    /// </summary>
    public const int MP_PYOGUK_PUTIN_MONEY_SYN = 9;
    public const int MP_PYOGUK_PUTIN_MONEY_ACK = 10;
    public const int MP_PYOGUK_PUTIN_MONEY_NACK = 11;
    public const int MP_PYOGUK_PUTOUT_MONEY_SYN = 12;
    public const int MP_PYOGUK_PUTOUT_MONEY_ACK = 13;
    public const int MP_PYOGUK_PUTOUT_MONEY_NACK = 14;
    public const int MP_PYOGUK_INFO = 15;
}
