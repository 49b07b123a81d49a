/*
 * Paints the scene from back to front on one canvas: sky, hills, rows of houses with mist between
 * them, trees, then the parapet, two pines and the lanterns. One Scenery carries the canvas, the
 * size and a mixed colour through the middle layers. A later layer covers an earlier one, so
 * reordering the calls changes what stands in front.
 */
using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>Behind the login: the walled town at dusk, seen from its wall. The login panel hides the middle.</summary>
internal static class TownAtDusk
{
    private const int Width = 1920, Height = 1080;

    public static Picture Paint() => Painting.Paint(Width, Height, canvas =>
    {
        new Sky(600, 1260, 3).Paint(canvas, Width, Height);
        Sky.Stars(canvas, Width, 400, 300, 4);
        Sky.Moon(canvas, new(430, 200), 52, 5);

        var town = new Scenery(canvas, Width, Height, Palette.Mist.Mix(Palette.Dusk, 0.35f).Mix(Palette.NightBlue, 0.35f));
        town.Range(250, 700, 420, 1, 11);
        town.Drift(420, 760, 0.5f, 3);
        town.Range(380, 780, 360, 0.6f, 29);
        town.Drift(540, 820, 0.6f, 4);

        // Valley gives the ground line for u from 0 to 1: 690 at the middle, and 690 - 55 = 635,
        // which is higher up, at both ends.
        town.Quarter(u => Valley(u, 690, 55), 58, 0.8f, 1);
        town.Drift(600, 800, 0.5f, 5);
        town.Quarter(u => Valley(u, 735, 85), 84, 0.62f, 2);
        new Halls(0.5f, town.Mist, 9).Pagoda(canvas, 1560, 690, 104, 7);
        town.Drift(640, 850, 0.4f, 6);
        town.Quarter(u => Valley(u, 800, 105), 128, 0.42f, 3);
        town.Drift(720, 930, 0.4f, 7, 0.15f);
        town.Quarter(u => Valley(u, 890, 120), 190, 0.2f, 4);
        town.Drift(800, 1060, 0.35f, 8, 0.3f);
        town.Wood(u => Valley(u, 985, 40), 22, 120, 0.06f, 5);

        Parapet(canvas, 1010);
        town.Pine(95, 1060, 760, false, 1);
        town.Pine(1880, 1070, 520, true, 2);
        Lantern.Draw(canvas, new(432, 668), 40, Palette.Cinnabar);
        Lantern.Draw(canvas, new(1660, 797), 26, Palette.Cinnabar);
    });

    // Low in the middle, rising to both sides.
    private static float Valley(float u, float low, float rise) => low - rise * MathF.Pow(MathF.Abs(2 * u - 1), 1.5f);

    private static void Parapet(SKCanvas canvas, float top)
    {
        const float merlon = 74, gap = 46, tall = 34;
        var stone = Palette.Stone.Mix(Palette.Night, 0.78f);
        // One shader in canvas coordinates runs from the merlons' top down the wall, so the
        // rectangles filled with it join without a seam.
        using var face = Drawing.Gradient(new(0, top - tall), new(0, Height), stone.Lighter(0.07f), stone, Palette.Night);
        using var cap = Drawing.Brush(stone.Mix(Palette.Mist, 0.3f));
        canvas.DrawRect(0, top, Width, Height - top, face);
        canvas.DrawRect(0, top, Width, 2, cap);
        for (var x = -20f; x < Width; x += merlon + gap)
        {
            // The 2 extra units reach into the wall and cover the light line beneath the merlon;
            // it stays visible in the gaps.
            canvas.DrawRect(x, top - tall, merlon, tall + 2, face);
            canvas.DrawRect(x - 3, top - tall, merlon + 6, 5, cap);
        }
    }
}
