using VQ.Actors;
using VQ.Game.Hud;
using VQ.Net;
using VQ.World;

namespace VQ.Game.Sync;

/// <summary>
/// One stay on one map, from the entry until the hero leaves. All state of that map is kept here and is discarded with
/// it, so nothing has to be reset for the next one.
/// </summary>
internal sealed partial class Visit : IDisposable
{
    private const double StaticsInterval = 0.5;
    // Seconds: limits one movement step after a long stall, so that actors do not jump across the map.
    private const float LongestStep = 5;

    private double staticCheck;

    public Visit(WorldSync sync, GameClient game, WorldSession session)
    {
        Sync = sync;
        Game = game;
        Session = session;
        MapNum = session.MapNum;
        ActorRoot = new Node("Net Actors", Scene.Node);
    }

    public WorldSync Sync { get; }

    public GameClient Game { get; }

    /// <summary>The world as the network layer knows it.</summary>
    public WorldSession Session { get; }

    public int MapNum { get; }

    /// <summary>Empty until the map has loaded.</summary>
    public WorldScene Scene { get; } = WorldScene.Ensure();

    public Node ActorRoot { get; }

    public IHud? Hud => Sync.Hud;

    /// <summary>The client's own HUD, with all its windows; null without one.</summary>
    internal HudUxel? GameHud => Hud as HudUxel;

    /// <summary>The map has loaded, with the hero and all known objects.</summary>
    public bool Ready { get; private set; }

    /// <summary>The hero has left; routines that still run must end.</summary>
    public bool Over { get; private set; }

    /// <summary>The server takes orders.</summary>
    public bool InWorld => Game.State == GameState.InWorld;

    /// <summary>Shows the player a system message.</summary>
    public void Say(string text) => Sync.Say(text);

    /// <summary>Called when the map and the hero have loaded: shows the objects that are already there.</summary>
    public void Begin()
    {
        Hero.Settle();
        Scene.OnMoveRequested += Walk.OnPathFound;
        Scene.OnMoveRejected += Walk.OnPathNotFound;
        Scene.Mover!.LegStarted += Walk.OnLegStarted;     // the mover goes with the map
        foreach (var o in Session.Objects.Values.ToArray()) SpawnAlone(o);
        Hud?.SetMapName(GameTables.MapName(MapNum));
        Vitals.ShowFirst();
        Life.Arrive();
        Ready = true;
        // The hero may have entered a titan while the map was loading, and the camera keeps the setting of the last hero.
        if (Titans.LookOf(Session.HeroId) != null || Scene.Cam is { TitanCam: true }) Titans.OnRiderChanged(Session.HeroId);
        Effects.Play(Session.HeroId, ScriptEffects.BirthEffect, 0);
        if (Session.Hero is { } hero) Auras.Show(Session.HeroId, hero.ChrTotalInfo, rebuilt: false);
    }

    // An object that can't be shown must not keep the hero out of the map.
    private void SpawnAlone(WorldObject o)
    {
        try
        {
            Spawner.Spawn(o);
        }
        catch (Exception e)
        {
            Log.Error($"[VQ] object {o.Id} of kind {o.Kind} can't be shown", e);
        }
    }

    /// <summary>Updates everything on the map. Called once a frame while the map is shown.</summary>
    public void Step()
    {
        // The hero's state
        Boundary.Step();
        Life.Step();
        Lightfoot.Restore();
        if (Hero.Moving && (Hero.Engraving || Hero.Trading)) Walk.StopEverything();
        if (!Hero.Moving && Session.Hero?.SendMoveInfo.KyungGongIdx > 0) Lightfoot.Send(0);
        Scene.SetHeroSpeed(HeroSpeed.Speed());
        Preview.Step();

        // All other actors
        Motion.Step(MathF.Min(Clock.UnscaledDelta, LongestStep), Clock.Time);
        if (Clock.Unscaled - staticCheck > StaticsInterval)
        {
            staticCheck = Clock.Unscaled;
            Statics.Refresh();
        }
        Exchanger.Step();
        Hits.ApplyDue(Clock.Time);

        // Effects, poses and visibility
        EffectRequests.Drain();
        EffectRequests.ShowHeroMove();
        Gates.Step();
        Poses.Step();
        PersistentEffects.Expire();
        Weather.Step();
        Hiding.Step();

        // The player's input, and what follows from it
        Pointer.Read();
        Picking.UpdateHover(Sync.Modal);
        if (!Sync.Typing) Sync.Stick.Step(this);
        Walk.Step();
        Casting.Step();
        Combat.Step();
        Talk.Step();
        Following.Step();
    }

    /// <summary>Called when all poses of this frame are known.</summary>
    public void LateStep()
    {
        View.Step();
        Seating.Step();
        Selection.Step();
    }

    public void Dispose()
    {
        Ready = false;
        Over = true;
        Sync.BuffVersion++;
        FxQueue.Clear();
        foreach (var a in Actors.All) a.Actor?.ShowLabel = false;
        WorldActors.I?.Node.Destroy();
        ActorRoot.Destroy();        // with all actors, also those in the pool
        Hero.Remove();
        Selection.Dispose();
        Preview.Dispose();
        Gates.Clear();
        Scene.OnMoveRequested -= Walk.OnPathFound;
        Scene.OnMoveRejected -= Walk.OnPathNotFound;
        Scene.Leave();
    }
}
