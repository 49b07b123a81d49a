/*
 * Uses items for a hunt, one action at a time. Step tries the pet's summons, then one of feeding,
 * mall buffs or trash, then a drink, and checks Free before each because the one before may have
 * left the item session busy. The methods hold their own next times, so Step can be called often.
 * Those times and the feeding state belong to this object.
 */
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>What a hunt does with items: it calls and feeds the pet, keeps mall buffs up, throws trash away, and drinks.</summary>
internal sealed class HuntItems(GameSystems hub, Visit map, HuntSettings settings)
{
    private const double PetPause = 10, FeedPause = 4, BuffPause = 30, TrashPause = 3;      // seconds
    private const int FirstPetFood = 8500, LastPetFood = 8502;
    private const int FirstManaRule = 3, FirstShieldRule = 5;

    /// <summary>
    /// By item kind, the time from which a mall buff may be tried again.
    /// </summary>
    private readonly Dictionary<int, double> buffRetries = [];
    private readonly HashSet<int> missed = []; // quick slots where medicine was looked for, and the player has been told
    private double nextPet, nextFeed, nextTrash;

    /// <summary>Once feeding has begun, it goes on until this pet is full.</summary>
    private uint feedingPet;

    private ItemSession Items => map.Game.Items;

    private PetSession Pets => map.Game.Pets;

    private bool Free => !Items.Busy && !Items.AwaitingUseReply;

    private static double Now => Clock.Unscaled;

    public void Step()
    {
        if (Free && settings.summonPet) SummonPet();
        if (Free) UseOneItem();
        if (Free) Drink();
    }

    // The pet first, then the hero, the bag last.
    private void UseOneItem()
    {
        // A true result means that an item was used, which ends this turn. Otherwise the next task
        // gets its chance.
        if (settings.feedPet && FeedPet()) return;
        if (settings.useBuffItems && UseBuffItem()) return;
        if (settings.clearTrash) ClearTrash();
    }

    private void SummonPet()
    {
        if (Now < nextPet || hub.Pets.Restoring) return;
        // The pause starts before the search, so it also applies when no pet can be summoned.
        nextPet = Now + PetPause;
        // A pet counts as out by its own flag or by the session's record. Either one stops a
        // second summons.
        if (Pets.Owned.Values.Any(pet => pet.bSummonning != 0 || Pets.IsSummoned(pet.PetSummonItemDBIdx))) return;
        foreach (var pet in Pets.Owned.Values)
            if (pet.bAlive != 0 && Pets.UseOwnedItem(pet.PetSummonItemDBIdx)) return;
    }

    private bool FeedPet()
    {
        if (Now < nextFeed) return false;
        nextFeed = Now + FeedPause;
        foreach (var (id, pet) in Pets.Owned)
        {
            if (pet.bSummonning == 0 || pet.bAlive == 0) continue;
            // The session knows the maximum for one pet only; for others it comes from the item
            // data.
            var most = Pets.MaxStaminaPet == id ? Pets.MaxStamina : ItemDb.PetStamina(pet.PetKind, pet.PetGrade);
            // Two thresholds: with a maximum of 100 and feedPercent 30, feeding starts when
            // stamina is low, goes on at 60 and stops at 100. In between, feedingPet stays as it
            // is.
            if (pet.PetStamina >= most) feedingPet = 0;
            else if (HuntRest.Below(pet.PetStamina, most, settings.feedPercent)) feedingPet = id;
            if (feedingPet == id && Feed()) return true;
        }
        return false;
    }

    private bool Feed()
    {
        // Takes the first pet food whose use is accepted; a refused one doesn't end the search.
        for (var pos = ItemTable.InventoryStart; pos < ItemTable.InventoryEnd; pos++)
            if (Items.At(pos) is { InfoIdx: >= FirstPetFood and <= LastPetFood } && Items.Use(pos)) return true;
        return false;
    }

