namespace VQ.Net;

/// <summary>
/// One feature's side of the conversation with the agent server. Its receive operations answer true when they
/// took the message. It sends through the game client and draws nothing. Main thread only.
/// </summary>
public abstract class GameSession
{
    protected GameSession(GameClient game)
    {
        Game = game;
        game.Add(this);
    }

    protected GameClient Game { get; }

    /// <summary>0 without a world.</summary>
    public uint HeroId => Game.World?.HeroId ?? 0;

    /// <summary>Gives up whatever was not answered in time. The game client does so once a frame.</summary>
    public void Poll() => Game.PendingRequests.Poll();

    /// <summary>Requests of the features go out only from inside the world.</summary>
    protected bool InWorld => Game.InWorld;

    /// <summary>The hero, or an object that is shown.</summary>
    protected internal bool InSight(uint id) => id == HeroId || Game.World?.Find(id) != null;

    /// <summary>
    /// At every entry into the world, also from map to map: here a session takes over what it needs of the hero's record, and
    /// forgets what belonged to the last map or to another character.
    /// </summary>
    protected internal virtual void EnterWorld(SEND_HERO_TOTALINFO hero) { }

    /// <summary>The hero has left the world for the character selection. The next one may be another character.</summary>
    protected internal virtual void LeaveWorld() { }
}
