/*
 * Builds the windows for the rankings of players and of guilds, and the ground and frame of the
 * VIP window. Both rankings go through Ranking, which paints the table, labels the columns, places
 * the page buttons and adds the signs; Heroes then adds the player's own row below. The signs are
 * drawn at fixed coordinates in their own small pictures. The column widths of a ranking must add
 * up to the width of its table.
 */
using SkiaSharp;
using VQ.UiKit;
using static VQ.UiKit.MenuSymbol;

namespace VQ.SampleContent;

/// <summary>The two rankings, and the frame of the VIP window. The windows place their rows themselves.</summary>
internal sealed class RankingDialogs : DialogFamily
{
    /// <summary>
    /// The 20 lines end at 45 + 20 * 16 = 365 and the pager starts 8 below, at 373. OwnRow leaves
    /// room under it for the caption at 396.
    /// </summary>
    private const int Width = 530, Left = 5, FirstRow = 45, RowHeight = 16, Lines = 20, Pages = 5, OwnRow = 418;

    private static readonly SKColor silver = new(0xFFC8D2DC), bronze = new(0xFFC8834A);
    private static readonly SKColor rising = new(0xFF6FD6A0), falling = new(0xFFE0655A);

    protected override IEnumerable<Dialog> Dialogs() => [Heroes(), Guilds(), Vip()];

    private static Dialog Heroes()
    {
        // The widths add up to 52 + 54 + 40 + 128 + 72 + 50 + 124 = 520, which is the window's 530
        // without 5 on each side. The guilds' eight columns add up to 520 too.
        var dialog = Ranking("RankingDlg", "อันดับผู้เล่น", "RK", OwnRow + RowHeight + 12,
            ("RANK_NUM", "ลำดับที่", 52), ("CHANGES", "ขึ้นลง", 54), ("GUILDSIDE", "ฝ่าย", 40), ("CHAR_NAME", "ชื่อ", 128),
            ("RANK_POINT", "แต้มอันดับ", 72), ("CHAR_LEVEL", "เลเวล", 50), ("GUILD_NAME", "กิลด์", 124));
        dialog.Text(new(Dialog.Margin, OwnRow - 22, 200, DialogTexts.TextLine), "อันดับของฉัน", color: Palette.Gold);
        dialog.Paint(new(Left, OwnRow - 2, Width - 2 * Left, RowHeight + 4), DialogArt.ChosenRow);
        return dialog;
    }

    private static Dialog Guilds() => Ranking("GuildRankingDlg", "อันดับกิลด์", "RKG", 408,
        ("RANK_NUM", "ลำดับที่", 50), ("CHANGES", "ขึ้นลง", 50), ("GUILDSIDE", "ฝ่าย", 36), ("GUILD_MARK", "ตรา", 52),
        ("GUILD_NAME", "กิลด์", 90), ("RANK_POINT", "แต้มอันดับ", 62), ("MEMBER_COUNT", "จำนวนสมาชิก", 80), ("MASTER_NAME", "หัวหน้า", 100));

    private static Dialog Ranking(
        string name, string title, string prefix, int height, params (string Id, string Title, int Width)[] columns)
    {
        // The head of the table fills the space between the window's header and the first row.
        const int head = FirstRow - Dialog.Header;
        var dialog = Dialog.Titled(name, title, Shape.Trophy, Width, height);
        dialog.Paint(new(Left, Dialog.Header, Width - 2 * Left, head + Lines * RowHeight + 2),
            (canvas, area) => DialogArt.Table(canvas, area, head, RowHeight, [.. columns.Select(column => column.Width)]));
        // Runs along the columns: the first starts at 5, the second of the players' ranking at 57,
        // and the last ends at 525.
        var x = Left;
        foreach (var (id, text, width) in columns)
        {
            // The label takes its caption by what Keep returns for the text, not by the words
            // themselves.
            dialog.Label($"{prefix}_STC_{id}", new(x, Dialog.Header, width, head), LegacyAlign.Centre, Palette.Gold)
                .Set("TEXT", dialog.Keep(text));
            x += width;
        }
        var pager = new Box(0, FirstRow + Lines * RowHeight + 8, Width, DialogPanel.Line).Centre(Pages * 34, DialogPanel.Line);
        // The id has the page in two digits, as in RK_BTN_PAGE01, while the button shows it
        // plainly.
        foreach (var (page, box) in pager.Columns(Pages, gap: 4).Index())
            dialog.PushUp($"{prefix}_BTN_PAGE{page + 1:00}", box, $"{page + 1}");
        AddSigns(dialog.Pictures);
        return dialog;
    }

