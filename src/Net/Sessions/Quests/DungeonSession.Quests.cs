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

    private readonly QuestBook _book;
    private readonly StageChange _stage;
    private readonly InstanceDungeon _instance;
    private readonly BossPass _pass;

    // Quests

    /// <summary>A key quest has started, ended or gone on to other steps.</summary>
    public event Action<int>? QuestChanged { add => _book.Changed += value; remove => _book.Changed -= value; }
    public event Action<int>? QuestEnded { add => _book.Ended += value; remove => _book.Ended -= value; }
    public event Action<ITEMBASE>? QuestItemObtained { add => _book.ItemObtained += value; remove => _book.ItemObtained -= value; }
    /// <summary>Whether it is for abilities, and how much.</summary>
    public event Action<bool, uint>? QuestExp { add => _book.Exp += value; remove => _book.Exp -= value; }

    /// <summary>The started quests; those that were completed before this entry are among them.</summary>
    public IReadOnlyCollection<int> JournalQuests => _book.Started;
    public int TalkEvents => _book.TalkEvents;
    public int QuestMessages => _book.Messages;
    public int QuestIgnored => _book.Ignored;

    public static bool IsKeyQuest(int quest) => quest is QuestTiger or QuestFishKing;
    public bool QuestCompleted(int quest) => _book.IsCompleted(quest);
    /// <param name="prerequisite">The quest that must be completed first, 0 for none.</param>
    public bool CanStartItemQuest(int quest, int prerequisite) => _book.CanStart(quest, prerequisite);
    public bool IsStartQuest(int quest) => _book.IsUnderWay(quest);
    /// <summary>In ascending order.</summary>
    public int[] RunningSubs(int quest) => _book.RunningSubs(quest);
    public void SetSub(int quest, int sub, bool on) => _book.SetSub(quest, sub, on);
    public bool SendNpcTalk(int npcUnique, int quest, uint npcObjectId) => _book.SendNpcTalk(npcUnique, quest, npcObjectId);
    /// <summary>Asks an NPC object to do what it is there for, as a chest opens.</summary>
    public bool NpcDoJob(uint npcObjectId) => _book.NpcDoJob(npcObjectId);

    public bool OnQuest(Packet p)
    {
        _book.Receive(p);
        return true;
    }

    // Stages

    /// <summary>The code, and the price.</summary>
    public event Action<int, uint>? StageRefused { add => _stage.Refused += value; remove => _stage.Refused -= value; }
    public event Action? StageNoAnswer { add => _stage.NoAnswer += value; remove => _stage.NoAnswer -= value; }
    /// <summary>A character's stage has changed: who, from, to.</summary>
    public event Action<uint, int, int>? StageChanged { add => _stage.Changed += value; remove => _stage.Changed -= value; }

    /// <summary>The kind that was asked for and not yet answered, 0 for none.</summary>
    public int StagePending => _stage.Pending;
    public int StageRequests => _stage.Requests;
    public int StageNacks => _stage.Nacks;
    public int StageNotifies => _stage.Notifies;

    public static int StageOfKind(int kind) =>
        kind switch { 1 => StageHwa, 2 => StageGeuk, 3 => StageHyun, 4 => StageTal, _ => StageNormal };
    public bool ChangeStage(int kind) => _stage.Ask(kind);
    public bool OnChar(Packet p) => _stage.Receive(p);
    public void OnStageNotify(uint id, int old, int now) => _stage.Notify(id, old, now);

    // Instance dungeons

    public event Action<int>? EntranceRefused { add => _instance.EntranceRefused += value; remove => _instance.EntranceRefused -= value; }
    /// <summary>Both with the map that the hero goes to.</summary>
    public event Action<int>? Entering { add => _instance.Entering += value; remove => _instance.Entering -= value; }
    public event Action<int>? Returning { add => _instance.Returning += value; remove => _instance.Returning -= value; }
    public event Action? InfoReceived { add => _instance.InfoReceived += value; remove => _instance.InfoReceived -= value; }
    public event Action<uint>? MissionUpdated { add => _instance.MissionUpdated += value; remove => _instance.MissionUpdated -= value; }
    /// <summary>The group, the finished mission, the next one or 0, and all bonus time in ms.</summary>
    public event Action<MSG_DWORD4>? MissionResult { add => _instance.MissionResult += value; remove => _instance.MissionResult -= value; }

    public bool EntrancePending => _instance.EntrancePending;
    public int EntranceRequests => _instance.EntranceRequests;
    public int EntranceAcks => _instance.EntranceAcks;
    public int EntranceNacks => _instance.EntranceNacks;
    public int Returns => _instance.Returns;
    public MSG_INSDUNGEON_INFO? Info => _instance.Info;
    /// <summary>When <see cref="Info"/> arrived: the low 32 bits of the network clock.</summary>
    public int InfoTick => _instance.InfoTick;
    public uint MissionProgress => _instance.MissionProgress;
    public uint NextMission => _instance.NextMission;
    public string ClearResult => _instance.ClearResult;
    /// <summary>Each with the dungeon's index, the time in ms, the kills and the rank.</summary>
    public IReadOnlyList<MSG_DWORD4> DungeonRanks => _instance.Ranks;
    public bool RankListReceived => _instance.RankListReceived;
    /// <summary>How many dungeon messages came that nobody reads, by protocol.</summary>
    public IReadOnlyDictionary<int, int> Ignored => _instance.Ignored;

    public bool RequestEntrance(int kind, int itemIdx, int itemPos, int targetMap) =>
        _instance.RequestEntrance(kind, itemIdx, itemPos, targetMap);

    /// <summary>The hero has talked to an NPC who takes part in a dungeon's mission.</summary>
    public bool NpcMissionEvent(int npcUnique) => _instance.NpcMissionEvent(npcUnique);

    public void TestInfo(MSG_INSDUNGEON_INFO m) => _instance.OnInfo(m);

    public bool OnInsDungeon(Packet p)
    {
        _instance.Receive(p);
        return true;
    }

    // Passes

    /// <summary>The pass, and where it lay.</summary>
    public event Action<int, int>? PassUsed { add => _pass.Used += value; remove => _pass.Used -= value; }
    public event Action<int>? PassRefused { add => _pass.Refused += value; remove => _pass.Refused -= value; }

    /// <summary>The pass whose use waits for its answer, 0 for none.</summary>
    public int PassPending => _pass.Pending;
    public int PassRequests => _pass.Requests;
    public int PassAcks => _pass.Acks;
    public int PassNacks => _pass.Nacks;

    public static int QuestOfPass(int itemIdx) => itemIdx switch { PassFishKing => QuestFishKing, PassTiger => QuestTiger, _ => 0 };
    public bool UsePass(ITEMBASE? item) => _pass.Use(item);
    public bool OnItemExt(Packet p) => _pass.Receive(p);
}
