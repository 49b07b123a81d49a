/*
 * Builds the widgets of the input line inside a given panel and lays them out for the PC or for
 * touch. The constructor creates them, but the field and the two buttons get their boxes in
 * Arrange, which ChatTyping calls after construction and whenever the line opens or closes. Enter
 * in the field and the send button end in the same submit callback. ChatTyping.Tick polls
 * ShowButtonFace and LeaveFaces while the line is open.
 */
namespace VQ.Game.Hud;

/// <summary>The line that the player types in, with its face picker and its send button.</summary>
internal sealed class ChatInputLine
{
    private const int ButtonFace = 25;
    // The shares of the PC's picture that hold the two buttons.
    private const float FaceShare = 0.078f, SendShare = 0.088f;

    private readonly bool pc = HudLayout.WindowsHud;
    private readonly RectNode panel;
    private readonly RawImage faceButton;
    private readonly RectNode picker;
    private readonly Ui.Btn send;

    public ChatInputLine(RectNode panel, string text, int limit, Action submit, Action toggleFaces, Action<int> addFace)
    {
        this.panel = panel;
        Field = Ui.Input(panel, HudLayout.ForInputDevice(Txt.ChatHint), text, limit: limit, fontSize: pc ? 15 : 18, bare: true);
        Field.KeepsFocusOnSubmit = true;
        Field.Submitted += _ => submit();
        Ui.Outline(Field.Label!, 1);
        Ui.Outline((Label)Field.Placeholder!, 1);
        Faces = EmojiText.On(Field.Label)!;
        if (pc) HudLayout.DesktopArt(panel, "chat-input");
        else HudLayout.Plate(panel);

        faceButton = Ui.Node(panel, "face button").Add<RawImage>();
        // Invisible until ShowButtonFace has a picture and sets the colour to white.
        faceButton.Color = Color.Clear;
        faceButton.Node.Add<Button>().Clicked += toggleFaces;
        var cell = pc ? 18 : 26;
        picker = EmojiSet.Picker(panel, 0, -7 * cell - 6, cell, addFace);
        picker.Active = false;
        send = Ui.BareButton(panel, pc ? "" : Txt.ChatSend, Ui.TextMain, 17, submit);
    }

    public TextField Field { get; }

    public EmojiText Faces { get; }

    public bool PickerShown
    {
        get => picker.Active;
        set => picker.Active = value;
    }

    /// <summary>
    /// Closes the emoji picker when the player presses anywhere else, because it covers the chat. The button beside the line closes
    /// it itself.
    /// </summary>
    public void LeaveFaces()
    {
        // A press inside the panel doesn't count, because the face button lies there: if the press
        // closed the picker, the click that follows would open it again.
        if (PickerShown && Ui.PressedOutside(picker.ScreenRect) && Ui.PressedOutside(panel.ScreenRect)) PickerShown = false;
    }

    public void Focus()
    {
        Field.Focus();
        Field.CaretToEnd();
    }

    public void Arrange(bool open)
    {
        if (pc) ArrangeForPc(open);
        else ArrangeForTouch(open);
        faceButton.Node.Active = open;
        if (!open) PickerShown = false;
    }

    /// <summary>The faces may come later than the button.</summary>
    public void ShowButtonFace()
    {
        // Called on every tick of an open line, so it tries again until EmojiSet has the face, and
        // does nothing once the picture is set.
        if (faceButton.Picture != null || EmojiSet.Get(ButtonFace) is not { } face) return;
        faceButton.Picture = face.Texture;
        faceButton.Uv = face.Frames[0];
        faceButton.Color = Color.White;
    }

    /// <summary>
    /// A panel of 390 by 25 gives the left share 30.42, the right one 34.32 and the field 325.26;
    /// the height limits the face to 17.
    /// </summary>
    private void ArrangeForPc(bool open)
    {
        var left = FaceShare * panel.Width;
        var right = SendShare * panel.Width;
        var face = Math.Min(left - 4, panel.Height - 8);
        Ui.Box(Field.Rt, left, 0, panel.Width - left - right, panel.Height);
        Ui.Box(send.Rt, panel.Width - right, 0, right, panel.Height);
        Ui.Box(faceButton.Rt, (left - face) / 2, (panel.Height - face) / 2, face, face);
        send.Button.Interactable = open;
    }

    /// <summary>
    /// In a panel 360 wide, an open field takes 260, the face button runs from 262 to 298 and the
    /// send button from 300 to 360.
    /// </summary>
    private void ArrangeForTouch(bool open)
    {
        Ui.Box(Field.Rt, 0, 0, open ? panel.Width - 100 : panel.Width, panel.Height);
        Ui.Box(send.Rt, panel.Width - 60, 0, 60, panel.Height);
        Ui.Box(faceButton.Rt, panel.Width - 98, 4, 36, 38);
        send.Rt.Active = open;
    }
}
