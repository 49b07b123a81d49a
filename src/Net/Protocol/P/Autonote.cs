/*
 * Numbers the AUTONOTE messages from 0 to 16. Two exchanges, ASKTOAUTO and ANSWER, have SYN, ACK
 * and NACK forms, and the rest are single messages.
 */
namespace VQ.Net;

// Category AUTONOTE (76).
public static partial class P
{
    public const int MP_AUTONOTE_ASKTOAUTO_SYN = 0;
    public const int MP_AUTONOTE_ASKTOAUTO_ACK = 1;
    public const int MP_AUTONOTE_ASKTOAUTO_NACK = 2;
    /// <summary>
    /// The form without a suffix follows its triple, so ANSWER starts at 4, not 3.
    /// </summary>
    public const int MP_AUTONOTE_ASKTOAUTO = 3;
    public const int MP_AUTONOTE_ANSWER_SYN = 4;
    public const int MP_AUTONOTE_ANSWER_ACK = 5;
    public const int MP_AUTONOTE_ANSWER_NACK = 6;
    public const int MP_AUTONOTE_ANSWER_FAIL = 7;
    public const int MP_AUTONOTE_ANSWER_TIMEOUT = 8;
    public const int MP_AUTONOTE_ANSWER_LOGOUT = 9;
    public const int MP_AUTONOTE_NOTAUTO = 10;
    public const int MP_AUTONOTE_KILLAUTO = 11;
    public const int MP_AUTONOTE_DISCONNECT = 12;
    public const int MP_AUTONOTE_LIST_ADD = 13;
    public const int MP_AUTONOTE_LIST_ALL = 14;
    public const int MP_AUTONOTE_PUNISH = 15;
    /// <summary>
    /// Sits at the end, away from the other ASKTOAUTO numbers at 0 to 3.
    /// </summary>
    public const int MP_AUTONOTE_ASKTOAUTO_IMAGE = 16;
}
