/*
 * Numbers the two ITEMLIMIT messages, one for the map, one for the client.
 */
namespace VQ.Net;

// Category ITEMLIMIT (75).
public static partial class P
{
    public const int MP_ITEMLIMIT_ADDCOUNT_TO_MAP = 0;
    public const int MP_ITEMLIMIT_FULL_TO_CLIENT = 1;
}
