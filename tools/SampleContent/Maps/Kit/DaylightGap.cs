using System.Numerics;

namespace VQ.SampleContent;

/// <summary>The way out of a cave: nothing but light.</summary>
internal sealed record DaylightGap : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint light = Tint.Shining(new(0xFFE8E2F0)), rim = Tint.Shining(new(0xFF6D7FA0));
        s.BlockWalking(-6, -8, 6, 0.2f);   // also behind it, from where it is invisible
        s.Patch(Surface.Plain, 14, 3, (u, v) =>
        {
            var (sin, cos) = MathF.SinCos(u * MathF.PI);
            return new(-cos * 2.9f * (1 - v), sin * 4.2f * (1 - v), -0.4f);
        }, (_, v) => Tint.Mix(rim, light, MathF.Sqrt(v)), Vector2.One);
        s.Lamp(0, 2.4f, 1, new(0.85f, 0.88f, 1.05f), 20, 3.4f);
    }
}
