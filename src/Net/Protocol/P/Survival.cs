/*
 * Numbers the survival messages from 0 to 25. Six requests with their answers fill 4 to 21, and
 * the messages around them stand alone, among them the counts and the winner's notices.
 */
namespace VQ.Net;

// Category SURVIVAL (71).
public static partial class P
{
    public const int MP_SURVIVAL_INFO = 0;
    public const int MP_SURVIVAL_ALIVEUSER_COUNT = 1;
    public const int MP_SURVIVAL_RETURNTOMAP = 2;
    /// <summary>
    /// Has no answer of its own, so the next request starts at 4. From there to 21 a _SYN leaves 1
    /// when divided by 3, an _ACK 2 and a _NACK 0: 12 is the refusal of FIGHT.
    /// </summary>
    public const int MP_SURVIVAL_LEAVE_SYN = 3;
    public const int MP_SURVIVAL_NONE_SYN = 4;
    public const int MP_SURVIVAL_NONE_ACK = 5;
    public const int MP_SURVIVAL_NONE_NACK = 6;
    public const int MP_SURVIVAL_READY_SYN = 7;
    public const int MP_SURVIVAL_READY_ACK = 8;
    public const int MP_SURVIVAL_READY_NACK = 9;
    public const int MP_SURVIVAL_FIGHT_SYN = 10;
    public const int MP_SURVIVAL_FIGHT_ACK = 11;
    public const int MP_SURVIVAL_FIGHT_NACK = 12;
    public const int MP_SURVIVAL_END_SYN = 13;
    public const int MP_SURVIVAL_END_ACK = 14;
    public const int MP_SURVIVAL_END_NACK = 15;
    public const int MP_SURVIVAL_STOP_SYN = 16;
    public const int MP_SURVIVAL_STOP_ACK = 17;
    public const int MP_SURVIVAL_STOP_NACK = 18;
    public const int MP_SURVIVAL_MAPOFF_SYN = 19;
    public const int MP_SURVIVAL_MAPOFF_ACK = 20;
    public const int MP_SURVIVAL_MAPOFF_NACK = 21;
    public const int MP_SURVIVAL_WINNER_EFFECT = 22;
    public const int MP_SURVIVAL_WINNER_NOTIFY = 23;
    public const int MP_SURVIVAL_ITEMUSINGCOUNT_SET = 24;
    public const int MP_SURVIVAL_ITEMUSINGCOUNT_LIMIT = 25;
}
