/*
 * Supplies pictures for the right bar and its windows; the dialog serves as their carrier and gets
 * no controls here. Bar registers each drawing under a key whose last four numbers are the left,
 * top, right and bottom edges of the sprite. Single sprites are listed by hand, AddButton
 * registers the looks of a button by state, and the emblems get their keys from their position in
 * the icons array.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The sprites of the right bar and of the windows that it draws itself.</summary>
internal sealed class BarDialogs : DialogFamily
{
    private const int Cell = 64, Columns = 8, FirstCell = 2;

    // In the order of their cells.
    private static readonly Emblem[] icons =
    [
        Emblems.Chest, Emblems.Swords, BarEmblems.Wings, BarEmblems.Cup, BarEmblems.GuildRanks, BarEmblems.Pardon, BarEmblems.Crown,
        BarEmblems.Formation, BarEmblems.GuildFormation, BarEmblems.Bracket, BarEmblems.LuckyWheel, BarEmblems.Camera,
        BarEmblems.Calendar, Emblems.Scroll,
    ];

    protected override IEnumerable<Dialog> Dialogs() => [Bar()];

    private static Dialog Bar()
    {
        var bar = Dialog.Bare("RightBar", Cell, Cell);
        bar.AutoClose = true; // the tournament's bracket, whose document this is too
        bar.Pictures.Add("( 0 702 0 899 150 )", White);
        bar.Pictures.Add("( 0 770 55 840 105 )", White);
        bar.Pictures.Add("( 0 958 48 977 62 )", (canvas, area) => DialogArt.Arrow(canvas, area, ButtonState.Resting, Pointing.Up));
        bar.Pictures.Add("( 0 938 48 957 62 )", (canvas, area) => DialogArt.Arrow(canvas, area, ButtonState.Resting, Pointing.Down));
        bar.Pictures.Add("( 367 0 0 256 256 )", RewardBox);
        bar.Pictures.Add("( 21 710 526 1010 554 )", (canvas, area) => DialogArt.Button(canvas, area, ButtonState.Resting));
        bar.Pictures.Add("( 21 710 554 1010 618 )", Panel);
        bar.Pictures.Add("( 363 0 0 256 256 )", Panel);
        AddButton(bar, DialogArt.Close, "( 0 899 133 920 152 )", "( 0 899 113 920 132 )", "( 0 920 113 941 132 )");
        AddButton(bar, DialogArt.Button, "( 0 702 209 777 227 )", "( 0 702 228 777 246 )", "( 0 702 249 777 267 )");
        foreach (var (i, icon) in icons.Index())
        {
            // The cells are numbered row by row, eight to a row, and the first two are passed
            // over. The first emblem is in cell 2, row 0 and column 2, with the key 128 0 192 64;
            // the seventh is in cell 8 and starts row 1 at 0 64.
            var (row, column) = Math.DivRem(FirstCell + i, Columns);
            bar.Pictures.Add($"( 371 {column * Cell} {row * Cell} {(column + 1) * Cell} {(row + 1) * Cell} )",
                (canvas, area) => icon.Draw(canvas, SKRect.Inflate(area, -2, -2)));
        }
        return bar;
    }

    private static void AddButton(Dialog bar, ButtonDrawing draw, params string[] looks)
    {
        // Pairs the looks with the states in the order of the enum's values, so the order of the
        // arguments matters. Zip ends with the shorter side: three looks get the first three
        // states.
        foreach (var (look, state) in looks.Zip(Enum.GetValues<ButtonState>()))
            bar.Pictures.Add(look, (canvas, area) => draw(canvas, area, state));
    }

    // The ground is opaque: names in the world would show through the texts.
    private static void Panel(SKCanvas canvas, SKRect area)
    {
        // One unit inside the area and with the same notch as the plate, so the ground does not
        // stick out behind the plate drawn over it.
        using var shape = Shapes.Notched(SKRect.Inflate(area, -1, -1), 4);
        using var night = Drawing.Brush(Palette.Night);
        canvas.DrawPath(shape, night);
        HudPieces.Plate(canvas, area, 4);
    }

    private static void White(SKCanvas canvas, SKRect area) => canvas.DrawColor(SKColors.White);

    private static void RewardBox(SKCanvas canvas, SKRect area)
    {
        // The glow has faded out at half the width, so it touches the edges and leaves the corners
        // clear. In a sprite of 256 the gift then gets the middle 200.
        using var light = Drawing.Glow(new(area.MidX, area.MidY), area.Width / 2, Palette.Gold.Fade(0.5f), Palette.Gold.Fade(0));
        canvas.DrawRect(area, light);
        BarEmblems.Gift.Draw(canvas, SKRect.Inflate(area, -28, -28));
    }
}
