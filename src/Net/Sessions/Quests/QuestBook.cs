/*
 * Keeps the hero's quest journal as the server reports it: which quests are started, completed or
 * given up, and which steps of each are running. Receive checks lengths and sends the loaded lists
 * and the later changes to their handlers, which work through Start, End and SetSub. Those report
 * through Tell, which touches the session and raises Changed for key quests only. The sets are
 * bounded, so an addition can be refused.
 */
namespace VQ.Net;

/// <summary>Which quests the hero has started or completed, and which of their steps run.</summary>
internal sealed class QuestBook(DungeonSession session) : DungeonFeature(session)
{
    private const int ListLength = 111, QuestLength = 125, ItemsLength = 120;

    /// <summary>
    /// From a quest to its running steps. A set may be empty, as SetSub creates one even when it is
    /// asked to remove a step.
    /// </summary>
    private readonly Dictionary<int, SortedSet<int>> subs = [];
    private readonly HashSet<int> started = [];
    private readonly HashSet<int> completed = [];
    private readonly HashSet<int> givenUp = [];

    public event Action<int>? Changed, Ended;
    public event Action<ITEMBASE>? ItemObtained;
    public event Action<bool, uint>? Exp;

    public IReadOnlyCollection<int> Started => started;
    public int TalkEvents { get; private set; }
    public int Messages { get; private set; }
    public int Ignored { get; private set; }

    public bool IsCompleted(int quest) => completed.Contains(quest);

    /// <summary>The quest has ended without being done. One that was done need not be among the completed ones: it may be repeated.</summary>
    public bool IsGivenUp(int quest) => givenUp.Contains(quest);

    /// <summary>
    /// A loaded quest that is completed is also in started, so either set alone bars a new start. A
    /// prerequisite of 0 asks for nothing.
    /// </summary>
    public bool CanStart(int quest, int prerequisite) =>
        !started.Contains(quest) && !IsCompleted(quest) && (prerequisite == 0 || IsCompleted(prerequisite));

    // Steps 0 and 1 only wait for the quest to begin.
    public bool IsUnderWay(int quest) => started.Contains(quest) && this.subs.TryGetValue(quest, out var subs)
        && subs.Count > 0 && !subs.Contains(0) && !subs.Contains(1);

    public int[] RunningSubs(int quest) => this.subs.TryGetValue(quest, out var subs) ? [.. subs] : [];

    public void SetSub(int quest, int sub, bool on)
    {
        if (quest < 1) return;
        if (!this.subs.TryGetValue(quest, out var subs) && !this.subs.TryAddBounded(quest, subs = [])) return;
        // Tells only of a real change: adding step 2 twice reports once, and removing a step that
        // is not there reports nothing.
        if (on ? !subs.Contains(sub) && subs.TryAddBounded(sub) : subs.Remove(sub)) Tell(quest);
    }

    public bool SendNpcTalk(int npcUnique, int quest, uint npcObjectId)
    {
        if (!InWorld) return false;
        // Counts attempts in the world, whether or not the send succeeds.
        TalkEvents++;
        return Send(MP.QUEST, P.MP_QUESTEVENT_NPCTALK, new SEND_QUEST_IDX
        {
            MainQuestIdx = (ushort)npcUnique,
            SubQuestIdx = (ushort)quest,
            dwFlag = npcObjectId,
        });
    }

    public bool NpcDoJob(uint npcObjectId) => Send(MP.NPC, P.MP_NPC_DOJOB_SYN, new MSG_DWORD { dwData = npcObjectId });

    /// <summary>
    /// Empties the journal without raising Changed or Ended. The counters go on.
    /// </summary>
    public void Clear()
    {
        subs.Clear();
        started.Clear();
        completed.Clear();
        givenUp.Clear();
    }

