/*
 * Tracks the wear of titan equipment and asks the server to repair it or to refuel the titan. The
 * records are keyed by the item's database index; Load fills them from the hero's data and Receive
 * changes them later. Damaged joins them with the items in the bag and on the titan, and both
 * repair requests start from that list. A request changes nothing here: the records, the fuel and
 * the chat lines follow when the server's answer comes in through Receive.
 */
using static VQ.Net.TitanWorkshop;

namespace VQ.Net;

/// <summary>How worn the titan's equipment is, its repair, and the refuelling that shares the repair's messages.</summary>
internal sealed class TitanRepairs(TitanWorkshop workshop, GameClient game)
{
    private const int Repaired = 1540, NotRepaired = 1541, AllRepaired = 1542, TooPoor = 1579, NothingDamaged = 1582; // messages
    private const int MostParts = RepairList.MostParts;

    /// <summary>
    /// The numbers come off the wire, so the order of the names is part of the protocol: 0 is Money
    /// and 3 is TankFull.
    /// </summary>
    private enum Refusal : uint { Money, Failed, NoDamage, TankFull }

    private readonly Dictionary<uint, TITAN_ENDURANCE_ITEMINFO> parts = [];

    public TITAN_ENDURANCE_ITEMINFO? Endurance(uint itemDb) => parts.GetValueOrDefault(itemDb);

    public void Add(TITAN_ENDURANCE_ITEMINFO? part)
    {
        // A null part or one with index 0 is dropped, so 0 is never a key.
        if (part is { ItemDBIdx: not 0 }) parts.TryAddBounded(part.ItemDBIdx, part);
    }

    public void Load(SEND_HERO_TOTALINFO hero)
    {
        parts.Clear();
        foreach (var part in hero.TitanEndurances()) Add(part);
    }

    /// <summary>
    /// Sorting by position gives a repeatable order, which RepairAll needs for its comparison in
    /// sequence.
    /// </summary>
    public List<ITEMBASE> Damaged() => [.. game.Items.All.Where(IsDamaged).OrderBy(item => item.Position)];

    /// <summary>
    /// The item is looked up anew among the damaged ones, so an id that has been repaired or moved
    /// elsewhere sends nothing. The request names the part by kind and slot, not by its database
    /// index.
    /// </summary>
    public bool Repair(uint id) =>
        Damaged().Find(part => part.dwDBIdx == id) is { } damaged && CheckMoney(RepairCost)
        && workshop.Request(P.MP_ITEM_TITAN_EQUIP_REPAIR_SYN, About(damaged.wIconIdx, damaged.Position));

    /// <param name="quoted">The parts whose price the player has agreed to.</param>
    public bool RepairAll(List<ITEMBASE> quoted)
    {
        // The list is built again and must hold the same ids in the same order as the quoted one.
        // If 7 and 9 were quoted and 12 is now worn too, the result is false and three parts are
        // not charged for an agreed two. More than 40 parts are refused as a whole; 40 cost
        // 40,000,000.
        var damaged = Damaged();
        return damaged.Count is > 0 and <= MostParts
            && damaged.Select(part => part.dwDBIdx).SequenceEqual(quoted.Select(part => part.dwDBIdx))
            && CheckMoney(damaged.Count * RepairCost)
            && workshop.Request(P.MP_ITEM_TITAN_EQUIP_REPAIR_TOTAL_SYN, new RepairList { Parts = PartAt.Of(damaged) });
    }

    /// <summary>
    /// Shares its protocol number with RepairAll, but sends a MSG_WORD with no value set instead of
    /// a RepairList.
    /// </summary>
    public bool Refuel() => CheckMoney(FuelCost) && workshop.Request(P.MP_ITEM_TITAN_EQUIP_REPAIR_TOTAL_SYN, new MSG_WORD());

