namespace VQ.World;

/// <summary>A blue capsule on its feet, lit from the upper left, with an orange pointer on its chest toward +z.</summary>
internal static class CapsuleMesh
{
    private const int Rings = 12, Corners = 15;     // the last corner of a ring lies on its first
    private const float Radius = CapsuleActor.RadiusCm / 100, Top = (CapsuleActor.HeightCm - CapsuleActor.RadiusCm) / 100;
    private static readonly Vector3 light = Vector3.Normalize(new(-0.4f, 0.8f, -0.45f));

    private static readonly (Vector3 Place, uint Color)[] pointer =
    [
        (new(-0.1125f, 1.1115f, 0.15f), Color.Bytes(200, 110, 10).Packed),
        (new(0.1125f, 1.1115f, 0.15f), Color.Bytes(200, 110, 10).Packed),
        (new(0.1125f, 1.3365f, 0.15f), Color.Bytes(255, 170, 30).Packed),
        (new(-0.1125f, 1.3365f, 0.15f), Color.Bytes(255, 170, 30).Packed),
        (new(0, 1.224f, 0.6f), Color.Bytes(255, 235, 120).Packed),
    ];

    public static Mesh Build()
    {
        var points = new List<Vector3>();
        var colors = new List<uint>();
        for (var ring = 0; ring < Rings; ring++)
        {
            var upper = ring >= Rings / 2;
            // From the feet to the side of the lower cap, then from the side of the upper one to the crown.
            var (sin, cos) = MathF.SinCos(ring % (Rings / 2) / (Rings / 2 - 1f) * MathF.PI / 2);
            var (wide, high) = upper ? (cos, sin) : (sin, -cos);
            for (var corner = 0; corner < Corners; corner++)
            {
                var (z, x) = MathF.SinCos(corner / (Corners - 1f) * MathF.Tau);
                var normal = new Vector3(wide * x, high, wide * z);
                points.Add(normal * Radius + new Vector3(0, upper ? Top : Radius, 0));
                var shade = MathF.Max(0, Vector3.Dot(normal, light)) * 0.45f + 0.55f;
                colors.Add(new Color(0.25f * shade, 0.55f * shade, 0.95f * shade).Packed);
            }
        }
        var triangles = new List<int>();
        for (var ring = 0; ring < Rings - 1; ring++)
        {
            for (var corner = 0; corner < Corners - 1; corner++)
            {
                var b = ring * Corners + corner;
                triangles.AddRange([b, b + Corners, b + 1, b + 1, b + Corners, b + Corners + 1]);
            }
        }
        var first = points.Count;
        foreach (var (place, color) in pointer)
        {
            points.Add(place);
            colors.Add(color);
        }
        for (var i = 0; i < 4; i++) triangles.AddRange([first + i, first + (i + 1) % 4, first + 4]);

        var mesh = new Mesh("hero placeholder");
        mesh.SetPositions(points.ToArray());
        mesh.SetColors(colors.ToArray());
        mesh.SetIndices(triangles.ToArray().AsSpan());
        return mesh;
    }
}
