using System.Numerics;

namespace VQ.SampleContent;

internal enum TrimKind
{
    /// <summary>The top of a ridge or a wall, from A to B.</summary>
    Ridge,
    Eave,
    /// <summary>A lantern's centre under an eave, at A.</summary>
    HouseLantern,
    /// <summary>A lantern's centre at A, and at B where its cord meets the wall.</summary>
    WallLantern,
    /// <summary>The upper inner edge of a city wall. Seen from A to B, the town lies on the right.</summary>
    InnerWall,
}

/// <summary>A place on a building where the client may dress it for winter, in metres.</summary>
internal readonly record struct Trim(TrimKind Kind, Vector3 A, Vector3 B)
{
    public Trim Moved(Matrix4x4 way) => new(Kind, Vector3.Transform(A, way), Vector3.Transform(B, way));
}
