using System.Numerics;
using VQ.World;

namespace VQ.SampleContent;

/// <summary>Everything that stands on a map: takes pieces and their places, gives meshes, lamps and what blocks the way.</summary>
/// <param name="ground">Returns the height of the ground at a position, in metres.</param>
internal sealed class Stage(Func<float, float, float> ground, MapLighting lighting)
{
    private const int Quarter = 90;
    private const float Neighbours = 48;        // metres: what stands together is drawn together

    private readonly OrderedDictionary<(IPiece Piece, int Turn), int> kinds = [];
    private readonly List<Placed> placed = [];
    private readonly List<ObjectMeshBuilder> builders = [];
    private readonly List<ObjectMeshBuilder.Footprint> blocks = [];
    private readonly bool[] taken = new bool[Lattice.Ground.Side * Lattice.Ground.Side];
    private int marked;

    private readonly record struct Placed(int Kind, Vector3 At, float Turn, float Scale)
    {
        public Matrix4x4 Matrix =>
            Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateRotationY(float.DegreesToRadians(Turn)) * Matrix4x4.CreateTranslation(At);
    }

    public float Ground(float x, float z) => ground(x, z);

    /// <param name="turn">Degrees: at 0 its front looks south, at 90 west.</param>
    /// <param name="level">Height of its base in metres; null puts it on the ground.</param>
    public void Place(IPiece piece, float x, float z, float turn = 0, float scale = 1, float? level = null)
    {
        // Light falls from one side, so that a quarter turn makes another mesh. The rest is left to the client.
        var quarters = (int)MathF.Round(turn / Quarter);
        var key = (piece, (quarters % 4 + 4) % 4);
        if (!kinds.TryGetValue(key, out var kind)) kinds[key] = kind = kinds.Count;
        placed.Add(new(kind, new(x, level ?? float.NaN, z), turn - quarters * Quarter, scale));
    }

    /// <summary>Reserves ground for something that the client places there: it blocks walking, and nothing grows on it.</summary>
    public void Block(Vector2 middle, Vector2 half, float turn = 0) =>
        blocks.Add(new(new Placed(0, new(middle.X, 0, middle.Y), turn, 1).Matrix, -half, half));

    /// <summary>Builds what has been placed. From here on its lamps and footprints are known.</summary>
    public void Build()
    {
        builders.AddRange(kinds.Keys.Skip(builders.Count).AsParallel().AsOrdered().Select(kind =>
        {
            var builder = new ObjectMeshBuilder();
            kind.Piece.Draw(builder);
            return builder;
        }));
        foreach (var footprint in Footprints(marked))
            Lattice.Ground.Near(footprint.Place, footprint.Low, footprint.High, 0.5f, (at, _) => taken[at] = true);
        marked = placed.Count;
    }

    /// <summary>Whether nothing that has been built stands within some metres.</summary>
    public bool IsFree(float x, float z, float room)
    {
        var free = true;
        Lattice.Ground.Near(Matrix4x4.CreateTranslation(x, 0, z), default, default, room, (at, _) => free &= !taken[at]);
        return free;
    }

    public IEnumerable<Lamp> Lamps() => placed.SelectMany(thing => Lamps(thing));

    private IEnumerable<Lamp> Lamps(Placed thing)
    {
        var way = Turned(thing.Kind) * Standing(thing);
        return from lamp in builders[thing.Kind].Lamps
               select lamp with
               {
                   At = Vector3.Transform(lamp.At, way),
                   Reach = lamp.Reach * thing.Scale,
                   Halo = lamp.Halo * thing.Scale,
               };
    }

    public IEnumerable<Trim> Trims() =>
        from thing in placed
        from trim in builders[thing.Kind].Trims
        select trim.Moved(Turned(thing.Kind) * Standing(thing));

    public IEnumerable<ObjectMeshBuilder.Footprint> Footprints(int first = 0) => blocks.Concat(
        from thing in placed.Skip(first)
        let way = Turned(thing.Kind) * Standing(thing)
        from footprint in builders[thing.Kind].Footprints
        select footprint with { Place = footprint.Place * way });

