/*
 * Drives NPC conversations from the first click to a map change, comparing the client's Deal state
 * with what the mock server holds. Play runs the steps in a fixed order on one login, and they
 * share running counters that are not reset between them. Some checks expect totals from the start
 * of the run, such as one speech ACK, one save point or one watchdog firing, so a step that is
 * added, repeated or moved can break another. Other checks take a counter first and test the
 * difference. TakeStock closes with totals over all steps, before the return to character select.
 */
using System.Collections;
using VQ.Game.Flow;
using VQ.Game.Legacy;
using VQ.Game.Sync;

namespace VQ.Game.AutoTests;

/// <summary>Every way into a talk and out of it. None may leave the hero in a deal, on either side of the link.</summary>
[Plays("npc", Limit = 300)]
internal sealed class NpcScenario : PeopleScenario
{
    /// <summary>
    /// Scripts is an exact count: Play fails at its first check when the loaded talk data holds
    /// more or fewer NPCs, so it must change along with that data.
    /// </summary>
    private const int Scripts = 268, Portal = 1032, Field = 19, TownsmanKind = 42;
    private const int GuildStore = 2, MallStore = 3, NoGuildMessage = 35;
    private const uint NobodysId = 0xA0000FFF, NobodysNumber = 9999;
    private const float TalkingDistance = 700; // cm
    private const string Channels = "HUD/hud/options/panel";

    /// <summary>
    /// The last entry of the chat log. Indexing from the end throws on an empty log, so read it
    /// only once something has been written there.
    /// </summary>
    private static string NewestLine => Sys.Lines.ChatLog[^1].Text;

    protected override IEnumerator Play()
    {
        yield return EnterForNpc();
        Check(NpcDb.ScriptCount == Scripts && NpcDb.Pages(NpcGuide) != null, $"the talk scripts are not loaded ({NpcDb.ScriptCount} NPCs)");
        yield return OpenFirstPage();
        yield return TurnPages();
        yield return CloseTalk();
        yield return AskForWhatIsMissing();
        yield return SpeakInVain();
        yield return LeaveDealIdle();
        yield return LoseDealWindow();
        yield return SaveLoginPoint();
        yield return RefusePortal();
        yield return FollowMapLink();
        TakeStock();
        yield return LeaveToSelect();
        yield return Logout();
    }

    /// <summary>
    /// Must be the first talk of the run, since it expects the total of speech ACKs to be exactly
    /// 1. It leaves the window open on the first page, which TurnPages relies on.
    /// </summary>
    private IEnumerator OpenFirstPage()
    {
        Step("click an NPC: walk into talking range, speech request, talk window with its first page");
        Check(Sync.NpcPosition(NpcGuide, out var guide), "the guide NPC (unique 250) is not in view");
        Metric("talk_start_distance", MapPoints.FlatDistance(Sync.HeroPositionCm, guide));
        yield return TalkTo(NpcGuide, 20, "the guide");

        // Measured after the window has opened, against the guide's position read before the walk.
        // That shows where the hero stopped: at most 700 from the NPC.
        var distance = MapPoints.FlatDistance(Sync.HeroPositionCm, guide);
        int shown = Sys.NpcUi.LinkCount, links = Talk.TalkLinks.Count;
        Metric("talk_distance", distance);
        Metric("talk_title", Talk.TalkTitle);
        Metric("talk_first_page", Talk.TalkPageId);
        Metric("talk_first_page_links", links);
        Check(distance <= TalkingDistance, $"the speech request went out {distance} units from the NPC (NPC_TALKING_DISTANCE 700)");
        Check(Sync.InDeal && Npc.SpeechAcks == 1, "no Deal state / speech ACK after the talk window opened");
        Check(Talk.TalkPageId == NpcDb.Pages(NpcGuide)![0].Id && Talk.TalkText.Trim() != "" && Talk.TalkTitle != "",
            "the first page of the NPC's script is not shown");
        // LinkOf gives the index of a matching entry on the open page, and a negative number
        // stands for no match. Here no match is the wanted result.
        Check(LinkOf(NpcLinkType.Quest, AnyData) < 0, "a quest-list entry is shown without a quest for this NPC");
        Check(shown == links && links >= 2, $"menu entries on screen: {shown}, expected {links}");
        yield return Shot("talk", after: 0.6f);
    }

