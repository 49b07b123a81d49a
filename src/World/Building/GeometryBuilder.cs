using System.Collections;

namespace VQ.World;

/// <summary>
/// Builds what stands on the ground. Thousands of placed meshes become a few large ones: for each square of the map and
/// each way of drawing, one mesh with everything in its final place.
/// </summary>
public sealed partial class GeometryBuilder
{
    public const int MaxBatchVertices = 65000;
    private const float SmallestCell = 1600;    // cm
    private const int FarthestCell = 500;
    private const long MostVertices = 20_000_000, MostCorners = 3 * MostVertices;   // of a map; large ones have a million or two

    private readonly LoadedMap map;
    private readonly MapData data;
    private readonly GeometryData geometry;
    private readonly string dir;
    private readonly Shader world, billboard;
    private readonly float cell = MathF.Max(MapLoader.GeometryCellCm, SmallestCell);
    private readonly uint ambient;
    private readonly Node parent;
    private readonly OrderedDictionary<(int X, int Z, int State), GeometryBatch> open = [];
    private readonly List<GeometryBatch> finished = [];

    // Where each vertex of a mesh went in the batch; holds for the sub-mesh that its stamp names.
    private int[] remap = [], remapStamp = [];
    private int stamp;

    private GeometryBuilder(LoadedMap map, MapData data, string dir, Shader world, Shader billboard)
    {
        this.map = map;
        this.data = data;
        geometry = data.Geometry;
        this.dir = dir;
        this.world = world;
        this.billboard = billboard;
        ambient = MapLoader.TintModelsWithAmbient ? Cm.Color(data.Info.Ambient).Packed : uint.MaxValue;
        parent = new Node("geometry", map.Node);
    }

    /// <param name="dir">The map's folder, with its slash.</param>
    public static IEnumerator Build(LoadedMap map, MapData data, string dir, Shader world, Shader billboard, Shader sky,
        MapLoader.Budget budget, Action<float> progress) =>
        new GeometryBuilder(map, data, dir, world, billboard).Run(sky, budget, progress);

    private IEnumerator Run(Shader sky, MapLoader.Budget budget, Action<float> progress)
    {
        CheckTotals();
        var instances = geometry.Instances;
        for (var i = 0; i < instances.Length; i++)
        {
            AddInstance(instances[i]);
            if (!budget.Exceeded) continue;
            progress(i * 0.8f / instances.Length);
            yield return null;
            budget.Restart();
        }
        finished.AddRange(open.Values);
        open.Clear();
        for (var i = 0; i < finished.Count; i++)
        {
            AddMesh(finished[i]);
            if (!budget.Exceeded) continue;
            progress(0.8f + i * 0.2f / finished.Count);
            yield return null;
            budget.Restart();
        }
        BuildSky(sky);
        progress(1);
    }

    /// <summary>A small file can place its meshes more often than any machine could hold them.</summary>
    private void CheckTotals()
    {
        long vertices = 0, corners = 0;
        var placed = Array.ConvertAll(geometry.Meshes, Corners);
        foreach (var instance in geometry.Instances)
        {
            var mesh = geometry.Meshes[instance.Mesh];
            Add(Math.Min((long)mesh.VertexCount * mesh.Subs.Length, placed[instance.Mesh]), placed[instance.Mesh]);
        }
        // The sky takes all vertices of a mesh for each of its parts.
        foreach (var mesh in SkyMeshes()) Add((long)mesh.VertexCount * mesh.Subs.Length, Corners(mesh));

        static long Corners(MeshRec mesh) => mesh.Subs.Sum(static sub => (long)sub.IndexCount);

        void Add(long moreVertices, long moreCorners)
        {
            vertices += moreVertices;
            corners += moreCorners;
            if (vertices > MostVertices || corners > MostCorners)
                throw new MapFormatException($"geometry.bin: the placed meshes have more than {MostVertices} vertices");
        }
    }

    private void AddInstance(in InstanceRec instance)
    {
        var mesh = geometry.Meshes[instance.Mesh];
        if ((mesh.Flags & MeshFlag.Sky) != 0 || mesh.VertexCount == 0)
        {
            map.SkippedInstances++;
            return;
        }
        float x = instance.px, z = instance.pz;
        if (instance.IsIdentity) ReferencedCentre(mesh, out x, out z);
        int cellX = Cell(x), cellZ = Cell(z);
        var place = new Placement(mesh, instance);
        var thing = place.Pivot is { } pivot ? map.Obstacles.At(pivot) : map.Obstacles.Add(mesh, place.Matrix);
        if (remap.Length < mesh.VertexCount) (remap, remapStamp) = (new int[mesh.VertexCount + 256], new int[mesh.VertexCount + 256]);

        foreach (var sub in mesh.Subs)
        {
            if (sub.IndexCount < 3) continue;
            var material = sub.Material < 0 ? null : geometry.Materials[sub.Material];
            var state = GetState(material, mesh);
            var color = material != null && (material.Flags & MatFlag.SelfIllum) != 0 ? uint.MaxValue : ambient;
            AddTriangles(BatchFor(state, cellX, cellZ, sub.IndexCount), mesh, sub, place, color, thing);
        }
    }

