/*
 * Paints a garden at night seen through a round opening in a plaster wall. The circle is built
 * once and used twice: first as a clip for the garden, then turned round so that the wall spares
 * it. Floor, eaves, a glow and the lantern follow in that order, each over the one before.
 * Positions derive from the shared constants and the two points for lantern and gate.
 */
using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>
/// Behind the making of a character, who stands in the middle before a round gate. The screen itself lets the lantern
/// shine, so it hangs where the screen expects it.
/// </summary>
internal static class NightGarden
{
    private const int Width = 1920, Height = 1080;
    /// <summary>
    /// Gate is the radius and the field gate the centre: 520 + 330 = 850, so the opening just
    /// touches the floor. Whoever moves one of them has to move the others.
    /// </summary>
    private const float Stand = 0.469f * Width, Floor = 850, Gate = 330;
    private static readonly SKPoint lantern = new(0.308f * Width, 0.11f * Height), gate = new(Stand, 520);
    private static readonly SKColor plaster = Palette.Mist.Mix(Palette.NightBlue, 0.72f).Darker(0.25f);

    public static Picture Paint() => Painting.Paint(Width, Height, canvas =>
    {
        canvas.Save();
        using var opening = new SKPathBuilder();
        opening.AddCircle(gate.X, gate.Y, Gate, SKPathDirection.Clockwise);
        using var round = opening.Detach();
        // Beyond paints across the full canvas; this clip keeps only what shows through the gate,
        // and Restore lifts it before the wall is painted.
        canvas.ClipPath(round, antialias: true);
        Beyond(canvas);
        canvas.Restore();

        Wall(canvas, round);
        Ground(canvas);
        Eaves(canvas);
        using var light = Drawing.Glow(new(lantern.X, lantern.Y + 40), 620, Palette.Gold.Fade(0.2f),
            Palette.Gold.Fade(0.05f), Palette.Gold.Fade(0));
        // Adds light instead of covering, so what is already painted can only grow brighter.
        light.BlendMode = SKBlendMode.Plus;
        canvas.DrawRect(0, 0, Width, Height, light);
        Lantern.Draw(canvas, new(lantern.X, lantern.Y - 62), 82, Palette.Cinnabar, 0.5f);
    });

    private static void Beyond(SKCanvas canvas)
    {
        new Sky(640, Stand + 120, 5) { Glow = 0.5f }.Paint(canvas, Width, Height);
        Sky.Stars(canvas, Width, 500, 400, 9);
        Sky.Moon(canvas, new(Stand + 135, 330), 58, 5);
        var garden = new Scenery(canvas, Width, Height, Palette.Mist.Mix(Palette.NightBlue, 0.35f));
        garden.Range(430, 800, 260, 0.9f, 14);
        garden.Drift(540, 860, 0.8f, 3);
        new Halls(0.35f, garden.Mist, 3).Hall(canvas, Stand - 190, 735, 230, 2);
        garden.Wood(u => 745, 18, 130, 0.25f, 4);
        garden.Drift(660, 880, 0.5f, 5);

        canvas.Save();
        // At this height the gate's edge is at x 1180, so the branch has its origin some 50 pixels
        // behind the wall, where the clip hides it.
        canvas.Translate(gate.X + Gate, 345);
        canvas.RotateDegrees(12);
        canvas.Scale(3.7f);
        PlumBranch.Draw(canvas, Palette.Night.Lighter(0.03f), Palette.Parchment.Mix(Palette.Cinnabar, 0.22f), 4);
        canvas.Restore();
    }

