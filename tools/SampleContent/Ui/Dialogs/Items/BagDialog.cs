/*
 * Lays out the bag with worn gear on top, four tabs of items below and three lines of balances and
 * buttons at the foot. The two mall pages lie beyond the bag's own width, on top of each other.
 * Line gives the boxes of the foot, and every balance there is preceded by its coin, an order that
 * has to stay. Drawings are passed as delegates and get their area when the picture is painted.
 */
using SkiaSharp;
using VQ.UiKit;

namespace VQ.SampleContent;

/// <summary>The bag: worn gear around a figure, four tabs of items, the balances, and the mall bag that opens at its right.</summary>
internal sealed class BagDialog : DialogFamily
{
    /// <summary>
    /// Inner is the width of five cells. Worn gear, tabs and item grids all use it, so they share
    /// their left and right edges.
    /// </summary>
    private const int Width = 251, Height = 449, Left = 15, Inner = 5 * DialogCells.Pitch;
    private const int MallWidth = 230, MallPitch = 42;
    /// <summary>
    /// The three lines start at 375, 397 and 419; the last ends at 439, ten pixels above the
    /// bottom.
    /// </summary>
    private const int FirstLine = 375, LineHeight = 20, LinePitch = 22;

    // Column and row of each worn cell, by its position.
    private static readonly (int Column, int Row)[] worn = [(1, 0), (2, 2), (1, 1), (1, 2), (3, 2), (4, 2), (0, 0), (3, 0), (0, 1), (0, 2)];
    /// <summary>
    /// Together with the worn cells these fill 13 of the 5 by 3 places. The two left free, column 2
    /// in rows 0 and 1, are where the figure stands.
    /// </summary>
    private static readonly (int Column, int Row)[] jewels = [(3, 1), (4, 1), (4, 0)];

    protected override IEnumerable<Dialog> Dialogs() => [Bag()];

    private static Dialog Bag()
    {
        var bag = Dialog.Titled("11", "กระเป๋า", MenuSymbol.Shape.Chest, Width, Height);
        bag.Paint(new(Left + 2 * DialogCells.Pitch, 37, DialogCells.Pitch, 2 * DialogCells.Pitch), Figure);
        Worn(bag, "IN_WEAREDDLG", worn);
        Worn(bag, "IN_WEARED2DLG", jewels);
        // All four grids share one box below the tabs. Index counts from 0 and the ids from 1.
        foreach (var (i, tab) in new Box(Left + 2, 172, Inner - 4, 21).Columns(4, gap: 2).Index())
        {
            bag.PushUp($"IN_TABBTN{i + 1}", tab, $"{i + 1}");
            bag.Grid($"IN_TABDLG{i + 1}", new(Left, 195, Inner, 4 * DialogCells.Pitch), 5, 4, painted: false);
        }

        Balance(bag, "IN_BACKMONEY", 0, Palette.Gold, pen => ThingIcons.Coin(pen, MaterialColors.Gold));
        Balance(bag, "IN_BACKGOLD", 1, Palette.Jade.Lighter(0.5f), ItemArtMaker.MallCoin);
        // The third balance is a plain value, so its coin is added here and must come directly
        // before it. The other two get theirs inside Balance.
        Coin(bag, 2, pen => ThingIcons.Coin(pen, MaterialColors.Steel));
        bag.Value("IN_BACKPODIAN", Line(2, Left + 24, 98));
        bag.Button("IN_BTN_REARRANGE", Line(0, 143, 90), "จัดเรียง");
        for (var page = 1; page <= 2; page++)
        {
            bag.PushUp($"IN_SHOPITEMBTN{page}", Line(page, 143, 90), $"มอลล์ {page}");
            MallPage(bag, page);
        }
        // Stands under the mall pages: 251 + 230 - 102 = 379, which leaves 12 pixels to their
        // right edge.
        bag.Button("IN_BTN_M_REARRANGE", Line(2, Width + MallWidth - 102, 90), "จัดเรียง");
        return bag;
    }

    /// <summary>
    /// Marks a cell with a gold rim and a padlock on a dark plate of 13 pixels, two in from the
    /// left and bottom edges.
    /// </summary>
    internal static void CellMark(SKCanvas canvas, SKRect area)
    {
        using var rim = Drawing.Pen(Palette.OldGold.Fade(0.6f), 1);
        canvas.DrawRoundRect(SKRect.Inflate(area, -1, -1), 3, 3, rim);
        var corner = SKRect.Create(area.Left + 2, area.Bottom - 15, 13, 13);
        using var night = Drawing.Brush(Palette.Night.Fade(0.85f));
        canvas.DrawRoundRect(corner, 3, 3, night);
        KitPieces.Padlock(canvas, SKRect.Inflate(corner, -2.5f, -1.5f), Palette.Gold);
    }

