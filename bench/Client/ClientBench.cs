using System.Collections;
using VQ.Engine;
using VQ.Game.AutoTests;
using VQ.Game.Flow;
using VQ.Game.Hud;

/// <summary>
/// The whole client with a character that has much to show, from the first entry through a long evening. "Work" is the processor
/// time of the main thread, with what it compiles and collects, and without the driver's drawing and copying of pictures.
/// </summary>
internal sealed class ClientBench : VeteranScenario
{
    private const float Limit = 3600;
    private const int Openings = 100, MapChanges = 60;
    private const float ExchangerX = 9150, ExchangerZ = 9000; // cm; the coin pool stays open only there

    private static readonly ClosedTicks ticks = new();

    public static void Run()
    {
        Gpu.DrawingEnabled = false;
        var code = ClientRun.Play<ClientBench>(Limit);
        Figure.None("evenings that broke off", code);
        if (code != 0) return;
        // Only now: before the client, its posing would have compiled code for it.
        Window.Open("bench", 320, 240);
        ticks.Print();
    }

    protected override IEnumerator Play()
    {
        Figure.Note("work is the main thread's processor time, without the driver's drawing and copying of pictures");
        yield return ToWorld();
        yield return Wait(() => Flow is { State: FlowState.InWorld, Systems.Visible: true }, 90, "the town");
        yield return Warp(ExchangerX, ExchangerZ);
        Mock("chatters"); // a player whose sheet can be opened
        yield return Pause(3);

        var windows = new WindowRounds(AllWindows.List());
        yield return windows.OpenAllFirst();
        var (early, late) = (new Moment(), new Moment());
        yield return Settle(early);
        yield return Warp(ExchangerX, ExchangerZ);
        yield return windows.OpenAll(Openings);
        windows.Print();
        for (var i = 0; i < MapChanges; i++) yield return ChangeMap(i % 2 == 0 ? Field : Town);
        yield return Settle(late);

        Figure.AtMost($"a frame's work after {Openings} openings of each window and {MapChanges} changes of map, in times that "
            + "after the first opening", late.Work / early.Work, 1.1);
        Figure.AtMost("managed memory then", late.Held.Megabytes / early.Held.Megabytes, 1.05);
        Figure.AtMost("objects then, without the spare models of the present map", late.Held.Objects / early.Held.Objects, 1);
        Figure.AtMost("meshes, materials and textures then", late.Held.Resources / early.Held.Resources, 1);
        Figure.Note($"at the beginning {early}; at the end {late}");
        yield return ticks.Watch();
    }

    private static IEnumerator ChangeMap(int map)
    {
        AskForMap(map);
        yield return Wait(() => Flow is { State: FlowState.InWorld, Systems.Visible: true } && Sync.MapNum == map, 90, $"map {map}");
    }

    /// <summary>Enters the same map again, and measures when everything has loaded and all that fades has disappeared.</summary>
    private static IEnumerator Settle(Moment moment)
    {
        const float calm = 15;
        GameLoop.TargetFrameRate = 60;
        yield return ChangeMap(Field);
        yield return ChangeMap(Town);
        yield return Pause(calm);
        HudUxel.Live!.CloseSystems(); // the pet's sheet opens at each entry
        GameLoop.TargetFrameRate = 0;
        yield return moment.Take();
    }

    private sealed class Moment
    {
        private const int Stretches = 60, Frames = 50;

        /// <summary>
        /// Time of a frame in the best of several measurements, because other programs on the machine can only increase it.
        /// </summary>
        public double Work { get; private set; } = double.MaxValue;

        public Holdings Held { get; private set; }

        public IEnumerator Take()
        {
            for (var stretch = 0; stretch < Stretches; stretch++)
            {
                var start = Cost.ThreadTime();
                for (var frame = 0; frame < Frames; frame++) yield return null;
                Work = Math.Min(Work, (Cost.ThreadTime() - start) / Frames);
            }
            Held = Holdings.Now();
            // How many spare models of effects a map keeps depends on which arrivals overlapped; they go with the map.
            var spare = NodePath.Find("Net Actors")!.Children.Where(model => !model.Active).Sum(ResourceMetrics.Nodes);
            Held = Held with { Objects = Held.Objects - spare };
        }

        public override string ToString() => $"{Work:0.00} ms, {Held.Megabytes:0.0} MB, {Held.Objects} objects, {Held.Resources} resources";
    }
}
