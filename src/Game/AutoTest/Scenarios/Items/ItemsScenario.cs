/*
 * Leads one hero through a fixed chain of item actions, from the known starter bag to a second
 * entry into the world, where the server's item list must equal the local one. Positions and
 * counts are written into the checks, so each step depends on what earlier ones left behind. The
 * potion stack in cell 0 goes from 5 to 8 by merging, to 7 by drinking and back to 8 by looting. A
 * step added, dropped or moved therefore changes the numbers that later steps expect. Actions
 * normally go through Bag, which applies the local rules first, and the counters of Bag, Items and
 * Sync show what was sent, refused or confirmed.
 */
using System.Collections;
using VQ.Game.Windows;

namespace VQ.Game.AutoTests;

/// <summary>The bag as a player uses it: moving, stacking, wearing, drinking, discarding and looting; then against the server's.</summary>
[Plays("items")]
internal sealed class ItemsScenario : ItemScenario
{
    private const int Potion = 8000, Sword = 11000, Sabre = 15000, Hat = 25000, Bristles = 50049;
    private const int Earring = 51100, Bracelet = 51110, Necklace = 55910;
    /// <summary>
    /// Worn slots share one numbering with the bag's cells, so they can be passed to Move,
    /// Activate, Has and Holds like any cell.
    /// </summary>
    private const int HatSlot = 80, WeaponSlot = 81, RingSlot = 84, NecklaceSlot = 87, EarringSlot = 950, BraceletSlot = 952;
    private const int HatLife = 3, NecklaceLife = 200, SabreType = 3, MayNotWear = 9;

    /// <summary>
    /// The greatest life before hat and necklace go on. Wear sets it and TakeOff reads it, so Wear
    /// has to run first.
    /// </summary>
    private uint bareLife;

    private static int Notices => Sys.Lines.ItemNotices;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        Metric("items_at_game_in", Items.Count);
        // Stops a changed starter bag from showing up later as puzzling failures, since the steps
        // below name its cells directly.
        Check(Items.Count == 20 && Holds(0, Potion) && Pieces(0) == 5,
            $"the starter inventory of the mock is not what this scenario expects ({Items.Count} items)");

