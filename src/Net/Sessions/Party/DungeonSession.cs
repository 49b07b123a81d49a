namespace VQ.Net;

/// <summary>
/// Parties, duels, party wars, quests, stages and instance dungeons. This is the front: each keeps its state in a separate class.
/// </summary>
public sealed partial class DungeonSession : GameSession
{
    public int AnswerTimeoutMs = Waits.AnswerMs;

    private readonly PartyRoll roll;
    private readonly PartyMatching matching;
    private readonly DuelTalks duel;
    private readonly HeroBattle battle;
    private readonly PartyWar war;

    public DungeonSession(GameClient game) : base(game)
    {
        roll = new(this);
        Joining = new(this, roll);
        matching = new(this);
        duel = new(this);
        battle = new(this, duel);
        war = new(this, roll);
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
        roll.Clear(h.HeroTotalInfo.PartyID);
        book.Clear();
        stage.Clear();
        instance.Clear();
        pass.Clear();
        Touch();
    }

    public void ResetParty()
    {
        war.Reset();
        roll.Clear();
        Joining.Clear();
        Matching.Clear();
        PartyNotice = "";
        Touch();
    }

    public bool OnParty(Packet p) => roll.Receive(p) || Joining.Receive(p) || matching.Receive(p);

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Load(hero);

    internal void Touch() => Version++;

    /// <summary>Counts a message that doesn't fit.</summary>
    internal bool Guard(bool fits)
    {
        if (!fits) Guarded++;
        return fits;
    }
}
