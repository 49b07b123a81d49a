/*
 * Measures how a crowded frame's time divides into stages, and whether time, memory or the number
 * of objects creeps up in long play. MeasureStages times hearing, stepping, posing and drawing
 * separately, and checks that a step allocates nothing. MeasureEvening calls Measure after the
 * third map change, goes through the remaining changes and an hour of Fight, and compares a second
 * Measure with the first. Both methods make their own BenchWorld and feed it with the messages a
 * server would send.
 */
using System.Diagnostics;
using VQ.Actors;
using VQ.Engine;
using VQ.Game.AutoTests;
using VQ.Net;

/// <summary>What a crowded world costs, stage by stage, and whether a long evening in it costs more than its beginning.</summary>
internal static class WorldBench
{
    private const int Crowd = 150, Rounds = 12, WarmUp = 3;
    private const int MapChanges = 60, FightSeconds = 3600, Pack = 30;
    private const double Step = 0.1;        // seconds a frame, while an hour is fought through

    public static void Run()
    {
        Window.Open("bench", 320, 240);
        Quality.Samples = 0;
        MeasureStages();
        MeasureEvening();
    }

    private static void MeasureStages()
    {
        // In whole numbers, 150 * 2 / 3 = 100 monsters and 150 / 3 = 50 players. The
        // multiplication has to come first, as 2 / 3 alone would be 0.
        using var world = new BenchWorld(Crowd * 2 / 3, Crowd / 3);
        world.Enter();
        double hearing = 0, stepping = 0, posing = 0, drawing = 0;
        var frame = 0;
        for (var round = 0; round < Rounds; round++)
        {
            // Discards the sums of rounds 0 to 2. Nine rounds remain, the number that Frames below
            // counts with.
            if (round == WarmUp) hearing = stepping = posing = drawing = 0;
            hearing += Cost.OfProcess(Hear);
            stepping += Cost.OfProcess(() =>
            {
                world.Tick(1 / 60.0);
                world.Sync.Step();
                world.Sync.LateStep();
            });
            posing += Cost.OfProcess(() => ActorSystem.I!.Step(1 / 60f, frame++));
            drawing += Cost.OfProcess(() => FrameRenderer.Draw());
        }
        // One timing stands for Cost.Frames frames, so dividing by nine times that number turns
        // each sum into a mean for one frame.
        const double Frames = (Rounds - WarmUp) * Cost.Frames;
        Figure.Note($"a frame among {Crowd} monsters and players, in ms: hearing the server {hearing / Frames:0.000}, "
            + $"world step {stepping / Frames:0.000}, posing {posing / Frames:0.000}, drawing {drawing / Frames:0.000}");
        Figure.AtMost("their world step, in times drawing them", stepping / drawing, 1);

        // Ticks ahead of the first reading, so that the step has something new to work on while
        // the tick's own allocations stay out of the count. The counter covers the current thread
        // alone.
        world.Tick(1 / 60.0);
        var before = GC.GetAllocatedBytesForCurrentThread();
        world.Sync.Step();
        world.Sync.LateStep();
        Figure.None("bytes allocated by it", GC.GetAllocatedBytesForCurrentThread() - before);

        // Each monster is sent a new path every two seconds.
        void Hear()
        {
            // 150 / 120 + 1 = 2 monsters a call. The remainder by 100 keeps the id among the
            // monsters, however far frame has counted.
            for (uint i = 0; i < Crowd / 120 + 1; i++) world.Walk(BenchWorld.FirstMonster + (uint)(frame + i) % (Crowd * 2 / 3));
        }
    }

    private static void MeasureEvening()
    {
        using var world = new BenchWorld(Pack, 5);
        (double Time, double Memory, int Objects) early = default;
        for (var i = 1; i <= MapChanges; i++)
        {
            world.Enter();
            // The first maps load things that later ones can reuse, so the comparison starts at
            // the third. MapChanges must be at least 3, or early stays zero and the ratios below
            // mean nothing.
            if (i == 3) early = Measure(world);
        }
        Fight(world);
        // Enters once more, so that the late measurement, like the early one, directly follows a
        // map change and not the fight.
        world.Enter();
        var late = Measure(world);
        Figure.AtMost($"frame time after {MapChanges} map changes and an hour of fights, in times that after the third map",
            late.Time / early.Time, 1.1);
        Figure.AtMost("memory then, with the machine code made meanwhile", late.Memory / early.Memory, 1.1);
        Figure.AtMost("nodes, meshes, textures and materials then", (double)late.Objects / early.Objects, 1);
    }

    /// <summary>Wolves run about, bite, are bitten, die and come back.</summary>
    private static void Fight(BenchWorld world)
    {
        uint turn = 0;
        // 3600 s in steps of 0.1 s make about 36,000 frames.
        for (double time = 0; time < FightSeconds; time += Step)
        {
            // turn++ yields the old value: the first pass takes wolf 0, while the tests below
            // already see turn 1. With 30 wolves and 0.1 s a pass, each has its turn every three
            // seconds.
            var wolf = BenchWorld.FirstMonster + turn++ % Pack;
            world.Walk(wolf);
            world.Strike(wolf, BenchWorld.Hero);
            world.Strike(BenchWorld.Hero, wolf);
            if (turn % 5 == 0) world.ReceiveFromServer(MP.CHAR, P.MP_CHAR_LIFESYNC_ACK, new MSG_DWORD2 { dwData1 = 1000 });
            if (turn % 20 == 0)
                world.ReceiveFromServer(MP.USERCONN, P.MP_USERCONN_MONSTER_DIE,
                    new MSG_DWORD2 { dwData1 = BenchWorld.Hero, dwData2 = wolf });
            if (turn % 20 == 19)
            {
                // The removal comes first, so that the id is free when AddMonster takes it again,
                // and the pack keeps its 30 ids.
                world.ReceiveFromServer(MP.USERCONN, P.MP_USERCONN_OBJECT_REMOVE, new MSG_DWORD { dwData = wolf });
                world.AddMonster(wolf);
            }
            world.RunHiddenFrame(Step);
        }
    }

    private static (double Time, double Memory, int Objects) Measure(BenchWorld world)
    {
        var best = double.MaxValue;
        // The best of the rounds needs no warm-up, and it is taken before the collection below can
        // disturb the timing.
        for (var i = 0; i < Rounds; i++) best = Math.Min(best, Cost.OfProcess(() => world.Frame(1 / 60.0)));
        // Without this, the working set would include garbage that merely hadn't been collected
        // yet. .NET accepts the aggressive mode only for generation 2 with blocking and compacting
        // both true.
        GC.Collect(2, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        return (best, Process.GetCurrentProcess().WorkingSet64,
            ResourceMetrics.Objects + Mesh.Loaded.Count + Texture.Loaded.Count + Material.Count);
    }
}
