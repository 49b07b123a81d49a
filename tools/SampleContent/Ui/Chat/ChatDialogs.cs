using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The frame of a linked item's tooltip, and the mark behind a link in the chat.</summary>
internal sealed class ChatDialogs : DialogFamily
{
    protected override IEnumerable<Dialog> Dialogs() => [ItemLink()];

    // No ground: the window puts its tooltip behind everything that the document draws.
    private static Dialog ItemLink()
    {
        var dialog = Dialog.Bare("ItemLinkTooltip", 290, 260);
        dialog.At = (362, 110);
        dialog.AutoClose = true;
        dialog.PictureButton("CMI_CLOSEBTN", new(269, 8, 18, 18), "close", DialogArt.Close);
        dialog.Pictures.Add("( 331 186 137 201 152 )", LinkMark);
        return dialog;
    }

    private static void LinkMark(SKCanvas canvas, SKRect area)
    {
        const string Lens = "M10.5 6.5 A4 4 0 1 1 2.5 6.5 A4 4 0 1 1 10.5 6.5 M9.6 9.6 L13 13";
        using var shadow = Drawing.Pen(Palette.Night, 3.4f);
        using var gold = Drawing.Pen(Palette.Gold, 1.6f);
        canvas.Translate(area.Left, area.Top);
        canvas.DrawOutline(Lens, shadow);
        canvas.DrawOutline(Lens, gold);
    }
}
