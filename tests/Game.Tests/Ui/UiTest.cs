using VQ.Engine.Tests;

namespace VQ.Game.Tests;

/// <summary>Windows in a clean scene, with a simulated mouse.</summary>
public abstract class UiTest : SceneTest
{
    private static readonly List<string> packaged = [];

    protected UiTest() => Boot.Root = new Node("VQ");

    public override void Dispose()
    {
        Boot.Root = null;
        base.Dispose();
        foreach (var path in packaged)
        {
            if (path.EndsWith(".png", StringComparison.Ordinal)) Resources.Texture(path[..^4])?.Dispose();
            File.Delete(Path.Combine(AppFolders.PackagedResources, path));
        }
        packaged.Clear();
        EmojiSet.Reset();
        LegacyLayout.Reset();
        Skin.Reset();
    }

    /// <summary>Adds a file to the application's own resources until the test ends.</summary>
    internal static void Package(string path, byte[] file)
    {
        var place = Path.Combine(AppFolders.PackagedResources, path);
        Directory.CreateDirectory(Path.GetDirectoryName(place)!);
        File.WriteAllBytes(place, file);
        packaged.Add(path);
    }

    /// <summary>The first node of a name from here down, which is how players' tests find a button.</summary>
    protected static RectNode Named(Node from, string name) =>
        Search(from, name) ?? throw new ArgumentException($"there is no \"{name}\" below \"{from.Path}\"");

    protected static bool Has(Node from, string name) => Search(from, name) != null;

    protected void Point(Node at)
    {
        Frames();       // only what has been drawn can be hit, and a new question ignores clicks at first
        while (UiEvents.HitTest(((RectNode)at).ScreenRect.Center)?.Get<ClickGuard>() != null) Frames();
        Input.FeedMouse(((RectNode)at).ScreenRect.Center);
        Frames();
    }

    protected void Press(Node at, int button = 0)
    {
        Point(at);
        Input.FeedButton(button, true);
        Frames();
    }

    protected void Release(int button = 0)
    {
        Input.FeedButton(button, false);
        Frames();
    }

    protected void Click(Node at, int button = 0)
    {
        Press(at, button);
        Release(button);
    }

    protected void Tap(Key key)
    {
        Input.FeedKey(key, true);
        Frames();
        Input.FeedKey(key, false);
        Frames();
    }

    protected void Resize(int width, int height)
    {
        (Screen.Width, Screen.Height) = (width, height);
        Frames(2);
    }

    private static RectNode? Search(Node from, string name)
    {
        foreach (var child in from.Children)
            if (child.Alive && (child.Name == name ? child as RectNode : Search(child, name)) is { } found) return found;
        return null;
    }
}
