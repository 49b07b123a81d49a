/*
 * Builds the atlas in one pass: regions first, then people with their jobs, then maps, and portals
 * last, because a portal refers to finished Map objects. Read is the way in, and gives the small
 * built-in atlas when the tables hold no regions. Obstacles are not loaded here: each map gets a
 * function that reads them when it is called.
 */
using System.Numerics;
using VQ.Data;

namespace VQ.LocalServer;

/// <summary>Makes the atlas from the game's tables.</summary>
public static class AtlasTables
{
    /// <summary>Two empty maps, for a server without tables. Places and keys are those of the sample content.</summary>
    private static readonly Atlas bare = MakeBare();

    public static Atlas Read(TableFolder tables)
    {
        if (tables.ReadRegions() is not { Length: > 0 } regions) return bare;
        // Remote maps go to the end, since the first region is the one where new heroes begin.
        regions = [.. regions, .. RemoteMaps(tables)];
        var people = new List<(int Map, Atlas.Person Person)>();
        var jobs = new Dictionary<int, Job>();
        // Jobs must be complete before people are read, as each person takes theirs on creation.
        // The last row for an NPC wins, and one without a row gets the default Job.
        foreach (var row in tables.Rows("npclist")) jobs[row.Int(0)] = (Job)row.Int(3);
        foreach (var row in tables.Rows("StaticNpc"))
            people.Add((row.Int(0), new(row.Int(3), row.Int(1), Point(row, 4), jobs.GetValueOrDefault(row.Int(1)))));

        Atlas.Map[] maps =
        [
            .. regions.Select(region => MakeMap(tables, region, [.. people.Where(p => p.Map == region.Id).Select(p => p.Person)])),
        ];
        // A portal is left out if either of its ends is on a map that isn't in the atlas.
        var portals = new List<Atlas.Portal>();
        foreach (var row in tables.Rows("mapchange"))
            if (Find(row.Int(3)) is { } from && Find(row.Int(4)) is { } to)
                portals.Add(new((uint)row.Int(0), from, Point(row, 5), to, Point(row, 7)));
        return new(maps, [.. portals]);

        Atlas.Map? Find(int number) => Array.Find(maps, m => m.Number == number);
    }

    // Those that the travel atlas doesn't show: the map, where one arrives, then each monster and its place.
    private static List<TableFolder.Region> RemoteMaps(TableFolder tables)
    {
        var maps = new List<TableFolder.Region>();
        foreach (var row in tables.Rows("RemoteMaps"))
        {
            var monsters = new List<TableFolder.Pack>();
            // Three cells for each monster, from cell 3 on; an incomplete group at the end is
            // dropped. A row of 9 cells gives two monsters, one of 8 cells only one.
            for (var at = 3; at + 2 < row.Length; at += 3) monsters.Add(new(row.Int(at), [row.Float(at + 1), row.Float(at + 2)]));
            maps.Add(new((ushort)row.Int(0), row.Float(1), row.Float(2), [.. monsters]));
        }
        return maps;
    }

    // A map is a village if one of its NPCs keeps a save point.
    private static Atlas.Map MakeMap(TableFolder tables, TableFolder.Region region, Atlas.Person[] people) =>
        new(region.Id, Array.Exists(people, SavePoints.Keeps), new(region.X, region.Z))
        {
            ReadObstacles = () => tables.ReadObstacles(region.Id),
            People = people,
            MonsterSpawns =
            [
                .. region.Mobs.SelectMany(pack => pack.Points.Chunk(2), (pack, at) => new Atlas.MonsterSpawn(pack.Id, new(at[0], at[1]))),
            ],
        };

    private static Vector2 Point(TableRow row, int column) => new(row.Float(column), row.Float(column + 1));

    /// <summary>
    /// Each portal leads to a point some way off the one that goes back: 900 cm from it in the
    /// field, 700 cm in the town.
    /// </summary>
    private static Atlas MakeBare()
    {
        Atlas.Map town = new(17, Village: true, new(17_800, 35_400)), field = new(19, Village: false, new(30_000, 9_300));
        return new([town, field],
        [
            new(1032, town, new(10_350, 20_300), field, new(30_000, 9_300)),
            new(1036, field, new(30_000, 8_400), town, new(10_350, 21_000)),
        ]);
    }
}
