/*
 * Supplies all pictures of the formation window through one bare sheet of 1024 by 640. Each
 * picture is registered under a text that names an image number and the left, top, right and
 * bottom of a part of it. Two Board records hold the places for party and guild, and Draw paints
 * either from its record alone; emblems and figures come from FormationArt. The places are tied to
 * what the client lays over them, so a board can't be rearranged here alone.
 */
using SkiaSharp;
using VQ.Data;

namespace VQ.SampleContent;

/// <summary>The pictures of the formation window. The client lays bare hit areas and all words over its two boards.</summary>
internal sealed class FormationDialog : DialogFamily
{
    /// <summary>
    /// Eight emblems of 128 fill the sheet's width of 1024.
    /// </summary>
    private const int Emblem = 128, EmblemsInRow = 8;

    /// <summary>In pixels of the board, which are the window's units divided by 1.5625.</summary>
    private sealed record Board(
        SKRect Frame, SKRect Title, SKPoint[] Slots, float SlotRadius, SKPoint Locked, SKRect Field, SKRect Facts, SKPoint Picture,
        SKPoint Previous, SKPoint Next, SKPoint Close, SKRect Use, SKRect Reset);

    /// <summary>
    /// Six slots and the locked one make a grid of three by three with two corners left free.
    /// Locked is also the middle of the rings in DrawField, so moving it moves the whole pattern.
    /// </summary>
    private static readonly Board party = new(
        Frame: new(45, 22, 1002, 606), Title: new(386, 27, 637, 72),
        Slots: [new(153, 175), new(343, 175), new(530, 175), new(153, 320), new(530, 320), new(343, 470)], SlotRadius: 51,
        Locked: new(343, 320), Field: new(66, 92, 650, 584), Facts: new(668, 92, 982, 438), Picture: new(832, 205),
        Previous: new(701, 218), Next: new(956, 218), Close: new(974, 50), Use: new(673, 452, 970, 512), Reset: new(702, 522, 946, 566));

    private static readonly Board guild = new(
        Frame: new(45, 34, 1002, 622), Title: new(387, 40, 639, 85),
        Slots:
        [
            new(122, 200), new(244, 200), new(367, 200), new(490, 200), new(610, 200), new(122, 331), new(244, 331), new(490, 331),
            new(610, 331), new(122, 462), new(244, 462), new(367, 462), new(490, 462), new(610, 462),
        ],
        SlotRadius: 45, Locked: new(367, 331), Field: new(62, 104, 672, 600), Facts: new(684, 104, 984, 474), Picture: new(822, 241),
        Previous: new(717, 249), Next: new(926, 249), Close: new(972, 61), Use: new(698, 486, 961, 546), Reset: new(737, 558, 926, 602));

    protected override IEnumerable<Dialog> Dialogs()
    {
        var sheet = Dialog.Bare("Kaikon", 1024, 640);
        sheet.AutoClose = true;
        // The area is ignored, since a board's places already count from the corner of the full
        // picture.
        sheet.Pictures.Add("( 372 0 0 1024 640 )", (canvas, _) => Draw(canvas, party));
        sheet.Pictures.Add("( 373 0 0 1024 640 )", (canvas, _) => Draw(canvas, guild));
        for (var i = 0; i <= Formation.LastForm - Formation.FirstForm; i++)
        {
            // Emblem 9, for example, gets x = 128 and y = 128. The copy in index is needed because
            // a for loop has one i for all turns: a lambda run after the loop would see its final
            // value.
            int x = i % EmblemsInRow * Emblem, y = i / EmblemsInRow * Emblem, index = i;
            sheet.Pictures.Add($"( 374 {x} {y} {x + Emblem} {y + Emblem} )",
                (canvas, area) => IconMaker.Draw(canvas, area, pen => FormationArt.Emblem(pen, index)));
        }
        sheet.Pictures.Add("( 375 0 0 256 256 )", (canvas, area) => IconMaker.Draw(canvas, area, pen => FormationArt.Figure(pen, false)));
        sheet.Pictures.Add("( 375 256 0 512 256 )", (canvas, area) => IconMaker.Draw(canvas, area, pen => FormationArt.Figure(pen, true)));
        return [sheet];
    }

