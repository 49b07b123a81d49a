namespace VQ.Actors;

public static class MotionRules
{
    /// <summary>Frames a second, of every motion.</summary>
    public const int FrameRate = 30;

    /// <summary>Motions play as fast as they were made.</summary>
    public const float DefaultRate = 1;
}
