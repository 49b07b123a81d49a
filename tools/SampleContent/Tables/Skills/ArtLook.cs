/*
 * Lists the look of each martial art and derives from its number the name and sound under which
 * other code finds it. ArtEffects looks entries up by Art and takes shape, colour, length and
 * strokes from them, while Compose makes the sound from voice, place in the list and strokes. Art
 * must therefore be unique in the list, and the order of entries sharing a voice counts.
 */
using SkiaSharp;
using static VQ.SampleContent.ArtShapes;
using static VQ.SampleContent.ArtVoice;

namespace VQ.SampleContent;

/// <summary>What tells one martial art from all others: a shape in a colour, and a voice.</summary>
/// <param name="Strokes">Number of blows; each has its sound and its share of the damage.</param>
internal sealed record ArtLook(int Art, Action<Glow> Shape, SKColor Color, ArtVoice Voice, int Strokes = 1)
{
    /// <summary>
    /// Sounds are numbered from 3000 by art, so art 100 has 3100. Thrust is the one exception,
    /// which Sound tests for.
    /// </summary>
    private const int FirstSound = 3000, Thrust = 101;

    /// <summary>
    /// Must stay above All: static fields are set in the order of the text, and the looks would
    /// otherwise copy colours that are still empty.
    /// </summary>
    private static readonly SKColor ice = new(0xFF70B8E8), azure = new(0xFF2070FF), jade = new(0xFF20D080), leaf = new(0xFF70C010),
        gold = new(0xFFFFB020), ember = new(0xFFFF6010), red = new(0xFFF01818), rose = new(0xFFFF5890), violet = new(0xFF9040FF),
        earth = new(0xFFA87038), silver = new(0xFFA0A8B8);

    /// <summary>
    /// Add an entry after the others of its voice, since one put before them shifts the number that
    /// Compose passes for each that follows.
    /// </summary>
    public static readonly ArtLook[] All =
    [
        new(100, Whirl(1), ice, Steel), new(Thrust, Pierce(1), ice, Steel), new(102, Cuts(2), leaf, Steel, 2),
        new(103, Cuts(7), violet, Steel, 4), new(104, LightShapes.Shower, ice, Steel, 3),

        new(200, Waves, azure, Fist), new(201, Burst, violet, Fist), new(202, Cuts(1), jade, Fist, 2),
        new(203, Pierce(4), ember, Fist, 4), new(204, LightShapes.Pillar, gold, Fist, 3),

        new(300, Whirl(2), red, HeavySteel), new(301, Cuts(1), gold, HeavySteel), new(302, Cuts(2), ember, HeavySteel, 2),
        new(304, Spikes, earth, HeavySteel, 4), new(310, Lightning, violet, Thunder),

        new(400, Funnel, jade, Staff), new(401, Pierce(2), jade, Staff), new(402, Cuts(3), azure, Staff, 3),
        new(403, Pierce(4), red, Staff, 4), new(404, Rain(7, 0.8f), gold, Staff, 2),

        new(500, Rain(30, 3), ember, Bow, 3), new(501, Pierce(1), gold, Bow), new(502, Orbit(2), rose, Bow, 2),
        new(503, Cuts(4), silver, Bow, 4), new(510, Lightning, azure, Thunder, 2),

        new(600, Whirl(6), rose, Needle, 3), new(601, Burst, leaf, Needle), new(602, Cuts(2), silver, Needle, 2),
        new(603, Orbit(4), gold, Needle, 4), new(604, Inward, silver, Needle, 3),

        new(700, Burst, ember, Fire), new(701, Spikes, red, Fire, 2), new(705, Flames, ember, Fire) { Frames = 66 },
        new(800, Pierce(3), azure, Water), new(801, Spikes, ice, Water, 3),
        new(1000, Burst, gold, Gong), new(1001, Shell, gold, Gong, 2),
        new(1202, Cuts(3), red, Dark), new(1203, LightShapes.Rings, violet, Dark),

        new(702, Flames, red, Chime), new(802, LightShapes.Shower, azure, Chime), new(902, Spikes, leaf, Pipe),
        new(1002, LightShapes.Rings, gold, Bell), new(1100, Shell, silver, Bell), new(1101, LightShapes.Pillar, ember, Chime),
        new(1102, Funnel, silver, Pipe), new(1200, Orbit(3), violet, Bell), new(60, Orbit(1), gold, Chime),
        new(2013, Waves, red, Bell), new(900, LightShapes.Motes, jade, Pipe), new(905, Rain(12, 0.7f), jade, Pipe),

        // Of the two sides, one is bright and the other dark and low.
        new(1204, Shell, ice, Chime), new(1205, Shell, red, Dark),
        new(1206, LightShapes.Pillar, azure, Chime), new(1207, Funnel, violet, Dark),
        new(1210, Inward, rose, Pipe), new(1211, Inward, red, Dark),
        new(1218, Lightning, gold, Bell), new(1219, Flames, violet, Dark),
        new(1220, Inward, azure, Chime), new(1221, Inward, violet, Dark),
        new(1222, LightShapes.Motes, gold, Pipe), new(1223, LightShapes.Motes, violet, Dark),
    ];

    /// <summary>
    /// One second at 30 frames a second; art 705 alone sets its own, 66. Keep it above the 9 frames
    /// that ArtEffects takes for fading, or the fade would begin before the shape does.
    /// </summary>
    public int Frames { get; init; } = 30;

    /// <summary>Name of its script and of its package.</summary>
    public string Name => NameOf(Art);

    /// <summary>The sword's thrust rings like any blade.</summary>
    public int Sound => Art == Thrust ? Blows.Blade : FirstSound + Art;

    /// <summary>
    /// Static, so that a caller with just the number gets the same name: 705 gives "art705".
    /// </summary>
    public static string NameOf(int art) => $"art{art}";

    /// <summary>
    /// The count of earlier entries with the same voice tells apart arts that share one: for
    /// Thunder, art 310 passes 0 and art 510 passes 1. TakeWhile stops at this art's own entry, so
    /// the look has to be in All; for a number that isn't there the whole list would be counted.
    /// </summary>
    public Wave Compose() => ArtVoices.Make(Voice, All.TakeWhile(other => other.Art != Art).Count(other => other.Voice == Voice), Strokes);
}
