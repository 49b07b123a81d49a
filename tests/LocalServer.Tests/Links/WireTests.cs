namespace VQ.LocalServer.Tests;

public class WireTests
{
    [Fact]
    public void A_masked_request_is_read_and_a_repeated_one_is_refused()
    {
        var codec = new PeerCodec([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12]);
        var request = Request();
        Assert.Null(codec.Decode(request));
        Assert.Equal((7, 72), (request[2], request[3]));
        Assert.NotNull(codec.Decode(Request())); // its number has been used

        // MP_USERCONN_REQUEST_DISTOUT with the object id 5, as it travels
        static byte[] Request()
        {
            var message = new byte[109];
            (message[2], message[3], message[105]) = (0x0C, 0x43, 5);
            return message;
        }
    }
}
