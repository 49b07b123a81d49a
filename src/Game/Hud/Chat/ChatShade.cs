/*
 * Draws a translucent rectangle whose edges fade to nothing. ChatRows calls Cover with the extent
 * of its filled rows, which sizes the node or hides it when there are none. Build then makes a
 * grid of 4 by 4 vertices over that area, of which only the inner four are dark, so the blending
 * between vertices produces the fade.
 */
namespace VQ.Game.Hud;

/// <summary>A dark ground behind the chat's rows, on which every colour can be read. It fades out at its edges.</summary>
internal sealed class ChatShade : Graphic
{
    private const float Margin = 6, Fade = 44, SoftEdge = 8;

    private static readonly Color ink = new(0.02f, 0.03f, 0.07f, 0.55f);

    /// <summary>
    /// A width of 300 and a height of 100 give a box of 350 by 108, fully dark from 8 to 306 across
    /// and from 8 to 100 up.
    /// </summary>
    public void Cover(float width, float height)
    {
        Node.Active = width > 0 && height > 0;
        if (Node.Active) Ui.Place(Rt, Vector2.Zero, Vector2.Zero, Vector2.Zero, new Vector2(width + Margin + Fade, height + SoftEdge));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        TakesHits = false;
    }

    protected override void Build(UiMesh mesh)
    {
        var area = Rt.Rect;
        ReadOnlySpan<float> across = [area.X, area.X + SoftEdge, area.Right - Fade, area.Right];
        ReadOnlySpan<float> up = [area.Y, area.Y + SoftEdge, area.Top - SoftEdge, area.Top];
        for (var row = 0; row < up.Length; row++)
            for (var column = 0; column < across.Length; column++)
            {
                var dark = column is 1 or 2 && row is 1 or 2;
                mesh.AddVertex(new Vector2(across[column], up[row]), new Vector2(0.5f), (dark ? ink : ink.WithAlpha(0)).Packed);
            }
        for (var row = 0; row < up.Length - 1; row++)
            for (var column = 0; column < across.Length - 1; column++)
            {
                // Vertices are numbered row by row: row 1, column 2 is vertex 6, and its cell gets
                // the triangles 6, 10, 11 and 6, 11, 7.
                var corner = row * across.Length + column;
                mesh.AddTriangle(corner, corner + across.Length, corner + across.Length + 1);
                mesh.AddTriangle(corner, corner + across.Length + 1, corner + 1);
            }
    }
}
