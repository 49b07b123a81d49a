/*
 * Draws six stalks that lean outwards from a common middle, each with three bunches of leaves, and
 * blocks walking around that middle. Look turns the whole stand and feeds the hashes for height
 * and light, so equal looks give equal stands.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>A stand of bamboo.</summary>
internal sealed record Bamboo(int Look) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint stem = Palette.Bamboo.Lighter(0.1f);
        s.BlockWalking(-0.5f, -0.5f, 0.5f, 0.5f);
        for (var i = 0; i < 6; i++)
        {
            // Steps of 2.4 radians, about 137.5 degrees, with a root for the distance spread the
            // feet evenly, from 0.25 m to 1.14 m out.
            float angle = i * 2.4f + Look, far = 0.25f + 0.4f * MathF.Sqrt(i), height = 6 + 3.5f * Noise.Hash(i, Look, 307);
            Vector3 foot = new(MathF.Sin(angle) * far, -0.2f, MathF.Cos(angle) * far), away = new(MathF.Sin(angle), 0, MathF.Cos(angle));
            var light = 0.75f + 0.35f * Noise.Hash(i, Look, 308);
            Vector3 middle = foot + away * 0.25f + new Vector3(0, height * 0.6f, 0), top = foot + away * 1.5f + new Vector3(0, height, 0);
            s.Limb(Surface.Plain, [(foot, 0.06f), (middle, 0.05f), (top, 0.015f)], 3, stem * (0.6f * light), stem * light);
            for (var k = 0; k < 3; k++)
            {
                var at = Vector3.Lerp(middle, top, 0.1f + 0.42f * k);
                s.Leaves(Leaf.Bamboo, at - new Vector3(0, 1.4f, 0), 2.1f, 2.1f, float.RadiansToDegrees(angle) + k * 75, 0,
                    new(new Vector3(0.7f * light)), new(new Vector3(1.2f * light)));
            }
        }
    }
}
