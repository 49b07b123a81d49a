namespace VQ.Net.Tests;

/// <summary>Tests whose connections end in memory, on a clock that the test moves.</summary>
public abstract class LinkTest : IDisposable
{
    private protected MemoryTransport Server = new();    // the end of the latest connection
    private protected long Now = 1000;
    private protected readonly List<string> Log = [];

    protected LinkTest()
    {
        TransportFactory.Create = () => Server = new();
        NetClock.Now = () => Now;
        NetLog.Sink = Log.Add;
    }

    public virtual void Dispose()
    {
        TransportFactory.Create = TransportFactory.DefaultCreate;
        NetClock.Now = NetClock.DefaultNow;
        NetLog.Sink = Console.Error.WriteLine;
    }
}
