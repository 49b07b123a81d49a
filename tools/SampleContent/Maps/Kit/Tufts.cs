/*
 * Scatters crossed leaf cards in a spiral around the origin; nothing here blocks walking.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>Low growth: grass, reeds, bushes, some of each kind around one place.</summary>
internal sealed record Tufts(Leaf Leaf, int Look, int Count = 6, float Size = 0.7f, float Spread = 1.3f) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        for (var i = 0; i < Count; i++)
        {
            var angle = i * 2.4f + Look;
            // The root spreads the plants evenly over the area, since 2.4 radians is close to the
            // golden angle. With the defaults, distances run from 0.29 to 1.22.
            var far = Spread * MathF.Sqrt((i + 0.3f) / Count);
            var size = Size * (0.7f + 0.6f * Noise.Hash(i, Look, 309));
            var foot = new Vector3(MathF.Sin(angle) * far, -0.1f, MathF.Cos(angle) * far);
            for (var k = 0; k < 2; k++)
                s.Leaves(Leaf, foot, size * 1.2f, size, i * 40 + k * 90, 0, new(new Vector3(0.86f)), new(new Vector3(1.4f)));
        }
    }
}
