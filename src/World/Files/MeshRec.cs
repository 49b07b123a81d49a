namespace VQ.World;

/// <summary>Properties of a mesh, as bits of the map file.</summary>
[Flags]
public enum MeshFlag : uint
{
    FromStm = 1,
    Billboard = 2,
    NoZWrite = 4,
    HasColors = 8,
    Skinned = 16,
    Sky = 32,
    NotSolid = 64,
    Illusion = 128,
    Animated = 256,
    NormalsComputed = 512,
}

/// <summary>A shape that may stand in many places, in cm around its own origin.</summary>
public sealed class MeshRec
{
    internal const int SmallestBytes = 64;

    public string Name = "";
    public string Source = "";
    public MeshFlag Flags;
    public uint SrcMeshFlag;

    /// <summary>Moves it in the order of drawing.</summary>
    public int ZPriority;

    public int VertexCount;
    public int IndexCount;
    public V3 BoundsMin, BoundsMax, Pivot;

    /// <summary>Three numbers a vertex.</summary>
    public float[] Positions = [];

    /// <summary>Three numbers a vertex.</summary>
    public float[] Normals = [];

    /// <summary>Two numbers a vertex.</summary>
    public float[] UV = [];

    /// <summary>Four bytes a vertex: red, green, blue and an unused one.</summary>
    public byte[] Colors = [];

    public int[] Indices = [];
    public SubMeshRec[] Subs = [];

    internal static MeshRec Read(ByteReader r, int number, int materials)
    {
        var mesh = new MeshRec
        {
            Name = r.Str(),
            Source = r.Str(),
            Flags = (MeshFlag)r.U32(),
            SrcMeshFlag = r.U32(),
            ZPriority = r.I32(),
            VertexCount = r.I32(),
            IndexCount = r.I32(),
        };
        var subs = r.I32();
        long v = mesh.VertexCount;
        if (v < 0 || mesh.IndexCount < 0 || subs < 0 || mesh.IndexCount % 3 != 0) throw r.Fault($"mesh {number} has bad counts");

        mesh.BoundsMin = r.Vec3();
        mesh.BoundsMax = r.Vec3();
        mesh.Pivot = r.Vec3();
        mesh.Positions = r.Floats(v * 3);
        mesh.Normals = r.Floats(v * 3);
        mesh.UV = r.Floats(v * 2);
        mesh.Colors = r.Bytes(v * 4);
        mesh.Indices = r.Ints(mesh.IndexCount);
        mesh.Subs = r.All<SubMeshRec>(subs);
        for (var i = 0; i < subs; i++)
        {
            var sub = mesh.Subs[i];
            var end = (long)sub.IndexStart + sub.IndexCount;
            if (sub.IndexStart < 0 || sub.IndexCount < 0 || end > mesh.IndexCount || sub.Material >= materials)
                throw r.Fault($"mesh {number} submesh {i} out of range");
        }
        foreach (var index in mesh.Indices)
            if ((uint)index >= v) throw r.Fault($"mesh {number} index out of range");
        return mesh;
    }
}

/// <summary>The triangles of a mesh that share one material.</summary>
/// <param name="Material">Number of the material record; negative for none.</param>
public readonly record struct SubMeshRec(int Material, int IndexStart, int IndexCount);
