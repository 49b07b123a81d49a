using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Whatever stands or walks in the world and can be seen there.</summary>
public abstract class Being
{
    public abstract uint Id { get; }

    public Walk Walk { get; set; } = Walk.Standing(default);

    /// <summary>Null while it is on no map.</summary>
    public Place? Place { get; internal set; }

    /// <summary>The message that makes it appear on a player's screen.</summary>
    /// <param name="arriving">It comes into the world, rather than into sight.</param>
    public abstract (int Protocol, IWireStruct Body) Introduce(long now, bool arriving);

    /// <summary>Its own life, once for each beat of the world.</summary>
    public virtual void Live(long now) { }

    /// <summary>Sends a message to every player who sees this being.</summary>
    public void TellWitnesses(int category, int protocol, IWireStruct body)
    {
        if (Place == null) return;
        foreach (var hero in Place.Heroes)
            if (hero.InSight.Contains(this)) hero.Send(category, protocol, body);
    }
}
