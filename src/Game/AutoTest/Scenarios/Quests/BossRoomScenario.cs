/*
 * Plays two boss rooms one after the other with a single hero, from the NPC outside to the portal
 * that leads out again. Mock commands first give the level and the passes; then each entry of the
 * room table goes through the same five steps, which must keep their order because each starts
 * from the quest steps, bag and open windows the previous one left. Counters are read before an
 * action and compared after it, as the client's totals run on from room to room. At the end the
 * mock's state and the remaining items are compared with what the two runs must have left.
 */
using System.Collections;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Both boss rooms: the pass, the way in, the chest, and the way out that ends the quest.</summary>
[Plays("bossroom", Limit = 300)]
internal sealed class BossRoomScenario : QuestScenario
{
    /// <summary>
    /// Range of bag positions searched for a pass. The tab to show is (position - 390) / 20, so 390
    /// is on tab 0 and 410 on tab 1. The last number caps how many page links are followed in a
    /// dialogue.
    /// </summary>
    private const int MallBagStart = 390, MallBagEnd = 470, CellsInTab = 20, MostPages = 4;
    private const string InFront = "the NPC in front of the room";

    /// <summary>
    /// The three step lists are compared as exact text with what the client reports. For the tiger
    /// they move on at each stage, 7,8 then 9,10 then 11,12; for the fish king, entering the room
    /// changes nothing and the box is what moves them on.
    /// </summary>
    private static readonly Room[] rooms =
    [
        new("tiger", DungeonSession.PassTiger, DungeonSession.QuestTiger, FromMap: 59, NpcTiger, X: 13518, Z: 36750, Map: 72,
            BoxTiger, ItemBoxTiger, OutPortal: 1088, AfterUse: "7,8", Inside: "9,10", AfterBox: "11,12"),
        new("fishking", DungeonSession.PassFishKing, DungeonSession.QuestFishKing, FromMap: 18, NpcFishKing, X: 5106, Z: 5550, Map: 75,
            BoxFishKing, ItemBoxFishKing, OutPortal: 1125, AfterUse: "9,11,12", Inside: "9,11,12", AfterBox: "13,14"),
    ];

    private static BossPasses Passes => Quests.Passes;

    /// <summary>
    /// Level and items are waited for before the first room, because both arrive after the mock
    /// commands are sent. The tiger gets two passes so that one is left over for the refusal tests;
    /// the fish king's single pass is used up, and those tests are skipped there.
    /// </summary>
    protected override IEnumerator Play()
    {
        yield return EnterForDungeon();
        Mock("level 60");
        Mock("mallitem 51510 2");
        Mock("mallitem 51509 1");
        yield return Wait(() => Game.World!.Level == 60 && ItemCount(DungeonSession.PassTiger) == 2
            && ItemCount(DungeonSession.PassFishKing) == 1,
            8, "level 60 and the pass items");
        foreach (var room in rooms)
        {
            yield return AskWithoutPass(room);
            yield return UsePass(room);
            yield return GoIn(room);
            yield return OpenBox(room);
            yield return GoOut(room);
        }
        yield return Compare();
        WorldMetrics();
        yield return Shot("end", after: 0.5f);
        yield return LeaveToSelect();
        yield return Logout();
    }

    /// <summary>
    /// Must run before the pass is used, as it proves that the NPC's quest and map-move entries
    /// depend on that use. A negative result of LinkOf means the page has no such link. The
    /// dialogue is closed at the end, so the next step starts without it.
    /// </summary>
    private IEnumerator AskWithoutPass(Room room)
    {
        yield return ToMap(room.FromMap);
        yield return Warp(room.X, room.Z);
        Step($"{room.Tag}: without the item the NPC in front of the room offers nothing");
        yield return TalkTo(room.Npc, 20, InFront);
        Check(LinkOf(NpcLinkType.Quest, AnyData) < 0 && LinkOf(NpcLinkType.MapChange, AnyData) < 0,
            $"{room.Tag}: a quest / map-move entry is shown although the pass item was not used");
        yield return Shot($"{room.Tag}_npc_before", after: 0.3f);
        Talk.OnNpcClose();
        yield return Pause(0.3f);
    }

