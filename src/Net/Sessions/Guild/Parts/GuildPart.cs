namespace VQ.Net;

/// <summary>One side of the guild session. Its constructor names the messages that it hears.</summary>
public abstract class GuildPart(GuildSession guild, GameClient game)
{
    protected GuildSession Guild { get; } = guild;
    protected GameClient Game { get; } = game;

    /// <summary>Only while a message is heard: that takes a world with its hero.</summary>
    protected WorldSession World => Game.World!;

    /// <param name="leastLength">Of the whole message; a shorter one is dropped.</param>
    /// <param name="hear">Gets the body behind its object id.</param>
    protected void On(int protocol, int leastLength, Action<ByteReader> hear) =>
        Guild.Listen(protocol, leastLength, p => hear(p.AfterObject()));

    protected void On(int protocol, Action hear) => Guild.Listen(protocol, 0, _ => hear());

    /// <summary>The message is only a line of chat.</summary>
    protected void Say(int protocol, int msg) => On(protocol, () => Guild.Chat(msg));

    protected void Ignore(int protocol) => On(protocol, () => { });

    /// <summary>Tells the player why not.</summary>
    protected bool Refuse(int msg)
    {
        Guild.Chat(msg);
        return false;
    }
}
