using System.Numerics;

namespace VQ.Engine;

/// <summary>
/// A line or page of text that the player writes, with selection, clipboard and the system's input method. The label
/// and the placeholder are nodes of the caller's, and may lie anywhere.
/// </summary>
public class TextField : Selectable, ITyping, IBeginDrag, IDrag
{
    private const double BlinkSeconds = 1.06;
    private const char Hidden = '•';

    private readonly TextEdit edit = new();
    private CaretAndSelection? marks;
    private Label? label;
    private string composed = "";
    private double blinkStart;
    private bool caretShown;
    private bool multiline;
    private bool enterEnds;

    /// <summary>Told after each change by the player.</summary>
    public event Action<string>? Changed;

    /// <summary>Told when editing ends: by Enter or Escape, by a press elsewhere, or by code.</summary>
    public event Action<string>? Ended;

    /// <summary>Told after <see cref="Ended"/> when it was Enter that ended the edit.</summary>
    public event Action<string>? Submitted;

    /// <summary>Told after <see cref="Ended"/> when it was Escape.</summary>
    public event Action? Escaped;

    public string Text
    {
        get => edit.Text;
        set
        {
            if (edit.Text == value) return;
            edit.Set(value);
            ShowText();
        }
    }

    public Label? Label
    {
        get => label;
        set
        {
            label = value;
            marks?.Node.Destroy();
            marks = label == null ? null : new RectNode("marks", label.Node).Add<CaretAndSelection>();
            ShowText();
        }
    }

    /// <summary>Shown while the text is empty.</summary>
    public Graphic? Placeholder { get; set; }

    public int Limit
    {
        get => edit.Limit;
        set => edit.Limit = value;
    }

    public bool Multiline
    {
        get => multiline;
        set
        {
            multiline = value;
            edit.TakesNewLines = multiline && !enterEnds;
        }
    }

    /// <summary>A text of several lines only wraps: it takes no line breaks, and Enter ends the edit.</summary>
    public bool EnterEnds
    {
        get => enterEnds;
        set
        {
            enterEnds = value;
            edit.TakesNewLines = multiline && !enterEnds;
        }
    }

    /// <summary>Index of the character after the caret. Setting it ends the selection.</summary>
    public int Caret
    {
        get => edit.Caret;
        set => Select(value, value);
    }

    /// <summary>The selection's other end; without a selection, the caret.</summary>
    public int Anchor => edit.Anchor;

    public TextContent Content
    {
        get => edit.Content;
        set
        {
            edit.Content = value;
            ShowText();
        }
    }

    /// <summary>Asked for each new character with the text and its place; '\0' refuses it.</summary>
    public Func<string, int, char, char>? Filter
    {
        get => edit.Filter;
        set => edit.Filter = value;
    }

    /// <summary>Returns what the field accepts of a typed or pasted text; with an empty result the field stays as it is.</summary>
    public Func<string, string>? Accept { get; set; }

    public bool ReadOnly { get; set; }

    /// <summary>Enter submits the text, and the field keeps the focus.</summary>
    public bool KeepsFocusOnSubmit { get; set; }

    /// <summary>The player can write in it now.</summary>
    public bool Writable => Usable && !ReadOnly;

    /// <summary>The text is selected when the player enters the field, so that typing replaces it. Always so with numbers.</summary>
    public bool SelectsAllOnFocus { get; set; }

    /// <summary>How the text is shown while the field has no focus. Null: unchanged.</summary>
    public Func<string, string>? FormatUnfocused { get; set; }

    public float CaretWidth { get; set; } = 1;

    public Color CaretColor
    {
        get => marks?.CaretColor ?? Color.White;
        set
        {
            if (marks != null) marks.CaretColor = value;
        }
    }

    public Color SelectionColor
    {
        get => marks?.SelectionColor ?? Color.White;
        set
        {
            if (marks != null) marks.SelectionColor = value;
        }
    }

    public bool HasFocus => UiEvents.Typing == this;

    /// <summary>What the input method's list stands next to, on the screen: the field, or the caret's line where it has several.</summary>
    internal Rect InputArea { get; private set; }

