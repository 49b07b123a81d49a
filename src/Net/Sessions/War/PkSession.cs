namespace VQ.Net;

/// <summary>Player killing: where it is allowed, the hero's killing mode, and the looting after it.</summary>
public sealed class PkSession(GameClient game) : GameSession(game)
{
    public enum EventKind
    {
        /// <summary>A notice line: message Msg with Args.</summary>
        Chat = 0,
    }

    public sealed class Event
    {
        public EventKind Kind;
        public int Msg;
        public object[] Args = [];
    }

    private const int KillExtendsMs = 60000;

    private uint _continueTime = 60000; // ms that the killing mode lasts at least

    /// <summary>For the PK window, which empties it once a frame.</summary>
    public readonly Queue<Event> Events = new();
    public int Version { get; private set; }

    /// <summary>The map's permission has changed.</summary>
    public event Action? AllowChanged;

    public void OnMapDesc(bool allow)
    {
        Game.World?.PkAllowed = allow;
        AllowChanged?.Invoke();
        Version++;
        if (allow) Chat(558);
    }

    /// <summary>Each kill keeps the hero in the killing mode for longer.</summary>
    public void OnPlayerKilled(uint attacker, uint dead)
    {
        if (attacker != HeroId || attacker == dead || Game.World?.Hero?.ChrTotalInfo.bPKMode != true) return;
        _continueTime += KillExtendsMs;
        Chat(698, KillExtendsMs / 1000);
    }

    private void Chat(int msg, params object[] args)
    {
        Events.Enqueue(new Event { Kind = EventKind.Chat, Msg = msg, Args = args });
        Version++;
    }

    public void Reset()
    {
        Events.Clear();
        Version++;
    }

    public bool Receive(Packet p) => false;
}
