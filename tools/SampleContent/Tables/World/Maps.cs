using System.Numerics;

namespace VQ.SampleContent;

/// <summary>The maps, and the ways between them.</summary>
internal static class Maps
{
    /// <param name="Kinds">Words such as "INSDUNGEON" that say what may happen there.</param>
    private sealed record Map(int Number, string Name, params string[] Kinds);

    /// <param name="Key">Also the number of the person who opens it.</param>
    public sealed record Portal(int Key, string Keeper, int From, Vector2 At, int To, Vector2 Arrival);

    private static readonly Map[] maps =
    [
        new(Places.Town, "เมืองนันจู"),
        new(Places.Field, "ทุ่งไผ่สายหมอก"),
        new(Places.Cave, "ถ้ำวารีหยก", "INSDUNGEON"),
        new(Places.Village, "เมืองด่านหิมะ"),
        new(Places.Arena, "สมรภูมิแสงจันทร์"),
        new(Places.TestGround, "ลานฝึกเชิงเขา"),
        new(Places.TestGroundPacked, "ลานฝึกริมธาร"),
    ];

    public static readonly Portal[] Portals =
    [
        new(1032, "นายด่านทุ่งไผ่", Places.Town, Places.TownGate, Places.Field, Places.FieldArrival),
        new(1036, "นายด่านเมืองนันจู", Places.Field, Places.FieldGate, Places.Town, Places.TownGate + new Vector2(0, 700)),
        new(People.CaveGate, "ผู้เฝ้าถ้ำวารีหยก", Places.Field, Places.CaveMouth, Places.Cave, Places.CaveArrival),
        new(1255, "แสงปากถ้ำ", Places.Cave, Places.CaveExit, Places.Field, Places.CaveMouth - new Vector2(0, 900)),
        new(1040, "นายด่านเมืองหิมะ", Places.Town, Places.SouthGate, Places.Village, Places.VillageRoad + new Vector2(0, 900)),
        new(1041, "นายด่านเมืองนันจู", Places.Village, Places.VillageRoad, Places.Town, Places.SouthGate + new Vector2(0, 900)),
        new(1042, "นายด่านสมรภูมิ", Places.Village, Places.VillageGate, Places.Arena, Places.ArenaArrival),
        new(1043, "นายด่านเมืองหิมะ", Places.Arena, Places.ArenaExit, Places.Village, Places.VillageGate - new Vector2(0, 900)),
    ];

    public static IEnumerable<Row> Kinds() => maps.Select(map => Row.Of([map.Number, map.Name, .. map.Kinds]));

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
}
