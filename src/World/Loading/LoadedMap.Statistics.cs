namespace VQ.World;

// Figures about the load and the build, for the status line, the log and the tests.
public sealed partial class LoadedMap
{
    /// <summary>From the start of the load to the end of the build.</summary>
    public float LoadSeconds { get; internal set; }

    public int MeshCount { get; internal set; }
    public int RendererCount { get; internal set; }
    public int MaterialCount { get; internal set; }
    public int DrawCallEstimate { get; internal set; }
    public int VertexCount { get; internal set; }
    public int TriangleCount { get; internal set; }

    public int TerrainChunks { get; internal set; }
    public int GeometryBatches { get; internal set; }
    public int BillboardQuads { get; internal set; }
    public int SkyParts { get; internal set; }
    public int SkippedInstances { get; internal set; }

    public int TileLayers { get; internal set; }
    public int TilePages { get; internal set; }
    /// <summary>Side of a tile texture in pixels.</summary>
    public int TileLayerSize { get; internal set; }
    /// <summary>How the ground is textured.</summary>
    public string TileMode { get; internal set; } = "none";

    public bool HasTerrain { get; internal set; } = true;
    public int UntexturedTiles { get; internal set; }
    public int UntexturedTilesResolved { get; internal set; }

    /// <summary>Draw calls for what some camera saw in the last frame.</summary>
    public int CountVisibleDraws() => CountDraws(static renderer => renderer.Enabled && renderer.Seen);

    /// <summary>Draw calls for what a camera has in view.</summary>
    public int CountDraws(Camera? cam) => cam == null ? 0 : CountDraws(renderer => renderer.Enabled && cam.Sees(renderer.Bounds));

    internal int CountDraws(Predicate<MeshRenderer> counts)
    {
        var sum = 0;
        foreach (var renderer in Renderers)
            if (renderer.Alive && counts(renderer)) sum += renderer.Materials.Length;
        return sum;
    }
}
