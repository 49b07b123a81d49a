using System.Numerics;

namespace VQ.Engine;

/// <summary>Values for a shader, by name. One block may be laid over the materials of many renderers.</summary>
public class PropertyBlock
{
    private static int changes;

    private readonly Dictionary<string, Vector4> numbers = new(StringComparer.Ordinal);
    private readonly Dictionary<string, Texture?> textures = new(StringComparer.Ordinal);

    /// <summary>A different number after every change, which no other block shares; 0 for a block without values.</summary>
    internal int Version { get; private set; }

    internal Dictionary<string, Vector4> Numbers => numbers;

    internal Dictionary<string, Texture?> Textures => textures;

    public void Set(string name, float value) => Set(name, new Vector4(value, 0, 0, 0));

    public void Set(string name, Color value) => Set(name, value.ToVector());

    public void Set(string name, Vector4 value)
    {
        if (numbers.TryGetValue(name, out var old) && old == value) return;
        numbers[name] = value;
        MarkChanged();
    }

    public void Set(string name, Texture? value)
    {
        if (textures.TryGetValue(name, out var old) && old == value) return;
        textures[name] = value;
        MarkChanged();
    }

    public float GetNumber(string name) => GetVector(name).X;

    public virtual Vector4 GetVector(string name) => numbers.GetValueOrDefault(name);

    public Color GetColor(string name)
    {
        var v = GetVector(name);
        return new Color(v.X, v.Y, v.Z, v.W);
    }

    public Texture? GetTexture(string name) => textures.GetValueOrDefault(name);

    /// <summary>Takes over every value that another block sets.</summary>
    public void CopyFrom(PropertyBlock other)
    {
        foreach (var (name, value) in other.numbers) Set(name, value);
        foreach (var (name, value) in other.textures) Set(name, value);
    }

    private protected void MarkChanged() => Version = ++changes;
}

/// <summary>The values that all shaders share, lists of vectors among them.</summary>
internal sealed class ShaderGlobals : PropertyBlock
{
    private readonly Dictionary<string, Vector4[]> lists = new(StringComparer.Ordinal);

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        if (!lists.TryGetValue(name, out var list) || list.Length != values.Length) lists[name] = values.ToArray();
        else if (values.SequenceEqual(list)) return;
        else values.CopyTo(list); // some change in every frame
        MarkChanged();
    }

    public Vector4[]? List(string name) => lists.GetValueOrDefault(name);
}
