namespace VQ.World;

/// <summary>A place or extent on the map in centimetres: x and z span the ground, y is height.</summary>
public record struct V3(float x, float y, float z)
{
    public readonly override string ToString() => $"({x:0.#}, {y:0.#}, {z:0.#})";
}
