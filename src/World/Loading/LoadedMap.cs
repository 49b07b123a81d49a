namespace VQ.World;

/// <summary>
/// A map that stands in the scene: what it is made of, and everything that has to go with it. It loads its textures in
/// the frames after the build, and then hands its content packs back.
/// </summary>
public sealed partial class LoadedMap : Component
{
    private bool released;
    private bool packsReleased;

    public int MapNum { get; internal set; }

    public MapInfo Info { get; internal set; } = null!;

    public WalkGrid Grid { get; internal set; } = null!;

    /// <summary>Objects that fade out when they block the camera's view.</summary>
    public SightObstacles Obstacles { get; } = new();

    public TextureCache Textures { get; internal set; } = null!;

    /// <summary>Null on maps without a height field.</summary>
    public TerrainRuntime? Terrain { get; internal set; }

    /// <summary>What was made for this map and goes with it: meshes, materials, textures.</summary>
    public List<IDisposable> Owned { get; } = [];

    public List<MeshRenderer> Renderers { get; } = [];

    /// <summary>The build is complete; textures may still be on their way.</summary>
    public bool LoadFinished { get; internal set; }

    /// <summary>Every texture has come, or can't be had.</summary>
    public bool Settled => TexturesPending == 0 && Terrain is not { Settled: false };

    public int TexturesPending => Textures?.Pending ?? 0;

    public int TerrainChunksOnTiles => Terrain?.ChunksOnTiles ?? 0;

    /// <summary>Goes on with the textures; runs once a frame.</summary>
    public void Tick()
    {
        if (released) return;
        Textures?.Tick();
        Terrain?.Tick();
        if (!LoadFinished || packsReleased || !Settled) return;
        packsReleased = true;
        Content.ReleaseMap(MapNum);
    }

    /// <summary>Takes the map out of the scene, with all that belongs to it.</summary>
    public void Unload()
    {
        Release();
        Node.Destroy();
    }

    /// <summary>Gives everything back. Only the first call does something.</summary>
    public void Release()
    {
        if (released) return;
        released = true;
        PutSkyBack();
        Content.ReleaseMap(MapNum);
        Terrain?.Dispose();
        Terrain = null;
        Textures?.Clear();
        foreach (var thing in Owned) thing.Dispose();
        Owned.Clear();
        Renderers.Clear();
        if (MapLoader.Current == this) MapLoader.Current = null;
    }

    /// <summary>Takes over a finished mesh; its copy in main memory goes.</summary>
    internal void AddMesh(Mesh mesh)
    {
        MeshCount++;
        VertexCount += mesh.VertexCount;
        mesh.Release();
        Owned.Add(mesh);
    }

    protected override void OnFrame() => Tick();

    protected override void OnDestroyed() => Release();
}
