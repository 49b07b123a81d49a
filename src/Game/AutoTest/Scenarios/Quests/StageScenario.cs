/*
 * Leads one hero through the change of stage at an NPC, from the normal stage to 64 and then 65,
 * and tries the refusals on the way. The steps build on each other: level goes from 1 to 45 to 75,
 * money from 50 to 5000 and then down by the price twice, and the dialogue stays open from
 * OpenPages until the end of SecondStep. Refusals by the client are told from those by the server
 * by counting local refusals and sent requests. These counts are totals, so an added or removed
 * attempt changes the numbers expected later. Finally the result is compared with the mock and
 * looked up again after a new entry.
 */
using System.Collections;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The change of stage at its master: every refusal, both steps, and that the stage is kept.</summary>
[Plays("stage", Limit = 300)]
internal sealed class StageScenario : QuestScenario
{
    /// <summary>
    /// The menu's page number is also the data of the links that lead to it. The price is what each
    /// accepted step takes: 5000, then 4900, then 4800.
    /// </summary>
    private const int Menu = 2, MenuCaption = 1013, Price = 100;
    private const uint OtherPlayer = 30001;

    private static StageLinks Links => Quests.Stage;

    /// <summary>
    /// Read from the hero on each call, so it follows the server's notices and, after a new entry,
    /// the new hero. There must be a world with a hero in it.
    /// </summary>
    private static int Stage => Game.World!.Hero!.ChrTotalInfo.Stage;

    private static string? Said => Talk.LastNpcNotice;

    protected override IEnumerator Play()
    {
        yield return EnterForDungeon();
        yield return OpenPages();
        yield return RefusedForLevelAndMoney();
        yield return DoubleClickChoices();
        yield return FirstStep();
        yield return SecondStep();
        yield return SeeAnother();
        yield return Compare();
        yield return EnterAgain();
    }

    /// <summary>
    /// Goes by way of the menu, so the open page must have a link back to it. Results of the clicks
    /// are not looked at; callers judge by the text, stage or counters. Pages 3 and 4 hold the
    /// first steps of the two sides (types 1 and 2), pages 5 and 6 their second steps (types 3 and
    /// 4).
    /// </summary>
    private static void Choose(int page, int type)
    {
        ClickLink(NpcLinkType.Page, Menu);
        ClickLink(NpcLinkType.Page, page);
        ClickLink(type, AnyData);
    }

    /// <summary>
    /// Returns when the client shows exactly this amount, so a choice made afterwards is judged by
    /// the new money.
    /// </summary>
    private static IEnumerator Own(uint money)
    {
        Mock($"setmoney {money}");
        yield return Wait(() => Money == money, 6, $"{money} won");
    }

    /// <summary>
    /// Opens the dialogue that the following steps go on using, and leaves it on page 3, whose
    /// change link the first refusal clicks.
    /// </summary>
    private IEnumerator OpenPages()
    {
        Step("the stage NPC (608): entry 1013 opens the menu, each choice a page with its conditions");
        yield return Warp(17300, 41500);
        yield return TalkTo(NpcStage, 20, "the stage NPC");
        var menu = LinkOf(NpcLinkType.Page, Menu);
        Metric("stage_menu_entry", Talk.TalkLinkText(menu));
        Check(menu >= 0 && Talk.TalkLinks[menu].TextId == MenuCaption,
            "entry 1013 (page link to page 2) is not on the first page of NPC 608");
        yield return Shot("npc");
        Talk.OnNpcLink(menu);
        // More than four links: the four choices and at least one other. The next line reads the
        // first four as the choices.
        Check(Talk is { TalkPageId: Menu, TalkLinks.Count: > 4 }, "page 2 with the four stage choices did not open");
        Metric("stage_choices", string.Join(" | ", Enumerable.Range(0, 4).Select(Talk.TalkLinkText)));
        yield return Shot("menu", after: 0.3f);
        Check(ClickLink(NpcLinkType.Page, 3) && Talk.TalkPageId == 3 && LinkOf(NpcLinkType.ChangeState1, AnyData) >= 0,
            "the page of the first choice (msg 12710, entry of link type Change_State_1) did not open");
        Metric("stage_page_text", Talk.TalkText.Replace("\n", " / "));
        Check(Talk.TalkText.Contains("40", StringComparison.Ordinal) && Talk.TalkStressRuns > 0,
            "the conditions page does not show msg 12710");
        yield return Shot("conditions", after: 0.3f);
    }

