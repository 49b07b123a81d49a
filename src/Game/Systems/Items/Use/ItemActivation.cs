/*
 * Turns a double click, or the HUD's potion button, into one request, dialog or notice. Activate
 * first offers the item to an open deal or another taker, then applies the general bars, and
 * decides by cell whether the item is taken off. What is left goes to Use, which chooses by bag
 * and kind and lets MallUse try mall items first. UseHudPotion only finds a potion and leaves the
 * rest to the queue.
 */
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>What a double click on an item does. The rules are asked in their order, and the first that fits ends it.</summary>
public sealed class ItemActivation(GameSystems hub) : ItemServicePart(hub)
{
    private readonly MallUse mall = new(hub);

    /// <param name="use">Uses the item even while a shop or a dialog would take it.</param>
    public void Activate(int pos, bool use)
    {
        // Comes before everything else, so the use flag does not get round a pledge.
        if (Bag.Guards.RefuseIfPledged(At(pos))) return;
        // Deal is asked before Takers, and the first that returns true has handled the click.
        if (!use && Session != null && (Bag.Deal.Activate(pos) || Bag.Takers.Take(pos))) return;
        if (Blocked() || At(pos) is not { } item) return;

        // The cell counts before the kind: whatever lies in a wear cell is taken off, with
        // ShopEquip going to the mall bag and the rest to the normal one. The bars stand above
        // that, so they also stop a hidden hero from taking off an item that is blocked while
        // hidden.
        if (ItemDb.Get(item.InfoIdx) is not { } info) Notice(Txt.ItemUnknown);
        else if (IsBarredHere(item, info)) return;
        else if (World is { HeroHidden: true } && ItemDb.BlockedWhileHidden(info.Idx))
            Notice(ItemTexts.WhileHidden, Txt.SkillHidden);
        else if (ItemTable.IsWear(pos)) TakeOff(pos, toMallBag: info.Kind == ItemKind.ShopEquip);
        else if (IsTitanGear(info)) Notice(Txt.ChatTitansOff);
        else if (info.Kind == ItemKind.ShopPetEquip && ItemTable.Of(pos) == ItemTable.PetWeared) TakeOff(pos, toMallBag: true);
        else Use(item, info);
    }

    /// <summary>Drinks the first potion in the bag that restores life, or mana.</summary>
    public void UseHudPotion(bool mana)
    {
        // The pattern also fails when World is null, so without a world nothing happens and no
        // notice is shown.
        if (World is not { InDeal: false } || Hub.Shop.IsOpen || Hub.Store.IsOpen) return;
        // The order of BagItems decides between several fitting potions. Without a match, Item is
        // null.
        var potion = BagItems().FirstOrDefault(x => x.Info.IsPotion && Restores(x.Info, mana)).Item;
        if (potion == null) Notice(mana ? "ไม่มียาฟื้นปราณในกระเป๋า" : "ไม่มียาฟื้นชีวิตในกระเป๋า");
        else Bag.Queue.Use(potion.Position);
    }

    /// <summary>
    /// Shows the reason if BookRules gives one; otherwise it sends the request and passes its
    /// result to the book counter.
    /// </summary>
    public void UseBook(int pos, ItemInfo info)
    {
        if (BookRules.BookRefusal(info, Hub.Game!, Bag.Window.Facts) is { } why) Notice(why);
        else Bag.Counters.CountBook(Items.Use(pos));
    }

    /// <summary>Whether the item is note paper, on which the player writes to the whole guild or union.</summary>
    internal static bool IsNote(ITEMBASE item) =>
        item.InfoIdx == LegacyMisc4.NoteItem || item.InfoIdx == GuildUnionSession.NoteItem && LegacyGuildUnion.Available;

    /// <summary>
    /// Expects an item for which IsNote is true: whatever is not the first kind of note goes to the
    /// guild union.
    /// </summary>
    private static void ShowNote(ITEMBASE item)
    {
        if (item.InfoIdx == LegacyMisc4.NoteItem) LegacyMisc4.ShowNote(item);
        else LegacyGuildUnion.ShowNote(item);
    }

    /// <summary>
    /// A fixed amount or a rate is enough, so a potion with LifeRecover 0 and a positive
    /// LifeRecoverRate counts. One that restores both fits either button.
    /// </summary>
    private static bool Restores(ItemInfo info, bool mana) =>
        mana ? info.NaeRyukRecover > 0 || info.NaeRyukRecoverRate > 0 : info.LifeRecover > 0 || info.LifeRecoverRate > 0;

    // The survival arena itself tells the player why.
    private static bool IsBarredHere(ITEMBASE item, ItemInfo info) => ItemTable.Of(item.Position) == ItemTable.Inventory
        && !ItemIds.UsesServerScript(info.Idx) && !LegacyWarSurvival.ItemUseAllowed(info.Idx, info.Kind);

    /// <summary>
    /// TitanPaper and ShopTitanEquip count whatever TitanWearPosition returns; other kinds need a
    /// position of 0 or more.
    /// </summary>
    private static bool IsTitanGear(ItemInfo info) =>
        info.Kind is ItemKind.TitanPaper or ItemKind.ShopTitanEquip || ItemRules.TitanWearPosition(info.Kind) >= 0;

