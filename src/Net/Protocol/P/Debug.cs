/*
 * Holds the single number of the debug category, 0.
 */
namespace VQ.Net;

// Category DEBUG (40).
public static partial class P
{
    public const int MP_DEBUG_CLIENTASSERT = 0;
}
