/*
 * Plays the item dialogs one after another in the running game, driving them with clicks, keys and
 * typed text, and waits after each action until the bag or a notice shows the outcome. The steps
 * share one hero and one bag, so their order matters. Split obtains the potions that LockAndUnlock
 * later offers to the lock stone, and PunchAndInlay puts a gem into the sabre that Play looks for
 * after the new login. The sabre itself is not obtained here, so the hero must already own one
 * when Play begins.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The dialogs that an item of the bag or a key opens: split, lock, sockets, seal, lucky draw and chase.</summary>
[Plays("itemtools")]
internal sealed class ItemToolsScenario : DialogScenario
{
    private const int Potion = 8001, Sabre = 15000, Costume = 53369, Compass = 55353;
    private const int StackRefused = 2125, NoGemChosen = 1921, TooSoon = 909;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return Split();
        yield return LockAndUnlock();
        yield return PunchAndInlay();
        yield return Seal();
        yield return LuckyDraw();
        yield return Chase();

        Step("after a new login all is the same, and the gem is in its socket");
        // Taken before leaving, because the new login fills the bag again from what the server
        // sends.
        var before = ItemSnapshot();
        yield return LogInAgain();
        CheckSame(("before", before), ("after", ItemSnapshot()), "the items differ after a new login");
        Check(Items.SocketValues(Own(Sabre))[0] == ItemIds.FirstGem, "the gem is gone after a new login");
    }

    private IEnumerator Split()
    {
        Step("split 20 off a stack of 50; a count above the stack's moves all of it");
        yield return Obtain(Potion, 50);
        // The cell is remembered now: after the split two stacks of the same kind exist, and a
        // lookup by kind can't tell them apart.
        int from = Own(Potion).Position;
        ItemUi.ToggleInventory();
        Bag.Moves.Split(from, 18);
        // 19 is typed and the spin button adds one, so 20 move and 50 - 20 = 30 stay. This tests
        // typing and the button together.
        yield return Write("DivideBox", "19");
        yield return Click("CMI_MONEYSPINUP");
        yield return Shot("split");
        yield return Click("CMI_MONEYOK");
        yield return ItemOp(() => Pieces(from) == 30 && Pieces(18) == 20, "stacks of 30 and 20");

        Bag.Moves.Split(18, 19);
        // Cell 18 holds only 20, so asking for 2500 moves those 20 and leaves the cell empty.
        // Enter confirms here, where the first split used the button.
        yield return Write("DivideBox", "2500");
        yield return Hand.Press(Key.Return);
        yield return ItemOp(() => Items.At(18) == null && Pieces(19) == 20, "the whole stack in the other cell");
    }

    private IEnumerator LockAndUnlock()
    {
        Step("a lock stone locks the sabre, which then can't be thrown away; an unlock stone undoes it");
        yield return Obtain(ItemIds.LockStone);
        yield return Obtain(ItemIds.UnlockStone);
        yield return Activate(ItemIds.LockStone);
        // A stack is a wrong target and only brings the refusal notice. The stone is not activated
        // again before the sabre, so the refusal must leave it waiting for a target.
        yield return Activate(Potion);
        yield return WaitForNotice(StackRefused);
        yield return Activate(Sabre);
        yield return Shot("lock", after: 0.2f);
        yield return Click("IT_LOCKOKBTNEX");
        yield return ItemOp(() => Own(Sabre).IsLocked && ItemCount(ItemIds.LockStone) == 0, "a locked sabre and no stone");
        Bag.Moves.Discard(Own(Sabre).Position);
        // Read directly after the call, with no wait between: a discard that is allowed would open
        // its question at this point.
        Check(!ItemUi.ConfirmOpen, "a locked item is offered for discarding");

        yield return Activate(ItemIds.UnlockStone);
        yield return Activate(Sabre);
        yield return Click("IT_UNLOCKOKBTNEX");
        yield return ItemOp(() => !Own(Sabre).IsLocked && ItemCount(ItemIds.UnlockStone) == 0, "an unlocked sabre and no stone");
    }

    private IEnumerator PunchAndInlay()
    {
        Step("punch a socket and inlay a gem; without a gem nothing is sent");
        // The punch, the inlay tool and the gem are obtained together, but the gem stays in the
        // bag until the inlay without one has been refused.
        foreach (var index in (int[])[ItemIds.FirstPunch, ItemIds.InlayTool, ItemIds.FirstGem]) yield return Obtain(index);
        yield return Activate(ItemIds.FirstPunch);
        yield return Activate(Sabre);
        yield return Shot("punch", after: 0.2f);
        yield return Click("ITEMSTONEDK_BTOK");
        // A socket value of 1 means punched but empty. After the inlay the same entry holds the
        // gem's item index, which is what the last wait compares.
        yield return ItemOp(() => Items.SocketValues(Own(Sabre))[0] == 1 && ItemCount(ItemIds.FirstPunch) == 0, "an empty socket");

        yield return Activate(ItemIds.InlayTool);
        yield return Activate(Sabre);
        yield return Click("ITEMSTONEXQ_BTOK");
        yield return WaitForNotice(NoGemChosen);
        // The dialog must still be open after the refusal, because the gem is put into it further
        // down without activating the tool again.
        Check(LegacyItem2.XqOpen && !Items.Busy, "an inlay without a gem was sent");
        // Two gems of the next kind lie as one stack, which the dialog turns down with a notice.
        // The single gem activated afterwards is the one accepted.
        yield return Obtain(ItemIds.FirstGem + 1, 2);
        yield return Activate(ItemIds.FirstGem + 1);
        yield return Until(() => Notice?.StartsWith("อัญมณีซ้อนกัน", StringComparison.Ordinal) == true, "a word about stacked gems");
        yield return Activate(ItemIds.FirstGem);
        yield return Pause(0.2f);
        yield return Hand.Hover(Need($"ItemStoneXq/icon {ItemIds.FirstGem}"));
        yield return Shot("inlay", after: 0.2f);
        yield return Click("ITEMSTONEXQ_BTOK");
        yield return ItemOp(() => Items.SocketValues(Own(Sabre))[0] == ItemIds.FirstGem && ItemCount(ItemIds.FirstGem) == 0, "the gem");
        yield return Hand.Hover(Need($"cell {Own(Sabre).Position}"));
        yield return Shot("gem", after: 0.3f);
    }

    private IEnumerator Seal()
    {
        Step("a seal scroll seals a costume again");
        yield return Obtain(Costume, mall: true);
        yield return Obtain(ItemIds.SealScroll, mall: true);
        // Costume and scroll must be free of their own seals first. Otherwise IsSealed at the end
        // would say nothing about what the scroll did.
        yield return Unseal(Costume);
        yield return Unseal(ItemIds.SealScroll);
        yield return Activate(ItemIds.SealScroll);
        yield return Activate(Costume);
        yield return Shot("seal", after: 0.2f);
        yield return Click("IT_LOCKOKBTN");
        yield return ItemOp(() => Own(Costume).IsSealed && ItemCount(ItemIds.SealScroll) == 0, "a sealed costume and no scroll");
    }

    private IEnumerator LuckyDraw()
    {
        Step("the lucky draw stops on a cell, and that very item is won");
        ItemUi.CloseWindows();
        yield return Hand.Press(Key.L);
        yield return Shot("prizes", after: 0.8f);
        var prizes = Db.Get("ItemLucker")!;
        // The winning cell is known only after the draw, so the hero's count of each cell's prize
        // is taken beforehand. Column 1 of a row holds the prize's item index.
        var before = Enumerable.Range(0, LuckySpin.Cells).Select(cell => ItemCount(prizes.Int(cell, 1))).ToArray();
        yield return Click("LUCKER_BTN_START");
        yield return Shot("spin", after: 2.2f);
        // LuckerGrid is negative until the answer arrives, and from then on it is the number of
        // the winning cell.
        yield return Wait(() => Items.LuckerGrid >= 0, 6, "the draw's answer");
        var won = Items.LuckerGrid;
        // Any growth of the count passes; how many pieces were won is not checked.
        yield return ItemOp(() => ItemCount(prizes.Int(won, 1)) > before[won], "the prize");
        yield return Shot("won", after: 0.5f);
        Check(((RectNode)Need("selected cell")).ContainsScreen(Hand.ScreenOf(Need($"lock {won}"))), "the light is not on the prize");
        yield return Click("LUCKER_BTN_EXIT");
    }

    private IEnumerator Chase()
    {
        Step("a chase item finds a player in the south of the field; a second search has to wait");
        Mock("crowd 1 19");
        yield return Obtain(Compass, 2, mall: true);
        yield return Unseal(Compass);
        yield return Activate(Compass);
        // The name is typed with a space on either side, and the search must still find the
        // player.
        yield return Write("chase", " Traveller1 ");
        yield return Shot("chase");
        yield return Click("CHASE_OKBTN");
        yield return Wait(() => Find("chase mark") != null, 5, "the result");
        yield return Shot("found", after: 0.2f);
        var map = ((RectNode)Need("chase map")).ScreenRect;
        // The mark's place as a share of the map, times three, gives its column and row in a 3 by
        // 3 grid once cut to whole numbers. On a map 300 wide and high, a mark 150 and 30 from the
        // Min corner gives (1.5, 0.3), so column 1, row 0.
        var ninth = (Hand.ScreenOf(Need("chase mark")) - map.Min) / map.Size * 3;
        Check(((int)ninth.X, (int)ninth.Y) == (1, 0), $"the mark lies at {ninth} thirds of the map");
        yield return Click("CHASE_SEEOKBTN");

        // Starts right after the first result, while the waiting time still runs, so a notice is
        // expected instead of a second mark.
        yield return Activate(Compass);
        yield return Click("CHASE_OKBTN");
        yield return WaitForNotice(TooSoon);
        yield return Click("CHASE_CANCELBTN");
    }

    /// <summary>
    /// Takes the seal off an owned item by using it and answering yes. An item without a seal is
    /// left as it is, so this can follow Obtain whether or not the item came sealed. The hero must
    /// own one, because Own is read at once.
    /// </summary>
    private IEnumerator Unseal(int index)
    {
        if (!Own(index).IsSealed) yield break;
        yield return Activate(index);
        yield return Answer(Txt.Yes);
        yield return ItemOp(() => !Own(index).IsSealed, $"item {index} without its seal");
    }
}
