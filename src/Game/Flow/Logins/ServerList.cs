using System.Globalization;

namespace VQ.Game.Flow;

/// <summary>The login servers that "net.json" offers.</summary>
internal sealed class ServerList
{
    private const int DefaultPort = 14401;

    private int read; // entries so far, kept or not

    public List<ServerEntry> Servers { get; } = [];

    /// <summary>
    /// The content's web host through which the servers can be reached as well; empty for none. Only the packaged list can name it.
    /// </summary>
    public string Gateway { get; private set; } = "";

    /// <param name="json">Null when the file is missing.</param>
    public static ServerList Read(string? json)
    {
        var list = new ServerList();
        if (json == null)
        {
            Log.Warn("[VQ] net.json not found");
            return list;
        }
        try
        {
            var root = MiniJson.Parse(json);
            list.Gateway = MiniJson.Str(MiniJson.Get(root, "gateway"), "")!;
            foreach (var entry in MiniJson.Arr(MiniJson.Get(root, "servers")) ?? []) list.Add(entry);
        }
        catch (FormatException e)
        {
            Log.Warn($"[VQ] net.json: {e.Message}");
        }
        return list;
    }

    /// <summary>A server written as "host:port"; null for anything else.</summary>
    public static ServerEntry? FromOption(string? option)
    {
        var colon = option?.LastIndexOf(':') ?? -1;
        if (colon <= 0) return null;
        var numbered = int.TryParse(option.AsSpan(colon + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var port);
        return numbered && IsPort(port) ? new ServerEntry { Name = option!, Host = option![..colon], Port = port } : null;
    }

    private void Add(object? entry)
    {
        read++;
        var server = new ServerEntry
        {
            Name = MiniJson.Str(MiniJson.Get(entry, "name"), $"server {read}")!,
            Host = MiniJson.Str(MiniJson.Get(entry, "host"), "127.0.0.1")!,
            Port = MiniJson.Int(MiniJson.Get(entry, "port"), DefaultPort),
        };
        if (IsPort(server.Port) && server.Host.Length > 0) Servers.Add(server);
    }

    private static bool IsPort(int port) => port is >= 1 and <= ushort.MaxValue;
}
