/*
 * Lists the hero's pets as text and button rows, for when PetsPage has no summoned pet to show as
 * a sheet. Draw puts the focused pet first and gives each one the rows for its state: commands and
 * bag for a summoned pet, calling, upgrading or reviving for a sealed one. The buttons send their
 * requests through the window, and most actions look at the sessions again when clicked, since the
 * rows may be older than the data.
 */
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>Every pet of the hero as rows of the systems window, each with what can be done with it.</summary>
internal sealed class PetList(SystemsWindow window, SystemRows rows, GameClient game)
{
    private const int CellsInRow = 10;
    private static readonly Color cellColor = new(0.12f, 0.16f, 0.21f);

    private readonly PetSession pets = game.Pets;
    private readonly ItemSession items = game.Items;

    /// <param name="focused">Summon item of the pet that comes first.</param>
    public void Draw(uint focused)
    {
        // Leaves out pets whose summon item was sold, given away or put into the warehouse.
        var present = pets.Owned.Values.Where(pet => pets.IsSummoned(pet.PetSummonItemDBIdx) || pets.FindItem(pet.PetSummonItemDBIdx) != null)
            .OrderByDescending(pet => pet.PetSummonItemDBIdx == focused).ToList();
        foreach (var pet in present)
        {
            GameTables.PetArt(pet.PetKind, pet.PetGrade, out var name, out _, out _);
            var most = ItemDb.PetStamina(pet.PetKind, pet.PetGrade);
            rows.SystemLine($"{GameLanguage.Name(name)}   ขั้น {pet.PetGrade}\n"
                + $"ความอิ่ม {pet.PetStamina} / {most}   ความสนิท {PetSession.FriendshipPoints(pet.PetFriendly)}");
            if (pets.IsSummoned(pet.PetSummonItemDBIdx)) DrawSummoned(pet, pet.PetSummonItemDBIdx);
            else DrawSealed(pet, pet.PetSummonItemDBIdx);
        }
        // Shown below the pets, whichever of them it concerns.
        if (pets.Notice != "") rows.SystemLine(pets.Notice);
        if (present.Count == 0) rows.SystemLine("ไม่มีสัตว์เลี้ยง");
    }

    private static string NameOf(ITEMBASE item) => ItemDb.Name(item.InfoIdx);

    /// <summary>
    /// Riding is offered just for kinds that can be mounted, and its button is enabled by
    /// CanRideNow.
    /// </summary>
    private void DrawSummoned(PET_TOTALINFO pet, uint id)
    {
        bool alive = pet.bAlive != 0, rests = pet.bRest != 0, ridden = pets.HorseMounted(id);
        if (PetSession.CanMount(pet.PetKind))
            Button(ridden ? "ลงจากสัตว์ขี่" : "ขึ้นขี่", () => pets.RequestHorse(id, !ridden), pets.CanRideNow(pet));
        // The pattern tests the number of cells and names it in one go: 2 pages give 40 cells,
        // while 0 pages draw no bag. Pages would take a grade outside 1 to 3 for the nearest one,
        // so the grade is tested first.
        if (pet.PetGrade is >= 1 and <= 3 && PetBag.Pages(pet) * PetBag.PageCells is > 0 and { } cells) DrawBag(id, cells);
        // One button serves both ways; a pet without stamina can't switch.
        Button(rests ? "หยุดพัก" : "พักผ่อน", () => pets.Command(id, rests ? P.MP_PET_REST_OFF : P.MP_PET_REST_ON), pet.PetStamina != 0);
        Button("ใช้สกิลสัตว์เลี้ยง", () => pets.Command(id, P.MP_PET_USE_SKILL_SYN), alive);
        Button("เก็บสัตว์เลี้ยง", () => pets.Command(id, P.MP_PET_SEAL_SYN));
    }

    private void DrawSealed(PET_TOTALINFO pet, uint id)
    {
        // A dead pet gets no button for calling it, but may still be revived with one of the
        // materials below.
        if (pet.bAlive != 0) Button("เรียกสัตว์เลี้ยง", () => pets.UseOwnedItem(id), pets.FindItem(id) != null);
        // Every fitting item gets a button of its own. The same items serve as upgrade or revival
        // by the pet's state, and the player confirms first. Position and id are both sent along
        // to say which item is meant.
        foreach (var material in items.All.Where(item => pets.CanImprove(pet, item)))
        {
            var title = (pet.bAlive != 0 ? "อัปเกรดด้วย " : "ชุบชีวิตด้วย ") + NameOf(material);
            rows.SystemRowButton(title, window.Confirmed($"{title}?", () => pets.Improve(id, material.Position, material.Id)));
        }
    }

    private void DrawBag(uint id, int cells)
    {
        const int first = ItemTable.PetInvenStart;
        rows.SystemLine($"ช่องสมบัติสัตว์เลี้ยง · {cells}");
        var grid = Ui.Node(rows.Content, "pet bag");
        // Ten cells to a row of 50 units: 40 cells make a height of 200.
        rows.Add(grid, cells / CellsInRow * 50, gap: 0, x: 0);
        for (var i = 0; i < cells; i++)
        {
            // Cell 13 is column 3 of row 1, so it lies at x = 3 * 54 + 8 = 170 and y = 50.
            var cell = Ui.Box(Ui.Img(grid, $"cell {i}", cellColor).Rt, i % CellsInRow * 54 + 8, i / CellsInRow * 50, 48, 46);
            // Until the bag is loaded all cells look empty, and the moves further down are left
            // out.
            if (!pets.BagLoaded || items.At(first + i) is not { } item) continue;
            Ui.Stretch(ItemPicture.Of(cell, "icon", item.InfoIdx).Rt, 2, 2, 2, 2);
        }
        // Asks for this pet's bag; the cells fill at a later drawing, once BagLoaded is set.
        Button("กระเป๋าสัตว์เลี้ยง", () => pets.OpenBag(id));
        if (!pets.BagLoaded) return;
        DrawMoves("นำออก ", first, first + cells, items.FreeInBag);
        // Both directions use the first free slot found now, so all buttons of one direction aim
        // at the same slot.
        DrawMoves("ใส่กระเป๋าสัตว์เลี้ยง ", ItemTable.InventoryStart, ItemTable.InventoryEnd, items.FirstFree(first, first + cells));
    }

    /// <param name="to">The free slot that each would go to; -1 for none.</param>
    private void DrawMoves(string verb, int from, int end, int to)
    {
        foreach (var position in Enumerable.Range(from, end - from))
            if (items.At(position) is { } item)
                Button(verb + NameOf(item), () => Move(item.Id, position), to >= 0 && !items.Busy);

        // The item must still lie where it was drawn and the target must still be empty, as an
        // earlier click may have filled it. If not, false reports that nothing was sent.
        bool Move(uint id, int position) => items.At(position)?.Id == id && items.At(to) == null && items.Move(position, to);
    }

    private void Button(string title, Func<bool> send, bool enabled = true) => rows.SystemRowButton(title, window.Request(send), enabled);
}
