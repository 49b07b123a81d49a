/*
 * Numbers the friend messages from 0 to 34. Adding, deleting and listing use SYN, ACK and NACK
 * forms, and adding also has an invitation that can be accepted or denied. The forms that name an
 * agent are mostly gathered at the end.
 */
namespace VQ.Net;

// Category FRIEND (33).
public static partial class P
{
    public const int MP_FRIEND_ADD_SYN = 0;
    public const int MP_FRIEND_ADD_ACK = 1;
    public const int MP_FRIEND_ADD_NACK = 2;
    public const int MP_FRIEND_ADD_INVITE = 3;
    public const int MP_FRIEND_ADD_ACCEPT = 4;
    public const int MP_FRIEND_ADD_ACCEPT_ACK = 5;
    public const int MP_FRIEND_ADD_ACCEPT_NACK = 6;
    public const int MP_FRIEND_ADD_DENY = 7;
    public const int MP_FRIEND_DEL_SYN = 8;
    public const int MP_FRIEND_DEL_ACK = 9;
    public const int MP_FRIEND_DEL_NACK = 10;
    public const int MP_FRIEND_DELID_SYN = 11;
    /// <summary>
    /// DELID has no NACK, unlike DEL and ADDID.
    /// </summary>
    public const int MP_FRIEND_DELID_ACK = 12;
    public const int MP_FRIEND_SHOW_LIST_SYN = 13;
    public const int MP_FRIEND_SHOW_LIST_ACK = 14;
    public const int MP_FRIEND_SHOW_LIST_NACK = 15;
    public const int MP_FRIEND_LOGIN = 16;
    public const int MP_FRIEND_LOGIN_NOTIFY = 17;
    public const int MP_FRIEND_LOGIN_FRIEND = 18;
    public const int MP_FRIEND_LOGOUT_NOTIFY = 19;
    /// <summary>
    /// The logout forms differ only in their destination: 20 to an agent, 21 to a client, 22 from
    /// agent to agent.
    /// </summary>
    public const int MP_FRIEND_LOGOUT_NOTIFY_TO_AGENT = 20;
    public const int MP_FRIEND_LOGOUT_NOTIFY_TO_CLIENT = 21;
    public const int MP_FRIEND_LOGOUT_NOTIFY_AGENT_TO_AGENT = 22;
    public const int MP_FRIEND_ADDID_SYN = 23;
    public const int MP_FRIEND_ADDID_ACK = 24;
    public const int MP_FRIEND_ADDID_NACK = 25;
    public const int MP_FRIEND_LIST_SYN = 26;
    public const int MP_FRIEND_LIST_ACK = 27;
    public const int MP_FRIEND_LIST_NACK = 28;
    /// <summary>
    /// The forms from 29 to 34 keep no fixed distance from the messages they are named after:
    /// ADD_ACCEPT is 4 and becomes 29, but ADD_INVITE is 3 and becomes 31.
    /// </summary>
    public const int MP_FRIEND_ADD_ACCEPT_TO_AGENT = 29;
    public const int MP_FRIEND_LOGIN_NOTIFY_TO_AGENT = 30;
    public const int MP_FRIEND_ADD_INVITE_TO_AGENT = 31;
    public const int MP_FRIEND_ADD_ACK_TO_AGENT = 32;
    public const int MP_FRIEND_ADD_NACK_TO_AGENT = 33;
    public const int MP_FRIEND_ADD_ACCEPT_NACK_TO_AGENT = 34;
}
