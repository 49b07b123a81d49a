namespace VQ.Net;

/// <summary>
/// Parties, duels, party wars, quests, stages and instance dungeons. This is the front: each keeps its state in a class of its own.
/// </summary>
public sealed partial class DungeonSession : GameSession
{
    public int AnswerTimeoutMs = Waits.AnswerMs;

    private readonly PartyRoll _roll;
    private readonly PartyMatching _matching;
    private readonly DuelTalks _duel;
    private readonly HeroBattle _battle;
    private readonly PartyWar _war;

    public DungeonSession(GameClient game) : base(game)
    {
        _roll = new(this);
        Joining = new(this, _roll);
        _matching = new(this);
        _duel = new(this);
        _battle = new(this, _duel);
        _war = new(this, _roll);
        _book = new(this);
        _stage = new(this);
        _instance = new(this);
        _pass = new(this);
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
        _battle.Clear();
        _duel.End();
        _roll.Clear(h.HeroTotalInfo.PartyID);
        _book.Clear();
        _stage.Clear();
        _instance.Clear();
        _pass.Clear();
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

    public bool OnParty(Packet p) => _roll.Receive(p) || Joining.Receive(p) || _matching.Receive(p);

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Load(hero);

    internal void Touch() => Version++;

    /// <summary>Counts a message that doesn't fit.</summary>
    internal bool Guard(bool fits)
    {
        if (!fits) Guarded++;
        return fits;
    }
}
