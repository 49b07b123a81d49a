using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>
/// Says that the bag is full. The server reports every find that is lost because of it, but the player reads it only once, until there
/// has been room again.
/// </summary>
public sealed class FullBagNotice(GameSystems hub) : ItemServicePart(hub)
{
    private (uint Hero, int Held)? told; // who has been told, and how many items both bags held then

    public void Bind(ItemSession items)
    {
        told = null;
        items.InventoryFull += OnInventoryFull;
        items.Changed += OnItemsChanged;
    }

    /// <summary>The player asks for an item, and must hear that it doesn't fit, even if they know that the bag is full.</summary>
    public void ExpectAnswer() => told = null;

    private void OnInventoryFull()
    {
        if (told?.Hero == Items.HeroId) return;
        told = (Items.HeroId, CountHeld());
        if (!Hub.Incoming.HasQuestionFrom(this)) Hub.Incoming.Tell(GameText.Msg(ItemTexts.BagFull, Txt.BagFull), this);
    }

    private void OnItemsChanged()
    {
        // With more items than then, the other bag had room, and may be full now.
        if (told is { } last && CountHeld() != last.Held) told = null;
    }

    private int CountHeld() => Items.All.Count(static item => ItemTable.Of(item.Position) is ItemTable.Inventory or ItemTable.ShopInven);
}
