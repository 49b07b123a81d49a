/*
 * Shapes a dome of facets, cuts it back along seven planes that depend on Look, and lets moss take
 * over towards the top. The blocked square stays the same whatever Look and Tall are.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>A rock with moss on its back.</summary>
/// <param name="Tall">Ratio of height to width.</param>
internal sealed record Boulder(int Look, float Tall = 0.7f) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint stone = Palette.Stone, moss = Palette.Pine.Lighter(0.2f);
        s.BlockWalking(-0.7f, -0.7f, 0.7f, 0.7f);
        s.Facets(Surface.Plain, 9, 5, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(u * MathF.Tau);
            // Maps v from 0 to 1 onto -30 to 90 degrees, so the surface starts below its widest
            // ring, which lies at v = 0.25.
            var (up, flat) = MathF.SinCos((v - 0.25f) / 0.75f * MathF.PI / 2);
            Vector3 way = new(cos * flat, up, sin * flat);
            // Worn along a few planes.
            var size = 1f;
            for (var i = 0; i < 7; i++)
            {
                var plane = Vector3.Normalize(new(Noise.Hash(i, Look, 311) - 0.5f, Noise.Hash(i, Look, 312) * 0.6f - 0.1f,
                    Noise.Hash(i, Look, 313) - 0.5f));
                // Distance to the plane along this direction. The floor of 0.3 keeps directions
                // that face away from dividing by zero or less.
                size = MathF.Min(size, (0.62f + 0.25f * Noise.Hash(i, Look, 314)) / MathF.Max(0.3f, Vector3.Dot(way, plane)));
            }
            return way * size * new Vector3(1, Tall * 1.2f, 1);
        }, (u, v) => Tint.Mix(stone * (0.65f + 0.4f * v), moss,
            Wash.SmoothStep(0.62f, 0.95f, v + 0.25f * (Noise.Hash((int)(u * 9), Look, 315) - 0.5f))));
    }
}
