/*
 * Cuts the ground into a grid of square chunks, building one at each step of an iterator, so that
 * the caller can spread the work over frames. The shared lists are emptied, filled tile by tile
 * and turned into a mesh with one part for each page it uses. Layer numbers and pages must be
 * ready first, because they decide a vertex's slice and a triangle's list. At the end the chunks
 * go to the runtime, which swaps the map's picture for tiles.
 */
using System.Runtime.InteropServices;

namespace VQ.World;

// The chunks: meshes of many tiles. Each tile has its own block of vertices, so that neighbours can differ in texture
// and direction.
public sealed partial class TerrainBuilder
{
    private const int MostVertices = 65000;     // of a chunk, unless a single tile has more

    private readonly List<Vector3> verts = [];
    private readonly List<uint> cols = [];
    private readonly List<Vector3> uvs = [];    // u, v and the slice of its page
    private List<int>[] tris = [];              // one list a page
    private readonly List<int> chunkLayers = [];

    /// <summary>Tiles along one side of a chunk.</summary>
    internal static int ChunkTiles(int facesPerObj, int facesPerTile)
    {
        // Halves the side until its vertices fit. With 16 faces a tile and 16 tiles, (17 * 16)² =
        // 73984 is too many, so 8 tiles remain with 18496.
        var tiles = facesPerObj < facesPerTile ? 16 : facesPerObj / facesPerTile;
        while (tiles > 1 && (facesPerTile + 1L) * tiles * ((facesPerTile + 1L) * tiles) > MostVertices) tiles /= 2;
        return tiles;
    }

    /// <summary>Builds chunk after chunk; yields the share that is done.</summary>
    private IEnumerator<float> Chunks()
    {
        var parent = new Node("terrain", map.Node);
        var fpt = Math.Max(1, t.FacesPerTile);
        var side = ChunkTiles(t.FacesPerObj, fpt);
        // Tiles that begin beyond the last vertex have no ground to show.
        int tilesX = Math.Min(t.TilesX, (t.VertsX - 2) / fpt + 1), tilesZ = Math.Min(t.TilesZ, (t.VertsZ - 2) / fpt + 1);
        int across = (tilesX + side - 1) / side, down = (tilesZ + side - 1) / side;
        // There is one list even without pages, since layer 0 still needs somewhere to put its
        // triangles.
        tris = [.. Enumerable.Range(0, Math.Max(1, rt.Pages.Count)).Select(_ => new List<int>())];

        var chunks = new List<TerrainRuntime.Chunk>();
        for (var cz = 0; cz < down; cz++)
        {
            for (var cx = 0; cx < across; cx++)
            {
                Clear();
                for (var z = cz * side; z < Math.Min(tilesZ, (cz + 1) * side); z++)
                    for (var x = cx * side; x < Math.Min(tilesX, (cx + 1) * side); x++) AddTile(x, z, fpt);
                var centre = new Vector2(t.MinX + (cx + 0.5f) * side * t.TileSize, t.MinZ + (cz + 0.5f) * side * t.TileSize);
                // The count before the chunk is added is its own number, by which LayerFinished
                // later finds it in rt.Chunks.
                foreach (var layer in chunkLayers) (rt.LayerChunks[layer] ??= []).Add(chunks.Count);
                chunks.Add(MakeChunk(new Node($"terrain {cx}_{cz}", parent), centre));
                yield return (cx + across * cz + 1f) / (across * down);
            }
        }
        rt.Chunks = [.. chunks];
        map.TerrainChunks = chunks.Count;
        // Needs rt.Chunks to be set. Without baked layers only chunks that show nothing but layer
        // 0 can change now; the others wait until their last layer is finished.
        if (rt.Baked) rt.AllLayersReady();
        else
            foreach (var chunk in chunks)
                if (chunk.Pending == 0) rt.Promote(chunk);
    }

    private void Clear()
    {
        verts.Clear();
        cols.Clear();
        uvs.Clear();
        foreach (var list in tris) list.Clear();
        chunkLayers.Clear();
    }

