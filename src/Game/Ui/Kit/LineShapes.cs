/*
 * Adds a line of a given width to a mesh, as four vertices around the two end points and two
 * triangles.
 */
namespace VQ.Game;

internal static class LineShapes
{
    /// <summary>A straight line as one quad.</summary>
    public static void AddLine(this UiMesh mesh, Vector2 a, Vector2 b, float width, uint color)
    {
        var along = b - a;
        // Points less than 0.01 apart draw nothing; normalizing a zero vector would give NaN.
        if (along.LengthSquared() < 0.0001f) return;
        along = Vector2.Normalize(along);
        // Half the width to each side: from (0, 0) to (10, 0) with width 4, n is (0, 2).
        var n = new Vector2(-along.Y, along.X) * (width / 2);
        var uv = new Vector2(0.5f);
        var first = mesh.AddVertex(a - n, uv, color);
        mesh.AddVertex(a + n, uv, color);
        mesh.AddVertex(b + n, uv, color);
        mesh.AddVertex(b - n, uv, color);
        mesh.AddTriangle(first, first + 1, first + 2);
        mesh.AddTriangle(first, first + 2, first + 3);
    }
}
