using System.Globalization;

namespace VQ.Net;

/// <summary>
/// Live notices from many categories, heard before the features that own them. Each subject keeps its state in a class
/// of its own; what the player should see goes into one queue.
/// </summary>
public sealed partial class LiveMiscSession : GameSession
{
    public const int Sys = ChatClass.SysMsg, ToWhole = ChatClass.ToWhole, Quest = ChatClass.Quest, Dungeon = ChatClass.Dungeon;

    public enum Kind
    {
        Chat = 0,
        Box = 1,
        /// <summary>Play the effect script <see cref="Event.Text"/> on an object.</summary>
        Effect = 2,
        CloseNpc = 3,
        NotifyOn = 4,
        NotifyOff = 5,
        /// <summary>Somebody tries to log in with this account.</summary>
        OtherLogin = 6,
        Visible = 7,
        Journal = 8,
        /// <summary>The dungeon's timer, counter or portal has changed.</summary>
        Fuben = 9,
    }

    public sealed class Event
    {
        public Kind Kind;
        /// <summary>Chat class.</summary>
        public int Class;
        /// <summary>Number in the message table; -1 when <see cref="Text"/> is the line.</summary>
        public int Msg;
        public object[] Args = [];
        public string Text = "";
        /// <summary>The object that it is about.</summary>
        public uint Id;
        public bool On;
    }

    /// <summary>The effect on players that carry many dragons, and from how many on. Set with the skill tables.</summary>
    public static string? DragonEffect;
    public static uint DragonEffectMin = 5;

    /// <summary>For the live-notice window, which empties it once a frame.</summary>
    public readonly Queue<Event> Events = new();

    private readonly EventNotice _notice;
    private readonly ConnectionNotices _connection;
    private readonly CharacterNotices _characters;
    private readonly RageNotices _rage;
    private readonly TopLists _tops;
    private readonly RewardNotices _rewards;
    private readonly TeamBattle _battle;
    private readonly BossNotices _bosses;
    private readonly TacticNotices _tactics;
    private readonly QuestNotices _quests;
    private readonly JournalBook _journal;
    private readonly DungeonProgress _dungeon;

    public LiveMiscSession(GameClient game) : base(game)
    {
        _notice = new(this, game);
        _connection = new(this);
        _characters = new(this, game);
        _rage = new(this, game);
        _tops = new(this);
        _rewards = new(this);
        _battle = new(this, game);
        _bosses = new(this, game);
        _tactics = new(this);
        _quests = new(this, game);
        _journal = new(this, game);
        _dungeon = new(this);
    }

    public int Version { get; private set; }

    /// <summary>The hero is in an instance dungeon.</summary>
    public bool InsDungeonMap => Game.Lookups.Maps.InsDungeonMap(Game.World?.MapNum ?? 0);

    /// <summary>At every game-in: the party's formation and the hero's duel were on the map that he has left.</summary>
    public void Reset()
    {
        _tactics.Clear();
        _battle.HeroKind = 0;
    }

    /// <summary>False for every message that is not one of its own, so that it passes on.</summary>
    public bool Receive(Packet p)
    {
        if (p.Length < Framing.BaseSize) return false;
        bool hasHero = Game.World?.Hero != null;
        return p.Category switch
        {
            MP.CHEAT => _notice.Receive(p),
            MP.USERCONN => _connection.Receive(p, hasHero),
            _ when !hasHero => false,
            MP.CHAR => _characters.Receive(p) || _rage.Receive(p) || _tops.Receive(p) || _rewards.Receive(p) || _dungeon.OnChar(p),
            MP.BATTLE => _battle.Receive(p),
            MP.BOSSMONSTER => _bosses.Receive(p),
            MP.TACTIC => _tactics.Receive(p),
            MP.QUEST => _quests.Receive(p),
            MP.JOURNAL => _journal.Receive(p),
            MP.DUNGEON => _dungeon.Receive(p),
            MP.INSDUNGEON => _dungeon.OnInstance(p),
            _ => false,
        };
    }

    public void Push(Event e)
    {
        Events.Post(e);
        Touch();
    }

    /// <summary>Tells the windows that something has changed.</summary>
    public void Touch() => Version++;

    public void SayChat(int cls, int msg, params object[] args) =>
        Push(new Event { Kind = Kind.Chat, Class = cls, Msg = msg, Args = args });

    public void SayText(int cls, string text) => Push(new Event { Kind = Kind.Chat, Class = cls, Msg = -1, Text = text });

    public void Box(int msg) => Push(new Event { Kind = Kind.Box, Msg = msg });

    public void Effect(uint id, string script) => Push(new Event { Kind = Kind.Effect, Id = id, Text = script });

    /// <summary>The record of the hero or of a player in sight.</summary>
    public CHARACTER_TOTALINFO? Info(uint id) => Game.World?.CharacterOf(id);

    public static string Comma(long value) => value.ToString("#,0", CultureInfo.InvariantCulture);

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Reset();

    internal void Push(Kind kind) => Push(new Event { Kind = kind });
}
