namespace VQ.Net;

/// <summary>Makes the transport of every connection attempt. The game replaces it to go through a gateway.</summary>
public static class TransportFactory
{
    public static Func<ITransport> Create = DefaultCreate;

    public static ITransport DefaultCreate() => new TcpTransport();
}
