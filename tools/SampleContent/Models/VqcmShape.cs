using System.Numerics;
using System.Runtime.InteropServices;
using VQ.Actors;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>One mesh of a model, built vertex by vertex in the model's own space, around its nodes at rest.</summary>
public sealed class VqcmShape
{
    private const float Crease = 0.5f;      // cosine: edges above 60 degrees stay sharp

    private readonly string name;
    private readonly int node, kind;
    private readonly uint flags;
    private readonly List<Vector3> places = [], normals = [];
    private readonly List<Vector2> uvs = [];
    private readonly List<ushort> bones = [], palette = [];
    private readonly List<Vector4> weights = [];
    private readonly SortedDictionary<int, List<int>> triangles = [];

    internal VqcmShape(string name, int node, int kind, uint flags)
    {
        this.name = name;
        this.node = node;
        this.kind = kind;
        this.flags = flags;
        if (kind != Vqcm.MeshSkinned) palette.Add((ushort)node);
    }

    public int VertexCount => places.Count;

    /// <param name="uv">0, 0 is the texture's lower left corner.</param>
    /// <param name="normal">If left out, it is calculated from the triangles that share the vertex.</param>
    /// <param name="bones">For a skinned shape: up to four nodes and their weights, which are scaled to a sum of 1.</param>
    /// <returns>The vertex's number.</returns>
    public int Vertex(Vector3 place, Vector2 uv = default, Vector3 normal = default, params ReadOnlySpan<(int Node, float Weight)> bones)
    {
        if (kind != Vqcm.MeshSkinned) bones = [(node, 1)];
        if (bones.Length is 0 or > 4)
            throw new ArgumentException($"a vertex of \"{name}\" follows {bones.Length} bones: 1 to 4 are possible");
        Vector4 shares = default;
        for (var i = 0; i < 4; i++)
        {
            shares[i] = i < bones.Length ? bones[i].Weight : 0;
            this.bones.Add((ushort)(i < bones.Length ? Bone(bones[i].Node) : 0));
        }
        places.Add(place);
        uvs.Add(uv);
        normals.Add(normal);
        weights.Add(shares / (shares.X + shares.Y + shares.Z + shares.W));
        return places.Count - 1;
    }

    /// <summary>Seen from its front, a triangle runs clockwise.</summary>
    /// <param name="material">Number of the material, or -1 for plain white.</param>
    public void Triangle(int a, int b, int c, int material)
    {
        if (!triangles.TryGetValue(material, out var own)) triangles[material] = own = [];
        own.AddRange([a, b, c]);
    }

    /// <summary>Four corners clockwise, seen from the front.</summary>
    public void Quad(int a, int b, int c, int d, int material)
    {
        Triangle(a, b, c, material);
        Triangle(a, c, d, material);
    }

    internal VqcmMesh Build(List<VqcmNode> nodes)
    {
        FillNormals();
        var indices = new List<ushort>();
        var parts = new List<VqcmSubMesh>();
        foreach (var (material, own) in triangles)
        {
            parts.Add(new(material, indices.Count, own.Count));
            foreach (var index in own) indices.Add(checked((ushort)index));
        }
        var bounds = Bounds.Around(CollectionsMarshal.AsSpan(places));
        return new VqcmMesh
        {
            Name = name,
            Node = node,
            Flags = flags,
            Kind = kind,
            MaxInfluences = weights.Count == 0
                ? 1
                : weights.Max(w => (w.X > 0 ? 1 : 0) + (w.Y > 0 ? 1 : 0) + (w.Z > 0 ? 1 : 0) + (w.W > 0 ? 1 : 0)),
            BoundsMin = bounds.Min,
            BoundsMax = bounds.Max,
            BoneNode = [.. palette],
            BindPoses = [.. palette.Select(bone => nodes[bone].InvBind)],
            Positions = [.. places],
            Normals = [.. normals],
            Uv = [.. uvs],
            BoneIndex = [.. bones],
            BoneWeight = [.. weights],
            Indices = [.. indices],
            SubMeshes = [.. parts],
        };
    }

    private int Bone(int wanted)
    {
        var at = palette.IndexOf((ushort)wanted);
        if (at >= 0) return at;
        palette.Add((ushort)wanted);
        return palette.Count - 1;
    }

    /// <summary>Gives the vertices that have none their normals. Seams of the texture don't show in them.</summary>
    private void FillNormals()
    {
        var own = new Vector3[places.Count];
        foreach (var corners in triangles.Values)
            for (var i = 0; i < corners.Count; i += 3)
            {
                var (a, b, c) = (corners[i], corners[i + 1], corners[i + 2]);
                var face = Vector3.Cross(places[b] - places[a], places[c] - places[a]);
                (own[a], own[b], own[c]) = (own[a] + face, own[b] + face, own[c] + face);
            }
        foreach (var together in Enumerable.Range(0, places.Count).GroupBy(i => places[i]).Select(group => group.ToArray()))
            foreach (var i in together)
            {
                if (normals[i] != default) continue;
                var sum = own[i];
                foreach (var other in together)
                    if (other != i && Vector3.Dot(Unit(own[i]), Unit(own[other])) > Crease) sum += own[other];
                normals[i] = Unit(sum);
            }
    }

    private static Vector3 Unit(Vector3 v) => v.LengthSquared() > 1e-20f ? Vector3.Normalize(v) : Vector3.UnitY;
}
