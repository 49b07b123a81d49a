/*
 * Takes a scenario into the world with the dungeon tables loaded, asks the local server for its
 * dungeon state and opens an NPC's quest list. DgSnapshot must be yielded before DgSnap is read,
 * which gives eleven empty fields while there is no answer.
 */
using System.Collections;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>A scenario about stages, quests or dungeons.</summary>
internal abstract class QuestScenario : PeopleScenario
{
    protected const int NpcStage = 608, NpcTiger = 215, NpcFishKing = 221, BoxTiger = 271, BoxFishKing = 231;
    protected const int ItemBoxTiger = 53148, ItemBoxFishKing = 53147;

    /// <summary>
    /// Not in parts: the rest of one tagged message is the whole answer, and a later message
    /// replaces it.
    /// </summary>
    private readonly ServerSnapshot dgSnap = new("@MOCKDG@", inParts: false);

    protected static DungeonSession Dungeon => Game.Dungeon;

    protected static QuestServices Quests => Sys.Quests;

    /// <summary>What the server said at the last <see cref="DgSnapshot"/>.</summary>
    protected string[] DgSnap => dgSnap.Fields(11);

    protected IEnumerator DgSnapshot() => Ask(dgSnap, "dgsnap");

    protected static string Subs(int quest) => string.Join(',', Dungeon.RunningSubs(quest));

    protected IEnumerator EnterForDungeon()
    {
        yield return EnterForNpc();
        yield return Wait(() => DungeonDb.Ready, 15, "dungeon tables loaded");
        Metric("dungeon_entrances", DungeonDb.EntranceCount);
        Metric("dungeon_maps", DungeonDb.InfoCount);
        Metric("boss_quest_steps", DungeonDb.StepCount);
        // The counts must match exactly, zero entrances included, so a change to the tables needs
        // a change here.
        Check((DungeonDb.EntranceCount, DungeonDb.InfoCount, DungeonDb.StepCount) == (0, 15, 28),
            "the dungeon tables are not loaded as expected");
    }

    protected IEnumerator OpenKeyQuestPage(int npc, string what)
    {
        yield return TalkTo(npc, 20, what);
        // AnyData is negative, so LinkOf takes the first quest link whatever its data. The page is
        // tested straight after the click, without a wait, and the single label makes index 0
        // below valid.
        Check(ClickLink(NpcLinkType.Quest, AnyData) && Talk is { CustomPageOpen: true, CustomLabels.Count: 1 },
            $"{what}: the quest list with one entry did not open");
        Metric($"quest_list_entry_{npc}", Talk.CustomLabels[0]);
    }
}
