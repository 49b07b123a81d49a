namespace VQ.Engine;

/// <summary>What a routine may yield to be left alone for longer than a frame.</summary>
public sealed class Wait
{
    /// <summary>Goes on after everything of this frame has been drawn.</summary>
    public static readonly Wait EndOfFrame = new(0);

    private Wait(double length) => Length = length;

    internal double Length { get; }

    /// <summary>A pause in unscaled time.</summary>
    public static Wait Seconds(double seconds) => new(seconds);
}
