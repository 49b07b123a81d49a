/*
 * Numbers the jackpot messages from 0 to 4; the total money notification has a separate number for
 * the agent.
 */
namespace VQ.Net;

// Category JACKPOT (61).
public static partial class P
{
    public const int MP_JACKPOT_PRIZE_NOTIFY = 0;
    public const int MP_JACKPOT_TOTALMONEY_NOTIFY = 1;
    public const int MP_JACKPOT_TOTALMONEY_NOTIFY_TO_AGENT = 2;
    public const int MP_JACKPOT_PRIZE_EFFECT = 3;
    public const int MP_JACKPOT_CHEAT_MAPTOTALMONEY = 4;
}
