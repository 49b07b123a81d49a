using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>
/// Says that the bag is full. The server reports every find that is lost because of it, but the player reads it only once, until there
/// has been room again.
/// </summary>
public sealed class FullBagNotice(GameSystems hub) : ItemServicePart(hub)
{
    private (uint Hero, int Held)? told; // who has read it, and how many items both bags held then

    public void Bind(ItemSession items)
    {
        told = null;
        items.InventoryFull += OnInventoryFull;
        items.Changed += OnItemsChanged;
    }

    private void OnInventoryFull()
    {
        // At a chest or a person, it is the answer to what the player has just done.
        if (told?.Hero == Items.HeroId && World is not { InDeal: true }) return;
        told = (Items.HeroId, CountHeld());
        GameMessages.News(GameText.Msg(ItemTexts.BagFull, Txt.BagFull));
    }

    private void OnItemsChanged()
    {
        if (told is { } last && CountHeld() < last.Held) told = null;
    }

    private int CountHeld() => Items.All.Count(static item => ItemTable.Of(item.Position) is ItemTable.Inventory or ItemTable.ShopInven);
}