    private IEnumerator RefusedForLevelAndMoney()
    {
        Step("refusal by level: msg 2074, nothing is sent");
        ClickLink(NpcLinkType.ChangeState1, AnyData);
        Metric("level_refusal", Said);
        // The client refuses by itself, so no wait is needed and no request may have gone out. The
        // dialogue has to stay open for the next attempts.
        Check(Links.StageLocalRefusals == 1 && Dungeon.StageRequests == 0 && Said == ItemDb.Msg(2074) && Talk.TalkOpen,
            "level 1: expected msg 2074 and no request");
        yield return Shot("refused_level", after: 0.3f);
        // Level 45 is enough for a first step, which is accepted at this level later, but not for
        // a second one.
        yield return ReachLevel(45, seconds: 6);
        Choose(5, NpcLinkType.ChangeState3);
        Check(Links.StageLocalRefusals == 2 && Said == ItemDb.Msg(2075), "level 45, second step: expected msg 2075");

        Step("refusal by money: the server's NACK 1 -> msg 2076 with the price");
        // Unlike the level, the price is judged by the server: 50 won are less than 100, so this
        // choice is sent and comes back as a NACK. It is the first of the three requests counted
        // at the end.
        yield return Own(50);
        Choose(3, NpcLinkType.ChangeState1);
        yield return Wait(() => Links.LastStageNack == 1, 6, "MP_CHAR_CHANGESTAGE_NACK");
        Metric("money_refusal", Said);
        Check(Said == ItemDb.Msg(2076, Price) && Stage == DungeonSession.StageNormal, "50 won: expected msg 2076 with 100");
        yield return Shot("refused_money", after: 0.3f);
        // Pays for both steps to come, with 4800 left over.
        yield return Own(5000);
    }

    private IEnumerator DoubleClickChoices()
    {
        Step("a double click on a side opens its page and doesn't choose it, though the line that does lies under the mouse");
        // The requests so far, one after the money refusal; neither double click may add to them.
        var requests = Dungeon.StageRequests;
        foreach (var page in (int[])[3, 4])
        {
            // Each side starts from a fresh menu, and a frame passes before the line's place on
            // the screen is read.
            Talk.OpenTalkPage(Menu);
            yield return null;
            var caption = Talk.TalkLinkText(LinkOf(NpcLinkType.Page, page));
            var line = ((RectNode)NodePath.ButtonsSaying(Find("Npc Talk"), caption).First()).ScreenRect;
            // Clicks 0.4 of the line's height away from its centre, which is still on the line: at
            // a height of 30 that is 12 of the 15 to its edge. The second click comes when the
            // choice's page may already lie there.
            yield return Hand.Click(line.Center + new Vector2(0, 0.4f * line.Height), times: 2);
            yield return Pause(0.5f);
            Check(Talk.TalkPageId == page && Dungeon.StageRequests == requests, $"a double click on \"{caption}\" has chosen that side");
        }
        // Back to page 3, because FirstStep begins by clicking that page's change link.
        ClickLink(NpcLinkType.Page, Menu);
        ClickLink(NpcLinkType.Page, 3);
    }

    private IEnumerator FirstStep()
    {
        Step("accepted: MP_CHAR_STAGE_NOTIFY 64, msg 900, the money goes, the character window shows the stage");
        ClickLink(NpcLinkType.ChangeState1, AnyData);
        // Waits for the stage alone; text and money are judged after the short pause.
        yield return Wait(() => Stage == DungeonSession.StageHwa, 6, "stage 64");
        yield return Pause(0.3f);
        Metric("stage_text", Said);
        Metric("money_after_first_stage", Money);
        // The notice is msg 900 with the stage's name, msg 890, put into it, and 5000 - 100 = 4900
        // won remain.
        Check(Said == ItemDb.Msg(900, ItemDb.Msg(890)) && Money == 4900 && GameText.StageText(DungeonSession.StageHwa) == ItemDb.Msg(890),
            $"after the change: text '{Said}', money {Money}");
        yield return Shot("accepted");

        Step("refusal by stage: the same side again (msg 2080), the other side's second step (msg 2079)");
        ClickLink(NpcLinkType.ChangeState1, AnyData);
        // Two requests so far: the one refused for money and the accepted one. Repeating the step
        // must not send a third.
        Check(Said == ItemDb.Msg(2080) && Dungeon.StageRequests == 2, "stage 64, first step again: expected msg 2080 and no request");
        Choose(4, NpcLinkType.ChangeState2);
        Check(Said == ItemDb.Msg(2080), "stage 64, the other side: expected msg 2080");
        // Level 75 is enough for a second step, so what is left to refuse the other side's is the
        // stage.
        yield return ReachLevel(75, seconds: 6);
        Choose(6, NpcLinkType.ChangeState4);
        Metric("stage_refusal", Said);
        Check(Said == ItemDb.Msg(2079) && Dungeon.StageRequests == 2, "stage 64, level 75, the Geuk side's second step: expected msg 2079");
        yield return Shot("refused_stage", after: 0.3f);
    }

