/*
 * Makes a dialog of one pixel that serves as a carrier for pictures, each stored under a string
 * key with the delegate that draws it. Make adds two hearts, a plain panel, the ribbon, its forked
 * end and a hundred badges, ten levels of ten frames each. Ribbon is the common piece: Cap draws
 * it through a clip, and Badge draws it behind the medal.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Hearts, the panel of a siege, and the VIP's ribbon with a badge for each level, over which a gleam runs.</summary>
internal static class NameTagPictures
{
    private const int Levels = 10, Frames = 10;
    private const string Heart = "M24 43 C8 31 3 24 3 16 A11 11 0 0 1 24 11 A11 11 0 0 1 45 16 C45 24 40 31 24 43 Z";

    private static readonly SKColor silk = Palette.Cinnabar.Darker(0.2f);

    // The digits as strokes, 6 wide and 10 high.
    private static readonly string[] digits =
    [
        "M3 0 C-1 0 -1 10 3 10 C7 10 7 0 3 0", "M1 2 L3 0 V10", "M0 2 C1 -2 8 0 5 5 L0 10 H6", "M0 0 H6 L2.5 4 C8 4 7 12 0 9.5",
            "M4.5 10 V0 L0 7 H6",
        "M6 0 H1 L0.5 4 C8 2 8 12 0 9.5", "M5 0 C-2 1 -1 10 3 10 C7 10 7 3 0.5 5", "M0 0 H6 L2 10",
            "M3 4.6 C-1 3 0 0 3 0 C6 0 7 3 3 4.6 C-2 6 0 10 3 10 C6 10 8 6 3 4.6",
        "M1 10 C8 9 7 0 3 0 C-1 0 -1 7 5.5 5",
    ];

    public static Dialog Make()
    {
        var sheet = Dialog.Bare("NameTag", 1, 1);
        sheet.Pictures.Add("( 331 82 1 104 20 )", new Emblem(new EmblemPart(Heart, new SKColor(0xFFF07CA4))).Draw);
        sheet.Pictures.Add("( 331 4 150 26 169 )", new Emblem(new EmblemPart(Heart, Palette.Mist)).Draw);
        // Clear fills the canvas whatever the area is, so the area goes unused.
        sheet.Pictures.Add("( 0 983 174 987 178 )", (canvas, _) => canvas.Clear(SKColors.White.Darker(0.4f)));
        sheet.Pictures.Add("( 349 1 1 2 19 )", Ribbon);
        sheet.Pictures.Add("( 349 7 1 22 19 )", Cap);
        // The key's last four numbers are left, top, right and bottom. Level index 1 with frame 2
        // gives 61, 79, 115, 103: a picture of 54 by 24, with levels 56 apart across and frames 27
        // apart down. Badge gets the level counted from 1, as it is the number drawn.
        for (var level = 0; level < Levels; level++)
            for (var frame = 0; frame < Frames; frame++)
                sheet.Pictures.Add($"( 349 {level * 56 + 5} {25 + 27 * frame} {level * 56 + 59} {49 + 27 * frame} )",
                    Badge(level + 1, frame));
        return sheet;
    }

    private static void Ribbon(SKCanvas canvas, SKRect area)
    {
        // One pixel more at each side puts the ends of the band outside the picture, so cloth and
        // hems run through to its edges.
        var band = SKRect.Inflate(area, 1, 0);
        using var cloth = Drawing.Gradient(band.Location, new(band.Left, band.Bottom), silk.Lighter(0.1f), silk.Darker(0.45f));
        canvas.DrawRect(band, cloth);
        using var hem = Drawing.Pen(Palette.OldGold, 1);
        // Half a pixel in, a pen of width 1 fills exactly one row. The upper hem is at 0.5 and not
        // at the band's top, so a caller moves the canvas to place the ribbon and leaves the
        // area's top at 0.
        canvas.DrawLine(band.Left, 0.5f, band.Right, 0.5f, hem);
        canvas.DrawLine(band.Left, band.Bottom - 0.5f, band.Right, band.Bottom - 0.5f, hem);
    }

    // The ribbon's forked end.
    private static void Cap(SKCanvas canvas, SKRect area)
    {
        // The notch reaches in to x 8 at half height. The clip has to be set before the ribbon is
        // drawn, and it stays on the canvas afterwards.
        using var fork = SKPath.ParseSvgPathData("M17 -1 H0 L8 9 L0 19 H17 Z");
        canvas.ClipPath(fork, antialias: true);
        Ribbon(canvas, area);
    }

    // The ribbon runs on for 20 pixels, behind the end of the name, and ends in the medal.
    private static DialogDrawing Badge(int level, int frame) => (canvas, area) =>
    {
        canvas.Save();
        canvas.Translate(0, 5);
        // Ribbon widens this to 0 through 28, so it starts at the picture's edge, and its right
        // end is hidden by the medal, which begins at 20.
        Ribbon(canvas, SKRect.Create(1, 0, 26, 18));
        canvas.Restore();

        var medal = SKRect.Create(20, 4, 32, 20);
        Lacquer.Gold.Plate(canvas, medal, 0.8f, 0.2f, 0.2f);
        // The gleam moves five pixels a frame, from x 20 in frame 0 to 65 in frame 9. The medal's
        // inner part ends at 50 and the glow's radius is 10, so from frame 8 on the medal is
        // plain, which makes a pause between two gleams.
        using var gleam = Drawing.Glow(new(medal.Left + frame * 5, medal.MidY), 10, SKColors.White.Fade(0.8f), SKColors.White.Fade(0));
        canvas.DrawRect(SKRect.Inflate(medal, -2, -2), gleam);

        using var pen = Drawing.Pen(silk.Darker(0.5f), 1.7f);
        var number = $"{level}";
        // Centres a V and the digits on the medal. The V is 7 wide and each digit adds 7.5, so the
        // start moves 4 to the left for each digit: 7.5 before the middle for "5", 11.5 for "10".
        canvas.Translate(medal.MidX - 4 * number.Length - 3.5f, medal.Top + 5);
        canvas.DrawOutline("M0 0 L3.5 10 L7 0", pen);
        canvas.Translate(1, 0);
        foreach (var digit in number)
        {
            // The step comes before the digit, so the first one already stands clear of the V.
            canvas.Translate(7.5f, 0);
            canvas.DrawOutline(digits[digit - '0'], pen);
        }
    };
}
