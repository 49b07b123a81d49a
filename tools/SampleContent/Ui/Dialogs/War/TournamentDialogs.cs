/*
 * Builds the guild tournament's windows: entry, withdrawal, the tree of standings, the list of
 * battles and the score on the ground. The tree is numbered like a binary heap: joint 0 is the
 * final, and joint n is fed by 2n + 1 and 2n + 2. Depth, Middle and Left turn a joint into a
 * position, from which Plate and Line make boxes. Standings uses these boxes for its controls and
 * DrawTree for the background, so the two stay aligned.
 */
using SkiaSharp;
using VQ.UiKit;
using static VQ.SampleContent.DialogTexts;
using static VQ.UiKit.MenuSymbol;

namespace VQ.SampleContent;

/// <summary>The windows of the guild tournament.</summary>
internal sealed class TournamentDialogs : DialogFamily
{
    /// <summary>
    /// Root is the depth of the outermost joints, and so the number of strides from them to the
    /// final. TreeHeight is a multiple of 16, which keeps each Middle a whole number down to depth
    /// 3.
    /// </summary>
    private const int TreeHeight = 240, NameWidth = 150, Stride = 66, Stroke = 2, Root = 3;

    protected override IEnumerable<Dialog> Dialogs() => [Entry(), Cancel(), Standings(), Battles(), Score()];

    private static Dialog Entry()
    {
        var dialog = Dialog.Titled("GDTENTRY", "ลงทะเบียนแข่งกิลด์", Shape.Trophy, 280);
        dialog.Value("GDT_ENTRY1", dialog.Labelled("กิลด์ที่ลงทะเบียน", 150));
        dialog.Value("GDT_ENTRY2", dialog.Labelled("ที่ว่างที่เหลือ", 150));
        dialog.Actions(("GDT_ENTRYBTN", "ลงทะเบียน"));
        return dialog;
    }

    private static Dialog Cancel()
    {
        var dialog = Dialog.Titled("GDTCANCEL", "ถอนตัวจากการแข่งกิลด์", Shape.Trophy, 300);
        dialog.Area("GDT_CANCELTEXT", dialog.Row(2 * TextLine + 4), "กิลด์ที่ถอนตัวจะลงแข่งครั้งนี้อีกไม่ได้");
        dialog.Actions(("GDT_CANCELBTN", "ถอนตัว"));
        return dialog;
    }

    // The tree lies on its side: names at the left, the winner at the right. Joint n of its 15 has the lines 2n + 1 and 2n.
    private static Dialog Standings()
    {
        var dialog = Dialog.Titled("GDTournament", "สายการแข่งขัน", Shape.Trophy, 470);
        dialog.Tabs([("GDT_SEMIFINAL_PUSHUPBTN", "รอบรองชนะเลิศ"),
            .. "ABCD".Select(group => ($"GDT_{group}GROUP_PUSHUPBTN", $"สาย {group}"))]);
        var tree = dialog.Row(TreeHeight);
        dialog.Picture("GDT_MAIN1", tree, (canvas, _) => DrawTree(canvas, firstLeaf: 3));
        dialog.Picture("GDT_MAIN2", tree, (canvas, _) => DrawTree(canvas, firstLeaf: 7));
        // Fifteen joints with two lines each, less the upright that the final lacks, make 29.
        // These gold lines lie exactly over the dim ones of DrawTree.
        for (var line = 0; line < 29; line++)
            dialog.Picture($"GDT_LINE{line + 1}", Placed(Line(line)), (canvas, _) => canvas.DrawColor(Palette.Gold));
        foreach (var (marks, names, firstLeaf) in ((string, string, int)[])[("MAINMARK", "MAINMENBER", 3),
            ("SECONDMARK", "SECONDMEMBER", 7)])
        {
            dialog.Add("STATIC", $"GDT_{marks}0", Placed(Crown.Centre(16, 12)));
            // A round has firstLeaf + 1 leaves: joints 3 to 6 for four guilds, 7 to 14 for eight.
            // Ids count from 1 here because mark 0 is the winner's.
            for (var slot = 0; slot <= firstLeaf; slot++)
            {
                var (mark, name) = Placed(Plate(firstLeaf + slot)).Inset(3).Cut(18);
                dialog.Add("STATIC", $"GDT_{marks}{slot + 1}", mark.Centre(16, 12));
                dialog.Label($"GDT_{names}{slot + 1}", name);
            }
        }
        return dialog;

        // Controls need places in the dialog, while DrawTree works from the picture's own corner,
        // so only the controls are shifted.
        Box Placed(Box box) => box with { X = box.X + tree.X, Y = box.Y + tree.Y };
    }

