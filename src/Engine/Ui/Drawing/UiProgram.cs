/*
 * Compiles the two embedded shader sources, links them and remembers where the screen size and the
 * cutoff are set. Use makes the program current and has to come before Cutoff, which writes into
 * whichever program is current. A failure to compile or link ends in a NoWindowException with the
 * driver's log.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace VQ.Engine;

/// <summary>The one shader of the user interface.</summary>
internal sealed class UiProgram
{
    private readonly uint handle;
    private readonly int screen;
    private readonly int cutoff;

    public UiProgram()
    {
        var gl = Gpu.Gl;
        handle = gl.CreateProgram();
        var vertex = Compile(ShaderType.VertexShader, "ui.vert.glsl");
        var fragment = Compile(ShaderType.FragmentShader, "ui.frag.glsl");
        gl.AttachShader(handle, vertex);
        gl.AttachShader(handle, fragment);
        gl.LinkProgram(handle);
        gl.GetProgram(handle, ProgramPropertyARB.LinkStatus, out var linked);
        if (linked == 0) throw Refused(gl.GetProgramInfoLog(handle));
        // The linked program no longer needs them; as they are still attached, they go when the
        // program does.
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);

        screen = gl.GetUniformLocation(handle, "screen");
        cutoff = gl.GetUniformLocation(handle, "cutoff");
        // Uniform1 writes to the current program, so this comes first. Sampler i then reads
        // texture unit i, where UiRenderer binds a draw's texture i.
        GpuState.Program(handle);
        for (var i = 0; i < CanvasBatch.Slots; i++) gl.Uniform1(gl.GetUniformLocation(handle, $"pictures[{i}]"), i);
    }

    public void Use(Vector2 screenSize)
    {
        GpuState.Program(handle);
        Gpu.Gl.Uniform2(screen, screenSize.X, screenSize.Y);
        Cutoff(0);
    }

    public void Cutoff(float alpha) => Gpu.Gl.Uniform1(cutoff, alpha);

    private static uint Compile(ShaderType type, string file)
    {
        var gl = Gpu.Gl;
        var shader = gl.CreateShader(type);
        using var source = new StreamReader(typeof(UiProgram).Assembly.GetManifestResourceStream(file)!);
        gl.ShaderSource(shader, source.ReadToEnd());
        gl.CompileShader(shader);
        gl.GetShader(shader, ShaderParameterName.CompileStatus, out var compiled);
        if (compiled == 0) throw Refused($"{file}: {gl.GetShaderInfoLog(shader)}");
        return shader;
    }

    private static NoWindowException Refused(string why) =>
        new($"The graphics driver can't draw the game ({Gpu.Description}). Update it, then start again. ({why.Trim()})");
}
