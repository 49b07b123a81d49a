/*
 * Numbers the INSDUNGEON messages from 0 to 18. ENTRANCE and INFO are full triples, while the
 * steps between them define only some of the SYN, ACK and NACK forms.
 */
namespace VQ.Net;

// Category INSDUNGEON (84).
public static partial class P
{
    public const int MP_INSDUNGEON_ENTRANCE_SYN = 0;
    public const int MP_INSDUNGEON_ENTRANCE_ACK = 1;
    public const int MP_INSDUNGEON_ENTRANCE_NACK = 2;
    /// <summary>
    /// An ACK without a SYN or NACK of the same name.
    /// </summary>
    public const int MP_INSDUNGEON_CREATE_ACK = 3;
    public const int MP_INSDUNGEON_ENTER_SYN = 4;
    /// <summary>
    /// ENTER has no ACK, so its NACK is the SYN plus 1, not plus 2 as in ENTRANCE and INFO.
    /// </summary>
    public const int MP_INSDUNGEON_ENTER_NACK = 5;
    public const int MP_INSDUNGEON_LEAVE_SYN = 6;
    public const int MP_INSDUNGEON_RETURNTOMAP = 7;
    public const int MP_INSDUNGEON_INFO_SYN = 8;
    public const int MP_INSDUNGEON_INFO_ACK = 9;
    public const int MP_INSDUNGEON_INFO_NACK = 10;
    public const int MP_INSDUNGEON_MISSION_UPDATE = 11;
    public const int MP_INSDUNGEON_MISSION_RESULT = 12;
    public const int MP_INSDUNGEON_CLEAR_REQUITAL = 13;
    public const int MP_INSDUNGEON_NPC_MISSIONEVENT_SYN = 14;
    public const int MP_INSDUNGEON_CLEAR_RANK_INFO = 15;
    public const int MP_INSDUNGEON_RANK_TOTAL_INFO = 16;
    public const int MP_INSDUNGEON_CLEAR_NOTIFY_TO_MAPSERVER = 17;
    public const int MP_INSDUNGEON_CLEAR_MESSAGE = 18;
}
