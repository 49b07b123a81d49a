using System.Text;
using System.Text.Json;

namespace VQ.Game.Tests;

/// <summary>
/// A small dialog document, packaged for one test. Its pictures are squares of 16 pixels, side by side.
/// </summary>
internal sealed class TestDialog
{
    private const int Pictures = 8;
    private static int count;
    private readonly List<object> nodes = [];
    private readonly Dictionary<int, string> texts = [];

    /// <param name="properties">Of node 0: "KEY value".</param>
    public TestDialog(params string[] properties) => Add("DLG", 0, properties);

    public string Name { get; } = $"Test{count++}";

    /// <summary>The value that names a picture.</summary>
    public static string Square(int n) => $"( 1 {n * 16} 0 {n * 16 + 16} 16 )";

    /// <summary>The part of the atlas that shows a picture.</summary>
    public static Rect Uv(int n) => new((n * 16 + 0.5f) / (Pictures * 16), 0.5f / 16, 15f / (Pictures * 16), 15f / 16);

    /// <returns>The new node's index.</returns>
    public int Add(string kind, int parent, params string[] properties)
    {
        var props = properties.Select(static p => new { k = p.Split(' ')[0], v = p[(p.IndexOf(' ') + 1)..] }).ToArray();
        nodes.Add(new { kind, parent, props });
        return nodes.Count - 1;
    }

    public TestDialog Text(int id, string text)
    {
        texts[id] = text;
        return this;
    }

    public LegacyLayout Load()
    {
        var sprites = Enumerable.Range(0, Pictures)
            .Select(static n => new { atlas = 1, x1 = n * 16, y1 = 0, x2 = n * 16 + 16, y2 = 16, u = n * 16, v = 0, e = 0 });
        Write(Name, JsonSerializer.Serialize(new
        {
            name = Name,
            width = 0,
            height = 0,
            nodes,
            sprites,
            texts = texts.Select(static t =>
            new { id = t.Key, text = t.Value })
        }));
        return LegacyLayout.Load(Name)!;
    }

    /// <summary>Packages a document with its own atlas.</summary>
    public static void Write(string name, string document, int width = Pictures * 16, int height = 16)
    {
        UiTest.Package($"LegacyUi/{name}.json", Encoding.UTF8.GetBytes(document));
        UiTest.Package($"LegacyUi/{name}.png", new Picture(width, height, new byte[width * height * 4]).EncodePng());
    }
}
