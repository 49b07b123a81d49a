using System.Globalization;

namespace VQ.Net;

/// <summary>
/// Live notices from many categories, received before the features that own them. Each subject keeps its state in a separate
/// class; what the player should see goes into one queue.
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
        /// <summary>Another client tries to log in with this account.</summary>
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

    private readonly EventNotice notice;
    private readonly ConnectionNotices connection;
    private readonly CharacterNotices characters;
    private readonly RageNotices rage;
    private readonly TopLists tops;
    private readonly RewardNotices rewards;
    private readonly TeamBattle battle;
    private readonly BossNotices bosses;
    private readonly TacticNotices tactics;
    private readonly QuestNotices quests;
    private readonly JournalBook journal;
    private readonly DungeonProgress dungeon;

    public LiveMiscSession(GameClient game) : base(game)
    {
        notice = new(this, game);
        connection = new(this);
        characters = new(this, game);
        rage = new(this, game);
        tops = new(this);
        rewards = new(this);
        battle = new(this, game);
        bosses = new(this, game);
        tactics = new(this);
        quests = new(this, game);
        journal = new(this, game);
        dungeon = new(this);
    }

    public int Version { get; private set; }

    /// <summary>The hero is in an instance dungeon.</summary>
    public bool InsDungeonMap => Game.Lookups.Maps.InsDungeonMap(Game.World?.MapNum ?? 0);

    /// <summary>At every game-in: the party's formation and the hero's duel were on the previous map.</summary>
    public void Reset()
    {
        tactics.Clear();
        battle.HeroBattleKind = 0;
    }

    /// <summary>False for every message that it does not handle, so that other sessions receive it.</summary>
    public bool Receive(Packet p)
    {
        if (p.Length < Framing.BaseSize) return false;
        var hasHero = Game.World?.Hero != null;
        return p.Category switch
        {
            MP.CHEAT => notice.Receive(p),
            MP.USERCONN => connection.Receive(p, hasHero),
            _ when !hasHero => false,
            MP.CHAR => characters.Receive(p) || rage.Receive(p) || tops.Receive(p) || rewards.Receive(p) || dungeon.OnChar(p),
            MP.BATTLE => battle.Receive(p),
            MP.BOSSMONSTER => bosses.Receive(p),
            MP.TACTIC => tactics.Receive(p),
            MP.QUEST => quests.Receive(p),
            MP.JOURNAL => journal.Receive(p),
            MP.DUNGEON => dungeon.Receive(p),
            MP.INSDUNGEON => dungeon.OnInstance(p),
            _ => false,
        };
    }

    public void Push(Event e)
    {
        Events.EnqueueDroppingOldest(e);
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