    /// <param name="others">Meshes that are already in map coordinates.</param>
    public GeometryData Geometry(params ReadOnlySpan<MeshRec> others)
    {
        var lamps = Lamps().ToArray();
        var reach = builders.Select(builder => builder.Reach).ToArray();
        // What stands in the light of others is painted in it. The rest can share its meshes.
        var things = placed
            .OrderBy(thing => (int)(thing.At.Z / Neighbours)).ThenBy(thing => (int)(thing.At.X / Neighbours)).AsParallel().AsOrdered()
            .Select<Placed, (Placed, Vector3, MeshRec?)>(thing =>
            {
                var at = Standing(thing).Translation;
                var near = lamps.Where(lamp => Vector3.Distance(lamp.At, at) < lamp.Reach + reach[thing.Kind] * thing.Scale)
                    .Select(lamp => lamp with { At = lamp.At - at }).ToArray();
                if (near.Length == builders[thing.Kind].Lamps.Count) return (thing, at, null);
                return (thing, at, Bake(thing.Kind, Turned(thing.Kind) * (thing with { At = default }).Matrix, near));
            }).ToList();

        var meshes = new List<MeshRec>();
        var instances = new List<InstanceRec>();
        var shared = new Dictionary<int, int>();
        foreach (var (thing, at, own) in things)
        {
            if (own == null && shared.TryGetValue(thing.Kind, out var mesh))
            {
                instances.Add(Instance(mesh, at, thing.Turn, thing.Scale));
                continue;
            }
            if (own == null) shared[thing.Kind] = meshes.Count;
            instances.Add(own == null ? Instance(meshes.Count, at, thing.Turn, thing.Scale) : Instance(meshes.Count, at, 0, 1));
            meshes.Add(own ?? Bake(thing.Kind, Turned(thing.Kind),
                [.. builders[thing.Kind].Lamps.Select(lamp => lamp with { At = Vector3.Transform(lamp.At, Turned(thing.Kind)) })]));
        }
        instances.AddRange(from lamp in lamps where lamp.Halo > 0 select Instance(meshes.Count, lamp.At, 0, lamp.Halo));
        meshes.Add(Halo());
        instances.AddRange(
            from thing in placed
            from flame in builders[thing.Kind].Flames
            let foot = Vector3.Transform(flame.Foot, Turned(thing.Kind) * Standing(thing))
            select Instance(meshes.Count, foot, 0, flame.Tall * thing.Scale));
        meshes.Add(Flame());
        foreach (var mesh in others)
        {
            instances.Add(Instance(meshes.Count, default, 0, 1));
            meshes.Add(mesh);
        }
        return new GeometryData { Materials = SurfaceMaterials.Materials(), Meshes = [.. meshes], Instances = [.. instances] };
    }

    private MeshRec Bake(int kind, Matrix4x4 turn, Lamp[] lamps) =>
        builders[kind].Bake(kinds.GetAt(kind).Key.Piece.GetType().Name, lighting, turn, lamps);

    private Matrix4x4 Turned(int kind) => Matrix4x4.CreateRotationY(float.DegreesToRadians(kinds.GetAt(kind).Key.Turn * Quarter));

    private Matrix4x4 Standing(in Placed thing) =>
        (float.IsNaN(thing.At.Y) ? thing with { At = thing.At with { Y = ground(thing.At.X, thing.At.Z) } } : thing).Matrix;

    private static InstanceRec Instance(int mesh, Vector3 at, float turn, float scale)
    {
        var rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(turn));
        return new InstanceRec
        {
            Mesh = (uint)mesh,
            px = at.X * 100,
            py = at.Y * 100,
            pz = at.Z * 100,
            qx = rotation.X,
            qy = rotation.Y,
            qz = rotation.Z,
            qw = rotation.W,
            sx = scale,
            sy = scale,
            sz = scale,
        };
    }

    // One metre in radius.
    private MeshRec Halo() => Turning(Surface.Halo, new(-1, -1), new(1, 1));

    // One metre tall.
    private MeshRec Flame() => Turning(Surface.Flame, new(-0.5f, 0), new(0.5f, 1));

    /// <summary>A picture that always turns to the camera.</summary>
    private MeshRec Turning(Surface surface, Vector2 low, Vector2 high)
    {
        var builder = new ObjectMeshBuilder();
        builder.Quad(surface, new(low, 0), new(low.X, high.Y, 0), new(high, 0), new(high.X, low.Y, 0),
            new Tint(Vector3.One, 1), new Sheet(Vector2.Zero, Vector2.One));
        return builder.Bake(surface.ToString(), lighting, Matrix4x4.Identity, [], MeshFlag.Billboard | MeshFlag.NoZWrite);
    }
}
