/*
 * Builds a trunk up to a fork, and from there four boughs that each carry three clumps of leaves.
 * Nearly all measures are shares of Height, so a small tree keeps its proportions. Look turns the
 * fork and the boughs and varies the size of the clumps, without any random state.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A leafy tree, or a plum in blossom.</summary>
/// <param name="Gold">How far its leaves have turned to autumn colours, up to 1.</param>
internal sealed record LeafTree(Leaf Leaf, int Look, float Height = 7.5f, float Gold = 0) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint bark = Leaf == Leaf.Blossom ? new SKColor(0xFF4A3434) : new SKColor(0xFF5E4A3C);
        var fork = new Vector3(0.3f * MathF.Sin(Look), Height * 0.32f, 0.3f * MathF.Cos(Look));
        // The trunk starts below the ground, so that no gap shows on uneven terrain.
        s.Limb(Surface.Plain,
            [(new(0, -0.2f, 0), 0.075f * Height), (fork * 0.14f, 0.037f * Height), (fork * 0.5f, 0.026f * Height), (fork, 0.022f * Height)],
            6, bark * 0.7f, bark);
        s.BlockWalking(-0.3f, -0.3f, 0.3f, 0.3f);
        // Gold 0 leaves the colours as they are; towards 1 red grows and blue halves.
        var season = Vector3.Lerp(Vector3.One, new(1.45f, 1.08f, 0.5f), Gold);
        // Four boughs, one above the other, each with a cloud of leaves.
        for (var bough = 0; bough < 4; bough++)
        {
            // Higher boughs are shorter and lighter: far falls from 0.27 to 0.06 of Height. A
            // fifth bough would get a negative reach.
            float angle = bough * 2.1f + Look * 1.3f, far = Height * (0.27f - 0.07f * bough), light = 0.74f + 0.1f * bough;
            var middle = fork with { Y = Height * (0.5f + 0.115f * bough) }
                + new Vector3(MathF.Sin(angle) * far, 0, MathF.Cos(angle) * far);
            s.Limb(Surface.Plain, [(fork, 0.014f * Height), (middle, 0.004f * Height)], 4, bark, bark);
            for (var i = 0; i < 3; i++)
            {
                float around = i * 2.1f + bough, size = Height * (0.3f + 0.12f * Noise.Hash(i, Look * 7 + bough, 303));
                var at = middle + new Vector3(MathF.Sin(around) * size * 0.42f, size * 0.16f * (i - 1), MathF.Cos(around) * size * 0.42f);
                Tint low = new(season * (0.62f * light)), high = new(season * (1.16f * light));
                // The two are a quarter turn apart, so when one is seen edge-on from the side, the
                // other shows its face.
                for (var k = 0; k < 2; k++)
                    s.Leaves(Leaf, at - new Vector3(0, size * 0.45f, 0), size * 1.15f, size * 0.95f,
                        i * 50 + k * 90 + bough * 25, 0, low, high);
                s.Leaves(Leaf, at + new Vector3(0, size * 0.12f, -size * 0.45f), size * 1.1f, size * 1.05f, 0, 0.97f, high, high);
            }
        }
    }
}
