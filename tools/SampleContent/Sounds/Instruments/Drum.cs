/*
 * Builds a drum beat sample by sample from a sinking sine and a short burst of dulled noise,
 * repeatable for the same seed.
 */
namespace VQ.SampleContent;

/// <summary>A large drum with a slack skin: its tone sinks as it dies away.</summary>
internal static class Drum
{
    public static float[] Beat(float hertz, float ring, float force, int seed)
    {
        var sound = new float[(int)(ring * Wave.Rate)];
        double phase = 0;
        float skin = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            var time = (float)i / Wave.Rate;
            // Phase adds up in turns, so the falling pitch causes no jumps: 120 Hz starts at 204.
            phase += hertz * (1 + 0.7f * MathF.Exp(-time / 0.035f)) / Wave.Rate;
            skin = float.Lerp(2 * Noise.Hash(i, 3, seed) - 1, skin, 0.93f);
            var dying = MathF.Exp(-6.9f * time / ring);
            sound[i] = force * (dying * (float)Math.Sin(phase * Math.Tau) + 1.6f * skin * MathF.Exp(-time / 0.02f)) * Math.Min(1, i / 60f);
        }
        return sound;
    }
}
