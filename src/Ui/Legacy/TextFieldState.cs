namespace VQ.UiKit;

/// <summary>Passes a field's focus, caret and typed text on to the field that replaces it when a dialog is rebuilt.</summary>
internal sealed class TextFieldState : Component
{
    private static readonly Dictionary<string, State> kept = [];
    private static readonly List<TextFieldState> found = [];
    private static int keptInFrame = -1;

    private TextField field = null!;
    private string key = "", given = "";

    private readonly record struct State(string Given, string Typed, bool Focused, int Anchor, int Caret);

    /// <summary>Remembers, for the rest of this frame, the fields of a dialog that is about to be destroyed.</summary>
    public static void Remember(Node dialog)
    {
        if (keptInFrame != Clock.Frame) kept.Clear();
        keptInFrame = Clock.Frame;
        dialog.All(found);
        foreach (var one in found)
            kept[one.key] = new State(one.given, one.field.Text, one.field.HasFocus, one.field.Anchor, one.field.Caret);
        found.Clear();
    }

    /// <param name="key">Identifies the field; the rebuilt field must have the same key.</param>
    /// <param name="windowKeepsText">The window is told of every change, so the text that it passes is up to date.</param>
    public static void Resume(TextField field, string key, bool windowKeepsText)
    {
        var state = field.Node.Add<TextFieldState>();
        state.field = field;
        state.key = key;
        state.given = field.Text;
        if (keptInFrame != Clock.Frame || !kept.Remove(key, out var old) || field.ReadOnly) return;

        if (!windowKeepsText && old.Given == field.Text) field.Text = old.Typed;
        if (!old.Focused) return;
        field.Focus();
        if (field.Text == old.Typed) field.Select(old.Anchor, old.Caret);
        else field.CaretToEnd();
    }
}
