namespace VQ.Engine;

/// <summary>Where a character stands, in its label's own space.</summary>
/// <param name="X">Horizontal position of the caret before the character.</param>
/// <param name="Top">Upper end of the caret.</param>
public readonly record struct CharPlace(float X, float Top, float Advance);

/// <summary>Where a line lies, in its label's own space.</summary>
/// <param name="First">Index of its first character.</param>
/// <param name="End">Index after its last one; a line break belongs to no line.</param>
public readonly record struct LinePlace(int First, int End, float Top, float Height, float Baseline);