    private static Dialog Vip()
    {
        var dialog = Dialog.Bare("VipWin", 446, 336);
        dialog.AutoClose = true;
        dialog.Paint(new(0, 0, 446, 336), (canvas, _) => canvas.DrawColor(Palette.Night));
        // The frame reaches 3 beyond the window on every side: 446 + 6 = 452 and 336 + 6 = 342.
        dialog.Picture("VIP_FRAME", new(-3, -3, 452, 342), (canvas, area) => GoldFrame.Draw(canvas, area, 1));
        return dialog;
    }

    /// <summary>
    /// Both rankings need these, as each dialog has its own pictures. The drawings pass over the
    /// area they are given, so the outlines have to fit the size in the key: a medal is 42 by 14,
    /// the rising sign 9 by 13.
    /// </summary>
    private static void AddSigns(DialogPictures pictures)
    {
        pictures.Add("( 183 553 0 595 14 )", (canvas, _) => Medal(canvas, 1, Palette.Gold));
        pictures.Add("( 183 598 0 640 14 )", (canvas, _) => Medal(canvas, 2, silver));
        pictures.Add("( 183 643 0 685 14 )", (canvas, _) => Medal(canvas, 3, bronze));
        pictures.Add("( 183 688 0 730 14 )", (canvas, _) => Ribbon(canvas, Palette.NightBlue.Lighter(0.15f)));
        pictures.Add("( 183 523 0 532 13 )", Sign("M4.5 2.5 L9 10 H0 Z", rising));
        pictures.Add("( 183 533 0 542 13 )", Sign("M4.5 10.5 L9 3 H0 Z", falling));
        pictures.Add("( 183 542 0 552 12 )", Sign("M1 5.2 H9 V7 H1 Z", Palette.Mist));
        pictures.Add("( 183 500 0 511 12 )", Sign("M5.5 0 C6 4 10.5 5 10 8.5 A4.6 3.6 0 0 1 1 8.5 C0.5 5 5 4 5.5 0 Z", falling));
        pictures.Add("( 183 511 0 522 12 )", Sign("M5.5 0 L7 4.5 L11 6 L7 7.5 L5.5 12 L4 7.5 L0 6 L4 4.5 Z", new(0xFF7FB4F0)));
    }

    private static DialogDrawing Sign(string outline, SKColor color) => (canvas, _) =>
    {
        // The brush is made when the picture is drawn, not when it is registered, so each drawing
        // disposes of its own.
        using var brush = Drawing.Brush(color);
        canvas.DrawOutline(outline, brush);
    };

    // A little to the right: the window puts a sign a third into its column, and the number in the middle.
    private static void Ribbon(SKCanvas canvas, SKColor color)
    {
        // Light at the top and dark at the bottom, over the full height of 14. The ribbon runs
        // from 4 to 41.4, so its middle is at 22.7 instead of 21.
        using var coat = Drawing.Gradient(default, new(0, 14), color.Lighter(0.3f), color, color.Darker(0.3f));
        canvas.DrawOutline("M4 7 L10 0.5 H35.4 L41.4 7 L35.4 13.5 H10 Z", coat);
    }

    private static void Medal(SKCanvas canvas, int rank, SKColor metal)
    {
        // The ribbon comes first, since the shift and the scale for the numeral would move it as
        // well.
        Ribbon(canvas, metal);
        canvas.Translate(19.5f, 1.4f);
        canvas.Scale(0.8f);
        Numerals.Draw(canvas, rank, Palette.Night, 2);
    }
}
