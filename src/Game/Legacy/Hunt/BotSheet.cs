namespace VQ.Game.Legacy;

/// <summary>What the hunt's dialog is drawn on. Places are pixels of the dialog.</summary>
/// <param name="Frame">The whole window.</param>
/// <param name="Win">Takes the controls, each where the document has it.</param>
/// <param name="ViewX">The left edge of what can be seen of it.</param>
/// <param name="ViewY">What lies above it is covered by the title.</param>
/// <param name="ViewHeight">How much of its height the screen shows at a time.</param>
internal readonly record struct BotSheet(
    RectNode Frame, RectNode Win, float ViewX, float ViewWidth, float ViewY = 0, float ViewHeight = BotSheet.Height)
{
    public const float Width = 900, Height = 497;

    /// <summary>The left edges of the four columns, and the dialog's right edge.</summary>
    public static readonly float[] ColX = [0, 160, 400, 650, Width];
}