    private IEnumerator UsePass(Room room)
    {
        var tag = room.Tag;
        Step($"{tag}: the pass item in the mall bag, its use (MP_ITEMEXT_NJQUEST_SYN), the quest's step as a chat line");
        // The position is looked up anew for each room and then drives the tab, the selection and
        // the use. A negative one means the pass was not found.
        var pos = ItemPos(room.Pass, MallBagStart, MallBagEnd);
        Check(pos >= 0, $"{tag}: the pass item is not in the mall bag");
        if (!ItemUi.InventoryOpen) ItemUi.ToggleInventory();
        ItemUi.MallBag = true;
        // The tab has to be the one that holds the item, or the selection would lie outside the
        // cells shown. Position 415, for example, gives 25 / 20 = tab 1.
        ItemUi.Tab = (pos - MallBagStart) / CellsInTab;
        ItemUi.Selected = pos;
        yield return Pause(0.6f);
        Check(Bag.ItemAction(pos) == "ใช้" && ItemUi.TooltipShown, $"{tag}: the pass item has no tooltip / no use button");
        yield return Shot($"{tag}_mallbag");

        // Both values are taken before the use, since the checks below want a difference of
        // exactly one: one more quest line and one pass fewer.
        int lines = Quests.Progress.QuestLines, before = ItemCount(room.Pass);
        Bag.OnItemActivate(pos);
        // The answer alone is not enough: no request may be pending and the pass must have left
        // the bag, or the steps could be read too early.
        yield return Wait(() => Dungeon is { PassAcks: >= 1, PassPending: 0 } && ItemCount(room.Pass) == before - 1, 6,
            "MP_ITEMEXT_NJQUEST_ACK");
        yield return Pause(0.4f);
        Metric($"{tag}_steps_after_use", Subs(room.Quest));
        Metric($"{tag}_quest_line", Quests.Progress.LastQuestLine);
        Check(Subs(room.Quest) == room.AfterUse && Dungeon.IsStartQuest(room.Quest) && Quests.Progress.QuestLines == lines + 1,
            $"{tag}: after the use steps {Subs(room.Quest)}, lines {Quests.Progress.QuestLines - lines}");
        yield return Shot($"{tag}_used");
        // Needs a spare pass, so it runs for the tiger (2 before the use) and not for the fish
        // king (1).
        if (before > 1)
        {
            int requests = Dungeon.PassRequests, refusals = Passes.PassLocalRefusals;
            Bag.OnItemActivate(pos);
            // Checked without a wait, because the client itself refuses within the call: the
            // refusal count rises by one and the request count stays.
            Check(Dungeon.PassRequests == requests && Passes.PassLocalRefusals == refusals + 1,
                $"{tag}: a second use while the quest runs must be refused locally");
            Metric($"{tag}_second_use_refused", true);
        }
        ItemUi.MallBag = false;
        ItemUi.CloseWindows();
    }

    /// <summary>
    /// Follows the quest's page to its map-move link and takes it. Relies on UsePass having started
    /// the quest; without that the NPC does not list it.
    /// </summary>
    private IEnumerator GoIn(Room room)
    {
        var tag = room.Tag;
        Step($"{tag}: the NPC in front of the room now lists the quest; its page leads into the room");
        yield return OpenKeyQuestPage(room.Npc, InFront);
        yield return Shot($"{tag}_quest_list", after: 0.3f);
        Talk.ClickCustom("");
        Metric($"{tag}_quest_page", Talk.TalkPageId);
        Metric($"{tag}_step_in_window", Sys.NpcUi.Notice ?? "");
        Check(Quests.Pages.TalkQuest == room.Quest && !string.IsNullOrEmpty(Sys.NpcUi.Notice),
            $"{tag}: the quest's page did not open with its step text");
        // Turns pages until a map-move link shows up. It stops when there is no further page link,
        // and after four pages at the latest, so pages that link to each other can't hold the run;
        // the check below reports a link that was not found.
        for (var pages = 0; pages < MostPages && LinkOf(NpcLinkType.MapChange, AnyData) < 0; pages++)
            if (!ClickLink(NpcLinkType.Page, AnyData)) break;
        var move = LinkOf(NpcLinkType.MapChange, AnyData);
        // The index is tested first, as a negative one must not be used on the list of links. The
        // link's data has to be the number of the NPC it belongs to.
        Check(move >= 0 && Talk.TalkLinks[move].Data == room.Npc, $"{tag}: no map-move entry with MapChange kind {room.Npc}");
        Metric($"{tag}_room_entry", Talk.TalkLinkText(move));
        yield return Shot($"{tag}_room_entry", after: 0.3f);

        // The clock counts milliseconds, hence the division by 1000 below. The time includes
        // loading the map and OnMap's own waiting.
        var began = NetClock.Now();
        Talk.OnNpcLink(move);
        yield return OnMap(room.Map, 90, "the boss room");
        Metric($"{tag}_enter_room_seconds", (NetClock.Now() - began) / 1000f);
        Metric($"{tag}_steps_in_room", Subs(room.Quest));
        // Arriving must also have ended the Deal state that goes with an open dialogue.
        Check(Subs(room.Quest) == room.Inside && !Sync.InDeal, $"{tag}: in the room steps {Subs(room.Quest)}");
        yield return Shot($"{tag}_room");
    }

