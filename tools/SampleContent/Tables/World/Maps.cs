/*
 * Lists the maps and the one-way portals between them, and turns both into rows for the sample
 * tables. `Kinds()` writes the maps and `Ways()` the portals, both straight from the arrays, in
 * their order. `Remote()` gives an arrival point for maps outside the travel atlas, and asks
 * `Monsters.Points` to spread each pack into single positions. Coordinates come mainly from
 * `Places`, in cm, with small offsets added here. `TravelAtlas` names some of the portals by their
 * keys, so keys and atlas have to change together.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>The maps, and the ways between them.</summary>
internal static class Maps
{
    /// <param name="Kinds">Words such as "INSDUNGEON" that say what may happen there.</param>
    private sealed record Map(int Number, string Name, params string[] Kinds);

    /// <param name="Key">Also the number of the person who opens it.</param>
    public sealed record Portal(int Key, string Keeper, int From, Vector2 At, int To, Vector2 Arrival);

    /// <summary>
    /// The words after the name become cells of their own in `Kinds()`. Here a map has none or one,
    /// but the record takes any number, so a second word needs no change to the code.
    /// </summary>
    private static readonly Map[] maps =
    [
        new(Places.Town, "เมืองนันจู"),
        new(Places.Field, "ทุ่งไผ่"),
        new(Places.Cave, "ถ้ำวารีหยก", "INSDUNGEON"),
        new(Places.Village, "เมืองด่านหิมะ"),
        new(Places.Arena, "สมรภูมิแสงจันทร์"),
        new(Places.TigerValley, "หุบเขาพยัคฆ์"),
        new(Places.TigerDen, "ถ้ำพยัคฆ์ขาว", "BOSS"),
        new(Places.LakeShore, "ริมทะเลสาบมัจฉา"),
        new(Places.FishKingGrotto, "วังบาดาล", "BOSS"),
        new(Places.Survival, "ลานเอาชีวิตรอด", "SURVIVAL"),
        new(Places.EventCourt, "ลานประลองดอกเหมย", "EVENT"),
        new(Places.TrainingYard, "ลานฝึกป่าไผ่", "QUEST"),
        new(Places.Castle, "ปราสาทนันจู"),
        new(Places.Fort, "ป้อมป่าไผ่"),
        new(Places.Tournament, "สนามแข่งกิลด์", "TOURNAMENT"),
        new(Places.GuildWar, "สนามรบกิลด์"),
        new(Places.WillowTown, "เมืองร่มหลิว"),
        new(Places.BambooTown, "เมืองไผ่อรุณ"),
        new(Places.PineTown, "เมืองสนสนธยา"),
        new(Places.TestGround, "ลานฝึกเชิงเขา"),
        new(Places.TestGroundPacked, "ลานฝึกริมธาร"),
        new(Places.Crossroads, "ทางแยกศาลาเก่า"),
        new(Places.PinePass, "ช่องเขาป่าสน"),
        new(Places.ReedMarsh, "บึงต้นอ้อ"),
    ];

    /// <summary>
    /// Static fields are set in the order in which they are written, so this has to stand above
    /// `Portals`; below it, the portals would be built with a step of (0, 0). It is added at a
    /// town's south end and subtracted at its north end, so both arrivals lie toward the middle:
    /// 23,400 + 1,300 = 24,700 and 27,800 - 1,300 = 26,500.
    /// </summary>
    private static readonly Vector2 step = new(0, 1_300); // from a portal along the road

    /// <summary>
    /// A portal leads one way only, so a road takes two entries; the two that leave the crossroads
    /// have no way back. Where there is one, the traveller arrives some 600 to 1,800 cm from the
    /// keeper of the way back, not on top of him: 1036 leads to `TownGate` + (0, 700), while 1032
    /// stands at `TownGate` itself. If a gate moves in `Places`, the arrivals reckoned from it move
    /// along; those with a place of their own, such as `FieldArrival`, stay where they are.
    /// </summary>
    public static readonly Portal[] Portals =
    [
        new(1032, "นายด่านทุ่งไผ่", Places.Town, Places.TownGate, Places.Field, Places.FieldArrival),
        new(1036, "นายด่านเมืองนันจู", Places.Field, Places.FieldGate, Places.Town, Places.TownGate + new Vector2(0, 700)),
        new(People.CaveGate, "ผู้เฝ้าถ้ำวารีหยก", Places.Field, Places.CaveMouth, Places.Cave, Places.CaveArrival),
        new(1255, "ผู้เฝ้าปากถ้ำ", Places.Cave, Places.CaveExit, Places.Field, Places.CaveMouth - new Vector2(0, 900)),
        new(1040, "นายด่านเมืองหิมะ", Places.Town, Places.SouthGate, Places.Village, Places.VillageRoad + new Vector2(0, 900)),
        new(1041, "นายด่านเมืองนันจู", Places.Village, Places.VillageRoad, Places.Town, Places.SouthGate + new Vector2(0, 900)),
        new(1042, "นายด่านสมรภูมิ", Places.Village, Places.VillageGate, Places.Arena, Places.ArenaArrival),
        new(1043, "นายด่านเมืองหิมะ", Places.Arena, Places.ArenaExit, Places.Village, Places.VillageGate - new Vector2(0, 900)),

        new(1060, "นายด่านหุบเขาพยัคฆ์", Places.Field, Places.TigerTrail, Places.TigerValley, Places.ValleyGate + new Vector2(-200, 700)),
        new(1061, "นายด่านทุ่งไผ่", Places.TigerValley, Places.ValleyGate, Places.Field, Places.TigerTrail - new Vector2(500, 500)),
        new(People.ValleyWatch, "พรานเฒ่าเฝ้าหุบเขา", Places.TigerValley, Places.HuntersCamp, Places.TigerDen, Places.RoomArrival),
        new(1088, "ผู้เฝ้าปากถ้ำ", Places.TigerDen, Places.RoomExit, Places.TigerValley, Places.HuntersCamp - new Vector2(0, 500)),
        new(1062, "นายด่านทะเลสาบ", Places.Field, Places.LakeTrail, Places.LakeShore, Places.ShoreGate + new Vector2(-200, 700)),
        new(1063, "นายด่านทุ่งไผ่", Places.LakeShore, Places.ShoreGate, Places.Field, Places.LakeTrail - new Vector2(100, 600)),
        new(People.Fisherman, "ตาเฒ่าหาปลา", Places.LakeShore, Places.FishersShore, Places.FishKingGrotto, Places.RoomArrival),
        new(1125, "ผู้เฝ้าปากถ้ำ", Places.FishKingGrotto, Places.RoomExit, Places.LakeShore, Places.FishersShore - new Vector2(0, 500)),
        new(1064, "นายด่านลานเอาชีวิตรอด", Places.Village, Places.SurvivalGate, Places.Survival, Places.SurvivalExit + new Vector2(0, 1_500)),
        new(1065, "นายด่านเมืองหิมะ", Places.Survival, Places.SurvivalExit, Places.Village, Places.SurvivalGate + new Vector2(500, 400)),

        // The client calls these two keepers by the maps that they lead to.
        new(1009, "นายด่าน", Places.Crossroads, Places.GroundMiddle + new Vector2(-2_000, 0), Places.PinePass, Places.GroundMiddle),
        new(1010, "นายด่าน", Places.Crossroads, Places.GroundMiddle + new Vector2(2_000, 0), Places.ReedMarsh, Places.GroundMiddle),

        new(1070, "นายด่านเมืองร่มหลิว", Places.Village, Places.TownsRoad, Places.WillowTown, Places.RoadSouth + step),
        new(1071, "นายด่านเมืองหิมะ", Places.WillowTown, Places.RoadSouth, Places.Village, Places.TownsRoad + new Vector2(-500, 400)),
        new(1072, "นายด่านเมืองไผ่อรุณ", Places.WillowTown, Places.RoadNorth, Places.BambooTown, Places.RoadSouth + step),
        new(1073, "นายด่านเมืองร่มหลิว", Places.BambooTown, Places.RoadSouth, Places.WillowTown, Places.RoadNorth - step),
        new(1074, "นายด่านเมืองสนสนธยา", Places.BambooTown, Places.RoadNorth, Places.PineTown, Places.RoadSouth + step),
        new(1075, "นายด่านเมืองไผ่อรุณ", Places.PineTown, Places.RoadSouth, Places.BambooTown, Places.RoadNorth - step),
    ];

    /// <summary>
    /// For the local server, the maps that the travel atlas doesn't show: where one arrives, then each monster and its place.
    /// </summary>
    public static IEnumerable<Row> Remote() =>
    [
        Remote(Places.Cave, Places.CaveArrival,
            // In pairs, and further apart than they see: two heroes can't stand more of them at once.
            (Monsters.Bat, (new(4_700, 7_300), 2, 150)), (Monsters.Bat, (new(7_300, 7_300), 2, 150)),
            (Monsters.Bat, (new(4_700, 8_900), 2, 150)), (Monsters.Bat, (new(6_200, 9_400), 2, 150)),
            (Monsters.ClaySoldier, (new(6_200, 11_600), 2, 200)), (Monsters.ClaySoldier, (new(6_200, 12_800), 2, 200)),
            (Monsters.ClaySoldier, (new(6_200, 14_000), 2, 200))),
        Remote(Places.TigerValley, Places.HuntersCamp - new Vector2(0, 1_500)),
        Remote(Places.TigerDen, Places.RoomArrival, (Monsters.Tiger, (Places.RoomBoss, 1, 0))),
        Remote(Places.LakeShore, Places.FishersShore - new Vector2(0, 900)),
        Remote(Places.FishKingGrotto, Places.RoomArrival, (Monsters.FishKing, (Places.RoomBoss, 1, 0))),
        Remote(Places.Survival, Places.GroundMiddle),
        Remote(Places.EventCourt, Places.GroundMiddle),
        Remote(Places.TrainingYard, Places.GroundMiddle),
        Remote(Places.Castle, Places.GroundMiddle),
        Remote(Places.Fort, Places.GroundMiddle),
        Remote(Places.Tournament, Places.GroundMiddle),
        Remote(Places.GuildWar, Places.GroundMiddle),
        .. People.SmallTowns.Select(town => Remote(town.Map, Places.GroundMiddle)),
    ];

    /// <summary>
    /// The rows differ in length: the town gives two cells, the cave three (60, its name,
    /// "INSDUNGEON").
    /// </summary>
    public static IEnumerable<Row> Kinds() => maps.Select(map => Row.Of([map.Number, map.Name, .. map.Kinds]));

    /// <summary>
    /// Cell 2 is left unset. Cells 5 and 6 are a place on the map in cell 3, cells 7 and 8 one on
    /// the map in cell 4. The first portal gives 17 and 19, then 10,350 and 20,300 in the town,
    /// then 30,000 and 10,100 in the field.
    /// </summary>
    public static IEnumerable<Row> Ways() => Portals.Select(p => new Row(9)
    {
        [0] = p.Key,
        [1] = p.Keeper,
        [3] = p.From,
        [4] = p.To,
        [5] = p.At.X,
        [6] = p.At.Y,
        [7] = p.Arrival.X,
        [8] = p.Arrival.Y,
    });

    /// <summary>
    /// After the first three cells come three for every single monster: kind, x, y. Packs aren't
    /// marked, so a pack of two simply repeats its kind. The tiger's den gives 72, 25,600, 23,900,
    /// then 181, 25,600, 26,200, because a pack of one with radius 0 stands exactly on its middle.
    /// Without packs the row ends after the arrival.
    /// </summary>
    private static Row Remote(int map, Vector2 arrival, params (int Kind, (Vector2, int, int) Pack)[] packs) => Row.Of(
    [
        map, arrival.X, arrival.Y,
        .. packs.SelectMany(pack => Monsters.Points(pack.Pack).SelectMany(at => (object[])[pack.Kind, at.X, at.Y])),
    ]);
}
