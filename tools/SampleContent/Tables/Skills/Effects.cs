using System.Text.Json;

namespace VQ.SampleContent;

/// <summary>
/// What is seen when something happens: scripts by name, each with the motion of the acting figure, the moment at which
/// the blow lands, and models or lights that appear. Frames run at 30 a second.
/// </summary>
internal static class Effects
{
    public const string Blow = "blow", Gather = "gather", Blessing = "blessing", Afterglow = "afterglow";

    private const string Spark = "hit01"; // a small additive billboard, the one that everything here is made of

    public static IEnumerable<Row> OfSkills()
    {
        yield return Script(Blow, 0, 24, 0, 0, Sparks(11, 21, 0.9f, height: 55)); // the weapons' own motions say when it lands
        yield return Script(Gather, 0, 12, 0, Blows.Gathering, Glow(60, onCaster: true), Sparks(0, 12, 1.2f, onCaster: true));
        yield return Script(Blessing, 0, 30, 0, Blows.Blessing, Glow(140, onCaster: true), Sparks(0, 30, 2.2f, onCaster: true));
        yield return Script(Afterglow, 0, 30, 0, 0, Glow(140, onCaster: true));
        foreach (var script in ArtEffects.Scripts()) yield return script;
    }

    /// <summary>The flash of a blow on the actor that is hit.</summary>
    public static Row Flash(string name, float size) => Script(name, 0, 24, 0, 0, Sparks(0, 24, size, onCaster: true));

    /// <param name="lands">Frame of the blow; 0 for none.</param>
    /// <param name="sound">Heard just before the blow lands; 0 for none.</param>
    private static Row Script(string name, int motion, int end, int lands, int sound, params object[] keys) =>
        Row.Of(name, motion, end, lands == 0 ? "" : $"{lands}:100", sound == 0 ? "" : $"{Math.Max(0, lands - 6)}:{sound}",
            JsonSerializer.Serialize(new { keys, next = "" }));

    public static object Sparks(int from, int to, float size, bool onCaster = false, int height = 90) => new
    {
        package = Spark,
        model = Spark,
        caster = onCaster,
        linked = true,
        frame = from,
        stop = to,
        alpha = 1,
        fadeFrame = to - 8,
        fadeMs = 260,
        pos = (float[])[0, height, 0],
        scale = (float[])[size, size, size],
    };

    private static object Glow(int radius, bool onCaster) =>
        new { light = true, caster = onCaster, linked = true, frame = 0, stop = 20, radius, alpha = 1, pos = (float[])[0, 110, 0] };
}
