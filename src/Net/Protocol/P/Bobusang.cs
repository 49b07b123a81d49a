/*
 * Numbers the BOBUSANG messages from 0 to 12. The first four name their direction between agent
 * and map, and the guest messages follow.
 */
namespace VQ.Net;

// Category BOBUSANG (74).
public static partial class P
{
    public const int MP_BOBUSANG_INFO_AGENT_TO_MAP = 0;
    public const int MP_BOBUSANG_DISAPPEAR_AGENT_TO_MAP = 1;
    /// <summary>
    /// The direction turns here: 0 and 1 go from agent to map, 2 and 3 from map to agent.
    /// </summary>
    public const int MP_BOBUSANG_APPEAR_MAP_TO_AGENT = 2;
    public const int MP_BOBUSANG_DISAPPEAR_MAP_TO_AGENT = 3;
    public const int MP_BOBUSANG_ADD_GUEST_SYN = 4;
    public const int MP_BOBUSANG_ADD_GUEST_ACK = 5;
    public const int MP_BOBUSANG_ADD_GUEST_NACK = 6;
    public const int MP_BOBUSANG_LEAVE_GUEST_SYN = 7;
    public const int MP_BOBUSANG_LEAVE_GUEST_ACK = 8;
    public const int MP_BOBUSANG_LEAVE_GUEST_NACK = 9;
    public const int MP_BOBUSANG_ALL_DEALITEMINFO_TO_GUEST = 10;
    public const int MP_BOBUSANG_DEALITEMINFO_TO_GUEST = 11;
    public const int MP_BOBUSANG_NOTIFY_FOR_DISAPPEARANCE = 12;
}
