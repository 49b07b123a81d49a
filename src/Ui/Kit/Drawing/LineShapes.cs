namespace VQ.UiKit;

/// <summary>Extension methods that add lines to the mesh of a graphic.</summary>
public static class LineShapes
{
    /// <summary>A straight line, its long edges smooth.</summary>
    /// <param name="pixel">Units of one pixel; 0 leaves the edges hard.</param>
    public static void AddLine(this UiMesh mesh, Vector2 a, Vector2 b, float width, uint color, float pixel = 0)
    {
        var along = b - a;
        if (along.LengthSquared() < 0.0001f) return;
        along = Vector2.Normalize(along);
        var across = new Vector2(-along.Y, along.X);
        // Lines that follow each other around a bend leave no gap.
        a -= along * (pixel / 4);
        b += along * (pixel / 4);
        var core = Math.Max(0, width - pixel) / 2;
        var clear = color & 0x00FFFFFF;
        if (core > 0) Band(-core, core, color, color);
        if (pixel <= 0) return;
        Band(-core - pixel, -core, clear, color);
        Band(core, core + pixel, color, clear);

        void Band(float from, float to, uint fromColor, uint toColor)
        {
            var uv = new Vector2(0.5f);
            var first = mesh.AddVertex(a + across * from, uv, fromColor);
            mesh.AddVertex(a + across * to, uv, toColor);
            mesh.AddVertex(b + across * to, uv, toColor);
            mesh.AddVertex(b + across * from, uv, fromColor);
            mesh.AddTriangle(first, first + 1, first + 2);
            mesh.AddTriangle(first, first + 2, first + 3);
        }
    }
}
