/*
 * Composes short sound effects by laying struck, plucked, blown, beaten and voiced sounds at given
 * seconds on one Wave. A table ties each name to a loudness and to a function that makes the wave
 * only when called. Mix serves single hits and cries, Notes serves little tunes, and both end with
 * reverb. Fixed seeds give each sound the same noise on each run.
 */
namespace VQ.SampleContent;

/// <summary>The sounds of fights, by the names and numbers that clients know them by.</summary>
internal static class Blows
{
    // Skills and everyday effects name these in their scripts.
    public const int Blade = 524, Sweep = 2002, Gathering = 2003, Blessing = 2004, NewLevel = 2005, Coins = 2006, Medicine = 2007;

    /// <summary>
    /// Soft lies 5 dB under Loud, which is about 0.56 of the amplitude.
    /// </summary>
    private const float Loud = -20, Soft = -25; // dB

    /// <summary>
    /// The functions here return waves that are not yet levelled: the loudness stands beside them
    /// for the caller to apply, whereas Press normalizes its own wave. Times inside Mix are seconds
    /// from the start, and its first argument must leave room for the last sound to die away.
    /// </summary>
    public static readonly (string Name, float Loudness, Func<Wave> Make)[] All =
    [
        ("monsterHit", Loud, () => Mix(0.4f, (0, Drum.Beat(120, 0.2f, 0.8f, 1)), (0, Swish.Make(1_900, 0.09f, 1, 2)),
            (0.004f, Struck.Wood.Strike(420, 0.25f, 3)))),
        ("playerImpact", Loud, () => Mix(0.4f, (0, Drum.Beat(86, 0.24f, 0.9f, 4)), (0, Swish.Make(900, 0.12f, 0.9f, 5)))),
        ("playerDeath", Loud, () =>
            Mix(2.4f, (0, Drum.Beat(58, 1, 0.9f, 6)), (0.1f, Flute.Blow(294, 0.5f, 0.16f, 7)), (0.55f, Flute.Blow(220, 1, 0.14f, 8)))),
        ("maleCast", Soft, () =>
            Mix(0.5f, (0, Swish.Make(1_150, 0.3f, 1, 9)), (0.02f, new Throat(150, 190, 120, 0.16f, (620, 1_150), 0.2f).Cry(0.25f, 10)))),
        ("femaleCast", Soft, () =>
            Mix(0.5f, (0, Swish.Make(1_500, 0.27f, 1, 11)), (0.02f, new Throat(260, 330, 230, 0.14f, (760, 1_500), 0.1f).Cry(0.22f, 12)))),
        ("monsterAttack", Soft,
            () => Mix(0.5f, (0, Swish.Make(700, 0.3f, 1, 13)), (0, new Throat(130, 170, 90, 0.32f, (480, 1_200), 0.8f).Cry(0.5f, 14)))),

        // Each kind of monster has its own death cry.
        Death("72", new(190, 260, 110, 0.75f, (520, 1_500), 0.7f)), // boars, and all kinds without their own
        Death("82", new(1_300, 1_700, 900, 0.22f, (1_600, 3_200), 0.05f)), // rabbits
        Death("93", new(620, 880, 420, 0.42f, (900, 2_300), 0.2f)), // foxes
        Death("97", new(95, 130, 58, 1.3f, (380, 900), 0.9f)), // bears
        Death("102", new(150, 200, 95, 0.6f, (640, 1_080), 0.4f)), // robbers
        Death("112", new(170, 230, 110, 0.5f, (600, 1_250), 0.3f)), // archers
        Death("117", new(520, 930, 380, 0.6f, (850, 1_900), 0.35f)), // apes
        // Clay soldiers fall to pieces.
        ("132", Loud, () =>
            Mix(1.4f,
            [
                .. Enumerable.Range(0, 9)
                    .Select(i => (0.07f * i * (1 + 0.08f * i), Struck.Wood.Strike(240 + 70 * (i * 5 % 7), 1 - 0.09f * i, 40 + i))),
            ])),
        Death("137", new(2_400, 3_100, 1_900, 0.16f, (2_900, 4_800), 0.1f)), // bats
        Death("310", new(110, 165, 62, 1.7f, (430, 1_000), 1)), // tigers

        (Name(Blade), Soft, () => Mix(0.9f, (0, Swish.Make(2_300, 0.2f, 0.7f, 21)), (0.09f, Struck.Steel.Strike(1_650, 0.5f, 22)))),
        (Name(Sweep), Soft, () => Mix(0.8f, (0, Swish.Make(900, 0.55f, 1, 23)), (0.16f, Swish.Make(1_700, 0.35f, 0.6f, 24)))),
        (Name(Gathering), Soft, () => Notes("1, 2, 3, 5, 6, 1", 0.045f, 0.14f)),
        (Name(Blessing), Soft, () => Notes("5 1' 3'", 0.13f, 0.3f)),
        (Name(NewLevel), Loud, () => Notes("1 2 3 5 6 1' 2' 3' 5'", 0.08f, 0.3f)),
        (Name(Coins), Soft, () => Mix(1.6f, (0, Struck.Chime.Strike(2_640, 0.5f, 25)), (0.06f, Struck.Chime.Strike(3_100, 0.4f, 26)))),
        (Name(Medicine), Soft, () => Mix(0.6f, (0, Struck.Wood.Strike(520, 0.5f, 27)), (0.07f, Struck.Wood.Strike(760, 0.35f, 28)),
            (0.1f, Swish.Make(700, 0.3f, 0.4f, 29)))),
    ];

    /// <summary>A finger on a small wooden box.</summary>
    public static Wave Press() => Mix(0.25f, (0, Struck.Wood.Strike(980, 0.7f, 30))).Normalize(-32);

    /// <summary>
    /// The wave lasts half a second longer than the cry, so that the reverb can fade: 1.7 seconds
    /// of throat give 2.2. The seed comes from the name's length and the peak pitch, as 2 + 260 =
    /// 262 for "72", so changing either also changes the noise in the cry.
    /// </summary>
    private static (string, float, Func<Wave>) Death(string name, Throat throat) =>
        (name, Loud, () => Mix(throat.Seconds + 0.5f, (0, throat.Cry(1, name.Length + (int)throat.Peak))));

    private static string Name(int number) => $"{number}";

    private static Wave Mix(float seconds, params ReadOnlySpan<(float At, float[] Sound)> sounds)
    {
        // The length is fixed before anything is added; it does not grow out of the sounds.
        var wave = new Wave(seconds);
        foreach (var (at, sound) in sounds) wave.Add(sound, at);
        return Reverb.Apply(wave, 0.12f, 0.5f);
    }

    // A run of notes on a chime and a string, on D.
    private static Wave Notes(string tune, float apart, float force)
    {
        var wave = new Wave(2.2);
        // Only the order of the notes counts: each starts at i * apart, whatever length the tune
        // gives it. Nine notes 0.08 apart put the last at 0.64 seconds, and its chime rings 1.32
        // more, which still fits into 2.2.
        foreach (var (note, i) in Tune.Read(tune).Select((note, i) => (note, i)))
        {
            // Step 0 is 587.3 Hz and 12 steps double it to 1174.6; the string below plays an
            // octave lower.
            var hertz = 587.3f * MathF.Pow(2, note.Step / 12f);
            wave.Add(Struck.Chime.Strike(hertz, force, i), i * apart);
            wave.Add(Strings.Zither.Pluck(hertz / 2, 1, force, i), i * apart);
        }
        return Reverb.Apply(wave, 0.25f, 1.2f);
    }
}
