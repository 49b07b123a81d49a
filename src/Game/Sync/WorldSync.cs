using VQ.Actors;
using VQ.Net;
using VQ.World;

namespace VQ.Game.Sync;

/// <summary>
/// The mirror of the server's world: it turns what the server shows into actors on the map, keeps them moving and fighting
/// in step with it, and sends on what the player does. The server decides; nothing here changes by the client's own will.
/// Main thread only. Places are cm on the map, facings are <see cref="GameAngle"/>s, speeds cm a second.
/// </summary>
/// <remarks>
/// Three clocks: fights run on <see cref="Clock.Time"/>, what the player reads or waits for on <see cref="Clock.Unscaled"/>,
/// and the start of a cast on <see cref="Clock.Real"/>.
/// </remarks>
public sealed partial class WorldSync : Component, IHudEvents
{
    private IHud? hud;
    private IFrontUi? front;

    // Of one entry into a map.
    private GameClient? game;
    private WorldSession? session;
    private WorldScene? scene;
    private Node? actorRoot;

    /// <summary>The map is there, with the hero and all that is known on it. Until then the server's events are not for here.</summary>
    public bool Ready { get; private set; }

    public bool Loading { get; private set; }

    /// <summary>Why the last entry failed.</summary>
    public string? Error { get; private set; }

    /// <summary>Of the entry, from 0 to 1.</summary>
    public float Progress { get; private set; }

    public string ProgressText { get; private set; } = "";

    public int MapNum { get; private set; }

    /// <summary>Null until an entry has brought him.</summary>
    public PlayerAvatar? HeroAvatar { get; private set; }

    public float HeroAngleDeg => scene?.HeroAngleDeg ?? 0;

    public Action? BackToSelectRequested { get; set; }

    public Action? LogoutRequested { get; set; }

    /// <summary>Whether a window that the HUD doesn't know of has the player's attention.</summary>
    public Func<bool>? ExtraModal { get; set; }

    public static WorldSync Create(IHud? hud, IFrontUi? front)
    {
        var sync = new Node("World Sync", Boot.Root).Add<WorldSync>();
        (sync.hud, sync.front) = (hud, front);
        hud?.SetEvents(sync);
        return sync;
    }

    protected override void OnCreated() => PetNamesVisible = Settings.Int(PetNamesKey, 1) != 0;

    protected override void OnFrame() => Step();

    protected override void OnLate() => LateStep();

    protected override void OnDestroyed() => Leave();
}
