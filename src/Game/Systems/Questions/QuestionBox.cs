namespace VQ.Game.Systems;

/// <summary>The layer on which an incoming question is drawn, and the actions of its buttons.</summary>
public sealed record QuestionBox(RectNode Layer, Ui.Root Root, Action Yes, Action No)
{
    private const float Width = 580;

    /// <param name="no">Null for a box with one button.</param>
    /// <param name="room">The width in which the box has to fit, where that is less than the screen's.</param>
    /// <returns>The panel.</returns>
    public RectNode Write(string text, string yes, string? no, float room = float.MaxValue) =>
        Ui.MessageBox(Layer, Math.Min(room, Root.Width), text.Replace("^n", "\n"), yes, no, Yes, No, Width, modal: false);

    public RectNode Ask(string text, float room = float.MaxValue) => Write(text, Txt.Yes, Txt.No, room);
}