    private static void Draw(SKCanvas canvas, Board board)
    {
        // From back to front: the ground, the panes on it, then the buttons, and the slots last,
        // over the rings of the field.
        Enlarged(canvas, board.Frame, 1.7f, DialogGround.Draw);
        Enlarged(canvas, board.Field, 1.5f, DialogArt.Pane);
        Enlarged(canvas, board.Facts, 1.5f, DialogArt.Pane);
        Enlarged(canvas, board.Title, 1.6f, (c, area) => DialogArt.Button(c, area, ButtonState.Resting));
        Enlarged(canvas, board.Use, 1.6f, (c, area) => DialogArt.MainButton(c, area, ButtonState.Resting));
        Enlarged(canvas, board.Reset, 1.6f, (c, area) => DialogArt.Button(c, area, ButtonState.Resting));
        Enlarged(canvas, Around(board.Close, 16), 1.7f, (c, area) => DialogArt.Close(c, area, ButtonState.Resting));
        Enlarged(canvas, Around(board.Previous, 17), 1.6f, (c, area) => DialogArt.Arrow(c, area, ButtonState.Resting, Pointing.Left));
        Enlarged(canvas, Around(board.Next, 17), 1.6f, (c, area) => DialogArt.Arrow(c, area, ButtonState.Resting, Pointing.Right));
        using var lamp = Drawing.Glow(board.Picture, 108, Palette.Gold.Fade(0.22f), Palette.Gold.Fade(0.08f), Palette.Gold.Fade(0));
        canvas.DrawCircle(board.Picture, 108, lamp);

        DrawField(canvas, board);
        // The first slot alone has a gold rim and no plus sign.
        foreach (var (i, slot) in board.Slots.Index())
            DrawSlot(canvas, slot, board.SlotRadius, i == 0 ? Palette.Gold : Palette.Jade, plus: i > 0);
        DrawSlot(canvas, board.Locked, board.SlotRadius, Palette.Mist.Mix(Palette.NightBlue, 0.5f), plus: false);
        KitPieces.Padlock(canvas, Around(board.Locked - new SKPoint(0, 16), 15), Palette.Mist);
    }

    /// <summary>The rings and trigrams that the members stand on.</summary>
    private static void DrawField(SKCanvas canvas, Board board)
    {
        using var line = Drawing.Pen(Palette.OldGold.Fade(0.22f), 1.2f);
        using var bar = Drawing.Brush(Palette.OldGold.Fade(0.13f));
        // The trigrams stand between the two outer rings: their bars reach from 185 to 213, and
        // the rings lie at 176 and 222.
        foreach (var radius in new[] { 82, 176, 222 }) canvas.DrawCircle(board.Locked, radius, line);
        for (var trigram = 0; trigram < 8; trigram++)
        {
            canvas.Save();
            canvas.Translate(board.Locked);
            canvas.RotateDegrees(22.5f + 45 * trigram);
            for (var i = 0; i < 3; i++)
            {
                // Each bit of the number is one bar. A set bit makes two halves of 24 that meet as
                // a full bar; a clear one makes halves of 19, with a gap of 10 between them.
                // Trigram 5, binary 101, thus has a broken bar between two full ones.
                var half = (trigram >> i & 1) == 1 ? 24 : 19;
                canvas.DrawRect(-24, 185 + 11 * i, half, 6, bar);
                canvas.DrawRect(24 - half, 185 + 11 * i, half, 6, bar);
            }
            canvas.Restore();
        }
    }

    private static void DrawSlot(SKCanvas canvas, SKPoint at, float radius, SKColor rim, bool plus)
    {
        using var ground = Drawing.Glow(at, radius, Palette.NightBlue, Palette.Night);
        canvas.DrawCircle(at, radius, ground);
        using var ring = Drawing.Pen(rim, 2);
        // One unit further out, so that the line of width 2 begins where the ground ends.
        canvas.DrawCircle(at, radius + 1, ring);
        using var inner = Drawing.Pen(rim.Fade(0.4f), 1);
        canvas.DrawCircle(at, radius - 4, inner);
        using var sign = Drawing.Pen(rim.Fade(0.55f), 3);
        if (plus) canvas.DrawOutline($"M {at.X - 11} {at.Y} h 22 m -11 -11 v 22", sign);
    }

    private static SKRect Around(SKPoint at, float half) => new(at.X - half, at.Y - half, at.X + half, at.Y + half);

    // A board is shown smaller than other dialogs' pictures, so the kit's pieces are drawn larger.
    private static void Enlarged(SKCanvas canvas, SKRect box, float times, DialogDrawing draw)
    {
        // The piece is told a size divided by the scale, so that it fills the box exactly once
        // enlarged: the party's Use button of 297 by 60 is drawn as about 186 by 37.5 at 1.6.
        // Going back to the saved count also undoes any save that the piece left open.
        var state = canvas.Save();
        canvas.Translate(box.Location);
        canvas.Scale(times);
        draw(canvas, SKRect.Create(box.Width / times, box.Height / times));
        canvas.RestoreToCount(state);
    }
}
