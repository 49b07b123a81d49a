namespace VQ.Engine;

/// <summary>What a routine may yield to be left alone for longer than a frame.</summary>
public sealed class Wait
{
    /// <summary>Goes on after everything of this frame has been drawn.</summary>
    public static readonly Wait EndOfFrame = new();

    private double seconds;
    private double until = -1;

    private Wait() { }

    /// <summary>A pause in unscaled time.</summary>
    public static Wait Seconds(double seconds) => new() { seconds = seconds };

    internal bool Over
    {
        get
        {
            if (until < 0) until = Clock.Unscaled + seconds;
            return Clock.Unscaled >= until;
        }
    }
}
