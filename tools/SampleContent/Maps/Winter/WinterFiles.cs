using System.Numerics;
using System.Text.Json;

namespace VQ.SampleContent;

/// <summary>Tells the client where a winter town's roofs and walls are, from what its stage has really built.</summary>
internal static class WinterFiles
{
    private const float Joined = 0.2f;      // metres between two lengths of wall that make one run

    /// <param name="floor">Where heroes arrive; the stones there are free of snow.</param>
    public static void Add(MapFolder folder, int map, Stage stage, Vector2 floor)
    {
        var trims = stage.Trims().ToLookup(trim => trim.Kind);
        Write(folder, $"Winter{map}", new
        {
            anchors = trims[TrimKind.WallLantern].Select(lantern => Position(lantern.A)),
            mounts = trims[TrimKind.WallLantern].Select(lantern => Position(lantern.B)),
            edges = trims[TrimKind.Ridge].Concat(trims[TrimKind.Eave])
                .Select(edge => new { a = Position(edge.A), b = Position(edge.B), ridge = edge.Kind == TrimKind.Ridge }),
            swept = new[] { Position(new(floor.X, 0, floor.Y)) },
        });
    }

    /// <summary>What only the festival town has.</summary>
    /// <param name="lit">Which of its city walls carry strings of lights.</param>
    public static void AddFestival(MapFolder folder, Stage stage, Func<Vector3, bool> lit)
    {
        var trims = stage.Trims().ToLookup(trim => trim.Kind);
        Write(folder, "Eaves", new { anchors = trims[TrimKind.HouseLantern].Select(lantern => Position(lantern.A)) });
        var runs = Runs(trims[TrimKind.InnerWall].Where(wall => lit((wall.A + wall.B) / 2)));
        Write(folder, $"InnerWalls{Places.Town}", new { runs = runs.Select(run => new { a = Position(run.A), b = Position(run.B) }) });
        Write(folder, "Town", new
        {
            lights = FestivalGround.Lights(stage).Select(Position),
            snow = FestivalGround.DeepSnow.Select(Position),
        });
    }

    private static List<Trim> Runs(IEnumerable<Trim> walls)
    {
        var runs = new List<Trim>();
        foreach (var wall in walls)
        {
            if (runs.Count > 0 && Vector3.Distance(runs[^1].B, wall.A) < Joined) runs[^1] = runs[^1] with { B = wall.B };
            else if (runs.Count > 0 && Vector3.Distance(runs[^1].A, wall.B) < Joined) runs[^1] = runs[^1] with { A = wall.A };
            else runs.Add(wall);
        }
        return runs;
    }

    private static object Position(Vector3 at) => new { x = MathF.Round(at.X, 2), y = MathF.Round(at.Y, 2), z = MathF.Round(at.Z, 2) };

    private static void Write(MapFolder folder, string name, object record) =>
        folder.Resources[$"RererFestival/{name}.json"] = JsonSerializer.SerializeToUtf8Bytes(record);
}
