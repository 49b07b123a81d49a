using System.Collections.Concurrent;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Faults that a test can switch on.</summary>
public sealed class Faults
{
    private readonly ConcurrentQueue<(LoginError, long)> refusals = new(); // a test fills it from its own thread

    /// <summary>The server goes on, but its clients hear nothing from it.</summary>
    public bool Silent { get; set; }

    /// <summary>The requests in this category are lost.</summary>
    public int? IgnoredCategory { get; set; }

    /// <summary>Each call refuses one more login, or one demand to end another login.</summary>
    /// <param name="parameter">Sent with the code; some codes have a use for it.</param>
    public void RefuseNextLogin(LoginError why, long parameter = 0) => refusals.Enqueue((why, parameter));

    internal (LoginError Why, long Parameter)? TakeRefusal() => refusals.TryDequeue(out var refusal) ? refusal : null;
}
