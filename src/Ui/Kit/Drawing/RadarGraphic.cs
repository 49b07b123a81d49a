/*
 * Builds a radar chart from the centre outwards: the web of rings and axes first, then the filled
 * shape, then its edge. The properties don't mark the mesh dirty, so Refresh has to follow a
 * change to them or to an element of Values. Build computes each axis's direction once and uses it
 * for both the web and the values.
 */
namespace VQ.UiKit;

/// <summary>A web of strengths: one axis for each value, the first one upwards, the others clockwise.</summary>
public sealed class RadarGraphic : Graphic
{
    /// <summary>0 to 1 for each axis.</summary>
    public float[]? Values { get; set; } = new float[6];

    public int Axes { get; set; } = 6;

    /// <summary>
    /// Evenly spaced, the last one at the full radius; 0 draws none.
    /// </summary>
    public int Rings { get; set; } = 3;

    public Color Grid { get; set; } = new(0.95f, 0.81f, 0.4f, 0.22f);

    public Color Fill { get; set; } = new(0.95f, 0.81f, 0.4f, 0.3f);

    public Color Edge { get; set; } = new(0.98f, 0.86f, 0.46f, 0.95f);

    /// <summary>Shows the fields as they are now.</summary>
    public void Refresh() => MarkDirty();

    protected override void Build(UiMesh mesh)
    {
        var area = Rt.Rect;
        var centre = area.Center;
        var radius = Math.Min(area.Width, area.Height) / 2 * 0.92f;
        var axes = Math.Max(3, Axes);
        var pixel = 1 / Math.Max(0.01f, Rt.PixelsPerUnit);
        Span<Vector2> directions = stackalloc Vector2[axes];
        Span<Vector2> points = stackalloc Vector2[axes];
        for (var i = 0; i < axes; i++)
        {
            // Subtracting turns clockwise from straight up: with six axes, the second points to 30
            // degrees, up and to the right.
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 - MathF.Tau * i / axes);
            directions[i] = new Vector2(cos, sin);
            // A value of nothing still leaves a dot in the middle.
            var value = Values != null && i < Values.Length ? Math.Clamp(Values[i], 0.02f, 1) : 0.02f;
            // Axes without a value count as 0.02, so Values may be null or shorter than Axes.
            points[i] = centre + directions[i] * (radius * value);
        }

        for (var ring = 1; ring <= Rings; ring++)
        {
            var reach = radius * ring / Rings;
            for (var i = 0; i < axes; i++)
                mesh.AddLine(centre + directions[i] * reach, centre + directions[(i + 1) % axes] * reach, 1.1f, Grid.Packed, pixel);
        }
        foreach (var direction in directions) mesh.AddLine(centre, centre + direction * radius, 1, Grid.Packed, pixel);

        var middle = mesh.AddVertex(centre, new Vector2(0.5f), Fill.Packed);
        foreach (var point in points) mesh.AddVertex(point, new Vector2(0.5f), Fill.Packed);
        // Relies on the points following the middle directly in the mesh; the modulo closes the
        // fan.
        for (var i = 0; i < axes; i++) mesh.AddTriangle(middle, middle + 1 + i, middle + 1 + (i + 1) % axes);
        for (var i = 0; i < axes; i++) mesh.AddLine(points[i], points[(i + 1) % axes], 1.7f, Edge.Packed, pixel);
    }
}
