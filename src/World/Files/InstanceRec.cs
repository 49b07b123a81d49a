using System.Runtime.InteropServices;

namespace VQ.World;

/// <summary>A mesh in its place on the map. It lies in memory as in the file.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct InstanceRec
{
    internal const int Bytes = 52;

    public uint Mesh;
    public int ObjectIndex;
    public float px, py, pz;        // cm
    public float qx, qy, qz, qw;
    public float sx, sy, sz;
    public uint Flags;

    /// <summary>The mesh stands where it was modelled. Whatever qw is, with the rest at zero it turns nothing.</summary>
    public readonly bool IsIdentity => (px, py, pz, qx, qy, qz) == (0, 0, 0, 0, 0, 0) && (sx, sy, sz) == (1, 1, 1);

    internal readonly Vector3 Position => new(px, py, pz);

    internal readonly Quaternion Rotation => new(qx, qy, qz, qw);

    internal readonly Vector3 Scale => new(sx, sy, sz);
}
