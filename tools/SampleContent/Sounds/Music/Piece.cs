namespace VQ.SampleContent;

/// <summary>A piece of music on its way into a wave: players add their tunes, then the reverb follows.</summary>
/// <param name="tempo">Beats per minute.</param>
/// <param name="first">The scale's first note, in semitones above the lowest C of a piano.</param>
internal sealed class Piece(float tempo, int first, int bars)
{
    private const float LastRing = 5; // seconds

    private readonly Wave wave = new(bars * Tune.BeatsPerBar * 60 / tempo + LastRing);
    private int seed;

    public float Beat => 60 / tempo;

    public float Seconds => bars * Tune.BeatsPerBar * Beat;

    /// <summary>A plucked string rings on for as long as its player lets it.</summary>
    /// <param name="bar">Where the tune begins, from 0.</param>
    /// <param name="ring">Beats that each note rings on under the next ones.</param>
    public Piece Pluck(Strings strings, int bar, string tune, float volume, float ring = 2) =>
        Play(bar, tune, volume, (hertz, note, force) => strings.Pluck(hertz, (note.Beats + ring) * Beat, force, ++seed));

    public Piece Blow(int bar, string tune, float volume) =>
        Play(bar, tune, volume, (hertz, note, force) => Flute.Blow(hertz, note.Beats * Beat * 0.96f, force, ++seed));

    public Piece Strike(Struck thing, int bar, string tune, float volume) =>
        Play(bar, tune, volume, (hertz, _, force) => thing.Strike(hertz, force, ++seed));

    public Piece Drum(int bar, string tune, float volume) =>
        Play(bar, tune, volume, (hertz, _, force) => SampleContent.Drum.Beat(hertz, 1.1f, force, ++seed));

    /// <summary>The whole piece as it sounds in its room.</summary>
    public Wave WithReverb(float share, float ring) => Reverb.Apply(wave, share, ring);

    private Piece Play(int bar, string tune, float volume, Func<float, Tune.Note, float, float[]> sound)
    {
        foreach (var note in Tune.Read(tune))
        {
            // As people play: the first beat of a bar is the strongest, and the force and time of each note vary a little.
            var chance = Noise.Hash((int)(note.At * 8), bar, seed);
            var force = (note.At % Tune.BeatsPerBar == 0 ? 0.9f : note.At % 1 == 0 ? 0.75f : 0.62f) + 0.1f * chance;
            var at = (bar * Tune.BeatsPerBar + note.At) * Beat + 0.012f * chance;
            wave.Add(sound(Hertz(first + note.Step), note, force), at, volume);
        }
        return this;
    }

    private static float Hertz(int step) => 32.703f * MathF.Pow(2, step / 12f);
}
