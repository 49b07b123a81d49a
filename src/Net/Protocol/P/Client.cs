/*
 * Numbers the CLIENT messages in two runs, 0 to 10 and 15 to 17. The values are explicit, so the
 * gap survives when lines are added or moved.
 */
namespace VQ.Net;

// Category CLIENT (80).
public static partial class P
{
    public const int MP_CLIENT_MSG_AGENT = 0;
    public const int MP_CLIENT_MSG_SYN = 1;
    public const int MP_CLIENT_GAMBLE_AGENT = 2;
    public const int MP_CLIENT_GAMBLE_ACK = 3;
    public const int MP_CLIENT_SECOND_AGENT = 4;
    public const int MP_CLIENT_SECOND_SYN = 5;
    public const int MP_CLIENT_KILLSTREAK_AGENT = 6;
    public const int MP_CLIENT_KILLSTREAK_SYN = 7;
    public const int MP_CLIENT_MSG_SENDCOMMND_SYN = 8;
    public const int MP_CLIENT_MSG_SETSERVERINFO = 9;
    public const int MP_CLIENT_MSG_SETSLEEPTIME = 10;
    /// <summary>
    /// Jumps from 10 to 15; counting on from the line above would give 11.
    /// </summary>
    public const int MP_CLIENT_MSG_AGENT_SYN = 15;
    public const int MP_CLIENT_LUCKER_AGENT = 16;
    public const int MP_CLIENT_LUCKER_SYN = 17;
}
