/*
 * Replays a batch of reported problems in one session of a new guest: a changed character on
 * return, a retired event, wrong names in tables, missing reward icons, too many boxes opened, and
 * a pet called too early or twice. ReturnAsGuest must come first, as it creates the character that
 * the rest play with. Items are obtained through Mock commands, and the checks then wait for the
 * client's state to follow. Where something must not happen, they pause and look again.
 */
using System.Collections;
using VQ.Game.Flow;
using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>One check for each of a batch of problems that players have reported.</summary>
[Plays("reportbatch")]
internal sealed class ReportBatchScenario : ItemScenario
{
    private const int BottleHuntAction = 107;
    private const int Crossroads = 6;
    private const int Herbs = 340, Rabbit = 2; // monster kinds
    private const int LuckyRewards = 84;
    private const int TreasureBox = 53125, PetSummon = 35001;

    private static readonly (int Keeper, int Destination)[] portals = [(1009, 67), (1010, 13)];

    protected override IEnumerator Play()
    {
        yield return ReturnAsGuest();
        yield return EnterWorld(shots: false);
        yield return Wait(() => Flow.Systems is { Visible: true }, 15, "world UI");
        CheckBottleHuntAndTables();
        yield return CountLuckyRewards();
        yield return OpenSomeBoxes();
        yield return RestorePetLate();
    }

    private IEnumerator ReturnAsGuest()
    {
        yield return ToLogin(shots: false);
        Flow.OnGuest();
        yield return Wait(FlowState.CharacterSelect, 20, "new guest character list");
        CharName = TestAccount.Numbered("NewQA"); // starts without the boxes that other test characters have
        yield return CreateCharacter(shots: false, negativeChecks: false, woman: false, weapon: 0);
        // Kept from before the logout, to be compared with the character that the second guest
        // login lists.
        var guestCharacter = Selected.Id;

        Step("the guest returns to the same character");
        Flow.OnLogout();
        yield return Wait(FlowState.Login, 8, "guest logged out");
        Flow.OnGuest();
        yield return Wait(FlowState.CharacterSelect, 15, "returning guest login");
        // The list must hold exactly this one character. A guest login that opened another account
        // would show none or a different id.
        Check(Flow.Characters.Cards is [var only] && only.Id == guestCharacter, "returning guest character changed");
    }

    private void CheckBottleHuntAndTables()
    {
        Step("the retired bottle hunt, the portals' names and the hunt's targets");
        // The event must be closed in two ways: its button gives no hover, and its chat command
        // gets the notice that the activity is closed.
        Check(
            !LegacyRight.TestHover(BottleHuntAction) && Sys.ChatInput.SubmitChat(".fh info") == "กิจกรรมนี้ปิดแล้ว",
            "retired bottle hunt is accessible");
        // A portal's keeper bears the name of the map it leads to: at the crossroads, keeper 1009
        // must be called like map 67.
        foreach (var (keeper, destination) in portals)
            Check(GameTables.StaticNpcName(Crossroads, keeper) == GameTables.MapName(destination), "portal display names");
        // One kind of each sort is tested, so a table that marks everything or nothing as a
        // gathering object fails.
        Check(
            GameTables.Monster(Herbs) is { GatheringObject: true } && GameTables.Monster(Rabbit) is { GatheringObject: false },
            "hunt target table");
    }

    private IEnumerator CountLuckyRewards()
    {
        Step("the lucky draw shows its rewards");
        LegacyItem2.TestLucker(spinPreview: false);
        // While the dialog doesn't exist the count is null, which isn't 84, so the wait simply
        // goes on.
        yield return Wait(
            () => Find("LuckerDlg")?.Children.Count(IsVisibleReward) == LuckyRewards, 12, "84 visible reward icons before spinning");
        LegacyItem2.ToggleLucker();
    }

    /// <summary>
    /// The outer name has a blank after "icon", the picture inside has none. A cell counts only if
    /// that picture is enabled and has a sprite, so empty frames don't help to reach 84.
    /// </summary>
    private static bool IsVisibleReward(Node cell) =>
        cell.Name.StartsWith("icon ", StringComparison.Ordinal)
        && cell.Children.FirstOrDefault(child => child.Name == "icon")?.Get<Image>() is { Enabled: true, Sprite: not null };

    private IEnumerator OpenSomeBoxes()
    {
        Step("three of five boxes");
        Mock($"loot {TreasureBox} 5");
        yield return Wait(() => FiveBoxes() != null, 8, "five treasure boxes");
        // The place is remembered now, because FiveBoxes no longer finds the stack once its number
        // has changed.
        int position = FiveBoxes()!.Position;
        Bag.Activate(position, use: true);
        // Three of five are opened, so two must stay.
        ItemUi.SubmitCount(3);
        yield return Wait(TwoLeft, 6, "three acknowledged boxes");
        yield return Pause(0.5f);
        // Looked at again after a pause, because an extra box might be opened late: a fourth would
        // leave one.
        Check(TwoLeft(), "opened extra boxes");

        // An empty place gives false, so a stack that vanished altogether doesn't pass.
        bool TwoLeft() => Items.At(position) is { } box && ItemRules.Pieces(box) == 2;

        static ITEMBASE? FiveBoxes() => Items.All.FirstOrDefault(item => item.InfoIdx == TreasureBox && ItemRules.Pieces(item) == 5);
    }

    private IEnumerator RestorePetLate()
    {
        Step("the remembered pet waits for its record, and is called once");
        Mock($"loot {PetSummon} 1");
        yield return Wait(() => ItemCount(PetSummon) > 0, 5, "pet summon item");
        // The server sends the pet's record with the item. It must be there already, or it would arrive after the reload below.
        yield return MockSnapshot();
        var petItem = Items.All.First(item => item.InfoIdx == PetSummon).Id;
        var pets = Game.Pets;
        var key = PetServices.LastPetKey(Game.HeroId);
        // Null records that the key didn't exist, so that the finally block can delete it instead
        // of storing a value.
        var remembered = Settings.Has(key) ? Settings.Text(key) : null;
        var answers = 0;
        // Subscribed before the load, so that a summon which comes too early is counted.
        pets.SummonConfirmed += Count;
        try
        {
            Settings.Set(key, $"{petItem}");
            // The remembered pet is the new item, but its ownership record isn't there yet. During
            // the next nine seconds no summon may be confirmed.
            pets.Load(Game.World!.Hero!);
            yield return Pause(9);
            Check(answers == 0, "pet restore before ownership arrived");

            // Now the missing record arrives, which must set off the delayed summon.
            pets.AddOwned(new PET_TOTALINFO { bAlive = 1, PetSummonItemDBIdx = petItem });
            yield return Wait(() => pets.IsSummoned(petItem), 5, "late pet ownership restored");
            yield return Pause(3);
            // Three more seconds leave time for a second call, which would send the pet away
            // again. Both the number of answers and the final state are therefore checked.
            Check(answers == 1 && pets.IsSummoned(petItem), "repeated pet toggle");
        }
        finally
        {
            // Runs after a failure too, so neither the handler nor the test's pet is left behind
            // in the settings.
            pets.SummonConfirmed -= Count;
            if (remembered == null) Settings.Delete(key);
            else Settings.Set(key, remembered);
        }

        // Counts confirmations of either kind: a summon followed by a dismissal makes 2 and fails.
        void Count(bool summoned) => answers++;
    }
}
