using System.Numerics;
using static VQ.SampleContent.Joints;

namespace VQ.SampleContent;

/// <summary>Sitting on the ground: to gather strength, to sell, to talk.</summary>
internal static class Seat
{
    /// <summary>Legs crossed, hands in the lap.</summary>
    public static readonly Pose Crossed = new()
    {
        [Pose.Place] = new(0, -0.8f, 0),
        [Pelvis] = new(4, 0, 0),
        [Waist] = new(2, 0, 0),
        [Chest] = new(-3, 0, 0),
        [Head] = new(8, 0, 0),
        [ArmL] = new(24, 0, 12),
        [ElbowL] = new(74, -34, 0),
        [HandL] = new(0, 0, 0),
        [ArmR] = new(24, 0, 12),
        [ElbowR] = new(74, -34, 0),
        [HandR] = new(0, 0, 0),
        [Pose.Step(FootL)] = new(-0.14f, 0.03f, 0.3f),
        [FootL] = new(-10, 84, -40),
        [Pose.Step(FootR)] = new(-0.1f, 0.03f, 0.2f),
        [FootR] = new(-10, 84, -40),
    };

    public static Score Down() => new Score(20, repeats: false).At(0, Steps.Standing)
        .At(8, new() { [Pose.Place] = new(0, -0.42f, -0.06f), [Waist] = new(20, 0, 0), [Chest] = new(14, 0, 0) })
        .At(17, Crossed).At(19, Crossed);

    public static Score Up() => new Score(20, repeats: false).At(0, Crossed)
        .At(5, new() { [Waist] = new(22, 0, 0), [Chest] = new(16, 0, 0) })
        .At(10, new() { [Pose.Place] = new(0, -0.4f, 0.04f) }).At(17, Steps.Standing).At(19, Steps.Standing);

    public static Score Still() => new Score(60, repeats: true)
        .At(0, Crossed).Wave(Waist, new(-1.2f, 0, 0)).Wave(Chest, new(-2, 0, 0), 1, 0.05f)
        .Wave(Head, new(1.5f, 0, 0), 1, 0.3f).Wave(ArmL, new(0, 0, 1.5f), 1, 0.1f).Wave(ArmR, new(0, 0, 1.5f), 1, 0.1f);

    public static Score Struck() => new Score(12, repeats: false).At(0, Crossed)
        .At(3, new() { [Waist] = new(-12, 6, 0), [Chest] = new(-12, 8, 4), [Head] = new(20, 0, 0) }).At(11, Crossed);
}
