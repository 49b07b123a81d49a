/*
 * Numbers the revival messages from 0 to 8: one SYN, ACK and NACK triple for each of three spots,
 * starting at 0, 3 and 6, so the answer's number also tells the spot.
 */
namespace VQ.Net;

// Category CHAR_REVIVE (32).
public static partial class P
{
    public const int MP_CHAR_REVIVE_PRESENTSPOT_SYN = 0;
    public const int MP_CHAR_REVIVE_PRESENTSPOT_ACK = 1;
    public const int MP_CHAR_REVIVE_PRESENTSPOT_NACK = 2;
    public const int MP_CHAR_REVIVE_LOGINSPOT_SYN = 3;
    public const int MP_CHAR_REVIVE_LOGINSPOT_ACK = 4;
    public const int MP_CHAR_REVIVE_LOGINSPOT_NACK = 5;
    public const int MP_CHAR_REVIVE_VILLAGESPOT_SYN = 6;
    public const int MP_CHAR_REVIVE_VILLAGESPOT_ACK = 7;
    public const int MP_CHAR_REVIVE_VILLAGESPOT_NACK = 8;
}
