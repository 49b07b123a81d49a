namespace VQ.Engine;

/// <summary>Where a text lies in its rectangle.</summary>
public enum TextAlign
{
    UpperLeft, UpperCenter, UpperRight,
    MiddleLeft, MiddleCenter, MiddleRight,
    LowerLeft, LowerCenter, LowerRight,
}

internal static class TextAligns
{
    /// <summary>0 at the left edge, 1 at the right one.</summary>
    public static float Across(this TextAlign align) => (int)align % 3 / 2f;

    /// <summary>0 at the upper edge, 1 at the lower one.</summary>
    public static float Down(this TextAlign align) => (int)align / 3 / 2f;
}
