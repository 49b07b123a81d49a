/*
 * Numbers the signal messages from 0 to 4, none of them marked as request or answer.
 */
namespace VQ.Net;

// Category SIGNAL (19).
public static partial class P
{
    public const int MP_SIGNAL_COMMONUSER = 0;
    public const int MP_SIGNAL_ONEUSER = 1;
    public const int MP_SIGNAL_SYSTEM = 2;
    public const int MP_SIGNAL_BATTLE = 3;
    public const int MP_SIGNAL_VIMU_RESULT = 4;
}
