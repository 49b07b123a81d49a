namespace VQ.Net;

/// <summary>
/// Parties, duels, party wars, quests, stages and instance dungeons. This is the front: each keeps its state in a separate class.
/// </summary>
public sealed partial class DungeonSession : GameSession
{
    public int AnswerTimeoutMs = PendingRequests.AnswerMs;

    private readonly PartyMemberList members;
    private readonly PartyMatching matching;
    private readonly DuelNegotiation duel;
    private readonly HeroBattle battle;
    private readonly PartyWar war;

    public DungeonSession(GameClient game) : base(game)
    {
        members = new(this);
        Joining = new(this, members);
        matching = new(this);
        duel = new(this);
        battle = new(this, duel);
        war = new(this, members);
        book = new(this);
        stage = new(this);
        instance = new(this);
        pass = new(this);
    }

    internal GameClient Client => Game;
    internal PartyJoining Joining { get; }

    /// <summary>Grows with every change of the party, the quests or the dungeon.</summary>
    public int Version { get; private set; }
    /// <summary>Messages that were dropped for their length.</summary>
    public int Guarded { get; private set; }

    /// <summary>At every entry into the world. The party's members are told afterwards.</summary>
    public void Load(SEND_HERO_TOTALINFO h)
    {
        PartyEntryVersion++;
        ResetParty();
        battle.Clear();
        duel.End();
        members.Clear(h.HeroTotalInfo.PartyID);
        book.Clear();
        stage.Clear();
        instance.Clear();
        pass.Clear();
        Touch();
    }

    public void ResetParty()
    {
        war.Reset();
        members.Clear();
        Joining.Clear();
        Matching.Clear();
        PartyNotice = "";
        Touch();
    }

    public bool OnParty(Packet p) => members.Receive(p) || Joining.Receive(p) || matching.Receive(p);

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Load(hero);

    internal void Touch() => Version++;

    /// <summary>Counts a message that doesn't fit.</summary>
    internal bool CheckAndCount(bool fits)
    {
        if (!fits) Guarded++;
        return fits;
    }
}
