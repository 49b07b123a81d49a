using System.Numerics;

namespace VQ.Engine;

/// <summary>
/// How a surface is drawn: a shader, its values, and its place in the order of drawing. Shared by all renderers that
/// look alike. The code that creates it disposes of it.
/// </summary>
public sealed class Material : PropertyBlock, IDisposable
{
    private static int made;
    private static int stamps;
    private readonly List<string> keywords = [];
    private readonly ShaderProgram?[] programs = new ShaderProgram?[(int)VertexMode.Strip + 1];
    private Shader shader;
    private int seenVersion = -1;
    private int seenGlobals;
    private int seenGeneration;

    public Material(Shader shader, string name = "")
    {
        this.shader = shader;
        Name = name;
        Queue = shader.Queue;
        Id = ++made;
        Count++;
    }

    /// <summary>Materials that have not been disposed of.</summary>
    public static int Count { get; private set; }

    public string Name { get; set; }

    public bool Alive { get; private set; } = true;

    /// <summary>Values stay when it changes, each for the next shader that knows its name.</summary>
    public Shader Shader
    {
        get => shader;
        set
        {
            shader = value;
            Array.Clear(programs);
            MarkChanged();
        }
    }

    /// <summary>
    /// Smaller numbers are drawn first. Up to 2500 near things come before far ones, above it far ones before near ones.
    /// Usual: sky 1000, solid 2000, cut out 2450, see-through 3000, glowing 3050.
    /// </summary>
    public int Queue { get; set; }

    /// <summary>White where there is none.</summary>
    public Texture? MainTexture
    {
        get => GetTexture("_MainTex");
        set => Set("_MainTex", value);
    }

    public Color Color
    {
        get => GetColor("_Color");
        set => Set("_Color", value);
    }

    internal int Id { get; }

    /// <summary>Another number after every change of what is drawn; no two materials share one.</summary>
    internal int Stamp { get; private set; }

    // What the shader's properties come to, in its own order; current after Prepare.
    internal Vector4[] Values { get; private set; } = [];

    internal Texture?[] Pictures { get; private set; } = [];

    internal BlendFactor SourceBlend { get; private set; }

    internal BlendFactor TargetBlend { get; private set; }

    internal bool WritesDepth { get; private set; }

    internal bool Culls { get; private set; }

    /// <summary>Hides whatever lies behind it, so that the order among such materials can't be seen.</summary>
    internal bool Solid { get; private set; }

    /// <summary>Only adds light to what is there, so that the order among such materials can't be seen.</summary>
    internal bool OnlyAdds { get; private set; }

    /// <summary>Hides what lies behind it except where its texture is clear: leaves, hair, fences.</summary>
    internal bool CutOut { get; private set; }

    /// <summary>Whether the shader takes a value of this name.</summary>
    public bool Has(string property) => shader.Has(property);

    /// <summary>The value as set, else the shader's own.</summary>
    public override Vector4 GetVector(string name)
    {
        if (Numbers.TryGetValue(name, out var value)) return value;
        var i = shader.IndexOf(name);
        return i >= 0 ? shader.Properties[i].Default : default;
    }

    public bool HasKeyword(string name) => keywords.Contains(name);

    public void SetKeyword(string name, bool on)
    {
        if (on == HasKeyword(name)) return;
        if (on) keywords.Add(name);
        else keywords.Remove(name);
        Array.Clear(programs);
        MarkChanged();
    }

    public Material Copy()
    {
        var copy = new Material(shader, Name) { Queue = Queue };
        copy.CopyFrom(this);
        copy.keywords.AddRange(keywords);
        return copy;
    }

    public void Dispose()
    {
        if (!Alive) return;
        Alive = false;
        Count--;
    }

    /// <summary>Works out what to draw with, when something has changed.</summary>
    internal void Prepare()
    {
        if (seenVersion == Version && seenGlobals == Shader.Globals.Version && seenGeneration == Gpu.Generation) return;
        if (seenGeneration != Gpu.Generation) Array.Clear(programs);
        seenVersion = Version;
        seenGlobals = Shader.Globals.Version;
        seenGeneration = Gpu.Generation;
        Stamp = ++stamps;

        var properties = shader.Properties;
        if (Values.Length != properties.Length)
        {
            Values = new Vector4[properties.Length];
            Pictures = new Texture?[properties.Length];
        }
        for (var i = 0; i < properties.Length; i++)
        {
            var name = properties[i].Name;
            var globals = Shader.Globals;
            if (properties[i].IsTexture) Pictures[i] = Textures.TryGetValue(name, out var own) ? own : globals.GetTexture(name);
            else
                Values[i] = Numbers.TryGetValue(name, out var value) || globals.Numbers.TryGetValue(name, out value)
                    ? value
                    : properties[i].Default;
        }
        SourceBlend = (BlendFactor)(int)Setting("_SrcBlend", 1);
        TargetBlend = (BlendFactor)(int)Setting("_DstBlend", 0);
        WritesDepth = Setting("_ZWrite", 1) != 0;
        Culls = Setting("_Cull", 0) != 0;
        Solid = WritesDepth && SourceBlend == BlendFactor.One && TargetBlend == BlendFactor.Zero;
        OnlyAdds = !WritesDepth && TargetBlend == BlendFactor.One;
        CutOut = HasKeyword("VQ_CUTOUT") && WritesDepth && TargetBlend == BlendFactor.OneMinusSourceAlpha && Color.A >= 1;
    }

    internal ShaderProgram? Program(VertexMode vertexMode) => programs[(int)vertexMode] ??= shader.Variant(keywords, vertexMode);

    private float Setting(string name, float otherwise)
    {
        var i = shader.IndexOf(name);
        return i >= 0 ? Values[i].X : otherwise;
    }
}
