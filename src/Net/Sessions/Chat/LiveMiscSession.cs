namespace VQ.Net;

/// <summary>Live notices from many categories, heard before the features that own them.</summary>
public sealed class LiveMiscSession(GameClient game) : GameSession(game)
{
    public enum Kind
    {
        Chat = 0,
    }

    public sealed class Event
    {
        public Kind Kind;
        /// <summary>Chat class.</summary>
        public int Class;
        /// <summary>Number in the message table.</summary>
        public int Msg;
        public object[] Args = [];
    }

    /// <summary>The effect on players that carry many dragons, and from how many on. Set with the skill tables.</summary>
    public static string? DragonEffect;
    public static uint DragonEffectMin = 5;

    /// <summary>For the live-notice window, which empties it once a frame.</summary>
    public readonly Queue<Event> Events = new();
    public int Version { get; private set; }
    /// <summary>The hero's rage has broken out.</summary>
    public bool HeroMussang { get; set; }

    public void SayChat(int cls, int msg, params object[] args)
    {
        Events.Enqueue(new Event { Kind = Kind.Chat, Class = cls, Msg = msg, Args = args });
        Version++;
    }

    public bool Receive(Packet p) => false;
}
