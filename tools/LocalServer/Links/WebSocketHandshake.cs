using System.Security.Cryptography;
using System.Text;

namespace VQ.LocalServer;

/// <summary>
/// The HTTP request that opens a WebSocket: "GET /tcp?to=PORT", from a client of this gateway and no web page. A plain "GET /"
/// is answered with the server's name, so that a second server knows who has its port.
/// </summary>
public static class WebSocketHandshake
{
    public const string ServerName = "Vorquel Dorez local server", NameInWindow = ServerName + " in a window";

    private const string Path = "/tcp?to=";
    private const int MaxHead = 8192;

    /// <summary>The port that the client asked for; null when it was refused, with the reason as an HTTP status.</summary>
    public static async Task<int?> Accept(Stream stream, string name, int ownPort, int[] targets, CancellationToken stop)
    {
        var lines = (await ReadHead(stream, stop)).Split("\r\n");
        var fields = lines.Skip(1).Select(line => line.Split(':', 2)).Where(f => f.Length == 2)
            .ToLookup(f => f[0], f => f[1].Trim(), StringComparer.OrdinalIgnoreCase);
        string Field(string name) => fields[name].FirstOrDefault("");
        if (lines[0] == "GET / HTTP/1.1")
        {
            var named = $"HTTP/1.1 200 OK\r\nContent-Length: {name.Length}\r\nConnection: close\r\n\r\n{name}";
            await stream.WriteAsync(Encoding.ASCII.GetBytes(named), stop);
            return null;
        }

        var port = 0;
        var refusal =
            lines[0].Split(' ') is not ["GET", var target, "HTTP/1.1"] ? "400 Bad Request"
            : !target.StartsWith(Path) || !int.TryParse(target[Path.Length..], out port) || !targets.Contains(port) ? "404 Not Found"
            // A browser names the page that opens the socket; the client names the gateway itself.
            : Field("Origin") != $"http://127.0.0.1:{ownPort}" && Field("Origin") != $"http://localhost:{ownPort}" ? "403 Forbidden"
            : !Field("Upgrade").Equals("websocket", StringComparison.OrdinalIgnoreCase)
                || Field("Sec-WebSocket-Key") == "" ? "426 Upgrade Required"
            : null;

        var answer = refusal != null
            ? $"HTTP/1.1 {refusal}\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"
            : "HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n"
                + $"Sec-WebSocket-Accept: {AcceptKey(Field("Sec-WebSocket-Key"))}\r\n\r\n";
        if (refusal != null) ClientLog.Warn($"[server] the gateway refused a client: {refusal}");
        await stream.WriteAsync(Encoding.ASCII.GetBytes(answer), stop);
        return refusal == null ? port : null;
    }

    private static async Task<string> ReadHead(Stream stream, CancellationToken stop)
    {
        var head = new byte[MaxHead];
        var length = 0;
        while (!head.AsSpan(0, length).EndsWith("\r\n\r\n"u8))
        {
            var read = length < head.Length ? await stream.ReadAsync(head.AsMemory(length), stop) : 0;
            if (read == 0) throw new IOException("it sent no complete request");
            length += read;
        }
        return Encoding.ASCII.GetString(head, 0, length);
    }

    // The fixed text is the WebSocket standard's own.
    private static string AcceptKey(string key) =>
        Convert.ToBase64String(SHA1.HashData(Encoding.ASCII.GetBytes(key + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11")));
}
