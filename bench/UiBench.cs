/*
 * Compares a whole GameLoop.Frame on an unchanging page with DrawBare, which sends the canvas's
 * batch to the GPU by the shortest way. Fill builds the page, two frames let it settle, and then
 * both are timed in turn, with the best of the rounds kept for each. Time waits for the GPU before
 * and after, so that a frame's own drawing is counted and its predecessor's isn't. Afterwards the
 * same frame is checked for allocations and for rebuilt meshes, since a still page should cause
 * neither.
 */
using System.Diagnostics;
using System.Numerics;
using Silk.NET.OpenGL;
using VQ.Engine;
using VQ.UiKit;

/// <summary>A still page of 2,000 nodes with 400 labels against a bare loop that issues the same draws.</summary>
internal static class UiBench
{
    private const int Nodes = 2000;
    private const int Labels = 400;
    private const int Rounds = 60;

    public static void Run()
    {
        Window.Open("bench", 1280, 720);
        var page = new RectNode("page");
        var canvas = page.Add<Canvas>();
        canvas.ScaleTo(new Vector2(1280, 720), 1);
        Fill(page);
        // These frames do the building that a new page needs, so that the rounds below see it
        // unchanged.
        GameLoop.Frame();
        GameLoop.Frame();

        // The largest double lets the first round set both values. Taking the minimum drops slow
        // first rounds and other outliers, so no warm-up has to be discarded.
        double ours = double.MaxValue, bare = double.MaxValue;
        for (var round = 0; round < Rounds; round++)
        {
            bare = Math.Min(bare, Time(() => DrawBare(canvas)));
            // DrawBare sets its own blending, depth and textures. The reset keeps them from
            // carrying over into the frame, and lies outside the timing.
            GpuState.Reset();
            ours = Math.Min(ours, Time(GameLoop.Frame));
        }

        // Read before Cost.Bytes runs its frames, so that the differences taken below include what
        // those frames build.
        var (meshes, gathered) = (UiStats.MeshBuilds, UiStats.CanvasBuilds);
        var allocated = Cost.Bytes(GameLoop.Frame);
        Figure.AtMost($"still page, {Nodes:N0} nodes, {Labels} labels", ours / bare, 1.5);
        Figure.None("bytes allocated by a still page's frame", allocated);
        // Adds the growth of two counters: (MeshBuilds - meshes) + (CanvasBuilds - gathered).
        Figure.None("meshes built by a still page's frame", UiStats.MeshBuilds - meshes + UiStats.CanvasBuilds - gathered);
    }

    private static void Fill(RectNode page)
    {
        var random = new Random(1);
        for (var i = 0; i < Nodes; i++)
        {
            var node = new RectNode("node", page);
            // With x up to 1199 and y up to 679, a node of 60 by 24 ends at 1259 and 703 at most,
            // inside the page of 1280 by 720.
            node.Set(Vector2.Zero, Vector2.Zero, Vector2.Zero, new Vector2(random.Next(1200), random.Next(680)), new Vector2(60, 24));
            // 2000 / 400 = 5, so nodes 0, 5, 10 and so on become labels and the other 1,600 become
            // images. The count holds only while Labels divides Nodes evenly.
            if (i % (Nodes / Labels) == 0)
            {
                var label = node.Add<Label>();
                label.Font = Ui.Font;
                label.Text = $"ข้อความที่ {i}";
                label.Size = 14;
                label.Color = Color.FromPacked((uint)random.Next() | 0xFF000000);
            }
            else node.Add<Image>().Color = Color.FromPacked((uint)random.Next() | 0xFF000000);
        }
    }

    /// <summary>The canvas's own draw calls, with everything known beforehand, and the frame shown like any other.</summary>
    private static void DrawBare(Canvas canvas)
    {
        GpuState.Framebuffer(0);
        GpuState.Clear(Color.Black, depth: true);
        var batch = canvas.Batch();
        canvas.Buffers(Gpu.Generation).Bind(batch);
        GpuState.Blend(BlendFactor.SourceAlpha, BlendFactor.OneMinusSourceAlpha);
        GpuState.Depth(false, false);
        UiRenderer.UseProgram();
        // The batch's order has to be kept: with depth off, what is drawn later covers what was
        // drawn before.
        foreach (var draw in batch.Draws)
        {
            // A draw's textures are the stretch of batch.Textures that begins at FirstTexture; the
            // first of them goes to unit 0.
            for (var i = 0; i < draw.TextureCount; i++) GpuState.Texture(i, batch.Textures[draw.FirstTexture + i]);
            // OpenGL wants the offset in bytes: at four bytes an index, a FirstIndex of 6 becomes
            // 24.
            Gpu.Draw(draw.IndexCount, DrawElementsType.UnsignedInt, draw.FirstIndex * sizeof(int));
        }
        Window.Present();
    }

    private static double Time(Action frame)
    {
        Gpu.Gl.Finish();
        var start = Stopwatch.GetTimestamp();
        frame();
        // Without this wait the clock would stop once the commands are queued, not when the GPU
        // has carried them out.
        Gpu.Gl.Finish();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
