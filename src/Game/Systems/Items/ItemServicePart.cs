using VQ.Game.Sync;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>What the parts of <see cref="ItemServices"/> have in common: the session, the notice line and the window's dialogs.</summary>
public abstract class ItemServicePart(GameSystems hub)
{
    protected const string NotNow = "ยังใช้ไอเทมนี้ไม่ได้";

    protected GameSystems Hub { get; } = hub;

    protected ItemServices Bag => Hub.Bag;

    protected ItemUiUxel Ui => Hub.ItemUi;

    protected WorldSync? World => Hub.WorldView;

    protected WorldSession? Session => Hub.Game?.World;

    protected SEND_HERO_TOTALINFO? Hero => Session?.Hero;

    protected HeroFacts Facts => Bag.Window.Facts;

    /// <summary>Only for use behind <see cref="Blocked"/>, or in the session's own events.</summary>
    protected GameClient Game => Hub.Game!;

    /// <inheritdoc cref="Game"/>
    protected ItemSession Items => Game.Items;

    /// <summary>The hero deals, casts, walks or rests.</summary>
    protected bool HeroOccupied => World is not { InDeal: false, HeroInSkill: false, HeroMoving: false, ManualRest: false };

    protected bool Blocked() => Bag.Guards.Blocked();

    protected ITEMBASE? At(int pos) => Hub.Items?.At(pos);

    /// <summary>While a dialog was open, the item may have gone or moved.</summary>
    protected bool StillAt(ITEMBASE item, int pos) => At(pos)?.Id == item.Id;

    /// <summary>Translated already, since a sentence around it is translated phrase by phrase.</summary>
    protected static string NameOf(int itemIdx) => GameText.ItemName(itemIdx);

    /// <summary>A stack with the number of its pieces.</summary>
    protected static string NameWithCount(ITEMBASE item) =>
        ItemRules.Pieces(item) is > 1 and var pieces ? $"{NameOf(item.InfoIdx)} x {pieces}" : NameOf(item.InfoIdx);

    /// <summary>An item among others of its kind: with its cell in its bag, counted from 1.</summary>
    protected static string NameWithCell(ITEMBASE item)
    {
        var first = ItemTable.Of(item.Position) == ItemTable.ShopInven ? ItemTable.ShopInvenStart : ItemTable.InventoryStart;
        return $"{NameOf(item.InfoIdx)} · {item.Position - first + 1}";
    }

    protected IEnumerable<(ITEMBASE Item, ItemInfo Info)> BagItems()
    {
        for (var pos = ItemTable.InventoryStart; pos < ItemTable.InventoryEnd; pos++)
            if (At(pos) is { } item && ItemDb.Get(item.InfoIdx) is { } info) yield return (item, info);
    }

    /// <summary>In the mall bag or in the ordinary one; -1 when it is full.</summary>
    protected int FreeCell(bool mall) => mall
        ? Items.FirstFree(ItemTable.ShopInvenStart, ItemTable.ShopInvenEnd)
        : Items.FreeInBag;

    protected void Notice(string text) => Hub.SystemLine(text);

    protected void Notice(int message, string fallback = "") => Notice(GameText.Msg(message, fallback));

    protected void Ask(string question, Action yes, Action? no = null) => Hub.AskYesNo(question, yes, no);

    /// <summary>Asks, and sends the request when the player agrees and items may still be used.</summary>
    protected void AskToUse(string question, Func<bool> request) => Ask(question, () => CountUse(!Blocked() && request()));

    protected void Choose<T>(string title, IReadOnlyList<T> entries, Func<T, string> name, Action<T> chosen) =>
        Ui.ChooseItemOption(title, [.. entries.Select(name)], index =>
        {
            if (index >= 0 && index < entries.Count) chosen(entries[index]);
        });

    protected void Menu(string title, params IReadOnlyList<(string Text, Action Run)> entries) =>
        Choose(title, entries, entry => entry.Text, entry => entry.Run());

    protected bool CountUse(bool sent) => Bag.Counters.CountUse(sent);

    protected bool CountMove(bool sent) => Bag.Counters.CountMove(sent);
}
