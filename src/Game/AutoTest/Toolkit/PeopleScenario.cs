using System.Collections;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Base class of scenarios in which the hero talks to NPCs.</summary>
internal abstract class PeopleScenario : ItemScenario
{
    protected const int NpcWeapons = 71, NpcPotions = 74, NpcKeeper = 79, NpcGuide = 250, NpcSavePoint = 2017, NpcMockDealer = 9001;
    protected const int AnyData = -1;

    private readonly ServerSnapshot npcSnap = new("@MOCKNPC@");

    protected static NpcTalk Talk => Sys.Talk;

    protected static NpcSession Npc => Game.Npc;

    /// <summary>The server's answer to the last <see cref="NpcSnapshot"/>.</summary>
    protected NpcState NpcSnap => npcSnap.Fields(6) is [var money, var stored, var pages, var savePoint, var deal, var items, ..]
        ? new(money, stored, pages, savePoint, deal != "0", items)
        : default;

    protected IEnumerator NpcSnapshot() => Ask(npcSnap, "npcsnap");

    protected IEnumerator EnterForNpc()
    {
        yield return EnterForSystems();
        yield return Wait(() => NpcDb.Ready, 15, "NPC tables loaded");
        Talk.NpcDialoguePick = 0;
        Metric("npc_scripts", NpcDb.ScriptCount);
        Metric("dealers", NpcDb.DealerCount);
    }

    /// <summary>Walks up to an NPC and waits for the first page of the talk window.</summary>
    protected static IEnumerator TalkTo(int unique, float seconds, string what)
    {
        yield return Wait(() => Sync.TalkToNpc(unique), 10, $"NPC {unique} in view ({what})");
        yield return Wait(() => Talk.TalkOpen, seconds, $"the talk window of {what}");
    }

    /// <summary>The first shown link of a type that has this data; -1 for none.</summary>
    protected static int LinkOf(int type, int data) =>
        Talk.TalkLinks.ToList().FindIndex(link => link.Type == type && (data < 0 || link.Data == data));

    /// <returns>False when there is no such link.</returns>
    protected static bool ClickLink(int type, int data)
    {
        var link = LinkOf(type, data);
        Talk.OnNpcLink(link);
        return link >= 0;
    }

    protected static IEnumerator WarpToKeeper() => Warp(13350, 39650);

    protected static IEnumerator TalkToKeeper()
    {
        yield return WarpToKeeper();
        yield return TalkTo(NpcKeeper, 15, "the warehouse keeper");
    }

    protected static IEnumerator OpenStoreFromKeeper()
    {
        yield return TalkToKeeper();
        Check(ClickLink(NpcLinkType.Open, 0), "the keeper's menu has no warehouse entry");
        yield return Wait(() => Sys.Store is { IsOpen: true, ListMode: false } && Npc.WarehouseLoaded, 8, "the warehouse list and window");
    }

    protected readonly record struct NpcState(string Money, string StoreMoney, string Pages, string SavePoint, bool InDeal, string Items);
}
