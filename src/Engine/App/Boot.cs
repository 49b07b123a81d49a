using System.Collections;

namespace VQ.Engine;

/// <summary>What every layer needs of the running application: the root node and the start-up options.</summary>
public static class Boot
{
    private static Host? host;

    /// <summary>The persistent object; null before the application has started.</summary>
    public static Node? Root { get; set; }

    public static string? ArgValue(string name) => StartOptions.Value(name);

    public static bool HasArg(string name) => StartOptions.Has(name);

    /// <summary>Runs a routine for as long as the application runs, for code that has no component to run it.</summary>
    public static void Run(IEnumerator routine)
    {
        if (host is not { Alive: true, Node.Alive: true }) host = new Node("Routines", Root).Add<Host>();
        host.Start(routine);
    }

    private sealed class Host : Component;
}
