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

    /// <summary>The number of what the hero's body does; -1 without one.</summary>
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

    /// <summary>A picture of something that is shown already, and over within a moment.</summary>
    protected IEnumerator Catch(string shot, float after)
    {
        yield return Pause(after);
        yield return Glimpse(shot);
    }

    /// <summary>Where frames are drawn seldom and slowly, the clock runs evenly for a while after this.</summary>
    protected static IEnumerator PastDrawnFrame()
    {
        yield return VQ.Engine.Wait.EndOfFrame;
        yield return null;
        yield return null;
    }

    /// <summary>A picture after some seconds of game time, which then stands still for as long as the picture takes.</summary>
    protected IEnumerator Still(string shot, float after)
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
