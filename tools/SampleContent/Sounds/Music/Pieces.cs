/*
 * Writes out the music as tune strings and has a Piece play them. Each method gives tempo, first
 * note and number of bars, adds its players at their starting bars, and takes the wave with reverb
 * at the end. Phrases are constants joined into longer tunes, so their bars must add up to where
 * the next player enters. The streamed pieces get their loudness in the table, while Festival sets
 * its own after closing its loop.
 */
namespace VQ.SampleContent;

/// <summary>The music of the sample world, by the names that clients ask for.</summary>
internal static class Pieces
{
    // The numbers by which maps name their music.
    public const int InTown = 1666, InField = 1663, InSolemnPlaces = 1667;
    public const int InValley = 1660, AtLake = 1661, InLair = 1662, InBattle = 1658, AtContest = 1671, AtDrill = 1657;

    private const float Loud = -25; // dB: one hears it when nothing else happens

    /// <summary>
    /// These travel as MPEG files, which lie beside this one. After a change, write the waves and encode them again:
    /// <code>
    /// dotnet run --project tools/SampleContent -- --music OUT
    /// for f in OUT/*.wav; do lame -m m -b 64 --resample 32 $f tools/SampleContent/Sounds/Music/$(basename $f .wav).mp3; done
    /// </code>
    /// </summary>
    public static readonly (string Name, Func<Wave> Play)[] Streamed =
    [
        ("BG_Town1", () => TownAtEvening().Normalize(Loud)),
        ("bg_field", () => BambooField().Normalize(Loud)),
        ("bg_login", () => BeforeTheGate().Normalize(Loud)),
        ("bg_jinshi", () => RemotePieces.AutumnValley().Normalize(Loud)),
        ("bg_geabong", () => RemotePieces.MoonlitLake().Normalize(Loud)),
        ("BG_Dungeon1", () => RemotePieces.Lair().Normalize(Loud)),
        ("BG_Titan01", () => RemotePieces.WarDrums().Normalize(Loud)),
        ("BG_Town2", () => RemotePieces.PlumCourt().Normalize(Loud)),
        ("BG_TitanIntro", () => RemotePieces.MorningDrill().Normalize(Loud)),
    ];

    /// <summary>
    /// Players of a Piece share one running seed, which also varies the force and time of notes.
    /// Moving or adding a call in such a chain therefore slightly changes how all later notes
    /// sound.
    /// </summary>
    private static Wave TownAtEvening()
    {
        // Each of these four is one bar of accompaniment. The trailing bar sign and space matter,
        // because phrases are joined as plain text and the next one would otherwise run into the
        // last note.
        const string home = "1,_ 5,_ 1_ 3_ 5 0 | ";
        const string west = "6,,_ 3,_ 6,_ 1_ 3 0 | ";
        const string hill = "2,_ 6,_ 2_ 3_ 6 0 | ";
        const string river = "5,,_ 2,_ 5,_ 2_ 3 0 | ";
        const string question = "3 5_ 6_ 5 - | 3 2_ 3_ 1 - | 2 3_ 5_ 3 2 | 1_ 2_ 6, - - | ";
        const string answer = "5 6_ 1'_ 6 - | 5 3_ 5_ 2 - | 3_ 5_ 2 1_ 2_ 6, | 1 - - -";
        const string lanterns = "1' 6_ 5_ 6 - | 1'_ 2'_ 6 5 - | 3 5_ 6_ 3 2 | 5 - - - | ";
        const string goodNight = "3 5_ 6_ 5 - | 3 2_ 3_ 1 - | 2_ 3_ 1 6, 5, | 1 - - -";
        // The zither's 19 named bars and 2 closing ones make the 21 of the piece. Above them the
        // flute has bars 2 to 9, the second zither 10 to 13 and the flute again 14 to 17, so the
        // melodies take turns. First note 38 is two semitones above the C at 36.
        return new Piece(63, 38, 21) // on D
            .Pluck(Strings.Zither, 0,
                home + west + home + west + hill + west + home + hill + river + home + west + home + hill + river + home
                    + west + river + home + home + "1, - 5, - | 1, - - -",
                0.5f, ring: 3)
            .Blow(2, question + answer, 0.16f)
            .Pluck(Strings.Zither, 10, lanterns, 0.62f, ring: 2.5f)
            .Blow(14, goodNight, 0.16f)
            .Strike(Struck.Chime, 10, "5' - - - | 0 - - - | 0 - 3' - | 0 - - -", 0.05f)
            .Strike(Struck.Bell, 0, "1, - - -", 0.16f).Strike(Struck.Bell, 18, "1, - - -", 0.14f)
            .WithReverb(0.3f, 2.6f);
    }

