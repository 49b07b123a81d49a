namespace VQ.Actors;

/// <summary>One node of a package's skeleton, at rest.</summary>
public sealed class VqcmNode
{
    internal const int SmallestBytes = 178;

    public string Name = "";

    /// <summary>An earlier node, or -1.</summary>
    public int Parent = -1;

    public byte Kind;

    /// <summary>Number of the sub-model that it belongs to.</summary>
    public byte Model;

    public ushort Flags;

    /// <summary>Relative to the parent.</summary>
    public Vector3 Pos;

    public Quaternion Rot = Quaternion.Identity;
    public Vector3 Scale = Vector3.One;

    /// <summary>To the package's space, as the meshes were bound to it.</summary>
    public Matrix4x4 Bind = Matrix4x4.Identity;

    public Matrix4x4 InvBind = Matrix4x4.Identity;

    internal static VqcmNode Read(VqcmPackage.Rd r) => new()
    {
        Name = r.Str(),
        Parent = r.I32(),
        Kind = r.U8(),
        Model = r.U8(),
        Flags = r.U16(),
        Pos = r.V3(),
        Rot = r.Q(),
        Scale = r.V3(),
        Bind = r.Matrix(),
        InvBind = r.Matrix(),
    };
}

/// <summary>A named place on a skeleton where other things hang.</summary>
public readonly record struct VqcmAttach(string Name, int Node, int Kind)
{
    internal const int SmallestBytes = 10;
}
