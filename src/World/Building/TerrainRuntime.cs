using System.Runtime.InteropServices;

namespace VQ.World;

/// <summary>
/// The ground of a loaded map. Its chunks begin with one picture over the whole map, and go over to their tiles as soon
/// as all the textures of a chunk are there. Those are layers, numbered from 1, on pages of equal size; layer 0 is white.
/// </summary>
public sealed class TerrainRuntime
{
    private const double SecondsBetweenFlushes = 2;

    private bool[] layerDone = [];
    private int layersOutstanding;
    private bool requested;
    private double lastFlush;

    public Chunk[] Chunks { get; internal set; } = [];

    /// <summary>Empty when the ground only has its picture.</summary>
    public List<Page> Pages { get; } = [];

    public Material BaseMat { get; internal set; } = null!;

    /// <summary>The picture of each layer in the map's folder.</summary>
    public string[] LayerFile { get; private set; } = [];

    /// <summary>The chunks that show each layer, by their numbers.</summary>
    public List<int>?[] LayerChunks { get; private set; } = [];

    /// <summary>Side of a layer in pixels.</summary>
    public int LayerSize { get; internal set; }

    /// <summary>Layers on a page.</summary>
    public int PageSize { get; internal set; } = 1;

    /// <summary>The layers came ready-made with the map.</summary>
    public bool Baked { get; internal set; }

    public int ChunksOnTiles { get; private set; }

    public bool HasArray => Pages.Count > 0;

    /// <summary>Nothing more will come.</summary>
    public bool Settled => !HasArray || requested && layersOutstanding == 0 && !Pages.Exists(static page => page.Dirty);

    public sealed class Chunk
    {
        public required MeshRenderer Renderer { get; init; }

        public required int[] Layers { get; init; }

        /// <summary>One for each part of the mesh.</summary>
        public required int[] Pages { get; init; }

        /// <summary>Layers that are still to come.</summary>
        public int Pending { get; internal set; }

        /// <summary>One of them can't be had: the chunk keeps the map's picture.</summary>
        public bool Failed { get; internal set; }

        public bool OnTiles { get; internal set; }

        public required Vector2 CentreCm { get; init; }
    }

    public sealed class Page(TextureArray tex, Material mat)
    {
        public TextureArray Tex => tex;

        public Material Mat => mat;

        /// <summary>Layers that were written and are not on the card yet.</summary>
        public List<int> Waiting { get; } = [];

        public bool Dirty => Waiting.Count > 0;
    }

    /// <param name="count">Layers, without the white one.</param>
    public void InitLayers(int count)
    {
        LayerFile = new string[count + 1];
        Array.Fill(LayerFile, "");
        LayerChunks = new List<int>?[count + 1];
        layerDone = new bool[count + 1];
        layerDone[0] = true;
    }

    public void SetBaseTexture(Texture2D? texture)
    {
        if (texture == null) return;
        texture.Wrap = TextureWrap.Clamp;
        texture.Filter = TextureFilter.Trilinear;
        BaseMat.MainTexture = texture;
    }

    /// <summary>Asks for all tile textures, those around a point first.</summary>
    public void RequestTiles(TextureCache cache, string dir, Vector3 focusCm)
    {
        requested = true;
        if (!HasArray || Baked) return;
        var focus = new Vector2(focusCm.X, focusCm.Z);
        var asked = new bool[LayerFile.Length];
        foreach (var layer in Chunks.OrderBy(chunk => Vector2.DistanceSquared(chunk.CentreCm, focus)).SelectMany(chunk => chunk.Layers))
        {
            if (asked[layer]) continue;
            asked[layer] = true;
            layersOutstanding++;
            var file = dir + LayerFile[layer];
            cache.Acquire(file, readable: true, texture =>
            {
                OnTile(layer, texture);
                cache.Release(file, readable: true);
            });
        }
    }

    /// <summary>Takes over one layer's picture; null when it can't be had.</summary>
    public void OnTile(int layer, Texture2D? texture)
    {
        layersOutstanding--;
        if (!HasArray) return;
        var page = Pages[layer / PageSize];
        try
        {
            if (texture != null)
            {
                var pixels = MemoryMarshal.Cast<byte, uint>(texture.Pixels);
                page.Tex.SetPixels(layer % PageSize, TilePixels.Resample(pixels, texture.Width, texture.Height, LayerSize));
                page.Waiting.Add(layer);
                return;
            }
        }
        catch (Exception e)
        {
            Log.Error($"[VQ] the ground's texture {LayerFile[layer]}", e);
        }
        LayerFinished(layer, failed: true);
    }

    /// <summary>Once a frame: brings what has come to the card, in few goes while more is on the way.</summary>
    public void Tick()
    {
        if (!Pages.Exists(static page => page.Dirty)) return;
        if ((layersOutstanding > 0 || !requested) && Clock.Real - lastFlush < SecondsBetweenFlushes) return;
        lastFlush = Clock.Real;
        foreach (var page in Pages)
        {
            if (!page.Dirty) continue;
            page.Tex.Apply(makeMips: true);
            foreach (var layer in page.Waiting) LayerFinished(layer, failed: false);
            page.Waiting.Clear();
        }
    }

    public void LayerFinished(int layer, bool failed)
    {
        if (layerDone[layer]) return;
        layerDone[layer] = true;
        foreach (var number in LayerChunks[layer] ?? [])
        {
            var chunk = Chunks[number];
            chunk.Failed |= failed;
            if (--chunk.Pending <= 0) Promote(chunk);
        }
    }

    /// <summary>All layers came with the map.</summary>
    public void AllLayersReady()
    {
        Array.Fill(layerDone, true);
        foreach (var chunk in Chunks)
        {
            chunk.Pending = 0;
            Promote(chunk);
        }
    }

    /// <summary>Shows a chunk's tiles in place of the map's picture.</summary>
    public void Promote(Chunk chunk)
    {
        if (chunk.OnTiles || chunk.Failed || !HasArray || !chunk.Renderer.Alive) return;
        chunk.Renderer.Materials = [.. chunk.Pages.Select(page => Pages[page].Mat)];
        chunk.OnTiles = true;
        ChunksOnTiles++;
    }

    /// <summary>Lets go of everything; textures and materials belong to the map.</summary>
    public void Dispose()
    {
        Chunks = [];
        Pages.Clear();
    }
}
