/*
 * Paints a sheet of equal squares, one for each Panel, at the column and row that follow from the
 * panel's number. The public Paint moves and clips the canvas to a square, then the private one
 * picks the method that fills it, so those methods work as if 0, 0 were their own corner. Window
 * is used for whole squares and for the panes in Doors, and Paper lays the lit or dark ground
 * behind it and behind the round window. Within a square, later strokes cover the ends of earlier
 * ones, so the order matters.
 */
using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>
/// Windows, doors and signs of the town, square beside square in the order of the <see cref="Panel"/>s. Paper windows
/// are painted as bright as they shine.
/// </summary>
internal static class JoinerySheet
{
    /// <summary>
    /// Pixels along one square. Many offsets below are plain pixels that fit 256, such as the beam
    /// at 122 and the wares 22.4 apart, so they must change along with it.
    /// </summary>
    private const int Side = 256;
    private static readonly SKColor frame = new(0xFF4A1E1A), paper = new(0xFFFFC873), glow = new(0xFFFFE9B0),
        dim = new(0xFFC87F3C), wood = new(0xFF7A3A2C);
    /// <summary>
    /// One character for each panel from Panel.Tea on, in the order of the enum. A sign panel added
    /// or moved there needs the same change here, or signs get the wrong letter or the index runs
    /// out.
    /// </summary>
    private static readonly string signs = "茶酒藥布書鐵棧福南寺武倉";

    public static Picture Paint() => Drawing.Draw(Side * Panels.Columns, Side * Panels.Rows, canvas =>
    {
        using var letters = SKTypeface.FromFile(Path.Combine(ApplicationFiles.Folder, "resources/Fonts/VqUiTC.otf"));
        foreach (var panel in Enum.GetValues<Panel>())
        {
            canvas.Save();
            // The remainder gives the column and the whole quotient the row. If there were four
            // columns, panel 6 would land in column 2 of row 1, at 512, 256.
            canvas.Translate((int)panel % Panels.Columns * Side, (int)panel / Panels.Columns * Side);
            // Several panels draw past their edges, such as the slanted bars of the round window;
            // the clip keeps them out of the neighbouring squares. Restore then lifts both clip
            // and move.
            canvas.ClipRect(new(0, 0, Side, Side));
            Paint(canvas, panel, letters);
            canvas.Restore();
        }
    });

    private static void Paint(SKCanvas canvas, Panel panel, SKTypeface letters)
    {
        switch (panel)
        {
            case Panel.Window: Window(canvas, new(0, 0, Side, Side), lit: true, bars: 5); break;
            case Panel.DarkWindow: Window(canvas, new(0, 0, Side, Side), lit: false, bars: 5); break;
            case Panel.RoundWindow: Round(canvas); break;
            case Panel.Doors: Doors(canvas); break;
            case Panel.GateDoor: GateDoor(canvas); break;
            case Panel.Brackets: Brackets(canvas); break;
            case Panel.Goods: Shelves(canvas, scrolls: false); break;
            case Panel.Scrolls: Shelves(canvas, scrolls: true); break;
            // Whatever has no case above counts as a sign, so a new panel that isn't one needs its
            // own case.
            default: Sign(canvas, signs[panel - Panel.Tea].ToString(), letters); break;
        }
    }

    /// <summary>
    /// All measures are shares of the area, so each window has its own lamp: in a full square it
    /// stands at y = 159 and reaches 192 pixels.
    /// </summary>
    private static void Paper(SKCanvas canvas, SKRect area, bool lit)
    {
        // A lamp stands low behind the paper.
        using var light = lit
            ? Drawing.Glow(new(area.MidX, area.Top + area.Height * 0.62f), area.Height * 0.75f, glow, paper, dim)
            : Drawing.Gradient(new(0, area.Top), new(0, area.Bottom), new(0xFF39425C), new(0xFF232A40));
        canvas.DrawRect(area, light);
    }

