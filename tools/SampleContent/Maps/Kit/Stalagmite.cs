/*
 * Groups one tall cone in the middle with two lower ones around it, all shaped by Look.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>Stone that has dripped from the roof for ages.</summary>
internal sealed record Stalagmite(int Look) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint stone = new(new Vector3(0.62f, 0.66f, 0.70f));
        s.BlockWalking(-0.5f, -0.5f, 0.5f, 0.5f);
        for (var i = 0; i < 3; i++)
        {
            // The width grows with the height: 2 metres tall gives a foot radius of 0.52.
            float tall = (i == 0 ? 2.6f : 1.1f) * (0.7f + 0.7f * Noise.Hash(i, Look, 351)), wide = 0.2f + 0.16f * tall;
            var (sin, cos) = MathF.SinCos(i * 2.6f + Look);
            // Only the side cones move out, by 0.7, and their angles lie 2.6 radians apart.
            using (s.At(i == 0 ? 0 : sin * 0.7f, 0, i == 0 ? 0 : cos * 0.7f))
                s.Turned(Surface.Plain, 7,
                [
                    (-0.2f, wide, stone * 0.6f),
                    (tall * 0.3f, wide * 0.6f, stone * 0.85f),
                    (tall * 0.65f, wide * 0.36f, stone),
                    (tall, 0.02f, stone * 1.2f),
                ]);
        }
    }
}