    /// <summary>
    /// Works on the window left open by OpenFirstPage and leaves it open for CloseTalk.
    /// </summary>
    private IEnumerator TurnPages()
    {
        Step("no walking while talking; a page entry opens its page");
        // Two conditions, because a refused order alone would not show that the hero is standing
        // still.
        Check(!Walk(300, 0) && !Sync.HeroMoving, "the hero can walk in the Deal state");
        var link = LinkOf(NpcLinkType.Page, AnyData);
        Check(link >= 0, "the guide's first page has no page entry");
        // Read before the click, which replaces the open page and with it the entries that the
        // index refers to.
        var wanted = Talk.TalkLinks[link].Data;
        Metric("page_entry_text", Talk.TalkLinkText(link));
        Talk.OnNpcLink(link);
        Check(Talk.TalkOpen && Talk.TalkPageId == wanted, $"the page entry did not open page {wanted}");
        Metric("second_page", Talk.TalkPageId);
        yield return Shot("page2", after: 0.4f);

        // Only the first dialogue of a page is looked at, and a page without dialogues does not
        // match the pattern. With no such page the metric is -1 and the step ends early without
        // failing.
        var stressed = NpcDb.Pages(NpcGuide)!.Find(page => page.Dialogues is [var id, ..] && NpcDb.Dialogue(id).Any(HasSwitch));
        Metric("page_with_stressed_words", stressed?.Id ?? -1);
        if (stressed == null) yield break;
        Talk.OpenTalkPage(stressed.Id);
        Metric("stressed_runs_on_that_page", Talk.TalkStressRuns);
        // Both halves are needed: runs were found, and no '$' is left in the text the player
        // reads.
        Check(Talk.TalkStressRuns > 0 && !HasSwitch(Talk.TalkText), "the colour switches of the dialogue were not parsed");
        yield return Shot("stress", after: 0.4f);

        static bool HasSwitch(string line) => line.Contains('$');
    }

    private IEnumerator CloseTalk()
    {
        Step("close: the window goes, the Deal state ends (MP_CHAR_STATE_NOTIFY)");
        // Kept so that the close can be held to exactly one notify: none would leave the server in
        // the deal, and two would be one too many.
        var notifies = Npc.StateNotifies;
        Talk.OnNpcClose();
        Check(!Talk.TalkOpen && !Sync.InDeal && Npc.StateNotifies == notifies + 1,
            "closing the talk window did not end the Deal state with one notify");
        // The client's own flag says nothing about the other side, so the mock is asked for its
        // state too.
        yield return NpcSnapshot();
        Check(!NpcSnap.InDeal, "the mock still holds the Deal state after the window was closed");
        Check(Walk(200, 100), "the hero cannot walk after the window was closed");
        yield return Pause(1);
    }

    private IEnumerator AskForWhatIsMissing()
    {
        Step("entries of systems that do not exist yet: a clear line, the window stays");
        yield return TalkToKeeper();
        int guild = LinkOf(NpcLinkType.Open, GuildStore), mall = LinkOf(NpcLinkType.Open, MallStore);
        Check(guild >= 0 && mall >= 0, "the keeper's menu lacks the guild / mall warehouse entries");

        var notices = Talk.NpcNotices;
        Talk.OnNpcLink(guild);
        Check(Talk.NpcNotices == notices + 1 && Talk.LastNpcNotice == ItemDb.Msg(NoGuildMessage) && Talk.TalkOpen,
            $"guild warehouse without a guild: expected msg 35 and an open window, got '{Talk.LastNpcNotice}'");

        // Built before the click from the entry's own label, then compared with both the stored
        // notice and the one on screen.
        var expected = GameLanguage.Fill(Txt.NpcNotYet, Talk.TalkLinkText(mall));
        Talk.OnNpcLink(mall);
        Metric("not_available_text", Talk.LastNpcNotice);
        Check(Talk is { NpcNotAvailable: 1, TalkOpen: true } && Sync.InDeal && Talk.LastNpcNotice == expected
            && Sys.NpcUi.Notice == expected,
            "the mall warehouse entry did not answer with the not-available line");
        yield return Shot("not_available", after: 0.5f);
        Talk.OnNpcClose();
    }

    private IEnumerator SpeakInVain()
    {
        Step("an NPC without a talk script, a refused speech request");
        Mock($"visitor {NpcMockDealer} {TownsmanKind} 18400 35700");
        // The visitor's last two numbers and this target differ by 300 and 200, about 361 in a
        // straight line, which is below the 700 of TalkingDistance.
        yield return Warp(18100, 35500);
        var acks = Npc.SpeechAcks;
        // The condition is itself the request: it is tried again until TalkToNpc accepts it. The
        // ACK count is therefore taken beforehand.
        yield return Wait(() => Sync.TalkToNpc(NpcMockDealer), 10, "the mock's own NPC in view");
        // The server does accept this request, so the ACK count rises by one; the client has to
        // leave the Deal state on its own because there is no page to show.
        yield return Wait(() => Npc.SpeechAcks == acks + 1 && !Sync.InDeal, 15, "speech answer of the NPC without a script");
        Check(!Talk.TalkOpen, "a talk window opened for an NPC without a script");
        Metric("no_script_text", NewestLine);

        var nacks = Sync.SpeechNacks;
        // Sent straight through Npc.Speak with an id and number that belong to no NPC, since
        // TalkToNpc needs one in view. The refusal must carry the same number back.
        Npc.Speak(NobodysId, (int)NobodysNumber);
        yield return Wait(() => Sync.SpeechNacks == nacks + 1, 6, "MP_NPC_SPEECH_NACK");
        Check(!Sync.InDeal && Sync.LastSpeechNack == NobodysNumber,
            $"a refused speech request left the Deal state (data {Sync.LastSpeechNack})");
        Metric("speech_refused_text", NewestLine);
    }