    private bool UseBuffItem()
    {
        for (var pos = ItemTable.ShopInvenStart; pos < ItemTable.ShopInvenEnd; pos++)
        {
            if (Items.At(pos) is not { IsSealed: false } item || !IsWantedBuff(item.InfoIdx)) continue;
            // Set before the use, so a refused item rests for 30 seconds, and further stacks of
            // the same kind are skipped in this pass too.
            buffRetries[item.InfoIdx] = Now + BuffPause;
            if (Items.UseShopBuff(item)) return true;
        }
        return false;
    }

    /// <summary>
    /// An item never tried has no entry and reads as 0, so it is due at once.
    /// </summary>
    private bool IsWantedBuff(int item) =>
        ItemDb.Get(item)?.Kind is ItemKind.ShopCharm or ItemKind.ShopHerb && ItemDb.HuntBuffAllowed(item) && !Items.BuffActive(item)
        && !(map.Hero.Hidden && ItemDb.BlockedWhileHidden(item)) && Now >= buffRetries.GetValueOrDefault(item);

    private void ClearTrash()
    {
        if (Now < nextTrash || Items.Tidying) return;
        foreach (var item in Items.All)
        {
            if (!settings.trash.Contains(item.InfoIdx) || !ItemGuards.Discardable(item) || !hub.Bag.Guards.MayDiscard(item)) continue;
            // One item per call, and the pause starts only when something is thrown away; a search
            // without a find can repeat at the next step.
            nextTrash = Now + TrashPause;
            Items.Discard(item.Position);
            return;
        }
    }

    private void Drink()
    {
        var hero = map.Session;
        for (var i = 0; i < settings.potions.Length; i++)
        {
            var rule = settings.potions[i];
            // The position of a rule decides what it restores: 0 to 2 life, 3 and 4 mana, from 5
            // on the shield.
            var (has, most) = i < FirstManaRule ? (hero.Life, hero.MaxLife)
                : i < FirstShieldRule ? (hero.Mana, hero.MaxMana)
                : (hero.Shield, hero.MaxShield);
            // DrinkFrom must stay last, as it uses the item. When it fails, the next rule is
            // tried, and only a successful drink counts as a use.
            if (!rule.IsDue || !HuntCasts.AtOrBelow(has, most, rule.percent) || !DrinkFrom(rule.slot)) continue;
            hub.Bag.Counters.CountUse(true);
            rule.Used();
            return;
        }
    }

    private bool DrinkFrom(int slot)
    {
        if (map.Game.Skills.Cell(slot) is not { Kind: QuickPos.Item } cell || ItemDb.Get(cell.SrcIdx) is not { } info)
        {
            // An empty slot is reported once. Finding medicine there again clears the mark, so the
            // next time it runs out is told as well.
            if (missed.Add(slot)) SayMissing(slot);
            return false;
        }
        missed.Remove(slot);
        if (hub.Bag.Cooldowns.SecondsLeft(cell.SrcIdx) > 0) return false;
        // The place of the item decides how it is used: mall herbs go through UseShopBuff, potions
        // in the bag through Use. An item elsewhere isn't drunk.
        return ItemTable.Of(cell.SrcPos) switch
        {
            ItemTable.ShopInven => info.Kind == ItemKind.ShopHerb && Items.UseShopBuff(Items.At(cell.SrcPos)!),
            ItemTable.Inventory => info.IsPotion && Items.Use(cell.SrcPos),
            _ => false,
        };
    }

    private void SayMissing(int slot)
    {
        // The page is counted from 1 for the player, while the key is the cell's place within its
        // page as stored.
        int key = QuickPos.CellOf(slot) % QuickPos.Cells, page = QuickPos.PageOf(slot) + 1;
        hub.SystemLine(GameLanguage.Fill("ไม่มียาที่ปุ่ม {0} หน้า {1} ลากยาจากกระเป๋ามาวาง", key, page), keep: true);
    }
}
