namespace VQ.Game.Hud;

/// <summary>Opens, closes and sends the input line. It keeps its state when a rebuild replaces the line's widgets.</summary>
internal sealed class ChatTyping(ChatUxel window, ChatHistory history, Action<string> submitted)
{
    // A second Enter this soon after a line was sent is taken for an accident, and does not close the input line.
    private const double RepeatSeconds = 0.6;
    private const int WheelLines = 2, PageLines = ChatHistory.VisibleRows - 1;

    private WheelSteps wheel;
    private int submitFrame = -1;
    private double submitTime = double.NegativeInfinity;

    public ChatInputLine Line { get; private set; } = null!;

    public bool IsOpen { get; private set; }

    public bool HasKeyboard => IsOpen && Line.Field.HasFocus;

    public string Text => Line?.Field.Text ?? "";

    /// <summary>The text that the client last put into the line, for the player to continue.</summary>
    public string Prompt { get; private set; } = "";

    /// <summary>Creates the widgets, with the text of the previous ones.</summary>
    /// <param name="hadKeyboard">Whether the previous input field had the keyboard focus. Only then does the new one take it.</param>
    public void Build(RectNode panel, bool hadKeyboard)
    {
        Line = new ChatInputLine(panel, Text, window.MaxBytes, Submit, ToggleFaces, AddFace);
        Line.Field.Filter = (_, _, c) => c is '\t' or '\n' or '\r' || window.CharFilter?.Invoke(c) == false ? '\0' : c;
        Line.Field.Escaped += Close;
        Line.Arrange(IsOpen);
        if (hadKeyboard) Line.Focus();
    }

    public void SetText(string? text)
    {
        Prompt = text ?? "";
        PutBack(Prompt);
    }

    /// <summary>
    /// Restores a text that the player has typed, and moves the caret to its end. The keyboard stays where it is: the player may have
    /// gone on to fight, or to write a letter.
    /// </summary>
    public void PutBack(string text)
    {
        var limit = Line.Field.Limit;
        Line.Field.Text = limit > 0 && text.Length > limit ? text[..limit] : text;
        Line.Field.CaretToEnd();
    }

    public void Open()
    {
        if (!IsOpen) Unfold();
        Line.Focus();
    }

    public void Close()
    {
        if (!IsOpen) return;
        IsOpen = false;
        Line.Field.Unfocus();
        Line.Arrange(open: false);
        history.ScrollToEnd();
    }

    public void ToggleFaces()
    {
        Line.PickerShown = !Line.PickerShown;
        KeepKeyboard();
    }

    public void AddFace(int cell)
    {
        var text = $"{Text}&{cell:00}";
        if (text.Length <= Line.Field.Limit) Line.Field.Text = text;
        window.OpenInput();
    }

    public void Tick()
    {
        if (!IsOpen && Line.Field.HasFocus) Unfold(); // the player has pressed the field
        if (!IsOpen) return;
        Line.ShowButtonFace();
        // Touch screens have no Escape key: a tap beside the chat closes the line. The typed text is kept.
        if (!HudLayout.WindowsHud && !Line.PickerShown && window.PressedOutside) Close();
        Line.LeaveFaces();

        var lines = window.PointerOverHistory ? wheel.Add(Input.Wheel * WheelLines) : 0;
        if (lines != 0) history.ScrollBy(lines);
        if (Input.Down(Key.PageUp)) history.ScrollBy(PageLines);
        if (Input.Down(Key.PageDown)) history.ScrollBy(-PageLines);
        if (HasKeyboard && (Input.Down(Key.Up) || Input.Down(Key.Down))
            && window.WhisperCycle?.Invoke(Text, Input.Down(Key.Up)) is { } next)
            SetText(next);
    }

    private void Unfold()
    {
        IsOpen = true;
        Line.Arrange(open: true);
    }

    /// <summary>Sends the line, or closes it when nothing was written.</summary>
    public void Submit()
    {
        if (submitFrame == Clock.Frame) return;
        submitFrame = Clock.Frame;
        if (Text.Length > 0 && window.SaysNothing?.Invoke(Text) != true)
        {
            submitTime = Clock.Unscaled;
            history.ScrollToEnd();
            Line.PickerShown = false;
            submitted(Text);
        }
        else if (Clock.Unscaled - submitTime >= RepeatSeconds) Close();
        KeepKeyboard();
    }

    private void KeepKeyboard()
    {
        if (IsOpen) Line.Focus();
    }
}
