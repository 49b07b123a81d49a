using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>What an NPC says about the key quests: which of them the NPC has a part in, and the page of the current step.</summary>
public sealed class QuestPages
{
    private const int ListTitle = 649, ChooseOne = 654;
    private const int UsualPage = 30; // of a quest whose step names no other
    private const int JobOfChests = 23;

    private readonly GameSystems hub;

    internal QuestPages(GameSystems hub)
    {
        this.hub = hub;
        Talk.KeyQuestRelation = KeyQuestRelation;
        Talk.Forgotten += () => TalkQuest = 0;
    }

    /// <summary>The quest whose page is shown, 0 for none.</summary>
    public int TalkQuest { get; private set; }

    private NpcTalk Talk => hub.Talk;

    public bool KeyQuestRelation(int npcUnique) => DungeonDb.Ready && DungeonSession.KeyQuests.Any(quest => PageOf(quest, npcUnique) != 0);

    public void ShowQuestList(int pageId)
    {
        if (Talk.Target is not { } npc) return;
        var page = NpcDb.Page(npc.Unique, pageId);
        List<string> lines = [.. page?.Dialogues is [var first, ..] ? NpcDb.Dialogue(first) : [], $"$cs{ItemDb.Msg(ListTitle)}$ce"];
        List<string> labels = [];
        List<Action> chosen = [];
        foreach (var link in page?.Links ?? [])
        {
            if (link.Type != NpcLinkType.QuestLink || !DungeonSession.IsKeyQuest(link.Data) || PageOf(link.Data, npc.Unique) == 0) continue;
            if (NpcDb.HyperText(link.TextId) is not { } label) continue;
            labels.Add(label);
            chosen.Add(() => OpenKeyQuest(link.Data));
        }
        if (labels.Count > 0) lines.Add(ItemDb.Msg(ChooseOne));
        Talk.ShowCustom(Talk.TalkName(), lines, labels, chosen);
    }

    public void OpenKeyQuest(int quest)
    {
        if (Talk.Target is not { } npc) return;
        var page = PageOf(quest, npc.Unique);
        Talk.ShowPage(NpcDb.Page(npc.Unique, page != 0 ? page : UsualPage));
        TalkQuest = quest;
        if (DungeonDb.Current(quest, Steps(quest)) is { } step)
            hub.NpcUi.SetNotice(step.Desc.Length > 0 ? GameText.Sentence($"{step.Title}: {step.Desc}") : step.Title);
    }

    /// <summary>Tells the server that the hero has done here what the step asks for.</summary>
    /// <returns>False while no quest's page is shown.</returns>
    public bool KeyQuestStart(NpcLink link)
    {
        if (TalkQuest == 0 || Talk.Target is not { } npc || hub.Game is not { } game) return false;
        Talk.ShowPage(NpcDb.Page(npc.Unique, link.Data));
        hub.Bag.FullBag.ExpectAnswer(); // a chest gives its prize now
        game.Dungeon.SendNpcTalk(npc.Unique, TalkQuest, npc.Id);
        if (npc.Job == JobOfChests) game.Dungeon.NpcDoJob(npc.Id);
        return true;
    }

    private int[] Steps(int quest) => hub.Game?.Dungeon.RunningSubs(quest) ?? [];

    private int PageOf(int quest, int npcUnique) => DungeonDb.NpcPage(quest, Steps(quest), npcUnique);
}
