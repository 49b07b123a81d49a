namespace VQ.SampleContent;

/// <summary>An instrument that rings when it is struck, with several tones that die away one after the other.</summary>
/// <param name="Tones">For each: its frequency as a multiple of the lowest, how loud it is, and how many seconds it rings.</param>
/// <param name="Knock">Volume of the impact itself.</param>
internal sealed record Struck((float Times, float Loud, float Ring)[] Tones, float Knock)
{
    public static readonly Struck Bell = new(
    [
        (0.5f, 0.35f, 4), (1, 1, 3.2f), (1.19f, 0.5f, 2.4f), (1.5f, 0.3f, 1.8f), (2, 0.6f, 1.5f), (2.74f, 0.35f, 0.9f), (4.1f, 0.2f, 0.4f),
    ], 0.02f);
    public static readonly Struck Chime = new([(1, 1, 1.1f), (2.76f, 0.45f, 0.5f), (5.4f, 0.2f, 0.22f)], 0.04f);
    public static readonly Struck Wood = new([(1, 1, 0.09f), (1.62f, 0.6f, 0.05f), (2.9f, 0.3f, 0.03f)], 0.25f);
    public static readonly Struck Steel =
        new([(1, 0.6f, 0.5f), (1.47f, 0.8f, 0.42f), (2.09f, 1, 0.34f), (2.56f, 0.7f, 0.26f), (3.9f, 0.5f, 0.15f)], 0.3f);

    public float[] Strike(float hertz, float force, int seed)
    {
        var sound = new float[(int)(Tones.Max(tone => tone.Ring) * 1.2f * Wave.Rate)];
        foreach (var (times, loud, ring) in Tones)
        {
            var step = hertz * times / Wave.Rate * Math.Tau;
            if (step > Math.PI * 0.9) continue;
            var fade = MathF.Pow(0.001f, 1 / (ring * 1.2f * Wave.Rate));
            var volume = force * loud / Tones.Sum(tone => tone.Loud);
            for (var i = 0; i < sound.Length; i++, volume *= fade) sound[i] += volume * (float)Math.Sin(step * i) * Math.Min(1, i / 40f);
        }
        for (var i = 0; i < Wave.Rate / 50; i++)
            sound[i] += Knock * force * (2 * Noise.Hash(i, 2, seed) - 1) * Math.Min(1, i / 12f) * MathF.Exp(-i / 120f);
        return sound;
    }
}
