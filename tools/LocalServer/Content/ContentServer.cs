using System.Collections.Concurrent;
using System.Text;

namespace VQ.LocalServer;

/// <summary>
/// Serves content folders to this machine, as a plain web server would, with faults that can be switched on. Each file
/// comes from the first folder that has it.
/// </summary>
public sealed class ContentServer : IDisposable
{
    private readonly string[] folders;
    private readonly LoopbackWeb web;
    private readonly Dictionary<string, (ContentFault Fault, int Times)> faults = [];

    public ContentServer(params string[] folders)
    {
        this.folders = Array.ConvertAll(folders, folder => Path.GetFullPath(folder + Path.DirectorySeparatorChar));
        web = new(Answer);
    }

    public string Address => web.Address;

    /// <summary>Paths in the order of their requests, without the query.</summary>
    public ConcurrentQueue<string> Asked { get; } = [];

    /// <summary>Answers a path wrongly from now on, or some times only. The empty path stands for every other file.</summary>
    public void Fail(string path, ContentFault fault, int times = int.MaxValue)
    {
        lock (faults) faults[path] = (fault, times);
    }

    public void Dispose() => web.Dispose();

    private Task Answer(LoopbackWeb.Request request)
    {
        Asked.Enqueue(request.Path);
        return request is { Method: "POST", Path: PhraseBook.Path }
            ? request.Answer("200 OK", PhraseBook.Answer(request.Body))
            : Send(request, FaultOf(request.Path));
    }

    private ContentFault FaultOf(string path)
    {
        lock (faults)
        {
            if (!faults.TryGetValue(path, out var entry)) return faults.GetValueOrDefault("").Fault;
            if (entry.Times == 1) faults.Remove(path);
            else faults[path] = entry with { Times = entry.Times - 1 };
            return entry.Fault;
        }
    }

    private async Task Send(LoopbackWeb.Request request, ContentFault fault)
    {
        if (fault == ContentFault.Gone) return;
        var file = fault is ContentFault.Missing or ContentFault.EndlessRefusal ? null : Find(request.Path);
        var status = fault == ContentFault.Forbidden ? "403 Forbidden" : file == null ? "404 Not Found" : "200 OK";
        var body = status == "200 OK" ? await File.ReadAllBytesAsync(file!, request.Stopped) : Encoding.UTF8.GetBytes(new string('x', 500));
        if (fault == ContentFault.WrongBytes) body[^1] ^= 1;

        var endless = fault is ContentFault.Endless or ContentFault.EndlessRefusal;
        var length = endless ? "" : $"Content-Length: {body.Length}\r\n";
        await request.Write(Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\n{length}Connection: close\r\n\r\n"));
        var whole = fault is not (ContentFault.Cut or ContentFault.Slow);
        await request.Write(body.AsMemory(0, whole ? body.Length : body.Length / 2));
        while (endless) await request.Write(new byte[1 << 16]);
        if (fault == ContentFault.Slow) await Task.Delay(Timeout.Infinite, request.Stopped);
    }

    private string? Find(string path)
    {
        foreach (var folder in folders)
        {
            var file = Path.GetFullPath(Path.Combine(folder, path));
            if (file.StartsWith(folder, StringComparison.Ordinal) && File.Exists(file)) return file;
        }
        return null;
    }
}
