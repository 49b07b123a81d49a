namespace VQ.Net;

/// <summary>One part of the guild session. Its constructor registers the handlers of its messages.</summary>
public abstract class GuildPart(GuildSession guild, GameClient game)
{
    protected GuildSession Guild { get; } = guild;
    protected GameClient Game { get; } = game;

    /// <summary>Use it only in message handlers: they run only when there is a world with a hero.</summary>
    protected WorldSession World => Game.World!;

    /// <param name="leastLength">Shortest length of the whole message. Shorter messages are dropped.</param>
    /// <param name="handle">Receives the message's body, without the object id.</param>
    protected void On(int protocol, int leastLength, Action<ByteReader> handle) =>
        Guild.AddHandler(protocol, leastLength, p => handle(p.AfterObject()));

    protected void On(int protocol, Action handle) => Guild.AddHandler(protocol, 0, _ => handle());

    /// <summary>Registers a message that only shows a line of chat.</summary>
    protected void ShowLineOn(int protocol, int msg) => On(protocol, () => Guild.Chat(msg));

    protected void Ignore(int protocol) => On(protocol, () => { });

    /// <summary>Tells the player why not.</summary>
    protected bool Refuse(int msg)
    {
        Guild.Chat(msg);
        return false;
    }
}
