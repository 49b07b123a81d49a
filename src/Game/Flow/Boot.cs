namespace VQ.Game;

/// <summary>Start-up: the object that everything of the client hangs under.</summary>
public static partial class Boot
{
    /// <summary>The persistent object "VQ"; null before the client has started.</summary>
    public static Node? Root { get; set; }
}