    /// <summary>
    /// Level and stage now both fit, so the same choice that was refused at level 45 goes through
    /// and takes another 100 won.
    /// </summary>
    private IEnumerator SecondStep()
    {
        Step("second step: level 75 with stage 64 -> stage 65");
        Choose(5, NpcLinkType.ChangeState3);
        yield return Wait(() => Stage == DungeonSession.StageHyun && Money == 4800, 6, "stage 65");
        yield return Pause(0.3f);
        Check(Said == ItemDb.Msg(900, ItemDb.Msg(891)), $"after the second change: text '{Said}', money {Money}");
        Talk.OnNpcClose();
        yield return Pause(0.3f);
        // As long as the Deal state lasted, the hero would still count as being in a dialogue.
        Check(!Sync.InDeal, "closing the stage window did not end the Deal state");
        ItemUi.ToggleEquipment();
        yield return Shot("character", after: 1);
        ItemUi.CloseWindows();
    }

    private IEnumerator SeeAnother()
    {
        Step("another player's stage (MP_CHAR_STAGE_NOTIFY): his object and the target frame");
        Mock("otherstage 128");
        // An object that isn't there yet simply keeps the wait going.
        yield return Wait(() => Game.World!.Find(OtherPlayer)?.Character?.TotalInfo.Stage == DungeonSession.StageGeuk, 6,
            "the other player's stage 128");
        // If the other player can't be selected, the picture is left out; the stage was already
        // proven by the wait.
        if (Sync.SelectById(OtherPlayer)) yield return Shot("other_player", after: 0.5f);
    }

    private IEnumerator Compare()
    {
        Step("compare with the mock");
        yield return DgSnapshot();
        Metric("mock_stage_level_money", string.Join(" / ", DgSnap[..3]));
        Check(DgSnap is ["65", "75", "4800", ..], $"the mock has stage {DgSnap[0]}, level {DgSnap[1]}, money {DgSnap[2]}");
        Metric("stage_requests", Dungeon.StageRequests);
        Metric("stage_nacks", Dungeon.StageNacks);
        Metric("stage_notifies", Dungeon.StageNotifies);
        Metric("stage_local_refusals", Links.StageLocalRefusals);
        // Three requests: one NACK for money and two accepted steps. Five local refusals: two by
        // level, then two with msg 2080 and one with msg 2079.
        Check(Dungeon is { StageRequests: 3, StageNacks: 1, Guarded: 0 } && Links.StageLocalRefusals == 5,
            $"stage counters: requests {Dungeon.StageRequests}, nacks {Dungeon.StageNacks}, "
            + $"local refusals {Links.StageLocalRefusals}, guarded {Dungeon.Guarded}");
        WorldMetrics();
    }

    private IEnumerator EnterAgain()
    {
        Step("leave and enter again: the stage is in the character list and in the game-in data");
        yield return LeaveToSelect();
        // With no character in the list the text stays empty, and the check below reports it.
        var card = Flow.Characters.Cards.Count > 0 ? Selected.ClassText : "";
        Metric("character_card", card);
        Check(card.Contains(ItemDb.Msg(891), StringComparison.Ordinal), $"the character card does not show the stage: {card}");
        yield return Shot("select", after: 0.5f);
        yield return EnterWorld(shots: false);
        yield return Wait(() => Flow.Systems is { Visible: true }, 15, "windows ready after the re-enter");
        // The hero is a new one after the entry, so this stage comes from the server's data and
        // not from what the client remembered.
        Metric("stage_after_reenter", Stage);
        Check(Stage == DungeonSession.StageHyun, $"stage after the re-enter: {Stage}");
        yield return LeaveToSelect();
        yield return Logout();
    }
}
