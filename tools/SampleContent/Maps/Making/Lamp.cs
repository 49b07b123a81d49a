using System.Numerics;

namespace VQ.SampleContent;

/// <summary>A lamp, in metres. It lights what stands around it and hangs in a halo.</summary>
internal readonly record struct Lamp(Vector3 At, Vector3 Color, float Reach, float Halo)
{
    /// <summary>What it adds to a surface.</summary>
    public Vector3 Light(Vector3 place, Vector3 normal)
    {
        var way = At - place;
        var distance = way.Length();
        if (distance >= Reach) return default;
        var near = 1 - distance / Reach;
        // Light wraps round a little: paper lanterns are no points.
        var facing = (Vector3.Dot(normal, way) / MathF.Max(distance, 0.01f) + 0.45f) / 1.45f;
        return Color * (near * near * MathF.Max(0, facing));
    }
}
