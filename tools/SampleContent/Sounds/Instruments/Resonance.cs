namespace VQ.SampleContent;

/// <summary>Lets through what swings near one pitch, as a mouth, a box or a hollow does.</summary>
/// <param name="width">From 0.05 for a clear tone to 1 for hardly any.</param>
internal struct Resonance(float width)
{
    private float low, band;

    public float Next(float sample, float hertz)
    {
        var pace = 2 * MathF.Sin(MathF.PI * Math.Min(hertz, Wave.Rate / 7) / Wave.Rate);
        low += pace * band;
        band += pace * (sample - low - width * band);
        return width * band;
    }
}
