namespace VQ.Engine;

/// <summary>What shows behind everything where a camera clears with the sky.</summary>
public static class Sky
{
    /// <summary>Code that changes it for a while must restore the previous material.</summary>
    public static Material? Material { get; set; }
}
