/*
 * Builds the mesh in the builder's local frame, with the front towards -z. Draw sets counter and
 * posts, then hands the same builder to Awning and Wares, which share only Look. Since equal
 * pieces share one mesh, nothing but Look may vary the result.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A market stall: a counter with wares under an awning of striped cloth.</summary>
internal sealed record Stall(int Look) : IPiece
{
    private static readonly SKColor[] cloths = [Palette.Cinnabar, new(0xFF3E6B6A), new(0xFFB07A36), new(0xFF4B4F7A), new(0xFF6F7F48)];
    private static readonly SKColor[] wares = [new(0xFFC8552F), new(0xFFD9A441), new(0xFF7C9A58), new(0xFF8C5A7A), new(0xFFE0C9A0)];

    public void Draw(ObjectMeshBuilder s)
    {
        Tint wood = new SKColor(0xFF6E4630);
        s.BlockWalking(-1.7f, -0.9f, 1.7f, 1);
        s.Box(Surface.Plain, new(-1.6f, 0, -0.75f), new(1.6f, 0.95f, 0.15f), wood * 0.6f, wood);
        s.Box(Surface.Plain, new(-1.7f, 0.95f, -0.85f), new(1.7f, 1.03f, 0.25f), wood * 1.3f);
        foreach (var x in (ReadOnlySpan<float>)[-1.6f, 1.6f])
        {
            s.Box(Surface.Plain, new(x - 0.06f, 0, -0.85f), new(x + 0.06f, 2.28f, -0.73f), wood);
            s.Box(Surface.Plain, new(x - 0.06f, 0, 0.85f), new(x + 0.06f, 2.7f, 0.97f), wood);
        }
        Awning(s);
        Wares(s);
        using (s.At(1.1f, 1.8f, -0.65f)) PaperLamp.Draw(s, new(0.95f, 0.5f, 0.2f), 6, 0.7f);
    }

    private void Awning(ObjectMeshBuilder s)
    {
        const int Stripes = 8;
        // The remainder picks the cloth, so Look 7 gives the third colour. Look must be zero or
        // more, because a negative remainder is no index.
        Tint cloth = cloths[Look % cloths.Length], pale = Palette.Parchment.Darker(0.12f);
        for (var i = 0; i < Stripes; i++)
        {
            float left = -1.9f + i * 3.8f / Stripes, right = left + 3.8f / Stripes;
            var tone = i % 2 == 0 ? cloth : pale;
            // t runs from the high back edge to the low front edge: (y, z) is (2.88, 1.1) at 0 and
            // (2.33, -1.4) at 1. The sine lets the cloth sag 0.14 in the middle, which is why each
            // stripe takes two quads.
            Vector3 At(float x, float t) => new(x, 2.88f - 0.55f * t - 0.14f * MathF.Sin(t * MathF.PI), 1.1f - 2.5f * t);
            s.Quad(Surface.Cloth, At(left, 1), At(left, 0.5f), At(right, 0.5f), At(right, 1), tone, tone * 1.1f);
            s.Quad(Surface.Cloth, At(left, 0.5f), At(left, 0), At(right, 0), At(right, 0.5f), tone * 1.1f, tone * 1.15f);
            // First and last corner coincide, so the quad shrinks to one triangle: a pennant whose
            // tip hangs 0.28 below the front edge.
            s.Quad(Surface.Cloth, At((left + right) / 2, 1) - new Vector3(0, 0.28f, 0), At(left, 1),
                At(right, 1), At((left + right) / 2, 1) - new Vector3(0, 0.28f, 0), tone * 0.8f, tone);
        }
    }

    private void Wares(ObjectMeshBuilder s)
    {
        for (var i = 0; i < 5; i++)
        {
            Tint tone = wares[(i + Look) % wares.Length], basket = new SKColor(0xFF9A7346);
            float x = -1.3f + i * 0.62f, z = -0.35f;
            using (s.At(x, 1.03f, z))
                if ((i + Look) % 3 == 0)
                    s.Turned(Surface.Plain, 7,
                        [(0, 0.1f, tone * 0.7f), (0.15f, 0.17f, tone), (0.32f, 0.09f, tone), (0.4f, 0.12f, tone * 1.2f)]);
                else
                    s.Turned(Surface.Plain, 7,
                    [
                        (0, 0.2f, basket * 0.7f), (0.14f, 0.26f, basket), (0.16f, 0.23f, tone * 0.8f),
                        (0.27f, 0.12f, tone * 1.1f), (0.3f, 0, tone * 1.1f),
                    ]);
        }
    }
}
