using VQ.World;

namespace VQ.Actors;

/// <summary>The actors' textures, in a separate cache: they don't wait until a map has loaded.</summary>
public static class ActorTextures
{
    public const float FrameBudgetMs = 4;

    private static TextureCache? cache;

    public static TextureCache Cache => cache ??= new TextureCache(ActorIO.Checked) { FrameBudgetMs = FrameBudgetMs };

    /// <summary>Textures that are still on their way.</summary>
    public static int Pending => cache?.Pending ?? 0;

    public static void Tick() => cache?.Tick();

    public static void Reset()
    {
        cache?.Clear();
        cache = null;
    }
}