    /// <summary>
    /// Enters the Deal state without opening a window, so nothing but the watchdog is left to end
    /// it. This must stay the only step in which it fires.
    /// </summary>
    private IEnumerator LeaveDealIdle()
    {
        Step("a Deal state that nothing holds ends by itself (this client's watchdog)");
        Npc.StartDeal();
        Check(!Walk(200, 0), "the hero walks in a Deal state without a window");
        var begun = Clock.Real;
        yield return Wait(() => !Sync.InDeal, 18, "the watchdog to end the idle Deal state");
        var seconds = Clock.Real - begun;
        Metric("watchdog_seconds", seconds);
        var told = Talk.LastNpcNotice!.StartsWith(Txt.NpcNoAnswer, StringComparison.Ordinal);
        // The accepted span runs from 11 seconds to the 18 of the wait: ending sooner fails here,
        // and later runs into the time limit.
        Check(Sys.Deals.Watchdog.Fired == 1 && told && seconds >= 11, "the watchdog did not end the idle Deal state as specified");
    }

    private IEnumerator LoseDealWindow()
    {
        Step("a deal whose window is gone ends at once, with a word to the server and none to the player");
        // All three are taken before the deal starts: afterwards the notifies must be one higher,
        // while watchdog firings and player notices must not have moved.
        var (notifies, fired, notices) = (Npc.StateNotifies, Sys.Deals.Watchdog.Fired, Talk.NpcNotices);
        Npc.StartDeal();
        LegacyNpcSmall.TestOpen(1);
        yield return Pause(1);
        // Proves that an open window keeps the deal alive for the whole pause. Without this, the
        // end seen below could not be put down to closing the window.
        Check(Sync.InDeal && Sync.Blocks.ReasonFor(HeroActions.Walk) == Txt.BlockedTalking, "the open window did not hold the deal");
        LegacyNpcSmall.TestCloseAll();
        // One second is far below the 11 that the watchdog needs at least, so it cannot be what
        // ends this deal.
        yield return Wait(() => !Sync.InDeal, 1, "the end of the deal");
        Check(Npc.StateNotifies == notifies + 1 && Sys.Deals.Watchdog.Fired == fired && Talk.NpcNotices == notices,
            "the server was not told, or the player was");
    }

    private IEnumerator SaveLoginPoint()
    {
        Step("save point NPC: question with its name, MP_USERCONN_SAVEPOINT_SYN");
        yield return WarpToSquare();
        yield return Wait(() => Sync.TalkToNpc(NpcSavePoint), 10, "the save-point NPC in view");
        yield return Wait(() => Sync.NpcConfirmOpen, 15, "the save-point question");
        // Covering the question with the large map must drop the deal as well. The NPC is then
        // asked again, and the later total of one save point shows that the covered question set
        // none.
        Sys.GameHud!.ToggleLargeMap();
        yield return Wait(() => !Sync.InDeal, 1, "the hero free behind the map that covers the question");
        Sys.GameHud!.CloseDialog();
        yield return Wait(() => Sync.TalkToNpc(NpcSavePoint), 10, "the save-point NPC again");
        yield return Wait(() => Sync.NpcConfirmOpen, 15, "the save-point question again");
        Metric("save_point_question", Sync.NpcConfirmText);
        yield return Shot("savepoint", after: 0.4f);
        Sync.AnswerNpcConfirm(true);
        Check(Sync.SavePointsSet == 1 && !Sync.InDeal, "the save point was not requested / the Deal state did not end");
        yield return NpcSnapshot();
        Metric("save_point_on_mock", NpcSnap.SavePoint);
        Check(NpcSnap.SavePoint == $"{NpcSavePoint}" && !NpcSnap.InDeal,
            $"the mock did not record the save point ({NpcSnap.SavePoint}) or still holds the Deal state");
    }

