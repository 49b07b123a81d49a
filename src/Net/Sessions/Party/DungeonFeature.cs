namespace VQ.Net;

/// <summary>What the dungeon session's features have in common: the hero, the way to the server and the length checks.</summary>
internal abstract class DungeonFeature(DungeonSession session)
{
    /// <summary>The length of a message that carries two 32-bit numbers.</summary>
    protected const int TwoNumbersLength = 117;

    protected DungeonSession Session { get; } = session;
    protected GameClient Game => Session.Client;
    protected uint HeroId => Session.HeroId;
    protected bool InWorld => Game.InWorld;

    /// <summary>In the hero's name. False outside the world.</summary>
    protected bool Send(int category, int protocol, MSGBASE message)
    {
        message.dwObjectID = HeroId;
        return InWorld && Game.Send(category, protocol, message);
    }

    /// <summary>False, and counted as guarded, for a shorter message.</summary>
    protected bool AtLeast(Packet p, int length) => Session.CheckAndCount(p.Length >= length);

    /// <summary>False, and counted as guarded, for a message of any other length.</summary>
    protected bool Exactly(Packet p, int length) => Session.CheckAndCount(p.Length == length);
}
