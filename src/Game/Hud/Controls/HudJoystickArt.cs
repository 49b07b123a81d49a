/*
 * Builds the mesh of a round control from its node's rectangle: a filled body, a thin rim and, on
 * the base only, four arrow heads. Build runs once around the circle and adds triangles by vertex
 * index, then calls AddArrow for each quarter turn. Direction turns an angle into the unit vector
 * that both use.
 */
namespace VQ.Game.Hud;

/// <summary>The stick's base, a disc with a light rim and four arrow heads, or its knob.</summary>
public sealed class HudJoystickArt : Graphic
{
    private const int Steps = 64;

    private static readonly uint baseColor = Color.Bytes(14, 24, 35, 106).Packed, thumbColor = Color.Bytes(53, 107, 88, 155).Packed;
    private static readonly uint rimColor = Color.Bytes(238, 211, 153, 200).Packed;

    // Outwards and to the side, from the arrow's own point.
    private static readonly Vector2[] chevron = [new(2, 0), new(-4, 7), new(-7, 5), new(-2, 0), new(-7, -5), new(-4, -7)];

    /// <summary>Draws the knob.</summary>
    public bool Thumb { get; set; }

    protected override void Build(UiMesh mesh)
    {
        var middle = Rt.Rect.Center;
        var radius = Math.Min(Rt.Width, Rt.Height) / 2;
        var body = Thumb ? thumbColor : baseColor;
        var centre = mesh.AddVertex(middle, default, body);
        // Steps is included, so the last pass repeats the first direction at a full turn and
        // closes the circle. Each pass adds three vertices, so "inner - 3" is the same vertex of
        // the pass before; the first pass has none to join.
        for (var i = 0; i <= Steps; i++)
        {
            var way = Direction(i * MathF.Tau / Steps);
            var inner = mesh.AddVertex(middle + way * (radius - 2), default, body);
            mesh.AddVertex(middle + way * (radius - 1.8f), default, rimColor);
            mesh.AddVertex(middle + way * radius, default, rimColor);
            if (i == 0) continue;
            mesh.AddTriangle(centre, inner, inner - 3);
            mesh.AddTriangle(inner - 2, inner + 1, inner + 2);
            mesh.AddTriangle(inner - 2, inner + 2, inner - 1);
        }
        for (var i = 0; i < 4 && !Thumb; i++) AddArrow(mesh, middle, Direction(i * MathF.PI / 2), radius - 13);
    }

    private static void AddArrow(UiMesh mesh, Vector2 middle, Vector2 way, float distance)
    {
        // The direction turned by 90 degrees, so that one chevron serves all four arrows.
        var side = new Vector2(-way.Y, way.X);
        var first = mesh.VertexCount;
        foreach (var corner in chevron) mesh.AddVertex(middle + way * (distance + corner.X) + side * corner.Y, default, rimColor);
        for (var i = 1; i < chevron.Length - 1; i++) mesh.AddTriangle(first, first + i, first + i + 1);
    }

    private static Vector2 Direction(float angle) => new(MathF.Cos(angle), MathF.Sin(angle));
}
