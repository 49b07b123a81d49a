using System.Numerics;
using System.Runtime.InteropServices;
using VQ.World;

namespace VQ.SampleContent;

/// <summary>
/// Builds the mesh of an object, in metres: its front faces -z, y is up. The corners of a face go clockwise, seen from its front:
/// lower left, upper left, upper right, lower right.
/// </summary>
internal sealed partial class ObjectMeshBuilder
{
    private readonly List<Vertex> vertices = [];
    private readonly List<int>[] faces = [.. Enum.GetValues<Surface>().Select(_ => new List<int>())];
    private Matrix4x4 place = Matrix4x4.Identity;

    private readonly record struct Vertex(Vector3 At, Vector3 Normal, Vector2 Uv, Tint Tint);

    /// <summary>A part of the ground that blocks walking, from one corner to the other.</summary>
    public readonly record struct Footprint(Matrix4x4 Place, Vector2 Low, Vector2 High);

    public List<Lamp> Lamps { get; } = [];

    /// <summary>Flames, each with the position of its base and its height.</summary>
    public List<(Vector3 Foot, float Tall)> Flames { get; } = [];

    public List<Footprint> Footprints { get; } = [];

    public List<Trim> Trims { get; } = [];

    /// <summary>Moves everything that is drawn until the result is disposed.</summary>
    /// <param name="turn">Degrees to the right, as seen from above.</param>
    public Moved At(float x, float y, float z, float turn = 0, float scale = 1) =>
        At(Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(float.DegreesToRadians(turn)) * Matrix4x4.CreateTranslation(x, y, z));

    public Moved At(Matrix4x4 way)
    {
        var before = place;
        place = way * place;
        return new Moved(this, before);
    }

    public readonly struct Moved(ObjectMeshBuilder builder, Matrix4x4 before) : IDisposable
    {
        public void Dispose() => builder.place = before;
    }

    public void Lamp(float x, float y, float z, Vector3 color, float reach, float halo) =>
        Lamps.Add(new Lamp(Vector3.Transform(new(x, y, z), place), color, reach, halo));

    /// <param name="tall">Height in metres.</param>
    public void Flame(float x, float y, float z, float tall) => Flames.Add((Vector3.Transform(new(x, y, z), place), tall));

    public void Trim(TrimKind kind, Vector3 a, Vector3 b = default) => Trims.Add(new Trim(kind, a, b).Moved(place));

    public void BlockWalking(float left, float front, float right, float back) =>
        Footprints.Add(new(place, new(left, front), new(right, back)));

