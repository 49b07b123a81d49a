using System.Numerics;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace VQ.SampleContent;

/// <summary>The large map's book of regions: where one arrives, what lives there, and how strong it is.</summary>
public sealed class TravelAtlas : IMaker
{
    public IEnumerable<Job> Jobs(SampleFiles files) => [new("the travel atlas", () => files.AddResource("TravelAtlas.json", Text()))];

    private static string Text() => JsonSerializer.Serialize(new
    {
        maps = new[]
        {
            Region(Places.Town, Places.UpperSquare, portal: 1036, m => m.TownPack),
            Region(Places.Field, Places.FieldArrival, portal: 1032, m => m.Pack),
            Region(Places.Village, Places.VillageSquare, portal: 1040, _ => null),
            Region(Places.Arena, Places.ArenaArrival, portal: 1042, _ => null),
        },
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
