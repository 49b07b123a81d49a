using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Where a player's messages go: to a client, or to a script that stands in for one.</summary>
public interface ILink
{
    /// <param name="parameter">Carried by few messages, outside their body.</param>
    void Send(int category, int protocol, IWireStruct body, ushort parameter = 0);

    /// <summary>Ends the connection once everything sent so far has left.</summary>
    void Close();

    /// <summary>Ends the connection at once, as a broken cable would.</summary>
    void Cut();
}