    /// <param name="low">Colour of the two lower corners.</param>
    /// <param name="sheet">The part of the texture that is shown; null continues the texture from face to face.</param>
    public void Quad(Surface surface, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Tint low, Tint high, Sheet? sheet = null)
    {
        var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a) + Vector3.Cross(c - a, d - a));
        var first = vertices.Count;
        if (sheet is { } part)
        {
            Add(a, normal, part.Low, low);
            Add(b, normal, new(part.Low.X, part.High.Y), high);
            Add(c, normal, part.High, high);
            Add(d, normal, new(part.High.X, part.Low.Y), low);
        }
        else
        {
            // Along the wall and up it, measured from one origin, so that neighbours join.
            var along = d - a == default ? c - b : d - a;
            along = Vector3.Normalize(along);
            var up = Vector3.Cross(along, normal);
            var metres = SurfaceMaterials.Of(surface).Metres;
            Vector2 Uv(Vector3 at) => new Vector2(Vector3.Dot(at, along), Vector3.Dot(at, up)) / metres;
            Add(a, normal, Uv(a), low);
            Add(b, normal, Uv(b), high);
            Add(c, normal, Uv(c), high);
            Add(d, normal, Uv(d), low);
        }
        Triangle(surface, first, first + 1, first + 2);
        Triangle(surface, first, first + 2, first + 3);
    }

    public void Quad(Surface surface, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Tint tone, Sheet? sheet = null) =>
        Quad(surface, a, b, c, d, tone, tone, sheet);

    /// <summary>A triangle of level ground; its texture goes on from one to the next.</summary>
    public void Floor(Surface surface, Vector3 a, Vector3 b, Vector3 c, Func<Vector3, Tint> tint)
    {
        foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c])
            Add(corner, Vector3.UnitY, new Vector2(corner.X, corner.Z) / SurfaceMaterials.Of(surface).Metres, tint(corner));
        Triangle(surface, vertices.Count - 3, vertices.Count - 2, vertices.Count - 1);
    }

    /// <summary>A curved surface with soft light. From its front, u runs to the right and v up, both from 0 to 1.</summary>
    /// <param name="repeat">How often the texture is repeated to the right and upwards.</param>
    public void Patch(Surface surface, int across, int up, Func<float, float, Vector3> at, Func<float, float, Tint> tone, Vector2 repeat)
    {
        const float Step = 0.004f;
        var first = vertices.Count;
        for (var j = 0; j <= up; j++)
            for (var i = 0; i <= across; i++)
            {
                float u = (float)i / across, v = (float)j / up;
                var right = at(MathF.Min(1, u + Step), v) - at(MathF.Max(0, u - Step), v);
                var high = at(u, MathF.Min(1, v + Step)) - at(u, MathF.Max(0, v - Step));
                // Where all columns meet in one point, a little below it tells the way.
                if (right.LengthSquared() < 1e-9f)
                    right = at(MathF.Min(1, u + Step), v * 0.98f + 0.01f) - at(MathF.Max(0, u - Step), v * 0.98f + 0.01f);
                Add(at(u, v), Vector3.Normalize(Vector3.Cross(high, right)), new Vector2(u, v) * repeat, tone(u, v));
            }
        Join(surface, first, across, up);
    }

    // Rows of corners, one above the other, become faces.
    private void Join(Surface surface, int first, int across, int up)
    {
        for (var j = 0; j < up; j++)
            for (var i = 0; i < across; i++)
            {
                var low = first + i + j * (across + 1);
                var above = low + across + 1;
                Triangle(surface, low, above, above + 1);
                Triangle(surface, low, above + 1, low + 1);
            }
    }

    /// <summary>A surface of flat faces with edges between them.</summary>
    public void Facets(Surface surface, int across, int up, Func<float, float, Vector3> at, Func<float, float, Tint> tint)
    {
        for (var j = 0; j < up; j++)
            for (var i = 0; i < across; i++)
            {
                float left = (float)i / across, right = (i + 1f) / across, low = (float)j / up, high = (j + 1f) / up;
                Vector3 a = at(left, low), b = at(left, high), c = at(right, high), d = at(right, low);
                // One corner may lie where another does.
                if (Vector3.Cross(b - a, c - a) + Vector3.Cross(c - a, d - a) is { } normal && normal.LengthSquared() > 1e-10f)
                    Quad(surface, a, b, c, d, tint((left + right) / 2, low), tint((left + right) / 2, high));
            }
    }

    private void Add(Vector3 at, Vector3 normal, Vector2 uv, Tint tone) =>
        vertices.Add(new(Vector3.Transform(at, place), Vector3.Normalize(Vector3.TransformNormal(normal, place)), uv, tone));

    /// <summary>Distance from the origin to the farthest vertex.</summary>
    public float Reach => vertices.Count == 0 ? 0 : vertices.Max(vertex => vertex.At.Length());

    private void Triangle(Surface surface, int a, int b, int c)
    {
        Vector3 from = vertices[a].At, ab = vertices[b].At - from, ac = vertices[c].At - from;
        if (Vector3.Cross(ab, ac).LengthSquared() < 1e-12f) return;
        var mirrored = place.GetDeterminant() < 0;
        faces[(int)surface].AddRange(mirrored ? [a, c, b] : [a, b, c]);
    }

    /// <summary>Creates the mesh, with the lighting baked into its vertex colours.</summary>
    /// <param name="turn">The object's rotation on the map, because the light comes from the same side for all objects.</param>
    /// <param name="lamps">Lamps that light the object, relative to its position on the map.</param>
    public MeshRec Bake(string name, MapLighting lighting, Matrix4x4 turn, IReadOnlyList<Lamp> lamps, MeshFlag flags = 0)
    {
        var mesh = new MeshRec
        {
            Name = name,
            Flags = MeshFlag.HasColors | flags,
            Positions = new float[vertices.Count * 3],
            Normals = new float[vertices.Count * 3],
            UV = new float[vertices.Count * 2],
            Colors = new byte[vertices.Count * 4],
        };
        var positions = MemoryMarshal.Cast<float, Vector3>(mesh.Positions.AsSpan());
        var normals = MemoryMarshal.Cast<float, Vector3>(mesh.Normals.AsSpan());
        var uv = MemoryMarshal.Cast<float, Vector2>(mesh.UV.AsSpan());
        for (var i = 0; i < vertices.Count; i++)
        {
            var vertex = vertices[i];
            var at = Vector3.Transform(vertex.At, turn);
            positions[i] = at * 100;
            normals[i] = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, turn));
            uv[i] = vertex.Uv;
            var light = lighting.Light(normals[i]) * float.Lerp(0.78f, 1, Math.Clamp(vertex.At.Y / 1.2f, 0, 1));
            foreach (var lamp in lamps) light += lamp.Light(at, normals[i]);
            var color = vertex.Tint.Color * Vector3.Lerp(MapLighting.Soften(light), Vector3.One, vertex.Tint.Glow);
            for (var k = 0; k < 3; k++) mesh.Colors[4 * i + k] = (byte)(Math.Clamp(color[k], 0, 1) * 255 + 0.5f);
            mesh.Colors[4 * i + 3] = 255;
        }
        mesh.Indices = [.. faces.SelectMany(list => list)];
        var start = 0;
        mesh.Subs =
        [
            .. faces.Index().Where(part => part.Item.Count > 0)
                .Select(part => new SubMeshRec(part.Index, (start += part.Item.Count) - part.Item.Count, part.Item.Count)),
        ];
        Vector3 low = positions.IsEmpty ? default : positions[0], high = low;
        foreach (var corner in positions) (low, high) = (Vector3.Min(low, corner), Vector3.Max(high, corner));
        mesh.BoundsMin = Cm.ToV3(low);
        mesh.BoundsMax = Cm.ToV3(high);
        return mesh;
    }
}