    public void Focus()
    {
        if (Usable) UiEvents.Focus(this);
    }

    public void Unfocus()
    {
        if (HasFocus) UiEvents.Focus(null);
    }

    public void CaretToEnd() => Caret = edit.Text.Length;

    public void Select(int anchor, int caret)
    {
        edit.MoveTo(anchor, select: false);
        edit.MoveTo(caret, select: true);
        ShowText();
    }

    public void SelectAll()
    {
        edit.SelectAll();
        ShowText();
    }

    public override void PointerDown(PointerEvent e)
    {
        base.PointerDown(e);
        if (e.Button != 0 || !Usable) return;
        var at = CharacterAt(e);
        if (e.ClickCount == 2 && !Content.Hidden()) edit.SelectWord(at);
        else if (e.ClickCount > 2) edit.SelectAll();
        else edit.MoveTo(at, select: HasFocus && Input.AnyShift);
        if (HasFocus && e.Id >= 0) Window.BringKeyboardBack(Content);
        // Only now, so that a long text stays where it was pressed.
        Focus();
        ShowText();
    }

    public void BeginDrag(PointerEvent e) { }

    public void Drag(PointerEvent e)
    {
        if (!HasFocus || e.Button != 0) return;
        edit.MoveTo(CharacterAt(e), select: true);
        ShowText();
    }

    void ITyping.TypingBegan()
    {
        Selected = true;
        Window.BeginTextInput(Content);
        if (SelectsAllOnFocus || Content == TextContent.Integer) edit.SelectAll();
        ShowText();
    }

    void ITyping.TypingEnded()
    {
        Selected = false;
        composed = "";
        Window.EndTextInput();
        edit.MoveTo(edit.Caret, false);
        ShowText();
        Ended?.Invoke(edit.Text);
    }

    void ITyping.Type(IReadOnlyList<TextEvent> events)
    {
        var before = edit.Text;
        var ending = Key.None;
        for (var i = 0; i < events.Count && HasFocus && ending == Key.None; i++)
        {
            if (events[i].Text is { } typed)
            {
                if (!ReadOnly) Write(i > 0 && Content.IsNumber() ? DigitOf(events[i - 1].Key) ?? typed : typed);
            }
            else if (events[i].Key is Key.Return or Key.PadEnter && Input.AnyAlt) continue; // it switches full screen
            else if (EndsEdit(events[i].Key)) ending = events[i].Key;
            else Press(events[i].Key);
        }
        var composing = composed;
        composed = ReadOnly ? "" : Input.Composition.Text;
        if (events.Count > 0 || composing != composed) ShowText();
        try
        {
            if (edit.Text != before) Changed?.Invoke(edit.Text);
        }
        finally
        {
            if (ending != Key.None) EndBy(ending);
        }
    }

    protected override void OnFrame()
    {
        if (HasFocus && CaretIsOn() != caretShown) ShowMarks();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Unfocus();
    }

    private void EndBy(Key key)
    {
        var text = edit.Text;
        if (key == Key.Escape || !KeepsFocusOnSubmit) Unfocus();
        if (key == Key.Escape) Escaped?.Invoke();
        else Submitted?.Invoke(text);
    }

    /// <summary>The digit on a key of the upper row. With a Thai or French keyboard the key itself types a letter or a sign.</summary>
    private static string? DigitOf(Key key) =>
        key is >= Key.Alpha0 and <= Key.Alpha9 && !Input.AnyShift && !Input.AnyAlt ? $"{key - Key.Alpha0}" : null;

    private bool EndsEdit(Key key) => key == Key.Escape || key is Key.Return or Key.PadEnter && (ReadOnly || !edit.TakesNewLines);

