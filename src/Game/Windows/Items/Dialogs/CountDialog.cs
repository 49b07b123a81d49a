/*
 * Asks for a number from 1 to a maximum and hands it to the caller's callback. Ask stores the
 * question and Draw builds its box; question, box and input are then set together until Clear
 * drops all three. Buttons, field events and ReadKeys end in Submit or Cancel, which both go
 * through Clear before they run a callback, so that the callback can ask the next question.
 */
using System.Globalization;

namespace VQ.Game.Windows;

/// <summary>Asks how many items, or how much money.</summary>
internal sealed class CountDialog(Ui.Root root, RectNode layer)
{
    private Question? question;
    private RectNode? box;
    private TextField? input;

    private sealed record Question(string Title, long Max, Action<long> Ok, Action? Cancel);

    public bool Open => question != null;

    public bool Typing => input is { HasFocus: true };

    /// <summary>
    /// Text that is no number, or too long for one, counts as 1. With a maximum of 50, "80" gives
    /// 50 and an empty field gives 1.
    /// </summary>
    private long Value => long.TryParse(input?.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var n) ? Allowed(n) : 1;

    public void Ask(string title, long max, long initial, Action<long> ok, Action? cancel)
    {
        // The question has to be stored before Allowed reads its maximum. A maximum below 1
        // becomes 1, as Math.Clamp throws when its bounds are reversed.
        question = new Question(title, Math.Max(1, max), ok, cancel);
        var field = Draw(question, Digits(Allowed(initial)));
        ClickGuard.Over((RectNode)field.Node.Parent!); // the second click of a double click would be an answer
        field.Focus();
        field.SelectAll();
    }

    /// <summary>What was typed stays, and so does the keyboard.</summary>
    public void Redraw()
    {
        if (question == null) return;
        // Focus and selection are read first, because Draw destroys the old field.
        var typing = Typing;
        var anchor = input!.Anchor;
        var caret = input.Caret;
        var field = Draw(question, input.Text);
        if (typing) field.Focus();
        field.Select(anchor, caret);
    }

    /// <summary>Return and Escape also work when the field doesn't have the keyboard.</summary>
    public void ReadKeys()
    {
        if (WindowMover.TryTakeEscape(box)) Cancel();
        if (!UiEvents.GameEnterDown) return;
        UiEvents.ConsumeKeys();
        Submit(Value);
    }

    public void Submit(long n)
    {
        // Clamped before Clear: without a question, Allowed would turn every number into 1.
        var value = Allowed(n);
        Clear()?.Ok(value);
    }

    public void Cancel() => Clear()?.Cancel?.Invoke();

    private Question? Clear()
    {
        var asked = question;
        input?.Unfocus();
        box?.Destroy();
        question = null;
        box = null;
        input = null;
        return asked;
    }

    private TextField Draw(Question asked, string text)
    {
        box?.Destroy();
        box = Ui.Stretch(Ui.Node(layer, "count box"));
        // A redrawn box would otherwise cover a confirm dialog on the same layer.
        box.ToBack();
        var w = Math.Min(460, root.Width - 40);
        var half = (w - 80) / 2;
        var panel = ItemDialogs.Panel(box, "panel", w, 252);
        WindowMover.Window(panel, "quantity", 68);
        var title = FormattableString.Invariant($"{asked.Title}  (1 - {asked.Max:#,0})");
        ItemWidgets.Line(panel, title, 22, Ui.Gold, 30, 24, w - 60, 40, TextAlign.MiddleCenter);

        Ui.SecondaryButton(panel, "-", () => Bump(-1), 28).At(34, 76, 70, 58);
        // At least four characters fit, so a maximum of 50 still lets 9999 be typed; Value cuts it
        // down when it is read.
        input = Ui.Input(panel, "1", text, limit: Math.Max(4, Digits(asked.Max).Length), type: TextContent.Integer, fontSize: 26);
        Ui.Box(input.Rt, 112, 76, w - 224, 58);
        input.Label!.Align = ((Label)input.Placeholder!).Align = TextAlign.MiddleCenter;
        input.Submitted += _ => Submit(Value);
        input.Escaped += Cancel;
        Ui.SecondaryButton(panel, "+", () => Bump(1), 28).At(w - 104, 76, 70, 58);

        Ui.ClassicButton(panel, Txt.Cancel, Cancel, 24).At(34, 154, half, 62);
        Ui.ClassicButton(panel, Txt.Ok, () => Submit(Value), 25, jade: true).At(half + 46, 154, half, 62);
        return input;
    }

    /// <summary>
    /// Steps from the clamped value: "80" with a maximum of 50 becomes 49 after a minus.
    /// </summary>
    private void Bump(int by) => input?.Text = Digits(Allowed(Value + by));

    private long Allowed(long n) => Math.Clamp(n, 1, question?.Max ?? 1);

    private static string Digits(long n) => n.ToString(CultureInfo.InvariantCulture);
}
