/*
 * Supplies two tables: Kinds writes what each kind of person is, and Standing writes one row for
 * each person in the list all. A person names the kind by its PersonKind number, so a kind used
 * there needs its entry in kinds. The public numbers are the keys by which Talks and Shops attach
 * words and goods to the same person. Standing mirrors the compass angle: north, 0, becomes (540 -
 * 0) % 360 = 180, east stays 90, south becomes 0 and west stays 270.
 */
using System.Numerics;
using static VQ.SampleContent.PersonKind;

namespace VQ.SampleContent;

/// <summary>An NPC who always stands at the same place.</summary>
/// <param name="Unique">Unique index: servers and dialogues refer to the NPC by it. For a portal keeper it is the portal's key.</param>
/// <param name="Facing">As on a compass: 0 is north, 90 east.</param>
internal sealed record Person(int Unique, int Kind, string Name, int Map, Vector2 At, float Facing);

/// <summary>The people of the maps, and the kinds that they are of.</summary>
internal static class People
{
    // The job of a kind of people: the client opens its windows. From 20 on they only talk.
    private enum Job
    {
        /// <summary>
        /// Guards, townsmen and townswomen have this job, and none of them has an entry in
        /// Talks.All.
        /// </summary>
        None = 0,
        /// <summary>
        /// Which goods a seller lays out hangs on the person's own number in Shops, not on the job
        /// or the kind.
        /// </summary>
        Sells = 1,
        KeepsGuilds = 3,
        KeepsGoods = 4,
        HuntsKillers = 9,
        Trains = 10,
        IsSeal = 11,
        KeepsCastle = 12,
        Travels = 15,
        Talks = 20,
        RemembersPlaces = 21,
        OpensWays = 22,
        HoldsTreasure = 23,
    }

    /// <summary>
    /// The job is written to the table as its number, so the values of the enum are part of the
    /// output. Only the child has a scale other than 1.
    /// </summary>
    private sealed record Kind(int Number, string Name, Job Job, int Tall = 175, float Scale = 1)
    {
        /// <summary>Whether the job is shown above the head. False for those whose names begin with it.</summary>
        public bool ShowsJob { get; init; } = true;
    }

    /// <summary>
    /// The bare names are kind numbers from PersonKind, while jobs have Job in front:
    /// RemembersPlaces is kind 30, Job.RemembersPlaces is 21. A constant added to People under one
    /// of those bare names would hide the imported one, since a class's own members win over a
    /// using static. The order here is free, as Kinds sorts by number.
    /// </summary>
    private static readonly Kind[] kinds =
    [
        new(Elder, "ผู้อาวุโส", Job.Talks, 168),
        new(Weaver, "ช่างผ้า", Job.Sells) { ShowsJob = false },
        new(Scholar, "คนขายตำรา", Job.Sells) { ShowsJob = false },
        new(Smith, "ช่างตีเหล็ก", Job.Sells, 182) { ShowsJob = false },
        new(Storekeeper, "ผู้ดูแลโกดัง", Job.KeepsGoods) { ShowsJob = false },
        new(Healer, "หมอยา", Job.Sells, 165) { ShowsJob = false },
        new(Changer, "ผู้แลกเหรียญ", Job.Talks),
        new(Guard, "ทหารยาม", Job.None, 182) { ShowsJob = false },
        new(Townsman, "ชาวเมือง", Job.None) { ShowsJob = false },
        new(Clerk, "ผู้ดูแลกิลด์", Job.KeepsGuilds) { ShowsJob = false },
        new(Teacher, "ครูฝึก", Job.Trains, 178) { ShowsJob = false },
        new(Townswoman, "ชาวเมือง", Job.None, 163) { ShowsJob = false },
        new(Child, "เด็กน้อย", Job.Talks, 120, 0.75f) { ShowsJob = false },
        new(Pedlar, "พ่อค้าเร่", Job.Travels, 170) { ShowsJob = false },
        new(Official, "มือปราบ", Job.HuntsKillers, 180) { ShowsJob = false },
        new(RemembersPlaces, "ผู้บันทึกจุดเซฟ", Job.RemembersPlaces),
        new(PortalKeeper, "นายด่าน", Job.OpensWays, 180) { ShowsJob = false },
        new(DungeonKeeper, "ผู้เฝ้าถ้ำ", Job.Talks, 180) { ShowsJob = false },
        new(Steward, "ผู้ดูแลปราสาท", Job.KeepsCastle, 180),
        new(CastleSeal, "ตราปราสาท", Job.IsSeal, 235) { ShowsJob = false },
        new(FortSeal, "ตราป้อม", Job.IsSeal, 235) { ShowsJob = false },
        new(PersonKind.Chest, "หีบสมบัติ", Job.HoldsTreasure, 90) { ShowsJob = false },
    ];

