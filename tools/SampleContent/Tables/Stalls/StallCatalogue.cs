/*
 * Sorts the items into the groups of the stalls' windows and writes three tables from them: the
 * names of the wanted types, the items of each type, and the items of each detail of the search. A
 * group is a name with a test, and ItemsOf runs that test over ItemLists.All. The tables hold
 * places in the arrays and not names, so moving an entry renumbers what the client sees.
 */
using VQ.Data;

namespace VQ.SampleContent;

/// <summary>The groups under which players find an item to want or to search for. The client has these tables packaged.</summary>
internal sealed class StallCatalogue : IMaker
{
    /// <summary>
    /// The place in this list gives the weapon type, counted from 1, so the names must keep the
    /// order of the types. The group fields stand above Wanted and Searched because static fields
    /// are set in the order of the text, and those two would otherwise pick up nulls.
    /// </summary>
    private static readonly Group[] weapons =
    [
        .. ((string[])["กระบี่", "สนับมือ", "ดาบ", "ทวน", "ธนู", "อาวุธลับ"])
            .Select((name, i) => new Group(name, item => item.Kind == ItemKind.Weapon && item.WeaponType == i + 1)),
    ];

    private static readonly Group[] clothes = [Of("ชุด", ItemKind.Dress), Of("หมวก", ItemKind.Hat), Of("รองเท้า", ItemKind.Shoes)];

    private static readonly Group[] accessories =
    [
        Of("แหวน", ItemKind.Ring), Of("สร้อยและต่างหู", ItemKind.Necklace, ItemKind.Earring),
        Of("กำไลและปลอกแขน", ItemKind.Bracelet, ItemKind.Armlet), Of("ผ้าคลุมและเข็มขัด", ItemKind.Cape, ItemKind.Belt),
    ];

    private static readonly Group[] potions = [Of("ยา", ItemKind.YoungYak), Of("อาหารสัตว์เลี้ยง", ItemKind.PetPotion)];
    /// <summary>
    /// These go by a bit and not by an exact kind, so an item with both bits would be listed in
    /// both groups.
    /// </summary>
    private static readonly Group[] materials = [Any("วัตถุดิบ", ItemKind.Extra), Any("หินอัปเกรด", ItemKind.ExtraUpgrade)];
    /// <summary>
    /// A type of its own among the wanted items, but only one detail of "ETC" in the search.
    /// </summary>
    private static readonly Group[] books = [Any("ตำรา", ItemKind.Mugong)];

    /// <summary>The first two have classes, and the first three are bought one at a time.</summary>
    public static readonly (string Name, Group[] Groups)[] Wanted =
    [
        ("อาวุธ", weapons), ("เครื่องแต่งกาย", clothes), ("เครื่องประดับ", accessories), ("ยา", potions), ("วัตถุดิบ", materials), ("ตำรา", books),
    ];

    /// <summary>In the order that the search window counts on.</summary>
    public static readonly (string Id, string Name, Group[] Details)[] Searched =
    [
        ("WEAPON", "อาวุธ", weapons),
        ("CLOTHES", "เครื่องแต่งกาย", clothes),
        ("ACCESSORY", "เครื่องประดับ", accessories),
        ("POTION", "ยา", potions),
        ("MATERIAL", "วัตถุดิบ", materials),
        ("ETC", "อื่นๆ", [.. books, Of("กล่อง", ItemKind.Change), Of("ไอเทมเก่าแก่", ItemKind.Unique)]),
        ("ITEMMALL", "ไอเทมมอลล์", [Any("ทุกชนิด", ItemKind.Shop)]),
        ("TITAN", "ไททัน", [Any("อุปกรณ์ไททัน", ItemKind.TitanEquip), Of("ใบเรียกไททัน", ItemKind.TitanPaper), Of("ชิ้นส่วนไททัน", 66, 67)]),
    ];

    public IEnumerable<Job> Jobs(SampleFiles files) => [new("the stalls' tables", () => Write(files))];

    private static void Write(SampleFiles files)
    {
        Add("BRTList", Wanted.Select(type => Row.Of(type.Name)));
        // The groups are run together here, so a row has only the type, counted from 1, and always
        // 0 in the second cell. Medicine stands under type 4.
        Add("BRList",
            from type in Wanted.Index()
            from item in type.Item.Groups.SelectMany(ItemsOf)
            select Row.Of(type.Index + 1, 0, item.Id));
        // Here the detail is kept and also counts from 1: shoes are type 2, detail 3.
        Add("SFList",
            from type in Searched.Index()
            from detail in type.Item.Details.Index()
            from item in ItemsOf(detail.Item)
            select Row.Of(type.Index + 1, detail.Index + 1, item.Id));

        void Add(string name, IEnumerable<Row> rows) => files.AddResource($"StallTables/{name}.json", TableFile.Write(rows));
    }

    // An item's classes are reached through the item itself.
    private static IEnumerable<Item> ItemsOf(Group group) =>
        ItemLists.All.Where(item => group.Has(item) && !item.Name.Contains('+')).OrderBy(item => item.Id);

    /// <summary>
    /// Matches only a kind that is exactly one of those given; with several, the group joins them,
    /// as for capes and belts.
    /// </summary>
    private static Group Of(string name, params int[] kinds) => new(name, item => kinds.Contains(item.Kind));

    /// <summary>
    /// Matches every kind that has the bit set, whatever its other bits, and so takes in a whole
    /// family of kinds.
    /// </summary>
    private static Group Any(string name, int kindBit) => new(name, item => (item.Kind & kindBit) != 0);

    internal sealed record Group(string Name, Func<Item, bool> Has);
}
