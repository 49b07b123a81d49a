namespace VQ.World;

/// <summary>What textures take on the card, for the test harness.</summary>
public static class TextureStats
{
    public static long GpuBytes(Texture? texture) => texture is { Alive: true } ? texture.CardBytes : 0;

    /// <summary>The sum over all loaded textures, or over those that a filter accepts.</summary>
    public static long Total(Predicate<Texture>? filter, out int count)
    {
        count = 0;
        long sum = 0;
        foreach (var texture in Texture.Loaded)
        {
            if (filter != null && !filter(texture)) continue;
            count++;
            sum += GpuBytes(texture);
        }
        return sum;
    }
}
