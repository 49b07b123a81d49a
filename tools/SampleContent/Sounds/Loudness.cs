namespace VQ.SampleContent;

/// <summary>How loud a sound is heard, in dB below the loudest that a file can hold.</summary>
internal static class Loudness
{
    private const int Block = Wave.Rate / 10;
    private const float Silent = 0.05f; // share of the strongest block's power below which a moment doesn't count

    public static float Of(ReadOnlySpan<float> samples)
    {
        var powers = new List<double>();
        float before = 0, heard = 0;
        for (var start = 0; start < samples.Length; start += Block)
        {
            double power = 0;
            var block = samples[start..Math.Min(start + Block, samples.Length)];
            foreach (var sample in block)
            {
                // Ears hear little of what is very low.
                heard = 0.985f * (heard + sample - before);
                before = sample;
                power += heard * heard;
            }
            powers.Add(power / Block);
        }
        var loud = powers.Where(power => power > Silent * powers.Max()).DefaultIfEmpty(1e-12).Average();
        return (float)(10 * Math.Log10(loud));
    }
}
