using System.Net;
using System.Net.Sockets;
using VQ.Engine;

namespace VQ.LocalServer;

/// <summary>A port that only programs on this machine can reach, with all its connections.</summary>
public sealed class LoopbackPort : IDisposable
{
    private const int MostClients = 250; // further ones wait until a client leaves: reaching the system's own limit would end the server

    private readonly TcpListener listener;
    private readonly SemaphoreSlim freeSlots = new(MostClients);
    private readonly Dictionary<Socket, Task> clients = [];
    private bool closed;

    /// <param name="port">0 takes any free one.</param>
    /// <param name="purpose">Names the port in errors.</param>
    public LoopbackPort(int port, string purpose)
    {
        listener = new(IPAddress.Loopback, port);
        try
        {
            listener.Start();
        }
        catch (SocketException e)
        {
            throw new IOException($"Port {port} for the {purpose} can't be opened: {e.Message}. "
                + "End the program that uses it, then start again.", e);
        }
    }

    public int Number => ((IPEndPoint)listener.LocalEndpoint).Port;

    /// <summary>Further clients have to wait until another one leaves.</summary>
    public bool IsFull => freeSlots.CurrentCount == 0;

    /// <summary>Serves each client that connects. Ends after the port was closed and the last client has gone.</summary>
    public async Task Serve(Func<Socket, Task> serve)
    {
        while (await Next() is { } socket) clients.Add(socket, ServeOne(socket));
        await Task.WhenAll(clients.Values);

        async Task ServeOne(Socket socket)
        {
            await Task.Yield(); // so that the client is added to the list before it is removed
            try
            {
                await serve(socket);
            }
            catch (Exception e)
            {
                Log.Error("[server] serving a client", e);
            }
            clients.Remove(socket);
            freeSlots.Release();
        }
    }

    /// <summary>Closes the port, and breaks the connections that came in by it.</summary>
    public void Dispose()
    {
        closed = true;
        listener.Dispose();
        foreach (var socket in clients.Keys) socket.Dispose();
    }

    private async Task<Socket?> Next()
    {
        await freeSlots.WaitAsync();
        while (!closed)
        {
            try
            {
                var socket = await listener.AcceptSocketAsync();
                socket.NoDelay = true; // fails on some systems if the client has already left
                if (!closed) return socket;
                socket.Dispose(); // otherwise the server would wait for this client at its end
            }
            catch (SocketException e) when (!closed)
            {
                Log.Warn($"[server] a client left before it was let in: {e.Message}");
                await Task.Delay(100);
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException or InvalidOperationException)
            {
                return null;
            }
        }
        return null;
    }
}
