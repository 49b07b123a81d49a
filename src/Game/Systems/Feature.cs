using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>
/// One service of the world, owned by <see cref="GameSystems"/>: it has its own state, listens to its sessions and fills its
/// window. It lives as long as the application, so what belongs to one hero must be forgotten in <see cref="ForgetHero"/>, what
/// belongs to one connection in <see cref="Bind"/>, and what belongs to one map in <see cref="Attach"/>.
/// </summary>
public abstract class Feature(GameSystems hub)
{
    protected GameSystems Hub { get; } = hub;

    /// <summary>The current connection; null before the first entry into the world.</summary>
    protected GameClient? Game => Hub.Game;

    /// <summary>The mirror of the server's world; null before the first entry into the world.</summary>
    protected WorldSync? World => Hub.WorldView;

    /// <summary>
    /// Another hero is about to enter the world, or the player has logged out. It is not called when a lost connection is replaced: the
    /// same player goes on where they were.
    /// </summary>
    protected internal virtual void ForgetHero() { }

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
