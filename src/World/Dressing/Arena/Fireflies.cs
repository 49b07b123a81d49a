/*
 * Puts a particle emitter one metre above the ground of each glade, all sharing one style and one
 * material with a glow texture computed here.
 */
namespace VQ.World;

/// <summary>Fireflies that drift over the arena's glades.</summary>
internal static class Fireflies
{
    private const int Side = 32;    // of their texture

    /// <summary>
    /// Three new particles a second that live four seconds make about 12 at a time, which fits the
    /// capacity of 20.
    /// </summary>
    private static readonly ParticleStyle style = new()
    {
        Capacity = 20,
        Rate = 3,
        Lifetime = 4,
        Size = new FloatRange(0.08f, 0.19f),
        Speed = 0.14f,
        Box = new Vector3(8, 1.3f, 6),
        Prewarm = true,
        NoiseStrength = 0.22f,
        NoiseFrequency = 0.4f,
        Colors =
        [
            new(0, Color.White.WithAlpha(0)), new(0.28f, Color.White),
            new(0.7f, Color.White.WithAlpha(0.8f)), new(1, Color.White.WithAlpha(0)),
        ],
    };

    public static void Add(LoadedMap map, Node root)
    {
        if (map.NewMaterial(MapLoader.ShaderWorld) is not { } material) return;
        material.MainTexture = map.NewTexture("firefly", Side, [.. Enumerable.Range(0, Side * Side).Select(Texel)]);
        // Adds the glow to what is behind it and writes no depth, so overlapping fireflies don't
        // cut each other out.
        material.Set("_SrcBlend", (int)BlendFactor.SourceAlpha);
        material.Set("_DstBlend", (int)BlendFactor.One);
        material.Set("_ZWrite", 0);
        material.Set("_Cull", 0);
        material.Queue = 3000;
        foreach (var glade in ArenaPlaces.Glades)
            ParticleEmitter.On(new Node("Fireflies", root) { Position = map.Ground(glade) + Vector3.UnitY }, style, material);
    }

    /// <summary>
    /// Alpha falls off from the middle, and the clamp brings it to zero over the last quarter of
    /// the radius, so the square's edge doesn't show.
    /// </summary>
    private static uint Texel(int index)
    {
        const float Middle = (Side - 1) / 2f;
        var away = new Vector2(index % Side - Middle, index / Side - Middle).Length() / Middle;
        return new Color(1, 0.91f, 0.45f, MathF.Exp(-7 * away * away) * Math.Clamp(4 * (1 - away), 0, 1)).Packed;
    }
}
