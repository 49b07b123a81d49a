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

    private QuestBook Book => field ??= new(this, Game);
    private StageChange Stage => field ??= new(this, Game);
    private InstanceDungeon Instance => field ??= new(this, Game);
    private BossPass Pass => field ??= new(this, Game);

    // Quests

    /// <summary>A key quest has started, ended or gone on to other steps.</summary>
    public event Action<int>? QuestChanged { add => Book.Changed += value; remove => Book.Changed -= value; }
    public event Action<int>? QuestEnded { add => Book.Ended += value; remove => Book.Ended -= value; }
    public event Action<ITEMBASE>? QuestItemObtained { add => Book.ItemObtained += value; remove => Book.ItemObtained -= value; }
    /// <summary>Whether it is for abilities, and how much.</summary>
    public event Action<bool, uint>? QuestExp { add => Book.Exp += value; remove => Book.Exp -= value; }

    /// <summary>The started quests; those that were completed before this entry are among them.</summary>
    public IReadOnlyCollection<int> JournalQuests => Book.Started;
    public int TalkEvents => Book.TalkEvents;
    public int QuestMessages => Book.Messages;
    public int QuestIgnored => Book.Ignored;

    public static bool IsKeyQuest(int quest) => quest is QuestTiger or QuestFishKing;
    public bool QuestCompleted(int quest) => Book.IsCompleted(quest);
    /// <param name="prerequisite">The quest that must be completed first, 0 for none.</param>
    public bool CanStartItemQuest(int quest, int prerequisite) => Book.CanStart(quest, prerequisite);
    public bool IsStartQuest(int quest) => Book.IsUnderWay(quest);
    /// <summary>In ascending order.</summary>
    public int[] RunningSubs(int quest) => Book.RunningSubs(quest);
    public void SetSub(int quest, int sub, bool on) => Book.SetSub(quest, sub, on);
    public bool SendNpcTalk(int npcUnique, int quest, uint npcObjectId) => InWorld && Book.SendNpcTalk(npcUnique, quest, npcObjectId);

    public bool OnQuest(Packet p)
    {
        Book.Receive(p);
        return true;
    }

    // Stages

    /// <summary>The code, and the price.</summary>
    public event Action<int, uint>? StageRefused { add => Stage.Refused += value; remove => Stage.Refused -= value; }
    public event Action? StageNoAnswer { add => Stage.NoAnswer += value; remove => Stage.NoAnswer -= value; }
    /// <summary>A character's stage has changed: who, from, to.</summary>
    public event Action<uint, int, int>? StageChanged { add => Stage.Changed += value; remove => Stage.Changed -= value; }

    /// <summary>The kind that was asked for and not yet answered, 0 for none.</summary>
    public int StagePending => Stage.Pending;
    public int StageRequests => Stage.Requests;
    public int StageNacks => Stage.Nacks;
    public int StageNotifies => Stage.Notifies;

    public static int StageOfKind(int kind) => kind switch { 1 => StageHwa, 2 => StageGeuk, 3 => StageHyun, 4 => StageTal, _ => StageNormal };
    public bool ChangeStage(int kind) => InWorld && Stage.Ask(kind);
    public bool OnChar(Packet p) => Stage.Receive(p);
    public void OnStageNotify(uint id, int old, int now) => Stage.Notify(id, old, now);

    // Instance dungeons

    public event Action<int>? EntranceRefused { add => Instance.EntranceRefused += value; remove => Instance.EntranceRefused -= value; }
    /// <summary>Both with the map that the hero goes to.</summary>
    public event Action<int>? Entering { add => Instance.Entering += value; remove => Instance.Entering -= value; }
    public event Action<int>? Returning { add => Instance.Returning += value; remove => Instance.Returning -= value; }
    public event Action? InfoReceived { add => Instance.InfoReceived += value; remove => Instance.InfoReceived -= value; }
    public event Action<uint>? MissionUpdated { add => Instance.MissionUpdated += value; remove => Instance.MissionUpdated -= value; }
    /// <summary>The group, the finished mission, the next one or 0, and all bonus time in ms.</summary>
    public event Action<MSG_DWORD4>? MissionResult { add => Instance.MissionResult += value; remove => Instance.MissionResult -= value; }

    public bool EntrancePending => Instance.EntrancePending;
    public int EntranceRequests => Instance.EntranceRequests;
    public int EntranceAcks => Instance.EntranceAcks;
    public int EntranceNacks => Instance.EntranceNacks;
    public int Returns => Instance.Returns;
    public MSG_INSDUNGEON_INFO? Info => Instance.Info;
    /// <summary>When <see cref="Info"/> arrived: the low 32 bits of the network clock.</summary>
    public int InfoTick => Instance.InfoTick;
    public uint MissionProgress => Instance.MissionProgress;
    public uint NextMission => Instance.NextMission;
    public string ClearResult => Instance.ClearResult;
    /// <summary>Each with the dungeon's index, the time in ms, the kills and the rank.</summary>
    public IReadOnlyList<MSG_DWORD4> DungeonRanks => Instance.Ranks;
    public bool RankListReceived => Instance.RankListReceived;
    /// <summary>How many dungeon messages came that nobody reads, by protocol.</summary>
    public IReadOnlyDictionary<int, int> Ignored => Instance.Ignored;

    public bool RequestEntrance(int kind, int itemIdx, int itemPos, int targetMap) =>
        InWorld && Instance.RequestEntrance(kind, itemIdx, itemPos, targetMap);

    /// <summary>The hero has talked to an NPC who takes part in a dungeon's mission.</summary>
    public bool NpcMissionEvent(int npcUnique) => InWorld
        && Game.Send(MP.INSDUNGEON, P.MP_INSDUNGEON_NPC_MISSIONEVENT_SYN, new MSG_DWORD { dwObjectID = HeroId, dwData = (uint)npcUnique });

    public void TestInfo(MSG_INSDUNGEON_INFO m) => Instance.OnInfo(m);

    public bool OnInsDungeon(Packet p)
    {
        Instance.Receive(p);
        return true;
    }

    // Passes

    /// <summary>The pass, and where it lay.</summary>
    public event Action<int, int>? PassUsed { add => Pass.Used += value; remove => Pass.Used -= value; }
    public event Action<int>? PassRefused { add => Pass.Refused += value; remove => Pass.Refused -= value; }

    /// <summary>The pass whose use waits for its answer, 0 for none.</summary>
    public int PassPending => Pass.Pending;
    public int PassRequests => Pass.Requests;
    public int PassAcks => Pass.Acks;
    public int PassNacks => Pass.Nacks;

    public static int QuestOfPass(int itemIdx) => itemIdx switch { PassFishKing => QuestFishKing, PassTiger => QuestTiger, _ => 0 };
    public bool UsePass(ITEMBASE? item) => InWorld && Pass.Use(item);
    public bool OnItemExt(Packet p) => Pass.Receive(p);

    private void LoadQuests()
    {
        Book.Clear();
        Stage.Clear();
        Instance.Clear();
        Pass.Clear();
    }

    private void PollQuests()
    {
        Stage.Poll();
        Instance.Poll();
        Pass.Poll();
    }
}
