namespace VQ.Net;

/// <summary>
/// Parties, duels, party wars, quests, stages and instance dungeons. This is the front: each keeps its state in a class of its own.
/// </summary>
public sealed partial class DungeonSession : GameSession
{
    public int AnswerTimeoutMs = 10000;

    private readonly PartyRoll _roll;
    private readonly PartyMatching _matching;
    private readonly DuelTalks _duel;
    private readonly HeroBattle _battle;
    private readonly PartyWar _war;

    private readonly HashSet<int> _started = [];
    private readonly HashSet<int> _completed = [];

    public DungeonSession(GameClient game) : base(game)
    {
        _roll = new(this);
        Joining = new(this, _roll);
        _matching = new(this);
        _duel = new(this);
        _battle = new(this, _duel);
        _war = new(this, _roll);
    }

    internal GameClient Client => Game;
    internal PartyJoining Joining { get; }

    /// <summary>Grows with every change of the party, the quests or the dungeon.</summary>
    public int Version { get; private set; }
    /// <summary>Messages that were dropped for their length.</summary>
    public int Guarded { get; private set; }
    public int StageNotifies { get; private set; }

    /// <summary>A character's stage has changed: who, from, to.</summary>
    public event Action<uint, int, int>? StageChanged;

    /// <param name="prerequisite">The quest that must be completed first, 0 for none.</param>
    public bool CanStartItemQuest(int quest, int prerequisite) =>
        !_started.Contains(quest) && !_completed.Contains(quest) && (prerequisite == 0 || _completed.Contains(prerequisite));

    /// <summary>At every entry into the world. The party's members are told afterwards.</summary>
    public void Load(SEND_HERO_TOTALINFO h)
    {
        PartyEntryVersion++;
        ResetParty();
        _battle.Clear();
        _duel.End();
        _roll.Clear(h.HeroTotalInfo.PartyID);
        _started.Clear();
        _completed.Clear();
        Touch();
    }

    public void ResetParty()
    {
        _war.Reset();
        _roll.Clear();
        Joining.Clear();
        Matching.Clear();
        PartyNotice = "";
        Touch();
    }

    /// <summary>Once a frame: gives up the requests that were not answered in time.</summary>
    public void Poll() => Joining.Poll();

    public bool OnParty(Packet p) => _roll.Receive(p) || Joining.Receive(p) || _matching.Receive(p);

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
    public bool OnQuest(Packet p) => false;

    internal void Touch() => Version++;

    /// <summary>Counts a message that doesn't fit.</summary>
    internal bool Guard(bool fits)
    {
        if (!fits) Guarded++;
        return fits;
    }
}
