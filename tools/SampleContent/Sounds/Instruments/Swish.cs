namespace VQ.SampleContent;

/// <summary>Something moves fast through the air.</summary>
internal static class Swish
{
    /// <param name="hertz">Frequency in the middle, where it is highest.</param>
    public static float[] Make(float hertz, float seconds, float force, int seed)
    {
        var sound = new float[(int)(seconds * Wave.Rate)];
        var air = new BandPassFilter(0.45f);
        for (var i = 0; i < sound.Length; i++)
        {
            var pace = MathF.Sin(MathF.PI * MathF.Pow((float)i / sound.Length, 0.7f)); // it slows down longer than it gathers speed
            sound[i] = force * pace * pace * air.Next(2 * Noise.Hash(i, 4, seed) - 1, hertz * (0.35f + 0.65f * pace));
        }
        return sound;
    }
}
