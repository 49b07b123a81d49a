namespace VQ.Game.Legacy;

/// <summary>What the hunt's dialog is drawn on. Places are pixels of the dialog.</summary>
/// <param name="Frame">The whole window.</param>
/// <param name="Win">Parent of the controls, which keep the places that the document gives them.</param>
/// <param name="ViewX">Left edge of the visible part.</param>
/// <param name="ViewY">Upper edge of the visible part. The title covers what is above it.</param>
/// <param name="ViewHeight">Height of the visible part.</param>
internal readonly record struct BotSheet(
    RectNode Frame, RectNode Win, float ViewX, float ViewWidth, float ViewY = 0, float ViewHeight = BotSheet.Height)
{
    public const float Width = 900, Height = 497;

    /// <summary>The left edges of the four columns, and the dialog's right edge.</summary>
    public static readonly float[] ColX = [0, 160, 400, 650, Width];
}
