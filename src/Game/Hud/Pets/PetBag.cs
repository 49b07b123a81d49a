/*
 * Keeps what the player sees of the pet's bag (open or not, page, selected cell) and turns choices
 * into item moves. The bag is a range of positions in the same item store as the hero's own bag,
 * beginning at PetInvenStart, so moving in or out is a Move or Combine between two positions. Take
 * and ChooseDeposit both end in Deposit, which tests the item again before it sends anything.
 * Results go to the owner's Report, and PetBagSheet draws from this state.
 */
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The pet's bag as the player sees it: its page, the selected cell, and the moves in and out.</summary>
internal sealed class PetBag(HudUxel hud, PetsPage owner) : IBagTaker
{
    public const int PageCells = 20, MostPages = 3, Nothing = -1;

    private const int FirstPagesColumn = 23, LargestToMerge = 999;
    private const int BagFull = 1435; // message

    public bool Open { get; set; }
    public int Page { get; set; }
    public int Selected { get; set; } = Nothing;

    public int PageStart => ItemTable.PetInvenStart + PageCells * Page;

    private static GameSystems? Hub => GameSystems.I;

    /// <summary>
    /// Finds the row of the pet's kind and reads one of three neighbouring columns by grade: grade
    /// 1 reads column 23, grade 3 column 25, and grades outside that range use the nearest. 0 means
    /// that the pet has no bag, which is also the answer when no row matches.
    /// </summary>
    public static int Pages(PET_TOTALINFO pet)
    {
        foreach (var row in Db.Rows("PetList"))
            if (row.Int(0) == pet.PetKind) return Math.Clamp(row.Int(FirstPagesColumn + Math.Clamp(pet.PetGrade - 1, 0, 2)), 0, MostPages);
        return 0;
    }

    /// <summary>
    /// Selected stays as it was; PetBagSheet.Draw drops it once that position is empty or past the
    /// last page.
    /// </summary>
    public void Reset()
    {
        Open = false;
        Page = 0;
    }

    public bool HoldsItem => false;

    public bool Takes(int pos) =>
        owner.BagOpen && ItemTable.Of(pos) == ItemTable.Inventory
        && HudPanel.Game is { Pets.BagLoaded: true } game && game.Items.At(pos) != null;

    public void Take(int pos)
    {
        if (HudPanel.Game is { } game && game.Items.At(pos) is { } item) Deposit(game, item);
    }

    public void ChooseDeposit(GameClient game)
    {
        List<ITEMBASE> items = [.. game.Items.All.Where(item => CanTake(game, item)).OrderBy(item => item.Position)];
        if (items.Count == 0) hud.AddSystemMessage("ไม่มีไอเทมในกระเป๋าที่ใส่ได้");
        else Hub?.ItemUi.ChooseItemOption("ใส่กระเป๋าสัตว์เลี้ยง", items.ConvertAll(Title), chosen =>
        {
            // The answer comes later than the list was made, so the position must still hold the
            // very item that was offered.
            if (game.Items.At(items[chosen].Position) is { } item && item.Id == items[chosen].Id) Deposit(game, item);
        });
    }

    public void Withdraw(GameClient game, int position)
    {
        if (game.Items.At(position) == null) return;
        Selected = Nothing;
        var free = game.Items.FreeInBag;
        if (free >= 0) owner.Report(game.Items.Move(position, free));
        else hud.AddSystemMessage(ItemDb.Msg(BagFull));
        hud.Systems.Invalidate();
    }

    private static string Title(ITEMBASE item)
    {
        var pieces = ItemRules.Pieces(item);
        return ItemDb.Name(item.InfoIdx) + (pieces > 1 ? $" x {pieces}" : "");
    }

    /// <summary>
    /// A sealed item passes only if it is equipment. The summon item of a pet that is out stays
    /// with the hero.
    /// </summary>
    private static bool CanTake(GameClient game, ITEMBASE item) =>
        ItemTable.Of(item.Position) == ItemTable.Inventory && ItemDb.Get(item.InfoIdx) is { } info && (!item.IsSealed || info.IsEquip)
        && !game.Pets.IsSummoned(item.Id) && Hub?.LinkLocked(item) != true;

    private void Deposit(GameClient game, ITEMBASE item)
    {
        var items = game.Items;
        if (!CanTake(game, item) || items.Busy) return;
        var end = PageStart + PageCells;
        // Merging looks through the pages from the first up to the one in view: with Page 1 that
        // is 40 cells. The search for a free cell below covers the page in view alone.
        if (ItemRules.IsStackable(item.InfoIdx) && ItemRules.Pieces(item) <= LargestToMerge)
            for (var position = ItemTable.PetInvenStart; position < end; position++)
            {
                if (items.At(position) is not { } stack || stack.InfoIdx != item.InfoIdx) continue;
                if (ItemRules.Pieces(stack) > LargestToMerge) continue;
                owner.Report(items.Combine(item.Position, position));
                return;
            }
        var free = items.FirstFree(PageStart, end);
        if (free >= 0) owner.Report(items.Move(item.Position, free));
    }
}
