using System.Text.Json;
using System.Text.Json.Nodes;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>
/// A dialog of the PC's kind: a document that says where its controls are, and a sheet with their pictures. Places are
/// pixels of the PC's screen, relative to the dialog.
/// <code>
/// var exit = new Dialog("EXIT", "ออกจากเกม", 260, 130);
/// exit.Text(20, 40, 220, "ออกจากเกมใช่หรือไม่", DialogText.Centred);
/// exit.Button("EXIT_OK", 40, 84, 80, "ตกลง");
/// exit.Write(files);
/// </code>
/// </summary>
internal sealed partial class Dialog
{
    private const int ScreenWidth = 1024, ScreenHeight = 768;

    private readonly string name;
    private readonly int width, height;
    private readonly JsonArray nodes = [];
    private readonly SortedDictionary<int, string> texts = [];
    private readonly DialogPictures pictures;

    /// <summary>An empty one, in the middle of the screen.</summary>
    public Dialog(string name, int width, int height)
    {
        (this.name, this.width, this.height) = (name, width, height);
        pictures = new DialogPictures(Math.Max(512, Sharp * width + 2 * Atlas.Gap));
        Add("DLG", "", SKRectI.Create((ScreenWidth - width) / 2, (ScreenHeight - height) / 2, width, height));
    }

    /// <summary>Adds any control. The client knows its properties by their names on the PC.</summary>
    /// <param name="parent">The number of the control that it belongs to; 0 is the dialog.</param>
    /// <returns>Its number.</returns>
    public int Add(string kind, string id, SKRectI place, int parent = 0, params ReadOnlySpan<(string Key, string Value)> properties)
    {
        var all = new JsonArray();
        nodes.Add(new JsonObject { ["kind"] = kind, ["parent"] = parent, ["props"] = all });
        var node = nodes.Count - 1;
        if (id != "") Set(node, "ID", id);
        Set(node, "POINT", $"{place.Left} {place.Top} {place.Width} {place.Height}");
        foreach (var (key, value) in properties) Set(node, key, value);
        return node;
    }

    public void Set(int node, string key, string value) => nodes[node]!["props"]!.AsArray().Add(new JsonObject { ["k"] = key, ["v"] = value });

    /// <summary>Keeps a text under a number of its own, or under the next free one.</summary>
    public int Keep(string text, int id = 0)
    {
        if (id == 0) id = texts.Count == 0 ? 1 : texts.Keys.Last() + 1;
        texts.Add(id, text);
        return id;
    }

    public void Write(SampleFiles files)
    {
        files.AddResource($"LegacyUi/{name}.png", pictures.Draw().EncodePng());
        files.AddResource($"LegacyUi/{name}.json", JsonSerializer.Serialize(new { name, width, height, nodes, sprites = pictures.Records(), texts = texts.Select(t => new { id = t.Key, text = t.Value }) }));
    }
}
