namespace VQ.Net;

/// <summary>The hero's friend list.</summary>
public sealed class FriendSession(GameClient game) : GameSession(game)
{
    public void Reset() { }

    /// <summary>Tells the hero's friends that the hero is here.</summary>
    public bool LogInNotify() => InWorld && Game.Send(MP.FRIEND, P.MP_FRIEND_LOGIN, new MSGBASE(HeroId));

    public bool Receive(Packet p) => false;
}
