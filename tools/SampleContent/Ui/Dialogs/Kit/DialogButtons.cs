using SkiaSharp;
using VQ.UiKit;

namespace VQ.SampleContent;

internal enum ButtonState { Resting, Over, Pressed }

internal delegate void ButtonDrawing(SKCanvas canvas, SKRect area, ButtonState state);

/// <summary>Whatever is clicked: buttons, tabs and check boxes.</summary>
internal static class DialogButtons
{
    public const int ActionWidth = 80, ActionHeight = 24;

    private const int CheckSide = 18;

    // The client draws a caption this much above its place.
    private const int Lift = 3;

    /// <param name="jade">Marks the window's main action.</param>
    /// <param name="tip">Shown while the pointer rests on it.</param>
    public static DialogNode Button(this DialogPanel panel, string id, Box box, string text, bool jade = false, string tip = "")
    {
        var button = panel.PictureButton(id, box, jade ? "jade" : "button", jade ? DialogArt.MainButton : DialogArt.Button);
        if (tip != "") button.Set("TOOLTIPMSG", panel.Keep(tip));
        return Caption(panel, button, box, text, Palette.Parchment);
    }

    /// <summary>The last row: the main action in jade at the right edge, the others to its left.</summary>
    public static void Actions(this DialogPanel panel, params (string Id, string Text)[] actions)
    {
        panel.Space();
        var row = panel.Row(ActionHeight);
        var width = Math.Min(ActionWidth, row.Columns(actions.Length)[0].W);
        for (var i = 0; i < actions.Length; i++)
        {
            (row, var place) = row.CutRight(width);
            panel.Button(actions[i].Id, place, actions[i].Text, jade: i == 0);
        }
    }

    /// <summary>A button that stays pushed while its page or option is the chosen one.</summary>
    public static DialogNode PushUp(this DialogPanel panel, string id, Box box, string text) =>
        Caption(panel, panel.PictureButton(id, box, "tab", DialogArt.Tab, "PUSHUPBTN"), box, text, DialogTexts.Quiet);

    /// <summary>The next row, shared evenly by push-up buttons.</summary>
    public static void Tabs(this DialogPanel panel, params (string Id, string Text)[] tabs)
    {
        var places = panel.Row().Columns(tabs.Length, gap: 2);
        for (var i = 0; i < tabs.Length; i++) panel.PushUp(tabs[i].Id, places[i], tabs[i].Text);
    }

    /// <summary>A check box at the left of its box, with its words beside it.</summary>
    public static DialogNode Check(this DialogPanel panel, string id, Box box, string text = "")
    {
        var (left, rest) = box.Cut(CheckSide);
        if (text != "") panel.Text(rest, text);
        return panel.Add("CHECKBOX", id, left.Centre(CheckSide, CheckSide))
            .Set("CHECKBOXIMAGE", panel.Pictures.Add("check box", CheckSide, CheckSide,
                (canvas, area) => KitPieces.Check(canvas, area, 0.7f, on: false)))
            .Set("CHECKIMAGE", panel.Pictures.Add("check", CheckSide, CheckSide,
                (canvas, area) => KitPieces.Check(canvas, area, 0.7f, on: true)));
    }

    /// <summary>A button with an arrow, for pages and steps.</summary>
    public static DialogNode Arrow(this DialogPanel panel, string id, Box box, Pointing way, string kind = "BTN",
        DialogNode? parent = null) =>
        panel.PictureButton(id, box, $"arrow {way}", (canvas, area, state) => DialogArt.Arrow(canvas, area, state, way), kind, parent);

    /// <summary>A button that is drawn in a special way.</summary>
    /// <param name="look">Buttons of one look and size share their pictures.</param>
    public static DialogNode PictureButton(
        this DialogPanel panel, string id, Box box, string look, ButtonDrawing draw, string kind = "BTN", DialogNode? parent = null)
    {
        return panel.Add(kind, id, box, parent)
            .Set("BASICIMAGE", Picture(ButtonState.Resting))
            .Set("OVERIMAGE", Picture(ButtonState.Over))
            .Set("PRESSIMAGE", Picture(ButtonState.Pressed));

        string Picture(ButtonState state) => panel.Pictures.Add($"{look} {state}", box.W, box.H,
            (canvas, area) => draw(canvas, area, state));
    }

    private static DialogNode Caption(DialogPanel panel, DialogNode button, Box box, string text, SKColor color) =>
        button.Set("BTNTEXT", panel.Keep(text), DialogTexts.Rgb(color), DialogTexts.Rgb(Palette.Gold.Lighter(0.55f)))
            .Set("TEXTALIGN", (int)LegacyAlign.Centre)
            .Set("TEXTXY", 0, (box.H - DialogTexts.TextLine) / 2 + Lift);
}