    private static void Window(SKCanvas canvas, SKRect area, bool lit, int bars)
    {
        Paper(canvas, area, lit);
        using var thin = Drawing.Pen(frame, area.Width * 0.02f);
        using var thick = Drawing.Pen(frame, area.Width * 0.055f);
        thick.StrokeCap = SKStrokeCap.Square;
        // A field of small squares, and a clear pane in its middle.
        var pane = SKRect.Inflate(area, -area.Width * 0.27f, -area.Height * 0.3f);
        // The bars divide the area evenly and leave out its edges: five of them in 256 pixels
        // stand at 43, 85, 128, 171 and 213.
        for (var i = 1; i <= bars; i++)
        {
            float x = area.Left + area.Width * i / (bars + 1), y = area.Top + area.Height * i / (bars + 1);
            // Every bar is broken over the pane's span, even one that would miss the pane. So bars
            // cross only in the corners; above and below the pane they are all upright, and beside
            // it all level.
            foreach (var (from, to) in new[] { (area.Top, pane.Top), (pane.Bottom, area.Bottom) }) canvas.DrawLine(x, from, x, to, thin);
            foreach (var (from, to) in new[] { (area.Left, pane.Left), (pane.Right, area.Right) }) canvas.DrawLine(from, y, to, y, thin);
        }
        canvas.DrawRect(pane, thin);
        // Drawn last to cover the ends of the bars. The inset is half the pen's width, so in a
        // square area the frame's outer edge lies on the area's edge.
        canvas.DrawRect(SKRect.Inflate(area, -area.Width * 0.0275f, -area.Height * 0.0275f), thick);
    }

    private static void Round(SKCanvas canvas)
    {
        using var wall = Drawing.Brush(new(0xFFB59A78));
        canvas.DrawRect(0, 0, Side, Side, wall);
        canvas.Save();
        using var circle = new SKPathBuilder();
        circle.AddCircle(Side / 2f, Side / 2f, Side * 0.42f);
        using var opening = circle.Detach();
        // Paper and bars fill the whole square and are cut to the circle here.
        canvas.ClipPath(opening, antialias: true);
        Paper(canvas, new(0, 0, Side, Side), lit: true);
        using var bar = Drawing.Pen(frame, 6);
        for (var i = -4; i <= 4; i++)
        {
            // Each pair starts from one point at the top and parts by 90 pixels to either side on
            // the way down, so the pairs cross into a lattice of lozenges.
            canvas.DrawLine(Side / 2f + i * 40, 0, Side / 2f + i * 40 + 90, Side, bar);
            canvas.DrawLine(Side / 2f + i * 40, 0, Side / 2f + i * 40 - 90, Side, bar);
        }
        // The clip must go before the rim is drawn, or it would cut off the outer half of the
        // stroke.
        canvas.Restore();
        using var rim = Drawing.Pen(frame, 16);
        canvas.DrawPath(opening, rim);
    }

    private static void Doors(SKCanvas canvas)
    {
        for (var leaf = 0; leaf < 2; leaf++)
        {
            // The leaves take x from 0 to 128 and from 128 to 256. All that follows is measured
            // from area.Left, so both look alike.
            var area = SKRect.Create(leaf * Side / 2f, 0, Side / 2f, Side);
            using var board = Drawing.Gradient(area.Location, new(area.Left, area.Bottom), wood, wood.Darker(0.35f));
            canvas.DrawRect(area, board);
            Window(canvas, SKRect.Create(area.Left + 12, 14, area.Width - 24, Side * 0.56f), lit: true, bars: 3);
            using var edge = Drawing.Pen(frame, 5);
            canvas.DrawRect(area.Left + 14, Side * 0.66f, area.Width - 28, Side * 0.27f, edge);
            canvas.DrawRect(area.Left + 2, 2, area.Width - 4, Side - 4, edge);
        }
    }

    private static void GateDoor(SKCanvas canvas)
    {
        using var board = Drawing.Gradient(default, new(0, Side), Palette.Cinnabar.Darker(0.1f), Palette.Cinnabar.Darker(0.45f));
        canvas.DrawRect(0, 0, Side, Side, board);
        for (var row = 0; row < 7; row++)
            for (var column = 0; column < 7; column++)
            {
                var at = new SKPoint((column + 0.5f) * Side / 7, (row + 0.5f) * Side / 7);
                // The glow's centre lies 3 pixels up and left of the stud's, which makes the stud
                // look round and lit from there.
                using var stud = Drawing.Glow(at - new SKPoint(3, 3), 13, Palette.Gold, Palette.OldGold.Darker(0.3f),
                    Palette.OldGold.Darker(0.7f));
                canvas.DrawCircle(at, 9, stud);
            }
        using var edge = Drawing.Pen(frame.Darker(0.3f), 10);
        // The stroke is centred on the square's edge, so the clip leaves 5 of its 10 pixels.
        canvas.DrawRect(0, 0, Side, Side, edge);
    }

