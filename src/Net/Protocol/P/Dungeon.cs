/*
 * Numbers the dungeon messages from 0 to 20. INFO, SETWARP and SETSWITCH are regular triples from
 * 5 to 13, while the entrance and FADEMOVE messages break that pattern.
 */
namespace VQ.Net;

// Category DUNGEON (83).
public static partial class P
{
    public const int MP_DUNGEON_ENTRANCE_SYN = 0;
    public const int MP_DUNGEON_PORTAL_ENTRANCE_SYN = 1;
    /// <summary>
    /// The ACK is the SYN plus 2, not plus 1, because PORTAL_ENTRANCE_SYN holds 1. No separate
    /// answer is defined for the portal form.
    /// </summary>
    public const int MP_DUNGEON_ENTRANCE_ACK = 2;
    public const int MP_DUNGEON_ENTRANCE_NACK = 3;
    public const int MP_DUNGEON_ENTRANCE_FROM_SERVER_SYN = 4;
    public const int MP_DUNGEON_INFO_SYN = 5;
    public const int MP_DUNGEON_INFO_ACK = 6;
    public const int MP_DUNGEON_INFO_NACK = 7;
    public const int MP_DUNGEON_SETWARP_SYN = 8;
    public const int MP_DUNGEON_SETWARP_ACK = 9;
    public const int MP_DUNGEON_SETWARP_NACK = 10;
    public const int MP_DUNGEON_SETSWITCH_SYN = 11;
    public const int MP_DUNGEON_SETSWITCH_ACK = 12;
    public const int MP_DUNGEON_SETSWITCH_NACK = 13;
    public const int MP_DUNGEON_ZONEBLOCK = 14;
    public const int MP_DUNGEON_ZONEFREE = 15;
    public const int MP_DUNGEON_EDGEBLOCK = 16;
    public const int MP_DUNGEON_EDGEFREE = 17;
    public const int MP_DUNGEON_FADEMOVE_SYN = 18;
    /// <summary>
    /// FADEMOVE has no NACK; the next number, 20, is SENDMSG_SYN.
    /// </summary>
    public const int MP_DUNGEON_FADEMOVE_ACK = 19;
    public const int MP_DUNGEON_SENDMSG_SYN = 20;
}
