/*
 * Starts a login server and a web server in this process, tells the client where they are through
 * two net.json files, and plays it five times under different conditions. Play judges each run by
 * the client's log and throws when an expected line never comes, which ends the program before it
 * can return 0. The runs build on each other, because the content and the folder of "player" keep
 * what earlier ones left, so their order matters.
 */
#:project ../tools/LocalServer/LocalServer.csproj
#:project ../tools/SampleContent/SampleContent.csproj
#:property PublishAot=false

// Plays the published package against an operator's content on a web server and a login server that the content names.
// Arguments: the program, a folder with the sample world, and a folder to work in.

using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using VQ.Engine;
using VQ.LocalServer;
using VQ.SampleContent;

const int Map = 19;

var (program, world, work) = (args[0], args[1], args[2]);
var packaged = Path.Combine(Path.GetDirectoryName(program)!, "packaged");
var content = Path.Combine(world, "content");
AppFolders.Packaged = Path.Combine(world, "packaged");

// Port 0 lets the system choose a free port, so the server has to run before its LoginPort can go
// into the content's net.json.
await using var game = LocalGameServer.Start(new() { Port = 0, GatewayPort = 0, DataFolder = Path.Combine(work, "accounts"), TestRuns = true });
using var web = new ContentServer(content);
Write(Path.Combine(packaged, "data", "net.json"), $$"""{"content": "{{web.Address}}"}""");
Write(Path.Combine(content, "net.json"), $$"""{"servers": [{"name": "Jade Gate", "host": "127.0.0.1", "port": {{game.LoginPort}}}]}""");
ContentList.Renew(content, "2");

Play("a patch while the client plays", "player", "ready, manifest 2", "[VQAUTO] RESULT OK", () =>
{
    // Runs only after the client has reported manifest 2, so the map changes under a running
    // client.
    File.AppendAllText(Path.Combine(content, "maps", $"{Map}", "map.pack"), "changed");
    ContentList.Renew(content, "3");
}, "-vqauto", "mapdl", "-vqmap", $"{Map}", "-vqupdatedcontent");

// The next update lists 200,000 characters' files more, and its index file comes late.
var index = Path.Combine(content, "index", "chars.json");
var characters = JsonNode.Parse(File.ReadAllBytes(index))!;
var files = characters["files"]!.AsArray();
for (var i = 0; i < 200_000; i++) files.Add(new JsonArray($"chars/tex.png/{i}.png", 1, new string('0', 64)));
Write(index, characters.ToJsonString());
var manifest = JsonNode.Parse(File.ReadAllBytes(Path.Combine(content, "content.json")))!;
var entry = manifest["indexes"]!.AsArray().First(entry => (string)entry!["path"]! == "index/chars.json")!;
// Size and hash describe the bytes on disk, so they are taken after the index is written.
entry["size"] = new FileInfo(index).Length;
entry["sha256"] = Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(index)));
manifest["version"] = "4";
Write(Path.Combine(content, "content.json"), manifest.ToJsonString());
web.Fail("index/chars.json", ContentFault.Missing);
Play("a half-uploaded patch", "player", "manifest 4 doesn't count yet: index/chars.json", "flow notice: เกมกำลังอัปเดต");
Play("the same for a new player", "late", "index index/chars.json is not available", "flow: login screen");
web.Fail("index/chars.json", ContentFault.None);
Play("200,000 files", "player", "ready, manifest 4 (200", "flow: login screen");

var deployment = Path.Combine(packaged, "data", "deployment.json");
var values = JsonNode.Parse(File.ReadAllBytes(deployment))!;
// As long as the right key, so its length alone can't give it away. The file isn't put back
// afterwards, so this run has to be the last.
values["contentKey"] = new string('7', ((string)values["contentKey"]!).Length);
Write(deployment, values.ToJsonString());
Play("a wrong key", "player", "contentKey", "flow message: ไม่สามารถโหลดข้อมูลเกมได้");
return 0;

// Starts the client, waits for two lines of its log, and ends it. Between them something may happen.
void Play(string what, string player, string first, string then, Action? between = null, params string[] options)
{
    var clock = Stopwatch.StartNew();
    var data = Directory.CreateDirectory(Path.Combine(work, player)).FullName;
    // Some of the awaited lines are Thai, so the log must be read as UTF-8 whatever the system's
    // own encoding.
    var start = new ProcessStartInfo(program, options) { RedirectStandardError = true, StandardErrorEncoding = Encoding.UTF8 };
    start.Environment["VQ_DATA"] = data;
    using var client = Process.Start(start)!;
    // Killing the client closes its log, so ReadLine returns null and Await throws with all that
    // was said; otherwise a silent client would block the run forever.
    using var limit = new Timer(_ => client.Kill(), null, TimeSpan.FromMinutes(2), Timeout.InfiniteTimeSpan);
    var said = new StringBuilder();
    try
    {
        Await(first);
        between?.Invoke();
        Await(then);
        Console.WriteLine($"{what}: as it should be, after {clock.Elapsed.TotalSeconds:0} s");
    }
    finally
    {
        if (!client.HasExited) client.Kill();
        client.WaitForExit();
    }

    void Await(string text)
    {
        // The second text may already stand among the lines read while waiting for the first; only
        // new lines would then never show it.
        if (said.ToString().Contains(text)) return;
        while (client.StandardError.ReadLine() is { } line)
        {
            said.AppendLine(line);
            if (line.Contains(text)) return;
        }
        throw new InvalidDataException($"{what}: the client never said \"{text}\", but:\n{said}");
    }
}

static void Write(string file, string text) => File.WriteAllText(file, text);
