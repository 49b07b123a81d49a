/*
 * Builds a status line from the scene's current state, in three forms: loading, textures and tiles
 * still arriving, or settled. CountFrames feeds it a smoothed frame rate.
 */
using System.Text;

namespace VQ.World;

// One line that tells how the scene is doing.
public sealed partial class WorldScene
{
    private const float FpsInertia = 0.08f;

    /// <summary>
    /// Cleared and refilled on every call, to reuse its buffer.
    /// </summary>
    private readonly StringBuilder overlay = new(160);

    /// <summary>Frames a second, smoothed.</summary>
    public float Fps { get; private set; }

    public string OverlayText()
    {
        overlay.Clear().Append($"fps {Whole(Fps)}");
        // Without a count from the GPU the map's own count stands in, marked with "~".
        if (Gpu.DrawCalls > 0) overlay.Append($"  draws {Gpu.DrawCalls}");
        else if (Map != null) overlay.Append($"  draws~{Map.CountVisibleDraws()}");
        overlay.Append($"  map {MapNum}");
        if (Hero != null) overlay.Append($"  hero {Whole(HeroPositionCm.X)}, {Whole(HeroPositionCm.Y)}, {Whole(HeroPositionCm.Z)} cm");
        if (!Loaded || Map == null) return overlay.Append($"  load {Whole(Progress * 100)}% {ProgressText}").ToString();
        if (!Map.Settled)
        {
            overlay.Append($"  textures {Map.Textures.Loaded}/{Map.Textures.Requested}");
            return overlay.Append($"  tiles {Map.TerrainChunksOnTiles}/{Map.TerrainChunks}").ToString();
        }
        overlay.Append($"  loaded {Map.LoadSeconds:0.0} s");
        if (Map.Textures.Failed > 0) overlay.Append($"  missing tex {Map.Textures.Failed}");
        return overlay.ToString();
    }

    private static int Whole(float number) => (int)MathF.Round(number);

    private void CountFrames()
    {
        var dt = Clock.UnscaledDelta;
        // A frame without elapsed time would divide by zero.
        if (dt <= 0) return;
        // The first frame sets the rate outright. Later ones move it by 8% of the difference: at
        // 60, one frame at 30 gives 57.6.
        Fps = Fps <= 0 ? 1 / dt : Fps + (1 / dt - Fps) * FpsInertia;
    }
}
