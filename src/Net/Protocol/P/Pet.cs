/*
 * Numbers the pet messages from 0 to 26: notices of values and state, and the requests with their
 * answers.
 */
namespace VQ.Net;

// Category PET (66).
public static partial class P
{
    public const int MP_PET_VALUEINFO = 0;
    public const int MP_PET_STATEINFO = 1;
    /// <summary>
    /// The rest messages are grouped by kind, not by request: both requests, both _ACKs, then the
    /// refusals. So 2 is answered by 4 and 3 by 5, not by the next number.
    /// </summary>
    public const int MP_PET_REST_ON = 2;
    public const int MP_PET_REST_OFF = 3;
    public const int MP_PET_REST_ON_ACK = 4;
    public const int MP_PET_REST_OFF_ACK = 5;
    public const int MP_PET_REST_ON_NACK = 6;
    public const int MP_PET_REST_NACK = 7;
    public const int MP_PET_USE_SKILL_SYN = 8;
    public const int MP_PET_USE_SKILL_ACK = 9;
    public const int MP_PET_USE_SKILL_NACK = 10;
    public const int MP_PET_SEAL_SYN = 11;
    public const int MP_PET_SEAL_ACK = 12;
    public const int MP_PET_SEAL_NACK = 13;
    public const int MP_PET_ADDNEW_FROMITEM = 14;
    public const int MP_PET_UPDATE_FRIENDSHIP = 15;
    public const int MP_PET_UPGRADE_SYN = 16;
    public const int MP_PET_UPGRADE_ACK = 17;
    public const int MP_PET_UPGRADE_NACK = 18;
    public const int MP_PET_REVIVAL_SYN = 19;
    public const int MP_PET_REVIVAL_ACK = 20;
    public const int MP_PET_REVIVAL_NACK = 21;
    /// <summary>
    /// Does not end in _NACK, so it is no refusal by its name.
    /// </summary>
    public const int MP_PET_FEED_FAILED = 22;
    public const int MP_PET_SUMMON_RESULT = 23;
    public const int MP_PET_SUMMON_ACK = 24;
    public const int MP_PET_MAXSTAMINA_NOTIFY = 25;
    public const int MP_PET_ADDINFO = 26;
}
