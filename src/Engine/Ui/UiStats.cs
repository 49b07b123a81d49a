namespace VQ.Engine;

/// <summary>What the user interface did, for the bench and for tests.</summary>
internal static class UiStats
{
    /// <summary>Meshes of graphics built since the start.</summary>
    public static int MeshBuilds { get; internal set; }

    /// <summary>Canvases rebuilt since the start.</summary>
    public static int CanvasBuilds { get; internal set; }
}
