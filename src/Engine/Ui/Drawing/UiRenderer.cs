/*
 * Draws a canvas's batch in the batch's own order and without depth, so that later triangles cover
 * earlier ones. Draw sets the shared state once, then gives each entry its scissor, stencil and
 * textures. For a mask's shape, Mask also changes the cutoff and turns colour writes off, and Draw
 * restores both after the call.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace VQ.Engine;

/// <summary>Draws gathered canvases: few calls, each with its textures, clip and mask level.</summary>
internal static class UiRenderer
{
    private static UiProgram? program;
    private static int generation;

    public static void Draw(Canvas canvas)
    {
        var batch = canvas.Batch();
        if (batch.IndexCount == 0) return;
        // Comes before Buffers, since it brings generation up to date with Gpu.Generation.
        UseProgram();
        canvas.Buffers(generation).Bind(batch);
        GpuState.Viewport(0, 0, Screen.Width, Screen.Height);
        GpuState.Depth(false, false);
        GpuState.Cull(false);
        GpuState.Blend(BlendFactor.SourceAlpha, BlendFactor.OneMinusSourceAlpha);

        foreach (ref readonly var draw in batch.Draws)
        {
            if (draw.Clip is { Width: <= 0 } or { Height: <= 0 }) continue;
            GpuState.Scissor(draw.Clip);
            Mask(draw);
            for (var i = 0; i < draw.TextureCount; i++) GpuState.Texture(i, batch.Textures[draw.FirstTexture + i]);
            // The offset counts bytes: a first index of 6 starts at byte 24.
            Gpu.Draw(draw.IndexCount, DrawElementsType.UnsignedInt, draw.FirstIndex * sizeof(int));
            if (draw.Step == StencilStep.Test) continue;
            program!.Cutoff(0);
            GpuState.ColorWrite(true);
        }
        GpuState.Scissor(null);
        GpuState.Stencil(false);
    }

    internal static void UseProgram()
    {
        if (generation != Gpu.Generation)
        {
            program = new UiProgram();
            generation = Gpu.Generation;
        }
        program!.Use(new Vector2(Screen.Width, Screen.Height));
    }

    /// <summary>A mask's shape raises the stencil by one where it is opaque; what it masks is drawn only there.</summary>
    private static void Mask(in BatchDraw draw)
    {
        GpuState.Stencil(draw.Stencil > 0 || draw.Step != StencilStep.Test);
        if (draw.Stencil == 0 && draw.Step == StencilStep.Test) return;
        // Enter at level 0 turns 0 into 1 under the shape, contents at level 1 pass only there,
        // and Leave at level 1 turns it back into 0.
        Gpu.Gl.StencilFunc(StencilFunction.Equal, draw.Stencil, 255);
        Gpu.Gl.StencilOp(StencilOp.Keep, StencilOp.Keep, draw.Step switch
        {
            StencilStep.Enter => StencilOp.Incr,
            StencilStep.Leave => StencilOp.Decr,
            _ => StencilOp.Keep,
        });
        if (draw.Step == StencilStep.Test) return;
        program!.Cutoff(0.5f);
        GpuState.ColorWrite(false);
    }
}
