using System.Numerics;

namespace VQ.Engine;

/// <summary>How the vertex shader positions vertices. Each name is also a #define; see ToScene in Shaders/Common.glsl.</summary>
internal enum VertexMode { Rigid, Skinned, Dots, Strip }

/// <summary>A way of drawing, found by name. Materials give it values; what they leave out it takes from the globals.</summary>
public sealed class Shader
{
    private static readonly Dictionary<string, Shader> known = new(StringComparer.Ordinal);
    private readonly ShaderSource source;
    private readonly Dictionary<string, ShaderProgram?> variants = [];
    private readonly Dictionary<string, int> indices = [];
    private int generation;
    private bool failed;

    private Shader(string name, ShaderSource source)
    {
        Name = name;
        this.source = source;
        for (var i = 0; i < source.Properties.Length; i++) indices[source.Properties[i].Name] = i;
    }

    public string Name { get; }

    /// <summary>Whether this machine can draw with it. Where not, a loud pattern stands in.</summary>
    public bool Supported
    {
        get
        {
            if (Gpu.Ready) Variant([], VertexMode.Rigid);
            return !failed;
        }
    }

    /// <summary>Values that every shader sees, unless a material sets its own.</summary>
    internal static ShaderGlobals Globals { get; } = new();

    internal int Queue => source.Queue;

    internal ShaderProperty[] Properties => source.Properties;

    /// <summary>The engine's own shader of that name, else a packaged one, else null.</summary>
    public static Shader? Find(string name)
    {
        if (known.TryGetValue(name, out var shader)) return shader;
        if (ShaderSource.Load(name) is { } source) return known[name] = new Shader(name, source);
        Log.Missing("shader", name);
        return null;
    }

    public static void SetGlobal(string name, float value) => Globals.Set(name, value);

    public static void SetGlobal(string name, Color value) => Globals.Set(name, value);

    public static void SetGlobal(string name, Vector4 value) => Globals.Set(name, value);

    public static void SetGlobal(string name, Texture? value) => Globals.Set(name, value);

    public static void SetGlobal(string name, ReadOnlySpan<Vector4> values) => Globals.Set(name, values);

    public bool Has(string property) => indices.ContainsKey(property);

    internal int IndexOf(string property) => indices.GetValueOrDefault(property, -1);

    /// <summary>The program for a set of keywords; those that the shader doesn't know make no difference.</summary>
    internal ShaderProgram? Variant(List<string> keywords, VertexMode vertexMode)
    {
        if (generation != Gpu.Generation)
        {
            generation = Gpu.Generation;
            variants.Clear();
            failed = false;
        }
        var defines = keywords.FindAll(source.Text.Contains);
        defines.Sort(StringComparer.Ordinal);
        defines.Add(vertexMode.ToString().ToUpperInvariant());
        var key = string.Join(' ', defines);
        if (variants.TryGetValue(key, out var program)) return program;

        program = ShaderProgram.Compile(Name, source, source.Properties, defines);
        if (program == null)
        {
            failed = true;
            if (ShaderSource.Load("VQ/Broken") is { } broken)
                program = ShaderProgram.Compile("VQ/Broken", broken, source.Properties, defines);
        }
        return variants[key] = program;
    }
}
