namespace VQ.SampleContent;

/// <summary>Names of the joints that all upright figures have. Sides are the figure's own.</summary>
internal static class Joints
{
    public const string Hips = "Bip01", Pelvis = "Bip01 Pelvis", Belly = "Bip01 Spine", Waist = "Bip01 Spine1",
        Chest = "Bip01 Spine2", Neck = "Bip01 Neck", Head = "Bip01 Head";
    public const string ArmL = "Bip01 L UpperArm", ElbowL = "Bip01 L Forearm", HandL = "Bip01 L Hand", HoldL = "Bone_L";
    public const string ArmR = "Bip01 R UpperArm", ElbowR = "Bip01 R Forearm", HandR = "Bip01 R Hand", HoldR = "Bone_R";
    public const string Tail1 = "Hair1", Tail2 = "Hair2", Sash1 = "Sash1", Sash2 = "Sash2", HemFront = "Hem F",
        HemBack = "Hem B", SleeveL = "Sleeve_L", SleeveR = "Sleeve_R";

    /// <summary>Joints at the knees that turn half as far as the knees, for the cloth around them.</summary>
    public const string DrapeL = "Drape_L", DrapeR = "Drape_R";

    /// <summary>They go with thigh and shin, and hold the cloth over them alone: it can lie flat.</summary>
    public const string SkirtL = "Skirt_L", SkirtR = "Skirt_R", TrainL = "Train_L", TrainR = "Train_R";
    public static readonly string[] Cloth = [SkirtL, SkirtR, DrapeL, DrapeR, TrainL, TrainR];
    public const string LegL = "Bip01 L Thigh", KneeL = "Bip01 L Calf", FootL = "Bip01 L Foot";
    public const string LegR = "Bip01 R Thigh", KneeR = "Bip01 R Calf", FootR = "Bip01 R Foot";
}

/// <summary>The build of a person. All but the height is measured as for a man of 1.80 m.</summary>
/// <param name="Shoulder">Distance from the body's middle, in metres; the same applies to the hip.</param>
internal sealed record Physique(float Tall, float Shoulder, float Hip, bool Woman = false)
{
    /// <summary>Girth of the belly, relative to the average.</summary>
    public float Girth { get; init; } = 1;

    /// <summary>Size of the head, relative to the average. Children have larger heads.</summary>
    public float Head { get; init; } = 1;

    public static readonly Physique Man = new(1.8f, 0.175f, 0.092f), Lady = new(1.68f, 0.154f, 0.092f, true);

    public float Scale => Tall / 1.8f;

    public Rig Rig() => new Rig()
        .Add(Joints.Hips, null, new(0, 0.95f, 0)).Add(Joints.Pelvis, Joints.Hips, new(0, 0.95f, 0))
        .Add(Joints.Belly, Joints.Pelvis, new(0, 1.05f, 0)).Add(Joints.Waist, Joints.Belly, new(0, 1.2f, 0))
        .Add(Joints.Chest, Joints.Waist, new(0, 1.35f, 0))
        .Add(Joints.Neck, Joints.Chest, new(0, 1.51f, 0.015f)).Add(Joints.Head, Joints.Neck, new(0, 1.58f, 0.008f))
        .Pair(Joints.ArmL, Joints.Chest, new(Shoulder, 1.465f, 0)).Pair(Joints.ElbowL, Joints.ArmL, new(Shoulder, 1.185f, 0))
            .Pair(Joints.HandL, Joints.ElbowL, new(Shoulder, 0.93f, 0))
        .Pair(Joints.HoldL, Joints.HandL, new(Shoulder, 0.85f, -0.004f))
        .Pair(Joints.LegL, Joints.Pelvis, new(Hip, 0.9f, 0)).Pair(Joints.KneeL, Joints.LegL, new(Hip, 0.48f, 0))
        .Pair(Joints.FootL, Joints.KneeL, new(Hip, 0.06f, 0))
        // What hangs and swings.
        .Add(Joints.Tail1, Joints.Head, new(0, 1.69f, 0.11f)).Add(Joints.Tail2, Joints.Tail1, new(0, 1.48f, 0.125f))
        .Add(Joints.Sash1, Joints.Pelvis, new(0.05f, 1.06f, -0.13f)).Add(Joints.Sash2, Joints.Sash1, new(0.05f, 0.84f, -0.15f))
        .Add(Joints.HemFront, Joints.Pelvis, new(0, 1.02f, -0.08f)).Add(Joints.HemBack, Joints.Pelvis, new(0, 1.02f, 0.08f))
        .Pair(Joints.SleeveL, Joints.ElbowL, new(Shoulder, 0.97f, 0.02f)).Pair(Joints.DrapeL, Joints.LegL, new(Hip, 0.48f, 0))
        .Pair(Joints.SkirtL, Joints.LegL, new(Hip, 0.9f, 0)).Pair(Joints.TrainL, Joints.KneeL, new(Hip, 0.48f, 0));
}
