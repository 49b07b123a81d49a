/*
 * Turns a drag between two cells into one request to Items, once nothing refuses it. Move chooses
 * between splitting, merging and a plain move or swap, while Split and Discard can also be called
 * on their own. These two ask the player first, so their callbacks check with StillAt that the
 * item is still in its cell before they send anything.
 */
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>What a drag in the item window asks for: a move, a merge, a split, or throwing the item away.</summary>
public sealed class BagMoves(GameSystems hub) : ItemServicePart(hub)
{
    public void Move(int from, int to, bool split)
    {
        // Bag.Deal.Move is tried before the mall and Blocked checks; when it returns true, the
        // drag ends here.
        if (from == to || Bag.Guards.RefuseIfPledged(At(from)) || Bag.Guards.RefuseIfPledged(At(to)) || Bag.Deal.Move(from, to)) return;
        if (!MallBagAllows(ItemTable.Of(from), ItemTable.Of(to)))
        {
            Notice(Txt.MallBagNoMove);
            return;
        }
        if (Blocked() || At(from) is not { } moved) return;

        var other = At(to);
        var stacks = ItemRules.IsStackable(moved.InfoIdx);
        // The split flag counts only for a stackable item dropped on an empty cell. Equal kinds
        // merge only if neither cell is a worn one; otherwise the drag is checked as a swap.
        if (stacks && other == null && split) Split(from, to);
        else if (stacks && other?.InfoIdx == moved.InfoIdx && !ItemTable.IsWear(from) && !ItemTable.IsWear(to)) Merge(moved, other);
        else if (MoveRefusal(moved, other, from, to) is { } refusal) Notice(refusal);
        else CountMove(Items.Move(from, to));
    }

    public bool CanSplit(int pos) =>
        At(pos) is { } item && ItemRules.Pieces(item) > 1
        && ItemTable.Of(pos) is ItemTable.Inventory or ItemTable.ShopInven;

    /// <param name="to">Below 0 for any free cell.</param>
    public void Split(int from, int to)
    {
        if (Blocked() || !CanSplit(from) || At(from) is not { } stack || Bag.Guards.RefuseIfPledged(stack)) return;
        // The free cell is sought in the bag that holds the stack, because a split can't cross
        // from one table to another.
        if (to < 0) to = FreeCell(mall: ItemTable.Of(from) == ItemTable.ShopInven);
        if (to < 0)
        {
            Notice(Txt.BagFull);
            return;
        }
        if (At(to) != null || ItemTable.Of(to) != ItemTable.Of(from)) return;
        if (stack.ItemStatic is ITEMBASE.StaticBound or ITEMBASE.StaticWhole)
        {
            Notice(ItemTexts.StacksDiffer, Txt.MergeRefused);
            return;
        }
        // When this returns true, the count is not asked for below.
        if (LegacyItem.OpenDivide(from, to)) return;
        // One piece has to stay behind: a stack of 10 offers 1 to 9. The piece count may exceed an
        // int, hence the cap.
        var most = (int)Math.Min(ItemRules.Pieces(stack) - 1, int.MaxValue);
        Ui.AskCount(GameText.Label(ItemTexts.SplitCount, Txt.SplitTitle), most, 1, Divide, null);

        void Divide(int count) => CountMove(StillAt(stack, from) && Items.Divide(from, to, count));
    }

    public bool CanDiscard(int pos) =>
        At(pos) != null && !ItemTable.IsWear(pos) && ItemTable.Of(pos) is not (ItemTable.Pyoguk or ItemTable.ShopInven);

    public void Discard(int pos)
    {
        // Worn items get past this line on purpose, so that the player is told why they stay.
        if (ShopPos.Is(pos) || ItemTable.Of(pos) == ItemTable.Pyoguk || Blocked() || At(pos) is not { } item) return;
        if (ItemTable.IsWear(pos)) Notice(Txt.DiscardWorn);
        else if (Bag.Guards.CheckDiscard(item)) AskToDiscard(item, pos);
    }

    private void Merge(ITEMBASE source, ITEMBASE target)
    {
        if (source.ItemStatic != target.ItemStatic) Notice(ItemTexts.StacksDiffer, Txt.MergeRefused);
        else CountMove(Items.Combine(source.Position, target.Position));
    }

    // Mall goods stay in their bag, unless they are worn.
    private static bool MallBagAllows(int from, int to) =>
        (from == ItemTable.ShopInven) == (to == ItemTable.ShopInven) || from == ItemTable.Weared || to == ItemTable.Weared;

    /// <summary>
    /// Returns null when the move may go ahead. A drop on an occupied cell is a swap, so both items
    /// must suit their new places.
    /// </summary>
    private string? MoveRefusal(ITEMBASE moved, ITEMBASE? other, int from, int to)
    {
        if (ItemTable.Of(from) == ItemTable.ShopInven && ItemTable.Of(to) == ItemTable.ShopInven) return null;
        var info = ItemDb.Get(moved.InfoIdx);
        var otherInfo = other == null ? null : ItemDb.Get(other.InfoIdx);

        // What may lie in the mall bag is for the server to say.
        if (ItemTable.Of(to) != ItemTable.ShopInven && !ItemRules.MayLiveAt(info, to)) return WrongPlace(to);
        // The other item would land in the cell that the drag came from.
        if (other != null && ItemTable.Of(from) != ItemTable.ShopInven && !ItemRules.MayLiveAt(otherInfo, from)) return WrongPlace(from);
        if (ItemTable.IsWear(to) && WearRefusal.Of(moved, info, Facts) is { } refusal) return refusal;
        // Dragging a worn item onto a bag item would put that one on, so the hero must be able to
        // wear it.
        return other != null && ItemTable.IsWear(from) ? WearRefusal.Of(other, otherInfo, Facts) : null;
    }

    private static string WrongPlace(int pos) => ItemTable.IsWear(pos) ? Txt.WrongSlot : Txt.MoveRefused;

    private void AskToDiscard(ITEMBASE item, int pos)
    {
        var question = GameText.Fmt(ItemTexts.AskDiscard, Txt.DiscardAsk, NameOf(item.InfoIdx));
        Hub.Question.Ask($"[{NameWithCount(item)}]\n{question}", () => CountMove(StillAt(item, pos) && Items.Discard(pos)));
    }
}
