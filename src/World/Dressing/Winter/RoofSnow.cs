namespace VQ.World;

/// <summary>Snow along the lines of roofs: unbroken on a ridge, in patches on an eave.</summary>
internal static class RoofSnow
{
    private const float BareBelow = 0.49f;      // of the noise, on an eave
    private const float Sunk = 0.035f;          // metres that its edges lie below the line

    private static readonly Color crest = Color.Bytes(235, 243, 252), flank = Color.Bytes(173, 192, 216);
    private static readonly Shape onRidge = new(Step: 0.78f, HalfWidth: 0.21f, Height: 0.20f, Ends: 0.79f);
    private static readonly Shape onEave = new(Step: 1.65f, HalfWidth: 0.11f, Height: 0.09f, Ends: 0.19f);

    /// <param name="Step">The longest piece, in metres.</param>
    /// <param name="Ends">How large a piece is at its ends, as a share of its middle.</param>
    private sealed record Shape(float Step, float HalfWidth, float Height, float Ends);

    public static void Lay(MeshBuilder builder, in RoofEdge edge)
    {
        var shape = edge.Ridge ? onRidge : onEave;
        var way = edge.B - edge.A;
        var side = Vector3.Cross(way, Vector3.UnitY).Unit();
        var pieces = Math.Max(1, (int)MathF.Ceiling(way.Length() / shape.Step));
        for (var piece = 0; piece < pieces; piece++)
        {
            var middle = (piece + 0.5f) / pieces;
            var noise = Perlin.Noise((edge.A.X + way.X * middle) * 1.29f, (edge.A.Z + way.Z * middle) * 0.91f);
            if (!edge.Ridge && noise < BareBelow) continue;
            var reach = (edge.Ridge ? 0.54f : 0.11f + 0.11f * noise) / pieces;
            var first = builder.VertexCount;
            for (var section = -1; section <= 1; section++)
            {
                var size = section == 0 ? 1 : shape.Ends;
                var at = edge.A + way * Math.Clamp(middle + reach * section, 0, 1);
                var aside = side * (size * (0.8f + 0.5f * noise) * shape.HalfWidth);
                builder.Add(at - aside - Vector3.UnitY * Sunk, flank);
                builder.Add(at + Vector3.UnitY * (size * shape.Height), crest);
                builder.Add(at + aside - Vector3.UnitY * Sunk, flank);
            }
            foreach (var corner in (ReadOnlySpan<int>)[first, first + 1, first + 3, first + 4])
            {
                builder.Face(corner, corner + 1, corner + 3);
                builder.Face(corner + 1, corner + 4, corner + 3);
            }
        }
    }
}
