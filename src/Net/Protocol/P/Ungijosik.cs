/*
 * Numbers the start and the end of ungijosik.
 */
namespace VQ.Net;

// Category UNGIJOSIK (16).
public static partial class P
{
    public const int MP_UNGIJOSIK_START = 0;
    public const int MP_UNGIJOSIK_END = 1;
}