    public bool Receive(Packet p)
    {
        var body = p.AfterObject();
        switch (p.Protocol)
        {
            case P.MP_TITAN_ADDNEW_EQUIP_FROMITEM: OnAdded(body); break;
            case P.MP_TITAN_ENDURANCE_UPDATE: OnWorn(body); break;
            case P.MP_ITEM_TITAN_EQUIP_REPAIR_ACK: OnRepaired(body); break;
            case P.MP_ITEM_TITAN_EQUIP_REPAIR_TOTAL_ACK: OnAllRepaired(body); break;
            case P.MP_ITEM_TITAN_EQUIP_REPAIR_NACK: OnRefused(body); break;
            // False lets the workshop offer the packet to its next reader. A known protocol
            // answers true even when its body proves too short.
            default: return false;
        }
        return true;
    }

    /// <summary>
    /// An item without a record counts as whole, and so does one whose record names another kind.
    /// Endurance 9,999,999 is damaged, 10,000,000 is not.
    /// </summary>
    private bool IsDamaged(ITEMBASE item) =>
        ItemTable.Of(item.Position) is ItemTable.Inventory or ItemTable.Titan
        && Endurance(item.dwDBIdx) is { Endurance: < FullEndurance } part && part.ItemIdx == item.wIconIdx;

    private bool CheckMoney(long price)
    {
        if (game.World is not { } world) return false;
        if (world.Money < price) workshop.Chat(TooPoor);
        return world.Money >= price;
    }

    private void OnAdded(ByteReader body)
    {
        var part = body.Record<TITAN_ENDURANCE_ITEMINFO>();
        if (body.Overrun) return;
        Add(part);
        workshop.Push(EventKind.Endurance);
    }

    private void OnWorn(ByteReader body)
    {
        var part = Endurance(body.U32());
        var left = body.I64();
        // Both values are read before this check, so a short packet changes nothing. The record is
        // then altered in place, and whoever already holds it sees the new value.
        if (body.Overrun || part == null) return;
        part.Endurance = (uint)left;
        workshop.Push(EventKind.Endurance);
    }

    private void OnRepaired(ByteReader body)
    {
        var part = body.Record<TITAN_ENDURANCE_ITEMINFO>();
        if (body.Overrun || !parts.ContainsKey(part.ItemDBIdx)) return;
        Add(part);
        workshop.Push(EventKind.Endurance);
        workshop.Chat(Repaired);
    }

    // An empty list answers the refuelling.
    private void OnAllRepaired(ByteReader body)
    {
        // A count above 40 is cut to 40 before the array is made. The records are read in full
        // before the overrun check, so a truncated list is dropped whole.
        var repaired = new TITAN_ENDURANCE_ITEMINFO[Math.Min((int)body.U16(), MostParts)];
        for (var i = 0; i < repaired.Length; i++) repaired[i] = body.Record<TITAN_ENDURANCE_ITEMINFO>();
        if (body.Overrun) return;
        foreach (var part in repaired)
            if (parts.ContainsKey(part.ItemDBIdx)) Add(part);
        if (repaired.Length > 0) workshop.Chat(AllRepaired);
        else FillTank();
        workshop.Push(EventKind.Endurance);
    }

    private void FillTank()
    {
        var tables = game.Lookups.Items;
        // The empty answer carries no amounts, so fuel and spell are taken from the table for the
        // titan's grade. Without a registered titan, or with a fuel value of 0 or less, both stay
        // as they are.
        if (workshop.Registered is { } titan && tables.TitanGradeValue(titan, TitanColumn.Fuel) is > 0 and var fuel)
        {
            titan.Fuel = (uint)fuel;
            titan.Spell = (uint)tables.TitanGradeValue(titan, TitanColumn.Spell);
        }
        workshop.Text(FuelDone);
    }

    private void OnRefused(ByteReader body)
    {
        var refusal = (Refusal)body.U32();
        if (body.Overrun) return;
        // A number outside the enum matches no case and passes in silence.
        switch (refusal)
        {
            case Refusal.Money: workshop.Chat(TooPoor); break;
            case Refusal.Failed: workshop.Chat(NotRepaired); break;
            case Refusal.NoDamage: workshop.Chat(NothingDamaged); break;
            case Refusal.TankFull: workshop.Text(FuelFull); break;
        }
    }
}
