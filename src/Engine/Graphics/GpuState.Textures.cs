using Silk.NET.OpenGL;

namespace VQ.Engine;

/// <summary>Which textures lie where samplers read them: each unit holds one of every kind.</summary>
internal static partial class GpuState
{
    public const int Units = 16;

    private static readonly uint[] flat = new uint[Units];
    private static readonly uint[] arrays = new uint[Units];
    private static readonly uint[] buffers = new uint[Units];
    private static int unit;

    /// <summary>Puts a texture where a sampler reads it; white stands in for none and for one that was disposed of.</summary>
    public static void Texture(int at, Texture? texture)
    {
        if (texture is not { Alive: true }) texture = Texture2D.White;
        // Asked first: a texture that isn't on the card yet goes up now, and is bound for that.
        var handle = texture.Handle;
        Bind(at, texture.Target, handle);
    }

    public static void Bind(int at, TextureTarget target, uint handle)
    {
        var bound = Bound(target);
        if (bound[at] == handle) return;
        bound[at] = handle;
        Gpu.Changes++;
        if (unit != at)
        {
            unit = at;
            Gpu.Gl.ActiveTexture(TextureUnit.Texture0 + at);
        }
        Gpu.Gl.BindTexture(target, handle);
    }

    /// <summary>
    /// Binds a texture so that the next calls change it, in the last unit, which no shader reads: what is bound for
    /// the next draw stays.
    /// </summary>
    public static void Edit(TextureTarget target, uint handle)
    {
        const int at = Units - 1;
        Bind(at, target, handle);
        if (unit == at) return;
        unit = at;
        Gpu.Gl.ActiveTexture(TextureUnit.Texture0 + at);
    }

    /// <summary>The card gives the number out again: what is remembered under it must go.</summary>
    public static void DeleteTexture(TextureTarget target, uint handle)
    {
        var bound = Bound(target);
        for (var i = 0; i < Units; i++)
            if (bound[i] == handle) bound[i] = 0;
        Gpu.Gl.DeleteTexture(handle);
    }

    private static void ResetTextures()
    {
        var gl = Gpu.Gl;
        ReadOnlySpan<TextureTarget> targets = [TextureTarget.Texture2D, TextureTarget.Texture2DArray, TextureTarget.TextureBuffer];
        foreach (var target in targets)
        {
            Array.Clear(Bound(target));
            for (unit = Units - 1; unit >= 0; unit--)
            {
                gl.ActiveTexture(TextureUnit.Texture0 + unit);
                gl.BindTexture(target, 0);
            }
        }
        unit = 0;
    }

    private static uint[] Bound(TextureTarget target) => target switch
    {
        TextureTarget.Texture2D => flat,
        TextureTarget.Texture2DArray => arrays,
        _ => buffers,
    };
}
