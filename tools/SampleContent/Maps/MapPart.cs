using System.Numerics;

namespace VQ.SampleContent;

/// <summary>What a minimap shows of a map, in metres: the round one a circle, the others the square around it.</summary>
internal readonly record struct MapPart(Vector2 Middle, float Radius)
{
    public static readonly MapPart Whole = new(new(Land.Side / 2), Land.Side / 2);

    /// <summary>The south-western one.</summary>
    public Vector2 Corner => Middle - new Vector2(Radius);

    public float Side => 2 * Radius;
}
