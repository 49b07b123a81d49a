/*
 * Paints a sheet of 576 x 384 pixels, one weapon to a cell. Paint moves the canvas to a cell,
 * clips to it and scales it to a grid of 100 units, then calls the weapon's method, which builds
 * the weapon from overlapping shapes, mostly through Part. A later shape covers an earlier one, so
 * the order of calls in a method is the order of depth. The weapon methods may leave the canvas
 * turned, because Paint restores it after each of them.
 */
using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>The six weapons that a new character chooses from, in the order offered: three above, three below.</summary>
internal static class StarterWeapons
{
    private const int Cell = 192;

    private static readonly SKColor cloth = Palette.Cinnabar;

    /// <summary>
    /// The index in this array is the cell: column i % 3, row i / 3. Sabre at 2 ends the upper row
    /// and Spear at 3 begins the lower one, so a new order here moves the pictures. The sheet has
    /// room for six.
    /// </summary>
    private static readonly Action<SKCanvas>[] weapons = [Sword, Gauntlet, Sabre, Spear, Bow, Darts];

    public static Picture Paint() => Drawing.Draw(3 * Cell, 2 * Cell, canvas =>
    {
        for (var i = 0; i < weapons.Length; i++)
        {
            canvas.Save();
            canvas.Translate(i % 3 * Cell, i / 3 * Cell);
            // The clip is set while a unit is still a pixel; after the scale below, the same
            // rectangle would reach far beyond the cell.
            canvas.ClipRect(SKRect.Create(Cell, Cell));
            canvas.Scale(Cell / 100f);
            using var light = Drawing.Glow(new(50, 50), 48, Palette.Mist.Fade(0.3f), Palette.Mist.Fade(0.08f), Palette.Mist.Fade(0));
            canvas.DrawCircle(50, 50, 48, light);
            // Shrinks the weapon about the cell's middle but not the glow, which is already drawn:
            // a point at 100 comes to 50 + 50 * 0.92 = 96.
            canvas.Scale(0.92f, 0.92f, 50, 50);
            weapons[i](canvas);
            canvas.Restore();
        }
    });

    private static void Sword(SKCanvas canvas)
    {
        // The sword is drawn upright from -6 to 112, longer than the cell, and fits only on the
        // diagonal: its tip at (50, -6) turns to about (90, 10).
        canvas.RotateDegrees(45, 50, 50);
        Part(canvas, "M47 66 L47 4 L50 -6 L53 4 L53 66 Z", Metals.Cane);
        Part(canvas, "M50 -6 L53 4 L53 66 L50 66 Z", Metals.Cane.Darker(0.35f));
        Part(canvas, "M40 65 C44 68 47 66 50 66 C53 66 56 68 60 65 L59 71 C56 73 44 73 41 71 Z", Palette.OldGold);
        Part(canvas, "M47.4 72 L52.6 72 L52.2 92 L47.8 92 Z", Metals.Leather);
        Part(canvas, "M46 92 L54 92 L52 98 L48 98 Z", Palette.OldGold);
        Part(canvas, "M50 98 C46 104 52 106 47 112 L53 112 C56 106 52 103 51 98 Z", cloth);
    }

    private static void Sabre(SKCanvas canvas)
    {
        canvas.RotateDegrees(45, 50, 50);
        Part(canvas, "M46 68 C45 44 44 20 52 -6 C61 8 59 40 56 68 Z", Metals.Hardwood);
        Part(canvas, "M52 -6 C61 8 59 40 56 68 L52.6 68 C55 40 56 14 52 -6 Z", Metals.Hardwood.Darker(0.35f));
        Part(canvas, "M41 67 C47 65 55 65 61 67 C61 73 41 73 41 67 Z", Palette.OldGold);
        Part(canvas, "M48 72 L54 72 C54 80 56 88 59 94 L53 97 C50 90 48 82 48 72 Z", Metals.Leather);
        Part(canvas, "M53 96 C52 101 60 101 60 96 C59 92 54 92 53 96 Z", Palette.OldGold);
        Part(canvas, "M57 99 C66 102 62 110 70 112 C68 116 60 114 58 108 Z", cloth);
    }

    private static void Spear(SKCanvas canvas)
    {
        canvas.RotateDegrees(45, 50, 50);
        Part(canvas, "M48.6 20 L51.4 20 L51.4 114 L48.6 114 Z", Metals.Leather.Lighter(0.12f));
        Part(canvas, "M50 -14 C57 -2 57 8 52.4 18 L47.6 18 C43 8 43 -2 50 -14 Z", Metals.Cane);
        Part(canvas, "M50 -14 C57 -2 57 8 52.4 18 L50 18 Z", Metals.Cane.Darker(0.35f));
        Part(canvas, "M46.4 17 L53.6 17 L53 22 L47 22 Z", Palette.OldGold);
        Part(canvas, "M47 22 C40 28 42 36 38 42 C44 41 46 38 48 42 L50 37 L52 42 C54 38 56 41 62 42 C58 36 60 28 53 22 Z", cloth);
    }

