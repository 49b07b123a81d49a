using VQ.Net;

namespace VQ.LocalServer;

/// <summary>What a test can make go wrong.</summary>
public sealed class Faults
{
    private (LoginError, long)? refusal;

    /// <summary>The server goes on, but its clients hear nothing from it.</summary>
    public bool Silent { get; set; }

    /// <param name="parameter">Sent with the code; some codes have a use for it.</param>
    public void RefuseNextLogin(LoginError why, long parameter = 0) => refusal = (why, parameter);

    internal (LoginError Why, long Parameter)? TakeRefusal()
    {
        var taken = refusal;
        refusal = null;
        return taken;
    }
}
