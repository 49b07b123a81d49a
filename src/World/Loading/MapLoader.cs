using System.Collections;
using System.Diagnostics;

namespace VQ.World;

/// <summary>Turns a map's number into a map that stands in the scene, a little in each frame.</summary>
public static class MapLoader
{
    public const string ContentErrorPrefix = "content: ";

    /// <summary>Alpha below which a sky's cut-out texture has holes.</summary>
    public const float GameAlphaRef = 5 / 255f;

    public const string ShaderWorld = "VQ/World", ShaderBillboard = "VQ/Billboard", ShaderSky = "VQ/Sky",
        ShaderTerrainTiles = "VQ/TerrainTiles", ShaderTerrainBase = "VQ/TerrainBase";

    public const int FestivalTown = 17, NightArena = 120;

    /// <summary>Where all files of maps and actors come from.</summary>
    public static IMapIO IO { get; set; } = new ContentMapIO();

    /// <summary>Side of the squares by which buildings are joined into meshes.</summary>
    public static float GeometryCellCm { get; set; } = 25600;

    /// <summary>Longest side of a ground tile's texture in pixels.</summary>
    public static int TileTextureMaxSize { get; set; } = 128;

    public static int MaxLayersPerArray { get; set; } = 1024;

    /// <summary>Alpha below which cut-out textures have holes.</summary>
    public static float CutoutThreshold { get; set; } = 0.3f;

    public static int AnisoLevel { get; set; } = 4;

    /// <summary>Time for building in each frame.</summary>
    public static float BuildBudgetMs { get; set; } = 12;

    public static bool TintModelsWithAmbient { get; set; } = true;

    /// <summary>The ground around this point of the map gets its textures first.</summary>
    public static Vector3 FocusCm { get; set; } = new(25600, 0, 25600);

    /// <summary>The map that was built last, until it is released.</summary>
    public static LoadedMap? Current { get; internal set; }

    /// <summary>Why the last load failed; null after a success.</summary>
    public static string? LastError { get; internal set; }

    public static string MapDir(int mapNum) => $"maps/{mapNum}/";

    /// <summary>Towns that lie in snow.</summary>
    public static bool IsWinterTown(int map) => map is 1 or 6 or 7 or 12 or FestivalTown;

    /// <summary>Loads and builds a map. How it went stands in <see cref="Current"/> and <see cref="LastError"/>.</summary>
    /// <param name="parent">The parent of the map's node.</param>
    /// <param name="progress">Receives the progress from 0 to 1 and a description of the current step.</param>
    public static IEnumerator Load(int mapNum, Node? parent, Action<float, string>? progress)
    {
        LastError = null;
        return Attempts(mapNum, parent, progress);
    }

    private static IEnumerator Attempts(int mapNum, Node? parent, Action<float, string>? progress)
    {
        for (var again = true; again;)
        {
            LastError = null;
            yield return new MapLoad(mapNum, parent, progress).Run();
            again = false;
            if (LastError != null && IO is ContentMapIO) yield return Content.Recheck(MapDir(mapNum) + "map.json", yes => again = yes);
        }
    }

    /// <summary>How much of a frame's time the builders have used. They look after each piece of work.</summary>
    public sealed class Budget
    {
        private long start = Stopwatch.GetTimestamp();

        public bool Exceeded => Stopwatch.GetElapsedTime(start).TotalMilliseconds > BuildBudgetMs;

        public void Restart() => start = Stopwatch.GetTimestamp();
    }
}
