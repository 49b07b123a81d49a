using System.Collections;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>A scenario that works the item dialogs with pointer and keys, as a player does.</summary>
internal abstract class DialogScenario : PeopleScenario
{
    private const int MallPageCells = 40;

    /// <summary>The server hands it over: into the bag, or the mall bag.</summary>
    protected static IEnumerator Obtain(int index, int count = 1, bool mall = false)
    {
        var before = ItemCount(index);
        Mock($"{(mall ? "mallitem" : "loot")} {index} {count}");
        yield return ItemOp(() => ItemCount(index) > before, $"item {index}");
    }

    protected static ITEMBASE Own(int index) =>
        Items.All.FirstOrDefault(item => item.wIconIdx == index) ?? throw new TestFailure($"the hero has no item {index}");

    protected static IEnumerator Told(int message) => Wait(() => Notice == ItemDb.Msg(message), 3, $"message {message}");

    /// <summary>Turns to an item's page of the bag, and double-clicks it.</summary>
    protected IEnumerator Activate(int index)
    {
        int pos = Own(index).Position;
        if (!ItemUi.InventoryOpen) ItemUi.ToggleInventory();
        ItemUi.MallBag = ItemTable.Of(pos) == ItemTable.ShopInven;
        if (!ItemUi.MallBag) ItemUi.Tab = pos / ItemUiUxel.CellsPerTab;
        else Check(pos < ItemTable.ShopInvenStart + MallPageCells, $"item {index} lies on the second page of the mall bag");
        yield return Press($"cell {pos}", times: 2);
    }

    /// <summary>Clicks a node as soon as it is there. Nothing may lie over it.</summary>
    protected IEnumerator Press(string path, int times = 1)
    {
        yield return Wait(() => Find(path) != null, 5, path);
        yield return Pause(0.15f);
        var top = Hand.TopAt(Hand.ScreenOf(Need(path)));
        Check(top != null && top.Path.StartsWith(Need(path).Path, StringComparison.Ordinal), $"{path} lies under {top?.Path}");
        yield return Hand.Click(Need(path), times);
    }

    /// <summary>Replaces the text of a dialog's only field.</summary>
    protected IEnumerator Write(string dialog, string text)
    {
        yield return Press($"{dialog}/input ");
        yield return Hand.Press(Key.LeftControl, Key.A);
        yield return Hand.Type(text);
    }

    protected IEnumerator Answer(string button)
    {
        yield return Wait(() => ItemUi.ConfirmOpen, 5, "the confirm box");
        yield return Pause(0.15f);
        yield return Hand.Click(NodePath.Find(Need("dialogs/confirm"), "button " + button) ?? throw new TestFailure($"no button {button}"));
    }
}
