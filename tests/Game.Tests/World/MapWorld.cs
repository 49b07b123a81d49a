using System.Security.Cryptography;
using System.Text.Json;
using VQ.Engine.Tests;
using VQ.SampleContent;

namespace VQ.Game.Tests.World;

/// <summary>A content folder with maps, and a scene to enter them in. VQ_PICTURES names a folder that keeps the pictures.</summary>
internal sealed class MapWorld : IDisposable
{
    private static double now;
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("vq-maps");
    private readonly Dictionary<string, byte[]> files = [];
    private readonly bool window;
    private readonly float stallSeconds = Content.StallSeconds;

    /// <param name="window">Also opens an invisible window, for pictures.</param>
    public MapWorld(bool window = false)
    {
        this.window = window;
        CleanSlate.Wipe();
        Clock.Source = () => now;
        Content.StallSeconds = float.PositiveInfinity; // this clock is far ahead of a download's real time
        Log.Written += Hear;
        if (!window) return;
        Environment.SetEnvironmentVariable("SDL_VIDEO_DRIVER", "offscreen");
        Window.Open("test", 960, 540);
    }

    public List<string> Warnings { get; } = [];

    public string Folder => folder.FullName;

    public static WorldScene Scene => WorldScene.I!;

    /// <summary>Puts a map into the content; the last one of a number counts.</summary>
    /// <param name="baked">Writes the textures in the graphics card's format, and all ground tiles into one file.</param>
    /// <param name="change">Gets the map's files before they are packed.</param>
    public MapWorld Add(int number, TestMap map, bool baked = false, Action<MapFolder>? change = null)
    {
        var folder = map.Folder(number, baked);
        change?.Invoke(folder);
        foreach (var (path, pack) in folder.Packs()) files[path] = pack;
        return this;
    }

    /// <summary>Any other file of the content.</summary>
    public MapWorld Add(string path, byte[] file)
    {
        files[path] = file;
        return this;
    }

    /// <summary>Writes the content and begins to enter a map.</summary>
    public MapWorld Enter(int number, Vector3 spawnCm = default)
    {
        Publish();
        WorldScene.Enter(number, spawnCm);
        return this;
    }

    /// <summary>Writes the content, for the client to find.</summary>
    public MapWorld Publish()
    {
        foreach (var (path, file) in files) Write(path, file);
        Write("db/mapchange.json", """{"data":[["","","","","9","","","4000","5000"]]}"""u8.ToArray());
        Write("content.json", JsonSerializer.SerializeToUtf8Bytes(new
        {
            format = "vq-content",
            formatVersion = 1,
            version = "1",
            files = files.Select(f =>
                new { path = f.Key, sha256 = Convert.ToHexStringLower(SHA256.HashData(f.Value)), size = f.Value.Length }),
        }));
        StartOptions.Arguments = ["-vqcontent", folder.FullName];
        Content.OnLoad();
        return this;
    }

    /// <summary>Frames until the map stands there with all its textures, or has failed.</summary>
    public WorldScene Settle()
    {
        Until(() => Scene.Error != null || Scene is { Loaded: true, Map.Settled: true });
        Frames(2);
        return Scene;
    }

    /// <summary>What there is in the scene and on the card: nodes, meshes, textures, materials, packs.</summary>
    public static (int, int, int, int, int) Count()
    {
        static int Nodes(Node node) => 1 + node.Children.Sum(Nodes);
        return (VQ.Engine.Scene.Roots.Sum(Nodes), Mesh.Loaded.Count, Texture.Loaded.Count, Material.Count, Content.MountedPacks);
    }

    public void Until(Func<bool> reached)
    {
        var deadline = Environment.TickCount64 + 30_000;
        while (!reached())
        {
            if (Environment.TickCount64 > deadline) throw new TimeoutException($"{Scene.OverlayText()}\n{string.Join('\n', Warnings)}");
            Frames(1);
            Thread.Sleep(1);
        }
    }

    /// <summary>Each frame takes 20 ms, however long it takes.</summary>
    public static void Frames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            now += 0.02;
            GameLoop.Frame();
        }
    }

    public Picture Shoot([System.Runtime.CompilerServices.CallerMemberName] string name = "")
    {
        Frames(1);
        var picture = ScreenShot.Take();
        KeptPictures.Save(picture, name);
        return picture;
    }

    public void Dispose()
    {
        Log.Written -= Hear;
        Content.StallSeconds = stallSeconds;
        VQ.Engine.Scene.Clear();
        Db.Clear();
        Content.OnLoad();
        Files.Backend = null;
        if (window) Window.Close();
        folder.Delete(recursive: true);
    }

    private void Write(string path, byte[] file)
    {
        var full = Path.Combine(folder.FullName, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllBytes(full, file);
        files.TryAdd(path, file);
    }

    private void Hear(LogLevel level, string text)
    {
        if (level != LogLevel.Info) Warnings.Add(text);
    }
}
