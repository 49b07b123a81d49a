using System.Globalization;
using System.Text.Json;

namespace VQ.SampleContent;

/// <summary>One control of a dialog, with its properties as the client reads them.</summary>
internal sealed class DialogNode(int index, string kind, int parent)
{
    private readonly List<(string Key, string Value)> properties = [];

    public int Index => index;

    /// <summary>Gives a property its only value: words or numbers.</summary>
    public DialogNode Set(string key, params object[] value)
    {
        properties.RemoveAll(property => property.Key == key);
        return Append(key, value);
    }

    /// <summary>One more value of a property that comes several times.</summary>
    public DialogNode Append(string key, params object[] value)
    {
        properties.Add((key, string.Join(' ', value.Select(part => Convert.ToString(part, CultureInfo.InvariantCulture)))));
        return this;
    }

    public DialogNode Place(Box box) => Set("POINT", box.X, box.Y, box.W, box.H);

    public object Record() => new { kind, parent, props = properties.Select(property => new { k = property.Key, v = property.Value }) };
}

/// <summary>What the files of a dialog hold: controls, texts and pictures.</summary>
internal sealed class DialogDocument
{
    // Above every number that the client asks for by itself.
    private const int FirstOwnText = 10_000;

    private readonly List<DialogNode> nodes = [];
    private readonly SortedDictionary<int, string> texts = [];

    public DialogPictures Pictures { get; } = new();

    /// <param name="parent">Null only for the dialog itself.</param>
    public DialogNode Add(string kind, string id, Box box, DialogNode? parent)
    {
        var node = new DialogNode(nodes.Count, kind, parent?.Index ?? 0);
        nodes.Add(node);
        if (id != "") node.Set("ID", id);
        return node.Place(box);
    }

    /// <param name="id">The number that the client asks for it by; 0 takes a free one.</param>
    public int Keep(string text, int id = 0)
    {
        if (id == 0) id = FirstOwnText + texts.Count;
        if (!texts.TryAdd(id, text) && texts[id] != text) throw new ArgumentException($"Text {id} is \"{texts[id]}\" already.");
        return id;
    }

    public void Write(SampleFiles files, string name, int width, int height)
    {
        var (atlas, sprites) = Pictures.Pack();
        files.AddResource($"LegacyUi/{name}.png", atlas.EncodePng());
        files.AddResource($"LegacyUi/{name}.json", JsonSerializer.Serialize(new
        {
            name,
            width,
            height,
            nodes = nodes.Select(node => node.Record()),
            sprites,
            texts = texts.Select(text => new { id = text.Key, text = text.Value }),
        }));
    }
}