    /// <summary>
    /// Person, Talk and Shops share these keys. Scripts numbers spoken pages as 100 * person +
    /// page, so page 3 of the guide is 25003. The two chests have talks but no place in the list
    /// all.
    /// </summary>
    public const int Guide = 250, Potions = 74, Arms = 71, Clothes = 73, BookSeller = 72, Keeper = 79,
        GuildClerk = 76, Trainer = 78, Bailiff = 77,
        StageMaster = 608, LostChild = 251, TownMemory = 2017, CaveGate = 1253, ValleyWatch = 215, TigerChest = 271,
        Fisherman = 221, FishKingChest = 231;

    public const int Matchmaker = 260, CastleSteward = 262;

    /// <summary>Has no fixed place: the server brings the merchant.</summary>
    public const int Merchant = 300;

    /// <summary>
    /// The village has no person here who remembers places, so it doesn't fit into SmallTowns,
    /// which needs a Memory number; its two people are placed one by one.
    /// </summary>
    public const int VillageClerk = 176, VillageKeeper = 179;

    /// <summary>Each has a guild clerk, a keeper, and a person who remembers the place.</summary>
    public static readonly (int Map, int Clerk, int Keeper, int Memory)[] SmallTowns =
        [(Places.WillowTown, 180, 181, 2012), (Places.BambooTown, 182, 183, 2006), (Places.PineTown, 184, 185, 2007)];

