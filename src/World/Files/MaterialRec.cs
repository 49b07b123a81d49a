namespace VQ.World;

/// <summary>Properties of a material, as bits of the map file.</summary>
[Flags]
public enum MatFlag : uint
{
    AlphaTest = 1,
    AlphaBlend = 2,
    Additive = 4,
    Subtractive = 8,
    TwoSided = 16,
    SelfIllum = 32,
    TexMissing = 64,
    NoMaterial = 128,
}

/// <summary>How a part of a mesh looks.</summary>
public sealed class MaterialRec
{
    internal const int SmallestBytes = 40;

    public string Name = "";

    /// <summary>The picture in the map's folder; empty without one.</summary>
    public string Texture = "";

    public MatFlag Flags;
    public uint SrcFlag;
    public float Alpha;
    public uint Diffuse, Ambient, Specular;
    public float Shine, ShineStrength;
    public int TextureIndex;

    internal static MaterialRec Read(ByteReader r) => new()
    {
        Name = r.Str(),
        Texture = r.Str(),
        Flags = (MatFlag)r.U32(),
        SrcFlag = r.U32(),
        Alpha = r.F32(),
        Diffuse = r.U32(),
        Ambient = r.U32(),
        Specular = r.U32(),
        Shine = r.F32(),
        ShineStrength = r.F32(),
        TextureIndex = r.I32(),
    };
}
