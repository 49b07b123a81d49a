namespace VQ.Actors;

/// <summary>How a package wants a surface drawn.</summary>
public sealed class VqcmMaterial
{
    internal const int SmallestBytes = 38;

    public string Name = "";

    /// <summary>File name under the actors' textures; empty for none.</summary>
    public string Texture = "";

    /// <summary>The texture's name where the model was made. Without a <see cref="Texture"/>, that one got lost.</summary>
    public string SrcTexture = "";

    public uint Flags, TexFlags;
    public uint Diffuse, Ambient, Specular;

    /// <summary>From 0, solid, to 1, invisible.</summary>
    public float Transparency;

    public float Shine, ShineStrength;

    internal static VqcmMaterial Read(VqcmPackage.Rd r) => new()
    {
        Name = r.Str(),
        Texture = r.Str(),
        SrcTexture = r.Str(),
        Flags = r.U32(),
        TexFlags = r.U32(),
        Diffuse = r.U32(),
        Ambient = r.U32(),
        Specular = r.U32(),
        Transparency = r.F32(),
        Shine = r.F32(),
        ShineStrength = r.F32(),
    };
}
