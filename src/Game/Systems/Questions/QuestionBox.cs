namespace VQ.Game.Systems;

/// <summary>The layer on which an incoming question is drawn, and the actions of its buttons.</summary>
public sealed record QuestionBox(RectNode Layer, Ui.Root Root, Action Yes, Action No)
{
    private const float Width = 580;

    /// <param name="no">Null for a box with one button.</param>
    /// <returns>The panel.</returns>
    public RectNode Write(string text, string yes, string? no) =>
        Ui.MessageBox(Layer, Root.Width, text.Replace("^n", "\n"), yes, no, Yes, No, Width, modal: false);

    public RectNode Ask(string text) => Write(text, Txt.Yes, Txt.No);
}
