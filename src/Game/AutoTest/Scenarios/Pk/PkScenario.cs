/*
 * Plays both sides of killing between players, with mock commands to bring on the other people.
 * The hero dies twice, first without a guild and then with one, and sets a bounty the second time;
 * then buys the right to hunt, collects the prize, and at last turns murderer. The parts share the
 * hero's money, fame and the bounty on the server, so they depend on their order: the hunt needs
 * the right just bought, and the fame check after it needs a hero who has not murdered yet.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The hero is murdered and sets a bounty, hunts the killer down, and then kills and loots a traveller.</summary>
[Plays("killers", Limit = 240)]
internal sealed class PkScenario : PeopleScenario
{
    private const uint Traveller = 30_401, Bandit = 30_402, Purse = 100_000, Prize = 20_000;
    private const float FallSeconds = 3; // in which the hero is seen to fall
    private const int Town = 17, Field = 19, NpcBailiff = 77;
    /// <summary>
    /// The number in the loot path is the traveller's id written out, and must be changed together
    /// with it.
    /// </summary>
    private const string List = "WantNpc/WANTNPC_", Loot = "looting 30401/";

    private static WantedSession Wanted => Game.Wanted;

    protected override IEnumerator Play()
    {
        yield return EnterForNpc();
        // A known sum, from which the hunt later works out what must be left.
        yield return SetMoney(Purse);
        LegacyPk.Toggle();
        yield return WaitForMessage(PkMessageIds.NotAllowed);
        yield return DieWithoutAGuild();
        yield return SetABounty();
        yield return BuyTheRight();
        yield return Collect();
        yield return KillAndLoot();
    }

    private IEnumerator DieWithoutAGuild()
    {
        Step("murdered in the field without a guild: the bounty comes once the hero has been seen to fall");
        yield return ToMap(Field);
        yield return WaitForMessage(PkMessageIds.AllowedHere);
        // Taken before the bandit is called, so the time to the offer covers the whole attack and
        // fall.
        var struck = Clock.Real;
        Mock("bandit");
        yield return Wait(() => Find("WantRegist") != null, 15, "the offer of a bounty");
        Check(Clock.Real - struck >= FallSeconds, "the bounty is offered before the hero has been seen to fall");
        // No bounty is set this time, so the list will later hold just the one from the second
        // death.
        yield return Click("WantRegist/WANTREG_CANCEL");
        yield return Rise();
    }

    private IEnumerator SetABounty()
    {
        Step("murdered in the field: the guild, the bounty and where to rise, one after the other");
        // Being in a guild brings one more question, which has to come before the offer of a
        // bounty.
        Mock("guild JadeHall 5");
        Mock("bandit");
        yield return WaitForMessage(PkMessageIds.BeingLooted, "Bandit");
        yield return Until(() => Sys.Incoming.Open && Hud.ReviveShown, "the question whether to call the guild");
        // A second longer than the fall, by which time the other windows would have opened if the
        // question didn't hold them back.
        yield return Pause(FallSeconds + 1);
        yield return Shot("guild");
        Check(Find("WantRegist") == null && Find("revive") == null, "more lies open than the question");
        yield return Answer(Txt.No);
        yield return Until(() => Find("WantRegist") != null, "the offer of a bounty");
        Check(Find("revive") == null, "the choice where to rise lies beside the bounty");
        // An amount outside the allowed range. The window must stay open after the refusal, since
        // the valid prize is written into the same field.
        yield return Write("WantRegist", "999");
        yield return Click("WantRegist/WANTREG_OK");
        yield return WaitForMessage(PkMessageIds.PrizeOutOfRange);
        yield return Write("WantRegist", $"{Prize}");
        yield return Shot("bounty");
        yield return Click("WantRegist/WANTREG_OK");
        yield return WaitForMessage(PkMessageIds.Registered);
        yield return Rise();
    }

    private IEnumerator Rise()
    {
        yield return Wait(() => Find("revive") != null, 15, "the choice where to rise");
        // The hero rises only when the looting is over, so the bandit's window of time isn't cut
        // short.
        yield return Wait(() => !Game.Pk.Looted, 15, "the end of the looting");
        Sync.OnRevive(0);
        yield return Until(() => !Sync.HeroDead, "the hero to rise");
    }

    private IEnumerator BuyTheRight()
    {
        Step("the bailiff's list");
        // Enough names to fill eleven pages, which the paging below needs.
        Mock("outlaws 130");
        yield return ToMap(Town);
        yield return Warp(16_400, 35_600);
        yield return TalkTo(NpcBailiff, 15, "the bailiff");
        Check(ClickLink(NpcLinkType.Open, 0), "the bailiff has no list");
        yield return Click(List + "BACKLISTBTN");
        yield return Click(List + "5LISTBTN");
        // Pages come in groups of five: one group on begins at 6, and its fifth button is page 10.
        // Going a group back from there must lead to page 1, not 5.
        yield return Until(() => Wanted is { CurPage: 10, TotalPage: 11 }, "the tenth page");
        yield return Click("WantNpc/row 3");
        yield return Click("WantNpc/combo hit");
        yield return Shot("list");
        yield return Click(List + "FRONTLISTBTN");
        Check(Wanted.CurPage == 1, "the group before the tenth page does not begin with the first");
        yield return Click("WantNpc/combo 1");
        // The rows are compared with their own sorted copy. That sort is stable, so rows with
        // equal prizes may stand in any order.
        yield return Until(() => Wanted.Rows.SequenceEqual(Wanted.Rows.OrderByDescending(row => row.Prize)), "the highest prizes");
        // The name is read before Buy clicks the first row, and the message must then carry it.
        yield return Buy("BUYNPCBTN", Wanted.Rows[0].Name);
        yield return Click(List + "MYWANTBTN");
        yield return Click("WantNpc/row 0");
        yield return Click(List + "GIVEUPBTN");
        yield return Answer(Txt.Yes);
        // Both the rights and the rows shown must be empty, so a right that is gone but still
        // drawn fails.
        yield return Until(() => Wanted is { List: [], Rows: [] }, "the right to be given up");
        yield return Shot("no-rights", after: 0.2f);

        yield return Click(List + "SORTBTN");
        yield return Click(List + "SEARCHMODEBTN");
        yield return Write("WantNpc", "band");
        yield return Click(List + "SEARCHBTN");
        // Part of the name in small letters has to find the bandit, as the single row, with the
        // prize set earlier.
        yield return Until(() => Wanted.Rows is [{ Name: "Bandit", Prize: Prize }], "the bounty in the list");
        yield return Buy("BUYSEARCHBTN", "Bandit");
        yield return Shot("search");
        yield return Click("WantNpc/CMI_CLOSEBTN");
        yield return Until(() => !Sync.InDeal, "the end of the deal");
    }

    private IEnumerator Buy(string button, string name)
    {
        // Buys whatever stands first in the list, so the caller must have put the wanted name
        // there.
        yield return Click("WantNpc/row 0");
        yield return Click(List + button);
        yield return Answer(Txt.Yes);
        yield return WaitForMessage(PkMessageIds.RightBought, name);
    }

    private IEnumerator Collect()
    {
        Step("the hunt");
        yield return ToMap(Field);
        Mock("banditwounded");
        yield return Kill(Bandit);
        yield return WaitForMessage(PkMessageIds.HuntDone, "Bandit", GameText.Num(Prize));
        // The bounty of 20,000 was paid when it was set and comes back as the prize, so only the
        // charges for two rights are missing. The right given up is not refunded.
        yield return Until(() => Game.World!.Money == Purse - 2 * WantedSession.Charge, "the prize");
        yield return Click($"looting {Bandit}/PLI_BTN_CLOSE");
        Check(LegacyPk.LootWindows == 0 && Game.Pk.Hero!.BadFame == 0, "the hunt has left a window or bad fame");
    }

    private IEnumerator KillAndLoot()
    {
        Step("the hero murders a player");
        Mock("traveller");
        yield return Until(() => Sync.Find(Traveller) != null, "the traveller");
        // Before the mode is switched on the traveller must be no target, or the attack below
        // would prove nothing about it.
        Check(!Sync.CanAttackPlayer(Sync.Find(Traveller)!), "the peaceful may strike each other");
        yield return Click("world icon pk");
        yield return Shot("question", after: 0.3f);
        yield return Answer(Txt.Yes);
        yield return WaitForMessage(PkMessageIds.ModeOn);
        yield return Kill(Traveller);
        yield return Click(Loot + "hit 3");
        // The fourth cell is opened first and must be empty; the first cell must then yield an
        // item and end the looting.
        yield return Until(() => Game.Pk.LootDialogs[Traveller].CellKind[3] == PkSession.LikNone, "an empty cell");
        yield return Shot("loot");
        yield return Click(Loot + "hit 0");
        yield return Until(() => Game.Pk.LootDialogs[Traveller] is { End: true, CellItem: [not 0, ..] }, "the item");
        yield return Shot("looted", after: 0.3f);
        // This window is left to close by itself, unlike the bandit's, which was closed by its
        // button.
        yield return Wait(() => LegacyPk.LootWindows == 0, 12, "the loot's time to run out");
        Check(Game.Pk.Hero!.BadFame > 0, "no bad fame for a murder");
        // Going to town with the mode still on must end it, which the message confirms.
        yield return ToMap(Town);
        yield return WaitForMessage(PkMessageIds.ModeOver);
    }

    private static IEnumerator Kill(uint id)
    {
        // Someone just called may not be in the world yet, or not open to attack, so both are
        // awaited before the blow.
        yield return Until(() => Sync.Find(id) is { } player && Sync.CanAttackPlayer(player), "a player to attack");
        Sync.AttackPlayer(Sync.Find(id));
        yield return Wait(() => Game.World!.Find(id)?.Dead == true, 20, "the death");
    }
}
