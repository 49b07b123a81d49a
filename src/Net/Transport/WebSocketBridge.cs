namespace VQ.Net;

/// <summary>The address under which a gateway hands a WebSocket on to a server's port.</summary>
public static class WebSocketBridge
{
    public const int DefaultPort = 14490;

    public static string Url(string bridgeHost, int bridgePort, int targetPort, bool secure) =>
        Url(bridgeHost + ":" + bridgePort, targetPort, secure);

    internal static string Url(string authority, int targetPort, bool secure) =>
        (secure ? "wss://" : "ws://") + authority + "/tcp?to=" + targetPort;
}
