/*
 * Plays an hour of automatic hunt with the client and a local server in one process, and judges
 * kills, pauses and what stays in memory. Run prepares the sample, registers the scenario, starts
 * the server and runs the client, which then plays the scenario. Play sets both clocks ahead by
 * the field skipped, and each Stretch calls Hurry before every frame to move them on. The
 * stretches last 300, 1500 and 1800 s, and each ends by measuring what is held.
 */
using System.Collections;
using VQ.Engine;
using VQ.Game;
using VQ.Game.AutoTests;
using VQ.LocalServer;
using VQ.Net;
using VQ.SampleContent;
using VQ.UiKit;

/// <summary>
/// An hour of automatic hunt by the whole client against the local server, with both clocks run faster. It must never stick,
/// and must end holding what it held after five minutes.
/// </summary>
internal sealed class HuntBench : SkillScenario
{
    private const string Scenario = "hunthour";
    private const double FrameSeconds = 0.1, WarmUp = 300, Hour = 3600, PictureEvery = 60;
    private const int Field = 19;

    /// <summary>A death with the wait for the revival, a rest and a fight fit into it.</summary>
    private const double LongestWithoutKill = 180;

    /// <summary>
    /// Static because the scenario is registered by its type only, so Run has no instance to hand
    /// the server to.
    /// </summary>
    private static LocalGameServer server = null!;

    /// <summary>
    /// Seconds by which both clocks run ahead. Only Hurry changes it; the volatile access lets
    /// another thread that asks NetClock see the new value.
    /// </summary>
    private double skipped;

    public static void Run()
    {
        if (Window.IsOpen) Window.Close();
        var sample = Path.Combine(AppContext.BaseDirectory, "sample");
        if (!SampleContentMaker.UpToDate(sample)) SampleContentMaker.Make(sample);
        AppFolders.Packaged = Path.Combine(sample, "packaged");
        Settings.FileName = "";
        Quality.Samples = 0;
        GameLoop.DrawInterval = PictureEvery;
        ScenarioTable.Add(Scenario, typeof(HuntBench), limit: (float)(2 * Hour));
        var folder = Directory.CreateTempSubdirectory("vq-bench");
        // Port 0 lets the system pick a free port, so the client's arguments take the real one
        // from LoginPort.
        server = LocalGameServer.Start(new() { Port = 0, GatewayPort = 0, DataFolder = folder.FullName, TestRuns = true });
        var code = Client.Run(["-vqauto", Scenario, "-vqserver", $"127.0.0.1:{server.LoginPort}"]);
        Figure.None("hours of hunt that broke off", code);
        // The server must be gone before its data folder is deleted, as it may still have files
        // open there.
        server.DisposeAsync().AsTask().Wait();
        folder.Delete(recursive: true);
    }

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return Arrange("level 10");
        yield return ToMap(Field);
        Start(Sys.AutoHunt.Hunt);
        // The old source is kept in a local, because a lambda that read Clock.Source would call
        // itself without end. The clocks are changed only here, so login and travel run at normal
        // speed.
        var clock = Clock.Source;
        Clock.Source = () => clock() + skipped;
        // This clock counts milliseconds: 12.5 s skipped add 12,500.
        NetClock.Now = () => NetClock.DefaultNow() + (long)(Volatile.Read(ref skipped) * 1000);
        GameLoop.TargetFrameRate = 0;

        var (early, middle, late) = (new Stretch(), new Stretch(), new Stretch());
        yield return early.Watch(WarmUp, this);
        yield return middle.Watch(Hour / 2 - WarmUp, this);
        yield return late.Watch(Hour / 2, this);
        Check(Sys.AutoHunt.Hunting, "the hunt has ended by itself");
        // The rates are kills a second, but the unit cancels out in the quotient.
        Figure.AtLeast("kills a minute late in an hour of hunt, in times those of its start", late.KillRate / early.KillRate, 0.5);
        Figure.AtMost("longest time without a kill, in s", new[] { early, middle, late }.Max(part => part.LongestPause), LongestWithoutKill);
        // What is taken once shows in the first figure only, a leak in both.
        Figure.AtMost("memory after the hour, in times that after five minutes", late.Megabytes / early.Megabytes, 1.1);
        Figure.AtMost("the same, in times that after half an hour", late.Megabytes / middle.Megabytes, 1.03);
        Figure.AtMost("objects, in times those after five minutes", late.Objects / early.Objects, 1.1);
        Figure.AtMost("meshes, materials and textures, in the same way", late.Resources / early.Resources, 1.1);
        Log($"{Sync.Kills} kills, level {Hero.Level}");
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

    /// <summary>Lets both sides live a tenth of a second, however long the frame has taken.</summary>
    private void Hurry()
    {
        // Real time still runs as well, so a frame of 5 ms moves the clock by 105 ms. Waiting for
        // the beat lets the server finish its part before the client's next frame.
        Volatile.Write(ref skipped, skipped + FrameSeconds);
        server.Beat().Wait();
    }

    /// <summary>How a part of the hour went, and what the client held at its end.</summary>
    private sealed class Stretch
    {
        public double KillRate { get; private set; }

        public double LongestPause { get; private set; }

        public double Megabytes { get; private set; }

        public double Objects { get; private set; }

        public double Resources { get; private set; }

        public IEnumerator Watch(double seconds, HuntBench bench)
        {
            var (begun, killsBefore) = (Clock.Real, Sync.Kills);
            // Each stretch counts its first pause from its own beginning.
            var (lastKill, kills) = (begun, killsBefore);
            while (Clock.Real - begun < seconds)
            {
                bench.Hurry();
                yield return null;
                // Must come before the next line, so that a kill in this frame ends the pause
                // before it is measured.
                if (Sync.Kills > kills) (lastKill, kills) = (Clock.Real, Sync.Kills);
                LongestPause = Math.Max(LongestPause, Clock.Real - lastKill);
            }
            KillRate = (kills - killsBefore) / seconds;
            // The first collection finds objects with finalizers, which must run before the second
            // can free them.
            GC.Collect();
            GC.WaitForPendingFinalizers();
            GC.Collect();
            var heap = GC.GetGCMemoryInfo(GCKind.FullBlocking);
            // Free gaps inside the heap are not held by anything: 210 MB with 10 MB of gaps count
            // as 200.
            Megabytes = (heap.HeapSizeBytes - heap.FragmentedBytes) / 1e6;
            Objects = ResourceMetrics.Objects;
            ResourceMetrics.TextureMegabytes(out var textures);
            Resources = Mesh.Loaded.Count + Material.Count + textures;
            Log($"{kills} kills, {Megabytes:0.0} MB, {Objects} objects, {Resources} meshes, materials and textures");
        }
    }
}
