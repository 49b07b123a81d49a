namespace VQ.SampleContent;

/// <summary>A band-pass filter: lets frequencies near one pitch through, like a mouth or a box.</summary>
/// <param name="width">Bandwidth, from 0.05 for a clear tone to 1 for hardly any tone.</param>
internal struct BandPassFilter(float width)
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