    private static void Wall(SKCanvas canvas, SKPath opening)
    {
        canvas.Save();
        canvas.ClipPath(opening, SKClipOperation.Difference, antialias: true);
        Wash.Paint(canvas, Width, Height, 2, (x, y) =>
        {
            // Rain has run down the plaster for many years.
            var stain = Noise.Layers(x / 46, y / 260, 21, 4) - 0.5f + 0.6f * (Noise.Layers(x / 210, y / 160, 22, 3) - 0.5f);
            var color = Wash.Of(plaster) * (1 + 0.42f * stain) * (0.72f + 0.4f * Wash.SmoothStep(Height, 100, y));
            // The product has scaled the alpha too, and the wall must be opaque.
            color.W = 1;
            return color;
        });
        canvas.Restore();

        // The gate's rim is as deep as the wall: lit below, dark above.
        using var rim = Drawing.Gradient(new(gate.X - Gate, gate.Y - Gate), new(gate.X + Gate * 0.5f, gate.Y + Gate),
            Palette.Night, plaster.Darker(0.35f), plaster.Lighter(0.2f));
        rim.IsStroke = true;
        // Covers the radii from 317 to 351, and with them the seam of the two clips at 330. Its
        // lowest part reaches below the floor, where Ground paints over it afterwards.
        rim.StrokeWidth = 34;
        canvas.DrawCircle(gate, Gate + 4, rim);
        using var edge = Drawing.Pen(Palette.OldGold.Mix(plaster, 0.45f), 4);
        canvas.DrawCircle(gate, Gate + 22, edge);
        edge.StrokeWidth = 2;
        canvas.DrawCircle(gate, Gate - 14, edge);
    }

    private static void Ground(SKCanvas canvas)
    {
        var stone = Palette.Stone.Mix(Palette.NightBlue, 0.6f).Darker(0.35f);
        using var ground = Drawing.Gradient(new(0, Floor), new(0, Height), stone.Lighter(0.06f), stone.Darker(0.15f), stone.Darker(0.6f));
        canvas.DrawRect(0, Floor, Width, Height - Floor, ground);
        using var joint = Drawing.Pen(Palette.Night.Fade(0.45f), 2);
        // The half step keeps a joint from running through the figure: at the wall the nearest
        // ones are 41 pixels to either side.
        for (var i = -18; i <= 18; i++) canvas.DrawLine(Stand + (i + 0.5f) * 82, Floor, Stand + (i + 0.5f) * 190, Height, joint);
        foreach (var y in (ReadOnlySpan<float>)[Floor + 14, Floor + 38, Floor + 78, Floor + 140]) canvas.DrawLine(0, y, Width, y, joint);
        using var moonlight = Drawing.Glow(new(Stand, Floor + 50), 430, Palette.Parchment.Fade(0.22f),
            Palette.Parchment.Fade(0.07f), Palette.Parchment.Fade(0));
        canvas.Save();
        canvas.Scale(1, 0.26f, Stand, Floor + 50);
        canvas.DrawCircle(Stand, Floor + 50, 430, moonlight);
        canvas.Restore();
        using var shade = Drawing.Gradient(new(0, Floor - 26), new(0, Floor), SKColors.Black.Fade(0), SKColors.Black.Fade(0.5f));
        canvas.DrawRect(0, Floor - 26, Width, 26, shade);
    }

    // The roof over the gate, seen from below: rafters, and tiles along the edge.
    private static void Eaves(SKCanvas canvas)
    {
        const float edge = 74;
        using var dark = Drawing.Gradient(new(0, 0), new(0, edge + 60), Palette.Night, Palette.Night.Fade(0.85f), Palette.Night.Fade(0));
        canvas.DrawRect(0, 0, Width, edge + 60, dark);
        using var wood = Drawing.Gradient(new(0, 0), new(0, edge), Palette.Night, Palette.Pillar.Darker(0.65f));
        using var tile = Drawing.Glow(new(0, 0), 15, Palette.RoofTile.Mix(Palette.NightBlue, 0.4f), Palette.Night);
        for (var x = 20f; x < Width; x += 46)
        {
            canvas.DrawRect(x - 8, 0, 16, edge - 22, wood);
            canvas.Save();
            // The tile's glow is centred on 0, 0, so the canvas has to move and not the circle.
            canvas.Translate(x, edge - 20);
            canvas.DrawCircle(0, 0, 14, tile);
            canvas.Restore();
        }
    }
}
