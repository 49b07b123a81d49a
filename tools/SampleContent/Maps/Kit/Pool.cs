/*
 * Lays two discs over each other, the coloured water and a rippled skin 0.05 above it, then rings
 * them with stones and adds a greenish light. Discs and stones take their points from Around. In
 * both patches u goes round the circle and v from the rim to the middle, where the radius becomes
 * 0.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>Jade water in a ring of worn stones.</summary>
internal sealed record Pool(float Radius) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint water = Tint.Shining(new(0xFF3FA88C)), deep = Tint.Shining(new(0xFF0E3B3C)), stone = Palette.Stone;
        // Three boxes nearly fill a circle.
        foreach (var (x, z) in new[] { (0.98f, 0.38f), (0.75f, 0.75f), (0.38f, 0.98f) })
            s.BlockWalking(-Radius * x, -Radius * z, Radius * x, Radius * z);
        // Lit at the rim, dark in the middle, and a skin of slow ripples over it.
        s.Patch(Surface.Plain, 36, 7, (u, v) => Around(u, Radius * (1 - v), 0.05f),
            (u, v) =>
            {
                // Noise is read at a point on a circle, not at u itself, so the colours meet
                // without a seam where u goes from 1 back to 0.
                var (sin, cos) = MathF.SinCos(u * MathF.Tau);
                return Tint.Mix(water, deep, Wash.SmoothStep(0, 0.55f, v + 0.28f * (Noise.At(sin * 3 + 9, cos * 3 + 9 * v, 362) - 0.5f)));
            }, Vector2.One);
        s.Patch(Surface.Water, 36, 4, (u, v) => Around(u, Radius * (1 - v), 0.1f), (_, _) => water * 0.8f, new(Radius * 0.8f, Radius / 5));
        // Radius 4 gives 20 stones, about 1.26 metres apart along the rim.
        var stones = (int)(Radius * 5);
        for (var i = 0; i < stones; i++)
        {
            var at = Around(i / (float)stones, Radius + 0.25f * Noise.Hash(i, 1, 361), 0);
            using (s.At(at.X, at.Y, at.Z, i * 73, 0.42f + 0.25f * Noise.Hash(i, 2, 361)))
                s.Turned(Surface.Plain, 6,
                    [(-0.3f, 1, stone * 0.6f), (0.35f, 0.85f, stone * 0.9f), (0.6f, 0.4f, stone * 1.1f), (0.64f, 0, stone * 1.1f)]);
        }
        s.Lamp(0, 0.8f, 0, new(0.16f, 0.62f, 0.46f), Radius + 9, 0);
    }

    /// <summary>
    /// u counts whole turns: 0 lies towards +x, 0.25 towards +z.
    /// </summary>
    private static Vector3 Around(float u, float radius, float y)
    {
        var (sin, cos) = MathF.SinCos(u * MathF.Tau);
        return new(cos * radius, y, sin * radius);
    }
}
