namespace VQ.SampleContent;

/// <summary>What a martial art sounds like. Arts of one voice differ in their pitch or their tune.</summary>
internal enum ArtVoice { Steel, HeavySteel, Fist, Staff, Bow, Needle, Fire, Water, Gong, Thunder, Chime, Bell, Pipe, Dark }

/// <summary>Composes the sound of a martial art.</summary>
internal static class ArtVoices
{
    private const float Apart = 0.11f; // seconds between strokes or notes

    private static readonly int[] scale = [0, 2, 4, 7, 9, 12, 14]; // semitones

    /// <param name="rank">Its place among the arts of its voice.</param>
    /// <param name="strokes">How many times a weapon is heard.</param>
    public static Wave Make(ArtVoice voice, int rank, int strokes)
    {
        var tuneful = voice >= ArtVoice.Chime;
        var wave = new Wave(tuneful ? 1.5 : 1.1);
        var steps = tuneful ? TuneOf(rank) : Enumerable.Repeat(rank % scale.Length, strokes);
        foreach (var (i, step) in steps.Index())
            foreach (var layer in Stroke(voice, MathF.Pow(2, scale[step] / 12f), seed: 10 * rank + i))
                wave.Add(layer, i * Apart);
        return Damped(Reverb.Apply(wave, tuneful ? 0.22f : 0.12f, tuneful ? 0.9f : 0.5f));
    }

    // Bells would ring on into the next cast.
    private static Wave Damped(Wave wave)
    {
        var samples = wave.Samples;
        var tail = samples.Length / 2;
        for (var i = 0; i < tail; i++) samples[^(i + 1)] *= MathF.Pow(i / (float)tail, 2);
        return wave;
    }

    // Three steps of the scale: no two of the first fifteen ranks have the same.
    private static int[] TuneOf(int rank) => [rank % 5, (rank % 5 + 1 + rank / 5) % scale.Length, rank % 2 == 0 ? 6 : 0];

    private static float[][] Stroke(ArtVoice voice, float pitch, int seed) => voice switch
    {
        ArtVoice.Steel => [Swish.Make(2_000 * pitch, 0.2f, 0.7f, seed), Struck.Steel.Strike(1_200 * pitch, 0.45f, seed)],
        ArtVoice.HeavySteel => [Swish.Make(800 * pitch, 0.35f, 1, seed), Struck.Steel.Strike(480 * pitch, 0.5f, seed)],
        ArtVoice.Fist => [Swish.Make(700 * pitch, 0.14f, 0.8f, seed), Drum.Beat(95 * pitch, 0.22f, 0.9f, seed)],
        ArtVoice.Staff => [Swish.Make(1_100 * pitch, 0.3f, 1, seed), Struck.Wood.Strike(330 * pitch, 0.6f, seed)],
        ArtVoice.Bow => [Strings.Lute.Pluck(110 * pitch, 0.35f, 0.7f, seed), Swish.Make(2_600 * pitch, 0.3f, 0.6f, seed)],
        ArtVoice.Needle => [Swish.Make(3_600 * pitch, 0.1f, 0.8f, seed), Struck.Chime.Strike(2_300 * pitch, 0.15f, seed)],
        ArtVoice.Fire => [Swish.Make(380 * pitch, 0.7f, 1, seed), Drum.Beat(62 * pitch, 0.35f, 0.5f, seed)],
        ArtVoice.Water => [Swish.Make(3_000 * pitch, 0.55f, 0.5f, seed), Strings.Zither.Pluck(880 * pitch, 0.3f, 0.4f, seed)],
        ArtVoice.Gong => [Struck.Bell.Strike(220 * pitch, 0.6f, seed)],
        ArtVoice.Thunder => [Swish.Make(4_200 * pitch, 0.08f, 1, seed), Drum.Beat(48 * pitch, 0.8f, 1, seed)],
        ArtVoice.Chime => [Struck.Chime.Strike(587.3f * pitch, 0.3f, seed)],
        ArtVoice.Bell => [Struck.Bell.Strike(293.7f * pitch, 0.3f, seed)],
        ArtVoice.Pipe => [Flute.Blow(440 * pitch, 0.3f, 0.2f, seed)],
        _ => [Strings.Lute.Pluck(98 * pitch, 0.8f, 0.5f, seed)],
    };
}