    private int Cell(float cm) => (int)Math.Clamp(MathF.Floor(cm / cell), -FarthestCell, FarthestCell);

    /// <summary>The batch that is open for a square and a way of drawing, or the next one when the triangles may not fit.</summary>
    private GeometryBatch BatchFor(RenderState state, int cellX, int cellZ, int indices)
    {
        var key = (cellX, cellZ, state.Id);
        var part = 0;
        if (open.TryGetValue(key, out var batch))
        {
            if (batch.Verts.Count + indices <= MaxBatchVertices) return batch;
            finished.Add(batch);
            part = batch.Part + 1;
        }
        return open[key] = new GeometryBatch(state, cellX, cellZ, part);
    }

    private void AddTriangles(GeometryBatch batch, MeshRec mesh, in SubMeshRec sub, in Placement place, uint color, int thing)
    {
        stamp++;
        var hasColors = (mesh.Flags & MeshFlag.HasColors) != 0;
        var end = sub.IndexStart + sub.IndexCount / 3 * 3;
        for (var i = sub.IndexStart; i < end; i++)
        {
            // A mirrored mesh keeps its faces' fronts: their corners go the other way round.
            var v = mesh.Indices[place.Mirrored ? i + 2 - 2 * ((i - sub.IndexStart) % 3) : i];
            if (remapStamp[v] != stamp)
            {
                remapStamp[v] = stamp;
                remap[v] = batch.Verts.Count;
                batch.Verts.Add(place.Vertex(v));
                if (batch.State.Billboard) batch.Offsets.Add(place.Offset(v));
                batch.Uvs.Add(new Vector3(mesh.UV[2 * v], mesh.UV[2 * v + 1], thing));
                batch.Cols.Add(hasColors ? VertexColor(mesh, v) : color);
            }
            batch.Tris.Add(remap[v]);
        }
        if (batch.State.Billboard) map.BillboardQuads += sub.IndexCount / 6;
    }

    private static uint VertexColor(MeshRec mesh, int v) =>
        (uint)(mesh.Colors[4 * v] | mesh.Colors[4 * v + 1] << 8 | mesh.Colors[4 * v + 2] << 16) | 0xFF000000;

    private void AddMesh(GeometryBatch batch)
    {
        var mesh = batch.ToMesh();
        var renderer = new Node(mesh.Name, parent).Add<MeshRenderer>();
        map.TriangleCount += batch.Tris.Count / 3;
        map.AddMesh(mesh);
        renderer.Mesh = mesh;
        renderer.Material = batch.State.Mat;
        renderer.Enabled = batch.State.TextureDone;
        batch.State.Renderers.Add(renderer);
        map.Renderers.Add(renderer);
        map.GeometryBatches++;
    }

    /// <summary>The middle of the ground under the vertices that a mesh really uses, in cm.</summary>
    public static void ReferencedCentre(MeshRec mesh, out float cx, out float cz)
    {
        (cx, cz) = (0, 0);
        if (mesh.Indices.Length == 0) return;
        float minX = float.MaxValue, minZ = float.MaxValue, maxX = float.MinValue, maxZ = float.MinValue;
        foreach (var v in mesh.Indices)
        {
            float x = mesh.Positions[3 * v], z = mesh.Positions[3 * v + 2];
            (minX, maxX) = (MathF.Min(minX, x), MathF.Max(maxX, x));
            (minZ, maxZ) = (MathF.Min(minZ, z), MathF.Max(maxZ, z));
        }
        (cx, cz) = ((minX + maxX) / 2, (minZ + maxZ) / 2);
    }

    /// <summary>From a mesh's own space in cm to its place in the scene, in metres.</summary>
    private readonly struct Placement
    {
        private readonly float[] positions;
        private readonly Vector2 scale;

        public Placement(MeshRec mesh, in InstanceRec instance)
        {
            positions = mesh.Positions;
            var matrix = Matrix4x4.CreateScale(instance.Scale * Cm.ToMetres) * Matrix4x4.CreateFromQuaternion(instance.Rotation);
            matrix.Translation = instance.Position * Cm.ToMetres;
            Matrix = matrix;
            scale = new Vector2(instance.sx, instance.sy) * Cm.ToMetres;
            if ((mesh.Flags & MeshFlag.Billboard) != 0) Pivot = Vector3.Transform(Cm.ToVector(mesh.Pivot), matrix);
            Mirrored = instance.sx * instance.sy * instance.sz < 0;
        }

        public Matrix4x4 Matrix { get; }

        /// <summary>Pivot of a billboard: all of its corners are stored at this point.</summary>
        public Vector3? Pivot { get; }

        public bool Mirrored { get; }

        public Vector3 Vertex(int v) =>
            Pivot ?? Vector3.Transform(new Vector3(positions[3 * v], positions[3 * v + 1], positions[3 * v + 2]), Matrix);

        public Vector2 Offset(int v) => new Vector2(positions[3 * v], positions[3 * v + 1]) * scale;
    }
}
