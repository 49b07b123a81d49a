using System.Text.Json;

namespace VQ.SampleContent;

/// <summary>Where a client finds its login servers and its content.</summary>
public sealed class ServerList : IMaker
{
    private const int LoginPort = 14401;

    public IEnumerable<Job> Jobs(SampleFiles files) =>
        [new("the server list", () => files.AddBaseContent("net.json", JsonSerializer.SerializeToUtf8Bytes(new
        {
            servers = new[]
            {
                new { name = "Nanju", host = "127.0.0.1", port = LoginPort },
                new { name = "Nanju 2", host = "127.0.0.1", port = LoginPort },
            },
            // Beside the packaged folder, so that the two may be moved together.
            content = "content",
            contentWeb = "content",
        })))];
}
