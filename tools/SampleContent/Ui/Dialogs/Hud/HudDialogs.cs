/*
 * Lays out the frame that shows a monster's name and life, and hands it over together with the
 * sheet that NameTagPictures makes. Everything in the frame has a fixed place, and the parts of
 * the life bar derive from one box, added from the ground up: well, gauge, text, gloss.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The monster's frame, and the pictures that stand at players' names.</summary>
internal sealed class HudDialogs : DialogFamily
{
    protected override IEnumerable<Dialog> Dialogs() => [MonsterFrame(), NameTagPictures.Make()];

    private static Dialog MonsterFrame()
    {
        const int width = 268, height = 56;
        var frame = Dialog.Bare("51", width, height);
        // Centres the frame on x 512: 512 - 134 = 378 is its left edge.
        frame.At = (512 - width / 2, 10);
        frame.Paint(new(0, 0, width, height), (canvas, area) => HudPieces.Plate(canvas, area, 5));
        frame.Add("STATIC", "CG_MONSTERGUAGENAME", new(12, 5, 208, 18));
        var life = new Box(14, 33, 204, 10);
        // The well reaches two pixels past the bar on each side and so frames it. GUAGEWIDTH
        // repeats the bar's own width, so both change together.
        frame.Picture("CG_MONSTERGUAGELIFEBASE", life.Inset(-2), DialogArt.Well).Set("ACTIVE", 0);
        frame.Add("GUAGEN", "CG_MONSTERGUAGELIFE", life).Set("GUAGEWIDTH", life.W);
        // The text is higher than the bar but has the same middle: 29 to 47 against 33 to 43, both
        // around 38.
        frame.Add("STATIC", "CG_MONSTERGUAGELIFETEXT", new(life.X + 6, life.Y - 4, 121, 18));
        frame.Picture("CG_MONSTERGUAGESHIELD", life, Gloss).Set("ACTIVE", 0);
        frame.PictureButton("CG_GETTARGETINFO", new(228, 13, 30, 30), "loot", LootButton).Set("TOOLTIPMSG", frame.Keep("ของดรอป"));
        return frame;
    }

    // Lies over the flat red of the gauge, and rounds it.
    private static void Gloss(SKCanvas canvas, SKRect area)
    {
        var light = SKColors.White;
        var shade = Palette.Night;
        using var glass = Drawing.Gradient(area.Location, new(area.Left, area.Bottom), light.Fade(0.22f), shade.Fade(0.15f),
            shade.Fade(0.3f), shade.Fade(0.55f));
        canvas.DrawRect(area, glass);
    }

    /// <summary>
    /// The chest keeps six pixels from each edge, which leaves it 18 of the button's 30.
    /// </summary>
    private static void LootButton(SKCanvas canvas, SKRect area, ButtonState state)
    {
        DialogArt.Button(canvas, area, state);
        Emblems.Chest.Draw(canvas, SKRect.Inflate(area, -6, -6));
    }
}
