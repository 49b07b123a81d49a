/*
 * Grows a leaning trunk and hangs sixteen leaf cards around its crown; Look sets the direction of
 * the lean and varies the strands.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A willow by the water, its strands down to the height of a man.</summary>
internal sealed record Willow(int Look) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint bark = new SKColor(0xFF5F5040);
        var crown = new Vector3(0.9f * MathF.Sin(Look), 5.2f, 0.9f * MathF.Cos(Look));
        s.Limb(Surface.Plain, [(new(0, -0.3f, 0), 0.42f), (crown * 0.45f, 0.3f), (crown, 0.16f)], 6, bark * 0.7f, bark);
        // Only the trunk's foot blocks, so one can walk beneath the strands.
        s.BlockWalking(-0.4f, -0.4f, 0.4f, 0.4f);
        for (var i = 0; i < 16; i++)
        {
            float angle = i * 2.4f + Look, far = 0.7f + 2.2f * MathF.Sqrt(i / 16f), length = 3 + 1.4f * Noise.Hash(i, Look, 305);
            // The crown is a dome: its height above the trunk's end falls from 1.14 at the centre
            // to about 0.24 at the rim.
            var top = crown + new Vector3(MathF.Sin(angle) * far, 1.2f - 0.12f * far * far, MathF.Cos(angle) * far);
            var light = 0.8f + 0.25f * Noise.Hash(i, Look, 306);
            // Leaves measures from the lower edge, so the length is taken off to keep the upper
            // edge at top.
            s.Leaves(Leaf.Willow, top - new Vector3(0, length, 0), 2.4f, length, float.RadiansToDegrees(angle) + 20, 0,
                new(new Vector3(0.66f * light)), new(new Vector3(1.12f * light)));
        }
    }
}