    private static Wave BambooField()
    {
        const string bright = "1,_ 5,_ 1_ 5,_ 2_ 5,_ 1_ 5,_ | ";
        const string shade = "6,,_ 3,_ 6,_ 3,_ 1_ 3,_ 6,_ 3,_ | ";
        const string wind = "2,_ 6,_ 2_ 6,_ 3_ 6,_ 2_ 6,_ | ";
        const string path = "5,,_ 2,_ 5,_ 2,_ 6,_ 2,_ 5,_ 2,_ | ";
        // Four bars each. After two bars of introduction they run walk, home, along, twice over,
        // which brings the same accompaniment under each return of the flute at bars 2 and 14 and
        // of the zither at 10 and 22.
        const string walk = bright + shade + wind + path, home = bright + shade + path + bright, along = shade + wind + bright + shade;
        // Two bars, so four of them last the eight bars of a flute melody; the drum rests while
        // the zither has the tune and the wood block joins its first turn.
        const string beats = "1,, - 0 1,,_ 0_ | 1,, - 0 - | ";
        const string leaving = "5_ 6_ 1' - 6_ 5_ | 3 5_ 6_ 5 - | 6_ 1'_ 2' - 1'_ 6_ | 5 - - - | ";
        const string clearing = "3'_ 2'_ 1' - 6_ 1'_ | 2' 1'_ 6_ 5 - | 3_ 5_ 6 5_ 3_ 2 | 1 - - - | ";
        const string stream = "6, 1_ 2_ 3 - | 5_ 3_ 2 - 3_ 2_ | 1 2_ 3_ 5 6 | 3 - - - | ";
        // The lute counts 2 + 12 + 12 + 2 = 28 bars. A phrase made longer or shorter shifts all
        // that follows in its own string, but not the other players, whose bars are given as
        // numbers.
        return new Piece(80, 43, 28) // on G
            .Pluck(Strings.Lute, 0, bright + bright + walk + home + along + walk + home + along + "1,_ 5,_ 1 - - | 1, - - -",
                0.34f, ring: 1)
            .Drum(2, beats + beats + beats + beats, 0.3f).Drum(14, beats + beats + beats + beats, 0.3f)
            .Blow(2, leaving + clearing, 0.13f)
            .Pluck(Strings.Zither, 10, stream, 0.7f)
            .Blow(14, leaving + clearing, 0.13f)
            .Pluck(Strings.Zither, 22, stream, 0.6f)
            .Strike(Struck.Wood, 10, "0 5 0 5_ 5_ | 0 5 0 5 | 0 5 0 5_ 5_ | 0 5 0 5", 0.05f)
            .WithReverb(0.22f, 1.8f);
    }