    /// <summary>
    /// Static fields get their values in textual order, so SmallTowns has to stay above this list;
    /// below it, it would still be null here and the class would fail to load. The last entries
    /// make a keeper for each portal, except where the key is CaveGate, ValleyWatch or Fisherman:
    /// these three stand higher up with kinds of their own, and without the filter such a number
    /// could occur twice. The guide's talk tells where the healer, the smith and the storehouse
    /// lie, so moving them calls for new words in Talks.
    /// </summary>
    private static readonly Person[] all =
    [
        // The upper town, around the place where heroes arrive.
        Town(Guide, Elder, "ผู้เฒ่าจันทร์เพ็ญ", -250, 900, 180),
        Town(TownMemory, RemembersPlaces, "นางจารึกเมืองนันจู", 500, 900, 180),
        Town(Potions, Healer, "หมอยาเหมยหลิน", 1_300, 200, 270),
        Town(Clothes, Weaver, "ช่างผ้าไป๋ซู", 2_900, 500, 200),
        Town(Arms, Smith, "ช่างตีเหล็กหลี่กัง", 5_200, 1_500, 220),
        Town(Bailiff, Official, "มือปราบเถี่ยซิน", -1_700, 200, 90),
        Town(GuildClerk, Clerk, "เสมียนกิลด์หยางผิง", -2_900, 2_600, 140),
        Town(Trainer, Teacher, "ครูฝึกหมัดซุนหู่", 1_700, 3_900, 200),
        Town(Keeper, Storekeeper, "ผู้ดูแลโกดังฟู่หยวน", -4_600, 4_500, 140),
        Town(StageMaster, Elder, "ปรมาจารย์เสวียนอวิ๋น", -500, 6_500, 180),
        Town(Matchmaker, Elder, "ผู้เฒ่าด้ายแดง", 1_500, 1_200, 220),
        Town(CastleSteward, Steward, "พ่อบ้านกู้เฉิง", -2_400, 3_300, 160),
        Town(301, Guard, "ทหารยาม", -900, -1_300, 0),
        Town(302, Guard, "ทหารยาม", 900, -1_300, 0),
        Town(303, Townswoman, "หญิงขายดอกไม้", 1_190, 490, 265),
        Town(304, Townsman, "คนหาบน้ำ", -980, 200, 95),

        // The lower town, with the market.
        new(BookSeller, Scholar, "คนขายตำราเหวินซู", Places.Town, new(9_331, 13_032), 180),
        new(LostChild, Child, "หนูน้อยเสี่ยวอวี่", Places.Town, Places.MarketSquare + new Vector2(-1_500, 1_300), 120),
        new(305, Townsman, "คนขายถังหูลู่", Places.Town, Places.MarketSquare + new Vector2(1_900, -700), 300),
        new(306, Townswoman, "แม่ค้าผ้าไหม", Places.Town, Places.MarketSquare + new Vector2(-2_100, -600), 60),
        new(307, Guard, "ทหารยาม", Places.Town, Places.TownGate + new Vector2(-800, 900), 180),

        new(VillageClerk, Clerk, "เสมียนกิลด์", Places.Village, Places.VillageSquare + new Vector2(-900, -1_500), 110),
        new(VillageKeeper, Storekeeper, "ผู้ดูแลโกดัง", Places.Village, Places.VillageSquare + new Vector2(900, -1_500), 250),

        .. SmallTowns.SelectMany(town => (Person[])
        [
            new(town.Clerk, Clerk, "เสมียนกิลด์", town.Map, Places.GroundMiddle + new Vector2(-700, 100), 120),
            new(town.Keeper, Storekeeper, "ผู้ดูแลโกดัง", town.Map, Places.GroundMiddle + new Vector2(700, 100), 240),
            new(town.Memory, RemembersPlaces, "นางจารึก", town.Map, Places.GroundMiddle + new Vector2(-300, 600), 160),
        ]),

        new(263, CastleSeal, "ตราปราสาท", Places.Castle, Places.GroundMiddle + new Vector2(0, 1_700), 180),

        new(CaveGate, DungeonKeeper, "ผู้เฝ้าถ้ำวารีหยก", Places.Field, Places.CaveMouth, 200),
        new(ValleyWatch, Elder, "พรานเฒ่าเฝ้าหุบเขา", Places.TigerValley, Places.HuntersCamp, 180),
        new(Fisherman, Elder, "ตาเฒ่าหาปลา", Places.LakeShore, Places.FishersShore, 170),

        // Portal keepers stand in their portals.
        .. from portal in Maps.Portals where portal.Key is not (CaveGate or ValleyWatch or Fisherman) select new Person(portal.Key,
            PortalKeeper, portal.Keeper, portal.From, portal.At, 0),
    ];

    /// <summary>
    /// The cells put Scale before Tall, the other way round from the record's parameters. The child
    /// gives 44, the name, 0, 20, 0.75, 120, 0.
    /// </summary>
    public static IEnumerable<Row> Kinds() => kinds.OrderBy(kind => kind.Number).Select(kind =>
        Row.Of(kind.Number, kind.Name, 0, (int)kind.Job, kind.Scale, kind.Tall, kind.ShowsJob ? 1 : 0));

    // There, 0 is south.
    public static IEnumerable<Row> Standing() =>
        all.Select(p => Row.Of(p.Map, p.Kind, p.Name, p.Unique, p.At.X, p.At.Y, (540 - p.Facing) % 360));

    /// <summary>
    /// East and north are offsets from the upper square, negative for west and south: the guide, at
    /// -250 and 900, stands 250 west and 900 north of it.
    /// </summary>
    private static Person Town(int unique, int kind, string name, float east, float north, float facing) =>
        new(unique, kind, name, Places.Town, Places.UpperSquare + new Vector2(east, north), facing);
}