    // The painted beam under the eaves and the brackets that carry them.
    private static void Brackets(SKCanvas canvas)
    {
        using var dark = Drawing.Gradient(default, new(0, Side), new(0xFF1C1420), new(0xFF3A1D1C));
        canvas.DrawRect(0, 0, Side, Side, dark);
        SKColor blue = new(0xFF2F5C73), green = new(0xFF3F7A66);
        for (var i = 0; i < 3; i++)
        {
            var x = (i + 0.5f) * Side / 3;
            // Three arms, each shorter than the one above. The widest takes 76 of the 85 pixels
            // between bracket centres, so neighbours stay apart.
            foreach (var (y, half, color) in new[] { (24f, 38f, green), (56f, 28f, blue), (88f, 17f, green) })
            {
                using var arm = Drawing.Gradient(new(0, y - 14), new(0, y + 16), color.Lighter(0.25f), color.Darker(0.3f));
                canvas.DrawRoundRect(x - half, y - 13, half * 2, 26, 9, 9, arm);
                using var rim = Drawing.Pen(Palette.Gold.Fade(0.5f), 2);
                canvas.DrawRoundRect(x - half, y - 13, half * 2, 26, 9, 9, rim);
            }
        }
        using var beam = Drawing.Gradient(new(0, 120), new(0, Side), blue, blue.Darker(0.45f));
        canvas.DrawRect(0, 122, Side, Side - 122, beam);
        using var gold = Drawing.Pen(Palette.OldGold, 5);
        canvas.DrawLine(0, 130, Side, 130, gold);
        canvas.DrawLine(0, Side - 8, Side, Side - 8, gold);
        for (var i = 0; i < 2; i++)
        {
            var x = (i + 0.5f) * Side / 2;
            using var lozenge = new SKPathBuilder();
            // With centres at 64 and 192, the lozenges span 12 to 116 and 140 to 244, and fit
            // between the gold lines at 130 and 248.
            lozenge.AddPoly([new(x - 52, 190), new(x, 150), new(x + 52, 190), new(x, 230)], true);
            using var path = lozenge.Detach();
            using var fill = Drawing.Brush(green);
            canvas.DrawPath(path, fill);
            canvas.DrawPath(path, gold);
        }
    }

    // An open shop: shelves with wares before a lit wall.
    private static void Shelves(SKCanvas canvas, bool scrolls)
    {
        using var light = Drawing.Glow(new(Side / 2f, Side * 0.35f), Side * 0.8f, glow, paper, dim.Darker(0.3f));
        canvas.DrawRect(0, 0, Side, Side, light);
        SKColor[] wares = [Palette.Cinnabar, Palette.Jade.Darker(0.3f), Palette.NightBlue, Palette.Ochre.Darker(0.3f), new(0xFF6B4A33)];
        using var shelf = Drawing.Brush(frame);
        for (var row = 0; row < 4; row++)
        {
            // Boards lie at 56, 120, 184 and 248; the last, 8 thick, ends right at the square's
            // edge.
            var y = (row + 1) * Side / 4f - 8;
            for (var i = 0; i < 11; i++)
            {
                // One number decides gap, colour and height. At 0.5, 48 % 5 picks the fourth ware,
                // 30 pixels high; below 0.12 the place stays empty. No ware reaches 42 pixels, so
                // all fit in the 56 between boards.
                var luck = Noise.Hash(i, row, scrolls ? 5 : 9);
                if (luck < 0.12f) continue;
                var color = wares[(int)(luck * 97) % wares.Length].Darker(0.25f);
                float x = 6 + i * 22.4f, height = 18 + luck * 24;
                using var ware = Drawing.Brush(color);
                if (scrolls) canvas.DrawRect(x, y - height, 17, height, ware);
                else canvas.DrawRoundRect(x, y - height, 18, height, 8, 8, ware);
            }
            canvas.DrawRect(0, y, Side, 8, shelf);
        }
        // The posts come last, as the first ware begins at x = 6, under the left one.
        canvas.DrawRect(0, 0, 8, Side, shelf);
        canvas.DrawRect(Side - 8, 0, 8, Side, shelf);
    }

    private static void Sign(SKCanvas canvas, string letter, SKTypeface letters)
    {
        using var board = Drawing.Gradient(default, new(0, Side), new(0xFF3B1714), new(0xFF57231B));
        canvas.DrawRect(0, 0, Side, Side, board);
        using var rim = Drawing.Pen(Palette.OldGold, 9);
        canvas.DrawRect(11, 11, Side - 22, Side - 22, rim);
        using var font = new SKFont(letters, 172);
        using var ink = Drawing.Brush(Palette.Gold);
        font.MeasureText(letter, out var box);
        // Centres the letter by its inked box, not by its advance or baseline. Box is relative to
        // the baseline, with y negative above it: from -140 to 20 the middle is -60, which puts
        // the baseline at 188.
        canvas.DrawText(letter, Side / 2f - box.MidX, Side / 2f - box.MidY, SKTextAlign.Left, font, ink);
    }
}
