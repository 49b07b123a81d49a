using System.Collections;

namespace VQ.UiKit;

/// <summary>
/// The interface's pictures by name. Some are packaged; the others come with the content, in the background, when one of
/// them is first asked for: <see cref="Version"/> then grows, and windows are rebuilt.
/// </summary>
public static partial class Skin
{
    /// <summary>Pixels of a skin picture for one unit.</summary>
    public const float PixelsPerUnit = 1.5f;
    private const float DefaultPageWidth = 1280;

    private static bool loaded;
    private static bool treeAsked;

    /// <summary>How many content atlases have finished loading, successfully or not.</summary>
    public static int Version { get; private set; }

    /// <summary>An atlas is being loaded; afterwards HUD and windows are rebuilt.</summary>
    public static bool Loading => atlases.Values.Any(static atlas => atlas.State == Progress.Loading);

    /// <summary>How large the ornaments of frames are drawn.</summary>
    public static float OrnamentScale { get; set; } = 0.5f;

    /// <summary>Where the front screens' character stands on the background, from its upper left corner.</summary>
    public static Vector2 StageFeet { get; private set; } = new(0.5f, 0.757f);

    /// <summary>That character's height, as a share of the background's.</summary>
    public static float StageHeight { get; private set; } = 0.43f;

    public static int ContentAtlasesLoaded { get; private set; }

    public static long ContentBytes { get; private set; }

    public static bool TreeJsonUsed { get; private set; }

    public static bool Ready
    {
        get
        {
            Load();
            return entries.Count > 0;
        }
    }

    public static Texture2D? Background => Resources.Texture("UiSkin/bg");

    public static Texture2D? Logo => Resources.Texture("UiSkin/logo");

    /// <summary>A sprite by its name; null while its atlas isn't there.</summary>
    public static Sprite? Get(string? name)
    {
        Load();
        if (name == null) return null;
        if (!entries.TryGetValue(name, out var entry))
        {
            if (entries.Count > 0) Log.Missing("sprite", name);
            return null;
        }
        if (entry.Sprite != null) return entry.Sprite;
        if (!atlases.TryGetValue(entry.Atlas, out var atlas)) return null;
        if (atlas.State == Progress.Idle) Begin(atlas);
        if (atlas is not { State: Progress.Ready, Tex: { } picture } || picture.Width != atlas.W || picture.Height != atlas.H) return null;
        var area = new Rect(entry.X, picture.Height - entry.Y - entry.H, entry.W, entry.H);
        return entry.Sprite = new Sprite(picture, area, new Vector2(0.5f), PixelsPerUnit * 100, entry.Border) { Name = name };
    }

    public static bool Has(string? name) => Known(name) && Get(name) != null;

    /// <summary>Whether the document names the sprite; loads nothing.</summary>
    public static bool Known(string? name)
    {
        Load();
        return name != null && entries.ContainsKey(name);
    }

    /// <summary>Natural size in units, (0, 0) for an unknown sprite. Needs no atlas.</summary>
    public static Vector2 Size(string? name) =>
        Known(name) ? new Vector2(entries[name!].W, entries[name!].H) / PixelsPerUnit : Vector2.Zero;

    /// <summary>Where a sprite stood on its page.</summary>
    public static bool Place(string? name, out Rect place, out float pageWidth)
    {
        var placed = Known(name) && entries[name!].Placed;
        (place, pageWidth) = placed ? (entries[name!].Units, entries[name!].PageW) : (default, DefaultPageWidth);
        return placed;
    }

    /// <summary>A named place of a page: "page/slot".</summary>
    public static bool PlaceOf(string key, out Rect place, out float pageWidth)
    {
        Load();
        var found = slots.TryGetValue(key, out var slot);
        (place, pageWidth) = found ? (slot.Units, slot.PageW) : (default, DefaultPageWidth);
        return found;
    }

    /// <summary>Named numbers of a page: "page/group/member".</summary>
    public static float[]? Numbers(string? key)
    {
        Load();
        return key == null ? null : numbers.GetValueOrDefault(key);
    }

    public static void Preload(string atlas)
    {
        Load();
        if (atlases.TryGetValue(atlas, out var known) && known.State == Progress.Idle) Begin(known);
    }

    /// <summary>0 idle, 1 loading, 2 ready, 3 missing.</summary>
    public static int AtlasState(string atlas)
    {
        Load();
        return (int)(atlases.TryGetValue(atlas, out var known) ? known.State : Progress.Missing);
    }

    /// <summary>Unloads a content atlas; the next lookup loads it again.</summary>
    public static void Release(string name)
    {
        if (!atlases.TryGetValue(name, out var atlas) || atlas is not { Base: false, State: Progress.Ready, Tex: { } picture }) return;
        foreach (var entry in entries.Values)
            if (entry.Atlas == name) entry.Sprite = null;
        atlas.Tex = null;
        atlas.State = Progress.Idle;
        Boot.Run(Free(picture));
    }

