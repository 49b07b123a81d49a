using System.Collections;
using VQ.Actors;
using VQ.World;
using static VQ.Actors.PlayerMotions;

namespace VQ.Game.AutoTests;

/// <summary>Base class of the checks that look at the hero and the scene. They change only the client's own copy.</summary>
internal abstract class SceneChecks : LiveChecks
{
    protected const float WholeZoom = 3000; // cm

    protected static uint HeroId => Game.World!.HeroId;

    /// <summary>Number of the hero's current motion; -1 without a model.</summary>
    protected static int Motion => Avatar.Animator?.Motion ?? -1;

    protected static WorldCamera? Cam => WorldScene.I?.Cam;

    protected static IEnumerator CloseCam()
    {
        Cam?.Zoom(-WholeZoom);
        return Pause(1.2f);
    }

    protected static IEnumerator WithOverlay(IEnumerator steps)
    {
        LocalContentOverlay.Use();
        try
        {
            yield return steps;
        }
        finally
        {
            LocalContentOverlay.Remove();
        }
    }

    /// <summary>Runs steps while the camera follows another player. Without a camera the steps are skipped.</summary>
    protected static IEnumerator Watching(PlayerAvatar player, IEnumerator steps)
    {
        if (Cam is not { } cam) yield break;
        var followed = cam.Target;
        cam.Target = player;
        yield return steps;
        cam.Target = followed;
    }

    protected static void LogWinged(PlayerAvatar? player) =>
        Log($"winged player in sight={(player == null ? "none" : $"{player.Node.Name} item {player.ShoulderItem}")}");

    protected static void Rest(bool on) => Avatar.PlayStateMotion(UngijosikStart, UngijosikIng, UngijosikEnd, on);

    protected static void SitAtStall(bool on) => Avatar.PlayStateMotion(StreetStallStart, StreetStallIng, StreetStallEnd, on);

    /// <summary>Takes a screenshot of something that is visible only briefly.</summary>
    protected IEnumerator ShotNowAfter(string shot, float after)
    {
        yield return Pause(after);
        yield return ShotNow(shot);
    }

    /// <summary>
    /// Waits until a frame has been drawn. If frames are drawn rarely and slowly, the clock runs evenly for a while afterwards.
    /// </summary>
    protected static IEnumerator WaitForDrawnFrame()
    {
        yield return VQ.Engine.Wait.EndOfFrame;
        yield return null;
        yield return null;
    }

    /// <summary>Takes a screenshot after some seconds of game time, and stops the game's clock while it is taken.</summary>
    protected IEnumerator ShotWithStoppedClock(string shot, float after)
    {
        for (var due = Clock.Time + after; Clock.Time < due;) yield return null;
        Clock.Scale = 0;
        try
        {
            yield return Shot(shot);
        }
        finally
        {
            Clock.Scale = 1;
        }
    }
}
