using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>
/// Bows, from the plainest on. The left hand is at 0 and holds the grip; the string is behind it, and the bow stands upright when the
/// arm points at a target.
/// </summary>
internal static class Bows
{
    public static readonly Action<Prop>[] All =
    [
        t => Strung(t, 0.58f, 0.014f, 0, Prop.Wood(Metals.Cane), Metals.Hemp),
        Hunting,
        // Horn, with white tips that bend far forward.
        t =>
        {
            Strung(t, 0.72f, 0.024f, 0.07f, Prop.Wood(Metals.Black.Lighter(0.1f)), Palette.Cinnabar);
            Tips(t, 0.72f, Prop.Dyed(Metals.Snow), new(0.013f, 0.017f), (0.07f, 0.06f), (0.18f, 0.08f));
        },
        // Blue, with spikes like lightning.
        t =>
        {
            Strung(t, 0.78f, 0.022f, 0.05f, Metals.Blade(Metals.Azure, Metals.Ice), Palette.Gold);
            foreach (var share in (float[])[0.35f, 0.68f])
                Both(t, 0.78f, 0.05f, share, Metals.Blade(Metals.Ice, Metals.Azure), new(0.006f, 0.028f), (-0.07f, 0.1f),
                    (-0.035f, 0.15f), (-0.13f, 0.26f));
            t.Glow(new(0, -0.03f, -0.86f), new(0, -0.03f, 0.86f), 0.16f, Metals.Azure.Darker(0.5f));
        },
        // Gold, with red and orange feathers along both limbs.
        t =>
        {
            Strung(t, 0.82f, 0.028f, 0.08f, Prop.Steel(Palette.Gold), Palette.Cinnabar);
            for (var feather = 0; feather < 4; feather++)
            {
                var share = 0.24f + 0.2f * feather;
                Both(t, 0.82f, 0.08f, share, Prop.Dyed(feather % 2 == 0 ? Palette.Cinnabar.Lighter(0.12f) : Metals.Flame),
                    new(0.006f, 0.034f),
                    (-0.06f, 0.06f), (-0.1f, 0.14f), (-0.11f - 0.02f * feather, 0.26f));
            }
            t.Horn(Prop.Steel(Palette.Gold), new(0.02f, 0.024f), new(0, -0.05f, 0), new(0, -0.11f, 0.01f), new(0, -0.17f, -0.03f))
                .Glow(new(0, -0.07f, -0.95f), new(0, -0.07f, 0.95f), 0.22f, Metals.Flame.Darker(0.45f));
        },
    ];

    /// <summary>What robbers carry as well.</summary>
    public static void Hunting(Prop t) => Strung(t, 0.68f, 0.0175f, 0, Prop.Wood(new(0xFF6A4630)), Palette.Cinnabar);

    /// <param name="tall">Half its length.</param>
    /// <param name="recurve">How far its ends bend away from the string.</param>
    private static void Strung(Prop t, float tall, float thick, float recurve, Paint limb, SKColor grip)
    {
        foreach (var side in (float[])[1, -1])
        {
            var way = new Vector3[6];
            for (var i = 0; i < way.Length; i++) way[i] = On(tall, recurve, side * i / (way.Length - 1f));
            t.Horn(limb, new(thick * 0.85f, thick), way);
        }
        t.Bar(On(tall, recurve, -0.14f), On(tall, recurve, 0.14f), thick * 1.15f, Prop.Dyed(grip), 6)
            .Bar(On(tall, recurve, -0.95f), On(tall, recurve, 0.95f), 0.002f, Prop.Dyed(Palette.Parchment), 4);
    }

    private static Vector3 On(float tall, float recurve, float share) =>
        new(0, 0.06f - 0.115f * MathF.Cos(share * 2.3f) + 0.09f * MathF.Pow(Math.Abs(share), 5) - recurve * MathF.Pow(Math.Abs(share), 8),
            share * tall);

    private static void Tips(Prop t, float tall, Paint paint, Vector2 thick, params ReadOnlySpan<(float Ahead, float Out)> way) =>
        Both(t, tall, 0.07f, 0.94f, paint, thick, [.. way.ToArray().Select(at => (-at.Ahead, at.Out))]);

    /// <summary>The same horn on both limbs.</summary>
    /// <param name="share">Position on the limb, from 0 (grip) to 1 (end).</param>
    /// <param name="way">Its points from there: y, and towards the limb's end.</param>
    private static void Both(Prop t, float tall, float recurve, float share, Paint paint, Vector2 thick, params (float Y, float Out)[] way)
    {
        foreach (var side in (float[])[1, -1])
        {
            var root = On(tall, recurve, side * share);
            t.Horn(paint, thick, [root, .. way.Select(at => root + new Vector3(0, at.Y, side * at.Out))]);
        }
    }
}
