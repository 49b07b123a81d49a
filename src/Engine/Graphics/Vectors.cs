using System.Numerics;

namespace VQ.Engine;

/// <summary>Extension methods for vectors.</summary>
public static class Vectors
{
    private const float Shortest = 0.00001f;

    /// <summary>Its direction; zero for a vector too short to have one.</summary>
    public static Vector3 Unit(this Vector3 v)
    {
        var length = v.Length();
        return length > Shortest ? v / length : default;
    }
}
