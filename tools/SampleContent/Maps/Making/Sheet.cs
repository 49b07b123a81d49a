using System.Numerics;

namespace VQ.SampleContent;

/// <summary>A part of a texture, from its lower left to its upper right corner.</summary>
internal readonly record struct Sheet(Vector2 Low, Vector2 High)
{
    /// <summary>One square of a sheet of so many columns and rows, counted from the top left.</summary>
    public static Sheet Cell(int index, int columns, int rows)
    {
        var (x, y) = (index % columns, rows - 1 - index / columns);
        // Half a pixel inside, or the neighbours would shine through.
        const float Inside = 0.004f;
        return new(new((x + Inside) / columns, (y + Inside) / rows), new((x + 1 - Inside) / columns, (y + 1 - Inside) / rows));
    }
}
