/*
 * Builds what the player enters things with, a text field and a check box, and detects presses
 * outside an area. Input joins a frame, a label and a hint into one TextField. Check keeps its
 * state in a closure and redraws through a function from SkinnedCheck or PlainCheck, so the click
 * handler needn't know which look is in use.
 */
using EngineButton = VQ.Engine.Button;

namespace VQ.UiKit;

public static partial class Ui
{
    /// <summary>
    /// Height of the check's box in units, and also its width when it is drawn without a skin.
    /// </summary>
    private const float CheckSize = 34;

    /// <summary>Whether a press has just begun outside an area. Drop-down lists and menus close then.</summary>
    /// <param name="place">On the screen.</param>
    public static bool PressedOutside(Rect place)
    {
        // The first touch that has just begun decides alone, even if another begins elsewhere in
        // the same step. The mouse is asked only when no touch has begun.
        for (var i = 0; i < Engine.Input.Touches.Count; i++)
            if (Engine.Input.Touches[i].Phase == TouchPhase.Began) return !place.Contains(Engine.Input.Touches[i].Position);
        return (Engine.Input.MouseDown(0) || Engine.Input.MouseDown(1)) && !place.Contains(Engine.Input.MousePosition);
    }

    /// <summary>A line that the player writes in.</summary>
    public static TextField Input(
        Node parent, string placeholder, string? value = "", bool password = false, int limit = 0,
        TextContent type = TextContent.Standard, float fontSize = 22, bool bare = false)
    {
        var frame = bare
            ? Img(parent, "input " + placeholder, Color.Clear, raycast: true)
            : Field(parent, "input " + placeholder, raycast: true);
        var field = frame.Node.Add<TextField>();
        field.Tints = false;
        var inset = bare ? 6 : 16;
        var text = Label(frame.Node, "", fontSize, TextMain, TextAlign.MiddleLeft);
        // This label holds what the player types, not wording of the interface, so it is
        // preserved; the hint is not.
        LocalizedLabel.Preserve(text);
        Stretch(text.Rt, inset, 2, inset, 2);
        // Cuts off an entry that is longer than the field.
        text.Node.Add<RectMask>();
        var hint = Label(frame.Node, placeholder, fontSize, TextDim.WithAlpha(0.6f), TextAlign.MiddleLeft);
        Stretch(hint.Rt, inset, 2, inset, 2);

        field.Label = text;
        field.Placeholder = hint;
        // The password flag wins over the type that the caller gave.
        field.Content = password ? TextContent.Password : type;
        field.Limit = limit;
        field.CaretColor = Gold;
        field.CaretWidth = 2;
        field.SelectionColor = new Color(0.77f, 0.59f, 0.2f, 0.45f);
        field.Text = value ?? "";
        return field;
    }

    public static RectNode Check(Node parent, string label, bool initial, float fontSize, Action<bool>? changed)
    {
        // The invisible frame takes the hits, so a click on the words toggles the box too. The
        // caller sets its size.
        var frame = Img(parent, "check " + label, Color.Clear, raycast: true);
        // Both pictures must exist, or the check would have a look for only one of its states.
        var (width, show) = Skin.Get("kit.toggle_on") is { } on && Skin.Get("kit.toggle_off") is { } off
            ? SkinnedCheck(frame.Node, on, off)
            : PlainCheck(frame.Node);
        // Shows the first state without calling the callback, which hears only of clicks.
        show(initial);
        Stretch(Label(frame.Node, label, fontSize, TextMain, TextAlign.MiddleLeft).Rt, width + 14);

        var state = initial;
        var button = frame.Node.Add<EngineButton>();
        button.Tints = false;
        button.Clicked += () =>
        {
            state = !state;
            show(state);
            changed?.Invoke(state);
        };
        return frame.Rt;
    }

    private static (float Width, Action<bool> Show) SkinnedCheck(Node frame, Sprite on, Sprite off)
    {
        // Keeps the picture's proportions at the fixed height: 136 by 68 becomes 68 by 34. The
        // picture for "off" is drawn in the same box.
        var width = on.Area.Width * CheckSize / on.Area.Height;
        var box = Img(frame, "toggle", Color.White);
        PlaceCheck(box.Rt, width);
        return (width, state => box.Sprite = state ? on : off);
    }

    private static (float Width, Action<bool> Show) PlainCheck(Node frame)
    {
        var box = Img(frame, "box", FieldColor, roundedSprite: true);
        PlaceCheck(box.Rt, CheckSize);
        var mark = Img(box.Node, "mark", Primary, roundedSprite: true);
        Stretch(mark.Rt, 7, 7, 7, 7);
        // The box stays visible, and only the mark inside it comes and goes.
        return (CheckSize, state => mark.Node.Active = state);
    }

    private static void PlaceCheck(RectNode box, float width) =>
        Place(box, new Vector2(0, 0.5f), new Vector2(0, 0.5f), new Vector2(2, 0), new Vector2(width, CheckSize));
}
