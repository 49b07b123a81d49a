/*
 * Numbers the MUGONG messages from 0 to 18. One message comes before the triples, so MOVE, REM and
 * ADD start at 1, 4 and 7.
 */
namespace VQ.Net;

// Category MUGONG (9).
public static partial class P
{
    public const int MP_MUGONG_TOTALINFO_LOCAL = 0;
    public const int MP_MUGONG_MOVE_SYN = 1;
    public const int MP_MUGONG_MOVE_ACK = 2;
    public const int MP_MUGONG_MOVE_NACK = 3;
    public const int MP_MUGONG_REM_SYN = 4;
    public const int MP_MUGONG_REM_ACK = 5;
    public const int MP_MUGONG_REM_NACK = 6;
    public const int MP_MUGONG_ADD_SYN = 7;
    public const int MP_MUGONG_ADD_ACK = 8;
    public const int MP_MUGONG_ADD_NACK = 9;
    /// <summary>
    /// Three single messages, 10 to 12, separate the earlier triples from the OPTION ones.
    /// </summary>
    public const int MP_MUGONG_EXPPOINT_NOTIFY = 10;
    public const int MP_MUGONG_SUNG_NOTIFY = 11;
    public const int MP_MUGONG_SUNG_LEVELUP = 12;
    public const int MP_MUGONG_OPTION_SYN = 13;
    public const int MP_MUGONG_OPTION_ACK = 14;
    public const int MP_MUGONG_OPTION_NACK = 15;
    /// <summary>
    /// Clearing an option has its own triple, each number 3 above its OPTION counterpart.
    /// </summary>
    public const int MP_MUGONG_OPTION_CLEAR_SYN = 16;
    public const int MP_MUGONG_OPTION_CLEAR_ACK = 17;
    public const int MP_MUGONG_OPTION_CLEAR_NACK = 18;
}
