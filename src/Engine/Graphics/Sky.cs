namespace VQ.Engine;

/// <summary>What shows behind everything where a camera clears with the sky.</summary>
public static class Sky
{
    /// <summary>Whoever changes it for a while puts the former one back.</summary>
    public static Material? Material { get; set; }
}
