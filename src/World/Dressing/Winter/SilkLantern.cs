/*
 * Builds a lantern by turning a profile of heights and radii around the vertical axis, and hangs
 * it on a thin four-sided cord. Build makes a new mesh around the origin, while AddCord appends to
 * a given builder, between the mount and the lantern's top. Both take the top from the same
 * profile, so they need the same scale for the cord to meet the stem.
 */
namespace VQ.World;

/// <summary>The shape of a festival lantern, around its centre.</summary>
internal static class SilkLantern
{
    /// <summary>
    /// WidestRing is an index into profile, the entry with height 0 and radius 0.30; it must move
    /// along when rings are added above it.
    /// </summary>
    private const int Sides = 12, WidestRing = 5;
    private const float CordRadius = 0.028f;

    private static readonly Color gold = Color.Bytes(203, 139, 58), silk = Color.Bytes(255, 113, 30), heart = Color.Bytes(255, 235, 4);

    // From the top: stem, body, tassel.
    private static readonly (float Height, float Radius)[] profile =
    [
        (0.44f, 0.013f), (0.31f, 0.013f),
        (0.30f, 0.12f), (0.25f, 0.17f), (0.16f, 0.26f), (0, 0.30f), (-0.16f, 0.26f), (-0.25f, 0.16f), (-0.28f, 0.12f), (-0.30f, 0.03f),
        (-0.46f, 0.025f), (-0.47f, 0),
    ];

    public static MeshBuilder Build(float scale)
    {
        var builder = new MeshBuilder();
        for (var ring = 0; ring < profile.Length; ring++)
        {
            var (height, radius) = profile[ring];
            // Ring 5 glows brightest, rings 4 and 6 are plain silk, and the others are gold.
            var color = ring == WidestRing ? Color.Lerp(silk, heart, 0.24f) : Math.Abs(ring - WidestRing) == 1 ? silk : gold;
            var own = ring * Sides;
            // Negative for ring 0, which is why that ring adds no faces.
            var above = own - Sides;
            for (var side = 0; side < Sides; side++)
            {
                var (sin, cos) = MathF.SinCos(side * MathF.Tau / Sides);
                // Shading every second vertex gives the lantern ribs. Sides must be even for the
                // pattern to close.
                builder.Add(new Vector3(cos * radius, height, sin * radius) * scale, side % 2 == 0 ? color.Shaded(0.85f) : color);
                if (ring == 0) continue;
                // Side 11 joins side 0 again, so no vertices are doubled at the seam.
                var next = (side + 1) % Sides;
                builder.Face(above + side, own + next, own + side);
                builder.Face(above + side, above + next, own + next);
            }
        }
        return builder;
    }

    public static void AddCord(MeshBuilder builder, Vector3 mount, Vector3 anchor, float scale)
    {
        var top = anchor + new Vector3(0, profile[0].Height * scale, 0);
        var side = Vector3.Cross(Vector3.UnitY, top - mount).Unit() * CordRadius;
        var up = Vector3.UnitY * CordRadius;
        // The builder may already hold vertices, so the cord's indices count from here: 0 to 3 at
        // the mount, 4 to 7 at the top.
        var first = builder.VertexCount;
        foreach (var end in (ReadOnlySpan<Vector3>)[mount, top])
            foreach (var offset in (ReadOnlySpan<Vector3>)[side, up, -side, -up]) builder.Add(end + offset, gold);
        for (var edge = 0; edge < 4; edge++)
        {
            var next = (edge + 1) % 4;
            builder.Face(first + edge, first + next, first + edge + 4);
            builder.Face(first + next, first + next + 4, first + edge + 4);
        }
    }
}