    private static Box Crown => new(NameWidth + (Root + 1) * Stride, TreeHeight / 2 - 12, 28, 24);

    /// <summary>
    /// Joint 0 gives 0, joints 1 and 2 give 1, joints 3 to 6 give 2, and joints 7 to 14 give 3.
    /// </summary>
    private static int Depth(int joint) => int.Log2(joint + 1);

    /// <summary>
    /// Halves the height into equal bands per depth and takes a band's middle: joint 2 is second of
    /// two, so 3 * 240 / 4 = 180.
    /// </summary>
    private static int Middle(int joint) => (2 * (joint + 1 - (1 << Depth(joint))) + 1) * TreeHeight / (2 << Depth(joint));

    private static int Left(int joint) => NameWidth + (Root - Depth(joint)) * Stride;

    private static Box Plate(int joint) => new(Left(joint) - NameWidth, Middle(joint) - 12, NameWidth, 24);

    private static Box Line(int line)
    {
        int joint = (line + 1) / 2, y = Middle(joint), parent = Middle((joint - 1) / 2);
        return line % 2 == 0
            ? new(Left(joint), y - 1, Stride, Stroke)
            : new(Left(joint) + Stride - 1, Math.Min(y, parent) - 1, Stroke, Math.Abs(y - parent) + Stroke);
    }

    private static void DrawTree(SKCanvas canvas, int firstLeaf)
    {
        using var dim = new SKPaint { Color = Palette.Mist.Fade(0.45f) };
        // The last joint is 2 * firstLeaf and its last line twice that, hence 12 or 28.
        for (var line = 0; line <= 4 * firstLeaf; line++) canvas.DrawRect(Line(line).Rect, dim);
        for (var leaf = firstLeaf; leaf <= 2 * firstLeaf; leaf++) DialogArt.Well(canvas, Plate(leaf).Rect);
        DialogArt.Well(canvas, Crown.Rect);
    }

    private static Dialog Battles()
    {
        const int head = 24, row = 22;
        var dialog = Dialog.Titled("GDViewTournament", "เข้าชมการแข่งขัน", Shape.Trophy, 440);
        dialog.Table("GDT_BATTLELIST", dialog.Row(head + 16 * row), head, row, ("รอบการแข่ง", 150), ("คู่แข่งขัน", 262));
        dialog.Actions(("GDT_WARVIEWBTN", "เข้าชม"), ("GDT_VIEWCANCELBTN", "ปิด"));
        return dialog;
    }

    private static Dialog Score()
    {
        var dialog = Dialog.Plain("EventMapCount", 200);
        dialog.At = (824, 12);
        dialog.Value("GDT_GTIME", dialog.Row(), LegacyAlign.Centre, Palette.Gold);
        for (var side = 1; side <= 2; side++)
        {
            var row = dialog.Row(32);
            // The name stops 64 short of the right edge to leave room for the digits.
            dialog.Label($"GDT_GUILDNAME{side}", new(row.X, row.Y + 7, row.W - 64, TextLine));
            dialog.Add("STATIC", $"GDT_GUILDMEMBER{side}", row with { X = row.Right, W = 1 }); // the digits end here
        }
        dialog.Button("GDT_OUTBTN", dialog.Row(), "ออกจากสนาม");
        GroundDialogs.AddDigits(dialog);
        return dialog;
    }
}
