/*
 * Turns the server's items into the records that clients read. ToWire makes the base record of one
 * item, which holds keys to the option, rare and stone records instead of their contents. Those
 * travel beside it in a CAddableInfoList, filled by AddRecords and AddTitanRecords. AddRecords
 * picks items by the same null tests by which ToWire sets the keys, so the two must change
 * together. Describe does both for a whole character.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Describes items in the records that clients read. An item's id is also the key of its option, rare and stone records.</summary>
public static class ItemWire
{
    /// <summary>
    /// Both are or-ed into ItemParam with the titan flag, so a sealed present carries 0x101.
    /// </summary>
    private const uint SealedBit = 1, PresentBit = 0x100;
    private const ushort LockedByStone = 3;
    /// <summary>
    /// Sent when Quality is null.
    /// </summary>
    private const int NoQuality = -1;

    /// <summary>
    /// Durability has two meanings: the key of the option record if the item has an option, else
    /// the number of pieces. Item 500 with an option and no OptionId sends 500; a stack of 20
    /// without an option sends 20. OptionRecord works out its key by the same expression, and the
    /// two must agree. In RareIdx and StoneIdx, 0 means that there is no such record, and missing
    /// entries are sent as 0.
    /// </summary>
    public static ITEMBASE ToWire(this Item item) => new()
    {
        Id = item.Id,
        InfoIdx = item.Kind,
        Position = item.Position,
        Durability = item.Option != null ? item.OptionId ?? item.Id : item.Count,
        RareIdx = item.Rare != null ? item.Id : 0,
        StoneIdx = item.Sockets != null ? item.Id : 0,
        QuickPosition = item.Quick,
        ItemParam = (item.Sealed ? SealedBit : 0) | (item.Present ? PresentBit : 0)
            | (item.Titan is { Owner: not 0 } ? TitanWorkshop.ItemParamTitanRegist : 0),
        ItemStatic = item.Locked ? LockedByStone : (ushort)0,
        PowerUp = item.Maker ?? "",
        Green = item.Smith ?? "",
        Grade30 = item.Grade,
        ItemQuality = item.Quality ?? NoQuality,
        ItemEntry1 = item.Entries?.ElementAtOrDefault(0) ?? 0,
        ItemEntry2 = item.Entries?.ElementAtOrDefault(1) ?? 0,
        ItemEntry3 = item.Entries?.ElementAtOrDefault(2) ?? 0,
    };

    /// <summary>The list by which clients learn of items that they have got.</summary>
    public static ITEMOBTAINARRAY Obtained(Hero hero, IEnumerable<Item> items, long pieces = 0) =>
        new() { dwObjectID = hero.Id, wObtainCount = (ushort)pieces, ItemInfo = [.. items.Select(ToWire)] };

    /// <summary>The record by which clients empty a slot.</summary>
    public static MSG_ITEM_DISCARD_SYN Removed(Hero hero, Item item) =>
        new() { dwObjectID = hero.Id, TargetPos = item.Position, wItemIdx = item.Kind, ItemNum = item.Count, dwItemDBIdx = item.Id };

    /// <summary>
    /// The rare record goes along in the same message, under the key that the base record holds in
    /// RareIdx.
    /// </summary>
    public static MSG_ITEM_RAREITEM_GET RareFind(Hero hero, Item item) =>
        new() { dwObjectID = hero.Id, wTargetItemIdx = item.Kind, RareItemBase = item.ToWire(), RareInfo = item.RareRecord() };

    /// <summary>The item's option; an empty record if it has none. The same applies to the two methods below.</summary>
    public static ITEM_OPTION_INFO OptionRecord(this Item item) => item.Option is not { } bonus ? new() : new()
    {
        dwOptionIdx = item.OptionId ?? item.Id,
        dwItemDBIdx = item.Id,
        GenGol = bonus.GenGol,
        MinChub = bonus.MinChub,
        CheRyuk = bonus.CheRyuk,
        SimMek = bonus.SimMek,
        Life = bonus.Life,
        NaeRyuk = bonus.Mana,
        PhyAttack = bonus.Attack,
        PhyDefense = bonus.Defence,
    };

    /// <summary>
    /// The key is the item's own id, as in ToWire; unlike an option, it has no OptionId that could
    /// replace it.
    /// </summary>
    public static ITEM_RARE_OPTION_INFO RareRecord(this Item item) => item.Rare is not { } bonus ? new() : new()
    {
        dwRareOptionIdx = item.Id,
        dwItemDBIdx = item.Id,
        GenGol = bonus.GenGol,
        MinChub = bonus.MinChub,
        CheRyuk = bonus.CheRyuk,
        SimMek = bonus.SimMek,
        Life = bonus.Life,
        NaeRyuk = bonus.Mana,
        PhyAttack = bonus.Attack,
        PhyDefense = bonus.Defence,
    };

    /// <summary>
    /// The record has room for five stones: a shorter list is filled up with 0, and a sixth stone
    /// would not be sent.
    /// </summary>
    public static ITEM_STONE_OPTION_INFO StoneRecord(this Item item) => item.Sockets is not { } gems ? new() : new()
    {
        dwStoneOptionIdx = item.Id,
        dwItemDBIdx = item.Id,
        dwItemStone0 = gems.ElementAtOrDefault(0),
        dwItemStone1 = gems.ElementAtOrDefault(1),
        dwItemStone2 = gems.ElementAtOrDefault(2),
        dwItemStone3 = gems.ElementAtOrDefault(3),
        dwItemStone4 = gems.ElementAtOrDefault(4),
    };

    /// <summary>
    /// A null endurance goes out as 0. AddTitanRecords leaves such items out beforehand.
    /// </summary>
    public static TITAN_ENDURANCE_ITEMINFO EnduranceRecord(this Item item) =>
        new() { ItemDBIdx = item.Id, ItemIdx = item.Kind, Endurance = item.Endurance ?? 0 };

    /// <summary>Adds the records that these items point to.</summary>
    /// <returns>How many there are of each kind.</returns>
    public static (ushort Options, ushort Rares, ushort Stones) AddRecords(this CAddableInfoList list, IEnumerable<Item> items)
    {
        // The number of pets is not returned, so a caller that needs it counts them itself, as
        // Describe does. The tuple below is evaluated from left to right, which puts options,
        // rares and stones into the list in that order, after the pets.
        Add(list, AddableInfoKind.PetTotalInfo, items.Where(item => item.Pet != null).Select(item => item.Pet!.ToWire(item.Id)));
        return (
            Add(list, AddableInfoKind.ItemOption, items.Where(item => item.Option != null).Select(OptionRecord)),
            Add(list, AddableInfoKind.ItemRareOption, items.Where(item => item.Rare != null).Select(RareRecord)),
            Add(list, AddableInfoKind.ItemStoneOption, items.Where(item => item.Sockets != null).Select(StoneRecord)));
    }

    /// <summary>Adds the records of the titans' papers and equipment among these items.</summary>
    /// <param name="riding">Whether the owner rides a titan.</param>
    public static (ushort Titans, ushort Parts) AddTitanRecords(this CAddableInfoList list, IEnumerable<Item> items, bool riding = false)
    {
        // The query runs only when Add reads it. Each titan is keyed by the id of the item that
        // holds it, and the one riding flag goes to all of them.
        var titans = items.Where(item => item.Titan != null).Select(item => item.Titan!.ToWire(item.Id, riding));
        return (
            Add(list, AddableInfoKind.TitanTotalInfo, titans),
            Add(list, AddableInfoKind.TitanEndrncInfo, items.Where(item => item.Endurance != null).Select(EnduranceRecord)));
    }

    /// <summary>Puts what a character carries and wears into the hero's record.</summary>
    public static void Describe(Character character, SEND_HERO_TOTALINFO record)
    {
        // The cell arrays must exist in the record already; Fill only writes into them.
        var carried = record.ItemTotalInfo;
        Fill(carried.Inventory, Slots.Bag);
        Fill(carried.WearedItem, Slots.Worn);
        Fill(carried.Weared2Item, Slots.SecondWorn);
        Fill(carried.ShopInventory, Slots.MallBag);
        Fill(carried.PetWearedItem, Slots.PetWorn);
        // Uses the same test as AddRecords, so that the number matches the pet records added by
        // the next call.
        record.PetNum = (ushort)character.Items.Count(item => item.Pet != null);
        (record.OptionNum, record.RareOptionNum, record.StoneOptionNum) = record.AddableInfo.AddRecords(character.Items);

        void Fill(ITEMBASE[] cells, Slots slots)
        {
            // Cells count from the start of their own range: an item at slots.Start goes to cell
            // 0, the next position to cell 1. The array needs a cell for each position that Has
            // accepts, or the write throws. Cells without an item stay as they were.
            foreach (var item in character.Items)
                if (slots.Has(item.Position)) cells[item.Position - slots.Start] = item.ToWire();
        }
    }

    /// <summary>
    /// Writes all records of one kind back to back into a single entry of the list, and returns how
    /// many there are. The entry itself is given no count, so callers pass the returned one on.
    /// </summary>
    private static ushort Add(CAddableInfoList list, byte kind, IEnumerable<IWireStruct> records)
    {
        // Copied first, because the sequence may be a lazy query and is needed for both the
        // writing and the count.
        IWireStruct[] all = [.. records];
        var bytes = new ByteWriter();
        foreach (var record in all) record.Write(bytes);
        // A kind without records gets no entry at all, and its count is 0.
        if (all.Length > 0) list.Add(kind, bytes.ToArray());
        return (ushort)all.Length;
    }
}
