using System.Text;
using System.Text.Json;
using VQ.Engine;

namespace VQ.LocalServer;

/// <summary>
/// Receives bug reports from players on this machine and saves each in a folder, with its picture. Requests from web pages are
/// refused, and the number of reports is limited.
/// </summary>
public sealed class ReportServer : IDisposable
{
    private const string ServicePath = "api/bug-reports";
    private const int MostReports = 100, MostClients = 8;

    private readonly string folder;
    private readonly LoopbackWeb web;
    private int kept;

    public ReportServer(string folder)
    {
        this.folder = folder;
        web = new(request => request.Answer("201 Created",
            request is { Method: "POST", Path: ServicePath, FromWebPage: false } ? Keep(request.Body) : null), MostClients);
    }

    public string Address => web.Address + ServicePath;

    /// <summary>The file that came with the last report; null for none.</summary>
    public byte[]? LastPicture { get; private set; }

    public void Dispose() => web.Dispose();

    /// <returns>The receipt; null for what is no report.</returns>
    private byte[]? Keep(byte[] json)
    {
        if (Read(json) is not { Message.Length: > 0 } report || Interlocked.Increment(ref kept) > MostReports) return null;
        var id = Guid.NewGuid();
        var file = Path.Combine(folder, $"{id}");
        var text = $"{report.Hero} on map {report.Map}\n\n{report.Message}\n";
        AtomicFile.Write(file + ".txt", Encoding.UTF8.GetBytes(text), ownerOnly: true);
        if (report.Image is [_, ..]) AtomicFile.Write(file + ".jpg", report.Image, ownerOnly: true);
        LastPicture = report.Image;
        return JsonSerializer.SerializeToUtf8Bytes(new { id });
    }

    private static Report? Read(byte[] json)
    {
        try
        {
            return JsonSerializer.Deserialize<Report>(json, JsonSerializerOptions.Web);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private sealed record Report(string? Message, string? Hero, byte[]? Image, int Map);
}
