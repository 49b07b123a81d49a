namespace VQ.SampleContent;

/// <summary>A bamboo flute: a soft beginning with some breath in it, then a slight trembling as the tone grows weaker.</summary>
internal static class Flute
{
    private static readonly float[] overtones = [1, 0.28f, 0.13f, 0.05f, 0.03f];

    public static float[] Blow(float hertz, float seconds, float force, int seed)
    {
        const float rise = 0.09f, fall = 0.18f;
        var sound = new float[(int)((seconds + fall) * Wave.Rate)];
        var breath = new BandPassFilter(0.3f);
        double phase = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            var time = (float)i / Wave.Rate;
            var trembling = Math.Clamp((time - 0.35f) / 0.6f, 0, 1) * MathF.Sin(time * 5.1f * MathF.Tau);
            var reaching = -0.012f * MathF.Exp(-time / 0.045f); // the tone comes from a little below
            phase += hertz * (1 + 0.005f * trembling + reaching) / Wave.Rate;
            var tone = 0f;
            for (var k = 0; k < overtones.Length; k++) tone += overtones[k] * (float)Math.Sin(phase * (k + 1) * Math.Tau);

            var air = breath.Next(2 * Noise.Hash(i, 1, seed) - 1, 2 * hertz) * (0.08f + 0.3f * MathF.Exp(-time / 0.05f));
            var envelope = Math.Min(1, time / rise) * Math.Clamp((seconds + fall - time) / fall, 0, 1);
            sound[i] = force * envelope * envelope * (0.6f + 0.4f * MathF.Exp(-time / 0.9f)) * (tone * (1 + 0.1f * trembling) + air);
        }
        return sound;
    }
}
