/*
 * Numbers the messages of a party war from 0 to 18. Only ADDMEMBER and REMOVEMEMBER have the run
 * of _SYN, _ACK and _NACK.
 */
namespace VQ.Net;

// Category PARTYWAR (59).
public static partial class P
{
    public const int MP_PARTYWAR_NACK = 0;
    public const int MP_PARTYWAR_SUGGEST = 1;
    public const int MP_PARTYWAR_SUGGEST_WAIT = 2;
    public const int MP_PARTYWAR_SUGGEST_ACCEPT = 3;
    /// <summary>
    /// The name lacks the _NACK ending, so the rule at ProtoNames that takes a message without a
    /// handler for a refusal does not cover it.
    /// </summary>
    public const int MP_PARTYWAR_SUGGEST_DENY = 4;
    public const int MP_PARTYWAR_ADDMEMBER_SYN = 5;
    public const int MP_PARTYWAR_ADDMEMBER_ACK = 6;
    public const int MP_PARTYWAR_ADDMEMBER_NACK = 7;
    public const int MP_PARTYWAR_REMOVEMEMBER_SYN = 8;
    public const int MP_PARTYWAR_REMOVEMEMBER_ACK = 9;
    public const int MP_PARTYWAR_REMOVEMEMBER_NACK = 10;
    public const int MP_PARTYWAR_LOCK = 11;
    public const int MP_PARTYWAR_UNLOCK = 12;
    public const int MP_PARTYWAR_START = 13;
    public const int MP_PARTYWAR_CANCEL = 14;
    public const int MP_PARTYWAR_READY = 15;
    public const int MP_PARTYWAR_FIGHT = 16;
    public const int MP_PARTYWAR_RESULT = 17;
    public const int MP_PARTYWAR_END = 18;
}
