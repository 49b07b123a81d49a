/*
 * Builds small effects and offers each as a job, along with the picture of the ground shadow. When
 * a job's delegate runs, a builder adds pictures to a Glow, sets keyframes on its Motion for the
 * joint names it got back, and Save then writes model, clip and texture. A clip of n frames ends
 * at frame n - 1, so the last keys are there.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>What shines: the mark where the hero goes, the flash of a blow, snow and petals in the air.</summary>
internal sealed class LightMaker : IMaker
{
    public IEnumerable<Job> Jobs(SampleFiles files)
    {
        yield return new("the shadow of everybody", () => GroundShadow.Save(files));
        yield return new("the flash of a blow", () => Flash().Save(files, "hit01", new(0xFFFFF6DC), Palette.Gold));
        yield return new("the mark on the ground", () => Mark().Save(files, "movepoint", new(0xFFF4FFE8), Palette.Jade.Lighter(0.1f)));
        yield return new("the snow", () => Falling("snow", 240, 0.03f, 0.5f).Save(files, "snow", Drift.Flakes()));
        yield return new("the petals", () => Falling("petals", 320, 0.045f, 1.1f).Save(files, "login_flower01", Drift.Petals()));
    }

    private static Glow Flash()
    {
        var glow = new Glow("hit01", 20);
        var star = glow.Add(Glow.Star, new(0.42f));
        var ring = glow.Add(Glow.Ring, new(0.34f));
        (int, float, float, float)[] sizes =
        [
            (0, 0.25f, 0, 0.1f), (2, 1.25f, 10, 0.6f), (5, 0.9f, 20, 1), (11, 0.3f, 40, 1.35f), (19, 0.01f, 60, 0.01f),
        ];
        // The star takes the second number of a row and peaks at frame 2; the ring takes the last
        // one and grows until frame 11.
        foreach (var (frame, size, turn, wide) in sizes)
            glow.Motion.Scale(star, frame, new(size)).Scale(ring, frame, new(wide));
        // Sparks fly out and fall.
        for (var i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.399f);
            var way = Vector3.Normalize(new(cos, 0.25f + 0.5f * Noise.Hash(i, 0, 5), sin)) * (0.35f + 0.3f * Noise.Hash(i, 1, 5));
            var spark = glow.Add(Glow.Spark, new(0.03f, 0.075f));
            for (var frame = 0; frame < 20; frame += 3)
            {
                var t = frame / 19f;
                glow.Motion.Move(spark, frame, way * (1 - (1 - t) * (1 - t)) + new Vector3(0, -0.45f * t * t, 0))
                    .Scale(spark, frame, new(MathF.Max(0.01f, frame == 0 ? 0.4f : 1.2f * (1 - t))));
            }
            glow.Motion.Scale(spark, 19, new(0.01f));
        }
        return glow;
    }

    private static Glow Mark()
    {
        const int Frames = 40;
        var glow = new Glow("movepoint", Frames);
        var still = glow.Add(Glow.Ring, new(0.36f), lies: true);
        var wave = glow.Add(Glow.Ring, new(0.36f), lies: true);
        var middle = glow.Add(Glow.Soft, new(0.16f), lies: true);
        // A ring that stays, and one that runs into it.
        glow.Motion.Scale(still, 0, new(0.95f)).Scale(still, Frames / 2, new(1.05f)).Scale(still, Frames - 1, new(0.95f))
            .Scale(middle, 0, new(1)).Scale(middle, Frames / 2, new(0.7f)).Scale(middle, Frames - 1, new(1));
        // The last key repeats the first, so the clip can start again without a jump. The wave is
        // tiny from frame 34 to 38, then returns to full size within one frame.
        glow.Motion.Scale(wave, 0, new(1.9f)).Scale(wave, 26, new(0.7f)).Scale(wave, 34, new(0.01f))
            .Scale(wave, Frames - 2, new(0.01f)).Scale(wave, Frames - 1, new(1.9f));
        for (var i = 0; i < 4; i++)
        {
            var mote = glow.Add(Glow.Spark, new(0.016f, 0.06f));
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.PI / 2);
            // Keys are on frames 0, 13, 26 and 39. Mote 0 has the heights 0.08, 0.18, 0.28 and
            // again 0.08, so it ends where it began; this relies on Frames - 1 being 3 * 13.
            for (var frame = 0; frame < Frames; frame += 13)
                glow.Motion.Move(mote, frame, new(cos * 0.28f, 0.08f + 0.1f * ((frame / 13 + i) % 3), sin * 0.28f));
        }
        return glow;
    }

    /// <summary>Layers of flakes around the eye. Each sinks, and begins above again when its turn comes.</summary>
    /// <param name="drift">Metres to the side.</param>
    private static Glow Falling(string name, int frames, float size, float drift)
    {
        const int Layers = 12, Flakes = 70;
        const float High = 7;
        var glow = new Glow(name, frames, shines: false);
        for (var layer = 0; layer < Layers; layer++)
        {
            // The query is lazy and reads layer, which the loop goes on changing; Around
            // enumerates it before that happens.
            var places = Enumerable.Range(0, Flakes).Select(i =>
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * Noise.Hash(i, layer, 71));
                var far = 2 + 8.4f * Noise.Hash(i, layer, 72);
                return new Vector3(cos * far, 3 * Noise.Hash(i, layer, 73) - 3, sin * far);
            });
            var node = glow.Around(layer % 4, size, places);
            // Each layer starts over at another frame, from 18 to 221 in the 240 frames of the
            // snow, so they don't jump together.
            var turn = frames * (layer + 1) / (Layers + 1);
            Vector3 At(float t) =>
                new(drift * MathF.Sin(t * MathF.Tau + layer), High * (0.5f - t), drift * MathF.Cos(t * MathF.Tau + layer));
            for (var step = 0; step <= 8; step++)
            {
                var frame = step * (frames - 1) / 8;
                if (frame != turn && frame != turn + 1) glow.Motion.Move(node, frame, At(Share(frame)));
            }
            // The jump from bottom to top takes a single frame. Both ends have the same sideways
            // drift, because the sine has gone round once, so only the height changes.
            glow.Motion.Move(node, turn, At(1)).Move(node, turn + 1, At(0));

            // Share of the fall, counted from turn + 1 and running on across the end of the clip.
            // In layer 0 of the snow, frame 239 gives 220/239 and frame 0 gives 221/239, so the
            // repeat is smooth.
            float Share(int frame) => (frame > turn ? frame - turn - 1 : frame - turn - 1 + frames) / (float)(frames - 1);
        }
        return glow;
    }
}
