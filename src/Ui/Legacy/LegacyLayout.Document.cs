using System.Text.Json;
using System.Text.Json.Serialization;

namespace VQ.UiKit;

public sealed partial class LegacyLayout
{
    /// <summary>A dialog as its file holds it: controls, the pictures that they name, and texts.</summary>
    /// <param name="Nodes">The first is the dialog itself.</param>
    private sealed record Doc(string Name = "", int Width = 0, int Height = 0, NodeData[]? Nodes = null, SpriteData[]? Sprites = null,
        TextData[]? Texts = null);

    /// <param name="Parent">Index of the node that its POINT counts from.</param>
    private sealed record NodeData(string Kind = "", int Parent = 0, Prop[]? Props = null);

    /// <param name="V">Words, or numbers between blanks and parentheses.</param>
    private sealed record Prop(string K = "", string V = "");

    /// <param name="X1">The picture's corners on a source image, which name it together with that image's number.</param>
    /// <param name="U">Its upper left pixel in the dialog's atlas, rows counted from the top.</param>
    /// <param name="E">Sides with one more pixel that isn't shown: 1 left, 2 top, 4 right, 8 bottom.</param>
    /// <param name="Density">Pixels of the atlas for one of the dialog, each way.</param>
    private sealed record SpriteData(int Atlas, int X1, int Y1, int X2, int Y2, int U, int V, int E, int Density = 1);

    private sealed record TextData(int Id, string Text = "");

    [JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase, RespectNullableAnnotations = true)]
    [JsonSerializable(typeof(Doc))]
    private sealed partial class Reader : JsonSerializerContext;

    /// <summary>Null, with a line in the log, for a text that holds no dialog.</summary>
    private static Doc? Read(string name, string text)
    {
        try
        {
            if (JsonSerializer.Deserialize(text, Reader.Default.Doc) is { Nodes.Length: > 0 } doc) return doc;
            Log.Error($"[VQ] the dialog LegacyUi/{name} has no controls");
        }
        catch (JsonException e)
        {
            Log.Error($"[VQ] the dialog LegacyUi/{name} is damaged: {e.Message}");
        }
        return null;
    }
}
