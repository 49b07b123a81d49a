using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>
/// One service of the world, owned by <see cref="GameSystems"/>: it has its own state, listens to its sessions and fills its
/// window. It lives as long as the application, so whatever belongs to one connection or one character must be forgotten
/// in <see cref="Bind"/> or <see cref="Attach"/>.
/// </summary>
public abstract class Feature(GameSystems hub)
{
    protected GameSystems Hub { get; } = hub;

    /// <summary>The current connection; null before the first entry into the world.</summary>
    protected GameClient? Game => Hub.Game;

    /// <summary>The mirror of the server's world; null before the first entry into the world.</summary>
    protected WorldSync? World => Hub.WorldView;

    /// <summary>
    /// A new connection: subscribe here, and hand the sessions their lookups. There is no need to unsubscribe, since a
    /// connection that was replaced is never polled again.
    /// </summary>
    protected internal virtual void Bind(GameClient game) { }

    /// <summary>Every entry into the world, also after a map change, before the map loads.</summary>
    protected internal virtual void Attach(GameClient game, WorldSync world) { }

    /// <summary>The world has appeared or gone.</summary>
    protected internal virtual void Show(bool on) { }

    /// <summary>Once a frame while the world is shown.</summary>
    protected internal virtual void Tick(GameClient game, WorldSync world) { }

    /// <summary>The application ends.</summary>
    protected internal virtual void Destroy() { }
}
