namespace VQ.Net;

/// <summary>Where a gateway on this machine listens.</summary>
public static class WebNet
{
    public const string BridgeHost = "127.0.0.1";
    public const int BridgePort = WebSocketBridge.DefaultPort;
    public const bool Secure = false;

    /// <summary>A desktop system has sockets, so there is nothing to install.</summary>
    public static void Install() { }
}