    private void Press(Key key)
    {
        var word = OperatingSystem.IsMacOS() ? Input.AnyAlt : Input.AnyControl;
        var select = Input.AnyShift;
        switch (key)
        {
            case Key.Left or Key.Right: edit.Move(key == Key.Right, word, select); break;
            case Key.Home or Key.End when Multiline && label != null:
                edit.MoveTo(TextFinder.LineEdge(label, edit.Caret, key == Key.End), select);
                break;
            case Key.Home or Key.End: edit.MoveTo(key == Key.End ? edit.Text.Length : 0, select); break;
            case Key.Up or Key.Down when Multiline && label != null:
                edit.MoveTo(TextFinder.NextLine(label, edit.Caret, key == Key.Down), select);
                break;
            case Key.Backspace or Key.Delete when !ReadOnly: edit.Delete(key == Key.Delete, word); break;
            case Key.Return or Key.PadEnter: edit.Insert("\n"); break;
            case Key.A when Input.AnyControl: edit.SelectAll(); break;
            case Key.C or Key.X when Input.AnyControl && edit.HasSelection && !Content.Hidden():
                Window.Clipboard = edit.Selected;
                if (key == Key.X && !ReadOnly) edit.Delete(true, false);
                break;
            case Key.V when Input.AnyControl && !ReadOnly: Write(Window.Clipboard); break;
        }
    }

    private void Write(string typed)
    {
        var accepted = Accept?.Invoke(typed) ?? typed;
        if (accepted.Length > 0) edit.Insert(accepted);
    }

    private int CharacterAt(PointerEvent e) => label == null ? edit.Text.Length : TextFinder.CharacterAt(label, e.Position);

    private bool CaretIsOn() => (Clock.Unscaled - blinkStart) % BlinkSeconds < BlinkSeconds / 2;

    /// <summary>Shows text, caret and selection as they are now.</summary>
    private void ShowText()
    {
        if (label == null) return;
        var text = composed.Length > 0 ? edit.Text.Insert(edit.Caret, composed) : edit.Text;
        label.Text = Content.Hidden() ? new string(Hidden, text.Length)
            : HasFocus || FormatUnfocused == null ? text
            : FormatUnfocused(text);
        if (Placeholder != null) Placeholder.Enabled = label.Text.Length == 0;
        blinkStart = Clock.Unscaled;
        ShowMarks();
    }

    private void ShowMarks()
    {
        if (label == null || marks == null) return;
        caretShown = CaretIsOn();
        if (!HasFocus)
        {
            label.Shift = Vector2.Zero;
            marks.Hide();
            return;
        }
        var caret = edit.Caret + Math.Min(composed.Length, Input.Composition.Caret);
        KeepInView(caret);
        marks.Show(label, caret, edit.Start, edit.End, caretShown ? CaretWidth : 0);
        // The list stays at the first letter that is being composed: each move is a request that the input method has to answer.
        var place = label.Characters[Math.Min(edit.Caret, label.Characters.Length - 1)];
        var at = label.Rt.ToScreen(new Vector2(place.X, place.Top));
        InputArea = Rt.ScreenRect;
        if (Multiline)
        {
            var bottom = label.Rt.ToScreen(new Vector2(place.X, place.Top - label.Lines[0].Height)).Y;
            InputArea = new Rect(InputArea.X, bottom, InputArea.Width, at.Y - bottom);
        }
        Window.PlaceTextInput(InputArea, at.X);
    }

    /// <summary>Moves a text that is larger than the field so that the caret can be seen.</summary>
    private void KeepInView(int caret)
    {
        if (label == null || caret >= label.Characters.Length) return;
        var area = label.Rt.Rect;
        var at = label.Characters[caret];
        if (Multiline)
        {
            var line = label.Lines[0].Height;
            label.Shift = label.PreferredHeight <= area.Height
                ? Vector2.Zero
                : label.Shift + new Vector2(0, OffsetIntoView(at.Top - line, at.Top, area.Y, area.Top));
        }
        else
            label.Shift = label.PreferredWidth <= area.Width
                ? Vector2.Zero
                : label.Shift + new Vector2(OffsetIntoView(at.X, at.X + CaretWidth, area.X, area.Right), 0);
    }

    /// <summary>How far a stretch has to move to lie between two ends.</summary>
    private static float OffsetIntoView(float from, float to, float start, float end) =>
        from < start ? start - from : Math.Min(0, end - to);
}
