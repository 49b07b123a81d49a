namespace VQ.SampleContent;

/// <summary>
/// A tune in numbered notation. 1 2 3 5 6 are the five notes of the scale, 0 is silence; "'" behind a number lifts it by
/// an octave and "," lowers it; "_" halves its beat, and each "-" after it holds it for one beat more. A bar has four beats.
/// </summary>
internal static class Tune
{
    public const int BeatsPerBar = 4;

    private static readonly int[] steps = [0, 0, 2, 4, 5, 7, 9, 11]; // semitones above the first note

    /// <param name="At">Start in beats.</param>
    /// <param name="Step">Semitones above the scale's first note.</param>
    public readonly record struct Note(float At, float Beats, int Step);

    public static IEnumerable<Note> Read(string text)
    {
        var at = 0f;
        var note = default(Note);
        foreach (var sign in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (sign == "|")
            {
                if (at % BeatsPerBar != 0) throw new FormatException($"Beat {at} of the tune \"{text}\" can't end a bar.");
                continue;
            }
            if (sign == "-")
            {
                at++;
                if (note.Beats > 0) note = note with { Beats = note.Beats + 1 };
                continue;
            }
            if (note.Beats > 0) yield return note;
            var beats = 1f;
            foreach (var _ in sign.Where(c => c == '_')) beats /= 2;
            note = sign[0] == '0'
                ? default
                : new(at, beats, steps[sign[0] - '0'] + 12 * (sign.Count(c => c == '\'') - sign.Count(c => c == ',')));
            at += beats;
        }
        if (note.Beats > 0) yield return note;
    }
}