    // The client draws these cells' grounds itself.
    private static void Worn(Dialog bag, string id, (int Column, int Row)[] cells)
    {
        // The cells are placed relative to this node, so they count from 0 and the margin is added
        // just once, here. Each is given by its edges, not by its size.
        var node = bag.Add("ICONDLG", id, new(Left + 2, 39, Inner - 4, 3 * DialogCells.Pitch - 4));
        foreach (var (column, row) in cells)
        {
            var cell = new Box(column * DialogCells.Pitch, row * DialogCells.Pitch, DialogCells.Icon, DialogCells.Icon);
            node.Append("ICONCELL", cell.X, cell.Y, cell.Right, cell.Bottom);
        }
    }

    private static Box Line(int line, int x, int width) => new(x, FirstLine + line * LinePitch, width, LineHeight);

    // The client takes the picture right before a balance for its coin.
    private static void Coin(Dialog bag, int line, Action<IconPen> coin) =>
        bag.Picture("", Line(line, Left + 2, 18).Centre(18, 18), (canvas, area) => IconMaker.Draw(canvas, area, coin));

    private static void Balance(Dialog bag, string id, int line, SKColor color, Action<IconPen> coin)
    {
        Coin(bag, line, coin);

        // The client writes the amount for a control that is higher than a line.
        var well = Line(line, Left + 24, 98);
        // Two pixels more above and below make the control 24 high, enough for the client to write
        // the amount. The drawing takes them off again, so the well still looks 20 high, like the
        // plain value's line.
        bag.Picture(id, well with { Y = well.Y - 2, H = well.H + 4 }, (canvas, area) => DialogArt.Well(canvas, SKRect.Inflate(area, 0, -2)))
            .Set("FGCOLOR", DialogTexts.Rgb(color));
    }

    private static void MallPage(Dialog bag, int page)
    {
        var grid = bag.Picture($"IN_SHOPITEMGRID{page}", new(Width, 0, MallWidth, Height), Ground, "ICONGRID");
        const int Border = MallPitch - DialogCells.Icon;
        // Counts a border on both outer sides: five pitches plus one more border are centred in
        // the page's width, so the margins left and right match.
        grid.Set("INITGRID", (MallWidth - 5 * MallPitch - Border) / 2, 35, DialogCells.Icon, DialogCells.Icon, Border, 6);
        grid.Set("COLS", 5).Set("ROWS", 8);

        // A caption would also show while the page is hidden, so coins tell its number.
        void Ground(SKCanvas canvas, SKRect area)
        {
            DialogGround.Draw(canvas, area);
            // The page number is captured for each call, so page 1 draws one coin at x 16 and page
            // 2 another at 36.
            for (var coin = 0; coin < page; coin++) IconMaker.Draw(canvas, SKRect.Create(16 + 20 * coin, 9, 18, 18), ItemArtMaker.MallCoin);
        }
    }

    private static void Figure(SKCanvas canvas, SKRect area)
    {
        var jade = Palette.Jade;
        var gold = Palette.OldGold;
        // The glow goes down first, then the body, which fades towards the feet, and the folds
        // last, as dark lines that would vanish under the body.
        using var light = Drawing.Glow(new(area.MidX, area.MidY), 40, jade.Fade(0.3f), jade.Fade(0));
        canvas.DrawCircle(area.MidX, area.MidY, 40, light);
        using var ink = Drawing.Gradient(area.Location, new(0, area.Bottom), gold.Fade(0.9f), gold.Fade(0.6f), gold.Fade(0.12f));
        canvas.DrawOutline(
            "M22 4a2.6 2.6 0 0 1 1.8 4.4a5.4 6 0 0 1 .7 11v2q8 1 9.5 6l5 21q-4 5-9 2l-2-12 0 6 5 38q-11 3-22 0l5-38 0-6-2 12q-5 3-9-2" +
            "l5-21q1.5-5 9.5-6v-2a5.4 6 0 0 1 .7-11a2.6 2.6 0 0 1 1.8-4.4z", ink);
        using var fold = Drawing.Pen(Palette.Night.Fade(0.7f), 1.1f);
        canvas.DrawOutline("M19 22l4 8M25 22l-6 17M16 41h12M16 44h12M21 44l-2 36", fold);
    }
}