    private static void Bow(SKCanvas canvas)
    {
        using var stringPen = Drawing.Pen(Palette.Parchment.Fade(0.85f), 1.1f);
        canvas.DrawLine(24, 10, 90, 76, stringPen);
        // The width function gives 0.45 at both ends and 0.45 + 2.2 * 0.25 = 1 in the middle, so
        // the limbs taper.
        using var wood = new Brush(7.5f, 45, 0.9f)
            .Stroke("M18 12 C30 8 44 12 44 30 C44 48 52 56 70 56 C88 56 92 70 88 82", t => 0.45f + 2.2f * t * (1 - t));
        Part(canvas, wood, Metals.Leather.Lighter(0.2f));
        using var grip = new Brush(8, 45, 0.9f).Stroke("M43.6 36 C44.6 48 52 55.4 64 56.4", _ => 1);
        Part(canvas, grip, cloth);
        // The arrow is drawn lying flat and turned as a whole, so its tip at (10, 50) lands near
        // (22, 78). String and wood are already in place and keep their slant.
        canvas.RotateDegrees(-45, 50, 50);
        Part(canvas, "M14 49 L88 49 L88 51 L14 51 Z", Palette.Ochre);
        Part(canvas, "M10 50 L22 45.4 L19 50 L22 54.6 Z", Metals.Steel);
        Part(canvas, "M78 50 L84 44.6 L95 44.6 L90 50 L95 55.4 L84 55.4 Z", Palette.Parchment);
    }

    private static void Darts(SKCanvas canvas)
    {
        // The upright dart comes last, so it lies over the other two, and is pushed up by 4 units.
        foreach (var (turn, reach) in (ReadOnlySpan<(float, float)>)[(-26, 0), (26, 0), (0, -4)])
        {
            canvas.Save();
            canvas.RotateDegrees(turn, 50, 96);
            canvas.Translate(0, reach);
            Part(canvas, "M50 6 L57 44 L52 50 L48 50 L43 44 Z", Metals.Cane);
            Part(canvas, "M50 6 L57 44 L52 50 L50 50 Z", Metals.Cane.Darker(0.38f));
            Part(canvas, "M48 50 L52 50 L52 70 L48 70 Z", Metals.Leather);
            using var ring = Drawing.Pen(Palette.OldGold, 2.6f);
            canvas.DrawCircle(50, 75, 4.4f, ring);
            Part(canvas, "M49 80 C44 86 50 88 46 95 L53 95 C55 88 51 86 51.4 80 Z", cloth);
            canvas.Restore();
        }
    }

    // A fist in an iron bracer.
    private static void Gauntlet(SKCanvas canvas)
    {
        var skin = new SKColor(0xFFDDAE87);
        Part(canvas, "M30 62 L70 62 L76 94 L24 94 Z", Metals.Leather);
        ReadOnlySpan<string> bands =
        [
            "M28 66 L72 66 L73 71 L27 71 Z",
            "M26.6 75 L73.4 75 L74.4 80 L25.6 80 Z",
            "M25 84 L75 84 L76 89 L24 89 Z",
        ];
        foreach (var band in bands) Part(canvas, band, Metals.Steel.Darker(0.12f));
        Part(canvas, "M28 30 C28 20 72 20 72 30 L74 50 C74 60 68 64 60 64 L38 64 C30 64 26 58 26 50 Z", skin);
        // A finger is 10.6 units wide and the step is 11.2, so a gap of 0.6 stays between them.
        // The tone falls from 0.1 for the first to -0.05 for the fourth.
        Fingers(i => Part(canvas, "M28 30 C28 15 38.6 15 38.6 30 L38.6 42 C36 46 31 46 28 42 Z", skin.Lighter(0.1f - i * 0.05f)));
        Part(canvas, "M26 46 C34 40 54 42 60 50 C62 56 54 60 48 57 C40 53 32 56 28 56 Z", skin.Darker(0.1f));
        Part(canvas, "M27 24 L73 24 L73 31 L27 31 Z", Metals.Steel);
        // The glow's centre lies up and to the left of the stud's. The shader moves with the
        // canvas, so one paint serves all four studs.
        using var stud = Drawing.Glow(new(32.4f, 26.7f), 3.4f, SKColors.White, Metals.Steel, Metals.Steel.Darker(0.6f));
        Fingers(_ => canvas.DrawCircle(33.2f, 27.5f, 2.9f, stud));

        // Runs draw four times, a step further right each time, then restores the canvas so that
        // the next use begins at the first finger again.
        void Fingers(Action<int> draw)
        {
            canvas.Save();
            for (var i = 0; i < 4; i++)
            {
                draw(i);
                canvas.Translate(11.2f, 0);
            }
            canvas.Restore();
        }
    }

    private static void Part(SKCanvas canvas, string outline, SKColor color)
    {
        using var path = SKPath.ParseSvgPathData(outline);
        Part(canvas, path, color);
    }

    private static void Part(SKCanvas canvas, SKPath path, SKColor color)
    {
        // Half of the pen falls outside the shape, and the fill drawn next hides the inner half: 1
        // of the 2 units remains as a dark edge.
        using var edge = Drawing.Pen(Palette.Night, 2);
        canvas.DrawPath(path, edge);
        var bounds = path.Bounds;
        using var fill = Drawing.Gradient(new(bounds.Left, bounds.Top), new(bounds.Right, bounds.Bottom),
            color.Lighter(0.28f), color, color.Darker(0.3f));
        canvas.DrawPath(path, fill);
    }
}
