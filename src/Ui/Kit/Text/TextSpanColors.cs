/*
 * Recolours a label's mesh so that a character's quad gets its entry in Colors. Setting Colors
 * marks the graphic dirty; Modify pairs characters with quads through CharacterQuads and leaves
 * the mesh alone when their counts don't match.
 */
namespace VQ.UiKit;

/// <summary>Colours a label character by character, as talk pages do with what matters in them.</summary>
public sealed class TextSpanColors : Component, IMeshModifier
{
    private Color[]? colors;
    private Label? text;

    /// <summary>One for each character, blanks included.</summary>
    public Color[]? Colors
    {
        get => colors;
        set
        {
            colors = value;
            Rt.Graphic?.MarkDirty();
        }
    }

    public static int Unmatched { get; private set; }

    public void Modify(UiMesh mesh)
    {
        text ??= Node.Get<Label>();
        if (colors == null || text == null || text.Text.Length == 0) return;
        var quads = new CharacterQuads(text.Text, mesh);
        if (!quads.Match)
        {
            Unmatched++;
            return;
        }
        var vertices = mesh.Vertices;
        // The last quad used, which Next advances. For "a b" with two quads, the blank yields -1,
        // and b takes quad 1 but colour 2.
        var last = -1;
        for (var i = 0; i < Math.Min(colors.Length, text.Text.Length); i++)
        {
            var quad = quads.Next(i, ref last);
            if (quad < 0) continue;
            for (var v = quad * 4; v < quad * 4 + 4; v++) vertices[v].Color = colors[i].Packed;
        }
    }
}
