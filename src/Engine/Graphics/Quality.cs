namespace VQ.Engine;

/// <summary>How much work the picture may cost. Changes hold from the next frame.</summary>
public static class Quality
{
    private static bool anisotropic = true;

    /// <summary>Samples a pixel for smooth edges of the scene; 0 is none.</summary>
    public static int Samples { get; set; } = 4;

    /// <summary>Whether textures may stay sharp along slanted surfaces.</summary>
    public static bool Anisotropic
    {
        get => anisotropic;
        set
        {
            if (anisotropic == value) return;
            anisotropic = value;
            Texture.RefreshAll();
        }
    }

    /// <summary>Bones that may move one vertex: 4, or 2.</summary>
    public static int BonesPerVertex { get; set; } = 4;

    /// <summary>Below 1, textures use their smaller levels sooner.</summary>
    public static float Detail { get; set; } = 1;
}
