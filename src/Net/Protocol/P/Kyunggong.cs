/*
 * Numbers the two KYUNGGONG change notifications, 0 and 1.
 */
namespace VQ.Net;

// Category KYUNGGONG (23).
public static partial class P
{
    public const int MP_KYUNGGONG_CHANGE_NOTIFY = 0;
    public const int MP_KYUNGGONG_ABILITY_CHANGE_NOTIFY = 1;
}
