/*
 * Paints the chat's pictures and adds each as a PNG resource for the desktop skin. Jobs makes one
 * job for each row of the art table; the job draws at the row's size, passes the picture through
 * Bleed and encodes it. The table's sizes are in finished pixels, while line widths, notches and
 * signs are measured in Unit.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The chat's tabs, history and input line for the PC layout, at two pixels for one of a 720p screen.</summary>
public sealed class ChatArtMaker : IMaker
{
    private const float Unit = 2;
    // Where the window puts the button for faces and the one that sends.
    private const float FaceShare = 0.078f, SendShare = 0.088f;

    private static readonly (string Name, int Width, int Height, Action<SKCanvas, SKRect> Draw)[] art =
    [
        ("chat-tab", 104, 34, (canvas, area) => Tab(canvas, area, Lacquer.Night, 0.55f)),
        ("chat-active", 104, 34, (canvas, area) => Tab(canvas, area, Lacquer.Jade, 1)),
        ("chat-history", 334, 144, History),
        ("chat-input", 780, 54, Input),
    ];

    public IEnumerable<Job> Jobs(SampleFiles files) => art.Select(piece => new Job("the chat", () =>
    {
        var picture = Drawing.Draw(piece.Width, piece.Height, canvas => piece.Draw(canvas, SKRect.Create(piece.Width, piece.Height)));
        files.AddResource($"UiSkin/Hud/Desktop/{piece.Name}.png", Bleed.Into(picture).EncodePng());
    }));

    // Open at the bottom, towards the input line.
    private static void Tab(SKCanvas canvas, SKRect area, Lacquer coat, float rimOpacity)
    {
        // The plate runs 12 pixels past the picture's bottom, so its lower rim and notches are cut
        // off and the tab looks open. The inset of half a Unit keeps the whole 2-pixel rim inside
        // on the other sides.
        var plate = new SKRect(Unit / 2, Unit / 2, area.Right - Unit / 2, area.Bottom + 6 * Unit);
        using var shape = Shapes.Notched(plate, 3 * Unit);
        using var ground = Drawing.Gradient(area.Location, new(0, area.Bottom), coat.Lit.Fade(0.92f), coat.Shaded.Fade(0.92f));
        using var rim = Drawing.Pen(coat.Rim.Fade(rimOpacity), Unit);
        canvas.DrawPath(shape, ground);
        canvas.DrawPath(shape, rim);
    }

    private static void History(SKCanvas canvas, SKRect area)
    {
        using var shade = Drawing.Gradient(area.Location, new(area.Right, 0), Palette.Night.Fade(0.6f), Palette.Night.Fade(0));
        canvas.DrawRect(area, shade);
    }

    private static void Input(SKCanvas canvas, SKRect area)
    {
        using var shape = Shapes.Notched(SKRect.Inflate(area, -Unit / 2, -Unit / 2), 3 * Unit);
        using var ground = Drawing.Gradient(area.Location, new(0, area.Bottom), Palette.Night.Fade(0.9f),
            Palette.NightBlue.Darker(0.4f).Fade(0.9f));
        using var rim = GoldFrame.Gold(area);
        rim.StrokeWidth = Unit;
        canvas.DrawPath(shape, ground);
        canvas.DrawPath(shape, rim);

        // With a width of 780 the dividers fall at about 61 and 711, and each sign is centred
        // between its divider and the nearer end. The shares must match the window's buttons, or
        // the signs drift off them.
        var left = FaceShare * area.Width;
        var right = (1 - SendShare) * area.Width;
        using var divider = Drawing.Pen(Palette.OldGold.Fade(0.35f), Unit);
        foreach (var x in new[] { left, right }) canvas.DrawLine(x, 6 * Unit, x, area.Bottom - 6 * Unit, divider);
        Sign(canvas, left / 2, area.MidY, Palette.Mist, "M-5 -5 H5 Q7 -5 7 -3 V1 Q7 3 5 3 H0 L-4 6 V3 H-5 Q-7 3 -7 1 V-3 Q-7 -5 -5 -5 Z");
        Sign(canvas, (right + area.Right) / 2, area.MidY, Palette.Gold, "M6 -5 V2 H-6 M-2 -2 L-6 2 L-2 6");
    }

    /// <summary>
    /// The outline is drawn around its own origin, in units. Translating before scaling keeps x and
    /// y in pixels, and the scale also doubles the pen to 2.6 pixels.
    /// </summary>
    private static void Sign(SKCanvas canvas, float x, float y, SKColor color, string outline)
    {
        using var pen = Drawing.Pen(color, 1.3f);
        // Without the save and restore, the second sign would start from the first one's place and
        // scale.
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(Unit);
        canvas.DrawOutline(outline, pen);
        canvas.Restore();
    }
}
