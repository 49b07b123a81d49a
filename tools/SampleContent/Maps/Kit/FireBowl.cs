using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A fire in a bronze bowl on a leg.</summary>
/// <param name="Jade">Uses glowing crystals instead of fire, because fire looks dark in the night arena.</param>
internal sealed record FireBowl(bool Jade = false) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint bronze = new SKColor(0xFF6F6242), ember = Tint.Shining(new(0xFFD85A1E));
        s.BlockWalking(-0.4f, -0.4f, 0.4f, 0.4f);
        s.Turned(Surface.Plain, 8,
        [
            (0, 0.34f, bronze * 0.6f), (0.1f, 0.1f, bronze), (1.1f, 0.09f, bronze), (1.35f, 0.44f, bronze * 1.4f), (1.4f, 0.4f, bronze),
            (1.36f, 0.34f, ember), (1.4f, 0, ember),
        ]);
        if (Jade)
        {
            using (s.At(0, 1.4f, 0))
            using (s.At(Matrix4x4.CreateScale(0.42f))) new Crystals(1).Draw(s);
            return;
        }
        s.Lamp(0, 1.9f, 0, new(1.12f, 0.72f, 0.4f), 11, 1.7f);
        s.Flame(0, 1.32f, 0, 1);
    }
}
