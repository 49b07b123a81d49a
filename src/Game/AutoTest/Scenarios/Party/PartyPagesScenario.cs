/*
 * Runs four stages in one session: a duel up to its victory title, an application to a listed
 * party, a party of the hero's own, and a formation whose buff must outlast a map change.
 * ApplyAndLeave ends without a party so that Lead can found one, and Formation uses the full party
 * that Lead leaves behind. Windows are opened partly by clicks and partly by direct calls; mock
 * commands stand for the other players. State is read from the session in Party and from the
 * hero's critical value.
 */
using System.Collections;
using VQ.Game.Hud;
using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The public list, a full panel with the party's bonus, a formation over a map change, and a duel to its title.</summary>
[Plays("partypages", Limit = 300)]
internal sealed class PartyPagesScenario : PartyScenario
{
    private const string Matching = "PartyMatchingDlg/", Decision = "duel decision";
    /// <summary>
    /// Field is the map to which the formation is carried; TigerCritical is the rise in the
    /// critical value expected from the picked formation.
    /// </summary>
    private const int Field = 19, TigerCritical = 6;
    private static int Critical => Game.World!.Hero!.ShopItemOption.Critical;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return Duel();
        yield return ApplyAndLeave();
        yield return Lead();
        yield return Formation();
        // Checked last, so that it covers the messages of the whole run.
        Check(Party.Guarded == 0, $"{Party.Guarded} messages had a wrong length");
    }

    /// <summary>
    /// Follows the duel from question to end. The opponent must be out of reach during the
    /// count-down and within reach after the start, so both sides of that moment are checked.
    /// </summary>
    private IEnumerator Duel()
    {
        Mock("duelask");
        yield return Until(() => Find(Decision) != null, "the challenge");
        var size = (Screen.Width, Screen.Height);
        // The window shrinks by 80 in width and goes back while the question is open; the answer
        // below then has to find the dialog after two layouts.
        Window.Resize(size.Width - 80, size.Height);
        yield return Pause(0.5f);
        Window.Resize(size.Width, size.Height);
        yield return Shot("duel-question", after: 0.5f);
        yield return ClickCaption(Decision, Yes);
        yield return Until(() => Find("duel/digit") != null, "the count-down");
        yield return Shot("duel-ready");
        Check(!Sync.CanAttackPlayer(Sync.Find(PeerId)!), "the opponent may be struck before the start");
        yield return Wait(() => Party.IsDuelOpponent(PeerId), 8, "the start");
        yield return Shot("duel-fight");
        Check(Sync.AttackById(PeerId), "the opponent can't be struck");
        var opponent = Sync.Find(PeerId)!;
        // A real blow must land before the mock command deals the rest, which proves that the
        // hero's own attack works.
        yield return Wait(() => opponent.Life < opponent.MaxLife, 10, "a blow");
        Mock("peerhurt 99999");
        yield return Until(() => Party.VimuResult == DuelTitle.Won, "the victory");
        yield return Shot("duel-won", after: 2.7f);
        // Life must be full again once the victory is shown, although the duel itself ends only
        // later.
        Check(opponent.Life == opponent.MaxLife, "the loser's frame still shows too little life");
        yield return Wait(() => Party.BattleKind == PartyBattleKind.None && Find("duel") == null, 8, "the duel's end");
    }

    private IEnumerator ApplyAndLeave()
    {
        Mock("parties 18");
        Sys.Skills.OnAbilityUse(PartyCommands.MatchingAbility);
        yield return Pause(0.5f);
        yield return Click(Matching + "PARTYMATCHING_REFLESH_BTN");
        yield return Until(() => Party.Matching.Count == 18, "the public list");
        yield return Pause(0.2f);
        // Picks by minimum level 1 and not by position; First throws if no party in the list has
        // it.
        yield return Click($"content/party {Party.Matching.First(party => party.Min == 1).Id}");
        yield return Shot("matching");
        yield return Click(Matching + "PARTYMATCHING_JOIN_BTN");
        // Two members are the master and the hero; the count reaches 2 only after the application
        // was accepted.
        yield return Until(() => Party.PartyMembers.Count == 2, "the master's consent");
        Party.LeaveParty();
        yield return Until(() => Party.PartyIdx == 0, "leaving");
        Hud.CloseSystems();
    }

    private IEnumerator Lead()
    {
        Sys.Skills.OnAbilityUse(PartyCommands.PartyAbility);
        yield return Shot("form", after: 0.3f);
        yield return Click("PartyCreate/PA_CREATE_OK");
        yield return Until(() => Party.LeadsParty, "the party");
        LegacyRight.KaikonToggle(FormationMode.Party);
        yield return Pause(0.3f);
        yield return Click("kaikon/use");
        // The hero is still alone in the party here, so use must bring up a message. This has to
        // come before the members are added.
        Check(Sys.ItemUi.ConfirmOpen, "a formation for one is not refused");
        yield return Shot("formation-refused", after: 0.3f);
        ItemUi.CloseConfirm();
        LegacyRight.TestCloseAll();

        Mock("partymembers 6");
        // The roster must be full, since the bonus is checked right after.
        yield return Until(() => Party.PartyMembers.Count == PartyMember.Slots, "six members");
        Check(PartyBonus.PartyEventBonus(Party), "a full party has no bonus");
        yield return Shot("panel", after: 1);
        foreach (var page in new[] { HudUxel.SystemPage.Party, HudUxel.SystemPage.Journal, HudUxel.SystemPage.Pets })
        {
            Hud.OpenSystem(page);
            yield return Shot($"page-{page}", after: 0.2f);
        }
        Hud.CloseSystems();
    }

    /// <summary>
    /// Opens the guild formation for a look, then sets and uses one for the party. The critical
    /// value is measured three times against the one before use: with 4 at first, it must be 10
    /// after use, still 10 on the next map, and 4 again at the end.
    /// </summary>
    private IEnumerator Formation()
    {
        LegacyRight.TestKaikon(FormationMode.Guild);
        yield return Pause(0.3f);
        yield return Click("kaikon/prev");
        yield return Shot("formation-guild", after: 0.2f);
        LegacyRight.TestCloseAll();

        LegacyRight.KaikonToggle(FormationMode.Party);
        yield return Pause(0.3f);
        yield return Click("kaikon/slot 2");
        yield return Pause(0.6f);
        yield return Click("kaikon/slot 2");
        yield return Shot("formation-picker", after: 0.2f);
        yield return Click("kaikon/pick row 1/pick");
        // Taken just before use, as both the rise and the return are measured from it.
        var before = Critical;
        yield return Click("kaikon/use");
        yield return Until(() => Critical == before + TigerCritical, "the formation's buff");
        yield return Shot("formation-buff");
        yield return ToMap(Field);
        yield return Until(() => Critical == before + TigerCritical, "the buff on the next map");
        yield return Until(
            () => NodePath.LabelThat(Find("party commands"), text => text.EndsWith(" CH1]", StringComparison.Ordinal)) != null,
            "the members' maps");
        // The members' maps shown in the panel must not leave their marker in the chat log as a
        // readable line.
        Check(!Sys.Lines.ChatLog.Any(line => line.Text.Contains(ChatMarks.PartyMap)), "a marker shows in chat");
        yield return Shot("next-map");
        Mock("formationend");
        yield return Until(() => Critical == before, "the values as they were");
        Party.LeaveParty();
        yield return Until(() => Party.PartyIdx == 0, "the end of the party");
        // The party must be gone first: only then is the party chat expected to return the message
        // for having none.
        Check(Sys.ChatInput.SubmitChat("@hi") == GameText.Msg(112, Txt.ChatNoParty), "the chat of a party that has ended doesn't say so");
    }
}
