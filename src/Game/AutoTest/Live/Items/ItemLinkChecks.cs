/*
 * Walks the inventory's item menus and then the chat's item link, one after the other.
 * ItemLinkLiveSteps picks an item from the bag and one from the worn slots, yields Menu for each
 * that exists, and passes one of them to Link. Link adds a chat line locally, clicks it, and
 * compares Items.LinkVersion before and after to tell whether an answer came. The results go to
 * the log and screenshots.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The menus of items, and a link to one in the chat, whose click asks the server for the item.</summary>
internal sealed class ItemLinkChecks : LiveChecks
{
    private const int OfBag = 0, OfWorn = 1;

    public IEnumerator ItemLinkLiveSteps()
    {
        // The call is a toggle, so without this test an inventory that is already open would be
        // closed.
        if (!ItemUi.InventoryOpen) ItemUi.ToggleInventory();
        yield return Pause(1);
        // FirstHeld gives -1 for an empty range and 0 is a valid position, hence the >= 0 tests
        // below.
        var bag = FirstHeld(ItemTable.InventoryStart, ItemTable.InventoryEnd);
        var worn = FirstHeld(ItemTable.WearStart, ItemTable.WearEnd);
        Log($"bag item pos={bag} wear={worn}");
        if (bag >= 0)
        {
            ItemUi.TestBagPage(bag);
            Step("itemlink: the item menu (SetItemName) of a bag item");
            yield return Menu(bag, OfBag, "itemlink_menu_bag");
        }
        if (worn >= 0)
        {
            Step("itemlink: the item menu of a worn item");
            yield return Menu(worn, OfWorn, "itemlink_menu_wear");
        }
        // The worn item is preferred: worn=-1 and bag=12 links the item at 12.
        if (Items.At(worn >= 0 ? worn : bag) is { } item) yield return Link(item);
        else Log("no item to link");
    }

    private IEnumerator Menu(int position, int place, string shot)
    {
        yield return Show(() => LegacyCharMenu.TestItemMenu(position, place), shot,
            () => $"menu open={LegacyCharMenu.MenuOpen} entries={string.Join(" | ", LegacyCharMenu.Entries)}");
        LegacyCharMenu.TestCloseAll();
        yield return Pause(0.3f);
    }

    private IEnumerator Link(ITEMBASE item)
    {
        Step("itemlink: a received link line (local), then its click (SELECT_SYN)");
        Sys.AddLine(ChatClass.General, $"[{Game.World!.HeroName}]: {ItemLinkText.Make("", item.Id, item.InfoIdx)}");
        Log($"link line={Sys.Lines.ChatLog.Select(entry => entry.Text).LastOrDefault()} link={Sys.ChatUi.LastLink} db={item.Id}");
        if (ItemUi.InventoryOpen) ItemUi.ToggleInventory();
        yield return Shot("itemlink_chatline", after: 0.6f);

        // Read before the click, so that an answer arriving during the wait shows up as a changed
        // number.
        var version = Items.LinkVersion;
        // A LastLink of 0 means that there is nothing to click; the wait below then ends at its
        // limit.
        if (Sys.ChatUi is { LastLink: not 0 } chat) chat.LinkClicked?.Invoke(chat.LastLink);
        yield return WaitAWhile(() => Items.LinkVersion != version, 5);
        yield return Pause(0.8f);
        Log($"select ack={Items.LinkVersion != version} window={LegacyItemLink.IsOpen} item={LegacyItemLink.ShownItem}");
        if (LegacyItemLink.IsOpen) yield return Shot("itemlink_tooltip");
        else
        {
            // Without an answer the window is filled from the local item, so itemlink_tooltip is
            // taken on both branches; the log's "local window" tells them apart.
            LegacyItemLink.TestShow(item);
            yield return Look("itemlink_tooltip", () => $"local window={LegacyItemLink.IsOpen}", pause: 0.6f);
        }
        LegacyItemLink.TestClose();
        yield return Pause(0.3f);
    }
}
