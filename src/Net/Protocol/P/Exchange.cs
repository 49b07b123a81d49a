/*
 * Numbers the exchange messages from 0 to 50 without a gap. Most steps take four numbers: the
 * plain form, then SYN, ACK and NACK. Some steps are shorter, so the start of a group cannot be
 * computed from its place in the list. Three single messages end it.
 */
namespace VQ.Net;

// Category EXCHANGE (28).
public static partial class P
{
    public const int MP_EXCHANGE_APPLY = 0;
    public const int MP_EXCHANGE_APPLY_SYN = 1;
    public const int MP_EXCHANGE_APPLY_ACK = 2;
    public const int MP_EXCHANGE_APPLY_NACK = 3;
    public const int MP_EXCHANGE_ACCEPT = 4;
    public const int MP_EXCHANGE_ACCEPT_SYN = 5;
    public const int MP_EXCHANGE_ACCEPT_ACK = 6;
    public const int MP_EXCHANGE_ACCEPT_NACK = 7;
    /// <summary>
    /// This single number shifts the count, so REJECT starts at 9 instead of 8.
    /// </summary>
    public const int MP_EXCHANGE_CANTAPPLY = 8;
    public const int MP_EXCHANGE_REJECT = 9;
    /// <summary>
    /// REJECT has only the plain form and the SYN; 11 already starts WAITING_CANCEL.
    /// </summary>
    public const int MP_EXCHANGE_REJECT_SYN = 10;
    public const int MP_EXCHANGE_WAITING_CANCEL = 11;
    public const int MP_EXCHANGE_WAITING_CANCEL_SYN = 12;
    public const int MP_EXCHANGE_WAITING_CANCEL_ACK = 13;
    public const int MP_EXCHANGE_WAITING_CANCEL_NACK = 14;
    public const int MP_EXCHANGE_START = 15;
    /// <summary>
    /// Eight full groups run from 16 to 47, each starting at a multiple of 4. Adding 1, 2 or 3
    /// gives SYN, ACK or NACK: LOCK is 32, so LOCK_NACK is 35.
    /// </summary>
    public const int MP_EXCHANGE_ADDITEM = 16;
    public const int MP_EXCHANGE_ADDITEM_SYN = 17;
    public const int MP_EXCHANGE_ADDITEM_ACK = 18;
    public const int MP_EXCHANGE_ADDITEM_NACK = 19;
    public const int MP_EXCHANGE_DELITEM = 20;
    public const int MP_EXCHANGE_DELITEM_SYN = 21;
    public const int MP_EXCHANGE_DELITEM_ACK = 22;
    public const int MP_EXCHANGE_DELITEM_NACK = 23;
    public const int MP_EXCHANGE_INPUTMONEY = 24;
    public const int MP_EXCHANGE_INPUTMONEY_SYN = 25;
    public const int MP_EXCHANGE_INPUTMONEY_ACK = 26;
    public const int MP_EXCHANGE_INPUTMONEY_NACK = 27;
    public const int MP_EXCHANGE_INPUTGOLD = 28;
    public const int MP_EXCHANGE_INPUTGOLD_SYN = 29;
    public const int MP_EXCHANGE_INPUTGOLD_ACK = 30;
    public const int MP_EXCHANGE_INPUTGOLD_NACK = 31;
    public const int MP_EXCHANGE_LOCK = 32;
    public const int MP_EXCHANGE_LOCK_SYN = 33;
    public const int MP_EXCHANGE_LOCK_ACK = 34;
    public const int MP_EXCHANGE_LOCK_NACK = 35;
    public const int MP_EXCHANGE_UNLOCK = 36;
    public const int MP_EXCHANGE_UNLOCK_SYN = 37;
    public const int MP_EXCHANGE_UNLOCK_ACK = 38;
    public const int MP_EXCHANGE_UNLOCK_NACK = 39;
    /// <summary>
    /// The name repeats because EXCHANGE is also a step within the category; its group is 40 to 43.
    /// </summary>
    public const int MP_EXCHANGE_EXCHANGE = 40;
    public const int MP_EXCHANGE_EXCHANGE_SYN = 41;
    public const int MP_EXCHANGE_EXCHANGE_ACK = 42;
    public const int MP_EXCHANGE_EXCHANGE_NACK = 43;
    public const int MP_EXCHANGE_CANCEL = 44;
    public const int MP_EXCHANGE_CANCEL_SYN = 45;
    public const int MP_EXCHANGE_CANCEL_ACK = 46;
    public const int MP_EXCHANGE_CANCEL_NACK = 47;
    public const int MP_EXCHANGE_INSERT = 48;
    public const int MP_EXCHANGE_REMOVE = 49;
    public const int MP_EXCHANGE_SETMONEY = 50;
}
