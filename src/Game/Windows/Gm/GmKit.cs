/*
 * Makes the labels, buttons, fields and panels of the game-master windows, and gives each its
 * rectangle within the parent. Callers pass positions in the parent's own units and get the widget
 * back for further changes, except from Close. Button and Field also hand their caption or hint to
 * FitText, which has the wished size and a common smallest size to work between.
 */
using VQ.Game.Hud;

namespace VQ.Game.Windows;

/// <summary>The widgets of the game-master tool, each made and placed in one call. Long texts shrink to fit.</summary>
internal static class GmKit
{
    /// <summary>
    /// The lower bound for FitText: a caption asked for at 19 may shrink to 10, but no further.
    /// </summary>
    private const int SmallestText = 10;

    public static RectNode Page(Node parent, string name, Rect at) => HudKit.Box(Ui.Node(parent, name), at);

    public static RectNode Panel(Node parent, string name, Rect at) => HudKit.Box(Ui.ClassicPanel(parent, name).Rt, at);

    public static LocalizedLabel Text(Node parent, string text, int size, Rect at, Color? color = null,
        TextAlign align = TextAlign.MiddleLeft) =>
        HudKit.Text(parent, text, size, color ?? Ui.TextMain, align, at);

    /// <summary>Empty at first; its text wraps.</summary>
    public static LocalizedLabel Status(Node parent, int size, Rect at)
    {
        var label = Ui.Label(parent, "", size, Ui.Good, wrap: true);
        label.Node.Name = "status";
        HudKit.Box(label.Rt, at);
        return label;
    }

    public static Ui.Btn Button(Node parent, string text, int size, Rect at, Action click, bool main = false)
    {
        var button = main ? Ui.ClassicButton(parent, text, click, size, jade: true) : Ui.SecondaryButton(parent, text, click, size);
        // The node is named after its caption, so a caller that needs a steadier name must set it
        // afterwards.
        button.Rt.Name = "button " + text;
        HudKit.Box(button.Rt, at);
        FitText.On(button.Text!, size, SmallestText);
        return button;
    }

    public static void Close(Node parent, Rect at, Action click) => HudKit.Box(Ui.WindowClose(parent, click).Rt, at);

    public static TextField Field(Node parent, string hint, int limit, int size, Rect at, string value = "")
    {
        var field = Ui.Input(parent, hint, value, limit: limit, fontSize: size);
        HudKit.Box(field.Rt, at);
        // Fits the hint, not what is typed. The cast requires the placeholder to be a Label.
        FitText.On((Label)field.Placeholder!, size, SmallestText);
        return field;
    }
}
