namespace VQ.Actors;

/// <summary>A mesh of a package, with its bones. A rigid mesh has one too: the first bone places it at its node.</summary>
public sealed class VqcmMesh
{
    internal const int SmallestBytes = 58;

    public string Name = "";

    /// <summary>The node that it hangs on.</summary>
    public int Node;

    public uint Flags;

    /// <summary>Rigid, skinned, or turned to the camera.</summary>
    public int Kind;

    /// <summary>Most bones that one vertex follows.</summary>
    public int MaxInfluences = 1;

    public Vector3 BoundsMin, BoundsMax;

    /// <summary>Which nodes the mesh's bones are.</summary>
    public ushort[] BoneNode = [];

    /// <summary>From the mesh's space to each bone's.</summary>
    public Matrix4x4[] BindPoses = [];

    public Vector3[] Positions = [];
    public Vector3[] Normals = [];
    public Vector2[] Uv = [];

    /// <summary>Four for each vertex, as indices into <see cref="BoneNode"/>.</summary>
    public ushort[] BoneIndex = [];

    public Vector4[] BoneWeight = [];

    /// <summary>Three for each triangle.</summary>
    public ushort[] Indices = [];

    public VqcmSubMesh[] SubMeshes = [];

    public int VertexCount => Positions.Length;

    public int IndexCount => Indices.Length;

    public int BoneCount => BoneNode.Length;

    internal static VqcmMesh Read(VqcmPackage.Rd r, int nodes, int materials)
    {
        var mesh = new VqcmMesh { Name = r.Str(), Node = r.Count(), Flags = r.U32(), Kind = r.Count() };
        int vertices = r.Count(), indices = r.Count(), subMeshes = r.Count(), bones = r.Count();
        mesh.MaxInfluences = r.Count();
        mesh.BoundsMin = r.V3();
        mesh.BoundsMax = r.V3();
        mesh.Check(mesh.Node < nodes, "node out of range");
        mesh.Check(vertices <= ushort.MaxValue, "more than 65535 vertices");
        mesh.Check(indices % 3 == 0, "index count is not a multiple of 3");
        mesh.Check(bones > 0, "empty bone palette");
        mesh.Check(mesh.Kind <= Vqcm.MeshBillboard, $"unknown kind {mesh.Kind}");

        mesh.BoneNode = r.All<ushort>(bones);
        mesh.BindPoses = r.All<Matrix4x4>(bones);
        mesh.Positions = r.All<Vector3>(vertices);
        mesh.Normals = r.All<Vector3>(vertices);
        mesh.Uv = r.All<Vector2>(vertices);
        mesh.BoneIndex = r.All<ushort>(vertices * 4);
        mesh.BoneWeight = r.All<Vector4>(vertices);
        mesh.Indices = r.All<ushort>(indices);
        mesh.SubMeshes = new VqcmSubMesh[r.Count(subMeshes, VqcmSubMesh.Bytes)];
        for (var i = 0; i < subMeshes; i++)
        {
            var part = mesh.SubMeshes[i] = new VqcmSubMesh(r.I32(), r.Count(), r.Count());
            mesh.Check(part.Material >= -1 && part.Material < materials, "material out of range");
            mesh.Check(part.IndexCount % 3 == 0 && (long)part.IndexStart + part.IndexCount <= indices, "sub-mesh range out of bounds");
        }
        mesh.Check(AllBelow(mesh.BoneNode, nodes), "palette node out of range");
        mesh.Check(AllBelow(mesh.BoneIndex, bones), "bone index out of range");
        mesh.Check(AllBelow(mesh.Indices, vertices), "vertex index out of range");
        return mesh;
    }

    private static bool AllBelow(ushort[] numbers, int limit)
    {
        foreach (var number in numbers)
            if (number >= limit) return false;
        return true;
    }

    private void Check(bool good, string fault)
    {
        if (!good) throw new VqcmException($"mesh '{Name}': {fault}");
    }
}

/// <summary>The triangles of a mesh that share one material.</summary>
/// <param name="Material">Number of the material record, or -1.</param>
public readonly record struct VqcmSubMesh(int Material, int IndexStart, int IndexCount)
{
    internal const int Bytes = 12;
}
