/*
 * Numbers the boss monster messages from 0 to 7, without SYN, ACK or NACK forms.
 */
namespace VQ.Net;

// Category BOSSMONSTER (34).
public static partial class P
{
    public const int MP_BOSS_REST_START_NOTIFY = 0;
    public const int MP_BOSS_RECALL_NOTIFY = 1;
    public const int MP_BOSS_LIFE_NOTIFY = 2;
    public const int MP_BOSS_SHIELD_NOTIFY = 3;
    public const int MP_BOSS_STAND_NOTIFY = 4;
    public const int MP_BOSS_STAND_END_NOTIFY = 5;
    /// <summary>
    /// The FIELD names continue the BOSS count instead of restarting at 0.
    /// </summary>
    public const int MP_FIELD_LIFE_NOTIFY = 6;
    public const int MP_FIELD_SHIELD_NOTIFY = 7;
}
