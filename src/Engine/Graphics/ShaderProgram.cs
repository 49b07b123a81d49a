using System.Numerics;
using Silk.NET.OpenGL;

namespace VQ.Engine;

/// <summary>One variant of a shader on the card. It remembers what it was told, and passes on only what is new.</summary>
internal sealed class ShaderProgram
{
    /// <summary>Where the uniform block of the camera is bound.</summary>
    public const uint FrameBlock = 0;

    /// <summary>The texture unit that skinned variants read their bones from.</summary>
    public const int BonesUnit = GpuState.Units - 2;

    private readonly ShaderProperty[] properties;
    private readonly int[] locations;
    private readonly int[] units;
    private readonly Vector4[] values;      // as the card has them
    private readonly Vector4[] wanted;
    private readonly int worldLocation;
    private readonly int bonesLocation;
    private readonly bool clips;
    private Matrix4x4 world;
    private int bones = -1;
    private int shown;          // the Material.Stamp of the values that the card has
    private int shownOwn;       // the PropertyBlock.Version of those laid over them

    private ShaderProgram(uint handle, ShaderProperty[] properties, bool clips)
    {
        var gl = Gpu.Gl;
        this.clips = clips;
        this.properties = properties;
        Handle = handle;
        GpuState.Program(handle);
        locations = new int[properties.Length];
        units = new int[properties.Length];
        values = new Vector4[properties.Length];
        wanted = new Vector4[properties.Length];
        var unit = 0;
        for (var i = 0; i < properties.Length; i++)
        {
            locations[i] = gl.GetUniformLocation(handle, properties[i].Name);
            if (properties[i].Length > 0) continue;
            if (!properties[i].IsTexture) Send(i, values[i] = properties[i].Default);
            else if (locations[i] >= 0) gl.Uniform1(locations[i], units[i] = unit++);
        }
        worldLocation = gl.GetUniformLocation(handle, "World");
        bonesLocation = gl.GetUniformLocation(handle, "FirstBone");
        var bones = gl.GetUniformLocation(handle, "Bones");
        if (bones >= 0) gl.Uniform1(bones, BonesUnit);
        var frame = gl.GetUniformBlockIndex(handle, "Frame");
        if (frame != uint.MaxValue) gl.UniformBlockBinding(handle, frame, FrameBlock);
    }

    public uint Handle { get; }

    /// <summary>Null when the driver refuses the source; its reasons are logged.</summary>
    /// <param name="properties">The properties of the shader that this one replaces, if they differ from the source's own.</param>
    public static ShaderProgram? Compile(string name, ShaderSource source, ShaderProperty[] properties, List<string> defines)
    {
        var gl = Gpu.Gl;
        var program = gl.CreateProgram();
        var error = "";
        foreach (var (type, define) in new[] { (ShaderType.VertexShader, "VERTEX"), (ShaderType.FragmentShader, "FRAGMENT") })
        {
            var head = $"#version 330 core\n#define {define}\n";
            foreach (var more in defines) head += $"#define {more}\n";
            var stage = gl.CreateShader(type);
            gl.ShaderSource(stage, head + "#line 1\n" + source.Text);
            gl.CompileShader(stage);
            if (gl.GetShader(stage, ShaderParameterName.CompileStatus) == 0) error += gl.GetShaderInfoLog(stage);
            gl.AttachShader(program, stage);
            gl.DeleteShader(stage);     // it goes with the program
        }
        gl.LinkProgram(program);
        if (error.Length == 0 && gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0) error = gl.GetProgramInfoLog(program);
        if (error.Length == 0) return new ShaderProgram(program, properties, source.Clips);
        gl.DeleteProgram(program);
        Log.Error($"[VQ] shader {name} doesn't compile on {Gpu.Description}: {error.Trim()}");
        return null;
    }

    /// <summary>Makes it the program of the next draws.</summary>
    public void Use()
    {
        GpuState.Program(Handle);
        GpuState.Clip(clips);
    }

    /// <summary>Whether it has this material's values, with those of one renderer laid over them.</summary>
    public bool HasValuesOf(Material material, PropertyBlock? own) => shown == material.Stamp && shownOwn == (own?.Version ?? 0);

    /// <summary>Takes over a material's values, and puts its textures where the samplers read them.</summary>
    /// <param name="own">Values of one renderer, which go before the material's.</param>
    public void Set(Material material, PropertyBlock? own = null)
    {
        var fresh = !HasValuesOf(material, own);
        shown = material.Stamp;
        shownOwn = own?.Version ?? 0;
        if (fresh) CollectNumbers(material, own);
        for (var i = 0; i < properties.Length; i++)
        {
            if (properties[i].IsTexture)
                Set(i, own != null && own.Textures.TryGetValue(properties[i].Name, out var texture) ? texture : material.Pictures[i]);
            else if (!fresh) continue;
            else if (properties[i].Length == 0) Set(i, wanted[i]);
            else if (Shader.Globals.List(properties[i].Name) is { Length: > 0 } list) Set(i, list);
        }
    }

    public void SetWorld(in Matrix4x4 matrix)
    {
        if (world == matrix) return;
        world = matrix;
        Gpu.Changes++;
        Gpu.Gl.UniformMatrix4(worldLocation, 1, false, in matrix.M11);
    }

    public void SetFirstBone(int texel)
    {
        if (bones == texel) return;
        bones = texel;
        Gpu.Changes++;
        Gpu.Gl.Uniform1(bonesLocation, texel);
    }

    private void CollectNumbers(Material material, PropertyBlock? own)
    {
        material.Values.CopyTo(wanted.AsSpan());
        if (own == null) return;
        foreach (var (name, value) in own.Numbers)
        {
            var i = material.Shader.IndexOf(name);
            if (i >= 0) wanted[i] = value;
        }
    }

    private void Set(int property, in Vector4 value)
    {
        if (values[property] == value) return;
        values[property] = value;
        Send(property, value);
    }

    private void Set(int property, Texture? texture)
    {
        if (locations[property] >= 0) GpuState.Texture(units[property], texture);
    }

    private void Set(int property, Vector4[] list)
    {
        if (locations[property] < 0) return;
        Gpu.Changes++;
        Gpu.Gl.Uniform4(locations[property], (uint)Math.Min(list.Length, properties[property].Length), in list[0].X);
    }

    private void Send(int property, in Vector4 v)
    {
        var at = locations[property];
        if (at < 0) return;
        Gpu.Changes++;
        var gl = Gpu.Gl;
        switch (properties[property].Type)
        {
            case "float": gl.Uniform1(at, v.X); break;
            case "vec2": gl.Uniform2(at, v.X, v.Y); break;
            case "vec3": gl.Uniform3(at, v.X, v.Y, v.Z); break;
            default: gl.Uniform4(at, v.X, v.Y, v.Z, v.W); break;
        }
    }
}
