/*
 * Checks with the walk grids that people, monsters and arrival points are connected, and that
 * small maps keep players inside the round minimap. Flood marks all cells that can be walked to
 * from an arrival point, and the tests look up places in the result through Cell. Positions come
 * from the tables and, for monsters, from the travel atlas.
 */
using System.Text.Json;

namespace VQ.SampleContent.Tests;

/// <summary>The maps fit what the tables put on them.</summary>
[Collection(SampleWorld.Shared)]
public sealed class MapTests(SampleWorld world)
{
    [Theory]
    [InlineData(Places.Town)]
    [InlineData(Places.Field)]
    [InlineData(Places.Cave)]
    [InlineData(Places.Village)]
    [InlineData(Places.Arena)]
    public void People_monsters_and_gates_can_be_reached_from_where_one_arrives(int map)
    {
        var grid = new WalkGrid(WalkData.Parse(world.MapFile(map, "walk.bin")), null);
        // Column 4 is the map one arrives on, columns 7 and 8 the spot.
        var arrivals = Rows("mapchange").Where(row => row.Int(4) == map).Select(row => (row.Int(7), row.Int(8))).ToList();
        // Filling from the first arrival is enough: the others are checked against it, so all must
        // be connected.
        var reached = Flood(grid, arrivals[0]);
        var people = Rows("StaticNpc").Where(row => row.Int(0) == map).Select(row => (row.Int(4), row.Int(5)));
        Assert.All(people.Concat(arrivals), place => Assert.True(reached[Cell(grid, place)], $"nobody gets to {place}"));

        var monsters = Monsters(map).ToList();
        // Some may stand behind a bush or a stone: they walk about.
        Assert.True(monsters.Count(place => reached[Cell(grid, place)]) >= monsters.Count * 0.9,
            "monsters stand where nobody gets to them");
    }

    [Fact]
    public void On_a_small_map_nobody_walks_out_of_the_round_minimap()
    {
        // A line holds the map's number, the area's two lowest coordinates and its width.
        var areas = File.ReadAllLines(Path.Combine(world.Packaged, "resources", "UiSkin", "Hud", "mapAreas.txt"))
            .Select(line => Array.ConvertAll(line.Split(' '), int.Parse)).ToDictionary(numbers => numbers[0]);
        Assert.All(SampleMaps.Small, map => Assert.Contains(map.Number, areas));
        foreach (var arrival in Rows("mapchange").Where(row => areas.ContainsKey(row.Int(4))))
        {
            var area = areas[arrival.Int(4)];
            var radius = area[3] / 2;
            var grid = new WalkGrid(WalkData.Parse(world.MapFile(area[0], "walk.bin")), null);
            int middleX = grid.CellX(area[1] + radius), middleZ = grid.CellZ(area[2] + radius);
            // An index is turned back into column and row: on a grid 100 wide, 205 is column 5 of
            // row 2.
            var farthest = Flood(grid, (arrival.Int(7), arrival.Int(8))).Index().Where(cell => cell.Item)
                .Max(cell => double.Hypot(cell.Index % grid.Width - middleX, cell.Index / grid.Width - middleZ));
            Assert.True(farthest <= grid.CellX(radius), $"map {area[0]}: {farthest:0} cells from the middle");
        }
    }

    private static IEnumerable<TableRow> Rows(string table)
    {
        foreach (var row in Db.Get(table)!.Rows) yield return row;
    }

    /// <summary>
    /// The points are one flat list of x, z, x, z, so they are taken in twos.
    /// </summary>
    private IEnumerable<(int X, int Z)> Monsters(int map)
    {
        using var atlas = JsonDocument.Parse(File.ReadAllText(Path.Combine(world.Packaged, "resources", "TravelAtlas.json")));
        foreach (var region in atlas.RootElement.GetProperty("maps").EnumerateArray()
            .Where(region => region.GetProperty("id").GetInt32() == map))
            foreach (var pack in region.GetProperty("mobs").EnumerateArray())
                foreach (var point in pack.GetProperty("points").EnumerateArray().Select(number => number.GetInt32()).Chunk(2))
                    yield return (point[0], point[1]);
    }

    private static int Cell(WalkGrid grid, (int X, int Z) place) => grid.CellX(place.X) + grid.CellZ(place.Z) * grid.Width;

    /// <summary>
    /// A cell can be pushed several times and is therefore checked when popped. Without InGrid, a
    /// step left from column 0 would land at the end of the row before. A blocked start reaches
    /// nothing.
    /// </summary>
    private static bool[] Flood(WalkGrid grid, (int, int) from)
    {
        var reached = new bool[grid.Width * grid.Height];
        var next = new Stack<int>([Cell(grid, from)]);
        while (next.TryPop(out var cell))
        {
            var (x, z) = (cell % grid.Width, cell / grid.Width);
            if (reached[cell] || grid.IsBlockedCell(x, z)) continue;
            reached[cell] = true;
            foreach (var (dx, dz) in new[] { (1, 0), (-1, 0), (0, 1), (0, -1) })
                if (grid.InGrid(x + dx, z + dz)) next.Push(cell + dx + dz * grid.Width);
        }
        return reached;
    }
}