    private static Wave BeforeTheGate()
    {
        const string gate = "6,,_ 3,_ 6,_ 1_ 3 - | ", stairs = "2,_ 6,_ 2_ 3_ 6 - | ", moon = "1,_ 5,_ 1_ 3_ 5 - | ";
        // The melodies are laid over these: calling falls on climb at bar 2, and waiting falls on
        // rest both at bar 6 and at bar 14. Changing one of them changes the harmony under each
        // return.
        const string climb = gate + moon + stairs + gate, rest = moon + gate + moon + gate;
        const string calling = "6 - 1' 2'_ 1'_ | 6 - - 5_ 3_ | 2 3_ 5_ 6 - | 3 - - - | ";
        const string waiting = "1' - 2' 3'_ 2'_ | 1' 6_ 5_ 6 - | 5_ 3_ 2 3_ 5_ 1 | 6, - - -";
        const string rising = "6,__ 1__ 2__ 3__ 5__ 6__ 1'__ 2'__ 3' - | ";
        // The zither enters at bar 1, after bell and drum have opened alone, so its tune has 19
        // bars and not 20: 1 for rising, 16 for climb and rest, 2 to close.
        return new Piece(58, 36, 20) // on C, at home on A
            .Strike(Struck.Bell, 0, "6,, - - -", 0.3f).Drum(0, "6,,, - 0 - | 0 - 6,,, 6,,,_ 0_", 0.34f)
            .Pluck(Strings.Zither, 1, rising + climb + rest + climb + rest + "6,, - 3, - | 6, - - -", 0.5f, ring: 3)
            .Blow(2, calling + waiting, 0.16f)
            .Pluck(Strings.Zither, 10, "3' 2'_ 1'_ 6 - | 5 6_ 1'_ 3 - | 2' 1'_ 6_ 5 3 | 6 - - -", 0.62f)
            .Drum(10, "6,,, - 0 - | 6,,, - 0 - | 6,,, - 0 - | 6,,, - 6,,, 6,,,_ 0_", 0.26f)
            .Blow(14, waiting, 0.16f)
            .Strike(Struck.Bell, 18, "6,, - - -", 0.24f)
            .WithReverb(0.34f, 3.2f);
    }

    /// <summary>The festival on the market square. It is short, and goes round without a seam.</summary>
    public static Wave Festival()
    {
        const string dance = "5_ 5_ 6_ 1'_ 6 5 | 3_ 5_ 3_ 2_ 1 - | 2_ 2_ 3_ 5_ 3 2 | 1_ 2_ 1_ 6,_ 5, - | ";
        const string turn = "1'_ 6_ 1'_ 2'_ 3' 2' | 1'_ 2'_ 6_ 1'_ 5 - | 3_ 5_ 6_ 5_ 3_ 2_ 1_ 2_ | 1 5, 1 - | ";
        const string steps = "1, 5, 1, 5, | 6,, 3, 6,, 3, | 2, 6, 2, 6, | 5,, 2, 5,, 2, | ";
        const string back = "1, 5, 1, 5, | 6,, 3, 6,, 3, | 5,, 2, 5,, 2, | 1, 5, 1, 0 | ";
        const string hands = "0_ 5_ 0_ 5_ 0_ 5_ 5_ 5_ | 0_ 5_ 0_ 5_ 0_ 5_ 0_ 5_ | ";
        // All parts fill the 16 bars to the end, since the music goes straight on at bar 0: dance
        // and turn are 4 bars each and come twice, hands is 2 bars times 8, the drum 1 bar times
        // 16.
        var piece = new Piece(108, 41, 16) // on F
            .Strike(Struck.Chime, 0, dance + turn + dance + turn, 0.16f)
            .Pluck(Strings.Lute, 0, dance + turn, 0.4f, ring: 0.5f).Pluck(Strings.Zither, 8, dance + turn, 0.4f, ring: 1)
            .Pluck(Strings.Lute, 0, steps + back + steps + back, 0.35f, ring: 0.3f)
            .Strike(Struck.Wood, 0, string.Concat(Enumerable.Repeat(hands, 8)), 0.05f)
            .Drum(0, string.Concat(Enumerable.Repeat("1,, 0 1,,_ 1,,_ 0 | ", 16)), 0.26f);
        // The wave is longer than the bars, as a Piece keeps 5 seconds for the last notes to ring.
        // The loop point is thus the length of the bars, not the end of the wave; 16 bars at
        // another tempo move it along by themselves.
        var wave = piece.WithReverb(0.2f, 1.4f);
        wave.LoopAt(piece.Seconds);
        return wave.Normalize(Loud);
    }
}
