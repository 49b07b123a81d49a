namespace VQ.UiKit;

/// <summary>One line of a tooltip; an empty text leaves a gap.</summary>
/// <param name="Title">The tooltip's heading.</param>
public readonly record struct TipLine(string Text, Color Color, bool Title = false);
