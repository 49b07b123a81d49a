namespace VQ.Game.Windows;

/// <summary>The gold line around the desktop's quick bar, with a glow outside it.</summary>
public sealed class QuickDockFrame : Graphic
{
    private static readonly Vector2[] corners = [new(-1, -1), new(1, -1), new(1, 1), new(-1, 1)];
    private static readonly Color glow = new(1, 0.62f, 0.09f, 0.48f);

    /// <summary>A band around a rectangle, from one inset and colour to another. A negative inset lies outside.</summary>
    public static void Ring(UiMesh mesh, Rect rect, float insetA, float insetB, Color a, Color b)
    {
        var first = mesh.VertexCount;
        foreach (var corner in corners)
        {
            mesh.AddVertex(rect.Center + corner * (rect.Size / 2 - new Vector2(insetA)), default, a.Packed);
            mesh.AddVertex(rect.Center + corner * (rect.Size / 2 - new Vector2(insetB)), default, b.Packed);
        }
        CloseBand(mesh, first);
    }

    /// <summary>Joins the pairs of vertices from this one on, the last pair with the first.</summary>
    internal static void CloseBand(UiMesh mesh, int first)
    {
        var count = mesh.VertexCount - first;
        for (var i = 0; i < count; i += 2)
        {
            var next = first + (i + 2) % count;
            mesh.AddTriangle(first + i, first + i + 1, next);
            mesh.AddTriangle(next, first + i + 1, next + 1);
        }
    }

    protected override void Build(UiMesh mesh)
    {
        Ring(mesh, Rt.Rect, -3, 0, glow.WithAlpha(0), glow);
        Ring(mesh, Rt.Rect, 0, 1, Color.Bytes(255, 224, 145), Color.Bytes(244, 184, 66));
    }
}
