/*
 * Takes one pet through its life: summoned from an item, fed, its bag filled, kept over a login,
 * brought back during a trade, and sealed. The summon item's id becomes the pet's id and is held
 * in a field for all later steps. Each step builds on the state the one before has left, such as
 * the second apple or the potions in the first cell, so they can't be reordered.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>A pet from the mall is called, fed, loaded and sealed; what it is and carries outlasts a login.</summary>
[Plays("pets")]
internal sealed class PetLifeScenario : PetScenario
{
    private const int QilinSeal = 56084, Potion = 8000, FirstCell = ItemTable.PetInvenStart;
    private const string PetBag = "world systems/pet inventory";

    private uint id;

    /// <summary>
    /// Looked up on each use, so it shows the entry as it stands after a new login. It throws while
    /// the id isn't owned, which is why ContainsKey is checked first after the login.
    /// </summary>
    private PET_TOTALINFO Pet => Pets.Owned[id];

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        Mock($"mallitem {QilinSeal} 1");
        Mock($"loot {ItemIds.PetApple} 2");
        yield return Wait(() => ItemCount(QilinSeal) == 1 && Items.PetApple() != null, 6, "a summon item and apples");
        var seal = Items.All.First(item => item.InfoIdx == QilinSeal);
        id = seal.Id;
        Bag.OnItemActivate(seal.Position);
        yield return Wait(() => Pets.IsSummoned(id) && Find(Status) != null, 6, "the pet and its window");

        Step("apple");
        // Stamina is brought to zero, so any value above it proves that the apple worked.
        Mock("hungrypet");
        yield return Wait(() => Pet.PetStamina == 0, 6, "hunger");
        yield return Pause(0.3f);
        yield return Hand.Click(Need(Status + "/pet apple"));
        yield return Wait(() => Pet.PetStamina > 0 && ItemCount(ItemIds.PetApple) == 1, 6, "one apple eaten");

        Step("bag");
        yield return Hand.Click(Need(Status + "/PS_INVEN_BTN"));
        yield return Wait(() => Find(PetBag) != null && Pets.BagLoaded, 6, "the pet's bag");
        var potion = ItemPos(Potion, ItemTable.InventoryStart, ItemTable.InventoryEnd);
        // The call has to report that it handled the item, and the menu must really be open.
        Check(ItemUi.RightMenu!(potion, Vector2.Zero) && LegacyCharMenu.MenuOpen, "beside the pet's bag an item has no menu");
        yield return Pause(0.1f);
        yield return Hand.Press(Key.Escape);
        Check(!LegacyCharMenu.MenuOpen && Find(PetBag) != null, "Escape must close the menu, and leave the pet's bag");
        // The hero is hurt first, so that the potion has something to heal.
        Mock("hurt 50");
        Bag.UseHudPotion(mana: false);
        // With the pet's bag open a potion could be moved instead of drunk. A cooldown shows that
        // it was drunk, and the empty first cell that it wasn't moved; activating the item below
        // must do the opposite.
        yield return ItemOp(() => Bag.Cooldowns.Any && Items.At(FirstCell) == null, "a potion drunk beside the pet's bag");
        Bag.OnItemActivate(ItemPos(Potion, ItemTable.InventoryStart, ItemTable.InventoryEnd));
        yield return ItemOp(() => Items.At(FirstCell)?.InfoIdx == Potion, "potions in the pet's bag");
        // Kept to compare after the login, when the same number must be in the cell.
        var potions = Pieces(FirstCell);

        Step("login");
        yield return LogInAgain();
        Check(Pets.Owned.ContainsKey(id) && Pet.PetStamina is > 0 and < 5000, "the pet's values were not kept");
        yield return Wait(() => Find(Status) != null && Pieces(FirstCell) == potions, 20, "the pet is back with its load");
        yield return Hand.Click(Need(Status + "/PS_INVEN_BTN"));
        yield return Pause(0.5f);
        yield return Hand.Click(Need(PetBag + "/pet storage 0"));
        yield return Shot("bag", 0.3f);
        yield return Hand.Click(Need(PetBag + "/pet inventory side/นำออกไปกระเป๋า"));
        yield return ItemOp(() => Items.At(FirstCell) == null, "potions taken out");

        Step("a pet that comes back leaves a trade alone");
        yield return LogInAgain();
        // The invitation comes right after the login, so that the trade is open by the time the
        // pet's return is awaited.
        Mock("tradeinvite");
        yield return Answer(Txt.Yes);
        yield return Wait(() => Game.Trade.State == ExchangeSession.Phase.Trading, 5, "the trade");
        yield return Wait(() => Pets.IsSummoned(id), 20, "the pet is back");
        // Gives the returning pet's window time to do harm before the trade is looked at again.
        yield return Pause(1);
        Check(Game.Trade.State == ExchangeSession.Phase.Trading && Find("world systems/exchange") != null,
            "the pet's window ended the trade");
        Hud.CloseSystems();
        Hud.OpenPetStatus(id);
        yield return Wait(() => Find(Status) != null, 5, "the pet's window");

        Step("seal");
        yield return Hand.Click(Need(Status + "/PS_LOCK_BTN"));
        yield return Wait(() => !Pets.IsSummoned(id) && Find(Status) == null, 6, "the pet and its window gone");
        // Sealing sends the pet away but must leave its item, so that it can be called again.
        Check(ItemCount(QilinSeal) == 1, "the summon item was used up");
    }
}
