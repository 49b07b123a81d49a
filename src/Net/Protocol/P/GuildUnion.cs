/*
 * Numbers the guild union messages from 0 to 39. CREATE, DESTROY, ADD, REMOVE, SECEDE and
 * MARK_REGIST take four numbers each: SYN, ACK, NACK and a notification to the map. The invitation
 * has its own pattern, and MARK_REQUEST and NOTE are plain triples.
 */
namespace VQ.Net;

// Category GUILD_UNION (62).
public static partial class P
{
    public const int MP_GUILD_UNION_PLAYER_INFO = 0;
    public const int MP_GUILD_UNION_INFO = 1;
    public const int MP_GUILD_UNION_CREATE_SYN = 2;
    public const int MP_GUILD_UNION_CREATE_ACK = 3;
    public const int MP_GUILD_UNION_CREATE_NACK = 4;
    /// <summary>
    /// In the groups of four the map notification is the SYN plus 3: CREATE_SYN is 2, so this is 5.
    /// </summary>
    public const int MP_GUILD_UNION_CREATE_NOTIFY_TO_MAP = 5;
    public const int MP_GUILD_UNION_DESTROY_SYN = 6;
    public const int MP_GUILD_UNION_DESTROY_ACK = 7;
    public const int MP_GUILD_UNION_DESTROY_NACK = 8;
    public const int MP_GUILD_UNION_DESTROY_NOTIFY_TO_MAP = 9;
    /// <summary>
    /// The invitation runs from 10 to 17 and uses no SYN or ACK; its outcomes are WAIT, NACK,
    /// ACCEPT and DENY.
    /// </summary>
    public const int MP_GUILD_UNION_INVITE = 10;
    public const int MP_GUILD_UNION_INVITE_WAIT = 11;
    public const int MP_GUILD_UNION_INVITE_NACK = 12;
    public const int MP_GUILD_UNION_INVITE_ACCEPT = 13;
    public const int MP_GUILD_UNION_INVITE_ACCEPT_NACK = 14;
    public const int MP_GUILD_UNION_INVITE_ACCEPT_NOTIFY_TO_MAP = 15;
    public const int MP_GUILD_UNION_INVITE_DENY = 16;
    /// <summary>
    /// DENY has a NACK but no map notification, unlike ACCEPT, so ADD starts at 18.
    /// </summary>
    public const int MP_GUILD_UNION_INVITE_DENY_NACK = 17;
    public const int MP_GUILD_UNION_ADD_SYN = 18;
    public const int MP_GUILD_UNION_ADD_ACK = 19;
    public const int MP_GUILD_UNION_ADD_NACK = 20;
    public const int MP_GUILD_UNION_ADD_NOTIFY_TO_MAP = 21;
    public const int MP_GUILD_UNION_REMOVE_SYN = 22;
    public const int MP_GUILD_UNION_REMOVE_ACK = 23;
    public const int MP_GUILD_UNION_REMOVE_NACK = 24;
    public const int MP_GUILD_UNION_REMOVE_NOTIFY_TO_MAP = 25;
    public const int MP_GUILD_UNION_SECEDE_SYN = 26;
    public const int MP_GUILD_UNION_SECEDE_ACK = 27;
    public const int MP_GUILD_UNION_SECEDE_NACK = 28;
    public const int MP_GUILD_UNION_SECEDE_NOTIFY_TO_MAP = 29;
    public const int MP_GUILD_UNION_MARK_REGIST_SYN = 30;
    public const int MP_GUILD_UNION_MARK_REGIST_ACK = 31;
    public const int MP_GUILD_UNION_MARK_REGIST_NACK = 32;
    public const int MP_GUILD_UNION_MARK_REGIST_NOTIFY_TO_MAP = 33;
    public const int MP_GUILD_UNION_MARK_REQUEST_SYN = 34;
    public const int MP_GUILD_UNION_MARK_REQUEST_ACK = 35;
    public const int MP_GUILD_UNION_MARK_REQUEST_NACK = 36;
    public const int MP_GUILD_UNION_NOTE_SYN = 37;
    public const int MP_GUILD_UNION_NOTE_ACK = 38;
    public const int MP_GUILD_UNION_NOTE_NACK = 39;
}
