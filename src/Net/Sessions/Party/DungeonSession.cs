namespace VQ.Net;

/// <summary>Parties, duels, party wars, quests, stages and instance dungeons.</summary>
public sealed class DungeonSession(GameClient game) : GameSession(game)
{
    private readonly HashSet<int> _started = [];
    private readonly HashSet<int> _completed = [];

    /// <summary>The hero's party, 0 without one, and who is in it.</summary>
    public uint PartyIdx { get; private set; }
    public readonly Dictionary<uint, string> PartyMembers = [];

    /// <summary>The <see cref="PartyBattleKind"/> that the hero stands in.</summary>
    public byte BattleKind { get; private set; }

    /// <summary>The war with another party, and the middle of its stage in cm.</summary>
    public WarPhase War;
    public float WarX, WarZ;

    /// <summary>Messages that were dropped for their length.</summary>
    public int Guarded { get; private set; }
    public int StageNotifies { get; private set; }

    /// <summary>A character's stage has changed: who, from, to.</summary>
    public event Action<uint, int, int>? StageChanged;

    /// <param name="prerequisite">The quest that must be completed first, 0 for none.</param>
    public bool CanStartItemQuest(int quest, int prerequisite) =>
        !_started.Contains(quest) && !_completed.Contains(quest) && (prerequisite == 0 || _completed.Contains(prerequisite));

    public void Load(SEND_HERO_TOTALINFO h)
    {
        ResetParty();
        _started.Clear();
        _completed.Clear();
    }

    public void ResetParty()
    {
        PartyIdx = 0;
        PartyMembers.Clear();
    }

    /// <summary>Whom party chat is addressed to.</summary>
    public List<uint> LoggedInMembers() => [.. PartyMembers.Keys];

    public void Poll() { }

    /// <summary>The hero has talked to an NPC who takes part in a dungeon's mission.</summary>
    public bool NpcMissionEvent(int npcUnique) => InWorld
        && Game.Send(MP.INSDUNGEON, P.MP_INSDUNGEON_NPC_MISSIONEVENT_SYN, new MSG_DWORD { dwObjectID = HeroId, dwData = (uint)npcUnique });

    public bool OnChar(Packet p)
    {
        if (p.Protocol != P.MP_CHAR_CHANGESTAGE_NACK) return false;
        if (p.Length != 121) Guarded++;
        return true;
    }

    public void OnStageNotify(uint id, int old, int now)
    {
        StageNotifies++;
        StageChanged?.Invoke(id, old, now);
    }

    public bool OnInsDungeon(Packet p) => false;
    public bool OnItemExt(Packet p) => false;
    public bool OnPartyBattle(Packet p) => false;
    public bool OnParty(Packet p) => false;
    public bool OnQuest(Packet p) => false;
    public bool OnWar(Packet p) => false;
}
