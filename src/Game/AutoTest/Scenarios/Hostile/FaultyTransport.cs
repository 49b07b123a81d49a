using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>
/// A connection to the server that can go dead while it still seems connected. From then on the client receives only the messages
/// that the test feeds to it.
/// </summary>
internal sealed class FaultyTransport(ITransport real) : ITransport
{
    private readonly MemoryStream fed = new();
    private int heard; // bytes of what was fed
    private bool dead;
    private double quietUntil; // on the real clock

    /// <summary>The line that was opened last: in the world, the one to the agent server.</summary>
    public static FaultyTransport Newest { get; private set; } = null!;

    public TransportState State => dead ? TransportState.Connected : real.State;

    public string? CloseReason => real.CloseReason;

    /// <summary>Messages that the client has sent into the dead line.</summary>
    public int Lost { get; private set; }

    /// <summary>The client has read all that was fed.</summary>
    public bool Drained => heard == fed.Length;

    /// <summary>Every connection from now on runs over such a line.</summary>
    public static void Install()
    {
        var create = TransportFactory.Create;
        TransportFactory.Create = () => Newest = new FaultyTransport(create());
    }

    /// <summary>Closes the real connection; the client doesn't notice.</summary>
    public void GoDead()
    {
        real.Close();
        dead = true;
    }

    /// <summary>Holds back all messages from the server for some seconds.</summary>
    public void Delay(float seconds) => quietUntil = Clock.Real + seconds;

    public void Feed(byte[] message)
    {
        if (Drained) fed.SetLength(heard = 0);
        fed.Write(Framing.Wrap(message, message.Length));
    }

    public void Connect(string host, int port) => real.Connect(host, port);

    public void Send(byte[] data, int offset, int count)
    {
        if (dead) Lost++;
        else real.Send(data, offset, count);
    }

    public int Receive(byte[] buffer, int offset, int count)
    {
        if (Clock.Real < quietUntil) return 0;
        if (!dead) return real.Receive(buffer, offset, count);
        count = Math.Min(count, (int)fed.Length - heard);
        Array.Copy(fed.GetBuffer(), heard, buffer, offset, count);
        heard += count;
        return count;
    }

    public void Poll() => real.Poll();

    public void Close()
    {
        dead = false;
        real.Close();
    }

    public void Dispose() => Close();
}
