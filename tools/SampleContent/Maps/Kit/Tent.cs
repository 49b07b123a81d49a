/*
 * Hangs two sagging cloth sides from a ridge along z, closes the back, and adds a ridge pole and
 * one upright at the open front, -z.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A patched tent, open at the front.</summary>
internal sealed record Tent(int Look) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint cloth = Look % 2 == 0 ? new SKColor(0xFF8A6C4A) : new SKColor(0xFF6E3C34), pole = new SKColor(0xFF5A4432);
        s.BlockWalking(-1.8f, -1.7f, 1.8f, 2);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Patch(Surface.Cloth, 3, 3,
                (u, v) => new(side * (2 * (1 - v) - 0.28f * MathF.Sin(v * MathF.PI)), 2.4f * v - 0.05f,
                    (side > 0 ? -2 + 4 * u : 2 - 4 * u) * (1 - 0.05f * v)),
                (_, v) => cloth * (0.6f + 0.5f * v), Vector2.One);
            s.Quad(Surface.Cloth, new(0, 0, 1.95f), new(0, 2.35f, 1.9f), new(0, 2.35f, 1.9f), new(side * 1.9f, 0, 1.95f),
                cloth * 0.5f, cloth * 0.8f);
        }
        // The first point has radius 0 and closes the pole's front end.
        s.Limb(Surface.Plain, [(new(0, 2.38f, -2.32f), 0), (new(0, 2.38f, -2.3f), 0.05f), (new(0, 2.38f, 2.2f), 0.05f)], 5, pole, pole);
        s.Limb(Surface.Plain, [(new(0, -0.1f, -2), 0.06f), (new(0, 2.7f, -2), 0.05f)], 5, pole, pole);
    }
}
