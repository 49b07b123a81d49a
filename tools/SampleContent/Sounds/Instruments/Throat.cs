namespace VQ.SampleContent;

/// <summary>The voice of a living thing: a rough swing, shaped by its throat and its mouth.</summary>
/// <param name="From">Pitch at the beginning, at the strongest moment and at the end.</param>
/// <param name="Mouth">Centre frequencies of the two formants.</param>
/// <param name="Rough">From 0 for a clear voice to 1 for a growl.</param>
internal sealed record Throat(float From, float Peak, float To, float Seconds, (float Low, float High) Mouth, float Rough)
{
    public float[] Cry(float force, int seed)
    {
        var sound = new float[(int)(Seconds * Wave.Rate)];
        BandPassFilter low = new(0.16f), high = new(0.2f);
        double phase = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            var share = (float)i / sound.Length;
            var pitch = share < 0.25f ? float.Lerp(From, Peak, share * 4) : float.Lerp(Peak, To, (share - 0.25f) / 0.75f);
            var shake = Noise.At(i * 60f / Wave.Rate, 0, seed) - 0.5f;
            phase += pitch * (1 + Rough * 0.35f * shake) / Wave.Rate;
            var swing = 1 - 2 * (float)(phase % 1);
            var breath = 2 * Noise.Hash(i, 5, seed) - 1;
            var voice = float.Lerp(swing, breath, 0.12f + 0.3f * Rough * share);
            var open = MathF.Sin(MathF.PI * MathF.Sqrt(share)); // it opens fast and closes slowly
            sound[i] = force * open * (low.Next(voice, Mouth.Low * (0.8f + 0.3f * open)) + 0.6f * high.Next(voice, Mouth.High))
                * (1 - Rough * 0.5f * (0.5f + shake));
        }
        return sound;
    }
}
