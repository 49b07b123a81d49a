/*
 * Writes short pieces of music as text in the notation that Tune describes and hands it to a
 * Piece, which gathers the parts into a Wave. Each method names its phrases as constants, then
 * joins and repeats them. The whole number before a part's notes is the bar, from 0, where it
 * enters; the last number given to Piece is the length in bars. Whoever changes a phrase has to
 * recount: entry plus bars of a part must not pass that length.
 */
namespace VQ.SampleContent;

/// <summary>The music of the small maps beyond the field. Players don't stay there long, so these pieces are short.</summary>
internal static class RemotePieces
{
    /// <summary>A hunter's morning: the flute calls, and the hills answer.</summary>
    public static Wave AutumnValley()
    {
        // The space after the last "|" matters once phrases are joined: without it the next note
        // would stick to the bar sign, and Tune.Read would no longer see a bar there.
        const string high = "2, 6,_ 2_ 0 6, | ", low = "1, 5,_ 1_ 0 5, | ", deep = "6,, 3,_ 6,_ 0 3, | ";
        const string call = "2 6 - 5_ 6_ | 1' 6_ 5_ 6 - | ", echo = "5 3_ 5_ 2 - | 1_ 2_ 6, 2 - | ";
        const string trail = "6_ 1'_ 2' - 1'_ 6_ | 5 6_ 5_ 3 - | 5_ 3_ 2 1 6, | 2 - - -";
        const string steps = high + deep + low + high;
        // The lute fills 1 + 3 * 4 + 1 = 14 bars. The tunes of four bars follow each other at 1, 5
        // and 9, which leaves bar 13 to the last low note. Home is the 2, two semitones above F.
        return new Piece(72, 41, 14) // on F, at home on G
            .Pluck(Strings.Lute, 0, high + steps + steps + steps + "2, - - -", 0.42f, ring: 1.5f)
            .Blow(1, call + echo, 0.15f)
            .Pluck(Strings.Zither, 5, call + echo, 0.6f)
            .Blow(9, trail, 0.15f)
            .Strike(Struck.Wood, 5, Times(4, "0 0 6 0 | 0 0 6_ 6_ 0 | "), 0.05f)
            .WithReverb(0.3f, 2.8f);
    }

    /// <summary>Ripples on still water, and a few drops.</summary>
    public static Wave MoonlitLake()
    {
        const string shore = "5,,_ 2,_ 5,_ 6,_ 2_ 6,_ 5,_ 2,_ | ", boat = "3,,_ 3,_ 5,_ 6,_ 1_ 6,_ 5,_ 3,_ | ";
        const string reeds = "6,,_ 3,_ 6,_ 1_ 3_ 1_ 6,_ 3,_ | ";
        const string ripples = shore + reeds + boat + shore;
        const string moon = "5 - 6 1' | 6 - - 3 | 5 - 3_ 2_ 1 | 2 - - - | ", mirror = "2' - 1' 6 | 1' - 6_ 5_ 3 | 5 3 1_ 2_ 6, | 5, - - -";
        // Home is the 5, seven semitones above A flat. The chimes repeat every three bars against
        // tunes of four, so they fall on other places of the tune each time.
        return new Piece(54, 44, 10) // on A flat, at home on E flat
            .Pluck(Strings.Zither, 0, shore + ripples + ripples + "5,, - - -", 0.4f, ring: 3)
            .Blow(1, moon + mirror, 0.13f)
            .Strike(Struck.Chime, 0, Times(3, "0 - 2'' - | 0 - - - | 0 6' - 5' | "), 0.05f)
            .WithReverb(0.42f, 3.4f);
    }

    /// <summary>Something large lives here: a heartbeat under low strings.</summary>
    public static Wave Lair()
    {
        const string prowl = "6,,_ 6,,_ 0_ 6,,_ 1,_ 6,,_ 5,,_ 0_ | 6,,_ 6,,_ 0_ 6,,_ 3,_ 2,_ 1,_ 0_ | ";
        const string stare = "3 - - 2_ 3_ | 6, - - - | 1 - 2 1_ 5,_ | 6, - - - | ";
        const string leap = "6__ 6__ 6__ 6__ 5 3 - | 2__ 2__ 2__ 2__ 3 6, - | 1_ 2_ 3_ 5_ 3 2 | 6, - - -";
        // The lute enters at bar 1 and plays 7 * 2 + 1 bars, to the end of bar 15. The drum stops
        // a bar earlier, so the last note stands alone.
        return new Piece(88, 39, 16) // on E flat, at home on C
            .Drum(0, Times(15, "6,,,_ 6,,,_ 0 6,,,_ 6,,,_ 0 | "), 0.36f)
            .Pluck(Strings.Lute, 1, Times(7, prowl) + "6,, - - -", 0.5f, ring: 0.5f)
            .Blow(3, stare, 0.13f)
            .Pluck(Strings.Zither, 7, leap, 0.5f)
            .Blow(11, stare, 0.13f)
            .Strike(Struck.Bell, 0, "6,, - - -", 0.26f)
            .Strike(Struck.Bell, 11, "3,, - - -", 0.2f)
            .WithReverb(0.4f, 3.4f);
    }

