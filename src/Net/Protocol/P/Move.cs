/*
 * Numbers the movement messages from 0 to 29. Single messages for targets, modes and stops come
 * first, followed by those for pets from 14 to 20 and the RECONN and MOVETO exchanges.
 */
namespace VQ.Net;

// Category MOVE (8).
public static partial class P
{
    public const int MP_MOVE_INIT = 0;
    public const int MP_MOVE_TARGET = 1;
    public const int MP_MOVE_CORRECTION = 2;
    public const int MP_MOVE_WALKMODE = 3;
    public const int MP_MOVE_RUNMODE = 4;
    public const int MP_MOVE_KYUNGGONG_SYN = 5;
    public const int MP_MOVE_KYUNGGONG_ACK = 6;
    public const int MP_MOVE_KYUNGGONG_NACK = 7;
    public const int MP_MOVE_STOP = 8;
    public const int MP_MOVE_EFFECTMOVE = 9;
    public const int MP_MOVE_MONSTERMOVE_NOTIFY = 10;
    public const int MP_MOVE_FORCESTOPKYUNGGONG = 11;
    public const int MP_MOVE_WARP = 12;
    public const int MP_MOVE_ONETARGET = 13;
    /// <summary>
    /// The pet numbers keep no fixed distance from the others: TARGET is 1 and ONETARGET 13, but
    /// here ONETARGET comes first.
    /// </summary>
    public const int MP_MOVE_PET_ONETARGET = 14;
    public const int MP_MOVE_PET_TARGET = 15;
    public const int MP_MOVE_PET_MOVE = 16;
    public const int MP_MOVE_PET_STOP = 17;
    public const int MP_MOVE_PET_CORRECTION = 18;
    public const int MP_MOVE_PET_WARP_SYN = 19;
    /// <summary>
    /// The pet warp has no NACK; 21 starts RECONN.
    /// </summary>
    public const int MP_MOVE_PET_WARP_ACK = 20;
    public const int MP_MOVE_RECONN_SYN = 21;
    public const int MP_MOVE_RECONN_ACK = 22;
    public const int MP_MOVE_RECONN_NACK = 23;
    public const int MP_MOVE_RECONN_POS_SYN = 24;
    public const int MP_MOVE_RECONN_POS_ACK = 25;
    public const int MP_MOVE_RECONN_POS_NACK = 26;
    /// <summary>
    /// REQUEST takes the place of the SYN, with ACK and NACK still 1 and 2 above it.
    /// </summary>
    public const int MP_MOVE_MOVETO_REQUEST = 27;
    public const int MP_MOVE_MOVETO_ACK = 28;
    public const int MP_MOVE_MOVETO_NACK = 29;
}
