namespace VQ.Actors;

/// <summary>A material that all meshes share that look alike. See <see cref="ActorMaterials"/>.</summary>
public sealed class ActorMaterial(string key)
{
    internal string Key => key;

    /// <summary>Null when this machine can draw with neither of the shaders.</summary>
    public Material? Mat { get; internal set; }

    /// <summary>Content path; empty for none.</summary>
    public string TexRel { get; internal set; } = "";

    /// <summary>The texture is there, or it is known that there is none.</summary>
    public bool TextureDone { get; internal set; }

    /// <summary>There should be a texture, but it can't be had.</summary>
    public bool TextureMissing { get; internal set; }

    public int Refs { get; internal set; }
}
