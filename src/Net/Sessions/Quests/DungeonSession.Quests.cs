namespace VQ.Net;

// Quests, stages, instance dungeons and passes, under the session's own name.
public sealed partial class DungeonSession
{
    public const int StageNormal = 0, StageHwa = 64, StageHyun = 65, StageGeuk = 128, StageTal = 129;
    public const int PassFishKing = 51509, PassTiger = 51510, QuestFishKing = 286, QuestTiger = 283;

    /// <summary>The code of a refusal when the server has not answered at all.</summary>
    public const int NoAnswer = -1;

    /// <summary>The quests that passes open.</summary>
    public static readonly int[] KeyQuests = [QuestTiger, QuestFishKing];

    private readonly QuestBook book;
    private readonly StageChange stage;
    private readonly InstanceDungeon instance;
    private readonly BossPass pass;

    // Quests

    /// <summary>A key quest has started, ended or gone on to other steps.</summary>
    public event Action<int>? QuestChanged { add => book.Changed += value; remove => book.Changed -= value; }
    public event Action<int>? QuestEnded { add => book.Ended += value; remove => book.Ended -= value; }
    public event Action<ITEMBASE>? QuestItemObtained { add => book.ItemObtained += value; remove => book.ItemObtained -= value; }
    /// <summary>Whether it is for abilities, and how much.</summary>
    public event Action<bool, uint>? QuestExp { add => book.Exp += value; remove => book.Exp -= value; }

    /// <summary>The started quests; those that were completed before this entry are among them.</summary>
    public IReadOnlyCollection<int> JournalQuests => book.Started;
    public int TalkEvents => book.TalkEvents;
    public int QuestMessages => book.Messages;
    public int QuestIgnored => book.Ignored;

    public static bool IsKeyQuest(int quest) => quest is QuestTiger or QuestFishKing;
    public bool QuestCompleted(int quest) => book.IsCompleted(quest);
    public bool QuestGivenUp(int quest) => book.IsGivenUp(quest);
    /// <param name="prerequisite">The quest that must be completed first, 0 for none.</param>
    public bool CanStartItemQuest(int quest, int prerequisite) => book.CanStart(quest, prerequisite);
    public bool IsStartQuest(int quest) => book.IsUnderWay(quest);
    /// <summary>In ascending order.</summary>
    public int[] RunningSubs(int quest) => book.RunningSubs(quest);
    public void SetSub(int quest, int sub, bool on) => book.SetSub(quest, sub, on);
    public bool SendNpcTalk(int npcUnique, int quest, uint npcObjectId) => book.SendNpcTalk(npcUnique, quest, npcObjectId);
    /// <summary>Asks an NPC object to do what it is there for, as a chest opens.</summary>
    public bool NpcDoJob(uint npcObjectId) => book.NpcDoJob(npcObjectId);

    public bool OnQuest(Packet p)
    {
        book.Receive(p);
        return true;
    }

    // Stages

    /// <summary>The code, and the price.</summary>
    public event Action<int, uint>? StageRefused { add => stage.Refused += value; remove => stage.Refused -= value; }
    public event Action? StageNoAnswer { add => stage.NoAnswer += value; remove => stage.NoAnswer -= value; }
    /// <summary>A character's stage has changed: who, from, to.</summary>
    public event Action<uint, int, int>? StageChanged { add => stage.Changed += value; remove => stage.Changed -= value; }

    /// <summary>The kind that was asked for and not yet answered, 0 for none.</summary>
    public int StagePending => stage.Pending;
    public int StageRequests => stage.Requests;
    public int StageNacks => stage.Nacks;
    public int StageNotifies => stage.Notifies;

    public static int StageOfKind(int kind) =>
        kind switch { 1 => StageHwa, 2 => StageGeuk, 3 => StageHyun, 4 => StageTal, _ => StageNormal };
    public bool ChangeStage(int kind) => stage.Ask(kind);
    public bool OnChar(Packet p) => stage.Receive(p);
    public void OnStageNotify(uint id, int old, int now) => stage.Notify(id, old, now);

    // Instance dungeons

    public event Action<int>? EntranceRefused { add => instance.EntranceRefused += value; remove => instance.EntranceRefused -= value; }
    /// <summary>Both with the map that the hero goes to.</summary>
    public event Action<int>? Entering { add => instance.Entering += value; remove => instance.Entering -= value; }
    public event Action<int>? Returning { add => instance.Returning += value; remove => instance.Returning -= value; }
    public event Action? InfoReceived { add => instance.InfoReceived += value; remove => instance.InfoReceived -= value; }
    public event Action<uint>? MissionUpdated { add => instance.MissionUpdated += value; remove => instance.MissionUpdated -= value; }
    /// <summary>The group, the finished mission, the next one or 0, and all bonus time in ms.</summary>
    public event Action<MSG_DWORD4>? MissionResult { add => instance.MissionResult += value; remove => instance.MissionResult -= value; }

    public bool EntrancePending => instance.EntrancePending;
    public int EntranceRequests => instance.EntranceRequests;
    public int EntranceAcks => instance.EntranceAcks;
    public int EntranceNacks => instance.EntranceNacks;
    public int Returns => instance.Returns;
    public MSG_INSDUNGEON_INFO? Info => instance.Info;
    /// <summary>When <see cref="Info"/> arrived: the low 32 bits of the network clock.</summary>
    public int InfoTick => instance.InfoTick;
    public uint MissionProgress => instance.MissionProgress;
    public uint NextMission => instance.NextMission;
    public string ClearResult => instance.ClearResult;
    /// <summary>Each with the dungeon's index, the time in ms, the kills and the rank.</summary>
    public IReadOnlyList<MSG_DWORD4> DungeonRanks => instance.Ranks;
    public bool RankListReceived => instance.RankListReceived;
    /// <summary>How many dungeon messages came that are not handled, by protocol.</summary>
    public IReadOnlyDictionary<int, int> Ignored => instance.Ignored;

    public bool RequestEntrance(int kind, int itemIdx, int itemPos, int targetMap) =>
        instance.RequestEntrance(kind, itemIdx, itemPos, targetMap);

    /// <summary>The hero has talked to an NPC who takes part in a dungeon's mission.</summary>
    public bool NpcMissionEvent(int npcUnique) => instance.NpcMissionEvent(npcUnique);

    public void TestInfo(MSG_INSDUNGEON_INFO m) => instance.OnInfo(m);

    public bool OnInsDungeon(Packet p)
    {
        instance.Receive(p);
        return true;
    }

    // Passes

    /// <summary>The pass, and where it lay.</summary>
    public event Action<int, int>? PassUsed { add => pass.Used += value; remove => pass.Used -= value; }
    public event Action<int>? PassRefused { add => pass.Refused += value; remove => pass.Refused -= value; }

    /// <summary>The pass whose use waits for its answer, 0 for none.</summary>
    public int PassPending => pass.Pending;
    public int PassRequests => pass.Requests;
    public int PassAcks => pass.Acks;
    public int PassNacks => pass.Nacks;

    public static int QuestOfPass(int itemIdx) => itemIdx switch { PassFishKing => QuestFishKing, PassTiger => QuestTiger, _ => 0 };
    public bool UsePass(ITEMBASE? item) => pass.Use(item);
    public bool OnItemExt(Packet p) => pass.Receive(p);
}