    /// <summary>What is loaded, in one line.</summary>
    public static string Summary()
    {
        Load();
        var parts = atlases.Where(a => !a.Value.Base).Select(a => $", {a.Key} {Word(a.Value.State)}");
        return $"{entries.Count} sprites{string.Concat(parts)}";

        static string Word(Progress state) =>
            state switch { Progress.Ready => "ready", Progress.Missing => "MISSING", Progress.Loading => "loading", _ => "-" };
    }

    /// <summary>Reads the document again at the next use, for tests.</summary>
    internal static void Reset()
    {
        foreach (var atlas in atlases.Values)
            if (!atlas.Base) atlas.Tex?.Dispose();
        atlases.Clear();
        entries.Clear();
        slots.Clear();
        numbers.Clear();
        loaded = treeAsked = TreeJsonUsed = false;
    }

    private static void Load()
    {
        if (loaded) return;
        loaded = true;
        if (Resources.Text("UiSkin/skin") is not { } text)
        {
            Log.Warn("[VQ] skin: Resources/UiSkin/skin.json is missing (the sample content's generator makes it)");
            return;
        }
        try
        {
            Parse(text, contentOnly: false);
        }
        catch (FormatException e)
        {
            Log.Warn($"[VQ] skin: bad skin.json: {e.Message}");
            entries.Clear();
        }
    }

    private static void Begin(Atlas atlas)
    {
        if (!atlas.Base)
        {
            if (Content.Manifest == null) return;
            atlas.State = Progress.Loading;
            Boot.Run(LoadContent(atlas));
            return;
        }
        atlas.Tex = Resources.Texture("UiSkin/" + System.IO.Path.GetFileNameWithoutExtension(atlas.File), mips: false);
        atlas.State = atlas.Tex == null ? Progress.Missing : Progress.Ready;
        if (atlas.Tex == null) Log.Warn($"[VQ] skin: Resources/UiSkin/{atlas.File} is missing");
    }

    private static IEnumerator LoadContent(Atlas atlas)
    {
        var path = "ui/skin/" + atlas.File;
        if (!Content.Exists(path))
        {
            Log.Warn($"[VQ] skin: {path} is not in the content tree - the screens use the kit only");
            End(atlas, null);
            yield break;
        }
        var differs = atlas.Sha.Length > 0 && Content.Manifest?.Files.TryGetValue(path, out var listed) == true
            && listed.Sha.Length > 0 && !listed.Sha.Equals(atlas.Sha, StringComparison.OrdinalIgnoreCase);
        if (differs && !treeAsked)
        {
            treeAsked = true;
            byte[]? document = null;
            yield return Content.Read("ui/skin/skin.json", b => document = b);
            if (document != null) ReadTreeDocument(document);
        }

        byte[]? file = null;
        Texture2D? picture = null;
        for (var again = true; again;)
        {
            yield return Content.Read(path, b => file = b);
            // Large pictures take many frames' time to decode.
            var decoding = Task.Run(() => file == null ? null : Picture.Decode(file));
            while (!decoding.IsCompleted) yield return null;
            if (decoding.IsCompletedSuccessfully && decoding.Result != null) picture = new Texture2D(decoding.Result) { Name = path };
            again = false;
            if (picture == null) yield return Content.Recheck(path, yes => again = yes);
        }
        if (picture == null) Log.Warn($"[VQ] skin: {path} could not be loaded");
        else
        {
            ContentAtlasesLoaded++;
            ContentBytes += file!.Length;
            if (picture.Width != atlas.W || picture.Height != atlas.H)
                Log.Warn($"[VQ] skin: {path} is {picture.Width} x {picture.Height}, "
                    + $"skin.json of this build expects {atlas.W} x {atlas.H} - not used");
        }
        End(atlas, picture);
    }

    private static void ReadTreeDocument(byte[] document)
    {
        try
        {
            Parse(System.Text.Encoding.UTF8.GetString(document).TrimStart('\uFEFF'), contentOnly: true);
            TreeJsonUsed = true;
            Log.Info("[VQ] skin: layer atlases differ from this build's - using ui/skin/skin.json of the content tree");
        }
        catch (FormatException e)
        {
            Log.Warn($"[VQ] skin: bad ui/skin/skin.json in the content tree: {e.Message}");
        }
    }

    private static void End(Atlas atlas, Texture2D? picture)
    {
        atlas.Tex = picture;
        atlas.State = picture == null ? Progress.Missing : Progress.Ready;
        Version++;
    }

    // Windows may show it until they are rebuilt.
    private static IEnumerator Free(Texture2D picture)
    {
        for (var frame = 0; frame < 3; frame++) yield return null;
        picture.Dispose();
    }
}