        yield return LookAtIcons();
        yield return LookAtTooltips();
        yield return MoveAndSwap();
        yield return SplitAndMerge();
        yield return Wear();
        yield return BeRefused();
        yield return TakeOff();
        yield return Drink();
        yield return Discard();
        yield return Loot();
        yield return WearSecondSet();
        yield return WatchAnother();
        yield return CompareWithServer();
    }

    private IEnumerator LookAtIcons()
    {
        Step("open the windows: icons, tooltips");
        ItemUi.ToggleEquipment();
        yield return Wait(() => ItemIcons.Ready && ItemIcons.PagesLoaded > 0, 10, "item icon index + first atlas page");
        // A picture is null until its page has loaded. Asking once for each item gets the pages
        // going together, and the wait below then asks again until none is null.
        foreach (var item in Items.All) ItemIcons.ForItem(item.InfoIdx); // begins to load its page
        yield return WaitAWhile(() => Items.All.All(item => ItemIcons.ForItem(item.InfoIdx) != null), 10);

        // Counted again after the wait, so that the metric and the failure can say how many
        // pictures are missing.
        var without = Items.All.Count(item => ItemIcons.ForItem(item.InfoIdx) == null);
        Metric("icon_pages_loaded", ItemIcons.PagesLoaded);
        Metric("icon_page_bytes", ItemIcons.PageBytes);
        Metric("icons_in_index", ItemIcons.IconCount);
        Metric("items_without_icon", without);
        Check(without == 0, $"{without} of the hero's items have no icon picture");
        yield return Shot("windows");
    }

    // The bag takes the sheet's place: a tooltip needs its cell.
    private IEnumerator LookAtTooltips()
    {
        ItemUi.ToggleInventory();
        foreach (var (position, shot) in ((int, string)[])[(6, "necklace"), (4, "weapon"), (0, "potion"), (7, "ring_level")])
        {
            ItemUi.Selected = position;
            yield return Pause(0.3f);
            Check(ItemUi.TooltipShown, "selecting an item did not open its tooltip");
            yield return Shot("tooltip_" + shot);
        }
        // -1 selects nothing, which ends the last tooltip before items are moved.
        ItemUi.Selected = -1;
    }

    private IEnumerator MoveAndSwap()
    {
        Step("move and swap inside the inventory");
        // Cell 30 is on the second tab, so this also tests a move from one tab to another.
        yield return Move(4, 30, () => Has(30) && !Has(4), "MOVE 4 -> 30 (second tab)");
        ItemUi.Tab = 1;
        yield return Pause(0.3f);
        yield return Shot("second_tab");
        // The target holds another kind, so the two items change places: the sabre goes to 20 and
        // the bristles to 30.
        yield return Move(30, 20, () => Holds(20, Sabre) && Holds(30, Bristles), "swap 30 <-> 20");
        // Undone because later steps count on the old places: the merge in SplitAndMerge needs the
        // stack in 20, and Wear looks for the sabre in 4.
        yield return Move(20, 30, () => Holds(30, Sabre), "swap back");
        yield return Move(30, 4, () => Has(4) && !Has(30), "MOVE 30 -> 4");
        ItemUi.Tab = 0;
    }

    private IEnumerator SplitAndMerge()
    {
        Step("split a stack (number box), merge stacks, merge into a nearly full stack");
        // Only opens the number box; the request follows from SubmitCount. Of the 5 potions 3 go
        // to cell 11 and 2 stay.
        Bag.OnItemSplit(0, 11);
        yield return Wait(() => ItemUi.CountOpen, 3, "number box of the split");
        yield return Pause(0.3f);
        yield return Shot("split_box");
        ItemUi.SubmitCount(3);
        yield return ItemOp(() => Pieces(11) == 3 && Pieces(0) == 2, "DIVIDE 0 -> 11: 2 + 3");
        yield return Move(11, 0, () => !Has(11) && Pieces(0) == 5, "COMBINE 11 -> 0: 5");
        yield return Move(1, 0, () => !Has(1) && Pieces(0) == 8, "COMBINE 1 -> 0: 8");
        // A stack takes at most 1000: 990 + 20 makes 1000, and the 10 left over stay in cell 3,
        // where Discard later throws them away.
        yield return Move(3, 20, () => Pieces(20) == 1000 && Pieces(3) == 10, "COMBINE 20 into 990: 1000 + 10 left");
    }

    private IEnumerator Wear()
    {
        Step("wear: weapon (swap), hat, necklace - avatar, stats and HUD follow");
        // The values from before, so that the checks below can ask for a change instead of fixed
        // numbers that depend on the hero.
        var (weapon, looks) = (Sync.HeroWeaponType, Sync.HeroLookChanges);
        var (mana, strength, attack) = (Hero.MaxMana, Sys.Stats.GenGol, Sys.Stats.AttackMax);
        bareLife = Hero.MaxLife;

        // The weapon slot is taken, so wearing swaps: the sabre goes to slot 81 and the old sword
        // lands in cell 4, where the sabre was.
        yield return Activate(4, () => Holds(WeaponSlot, Sabre) && Holds(4, Sword), "weapon 15000 worn, 11000 back in the bag");
        Metric("weapon_type_before_after", $"{weapon} -> {Sync.HeroWeaponType}");
        Check(Sync.HeroWeaponType == SabreType && Sync.HeroLookChanges > looks,
            $"the avatar did not take the new weapon (type {Sync.HeroWeaponType}, look changes {Sync.HeroLookChanges})");

        yield return Activate(5, () => Holds(HatSlot, Hat), "hat worn");
        yield return Activate(6, () => Holds(NecklaceSlot, Necklace), "necklace worn");
        // Life must match exactly, 3 + 200 = 203 above the bare value, while mana only has to
        // rise. Both are waited for, as they reach the hero separately from the item move.
        yield return Wait(() => Hero.MaxLife == bareLife + HatLife + NecklaceLife && Hero.MaxMana > mana, 5,
            "MP_CHAR_MAXLIFE_NOTIFY (+3 hat, +200 necklace) and MAXNAERYUK");
        yield return Pause(0.3f);
        Metric("max_life_before_after", $"{bareLife} -> {Hero.MaxLife}");
        Metric("stat_gengol_before_after", $"{strength} -> {Sys.Stats.GenGol}");
        Metric("attack_max_before_after", $"{attack} -> {Sys.Stats.AttackMax}");
        Check(Sys.Stats.GenGol == strength + 10, "the stats of the equipment window did not follow the necklace");
        yield return Pause(1.5f);
        yield return Shot("equipped");
    }

    private IEnumerator BeRefused()
    {
        Step("an item the hero may not wear: refused locally with the reason; the same forced to the server: ECode 9");
        // Two counters tell a local refusal from a server's: the notice count rises while the
        // count of move requests stays the same.
        var (requests, notices) = (Bag.Counters.MoveRequests, Notices);
        Bag.OnItemActivate(7);
        Check(Bag.Counters.MoveRequests == requests && Notices == notices + 1, "the level-12 ring was not refused locally");
        Metric("wear_refused_text", Notice);

        Bag.OnItemMove(7, HatSlot, split: false);
        Metric("wrong_slot_text", Notice);
        Check(Bag.Counters.MoveRequests == requests, "a ring into the hat slot was sent to the server");

        // Calls Items directly, past the checks in Bag that have just refused this ring, so that
        // the request reaches the server and its own refusal is tested.
        Items.Move(7, RingSlot);
        // The request must also be over: Busy has to clear after a refusal as well as after a
        // success.
        yield return Wait(() => Bag.Results.LastItemError == MayNotWear && !Items.Busy, 5, "MP_ITEM_ERROR_NACK 9 for the ring");
        Check(Has(7) && !Has(RingSlot), "the refused ring moved");
        Metric("server_refusal_text", Notice);
        yield return Pause(0.3f);
        yield return Shot("wear_refused");
    }

    private IEnumerator TakeOff()
    {
        Step("take the necklace off");
        yield return Activate(NecklaceSlot, () => !Has(NecklaceSlot), "necklace off");
        // The hat is still on, so life returns to the bare value plus 3, not to the bare value
        // itself.
        yield return Wait(() => Hero.MaxLife == bareLife + HatLife, 5, "max life back");
    }

    private IEnumerator Drink()
    {
        Step("potion: life comes back in ticks, the stack shrinks, the cool-down blocks the next one");
        Mock("hurt 80");
        // At full life there would be no recovery to see, so the potion waits until at least 70
        // life is missing.
        yield return Wait(() => Hero.Life + 70 <= Hero.MaxLife, 5, "the hero is hurt");
        var (life, used, requests) = (Hero.Life, Bag.Results.ItemsUsed, Bag.Counters.UseRequests);
        Bag.OnItemActivate(0);
        yield return Wait(() => Bag.Results.ItemsUsed == used + 1, 5, "MP_ITEM_USE_ACK");
        // SplitAndMerge left 8 potions, and one has been drunk.
        Check(Pieces(0) == 7, "the potion stack did not shrink to 7");
        yield return Pause(0.25f);

        var notices = Notices;
        Bag.OnItemActivate(0);
        // requests dates from before the first potion, so + 1 is that potion alone. The second
        // adds a notice but no request.
        Check(Bag.Counters.UseRequests == requests + 1 && Notices == notices + 1,
            "a second potion during the cool-down was not refused locally");
        yield return Shot("potion_cooldown"); // only now: a picture may take longer than the cooldown
        Metric("cooldown_text", Notice);
        yield return Wait(() => Hero.Life >= life + 75, 8, "five recovery ticks (MP_CHAR_LIFE_ACK)");
        Metric("potion_life_before_after", $"{life} -> {Hero.Life} / {Hero.MaxLife}");
    }

    private IEnumerator Discard()
    {
        Step("discard (there are no ground items in this game: discard destroys) with the yes / no box");
        Bag.OnItemDiscard(3);
        Check(Sys.Question.ConfirmOpen, "discard did not ask for a confirmation");
        yield return Pause(0.3f);
        yield return Shot("discard_confirm");
        Sys.Question.AnswerConfirm(false);
        // Leaves time for a discard sent by mistake to show itself before the cell is checked.
        yield return Pause(0.2f);
        Check(Has(3) && !Items.Busy, "answering no still discarded the item");

        Bag.OnItemDiscard(3);
        Sys.Question.AnswerConfirm(true);
        yield return ItemOp(() => !Has(3), "DISCARD 3");

        var notices = Notices;
        Bag.OnItemDiscard(WeaponSlot);
        // A worn item is refused at once with a notice, without the question a bag item gets.
        Check(!Sys.Question.ConfirmOpen && Notices == notices + 1, "a worn item could be discarded");
    }

    private IEnumerator Loot()
    {
        Step("loot: kill a monster - money and the dropped item go straight into the bag");
        ItemUi.CloseWindows();
        // Taken before the fight, because money and item arrive on their own and only a rise over
        // these values proves the loot.
        var (money, obtained) = (Money, Bag.Results.ItemsObtained);
        var monster = Sync.NearestMonster(out _);
        // NearestMonster gives 0 when there is none; the && then skips selecting and attacking.
        Check(monster != 0 && Sync.SelectById(monster) && Sync.AttackById(monster), "no monster to attack");
        yield return Wait(() => Sync.Kills > 0, 25, "the monster dies");
        yield return Wait(() => Bag.Results.ItemsObtained > obtained && Money > money, 5, "MP_ITEM_MONSTER_OBTAIN_NOTIFY + MP_ITEM_MONEY");
        Metric("money_before_after", $"{money} -> {Money}");
        Metric("loot_text", Notice);
        // Drink left 7 potions, and the dropped one has to join that stack instead of taking a
        // cell of its own: 7 + 1 = 8.
        Check(Pieces(0) == 8, "the dropped potion did not top up the stack at position 0");

        Sync.OnClearTarget();
        ItemUi.ToggleInventory();
        yield return Pause(0.5f);
        yield return Shot("after_loot");
    }

    private IEnumerator WearSecondSet()
    {
        Step("wear2 slots (earring x 2, bracelet) after a level-up to 30");
        var notices = Notices;
        // The same earring is activated twice: refused now for the level, and worn after
        // ReachLevel. Only the level differs between the two.
        Bag.OnItemActivate(8);
        Check(Notices == notices + 1 && !Items.Busy, "the level-30 earring was not refused at the current level");
        yield return ReachLevel(30);
        yield return Pause(0.3f);

        yield return Activate(8, () => Holds(EarringSlot, Earring), "earring in 950");
        yield return Activate(9, () => Holds(BraceletSlot, Bracelet), "bracelet in 952");
        // Moves between two worn slots, 950 to 951, with the same call as a move within the bag.
        yield return Move(EarringSlot, EarringSlot + 1, () => Has(EarringSlot + 1) && !Has(EarringSlot),
            "earring to the second earring slot");
        yield return Pause(0.4f);
        Metric("max_life_with_wear2", Hero.MaxLife);
        yield return Shot("wear2");
    }

    private IEnumerator WatchAnother()
    {
        Step("another player changes his weapon (MP_ITEM_APPEARANCE_CHANGE)");
        // Read before the command is given; otherwise the change could already be counted and the
        // wait would never see a rise.
        var others = Sync.PlayerLookChanges;
        Mock("wear 17000");
        yield return Wait(() => Sync.PlayerLookChanges > others, 5, "the other player's avatar updated");
        yield return Pause(1.5f);
        ItemUi.CloseWindows();
        yield return Shot("other_player_weapon");
    }

    private IEnumerator CompareWithServer()
    {
        Metric("item_requests_sent", Items.Sent);
        Metric("item_requests_confirmed", Items.Acks);
        Metric("item_requests_refused_by_server", Items.Errors);
        Metric("item_messages_guarded", Items.Guarded);
        Metric("item_notices", Notices);
        Metric("hero_look_changes", Sync.HeroLookChanges);
        WorldMetrics();

        Step("compare with the server: leave, enter again, the game-in burst must equal the local state");
        // Both are kept before leaving, as the next entry replaces the local items with those the
        // server sends.
        var (before, money) = (ItemSnapshot(), Money);
        yield return LeaveToSelect();
        yield return Pause(1);
        yield return Shot("select_new_look");
        yield return EnterWorld(shots: false);
        yield return Wait(() => Sys.Visible, 15, "windows ready again");

        Metric("items_match_server_state", before == ItemSnapshot());
        Metric("items_final", Items.Count);
        CheckSame(("local", before), ("server", ItemSnapshot()), "the item state differs from what the server sent at the next game-in");
        Check(Money == money, "money differs after the second game-in");
        yield return Pause(2);
        yield return Shot("world_again");
        yield return LeaveToSelect();
        yield return Logout();
    }

    /// <summary>
    /// Asks through Bag, so the local rules apply, unlike a direct Items.Move. The state in done
    /// should not hold before the call, or the wait proves nothing.
    /// </summary>
    private static IEnumerator Move(int from, int to, Func<bool> done, string what)
    {
        Bag.OnItemMove(from, to, split: false);
        yield return ItemOp(done, what);
    }

    /// <summary>
    /// Takes a position, not an item index. The same call wears an item lying in the bag and takes
    /// off one in a worn slot.
    /// </summary>
    private static IEnumerator Activate(int position, Func<bool> done, string what)
    {
        Bag.OnItemActivate(position);
        yield return ItemOp(done, what);
    }

    private static bool Has(int position) => Items.At(position) != null;
}
