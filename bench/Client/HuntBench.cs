using System.Collections;
using VQ.Engine;
using VQ.Game.AutoTests;
using VQ.UiKit;

/// <summary>
/// An hour of automatic hunt by the whole client against the local server, with both clocks run faster. It must never stick,
/// and must end holding what it held after five minutes.
/// </summary>
internal sealed class HuntBench : SkillScenario
{
    private const double FrameSeconds = 0.1, WarmUp = 300, Hour = 3600, PictureEvery = 60;
    private const int Field = 19;

    /// <summary>A death with the wait for the revival, a rest and a fight fit into it.</summary>
    private const double LongestWithoutKill = 180;

    public static void Run()
    {
        GameLoop.DrawInterval = PictureEvery;
        Figure.None("hours of hunt that broke off", ClientRun.Play<HuntBench>(limit: (float)(2 * Hour)));
    }

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return Arrange("level 10");
        yield return ToMap(Field);
        Start(Sys.AutoHunt.Hunt);
        GameLoop.TargetFrameRate = 0;

        var (early, middle, late) = (new Stretch(), new Stretch(), new Stretch());
        yield return early.Watch(WarmUp);
        yield return middle.Watch(Hour / 2 - WarmUp);
        yield return late.Watch(Hour / 2);
        Check(Sys.AutoHunt.Hunting, "the hunt has ended by itself");
        Figure.AtLeast("kills a minute late in an hour of hunt, in times those of its start", late.KillRate / early.KillRate, 0.5);
        var longestPause = new[] { early, middle, late }.Max(part => part.LongestPause);
        Figure.AtMost("longest time without a kill, in s", longestPause, LongestWithoutKill);
        // What is taken once shows in the first figure only, a leak in both.
        Figure.AtMost("memory after the hour, in times that after five minutes", late.Held.Megabytes / early.Held.Megabytes, 1.1);
        Figure.AtMost("the same, in times that after half an hour", late.Held.Megabytes / middle.Held.Megabytes, 1.03);
        Figure.AtMost("objects, in times those after five minutes", late.Held.Objects / early.Held.Objects, 1.1);
        Figure.AtMost("meshes, materials and textures, in the same way", late.Held.Resources / early.Held.Resources, 1.1);
    }

    private static void Start(HuntSettings settings)
    {
        settings.attacks[0].Choose(101);
        settings.attacks[1].Choose(705);
        settings.attacks[2].Choose(100);
        settings.heal.Choose(900);
        settings.helpers[7] = settings.revive = settings.interruptRest = settings.finishTarget = true;
        settings.restPercent = [40, 15, 0];
        Check(Sys.AutoHunt.ToggleHunt() == "", "the hunt did not begin");
    }

    /// <summary>How a part of the hour went, and what the client held at its end.</summary>
    private sealed class Stretch
    {
        public double KillRate { get; private set; }

        public double LongestPause { get; private set; }

        public Holdings Held { get; private set; }

        public IEnumerator Watch(double seconds)
        {
            var (begun, killsBefore) = (Clock.Real, Sync.Kills);
            var (lastKill, kills) = (begun, killsBefore);
            while (Clock.Real - begun < seconds)
            {
                ClientRun.Skip(FrameSeconds);
                yield return null;
                if (Sync.Kills > kills) (lastKill, kills) = (Clock.Real, Sync.Kills);
                LongestPause = Math.Max(LongestPause, Clock.Real - lastKill);
            }
            KillRate = (kills - killsBefore) / seconds;
            Held = Holdings.Now();
        }
    }
}
