/*
 * Draws a fan of triangles from a bright centre to a transparent rim, and varies its tint every
 * frame to make it flicker.
 */
namespace VQ.Game.Effects;

/// <summary>The light around a lantern: it fills the ellipse in its rectangle, and flickers.</summary>
public sealed class LanternGlow : Graphic
{
    private const int RimPoints = 32;
    private static readonly Color middle = Color.Bytes(255, 171, 46, 217), rim = Color.Bytes(255, 143, 31, 0);

    protected override void Build(UiMesh mesh)
    {
        var area = Rt.Rect;
        mesh.AddVertex(area.Center, default, middle.Packed);
        for (var i = 0; i < RimPoints; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / RimPoints);
            mesh.AddVertex(area.Center + new Vector2(cos, sin) * area.Size / 2, default, rim.Packed);
            // Vertex 0 is the centre and rim point i is vertex i + 1; for i = 31 the remainder
            // wraps to vertex 1 and closes the ellipse.
            mesh.AddTriangle(0, (i + 1) % RimPoints + 1, i + 1);
        }
    }

    protected override void OnFrame()
    {
        var t = Clock.Unscaled;
        // Alpha stays between 0.23 and 0.69.
        Tint = Color.White.WithAlpha((float)(0.46 + 0.15 * Math.Sin(2.3 * t) + 0.08 * Math.Sin(5.1 * t)));
    }
}