    private void AddTile(int x, int z, int fpt)
    {
        // The last tiles may reach beyond the ground.
        int left = x * fpt, low = z * fpt;
        // Counted in faces: with 258 vertices and 16 faces a tile, the tile that begins at vertex
        // 256 is one face wide.
        int across = Math.Min(fpt, t.VertsX - 1 - left), down = Math.Min(fpt, t.VertsZ - 1 - low);

        var tile = t.Tiles[x + z * t.TilesX];
        var texture = TerrainData.TileTexture(tile);
        var layer = rt.HasArray && texture < layerOfTex.Length ? layerOfTex[texture] : 0;
        // Layer 0 counts as done from the start and would never lower Pending, so it stays out. A
        // repeated layer would be counted twice but finished once.
        if (layer > 0 && !chunkLayers.Contains(layer)) chunkLayers.Add(layer);
        var first = verts.Count;
        for (var k = 0; k <= down; k++)
        {
            for (var l = 0; l <= across; l++)
            {
                int gx = left + l, gz = low + k, g = gx + gz * t.VertsX;
                verts.Add(new Vector3(t.MinX + t.FaceSize * gx, t.Heights[g], t.MinZ + t.FaceSize * gz) * Cm.ToMetres);
                cols.Add((uint)(t.Colors[4 * g] | t.Colors[4 * g + 1] << 8 | t.Colors[4 * g + 2] << 16) | 0xFF000000);
                // Divides by the full tile, so that a tile cut off at the edge shows part of its
                // picture instead of squeezing it.
                uvs.Add(new Vector3(Turned((float)l / fpt, (float)k / fpt, TerrainData.TileDirection(tile)), layer % rt.PageSize));
            }
        }
        var triangles = tris[layer / rt.PageSize];
        for (var r = 0; r < down; r++)
        {
            for (var c = 0; c < across; c++)
            {
                // Rows in the tile's block are across + 1 vertices long: with across 16, column 2
                // of row 1 begins at first + 19, and the vertex above it is first + 36.
                var lower = first + c + r * (across + 1);
                var upper = lower + across + 1;
                AddTriangle(triangles, lower, upper, lower + 1);
                AddTriangle(triangles, lower + 1, upper, upper + 1);
            }
        }
    }

    private static void AddTriangle(List<int> triangles, int a, int b, int c)
    {
        triangles.Add(a);
        triangles.Add(b);
        triangles.Add(c);
    }

    /// <summary>
    /// Quarter turns: the tile's corner (0, 0) takes the picture's corner (0, 1), (1, 1) or (1, 0)
    /// for directions 1, 2 and the rest.
    /// </summary>
    private static Vector2 Turned(float a, float b, int direction) => direction switch
    {
        0 => new(a, b),
        1 => new(b, 1 - a),
        2 => new(1 - a, 1 - b),
        _ => new(1 - b, a),
    };

    private TerrainRuntime.Chunk MakeChunk(Node node, Vector2 centre)
    {
        var mesh = new Mesh(node.Name);
        mesh.SetPositions(CollectionsMarshal.AsSpan(verts));
        mesh.SetColors(CollectionsMarshal.AsSpan(cols));
        mesh.SetUv(CollectionsMarshal.AsSpan(uvs));
        var pages = new List<int>();
        for (var page = 0; page < tris.Length; page++)
        {
            if (tris[page].Count == 0) continue;
            // Empty pages leave no gap in the parts: if pages 0 and 2 are used, they become parts
            // 0 and 1. The list of pages keeps that order, by which Promote picks the materials.
            mesh.SetIndices(CollectionsMarshal.AsSpan(tris[page]), pages.Count);
            pages.Add(page);
            map.TriangleCount += tris[page].Count / 3;
        }
        map.AddMesh(mesh);

        var renderer = node.Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Materials = [.. pages.Select(_ => rt.BaseMat)];
        map.Renderers.Add(renderer);
        return new TerrainRuntime.Chunk
        {
            Renderer = renderer,
            Layers = [.. chunkLayers],
            Pages = [.. pages],
            Pending = chunkLayers.Count,
            CentreCm = centre,
        };
    }
}
