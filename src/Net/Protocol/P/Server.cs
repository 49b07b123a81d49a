/*
 * Numbers the messages of the server category from 0 to 7. Only REGISTMAP has a request and an
 * answer, without a _NACK.
 */
namespace VQ.Net;

// Category SERVER (1).
public static partial class P
{
    public const int MP_SERVER_PWRUP = 0;
    public const int MP_SERVER_MSG = 1;
    public const int MP_SERVER_USERCNT = 2;
    public const int MP_SERVER_CONNECT_SUCCESS = 3;
    public const int MP_SERVER_REGISTMAP_SYN = 4;
    public const int MP_SERVER_REGISTMAP_ACK = 5;
    public const int MP_SERVER_AGENTDISABLE = 6;
    public const int MP_SERVER_TEST_PROTOCOL = 7;
}
