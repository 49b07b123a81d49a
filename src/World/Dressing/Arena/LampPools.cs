/*
 * Paints round pools into a texel array whose column is x and whose row is z. PaintPool adds one
 * lamp at a time, and the array is ready for a texture once all lamps are painted.
 */
namespace VQ.World;

/// <summary>The light that the arena's lamps throw on the ground, a texel for each square metre. Pools add up where they meet.</summary>
internal sealed class LampPools
{
    public const int PoolSize = 512;

    /// <summary>
    /// The light ends at the square root of 44, about 6.6 m, so a square of this reach covers the
    /// whole pool.
    /// </summary>
    private const int Reach = 7;        // metres

    public uint[] Texels { get; } = new uint[PoolSize * PoolSize];

    public void PaintPool(Vector2 lamp, ArenaRegion region)
    {
        var tint = region switch
        {
            ArenaRegion.FirstBase => new Vector4(0.09f, 0.36f, 0.22f, 1),
            ArenaRegion.SecondBase => new Vector4(0.45f, 0.10f, 0.04f, 1),
            _ => new Vector4(0.53f, 0.27f, 0.07f, 1),
        };
        var column = (int)MathF.Round(lamp.X);
        var row = (int)MathF.Round(lamp.Y);
        for (var r = Math.Max(0, row - Reach); r <= Math.Min(PoolSize - 1, row + Reach); r++)
            for (var c = Math.Max(0, column - Reach); c <= Math.Min(PoolSize - 1, column + Reach); c++)
            {
                // Measured from the texel's centre. At 3.3 m near is 0.75, and its square leaves
                // 56 percent of the tint.
                var near = Math.Clamp(1 - Vector2.DistanceSquared(new Vector2(c + 0.5f, r + 0.5f), lamp) / 44, 0, 1);
                ref var texel = ref Texels[r * PoolSize + c];
                var sum = Color.FromPacked(texel).ToVector() + tint * (near * near);
                texel = new Color(sum.X, sum.Y, sum.Z, sum.W).Packed;
            }
    }
}
