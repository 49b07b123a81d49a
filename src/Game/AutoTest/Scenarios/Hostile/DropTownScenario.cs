/*
 * Supplies the cases that DropWindowScenario plays in turn: talks, shop, warehouse, bag dialogs,
 * typing and the layout editor. For each case the base runs Open, kills the line, sends Ask into
 * it, lets the client reconnect, and then runs Open and Ask again until Answered holds. The
 * openers here must therefore work twice in one session and end only when their window is up.
 */
using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>The link drops at the people of the town, and in the bag's own boxes.</summary>
[Plays("droptown", Limit = 400)]
internal sealed class DropTownScenario : DropWindowScenario
{
    private const int Potion = 8000;

    /// <summary>
    /// Set anew by each run of AskToBuy, so the repeated purchase is measured from the count just
    /// before it: from 5, Answered waits for 6 or more.
    /// </summary>
    private int potions;

    protected override string[] SetupOrders => [];

    protected override WindowCase[] Cases =>
    [
        new("a talk, with its shop asked for", () => TalkTo(NpcPotions, 30, "the potion dealer"), AskForShop, () => Sys.Shop.IsOpen),
        new("a shop's number box", ChoosePotions),
        new("a shop's question, and the purchase", AskToBuy, () => Sys.Question.AnswerConfirm(true), () => ItemCount(Potion) > potions),
        new("the mall", () => Opening(Sys.Shop.OnOpenMall, () => Sys.Shop.MallOpen)),
        new("the warehouse, with a deposit", AskToDeposit, () => SubmitAmount(100), () => Npc.WarehouseMoney > 0),
        new("a split stack", () => Opening(() => Bag.OnItemSplit(0, Items.FirstFree(30, 80)), () => Find("DivideBox") != null)),
        new("a question about a discard", () => Opening(() => Bag.OnItemDiscard(0), () => ItemUi.ConfirmOpen || ItemUi.CountOpen)),
        new("a line being typed", () => Opening(Sys.ChatUi.OpenInput, () => UiEvents.Typing != null),
            Close: () => Sys.ChatUi.SetInput("", open: false)),
        new("the layout editor", () => Opening(UiLayoutEdit.Begin, () => WindowMover.EditingHud), Close: UiLayoutEdit.End),
    ];

    /// <summary>
    /// Serves both as a case's Ask, clicked once on the dead line and once after the reconnection,
    /// and as the step that opens the shop in ChoosePotions.
    /// </summary>
    private static void AskForShop() => Check(ClickLink(NpcLinkType.Open, 0), "the dealer's menu has no trade entry");

    private static IEnumerator ChoosePotions()
    {
        yield return TalkTo(NpcPotions, 30, "the potion dealer");
        yield return Opening(AskForShop, () => Sys.Shop.IsOpen);
        yield return Opening(() => Bag.OnItemActivate(Sys.Shop.ShopCellOf(Potion)), () => ItemUi.CountOpen);
    }

    private IEnumerator AskToBuy()
    {
        potions = ItemCount(Potion);
        yield return ChoosePotions();
        // Stops at the question, unconfirmed, because the confirmation is the Ask that has to get
        // lost.
        yield return Opening(() => ItemUi.SubmitCount(2), () => Sys.Question.ConfirmOpen);
    }

    private static IEnumerator AskToDeposit()
    {
        yield return OpenStoreFromKeeper();
        yield return Opening(() => Bag.OnStoreMoney(deposit: true), () => ItemUi.CountOpen);
    }
}
