/*
 * Numbers the battle messages from 0 to 41 without a gap. Team and master chat come first, then
 * the notifications from 7 to 15, and then the VIMU messages, which fill 18 to 40. Each value is
 * written out, so inserting a line does not move the ones below it, but a new message needs a
 * number that this category does not use yet.
 */
namespace VQ.Net;

// Category BATTLE (31).
public static partial class P
{
    public const int MP_BATTLE_INFO = 0;
    public const int MP_BATTLE_CHAT_TEAM_SYN = 1;
    public const int MP_BATTLE_CHAT_TEAM_ACK = 2;
    public const int MP_BATTLE_CHAT_TEAM_NACK = 3;
    public const int MP_BATTLE_CHAT_MASTER_SYN = 4;
    public const int MP_BATTLE_CHAT_MASTER_ACK = 5;
    public const int MP_BATTLE_CHAT_MASTER_NACK = 6;
    public const int MP_BATTLE_START_NOTIFY = 7;
    public const int MP_BATTLE_TEAMMEMBER_ADD_NOTIFY = 8;
    public const int MP_BATTLE_TEAMMEMBER_DELETE_NOTIFY = 9;
    public const int MP_BATTLE_TEAMMEMBER_DIE_NOTIFY = 10;
    public const int MP_BATTLE_BATTLEOBJECT_DESTROY_NOTIFY = 11;
    public const int MP_BATTLE_BATTLEOBJECT_CREATE_NOTIFY = 12;
    public const int MP_BATTLE_VICTORY_NOTIFY = 13;
    public const int MP_BATTLE_DRAW_NOTIFY = 14;
    public const int MP_BATTLE_DESTROY_NOTIFY = 15;
    public const int MP_BATTLE_RESULT = 16;
    public const int MP_BATTLE_CHANGE_OBJECTBATTLE = 17;
    /// <summary>
    /// Unlike APPLY, WAITING_CANCEL, ACCEPT and REJECT below, REQUEST has no form without a suffix,
    /// so its triple starts at once.
    /// </summary>
    public const int MP_BATTLE_VIMU_REQUEST_SYN = 18;
    public const int MP_BATTLE_VIMU_REQUEST_ACK = 19;
    public const int MP_BATTLE_VIMU_REQUEST_NACK = 20;
    public const int MP_BATTLE_VIMU_START = 21;
    public const int MP_BATTLE_VIMU_END = 22;
    /// <summary>
    /// From here four groups of four begin at 23, 27, 31 and 35: the plain form, then SYN, ACK and
    /// NACK at 1, 2 and 3 above it. VIMU_ACCEPT is 31, for example, and its NACK is 34.
    /// </summary>
    public const int MP_BATTLE_VIMU_APPLY = 23;
    public const int MP_BATTLE_VIMU_APPLY_SYN = 24;
    public const int MP_BATTLE_VIMU_APPLY_ACK = 25;
    public const int MP_BATTLE_VIMU_APPLY_NACK = 26;
    public const int MP_BATTLE_VIMU_WAITING_CANCEL = 27;
    public const int MP_BATTLE_VIMU_WAITING_CANCEL_SYN = 28;
    public const int MP_BATTLE_VIMU_WAITING_CANCEL_ACK = 29;
    public const int MP_BATTLE_VIMU_WAITING_CANCEL_NACK = 30;
    public const int MP_BATTLE_VIMU_ACCEPT = 31;
    public const int MP_BATTLE_VIMU_ACCEPT_SYN = 32;
    public const int MP_BATTLE_VIMU_ACCEPT_ACK = 33;
    public const int MP_BATTLE_VIMU_ACCEPT_NACK = 34;
    public const int MP_BATTLE_VIMU_REJECT = 35;
    public const int MP_BATTLE_VIMU_REJECT_SYN = 36;
    public const int MP_BATTLE_VIMU_REJECT_ACK = 37;
    public const int MP_BATTLE_VIMU_REJECT_NACK = 38;
    public const int MP_BATTLE_VIMU_CREATESTAGE = 39;
    public const int MP_BATTLE_VIMU_ERROR = 40;
    public const int MP_BATTLE_SIEGEWAR_BATTLEINFO = 41;
}
