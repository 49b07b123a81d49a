/*
 * Sets up two poles, then walks along the rope once, collecting its points and hanging a PaperLamp
 * at each point between the ends. The finished points become one thin limb.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>Lanterns on a rope between two poles, along x.</summary>
internal sealed record LanternRope(float Length, float Height = 5) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        Tint wood = Palette.Pillar.Darker(0.2f);
        foreach (var x in (ReadOnlySpan<float>)[-Length / 2, Length / 2])
        {
            s.BlockWalking(x - 0.12f, -0.12f, x + 0.12f, 0.12f);
            using (s.At(x, 0, 0))
                s.Turned(Surface.Plain, 6,
                [
                    (-0.3f, 0.13f, wood * 0.7f), (0.5f, 0.11f, wood), (Height + 0.2f, 0.07f, wood),
                    (Height + 0.35f, 0.1f, Palette.OldGold), (Height + 0.5f, 0, Palette.OldGold),
                ]);
        }
        // Length 10 gives 4 lanterns, 2 metres apart; below 2.2 there are none and the rope has
        // just its two ends.
        var count = (int)(Length / 2.2f);
        Span<(Vector3, float)> rope = new (Vector3, float)[count + 2];
        for (var i = 0; i < rope.Length; i++)
        {
            var t = i / (count + 1f);
            // t * (1 - t) is 0 at both poles and 0.25 halfway, so the rope sags by at most 0.055
            // of Length.
            var at = new Vector3((t - 0.5f) * Length, Height - Length * 0.22f * t * (1 - t), 0);
            rope[i] = (at, 0.015f);
            // At size 0.62 the string reaches 0.465 up, just short of the rope 0.5 above.
            if (i > 0 && i <= count) using (s.At(at.X, at.Y - 0.5f, 0)) PaperLamp.Draw(s, new(0.6f, 0.3f, 0.1f), 6, 0.62f);
        }
        s.Limb(Surface.Plain, rope, 3, Palette.Night, Palette.Night);
    }
}
