using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace VQ.Engine;

/// <summary>A pose's page, the first of its texels there, and whether it turns the mesh inside out.</summary>
internal readonly record struct BonePose(int Page, int Texel, bool Mirrored);

/// <summary>
/// The bones of all skinned renderers of one drawing, in textures that shaders read as plain lists: three texels a
/// bone, the rows that give x, y and z.
/// </summary>
internal static class BonePoses
{
    // The smallest such texture that every card takes; a crowd fills several.
    private const int PageTexels = 65536;

    private static readonly List<(uint Buffer, uint Texture)> pages = [];
    private static readonly Vector4[] texels = new Vector4[PageTexels];
    private static int generation;
    private static int page;
    private static int used;

    public static void Begin()
    {
        if (generation != Gpu.Generation) pages.Clear();
        generation = Gpu.Generation;
        page = 0;
        used = 0;
    }

    /// <summary>False for a renderer whose bones don't fit its mesh.</summary>
    public static bool Add(SkinnedRenderer renderer)
    {
        var poses = renderer.Mesh!.BindPoses;
        var bones = renderer.Bones;
        if (poses.Length == 0 || bones.Length < poses.Length || poses.Length * 3 > PageTexels) return false;
        if (used + poses.Length * 3 > PageTexels)
        {
            Flush();
            page++;
            used = 0;
        }
        renderer.Pose = new BonePose(page, used, (poses[0] * bones[0].World).GetDeterminant() < 0);
        for (var i = 0; i < poses.Length; i++)
        {
            var m = poses[i] * bones[i].World;
            texels[used++] = new Vector4(m.M11, m.M21, m.M31, m.M41);
            texels[used++] = new Vector4(m.M12, m.M22, m.M32, m.M42);
            texels[used++] = new Vector4(m.M13, m.M23, m.M33, m.M43);
        }
        return true;
    }

    /// <summary>Sends what was added since the last call.</summary>
    public static void Flush()
    {
        if (used == 0) return;
        var gl = Gpu.Gl;
        if (page == pages.Count) pages.Add((gl.GenBuffer(), gl.GenTexture()));
        gl.BindBuffer(BufferTargetARB.TextureBuffer, pages[page].Buffer);
        gl.BufferData<byte>(BufferTargetARB.TextureBuffer, MemoryMarshal.AsBytes(texels.AsSpan(0, used)), BufferUsageARB.StreamDraw);
        GpuState.Edit(TextureTarget.TextureBuffer, pages[page].Texture);
        gl.TexBuffer(TextureTarget.TextureBuffer, SizedInternalFormat.Rgba32f, pages[page].Buffer);
    }

    public static void Bind(BonePose pose) => GpuState.Bind(ShaderProgram.BonesUnit, TextureTarget.TextureBuffer, pages[pose.Page].Texture);
}
