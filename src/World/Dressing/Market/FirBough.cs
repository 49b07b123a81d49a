namespace VQ.World;

/// <summary>
/// One bough of a fir that stands on the y axis: it droops from the trunk, with twigs to both sides and snow on its back.
/// </summary>
internal static class FirBough
{
    private const int Twigs = 7;
    private const float Longest = 2.3f;     // metres of it that are built; the rest is hidden by those above

    public static readonly Color Shade = Color.Bytes(10, 38, 34);

    private static readonly Color needles = Color.Bytes(24, 92, 62), tips = Color.Bytes(84, 164, 104);

    public static void Build(ShapeBatch b, Vector3 tip, bool snowy)
    {
        var outward = (tip with { Y = 0 }).Unit();
        var aside = Vector3.Cross(Vector3.UnitY, outward);
        var length = Math.Min(Longest, (tip with { Y = 0 }).Length());
        var width = 0.2f + 0.27f * length;
        var facing = (outward + Vector3.UnitY).Unit();
        for (var i = 0; i < Twigs; i++)
        {
            var t = (float)i / Twigs;
            var inner = Color.Lerp(Shade, needles, 0.3f + t);
            foreach (var side in ShapeBatch.BothSides)
            {
                var spread = width * (1.05f - t * t);
                b.Vertex(Spine(t - 0.1f), facing, inner);
                b.Vertex(Spine(t + 0.2f) + aside * (side * spread) - Vector3.UnitY * (0.5f * spread), facing, Color.Lerp(needles, tips, t));
                b.Vertex(Spine(t + 0.22f), facing, inner);
                b.Face(b.VertexCount - 3, b.VertexCount - 2, b.VertexCount - 1);
            }
        }
        if (!snowy) return;
        var first = b.VertexCount;
        b.Ball(default, new(width * 0.46f, 0.05f + 0.03f * length, length * 0.3f), MarketColors.Snow, 7, 4);
        var down = (Spine(0.9f) - Spine(0.4f)).Unit();
        b.Transform(first, Matrix4x4.CreateWorld(Spine(0.68f), down, Vector3.UnitY));

        // Steep at the trunk, almost level at the tip.
        Vector3 Spine(float t) => tip - outward * (length * (1 - t)) + Vector3.UnitY * (length * (1 - t) * (0.35f + 0.3f * (1 - t)));
    }
}
