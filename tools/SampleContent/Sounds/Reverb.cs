namespace VQ.SampleContent;

/// <summary>Reverb: a feedback delay network of eight delay lines with damping.</summary>
internal static class Reverb
{
    private static readonly int[] lengths = [1_447, 1_693, 1_931, 2_179, 2_473, 2_797, 3_119, 3_463]; // samples

    /// <param name="wetShare">Share of the reverb in the result, from 0 to 1.</param>
    /// <param name="seconds">Seconds until the reverb can't be heard any more.</param>
    public static Wave Apply(Wave dry, float wetShare, float seconds)
    {
        var lines = lengths.Select(length => new float[length]).ToArray();
        var keep = lengths.Select(length => MathF.Pow(0.001f, length / (seconds * Wave.Rate))).ToArray();
        var echoes = new float[lines.Length];
        var dull = new float[lines.Length];
        var samples = dry.Samples;
        for (var i = 0; i < samples.Length; i++)
        {
            var sum = 0f;
            for (var k = 0; k < lines.Length; k++)
            {
                dull[k] = float.Lerp(lines[k][i % lengths[k]], dull[k], 0.35f);
                sum += echoes[k] = keep[k] * dull[k];
            }
            var mixed = sum * 2 / lines.Length; // what each line gets of all the others
            for (var k = 0; k < lines.Length; k++) lines[k][i % lengths[k]] = samples[i] + mixed - echoes[k];
            samples[i] = (1 - wetShare) * samples[i] + wetShare * 0.5f * sum;
        }
        return dry;
    }
}
