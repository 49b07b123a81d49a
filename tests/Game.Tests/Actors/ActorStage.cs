/*
 * Gives the actor tests an empty scene, a clock they move by hand, and files from memory. As the
 * IMapIO of ActorIO it answers reads as coroutines, which advance only when Frames runs the game
 * loop. The clock, scene, caches and IO are shared by the whole process, so stages must not
 * overlap, and each one has to be disposed before the next is made.
 */
using System.Collections;
using SkiaSharp;
using VQ.Engine.Tests;

namespace VQ.Game.Tests.Actors;

/// <summary>An empty scene with the actors' files in memory. VQ_PICTURES names a folder that keeps the pictures.</summary>
internal sealed class ActorStage : IMapIO, IDisposable
{
    public const string Figure = "chars/mon/1/puppet.vqcm";

    /// <summary>
    /// Static, so that time goes on from one stage to the next and never jumps back.
    /// </summary>
    private static double now;      // 20 ms a frame
    private readonly List<PackageAsset> loaded = [];
    private readonly bool window;

    /// <param name="window">Also opens an invisible window, for pictures.</param>
    public ActorStage(bool window = false)
    {
        this.window = window;
        CleanSlate.Wipe();
        Clock.Source = () => now;
        Clock.Tick();
        Log.Written += Hear;
        ActorIO.IO = this;
        ActorLabels.Enabled = true;
        ActorBase.HidePlaceholderWhileLoading = false;
        Files[Figure] = Puppet.File().Write();
        if (window)
        {
            Environment.SetEnvironmentVariable("SDL_VIDEO_DRIVER", "offscreen");
            Window.Open("test", 480, 480);
        }
        Camera = new Node("camera").Add<Camera>();
        Camera.IsMain = true;
        Camera.Clear = CameraClear.Color;
        Camera.Background = new Color(0.16f, 0.2f, 0.33f);
        Camera.FieldOfView = 40;
    }

    public Dictionary<string, byte[]> Files { get; } = [];

    /// <summary>
    /// Requests per path, counted when a read begins, whether or not the file exists; textures
    /// count too.
    /// </summary>
    public Dictionary<string, int> Reads { get; } = [];

    public List<string> Warnings { get; } = [];

    public Camera Camera { get; }

    /// <summary>Whether requested files arrive; false holds them back.</summary>
    public bool Answers { get; set; } = true;

    public static void Frames(int count = 1)
    {
        for (var i = 0; i < count; i++)
        {
            now += 0.02;
            GameLoop.Frame();
        }
    }

    /// <summary>
    /// Tests the condition before each frame, so no time passes if it already holds. It gives up
    /// after some 5000 frames, about 100 s of game time, not of real time.
    /// </summary>
    public static void Until(Func<bool> reached)
    {
        for (var frames = 0; !reached(); frames++)
        {
            if (frames > 5000) throw new TimeoutException();
            Frames();
        }
    }

    /// <summary>
    /// Waits on its own flag because a failed load also calls back, with null. The caller gets one
    /// reference; the package is noted so that Dispose can release what the test leaves over.
    /// </summary>
    public PackageAsset? Load(string rel = Figure)
    {
        PackageAsset? asset = null;
        var done = false;
        ActorSystem.Run(ActorAssets.Load(rel, a => (asset, done) = (a, true)));
        Until(() => done);
        if (asset != null) loaded.Add(asset);
        return asset;
    }

    /// <summary>
    /// The model takes over the reference from Load, so destroying its node is enough to give it
    /// back.
    /// </summary>
    public ActorModel Model(Vector3 place = default, float yaw = 0)
    {
        var model = ActorModel.Create(null, "puppet", Load()!);
        model.Node.Place(place, Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(yaw)));
        return model;
    }

    /// <summary>What the camera sees from a place that looks at another.</summary>
    public Picture Shoot(Vector3 from, Vector3 at, string name)
    {
        var way = Vector3.Normalize(at - from);
        // Yaw 0 looks along +z: from z = -3 to the origin gives 0, from x = -3 gives 90 degrees.
        // The pitch is negated because a positive turn about x tips +z downwards.
        Camera.Node.Place(from, Quaternion.CreateFromYawPitchRoll(MathF.Atan2(way.X, way.Z), -MathF.Asin(way.Y), 0));
        Frames(3);
        var picture = ScreenShot.Take();
        KeptPictures.Save(picture, name);
        return picture;
    }

    public IEnumerator ReadBytes(string rel, Action<byte[]?> done)
    {
        Reads[rel] = Reads.GetValueOrDefault(rel) + 1;
        // At least one frame passes even when files arrive freely, so callers never get their
        // answer within the request itself.
        do yield return null;
        while (!Answers);
        // A path that isn't in Files yields null, which stands for a missing file.
        done(Files.GetValueOrDefault(rel));
    }

    /// <summary>
    /// Takes one frame and doesn't wait for Answers. Apart from the two named textures, the file's
    /// name says its colour.
    /// </summary>
    public IEnumerator LoadTexture(string rel, bool readable, Action<Texture2D?> done)
    {
        Reads[rel] = Reads.GetValueOrDefault(rel) + 1;
        yield return null;
        done(rel switch
        {
            "chars/tex/skin.png" => Letter(new SKColor(228, 196, 160)),
            "chars/tex/sleeve.png" => Letter(new SKColor(90, 130, 210)),
            _ => Plain(Path.GetFileNameWithoutExtension(rel)),
        });
    }

    public void Dispose()
    {
        // The log's event outlives the stage and would go on calling it.
        Log.Written -= Hear;
        Scene.Clear();
        // A package loaded several times is listed as often; the first entry brings its count to 0
        // and the others find nothing to do. This follows the clearing of the scene, whose models
        // hold references of their own.
        foreach (var asset in loaded)
            while (asset.Refs > 0) ActorAssets.Release(asset);
        ActorTextures.Reset();
        ActorAssets.Clear();
        ActorIO.IO = null;
        if (window) Window.Close();
    }

    /// <summary>A colour, named by six hexadecimal digits.</summary>
    private static Texture2D? Plain(string name) =>
        name.Length == 6 && int.TryParse(name, System.Globalization.NumberStyles.HexNumber, null, out var color)
            ? new Texture2D(new Picture(1, 1, [(byte)(color >> 16), (byte)(color >> 8), (byte)color, 255]))
            : null;

    /// <summary>An F, which shows every way of turning or mirroring it.</summary>
    private static Texture2D Letter(SKColor ground)
    {
        using var bitmap = new SKBitmap(64, 64);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(ground);
        using var ink = new SKPaint { Color = new SKColor(90, 40, 30) };
        canvas.DrawRect(18, 10, 9, 44, ink);
        canvas.DrawRect(18, 10, 28, 9, ink);
        canvas.DrawRect(18, 28, 20, 9, ink);
        return new Texture2D(Picture.Decode(bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray())!, mips: true);
    }

    private void Hear(LogLevel level, string text)
    {
        if (level != LogLevel.Info) Warnings.Add(text);
    }
}