    public void Receive(Packet p)
    {
        Messages++;
        switch (p.Protocol)
        {
            case P.MP_QUEST_MAINDATA_LOAD:
                if (AtLeast(p, ListLength)) OnQuests(p.Read(new SEND_MAINQUEST_DATA()));
                break;
            case P.MP_QUEST_SUBDATA_LOAD:
                if (AtLeast(p, ListLength)) OnSteps(p.Read(new SEND_SUBQUEST_DATA()));
                break;
            case P.MP_QUEST_START_ACK or P.MP_SUBQUEST_START_ACK or P.MP_SUBQUEST_END_ACK or P.MP_QUEST_DELETE_ACK or P.MP_QUEST_END_ACK:
                if (Exactly(p, QuestLength)) OnChange(p.Protocol, p.Read(new SEND_QUEST_IDX()));
                break;
            case P.MP_QUEST_TAKEITEM_ACK:
                if (AtLeast(p, ItemsLength)) OnItems(p.Read(new ITEMOBTAINARRAY()));
                break;
            case P.MP_QUEST_TAKEEXP_ACK or P.MP_QUEST_TAKESEXP_ACK:
                // The flag is true for TAKESEXP and false for TAKEEXP.
                if (Exactly(p, MSG_DWORD.Length)) Exp?.Invoke(p.Protocol == P.MP_QUEST_TAKESEXP_ACK, p.AfterObject().U32());
                break;
            default:
                Ignored++;
                break;
        }
    }

    private void OnQuests(SEND_MAINQUEST_DATA m)
    {
        foreach (var entry in m.QuestList)
        {
            // An empty slot is passed over rather than ending the loop, so entries behind it still
            // count.
            if (entry.QuestIdx == 0) continue;
            SetCompleted(entry.QuestIdx, entry.EndParam != 0);
            // Completed quests are started too, which is why Started also holds those done
            // earlier.
            Start(entry.QuestIdx);
            Tell(entry.QuestIdx);
        }
    }

    private void OnSteps(SEND_SUBQUEST_DATA m)
    {
        foreach (var entry in m.QuestList) SetSub(entry.QuestIdx, entry.SubQuestIdx, true);
    }

    private void OnChange(int protocol, SEND_QUEST_IDX m)
    {
        int quest = m.MainQuestIdx;
        if (quest == 0) return;
        switch (protocol)
        {
            case P.MP_QUEST_START_ACK:
                SetCompleted(quest, false); // it may be done more than once
                Start(quest);
                break;
            case P.MP_SUBQUEST_START_ACK: SetSub(quest, m.SubQuestIdx, true); break;
            case P.MP_SUBQUEST_END_ACK: SetSub(quest, m.SubQuestIdx, false); break;
            case P.MP_QUEST_DELETE_ACK:
                givenUp.TryAddBounded(quest);
                End(quest, completed: false);
                break;
            // Receive lets five protocols through, so only MP_QUEST_END_ACK gets here.
            default:
                givenUp.Remove(quest);
                // Both values must be set for the quest to stay completed. With dwFlag 1 and
                // dwData 0 it is neither started, completed nor given up, and CanStart allows it
                // again.
                End(quest, completed: m.dwFlag != 0 && m.dwData != 0);
                break;
        }
    }

    private void OnItems(ITEMOBTAINARRAY m)
    {
        // The items are handed to the inventory first, so that listeners of ItemObtained run after
        // it.
        Game.Items.ObtainFromQuest(m);
        foreach (var item in m.ItemInfo)
            if (item.dwDBIdx != 0) ItemObtained?.Invoke(item);
    }

    private void Start(int quest)
    {
        started.TryAddBounded(quest);
        // Step 0 means waiting to begin; left in place, it would keep IsUnderWay false.
        SetSub(quest, 0, false);
    }

    private void End(int quest, bool completed)
    {
        started.Remove(quest);
        subs.Remove(quest);
        SetCompleted(quest, completed);
        // Comes after all sets are changed, so listeners see the final state. For a key quest
        // Changed is raised before Ended.
        Tell(quest);
        if (DungeonSession.IsKeyQuest(quest)) Ended?.Invoke(quest);
    }

    private void SetCompleted(int quest, bool completed)
    {
        if (completed) this.completed.TryAddBounded(quest);
        else this.completed.Remove(quest);
    }

    private void Tell(int quest)
    {
        Session.Touch();
        if (DungeonSession.IsKeyQuest(quest)) Changed?.Invoke(quest);
    }
}
