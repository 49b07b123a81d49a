namespace VQ.Engine;

/// <summary>How much work the picture may cost. Changes hold from the next frame.</summary>
public static class Quality
{
    private static bool anisotropic = true;

    /// <summary>Antialiasing samples per pixel; 0 turns antialiasing off.</summary>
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

    /// <summary>All four settings at once, to keep and to put back.</summary>
    public static QualityLevel Level
    {
        get => new(Samples, Anisotropic, BonesPerVertex, Detail);
        set
        {
            Samples = value.Samples;
            Anisotropic = value.Anisotropic;
            BonesPerVertex = value.BonesPerVertex;
            Detail = value.Detail;
        }
    }
}

public readonly record struct QualityLevel(int Samples, bool Anisotropic, int BonesPerVertex, float Detail)
{
    public static readonly QualityLevel VeryLow = new(0, false, 2, 0.5f);
    public static readonly QualityLevel High = new(4, true, 4, 1);

    public string Name => this == VeryLow ? "Very Low" : this == High ? "High" : "Custom";
}
