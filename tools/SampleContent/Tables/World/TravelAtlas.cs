/*
 * Writes TravelAtlas.json from the same `Monsters.All` and `Places` that feed the tables. `Jobs`
 * hands out one job; when it runs, `Text` serializes the regions, each built by `Region`, and then
 * the list of monsters.
 */
using System.Numerics;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace VQ.SampleContent;

/// <summary>The large map's book of regions: where one arrives, what lives there, and how strong it is.</summary>
public sealed class TravelAtlas : IMaker
{
    /// <summary>
    /// `Portal` is the key of an entry in `Maps.Portals` that leads to `Map`. `PackOf` picks the
    /// pack that counts there; null means that the monster doesn't live in the region.
    /// </summary>
    private static readonly (int Map, Vector2 Arrival, int Portal, Func<Monster, (Vector2, int, int)?> PackOf)[] regions =
    [
        (Places.Town, Places.UpperSquare, 1036, m => m.TownPack),
        (Places.Village, Places.VillageSquare, 1040, _ => null),
        (Places.Field, Places.FieldArrival, 1032, m => m.Pack),
        (Places.Arena, Places.ArenaArrival, 1042, _ => null),
    ];

    /// <summary>For the local server: each region, and the portal that leads there from any other.</summary>
    internal static IEnumerable<Row> PublicPortals() => regions.Select(region => Row.Of(region.Map, region.Portal));

    public IEnumerable<Job> Jobs(SampleFiles files) => [new("the travel atlas", () => files.AddResource("TravelAtlas.json", Text()))];

    private static string Text() => JsonSerializer.Serialize(new
    {
        maps = regions.Select(region => Region(region.Map, region.Arrival, region.Portal, region.PackOf)),
        monsters = Monsters.All.Select(m => new
        {
            id = m.Kind,
            level = m.Level,
            hp = m.Life,
            shield = m.Shield,
            min = m.Attack.Min,
            max = m.Attack.Max,
            defence = m.Defence,
            name = m.Name,
            special = false,
        }),
    }, new JsonSerializerOptions { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping });

    /// <summary>
    /// `points` is one flat list, x and z in turn: the town's five boars give ten numbers.
    /// </summary>
    private static object Region(int map, Vector2 arrival, int portal, Func<Monster, (Vector2, int, int)?> packOf) => new
    {
        id = map,
        x = (int)arrival.X,
        z = (int)arrival.Y,
        portal,
        tile = -1,
        walk = false,
        mobs =
            from monster in Monsters.All.OrderBy(m => m.Level)
            let pack = packOf(monster)
            where pack != null
            select new { id = monster.Kind, points = Monsters.Points(pack.Value).SelectMany(p => (int[])[(int)p.X, (int)p.Y]) },
    };
}
