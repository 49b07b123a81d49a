using System.Globalization;

namespace VQ.UiKit;

/// <summary>
/// The layout document of a dialog: its controls with their properties, its pictures and its texts. Nodes are
/// known by their place in the document, from 0, the dialog itself; what isn't found is -1. Places are pixels of the
/// dialog, y down, from the upper left corner of the parent node.
/// </summary>
public sealed partial class LegacyLayout
{
    // Controls are parked out there to hide them.
    private const float Parked = 3000;

    private static readonly Dictionary<(string Name, bool Thai), LegacyLayout?> loaded = [];

    private readonly NodeData[] nodes;
    private readonly Dictionary<string, int> ids = new(StringComparer.Ordinal);
    private readonly Dictionary<(int Atlas, int X1, int Y1, int X2, int Y2), SpriteData> sprites = [];
    private readonly Dictionary<int, string> texts = [];
    private readonly string atlasPath;

    private LegacyLayout(string name, Doc doc, string atlasPath)
    {
        Name = name;
        nodes = doc.Nodes!;
        this.atlasPath = atlasPath;
        for (var node = 0; node < nodes.Length; node++)
            if (Get(node, "ID") is { } id) ids.TryAdd(id, node);
        foreach (var s in doc.Sprites ?? []) sprites[(s.Atlas, s.X1, s.Y1, s.X2, s.Y2)] = s;
        foreach (var text in doc.Texts ?? []) texts[text.Id] = text.Text;
    }

    public string Name { get; }

    /// <summary>
    /// Every picture of the dialog. It is decoded when the first is shown: most dialogs are only asked whether they exist.
    /// </summary>
    public Texture2D Atlas => Resources.Texture(atlasPath) ?? Texture2D.Broken;

    public int Count => nodes.Length;

    /// <summary>The dialog of a name, in the player's language; null when it isn't packaged.</summary>
    public static LegacyLayout? Load(string name)
    {
        var thai = GameLanguage.Current == GameLanguage.Thai;
        if (loaded.TryGetValue((name, thai), out var known)) return known;
        var path = "LegacyUi/" + name;
        var atlas = !thai && Resources.HasTexture(path + "_en") ? path + "_en" : path;
        if (Resources.Text(path) is not { } text || !Resources.HasTexture(atlas))
        {
            Log.Missing("dialog", path);
            return null;
        }
        // A damaged one is remembered too, so that the log tells of it once.
        return loaded[(name, thai)] = Read(name, text) is { } doc ? new LegacyLayout(name, doc, atlas) : null;
    }

    /// <summary>For a dialog that content may well come without: the log says nothing then.</summary>
    public static bool Packaged(string name) => Resources.HasTexture("LegacyUi/" + name) && Load(name) != null;

    /// <summary>For a dialog whose atlas takes several frames to decode.</summary>
    public static void Prefetch(string name)
    {
        if (Packaged(name)) Resources.Prefetch(Load(name)!.atlasPath);
    }

    /// <summary>Forgets the dialogs, for tests.</summary>
    internal static void Reset() => loaded.Clear();

    public string Kind(int node) => nodes[node].Kind;

    public int Parent(int node) => nodes[node].Parent;

    /// <summary>The first node with a control id.</summary>
    public int Find(string id) => ids.GetValueOrDefault(id, -1);

    /// <summary>The same for a control that the window counts on: the log tells when the document lacks it.</summary>
    public int Control(string id)
    {
        var node = Find(id);
        if (node < 0) Log.Missing("control", $"{Name}/{id}");
        return node;
    }

    /// <summary>The nodes right below another one, in the document's order.</summary>
    /// <param name="kind">Null takes every kind.</param>
    public IEnumerable<int> Children(int parent, string? kind = null)
    {
        for (var node = 1; node < nodes.Length; node++)
            if (nodes[node].Parent == parent && (kind == null || nodes[node].Kind == kind)) yield return node;
    }

    /// <summary>A property as it was written; the first one, when it comes several times.</summary>
    public string? Get(int node, string key)
    {
        if (node < 0) return null;
        foreach (var prop in nodes[node].Props ?? [])
            if (prop.K == key) return prop.V;
        return null;
    }

    /// <summary>Every value of a repeated property.</summary>
    public List<string> All(int node, string key)
    {
        var values = new List<string>();
        foreach (var prop in node < 0 ? [] : nodes[node].Props ?? [])
            if (prop.K == key) values.Add(prop.V);
        return values;
    }

    /// <summary>The numbers of a value such as "( 0 522 988 745 1020 )"; whatever is no number is left out.</summary>
    public static float[] Numbers(string? value)
    {
        if (value == null) return [];
        var numbers = new List<float>();
        foreach (var piece in value.Split([' ', '\t', '(', ')'], StringSplitOptions.RemoveEmptyEntries))
            if (float.TryParse(piece, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number))
                numbers.Add(number);
        return [.. numbers];
    }

    public float[] Nums(int node, string key) => Numbers(Get(node, key));

    /// <summary>The first number of a property.</summary>
    public float Num(int node, string key, float fallback = 0) => Nums(node, key) is [var first, ..] ? first : fallback;

    /// <summary>Where a node lies, y down; its size is 0 when only a place was written.</summary>
    public Rect Point(int node) => Nums(node, "POINT") switch
    {
        [var x, var y, var w, var h, ..] => new Rect(x, y, w, h),
        [var x, var y, ..] => new Rect(x, y, 0, 0),
        _ => default,
    };

    public bool Hidden(int node) => Point(node) is { X: >= Parked } or { Y: >= Parked };

    /// <summary>One of the dialog's own texts, or an empty one.</summary>
    public string Text(int id) => texts.GetValueOrDefault(id, "");

    /// <summary>Finds a picture by a value that begins with its image and corners.</summary>
    /// <param name="uv">Its part of <see cref="Atlas"/>, half a pixel inside its edges.</param>
    /// <param name="size">In pixels of the dialog.</param>
    public bool Image(string? value, out Rect uv, out Vector2 size)
    {
        uv = default;
        size = default;
        if (Numbers(value) is not [var image, var x1, var y1, var x2, var y2, ..]) return false;
        if (!sprites.TryGetValue(((int)image, (int)x1, (int)y1, (int)x2, (int)y2), out var s)) return false;
        size = new Vector2(s.X2 - s.X1, s.Y2 - s.Y1);
        var packed = size * Math.Max(1, s.Density);
        var inset = Vector2.Min(new Vector2(0.5f), packed / 2);
        var left = inset.X + (s.E & 1);
        var top = inset.Y + (s.E >> 1 & 1);
        var right = inset.X + (s.E >> 2 & 1);
        var bottom = inset.Y + (s.E >> 3 & 1);
        var atlas = new Vector2(Atlas.Width, Atlas.Height);
        var shown = (packed - new Vector2(left + right, top + bottom)) / atlas;
        uv = new Rect((s.U + left) / atlas.X, 1 - (s.V + packed.Y - bottom) / atlas.Y, shown.X, shown.Y);
        return true;
    }
}
