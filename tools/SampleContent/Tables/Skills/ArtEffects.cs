/*
 * Joins each martial art with its look and makes two things from the pair: a script row and the
 * lights that the script shows. Script takes the motion and the frame of impact from BlowOf and
 * times sound, shape, missile and strokes around that frame. Script and Lights must agree on
 * package names and on which arts fly, so both go through MissileOf and Flies.
 */
using System.Text.Json;

namespace VQ.SampleContent;

/// <summary>The script of each martial art: the hero's motion, when its strokes land, and its lights.</summary>
internal static class ArtEffects
{
    private const int FirstBlow = 71, BlowsApart = 30, PalmMotion = 104; // motions
    private const int PalmLands = 14, StrokesApart = 3, Flight = 7, Fade = 9, HeardBefore = 5; // frames
    private const int ArmsReach = 300; // cm

    /// <summary>Which of a weapon's six blows each art of its school is struck with. The last two are the widest.</summary>
    private static readonly int[] blows = [5, 4, 1, 3, 0];

    public static IEnumerable<Row> Scripts() => MartialArts.All.Select(art => Script(art, LookOf(art)));

    public static IEnumerable<EventLight> Lights() => MartialArts.All.SelectMany(art => Lights(art, LookOf(art)));

    /// <summary>
    /// An art without a look stops the run with an exception, at the time the rows are enumerated.
    /// </summary>
    private static ArtLook LookOf(MartialArt art) =>
        Array.Find(ArtLook.All, look => look.Art == art.Index) ?? throw new InvalidOperationException($"the art {art.Index} has no look");

    private static bool Flies(MartialArt art) => art.Range > ArmsReach;

    private static string MissileOf(ArtLook look) => $"{look.Name}_missile";

    private static IEnumerable<EventLight> Lights(MartialArt art, ArtLook look)
    {
        yield return new(look.Name, look.Shape, look.Color, look.Frames);
        if (Flies(art)) yield return new(MissileOf(look), ArtShapes.Missile, look.Color, 2 * Flight);
    }

    private static Row Script(MartialArt art, ArtLook look)
    {
        // An art of this kind has no motion and no strokes; shape and sound start at frame 0.
        if (art.TargetKind == 1) return Row.Of(look.Name, 0, look.Frames, "", $"0:{look.Sound}", Json([Shape(look, 0, onCaster: true)]));
        var (motion, lands) = BlowOf(art);
        var heard = Math.Max(0, lands - HeardBefore);
        List<object> keys = [Shape(look, art.AroundSelf ? heard : lands - 1, art.AroundSelf)];
        if (art.AroundSelf) keys.Add(Effects.Sparks(lands, lands + 12, 1.4f));
        // Leaves 7 frames early to arrive with the blow: a palm that lands at 14 sends it at 7.
        if (Flies(art)) keys.Add(Missile(look, Math.Max(0, lands - Flight)));
        // A palm with 2 strokes gives "14:50;17:50".
        var strokes = Enumerable.Range(0, look.Strokes).Select(i => $"{lands + StrokesApart * i}:{ShareOf(i, look.Strokes)}");
        return Row.Of(look.Name, motion, lands + look.Frames, string.Join(';', strokes), $"{heard}:{look.Sound}", Json(keys));
    }

    /// <summary>In per cent; the first stroke takes what doesn't divide.</summary>
    private static int ShareOf(int stroke, int strokes) => 100 / strokes + (stroke == 0 ? 100 % strokes : 0);

    /// <summary>
    /// Arts of one weapon are ranked by Index, and the rank picks from blows, so a weapon can have
    /// at most five arts. For weapon kind 2 the first art takes blow 5: motion 71 + 30 + 5 = 106.
    /// </summary>
    private static (int Motion, int Lands) BlowOf(MartialArt art)
    {
        if (art.WeaponKind == 0) return (PalmMotion, PalmLands);
        var blow = blows[MartialArts.All.Count(other => other.WeaponKind == art.WeaponKind && other.Index < art.Index)];
        return (FirstBlow + BlowsApart * (art.WeaponKind - 1) + blow, Fighting.All[art.WeaponKind - 1].Lands[blow]);
    }

    /// <summary>
    /// The property names of the anonymous objects become the JSON keys, so renaming one changes
    /// the script.
    /// </summary>
    private static string Json(List<object> keys) => JsonSerializer.Serialize(new { keys, next = "" });

    private static object Shape(ArtLook look, int from, bool onCaster) => new
    {
        package = look.Name,
        model = look.Name,
        caster = onCaster,
        linked = true,
        coordinate = 2, // turned as the caster is, so that a cut runs across the caster's view
        frame = from,
        stop = from + look.Frames,
        alpha = 1,
        fadeFrame = from + look.Frames - Fade,
        fadeMs = Milliseconds(Fade),
        pos = (float[])[0, 6, 0],
    };

    private static object Missile(ArtLook look, int from) => new
    {
        package = MissileOf(look),
        model = MissileOf(look),
        caster = true,
        frame = from,
        stop = from + Flight,
        alpha = 1,
        moveFrame = from,
        moveMs = Milliseconds(Flight),
        toward = 1,
        pos = (float[])[0, 125, 0],
        dest = (float[])[0, 80, 0],
    };

    /// <summary>
    /// At 30 frames a second, rounded down: 9 frames give 300, 7 give 233. Dividing first would
    /// lose more.
    /// </summary>
    private static int Milliseconds(int frames) => frames * 1000 / 30;
}