    /// <summary>
    /// It grows by entries: drum at bar 0, lute at 2, the tune at 4 and again on the zither at 12.
    /// The zither reaches the charge at 12 + 4 = 16, where the last Blow joins it with the same
    /// notes.
    /// </summary>
    public static Wave WarDrums()
    {
        const string march = "6,,, 6,,,_ 6,,,_ 3,, 6,,, | 6,,, 6,,,_ 6,,,_ 3,,_ 3,,_ 6,,, | ";
        const string gallop = "6,,_ 6,,__ 6,,__ 3,_ 6,,_ 6,,_ 6,,__ 6,,__ 5,_ 3,_ | 5,,_ 5,,__ 5,,__ 2,_ 5,,_ 1,_ 2,_ 3,_ 5,_ | ";
        const string banners = "6 - 3 6 | 5_ 6_ 1' 2' - | 3' 2'_ 1'_ 6 1' | 5 - 3 - | ";
        const string charge = "6_ 6_ 1'_ 6_ 3' - | 2'_ 1'_ 2'_ 3'_ 5 - | 6 1'_ 6_ 3 5 | 6 - - - | ";
        return new Piece(112, 43, 21) // on G, at home on E
            .Drum(0, Times(10, march) + "6,,, - - -", 0.32f)
            .Pluck(Strings.Lute, 2, Times(9, gallop) + "6,, - - -", 0.4f, ring: 0.4f)
            .Blow(4, banners + charge, 0.12f)
            .Pluck(Strings.Zither, 12, banners + charge, 0.6f, ring: 1)
            .Blow(16, charge, 0.1f)
            .Strike(Struck.Steel, 4, Times(4, "6' - - - | 0 - - - | 0 - - - | 0 - 6' 6' | "), 0.05f)
            .WithReverb(0.22f, 1.8f);
    }

    /// <summary>A contest among friends.</summary>
    public static Wave PlumCourt()
    {
        const string bow = "1, 5,_ 5,_ 3, 5, | ", turn = "6,, 3,_ 3,_ 1, 3, | ", cross = "2, 6,_ 6,_ 5,, 2, | ";
        const string round = bow + turn + cross + bow;
        const string petals = "1'_ 6_ 5_ 6_ 1' 3 | 6_ 5_ 3_ 5_ 6 - | 2_ 3_ 5_ 6_ 5_ 3_ 2 | 3_ 2_ 1 1 - | ";
        const string fans = "3' 2'_ 3'_ 1' 5 | 6_ 1'_ 6_ 5_ 3 - | 2' 1'_ 6_ 5_ 6_ 2' | 1' - - - | ";
        // The second half of the tune begins four bars into it, so the chime enters at 9 + 4 = 13
        // to double it.
        return new Piece(100, 40, 18) // on E
            .Pluck(Strings.Lute, 0, bow + Times(4, round) + "1, - - -", 0.36f, ring: 0.6f)
            .Pluck(Strings.Zither, 1, petals + fans, 0.56f, ring: 1)
            .Blow(9, petals + fans, 0.12f)
            .Strike(Struck.Chime, 13, fans, 0.08f)
            .Strike(Struck.Wood, 1, Times(16, "0 3 0_ 3_ 5 | "), 0.045f)
            .Drum(1, Times(8, "1,, - 0 - | 1,, - 0 1,, | "), 0.22f)
            .WithReverb(0.22f, 1.7f);
    }

    /// <summary>One form, over and over, to the master's count.</summary>
    public static Wave MorningDrill()
    {
        const string stance = "1, - 5, - | 2, - 6, - | 3, - 5, - | 5,, - 1, - | ";
        const string form = "1_ 2_ 3 5 0 | 2_ 3_ 5 6 0 | 3_ 5_ 6 1' 6_ 5_ | 2 3_ 2_ 1 0 | ";
        const string breath = "5 - - 3 | 6 - - - | 1' - 6 5 | 5 - 1 -";
        // The form takes four bars and is heard from 1, 5 and 9; the breath lies over the third
        // round.
        return new Piece(84, 45, 14) // on A
            .Strike(Struck.Wood, 0, Times(13, "5 1 1 1 | "), 0.07f)
            .Pluck(Strings.Zither, 1, Times(3, stance) + "1, - - -", 0.42f, ring: 2.5f)
            .Pluck(Strings.Lute, 1, form, 0.55f, ring: 0.8f)
            .Pluck(Strings.Zither, 5, form + form, 0.5f, ring: 1)
            .Blow(9, breath, 0.11f)
            .Strike(Struck.Bell, 0, "1 - - -", 0.14f)
            .WithReverb(0.2f, 1.6f);
    }

    /// <summary>
    /// The bars have to end in "| ", or the repeats run into each other.
    /// </summary>
    private static string Times(int count, string bars) => string.Concat(Enumerable.Repeat(bars, count));
}
