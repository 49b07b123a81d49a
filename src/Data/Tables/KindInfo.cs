namespace VQ.Data;

/// <summary>What a kind of monster, NPC or pet is made of.</summary>
public sealed class KindInfo
{
    public int Kind;
    public string Name = "";
    /// <summary>The source model's file name, for reference.</summary>
    public string Chx = "";
    /// <summary>Why there is no model; set only without a package.</summary>
    public string? Error;
    /// <summary>Content path of the model package.</summary>
    public string? Package;
    public float Scale = 1;
    public float TallCm;
    public float RadiusCm;
    /// <summary>Number of the motion set.</summary>
    public int MotionId;
    /// <summary>An NPC's job, 0 for none.</summary>
    public int JobKind;
}
