using System.Numerics;

namespace VQ.SampleContent;

/// <summary>A dark opening between leaning rocks, a fire bowl at each side.</summary>
internal sealed record CaveMouth : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint night = Tint.Shining(new(0xFF0A0D18)), deep = Tint.Shining(new(0xFF2E5A58));
        const float Half = 4.2f, Tall = 5.6f;
        s.BlockWalking(-11, 0.4f, 11, 7);
        s.Patch(Surface.Masonry, 12, 3, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(u * MathF.PI);
            return new(cos * Half * (1 - 0.2f * v), sin * Tall * (1 - 0.2f * v) - 0.3f, 0.3f + 3.4f * v);
        }, (_, v) => Tint.Mix(Palette.Stone.Darker(0.3f), night, v), new(4, 1));
        // Rock fills the gaps between the mouth and the boulders around it.
        s.Patch(Surface.Plain, 12, 1, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(u * MathF.PI);
            return new(-cos * Half * (1 + 0.4f * v), sin * Tall * (1 + 0.4f * v) - 0.3f, 0.3f + 1.2f * v);
        }, (_, _) => Palette.Stone.Darker(0.35f), Vector2.One);
        // The way goes on into the dark, where something shines low on the ground.
        s.Patch(Surface.Plain, 16, 6, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(u * MathF.PI);
            return new(cos * Half * (1 - v), sin * Tall * (1 - v) - 0.3f, 3.5f + 0.1f * v);
        }, (_, v) => Tint.Mix(night, deep, v * v * v), Vector2.One);
        foreach (var (x, y, z, size, look) in new[]
        {
            (-7.3f, -0.6f, 2f, 4.4f, 1), (7.4f, -0.6f, 2.1f, 4.6f, 2), (-6.4f, 4.4f, 3f, 3.4f, 3), (6.5f, 4.6f, 3f, 3.2f, 4),
            (0.2f, 7.9f, 4f, 4.4f, 5), (-11, -0.5f, 3.4f, 4.2f, 6), (11, -0.5f, 3.6f, 4f, 7), (-3.4f, 7f, 4.6f, 3.8f, 8),
            (4, 7.2f, 4.8f, 3.8f, 9), (-5.8f, 2.8f, 6, 2.7f, 2), (5.8f, 2.8f, 6, 2.7f, 3),
        })
            using (s.At(x, y, z, look * 50, size)) new Boulder(look, 1.1f).Draw(s);
        // A rock closes the back, which is visible from the hill behind.
        using (s.At(Matrix4x4.CreateScale(10, 6.5f, 3) * Matrix4x4.CreateTranslation(0, -0.5f, 6.3f))) new Boulder(1, 1.1f).Draw(s);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            using (s.At(side * 5.6f, 0, -2.2f)) new FireBowl().Draw(s);
    }
}