    private static bool OpenStoneDialog(ITEMBASE stone) =>
        (int)stone.InfoIdx is ItemIds.LockStone or ItemIds.UnlockStone ? LegacyItem.ToggleLock(stone) : LegacyItem2.StoneUse(stone);

    /// <summary>
    /// The order matters, because special items are picked out by id before the general tests for
    /// box, gear, potion and book. Those tests are reached only by items of the normal bag and by
    /// ShopEquip of the mall bag.
    /// </summary>
    private void Use(ITEMBASE item, ItemInfo info)
    {
        var table = ItemTable.Of(item.Position);
        var inBag = table == ItemTable.Inventory;
        // When the dialog call returns false, the stone goes on through the rules below like any
        // other item.
        if (inBag && ItemIds.IsStoneTool(info.Idx) && OpenStoneDialog(item)) return;
        // mall.Use returning true ends the chain. False means its row had no action, so the tests
        // below still get the item; this is how town scrolls and ShopEquip from the mall bag are
        // reached.
        if (inBag && info.Kind == ItemKind.QuestStarter) StartQuest(item, info.ItemType);
        else if (ItemIds.UsesServerScript(info.Idx) || (inBag && info.Kind == ItemKind.QuestUse)) CountUse(Items.Use(item.Position));
        else if (table == ItemTable.ShopInven && mall.Use(item, info)) return;
        else if (info.Kind is ItemKind.QuestPet or ItemKind.ShopPet) CountUse(Game.Pets.UseOwnedItem(item.Id));
        else if (IsNote(item)) ShowNote(item);
        else if (ItemIds.IsTownScroll(info.Idx)) World?.OpenTownScroll(item);
        else if (ItemIds.IsBossPass(info.Idx)) Hub.Quests.Passes.UseBossPass(item, DungeonSession.QuestOfPass(info.Idx));
        else if (!inBag && !(table == ItemTable.ShopInven && info.Kind == ItemKind.ShopEquip)) return;
        else if (info.IsBox) Bag.Boxes.Open(item, info);
        else if (ItemRules.WearPositions(info).Length > 0) Wear(item, info);
        else if (info.IsPotion) Drink(item, info);
        else if (info.IsBook) UseBook(item.Position, info);
        else Notice(Txt.ItemNoUse);
    }

    private void TakeOff(int pos, bool toMallBag)
    {
        var cell = FreeCell(toMallBag);
        // A negative cell means that the chosen bag has no room; the other bag is not tried.
        if (cell < 0) Notice(Txt.BagFull);
        else CountMove(Items.Move(pos, cell));
    }

    // If all cells for the item are in use, it is swapped with the item in the first of them.
    private void Wear(ITEMBASE item, ItemInfo info)
    {
        // Must not be empty, since cells[0] is the fallback; Use checks the length before it calls
        // Wear. With two cells, the first in use and the second empty, the second is chosen.
        var cells = ItemRules.WearPositions(info);
        var cell = cells.FirstOrDefault(pos => At(pos) == null, cells[0]);
        if (WearRefusal.Of(item, info, Facts) is { } refusal) Notice(refusal);
        else if (ItemTable.Of(item.Position) == ItemTable.ShopInven) Bag.Moves.Move(item.Position, cell, split: false);
        else CountMove(Items.Move(item.Position, cell));
    }

    private void Drink(ITEMBASE item, ItemInfo info)
    {
        // On an event map the click ends here without a notice.
        if (GameTables.IsEventMap(Game.MapNum)) return;
        // Pet stones are tested first, so neither the titan and pet conditions nor the cooldown
        // apply to them. The cooldown belongs to a group of potions and starts with the Used
        // event, so it does not yet hold while a request is on its way.
        if (info.Idx is >= ItemIds.FirstPetStone and <= ItemIds.LastPetStone) Hub.Pets.Items.OpenImprove(item);
        else if (info.Kind == ItemKind.TitanPotion && !RidesOwnTitan()) Notice(ItemTexts.RideTitanFirst, "ต้องขี่ไททันก่อน");
        else if (info.Kind == ItemKind.PetPotion && !Game.Pets.PetSummoned) Hub.Pets.Items.SaySummonFirst();
        else if (Bag.Cooldowns.Fraction(info.Idx) > 0) Notice(ItemTexts.TooSoon, Txt.PotionCooling);
        else CountUse(Items.Use(item.Position));
    }

    /// <summary>
    /// The riding flag alone is not enough: the titan must also be registered to this hero.
    /// </summary>
    private bool RidesOwnTitan() => Game.Titan.Owned.Exists(titan => titan.bRiding != 0 && titan.RegisterCharacterIdx == Items.HeroId);

    private void StartQuest(ITEMBASE item, int quest)
    {
        // Ready is asked before the question and again on the answer, because level or dungeon
        // state can change while the dialog is open.
        if (!Ready()) Notice(ItemTexts.QuestNotReady, "ยังไม่ผ่านเงื่อนไขเริ่มเควส");
        else AskToUse(GameText.Msg(ItemTexts.AskQuest, "เริ่มเควสด้วยไอเทมนี้หรือไม่"), () => Ready() && Items.UseQuestStarter(item));

        bool Ready() => ItemDb.CanUseQuestStarter(quest, Facts.Level, Game.Dungeon);
    }
}
