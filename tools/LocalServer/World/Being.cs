using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Everything that stands or walks on a map and can be seen there.</summary>
public abstract class Being
{
    public abstract uint Id { get; }

    public Walk Walk { get; set; } = Walk.Standing(default);

    /// <summary>Null while it is on no map.</summary>
    public Place? Place { get; internal set; }

    /// <summary>When it came into the world, on the world's clock.</summary>
    public long Since { get; internal set; }

    /// <summary>It stays on the map, but is hidden from all players for now.</summary>
    public virtual bool IsInvisible => false;

    /// <summary>Clients show it by other means, so the server never sends it to them.</summary>
    public virtual bool Unlisted => false;

    /// <summary>The message that makes it appear on a player's screen.</summary>
    /// <param name="arriving">Whether it enters the world; otherwise it only comes into view.</param>
    public abstract (int Protocol, IWireStruct Body) AppearanceMessage(long now, bool arriving);

    /// <summary>Updates it, ten times a second while a hero is on its map.</summary>
    public virtual void Tick(long now) { }

    /// <summary>Sends a message to every player who sees this being.</summary>
    public void TellWitnesses(int category, int protocol, IWireStruct body)
    {
        if (Place == null) return;
        foreach (var hero in Place.Heroes)
            if (hero.InSight.Contains(this)) hero.Send(category, protocol, body);
    }

    /// <summary>Sends a message to every player who sees this being, and to the player it belongs to.</summary>
    public virtual void TellAll(int category, int protocol, IWireStruct body) => TellWitnesses(category, protocol, body);

    /// <summary>Adds the waypoints that it still has to reach to the record that makes it appear.</summary>
    protected void AddWay(CAddableInfoList info, long now)
    {
        if (Walk.Ahead(now) is not { Length: > 0 } way) return;
        var w = new ByteWriter();
        way.ToWire().Write(w);
        info.Add(AddableInfoKind.MoveInfo, w.ToArray());
    }
}
