using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The strip below the minimap that shows the jackpot, and its digits.</summary>
internal sealed class JackpotDialogs : DialogFamily
{
    protected override IEnumerable<Dialog> Dialogs()
    {
        var dialog = Dialog.Bare("17", 148, 22);
        SiegeDialogs.AddMiniMapButton(dialog);
        dialog.Pictures.Add("( 0 427 830 575 852 )", Strip);
        dialog.Pictures.Add("( 0 548 723 550 725 )", (canvas, _) => canvas.DrawColor(Palette.Gold));
        foreach (var digit in Enumerable.Range(0, 10))
        {
            var x = 548 + 18 * (digit % 5);
            var y = 687 + 18 * (digit / 5);
            dialog.Pictures.Add($"( 0 {x} {y} {x + 8} {y + 14} )", (canvas, _) => Numerals.Draw(canvas, digit, Palette.Gold, 1.6f));
        }
        yield return dialog;
    }

    // The ingot lies in the two highest places, and is dim enough for their digits.
    private static void Strip(SKCanvas canvas, SKRect area)
    {
        new Lacquer(Palette.Cinnabar.Darker(0.35f), Palette.Cinnabar.Darker(0.7f), Palette.OldGold).Plate(canvas, area, 0.7f, 0.2f, 0.2f);
        using var dim = Drawing.Brush(SKColors.White.Fade(0.6f));
        canvas.SaveLayer(dim);
        Emblems.Ingot.Draw(canvas, SKRect.Create(7, 2, 18, 18));
        canvas.Restore();
    }
}