    private IEnumerator OpenBox(Room room)
    {
        var tag = room.Tag;
        Step($"{tag}: inside the room the pass item cannot be used (msg 2771); the boss's treasure box gives the reward");
        var pos = ItemPos(room.Pass, MallBagStart, MallBagEnd);
        // True for the tiger, whose second pass is still in the bag. The refusal must again be
        // local, and its text has to be the one for use inside a boss room.
        if (pos >= 0)
        {
            var refusals = Passes.PassLocalRefusals;
            Bag.OnItemActivate(pos);
            Check(Passes.PassLocalRefusals == refusals + 1 && Notice == ItemDb.Msg(2771), $"{tag}: expected msg 2771 inside the boss room");
            Metric($"{tag}_use_in_room_refused", Notice);
        }
        Mock("calm 600");
        Mock("bossbox");
        // The box is recognised by its NPC number among the world's objects. It has to exist
        // before it can be talked to.
        yield return Wait(() => Game.World!.Objects.Values.Any(one => one.Npc?.TotalInfo.NpcUniqueIdx == room.Box), 8,
            "the treasure box NPC object");
        yield return Pause(1);
        yield return OpenKeyQuestPage(room.Box, "the treasure box");
        Talk.ClickCustom("");
        var open = LinkOf(NpcLinkType.QuestStart, AnyData);
        Check(open >= 0, $"{tag}: the box page has no 'open' entry (link type QuestStart)");
        Metric($"{tag}_box_entry", Talk.TalkLinkText(open));
        yield return Shot($"{tag}_box", after: 0.3f);

        // Read just before the click, so that opening the box must add exactly one talk event.
        var talks = Dungeon.TalkEvents;
        Talk.OnNpcLink(open);
        // Each room has its own prize item, so a count of one proves that this box gave it, and
        // gave it once.
        yield return Wait(() => ItemCount(room.Prize) == 1, 6, "the box item (MP_QUEST_TAKEITEM_ACK)");
        yield return Pause(0.4f);
        Metric($"{tag}_steps_after_box", Subs(room.Quest));
        // The dialogue must still be open after the reward; it is closed below, before the hero
        // goes to the portal.
        Check(Dungeon.TalkEvents == talks + 1 && Subs(room.Quest) == room.AfterBox && Talk.TalkOpen,
            $"{tag}: after the box steps {Subs(room.Quest)}, talk events {Dungeon.TalkEvents - talks}");
        yield return Shot($"{tag}_box_opened");
        Talk.OnNpcClose();
        yield return Pause(0.3f);
    }

    private IEnumerator GoOut(Room room)
    {
        Step($"{room.Tag}: leaving the room ends the quest (the reward messages are read)");
        // One table row gives both ends of the way out: where the portal stands, and the map on
        // which the hero must arrive.
        var way = GameTables.Portal(room.OutPortal);
        Check(way != null, $"{room.Tag}: no MapChange row {room.OutPortal}");
        // Stops 300 cm short of the portal on the Z axis rather than on top of it.
        yield return Warp(way.FromCm.X, way.FromCm.Z - 300);
        Sync.AutoConfirmPortal = true;
        // The condition itself does the work: it talks to the portal each time it is evaluated,
        // until that succeeds or 15 seconds are over. Confirming was switched on beforehand, so no
        // question holds up the way out.
        yield return Wait(() => Sync.TalkToPortal(room.OutPortal), 15, "the portal out of the room");
        yield return OnMap(way.ToMap, 90, "outside the room");
        Metric($"{room.Tag}_steps_outside", Subs(room.Quest));
        Check(Subs(room.Quest) == "" && !Dungeon.IsStartQuest(room.Quest), $"{room.Tag}: the quest did not end, steps {Subs(room.Quest)}");
    }

    /// <summary>
    /// Runs after both rooms, since its numbers are totals. The snapshot must be fetched before
    /// DgSnap is read.
    /// </summary>
    private IEnumerator Compare()
    {
        Step("compare with the mock");
        yield return DgSnapshot();
        var state = string.Join('|', DgSnap);
        Metric("mock_state", state);
        // Entries marked with an underscore may hold anything, and more may follow, but at least
        // eleven must be there.
        Check(DgSnap is [_, _, _, _, "18", _, "0", "1", "1", "1", "", ..], $"the mock's state differs: {state}");
        // Of two tiger passes one was used, which leaves 2 - 1 = 1; each box gave one prize.
        Check(ItemCount(DungeonSession.PassTiger) == 1 && ItemCount(ItemBoxTiger) == 1 && ItemCount(ItemBoxFishKing) == 1,
            "the client's items differ from the mock's");
        Metric("pass_requests", Dungeon.PassRequests);
        Metric("pass_local_refusals", Passes.PassLocalRefusals);
        Metric("talk_events", Dungeon.TalkEvents);
        Metric("quest_messages", Dungeon.QuestMessages);
        Metric("quest_messages_ignored", Dungeon.QuestIgnored);
        Metric("quest_lines", Quests.Progress.QuestLines);
        Check(Dungeon.Guarded == 0, $"messages dropped by the guards: {Dungeon.Guarded}");
    }

    /// <param name="X">Where the hero stands before the NPC, in cm.</param>
    /// <param name="AfterUse">The steps that must run then, as must those of the next two.</param>
    private sealed record Room(
        string Tag, int Pass, int Quest, int FromMap, int Npc, float X, float Z, int Map, int Box, int Prize, int OutPortal,
        string AfterUse, string Inside, string AfterBox);
}
