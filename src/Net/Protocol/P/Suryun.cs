/*
 * Numbers the suryun messages from 0 to 11: three requests with their answers, and three messages
 * alone.
 */
namespace VQ.Net;

// Category SURYUN (54).
public static partial class P
{
    public const int MP_SURYUN_GOSURYUNMAP_SYN = 0;
    public const int MP_SURYUN_GOSURYUNMAP_ACK = 1;
    public const int MP_SURYUN_GOSURYUNMAP_NACK = 2;
    public const int MP_SURYUN_ENTER_SYN = 3;
    public const int MP_SURYUN_ENTER_ACK = 4;
    public const int MP_SURYUN_ENTER_NACK = 5;
    /// <summary>
    /// This and RETURNTOREALWORLD take 6 and 7, so LEAVE starts at 8.
    /// </summary>
    public const int MP_SURYUN_START = 6;
    public const int MP_SURYUN_RETURNTOREALWORLD = 7;
    public const int MP_SURYUN_LEAVE_SYN = 8;
    public const int MP_SURYUN_LEAVE_ACK = 9;
    public const int MP_SURYUN_LEAVE_NACK = 10;
    public const int MP_SURYUN_SUCCESSPERCENT = 11;
}
