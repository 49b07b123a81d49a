namespace VQ.Engine;

/// <summary>A sound that can be played any number of times, also at once.</summary>
public sealed class Sound
{
    private readonly byte[] file;
    private readonly float[]? samples;
    private readonly int rate;
    private readonly int channels;

    private Sound(string name, byte[] file, bool streamed)
    {
        Name = name;
        this.file = file;
        using var reader = SampleReader.Open(file);
        rate = reader.Rate;
        channels = reader.Channels;
        if (!streamed) samples = ReadAll(reader);
    }

    public string Name { get; }

    /// <summary>A short sound, decoded at once. Null, with a warning, when the file is damaged.</summary>
    public static Sound? Load(string name, byte[] file) => Make(name, file, streamed: false);

    /// <summary>Music: decoded while it plays.</summary>
    public static Sound? Stream(string name, byte[] file) => Make(name, file, streamed: true);

    internal SampleReader Open() => samples == null ? SampleReader.Open(file) : new Decoded(samples, rate, channels);

    private static Sound? Make(string name, byte[] file, bool streamed)
    {
        try
        {
            return new Sound(name, file, streamed);
        }
        catch (Exception e) // a decoder may fail in any way on a damaged file
        {
            Log.Warn($"[VQ] the sound {name} can't be played: {e.Message}");
            return null;
        }
    }

    private static float[] ReadAll(SampleReader reader)
    {
        var all = new List<float>();
        var part = new float[16384];
        int n;
        while ((n = reader.Read(part)) > 0) all.AddRange(part.AsSpan(0, n));
        return all.ToArray();
    }

    private sealed class Decoded(float[] samples, int rate, int channels) : SampleReader
    {
        private int at;

        public override int Rate => rate;

        public override int Channels => channels;

        public override int Read(Span<float> target)
        {
            var n = Math.Min(target.Length, samples.Length - at);
            samples.AsSpan(at, n).CopyTo(target);
            at += n;
            return n;
        }

        public override void Rewind() => at = 0;
    }
}
