namespace VQ.SampleContent;

/// <summary>Strews things over a map as nature does: never in rows, never into something that stands there.</summary>
internal static class Scatter
{
    /// <param name="spacing">Approximate distance between neighbours, in metres.</param>
    /// <param name="piece">Returns the object for a position and a random number from 0 to 1; null for none.</param>
    public static void Over(Stage stage, float left, float low, float right, float high, float spacing, int seed,
        Func<float, float, float, IPiece?> piece, float room = 0.8f)
    {
        for (var j = 0; low + j * spacing < high; j++)
            for (var i = 0; left + i * spacing < right; i++)
            {
                var x = left + (i + 0.1f + 0.8f * Noise.Hash(i, j, seed)) * spacing;
                var z = low + (j + 0.1f + 0.8f * Noise.Hash(i, j, seed + 1)) * spacing;
                if (x >= right || z >= high || !stage.IsFree(x, z, room)) continue;
                if (piece(x, z, Noise.Hash(i, j, seed + 2)) is { } thing)
                    stage.Place(thing, x, z, 90 * (int)(4 * Noise.Hash(i, j, seed + 3)) + 40 * (Noise.Hash(i, j, seed + 4) - 0.5f),
                        0.8f + 0.4f * Noise.Hash(i, j, seed + 5));
            }
    }
}
