/*
 * Assembles the arch from the ground up: pillars, beams, brackets, name board with lamps, and last
 * the roofs. Inner and Outer place nearly everything along x, but the heights are plain numbers
 * repeated from step to step, so a change to a pillar or beam must be carried through to what
 * rests on it.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A ceremonial arch of red pillars and three small roofs over a street that runs along z.</summary>
internal sealed record StreetArch(Panel Name) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        const float Inner = 2.9f, Outer = 5.4f;
        Tint red = Palette.Pillar.Lighter(0.06f), beam = new SKColor(0xFF2F5C63);
        Tint stone = Palette.Stone.Lighter(0.05f), gold = Palette.OldGold;
        foreach (var x in (ReadOnlySpan<float>)[-Outer, -Inner, Inner, Outer])
        {
            var tall = MathF.Abs(x) < Outer ? 6.4f : 4.7f;
            // Only the pillars block, which leaves a way 4.9 wide in the middle and one of 1.6 on
            // either side.
            s.BlockWalking(x - 0.45f, -0.6f, x + 0.45f, 0.6f);
            // A drum of stone on a square foot, and gold where the lacquer begins and ends.
            s.Box(Surface.Plain, new(x - 0.55f, -0.6f, -0.6f), new(x + 0.55f, 0.22f, 0.6f), stone * 0.65f, stone);
            using (s.At(x, 0, 0))
                s.Turned(Surface.Plain, 10,
                [
                    (0.2f, 0.42f, stone * 0.7f), (0.34f, 0.5f, stone), (0.66f, 0.5f, stone * 1.1f), (0.82f, 0.38f, stone * 1.2f),
                    (0.84f, 0.27f, gold),
                    (1.02f, 0.29f, gold), (1.04f, 0.25f, red * 0.7f), (tall * 0.6f, 0.24f, red), (tall - 0.3f, 0.23f, red * 1.15f),
                    (tall - 0.28f, 0.27f, gold), (tall - 0.14f, 0.27f, gold), (tall, 0.22f, red),
                ]);
        }
        void Beam(float left, float right, float low, float high, Tint tone) =>
            s.Box(Surface.Plain, new(left, low, -0.2f), new(right, high, 0.2f), tone * 0.85f, tone * 1.1f);
        Beam(-Inner, Inner, 4.5f, 4.95f, beam);
        Beam(-Inner, Inner, 5.75f, 6.2f, beam);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            Beam(MathF.Min(side * Inner, side * Outer), MathF.Max(side * Inner, side * Outer), 3.9f, 4.4f, beam);
        // Carved brackets in the corners under the beams.
        foreach (var (x, y, way) in ((float, float, int)[])
            [(-Inner, 4.5f, 1), (Inner, 4.5f, -1), (-Outer, 3.9f, 1), (-Inner, 3.9f, -1), (Inner, 3.9f, 1), (Outer, 3.9f, -1)])
            for (var step = 0; step < 3; step++)
            {
                // Each step down is 0.28 shorter. From the pillar at -2.9 with way 1 the ends lie
                // at -1.95, -2.23 and -2.51, while y is the underside of the beam above.
                var end = x + way * (0.95f - 0.28f * step);
                Beam(MathF.Min(x, end), MathF.Max(x, end), y - 0.2f * (step + 1), y - 0.2f * step, step == 1 ? gold : beam);
            }
        s.Box(Surface.Plain, new(-0.47f, 4.92f, -0.23f), new(0.47f, 5.8f, 0.23f), gold * 0.8f);
        // A quad shows only its front, so the name is drawn again after a half turn and reads
        // correctly from both directions. It lies 0.01 before the board to keep the two surfaces
        // apart.
        for (var side = 0; side < 2; side++)
            using (s.At(0, 0, 0, side * 180))
            {
                s.Quad(Surface.Joinery, new(-0.45f, 4.92f, -0.24f), new(-0.45f, 5.8f, -0.24f),
                    new(0.45f, 5.8f, -0.24f), new(0.45f, 4.92f, -0.24f), new Tint(Vector3.One, 0.6f), Name.Part());
                foreach (var x in (ReadOnlySpan<float>)[-1.9f, 1.9f])
                    using (s.At(x, 3.75f, -0.1f)) if (side == 0) PaperLamp.Draw(s, new(0.9f, 0.45f, 0.16f), 8);
            }
        // 6.4 here and 4.7 below are the tops of the inner and outer pillars.
        using (s.At(0, 6.4f, 0)) new Roof(2 * Inner + 1.9f, 2.6f, 1.15f) { Hip = 0.6f, Sweep = 0.55f, Walls = new(Inner, 0.2f) }.Draw(s);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            using (s.At(side * (Inner + Outer) / 2, 4.7f, 0))
                new Roof(Outer - Inner + 1.3f, 2.2f, 0.9f) { Hip = 0.6f, Sweep = 0.4f, Walls = new((Outer - Inner) / 2, 0.2f) }.Draw(s);
    }
}
