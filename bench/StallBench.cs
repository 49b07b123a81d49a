/*
 * Checks that a street of open stalls can be shown frame after frame without allocating. Run fills
 * a BenchWorld with players, has a server message open a stall for each, and repeats Live until
 * the titles are up; then it counts the bytes of further calls of Live. Live is one frame's work
 * in a fixed order: the world, the titles placed over it, and then the canvas meshes.
 */
using VQ.Engine;
using VQ.Game.Legacy;
using VQ.Net;
using VQ.World;

/// <summary>A street of stalls, each with its title in view.</summary>
internal static class StallBench
{
    private const int Stalls = 50, Frames = 30;
    private const double Step = 1 / 60.0;

    public static void Run()
    {
        Window.Open("bench", 1280, 720);
        using var world = new BenchWorld(0, Stalls, withHud: true);
        world.Enter();
        // Widens the view so that more of the street falls into it; the check of titles.Count
        // below needs all the stalls in view at once.
        WorldScene.I!.Cam!.FovDegrees = 100;
        WorldScene.I.Cam.Recompute();
        // The ids run from FirstPlayer to FirstPlayer + 49, one for each of the 50 players that
        // the world was made with.
        for (uint i = 0; i < Stalls; i++)
            world.ReceiveFromServer(MP.STREETSTALL, P.MP_STREETSTALL_START,
                new StallTitle { dwObjectID = BenchWorld.FirstPlayer + i, Title = $"ของดีราคาถูก {i}", Kind = StallSession.KindSell });

        var titles = new StallTitles();
        // 120 frames of 1/60 s are two seconds of game time, in which titles can appear and
        // buffers can grow before anything is counted.
        for (var i = 0; i < 4 * Frames; i++) Live();
        // With fewer titles the figure below would measure an easier scene and could pass for the
        // wrong reason.
        if (titles.Count < Stalls) throw new InvalidOperationException($"only {titles.Count} titles are in view");
        Figure.None($"bytes allocated by {Frames} still frames with {Stalls} stalls in view", Cost.Bytes(Live, Frames));

        void Live()
        {
            world.RunHiddenFrame(Step);
            titles.Place(world.Game.Stall, world.Sync);
            FrameRenderer.UpdateCanvasMeshes();
        }
    }
}
