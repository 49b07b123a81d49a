using System.Buffers;
using System.Buffers.Binary;
using System.Net.Sockets;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>One client's connection: whole messages in, whole messages out, each in order.</summary>
public sealed class Peer(string name, Socket socket, PeerCodec codec, int maxMessage, Faults faults) : ILink, IDisposable
{
    /// <summary>A client that leaves more than this unread has stopped reading.</summary>
    private const int MaxUnsent = 4 << 20;

    /// <summary>
    /// How long the server waits for a client to disconnect after the last message. Closing earlier could discard that message.
    /// </summary>
    public static readonly TimeSpan CloseTimeout = TimeSpan.FromSeconds(2);

    private readonly BufferedStream input = new(new NetworkStream(socket), 8192);
    private readonly CancellationTokenSource gone = new();
    private readonly ReadingPace pace = new();
    private ArrayBufferWriter<byte> unsent = new(), onItsWay = new();
    private Task sending = Task.CompletedTask;

    /// <summary>The server has sent its last message on this connection.</summary>
    public bool Closing { get; private set; }

    public bool IsConnected => !Closing && socket.Connected;

    /// <summary>Since when the server waits for the client's next message, on the network clock. Null while it handles one.</summary>
    public long? ListeningSince { get; private set; }

    public void StartCipher(HselStream send, HselStream receive) => codec.StartCipher(send, receive);

    public void Send(int category, int protocol, IWireStruct body, ushort parameter = 0)
    {
        if (Closing || faults.Silent) return;
        unsent.Write(codec.Encode(category, protocol, body, parameter));
        if (unsent.WrittenCount > MaxUnsent) Cut();
        else if (sending.IsCompleted) sending = SendAll();
    }

    /// <summary>The next message, or null when the connection has ended or can't go on.</summary>
    public async Task<Packet?> Read()
    {
        ListeningSince = NetClock.Now();
        try
        {
            var prefix = new byte[Framing.LengthPrefix];
            while (true)
            {
                await pace.WaitForTurn(gone.Token);
                await input.ReadExactlyAsync(prefix, gone.Token);
                int length = BinaryPrimitives.ReadUInt16LittleEndian(prefix);
                if (length < MsgHeader.Size || length > maxMessage) return Refuse($"a message of {length} bytes");

                var message = new byte[length];
                await input.ReadExactlyAsync(message, gone.Token);
                if (Closing) continue;
                if (codec.Decode(message) is { } fault) return Refuse($"a message of {length} bytes: {fault}");
                if (message[MsgHeader.Category] == faults.IgnoredCategory) continue;
                ListeningSince = null;
                return new Packet(message);
            }
        }
        catch (Exception e) when (e is IOException or OperationCanceledException or ObjectDisposedException)
        {
            return null;
        }
    }

    public void Close()
    {
        if (Closing) return;
        Closing = true;
        _ = SayGoodbye();
    }

    public void Cut()
    {
        Closing = true;
        _ = gone.CancelAsync();
        socket.Close(timeout: 0);
    }

    public void Dispose()
    {
        Cut();
        input.Dispose();
    }

    private Packet? Refuse(string what)
    {
        ClientLog.Warn($"[server] {name}: closed after {what}");
        Cut();
        return null;
    }

    private async Task SendAll()
    {
        try
        {
            while (unsent.WrittenCount > 0)
            {
                (unsent, onItsWay) = (onItsWay, unsent);
                for (var rest = onItsWay.WrittenMemory; rest.Length > 0;) rest = rest[await socket.SendAsync(rest, gone.Token)..];
                onItsWay.ResetWrittenCount();
            }
        }
        catch (Exception e) when (e is SocketException or OperationCanceledException or ObjectDisposedException)
        {
            Cut();
        }
    }

    private async Task SayGoodbye()
    {
        try
        {
            await sending.WaitAsync(CloseTimeout);
            socket.Shutdown(SocketShutdown.Send);
            await Task.Delay(CloseTimeout, gone.Token);
        }
        catch (Exception e) when (e is SocketException or OperationCanceledException or ObjectDisposedException or TimeoutException)
        {
            // The client was faster, or never listened.
        }
        Cut();
    }
}