    private IEnumerator RefusePortal()
    {
        Step("portal: answering no ends the Deal state");
        Mock($"crowd 4 {Field}"); // with the hero they are five on the first channel
        yield return Warp(10350, 20650);
        // Switched off so that the question stays open and the step can answer no itself.
        Sync.AutoConfirmPortal = false;
        yield return Wait(() => Sync.TalkToPortal(Portal), 15, "the portal NPC of kind 1032");
        yield return Wait(() => Find(Channels) != null, 15, "the portal channels");
        // The path ends in the button's full label, spaces and head count included, so the crowd
        // of 4 and this 5 have to change together.
        Trigger($"{Channels}/button แชนแนล 1     5 คน");
        yield return Wait(() => Sync.NpcConfirmOpen, 15, "the portal question");
        yield return Shot("portal_question", after: 0.3f);
        Sync.AnswerNpcConfirm(false);
        yield return NpcSnapshot();
        // Still being in the world shows that the refusal started no map change.
        Check(!Sync.InDeal && !NpcSnap.InDeal && Flow.State == FlowState.InWorld, "answering no at a portal did not end the Deal state");
    }

    private IEnumerator FollowMapLink()
    {
        Step("a map-move entry of an NPC menu (link type 9): the map changes without a question");
        yield return WarpToSquare();
        yield return TalkTo(NpcGuide, 15, "the guide");
        // The page is looked up in the script and opened directly, as ordinary page entries do not
        // lead to it.
        var page = NpcDb.Pages(NpcGuide)!.Find(page => page.Links.Any(link => link.Type == NpcLinkType.MapChange));
        Check(page != null && Talk.OpenTalkPage(page.Id), "the guide's script has no map-move entry");
        var move = LinkOf(NpcLinkType.MapChange, AnyData);
        Check(move >= 0, $"the map-move entry of page {page.Id} is not shown");
        // The entry's data is the key into the portal table, whose ToMap is the expected
        // destination. A kind missing there yields null and fails the final check.
        var kind = Talk.TalkLinks[move].Data;
        Metric("map_move_entry",
            $"{Talk.TalkLinkText(move)} (MapChange kind {kind}, page {page.Id}, opened by the test: only quest entries lead there)");
        yield return Shot("map_move_entry", after: 0.3f);

        var begun = Clock.Real;
        Talk.OnNpcLink(move);
        Check(Sync.MapMovesSent == 1 && !Talk.TalkOpen, "the map-move entry did not send the map change");
        // Loading has to be seen first: the state is still InWorld right after the click, so
        // waiting for that alone could succeed on the old map.
        yield return Wait(FlowState.Loading, 10, "loading after the map-move entry");
        yield return Wait(() => Flow is { State: FlowState.InWorld, World.Ready: true }, 60, "in the world again");
        Metric("map_move_seconds", Clock.Real - begun);
        Metric("map_after_move", Sync.MapNum);
        Check(Sync.MapNum == GameTables.Portal(kind)?.ToMap
            && !Sync.InDeal, $"after the map move: map {Sync.MapNum}, Deal state {Sync.InDeal}");
        yield return Wait(() => Sys.Visible, 15, "windows ready after the map move");
        yield return Shot("after_map_move", after: 2);
    }

    /// <summary>
    /// Runs after all talk steps and before leaving the world. The one firing allowed is that of
    /// LeaveDealIdle, so a second means some other step left a deal hanging.
    /// </summary>
    private void TakeStock()
    {
        var fired = Sys.Deals.Watchdog.Fired;
        Metric("speech_requests", Npc.SpeechSent);
        Metric("speech_acks", Npc.SpeechAcks);
        Metric("speech_nacks", Npc.SpeechNacks);
        Metric("state_notifies", Npc.StateNotifies);
        Metric("pages_shown", Talk.NpcPagesShown);
        Metric("entries_clicked", Talk.NpcLinksClicked);
        Metric("npc_messages_guarded", Npc.Guarded);
        Metric("watchdog_fired", fired);
        Check(fired == 1, $"the Deal watchdog fired {fired} times (expected once, in its own step)");
        Metric("span_colour_texts_not_matched", TextSpanColors.Unmatched);
        Check(TextSpanColors.Unmatched == 0, $"the stress colours could not be applied to {TextSpanColors.Unmatched} text(s)");
        WorldMetrics();
    }

    private static IEnumerator WarpToSquare() => Warp(17650, 35950);

    /// <summary>
    /// Offsets are in centimetres from where the hero stands now, and the result tells whether the
    /// move was accepted, not whether the hero has arrived.
    /// </summary>
    private static bool Walk(float x, float z) => Sync.MoveHeroTo(Sync.HeroPositionCm + new Vector3(x, 0, z));
}
