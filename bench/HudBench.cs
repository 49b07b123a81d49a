/*
 * Expresses the HUD's cost among 150 named players as a multiple of the time for posing 150
 * figures, so that the limits depend little on the machine. Run takes the posing time in a first
 * world, which is disposed before MeasureHud builds a second one with the HUD. There it times the
 * HUD's work, then counts the bytes of idle frames and the meshes built after a blow.
 */
using System.Numerics;
using VQ.Actors;
using VQ.Engine;
using VQ.Game.Hud;
using VQ.UiKit;
using VQ.World;

/// <summary>The whole HUD among a crowd of named players, against posing as many figures.</summary>
internal static class HudBench
{
    private const int Crowd = 150, Rounds = 40, WarmUp = 20;
    private const double Step = 1 / 60.0;

    public static void Run()
    {
        Window.Open("bench", 1280, 720);
        MeasureHud(Posing());
    }

    private static double Posing()
    {
        using var world = new BenchWorld(Crowd, 0);
        Enter(world);
        var frame = 0;
        return Best(() => ActorSystem.I!.Step((float)Step, frame++));
    }

    private static void MeasureHud(double posing)
    {
        using var world = new BenchWorld(0, Crowd, withHud: true);
        Enter(world);
        Dress(world);
        for (var i = 0; i < 30; i++) world.Frame(Step);     // names that lie on one another have faded
        var hud = world.Hud!;
        // Hidden labels would make the HUD look cheap, so it is timed only when the whole crowd is
        // named.
        var named = hud.Layer.Find("name labels")!.Children.Count(label => label is { Active: true, Name: "text" });
        if (named < Crowd) throw new InvalidOperationException($"only {named} of the crowd have their names shown");
        // A combined delegate calls its parts in the order they were added, so the meshes are
        // updated after both HUD steps have made their changes.
        var tick = hud.Root.Go.Get<UiTicker>()!.Tick! + hud.Root.Go.Get<HudLateStep>()!.Step + FrameRenderer.UpdateCanvasMeshes;

        Figure.AtMost($"the HUD's frame among {Crowd} names, in times posing as many figures", Best(tick) / posing, 1);
        var camera = Camera.Main!.Node;
        var sway = new Vector3(0.01f, 0, 0);
        // The sign turns with each call: the camera goes 0.01 back, then 0.01 forth, and so moves
        // every time without drifting away.
        var moving = Best(() =>
        {
            camera.Position += sway = -sway;
            tick();
        });
        Figure.AtMost("the same while the camera moves", moving / posing, 1);

        // Long enough for the minimap and the portrait to have their turns.
        for (var i = 0; i < 30; i++) Live();
        Figure.None("bytes allocated by 30 frames in which nothing changes", Cost.Bytes(Live, 30));

        // The difference covers the blow and 30 frames after it, so even one mesh rebuilt in every
        // frame would go far beyond the limit of 3.
        var meshes = UiStats.MeshBuilds;
        hud.SetVitals(700, 1000, 0, 0, 0, 0);
        hud.FloatText(world.Sync.HeroAvatar!.Root.WorldPosition, "-300", FloatKind.HeroDamage);
        for (var i = 0; i < 30; i++) Live();
        Figure.AtMost("meshes built for a blow: the gauge, its number and the rising one", UiStats.MeshBuilds - meshes, 3);

        void Live()
        {
            world.RunHiddenFrame(Step);
            FrameRenderer.UpdateCanvasMeshes();
        }
    }

    // All players must be in view: only those who are seen are posed and named.
    private static void Enter(BenchWorld world)
    {
        world.Enter();
        WorldScene.I!.Cam!.FovDegrees = 100;
        WorldScene.I.Cam.Recompute();
        world.Frame(Step);
    }

    // Every tenth has a nickname and a spouse.
    private static void Dress(BenchWorld world)
    {
        for (uint i = 0; i < Crowd; i++)
        {
            var looks = world.Sync.Find(BenchWorld.FirstPlayer + i)!.Obj!.Character!.TotalInfo;
            looks.bVisible = true;
            if (i % 10 != 0) continue;
            looks.NickName = "Wanderer";
            looks.MarryName = $"Player {i + 1}";
        }
    }

    /// <summary>
    /// Runs all 40 rounds, drops the first 20 as warm-up and takes the fastest of the rest, since
    /// other programs can only slow a round down.
    /// </summary>
    private static double Best(Action frame) =>
        Enumerable.Range(0, Rounds).Select(_ => Cost.OfProcess(frame)).ToArray()[WarmUp..].Min();
}
