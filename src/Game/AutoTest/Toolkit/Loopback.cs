namespace VQ.Game.AutoTests;

/// <summary>Tells whether a start-up option points at this machine. What a test makes must never reach a real service.</summary>
internal static class Loopback
{
    /// <summary>"-vqserver" names a host of this machine, with or without a port.</summary>
    public static bool Server => Boot.ArgValue("-vqserver") is { } address && IsLocal($"tcp://{address}");

    public static bool ReportReceiver => IsLocal(Boot.ArgValue("-vqreporturl"));

    private static bool IsLocal(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var url) && url is { IsFile: false, IsLoopback: true };
}
