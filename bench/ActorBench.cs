/*
 * Builds a skinned model in memory, loads it for each actor through a file source of its own, and
 * times the actor system on the crowd. Run measures drawing alone and stepping plus drawing, so
 * the difference is the cost of posing; PosingTime times the step alone, as a yardstick for
 * others. Both use the engine's global scene and file source, which must be set before Crowd loads
 * anything.
 */
using System.Collections;
using System.Numerics;
using VQ.Actors;
using VQ.Engine;
using VQ.SampleContent;
using VQ.World;

/// <summary>A crowd of 200, all of them in view and walking, against the same crowd standing still.</summary>
internal static class ActorBench
{
    private const int Actors = 200, Bones = 40, Rounds = 30, WarmUp = 5;
    private const int LastFrame = 29;
    private const int Corners = 3;      // a ring; more of them would only flatter the figure where the processor draws

    public static void Run()
    {
        Window.Open("bench", 320, 240);
        using var target = new RenderTarget(64, 64);
        Quality.Samples = 0;
        ActorIO.IO = new OneFile(Model());
        var camera = new Node("camera").Add<Camera>();
        camera.IsMain = true;
        camera.Target = target;
        camera.Clear = CameraClear.Color;
        Crowd(Actors);
        var system = ActorSystem.I!;

        // Sums over the same 25 counted rounds, so their number cancels out: with 50 ms still and
        // 75 ms moving, posing costs 75 / 50 - 1 = 0.5 drawings.
        double still = 0, moving = 0, near = 0;
        var frame = 0;
        camera.Render();
        for (var round = 0; round < Rounds; round++)
        {
            // The first rounds are for the compiler.
            if (round == WarmUp) still = moving = near = 0;
            still += Cost.OfProcess(camera.Render);
            moving += Cost.OfProcess(Move);
            system.NearM = float.MaxValue;
            near += Cost.OfProcess(Move);
            // Back to a finite distance, or the next round's moving and the allocation figure
            // would count the whole crowd as near.
            system.NearM = 18;
        }
        var allocated = Cost.Bytes(Move);
        if (system.SkippedInvisible > 0) throw new InvalidOperationException($"{system.SkippedInvisible} of the crowd can't be seen");

        Figure.AtMost($"posing {Actors} actors of {Bones} bones, in times drawing them", moving / still - 1, 1);
        Figure.AtMost("the same, all of them close to the camera", near / still - 1, 1);
        Figure.None("bytes allocated by a frame of them", allocated);

        void Move()
        {
            system.Step(1 / 60f, frame++);
            camera.Render();
        }
    }

    /// <summary>Minimum processor time for posing a crowd, as a reference for other costs.</summary>
    internal static double PosingTime(int actors = Actors)
    {
        using var target = new RenderTarget(64, 64);
        ActorIO.IO = new OneFile(Model());
        var camera = new Node("camera").Add<Camera>();
        camera.IsMain = true;
        camera.Target = target;
        Crowd(actors);
        camera.Render();
        var system = ActorSystem.I!;
        system.NearM = float.MaxValue;
        var frame = 0;
        // Other programs can only lengthen a step, so the lowest of the 30 comes nearest to its
        // own cost.
        var least = Enumerable.Range(0, Rounds).Min(_ => Cost.OfProcess(() => system.Step(1 / 60f, frame++)));
        Scene.Clear();
        ActorTextures.Reset();
        ActorAssets.Clear();
        ActorIO.IO = null;
        return least;
    }

    private static void Crowd(int actors)
    {
        var crowd = new List<ActorModel>();
        for (var i = 0; i < actors; i++)
        {
            // Ten to a row, with integer division: actor 0 stands at 8, actor 199 at 46. The
            // sideways place grows with the distance, from 3.96 to 22.77 at a row's end, so every
            // row fills the same angle of the view.
            var away = 8 + i / 10 * 2;
            var place = new Vector3((i % 10 - 4.5f) * 0.11f * away, -1, away);
            ActorSystem.Run(ActorAssets.Load("figure.vqcm", asset =>
            {
                var model = ActorModel.Create(null, "figure", asset!);
                model.Node.Position = place;
                model.Animator.Play(asset!.Data.GetMotion(1), 1);
                // The number of actors so far staggers the walk, so that they don't all show the
                // same frame; the 30th begins at 0 again.
                model.Animator.SetFrame(crowd.Count % LastFrame);
                crowd.Add(model);
            }));
        }
        while (crowd.Count < actors) GameLoop.Frame();
    }

    /// <summary>A chain of bones with a ring of vertices around each, and a key for every second frame.</summary>
    internal static byte[] Model()
    {
        var file = new VqcmFile();
        var skin = file.Skinned("skin");
        var walk = new VqcmClip("walk", LastFrame);
        // Bone 0 gets the parent -1, bones 1 to 4 each hang on the one before, and the rest on
        // their number modulo 5, so bone 12 hangs on bone 2.
        for (var bone = 0; bone < Bones; bone++)
        {
            // A spine of five, and everything else on it.
            var node = file.Node($"bone {bone}", bone < 5 ? bone - 1 : bone % 5, new Vector3(0, 0.1f, 0));
            for (var frame = 0; frame < LastFrame; frame += 2) walk.Turn($"bone {bone}", frame, 10 * MathF.Sin(frame * MathF.Tau / 30), frame % 7, 0);
            for (var corner = 0; corner < Corners; corner++)
            {
                var (sin, cos) = MathF.SinCos(corner * MathF.Tau / Corners);
                skin.Vertex(new Vector3(sin * 0.1f, bone * 0.04f, cos * 0.1f), default, default, (node, 3), (Math.Max(0, node - 1), 1));
                // Joins the new vertex to two earlier ones: vertex 4 goes with 1 and 2. Bone 0 is
                // left out, having no ring before it to join.
                if (bone > 0) skin.Triangle(skin.VertexCount - 1, skin.VertexCount - 1 - Corners, skin.VertexCount - Corners, -1);
            }
        }
        walk.Move("bone 0", 0, new Vector3(0, 0.1f, 0)).Move("bone 0", 15, new Vector3(0, 0.12f, 0));
        file.Motion(walk, [1, 24]); // motion 24 is played when a player is hit
        return file.Write();
    }

    private sealed class OneFile(byte[] file) : IMapIO
    {
        public IEnumerator ReadBytes(string rel, Action<byte[]?> done)
        {
            // Whatever path is asked for, the answer is this model, given within the routine's
            // first step.
            done(file);
            yield break;
        }

        public IEnumerator LoadTexture(string rel, bool readable, Action<Texture2D?> done)
        {
            done(null);
            yield break;
        }
    }
}
