namespace VQ.SampleContent;

/// <summary>
/// A piece of ground with a front. Things are placed on it as seen from the front: x to the right, z to the back.
/// </summary>
/// <param name="Turn">Degrees: at 0 its front looks south, at 90 west.</param>
internal readonly record struct Plot(Stage Stage, float X, float Z, float Turn = 0)
{
    public void Place(IPiece piece, float x, float z, float turn = 0, float scale = 1)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Turn));
        Stage.Place(piece, X + cos * x + sin * z, Z - sin * x + cos * z, Turn + turn, scale);
    }

    /// <summary>Houses side by side, their fronts in one line.</summary>
    /// <param name="length">Length of the whole row in metres; its middle is that of the plot.</param>
    public void Row(float length, int seed, params ReadOnlySpan<House> houses)
    {
        const float Gap = 2.6f;
        var total = -Gap;
        foreach (var house in houses) total += house.Width + Gap;
        var spare = (length - total) / Math.Max(1, houses.Length - 1);
        var at = -MathF.Min(length, total + MathF.Max(0, spare) * (houses.Length - 1)) / 2;
        foreach (var house in houses)
        {
            Place(house, at + house.Width / 2, house.Depth / 2 + 0.8f * Noise.Hash((int)(at + 100), seed, 321));
            at += house.Width + Gap + MathF.Max(0, spare);
        }
    }

    /// <summary>A walled court with a round gate, the main house at its back and lower ones at the sides.</summary>
    public void Court(float width, float depth, int look)
    {
        float half = width / 2, deep = depth / 2;
        Place(new GardenWall(width, Gate: true), 0, -deep);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) Place(new GardenWall(depth), side * half, 0, 90);
        Place(new GardenWall(width), 0, deep, 180);
        var bays = Math.Clamp((int)((width - 6) / 2.9f), 3, 7);
        Place(new House(bays, 7, Use.Home, 1, look), 0, deep - 5.2f);
        if (width > 22)
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                Place(new House(2, 5, Use.Home, 1, look + 1), side * (half - 4.2f), -1.5f, side * 90);
        Place(new LeafTree(look % 2 == 0 ? Leaf.Blossom : Leaf.Broad, look, 5.5f), half * 0.32f, -deep * 0.42f);
        Place(new Jars(look), -half * 0.35f, deep - 11.6f);
        Place(new Tufts(Leaf.Bush, look, 4, 1), -half * 0.5f, -deep + 2);
    }
}
