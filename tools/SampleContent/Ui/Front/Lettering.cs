using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The letters of the game's name, written with a brush. They stand on y = 100 and are 100 high.</summary>
internal static class Lettering
{
    // How wide each letter is, and its strokes in the order of writing.
    private static readonly Dictionary<char, (float Width, string[] Strokes)> letters = new()
    {
        ['V'] = (84, ["M4 2 C16 34 28 66 43 100", "M84 0 C74 30 58 66 42 98"]),
        ['O'] = (90, ["M56 3 C24 -2 5 22 5 50 C5 80 24 100 50 98", "M36 4 C66 -4 87 20 86 50 C85 80 66 101 38 97"]),
        ['R'] = (90, ["M15 2 C14 34 14 66 13 99", "M16 6 C38 -4 66 4 64 28 C62 46 40 55 22 54", "M28 53 C46 60 56 86 88 99"]),
        ['Q'] = (92,
            ["M56 3 C24 -2 5 22 5 50 C5 80 24 100 50 98", "M36 4 C66 -4 87 20 86 50 C85 80 66 101 38 97", "M46 72 C58 90 78 110 116 104"]),
        ['U'] = (86, ["M12 2 C10 34 6 66 20 86 C34 104 62 99 74 72", "M74 1 C73 34 73 66 74 99"]),
        ['E'] = (70, ["M14 2 C13 34 13 66 13 98", "M20 6 C32 6 48 4 64 1", "M20 50 C30 50 42 48 54 46", "M12 97 C32 98 50 97 70 92"]),
        ['L'] = (68, ["M14 2 C13 34 13 66 13 97", "M12 97 C32 99 50 98 70 91"]),
        ['D'] = (88, ["M15 2 C14 34 14 66 14 98", "M15 5 C50 -5 84 16 83 50 C82 84 50 102 13 97"]),
        ['Z'] = (78, ["M10 8 C32 8 54 7 76 3", "M75 2 C52 36 30 68 8 99", "M12 96 C32 95 56 97 82 91"]),
        [' '] = (44, []),
    };

    private const float Space = 12;

    public static float WidthOf(string text) => text.Sum(c => letters[c].Width + Space) - Space;

    public static SKPath Write(string text, float strength = 18)
    {
        var brush = new Brush(strength, 24, 0.24f);
        using var all = new SKPathBuilder();
        var x = 0f;
        foreach (var c in text)
        {
            foreach (var stroke in letters[c].Strokes)
            {
                using var path = brush.Stroke(stroke, Press);
                path.Transform(SKMatrix.CreateTranslation(x, 0));
                all.AddPath(path);
            }
            x += letters[c].Width + Space;
        }
        return all.Detach();
    }

    /// <summary>Fills letters with gold over a soft shadow.</summary>
    /// <param name="edge">How wide the shadow is.</param>
    public static void Gild(SKCanvas canvas, SKPath letters, float edge)
    {
        using var shadow = Drawing.Pen(Palette.Night.Fade(0.85f), edge * 2);
        shadow.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, edge);
        canvas.DrawPath(letters, shadow);
        using var gold = Drawing.Gradient(new(0, 0), new(0, 104), Palette.Gold.Lighter(0.6f), Palette.Gold, Palette.OldGold.Darker(0.12f));
        canvas.DrawPath(letters, gold);
    }

    // Relative width of a stroke along its length (t from 0 to 1): broadest at both ends.
    private static float Press(float t) => 0.84f + 0.3f * MathF.Exp(-t * 9) + 0.34f * MathF.Exp(-(1 - t) * 8);
}
